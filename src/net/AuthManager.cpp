#include "net/AuthManager.h"

#include "app/CommonErrorModal.h"
#include "base/SecureRandom.h"
#include "media/LoadingManager.h"
#include "net/AppManager.h"
#include "net/HttpManager.h"
#include "net/StoredAccount.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

void AuthManager::OnCreate() {
  if (BecomeInstance()) Init();
}

void AuthManager::Init() {
  if (std::exchange(IsInit, true)) return;
  m_AuthData = StoredAccount::Load();
}

Task<> AuthManager::Login(bool pre) {
  if (!m_AuthData) m_AuthData = StoredAccount::Load();  // what couldn't be read at the start may be there by now
  if (!m_AuthData) {
    co_await Signup(pre);
    co_return;
  }
  for (const int count = m_LoginCount; m_RuntimeLogin;) {
    co_await While([this] { return m_RuntimeLogin; });
    if (m_LoginCount != count) co_return;
  }
  m_RuntimeLogin = true;
  Guard running([this] { m_RuntimeLogin = false; });
  co_await ExecuteLogin(*m_AuthData);
  ++m_LoginCount;
}

/// A call that shows who the device is by its headers alone.
static std::shared_ptr<Connection> MakeAccountCall(const std::string& url, const AuthManager::AuthData& data) {
  auto con = Connection::Make(url);
  con->SetAuth(false)
      .AddRequestHeader(HttpManager::HTTP_HEADER_UUID, data.uuid)
      .AddRequestHeader(HttpManager::HTTP_HEADER_PASSWORD, data.pw);
  return con;
}

Task<> AuthManager::ExecuteLogin(AuthData data) {
  auto con = MakeAccountCall(Data::Url::Bridgegate::LoginUrl, data);
  con->AddSuccessHandler([](ResponseStatus, const HttpRequest*) { Instance()->isLogin = true; });
  isLogin = false;
  co_await HttpManager::Instance()->WWW(con);
}

/// A new account takes the place of an unreadable one only after the player has been told in this run, and has gone on
/// from the title once more.
static bool MayReplaceAccount() {
  constexpr char kIsTold[] = "AUTH_DATA_UNREADABLE_TOLD";
  if (!StoredAccount::HasTraces()) return true;
  const CommonErrorModal& dialog = *LoadingManager::Instance()->GetErrorModal();
  SaveDataManager& store = *SaveDataManager::Instance();
  if (dialog.IsShow() || dialog.IsLeaving()) return false;
  if (store.IsTmpSave(kIsTold)) return true;
  store.TmpSave(kIsTold, true);
  CommonErrorModal::Tell(
      "アカウント情報を読み込めません\nこのまま始めると新規データになります\n連携済みのデータは\nタイトルから引継ぎでき"
      "ます");
  return false;
}

Task<> AuthManager::Signup(bool pre) {
  co_await While([this] { return m_RuntimeSignup; });
  m_RuntimeSignup = true;
  Guard running([this] { m_RuntimeSignup = false; });
  if (m_AuthData) co_return;  // made by the sign-up that this one waited for
  if (!MayReplaceAccount()) co_return;

  if (!m_TmpAuthData || !m_IsProvisionalSignup) {
    m_TmpAuthData = AuthData{SecureRandom::Guid(), GetNumberAlphabet(64)};
    m_IsProvisionalSignup = false;
    auto con = MakeAccountCall(Data::Url::Bridgegate::SignupUrl, *m_TmpAuthData);
    con->AddSuccessHandler([](ResponseStatus, const HttpRequest*) { Instance()->m_IsProvisionalSignup = true; });
    co_await HttpManager::Instance()->WWW(con);
    if (!m_IsProvisionalSignup) {
      m_TmpAuthData.reset();
      isLogin = false;
      co_return;
    }
  }
  if (pre) co_return;

  co_await ExecuteLogin(*m_TmpAuthData);

  auto con = Connection::Make(Data::Url::User::RegisterUrl);
  con->SetAuth(false).SetSendData(*m_TmpAuthData);
  con->AddSuccessHandler([account = *m_TmpAuthData](ResponseStatus, const HttpRequest* request) {
    // Kept at once: the server knows the account now, even if the screen that asked for it is gone.
    Instance()->m_AuthData = account;
    StoredAccount::Save(account);
    if (auto member = HttpManager::Instance()->Unpack<Data::TMember>(request->Bytes())) {
      AppManager::Instance()->TMember = member;
      SaveDataManager::Instance()->Save(SaveKeys::KEY_TMEMBER_DATA, *member);
    }
  });
  co_await HttpManager::Instance()->WWW(con);
  if (!m_AuthData) isLogin = false;  // the next sign-up goes on with the same account
}

std::string AuthManager::GetNumberAlphabet(int length) {
  std::string text;
  while (length > 0) {
    const char c = static_cast<char>(std::abs(SecureRandom::Int() % 75) + '0');
    if ((c > '9' && c < 'A') || (c > 'Z' && c < 'a')) continue;
    text += c;
    --length;
  }
  return text;
}

}  // namespace Tessmoor::Rix
