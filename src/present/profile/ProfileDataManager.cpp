/*
 * Loads the profile that the screen shows and sends changes to the player's own. OpenProfile
 * leaves a number in the temporary store and pushes the scene; Setup reads it there to choose
 * between the two loading calls, and both put their answer into the one ProfileData that the
 * screen's objects read. SetPlayer updates that copy and AppManager's player together, then
 * reports the success and has the picture redrawn. Init must come first, because the messages use
 * its modal.
 */
#include "present/profile/ProfileDataManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/Waiting.h"
#include "base/Record.h"
#include "core/master/MasterDataManager.h"
#include "net/AppManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "net/WebRequestExtensions.h"
#include "present/profile/ProfileManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

using M = Profile::ProfileDataManager;
template struct Describes<Profile::Record, Profile::ProfileData, M::GetData::Response, M::GetOtherData::Request,
                          M::SetPlayer::Request, M::SetPlayer::Response>;

namespace Profile {

using Url = Data::Url::Profile;
using UI::ModalObject;

bool ProfileData::IsSelf() const {
  // AppManager's player may not be loaded yet; the answer is then false, even for the player's own
  // profile.
  const auto& own = AppManager::Instance()->Player;
  return own && own->uuid == player.uuid;
}

std::vector<std::shared_ptr<const Data::M_chara>> ProfileData::GetSortMCharaList() const {
  std::vector<std::shared_ptr<const Data::M_chara>> list;
  for (int64_t id : m_chara_id_arr) {
    if (const auto& chara = MasterDataManager::Instance()->GetMChara(id)) list.push_back(chara);
  }
  std::ranges::sort(list, {}, [](const auto& chara) { return chara->archive_sort_id; });
  return list;
}

void M::Init() {
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModalObject->Init();
}

void M::OpenProfile(int64_t scramble_id) {
  // Saved before the scene is pushed, since Setup of the new screen reads it.
  SaveDataManager::Instance()->TmpSave(kTMemberIdKey, scramble_id);
  PushScene("Profile");
}

Task<bool> M::Setup() {
  // A number above 0 asks for that player; otherwise the player's own profile is loaded. The own
  // profile goes through Need, so false is returned only for another player's.
  const int64_t id = SaveDataManager::Instance()->TmpLoad<int64_t>(kTMemberIdKey);
  if (id > 0) co_return co_await GetOtherData::WWW({id});
  Need(co_await GetData::WWW());
  co_return true;
}

Task<bool> M::GetData::WWW() {
  auto answer = co_await FetchByGet<Response>(Url::GetUrl);
  // A failed call leaves the previous ProfileData as it was.
  if (answer) Instance()->ProfileData = std::move(answer->profile);
  co_return answer.has_value();
}

Task<bool> M::GetOtherData::WWW(Request request) {
  const auto con = Connection::Make(Url::GetOtherUrl);
  con->SetSendData(request);
  // This call brings its own error handler, because a failure has to end in a dialog that leads
  // back.
  con->SetErrorHandler(
      [](ResponseStatus status, const HttpRequest* failed) { Instance()->ShowOtherError(status, failed); });
  auto answer = co_await HttpManager::Instance()->Fetch<Response>(con);
  if (answer) Instance()->ProfileData = std::move(answer->profile);
  co_return answer.has_value();
}

void M::ShowOtherError(ResponseStatus status, const HttpRequest* request) {
  ProfileManager::Instance()->Hide();
  const auto back = [this] {
    // The dialog is closed before the scene is left. The screen is still in its Profile phase
    // here, so OnBackButton pops the scene.
    m_TextModalObject->Hide();
    ProfileManager::Instance()->OnBackButton();
  };
  m_TextModalObject->SetWindowSize(ModalObject::SizeType::DoubleSmall)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::Close)
      .SetDisplayTitle(true, "エラー")
      .SetMessageText(true, WebRequestExtensions::GetErrorMsg(request, status), 0.7f)
      .SetButtonEvent(0, back)
      .SetDisplayCloseBtn(false);
  m_TextModalObject->Show();
}

Task<> M::SetPlayer::WWW(Request request, ErrorCallback errorCallback) {
  const auto con = Connection::Make(Url::SetUrl);
  con->SetSendData(request);
  if (errorCallback) con->SetErrorHandler(errorCallback);
  const auto answer = co_await CallServer<Response>(con);
  // On failure neither copy of the player changes, so a page that redraws itself shows the old
  // values again.
  if (!answer) co_return;
  // Both copies are replaced from the same answer: IsSelf compares the two, and the pages read the
  // one in ProfileData.
  AppManager::Instance()->Player = Instance()->ProfileData.player = answer->player;
  Instance()->ShowChanged(request);
  co_await ProfileManager::Instance()->UpdateImage();
}

// Picks the message from the first field that is set: character, then a name that isn't empty,
// otherwise the comment. A request of {0, none, ""} clears the comment and is reported as a
// comment change.
void M::ShowChanged(const SetPlayer::Request& request) {
  const bool isChara = request.m_chara_id > 0;
  const bool isName = request.name && !request.name->empty();
  const auto close = [this] { m_TextModalObject->Hide(); };
  m_TextModalObject->SetWindowSize(ModalObject::SizeType::DoubleSmall)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::Close)
      .SetDisplayTitle(true, isChara ? "表示キャラクター変更" : "確認")
      .SetMessageText(true,
                      isChara  ? "表示キャラクターを変更しました"
                      : isName ? "名前を更新しました"
                               : "コメントを更新しました",
                      0.7f)
      .SetCloseEvent(close)
      .SetButtonEvent(0, close)
      .SetDisplayCloseBtn(true);
  m_TextModalObject->Show();
}

}  // namespace Profile
}  // namespace Tessmoor::Rix
