/*
 * Carries calls to the game server from start to end. WWW checks that it may send, logs in where
 * the call needs it and builds the request; Send adds the headers, waits and reads the status.
 * Success goes through KeepAnswer to the success handlers; failure goes to PrepareError, which
 * either has the call sent again or chooses the handlers that RunErrorHandlers runs. The token and
 * the login flag are shared by all these calls. Images and the bundle list use plain requests
 * outside this path.
 */
#include "net/HttpManager.h"

#include <openssl/evp.h>

#include "app/CommonErrorModal.h"
#include "app/TransitionSceneManager.h"
#include "base/Hash.h"
#include "core/definitions/RixDef.h"
#include "core/records/AssetBundleData.h"
#include "engine/Worker.h"
#include "engine/draw/Texture.h"
#include "media/LoadingManager.h"
#include "net/AppManager.h"
#include "net/AuthManager.h"
#include "net/ClientSettings.h"
#include "net/ErrorHandlers.h"
#include "net/Liberation.h"
#include "net/Url.h"
#include "net/WebRequestExtensions.h"
#include "storage/SaveDataManager.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {

using namespace WebRequestExtensions;

static constexpr double kPostTimeout = 30;  // seconds
static constexpr int64_t kImageLifeTime = UnixTime::Week;

void HttpManager::OnCreate() {
  if (BecomeInstance()) Init();
}

void HttpManager::Init() {
  if (std::exchange(m_IsInit, true)) return;
  // The key is read once, here: settings put in use later do not reach this cipher.
  m_Cipher = std::make_unique<Cipher>(ClientSettings::Get().trafficKey);
}

void HttpManager::OnPause(bool paused) {
  UnixTime::OnPause(paused);
  // Where the clock is about to be set anyway, or where an error dialog must not come up.
  static constexpr std::string_view kThroughVersionCheckScene[] = {"Logo", "Title",    "Information", "Contact",
                                                                   "Help", "Download", "Battle",      "BattleResult"};
  // Coming back in "Battle" sends nothing; coming back in a scene that is not listed sets the
  // clock anew.
  if (paused || std::ranges::count(kThroughVersionCheckScene, Scenes::Active().Name())) return;
  Start(SyncServerTime());
}

std::string HttpManager::Frame(std::string_view packed) {
  // Encrypting has its own statement so that the vector is read after it; within one sum the order
  // of the two calls would be open. The number in front is the size before encryption: a record of
  // 300 bytes starts with "300:".
  const std::string secret = m_Cipher->Encrypt(packed);
  return std::to_string(packed.size()) + ":" + m_Cipher->InitVector() + secret;
}

static std::string Base64(std::string_view bytes) {
  // Four characters for each started group of three bytes, and one for the zero that
  // EVP_EncodeBlock appends but does not count. For 10 bytes that makes 17, cut to 16 below.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');
  const int size =
      EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                      reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size()));
  text.resize(static_cast<size_t>(size));
  return text;
}

// When this says no, WWW ends without running any handler, so callers must cope with a call that
// leaves no status.
bool HttpManager::MaySend() {
  if (m_DisableSend) return false;
  if (Http::IsReachable()) return true;
  CommonErrorModal::TellConnectionLost("C:N100000");
  return false;
}

Task<> HttpManager::WWW(std::shared_ptr<Connection> con) {
  if (!MaySend()) co_return;
  AuthManager& auth = *AuthManager::Instance();
  if (con->Auth() && !(auth.IsLogin() && auth.IsSignup())) {  // a new account is logged in before it is registered
    // The calls made during the login have Auth off, so they skip this branch and do not wait for
    // themselves.
    co_await auth.Login(false);
    if (!auth.IsLogin()) {
      // No request exists yet, so these handlers must accept null.
      ResponseHandlerListExtensions::Invoke(con->ErrorHandler(), ResponseStatus::ERROR_AUTH, nullptr);
      co_return;
    }
    // Asked again because the login took time, in which the network may have gone or sending been
    // switched off.
    if (!MaySend()) co_return;
  }
  // Held until this coroutine ends, so through retries and the wait on the error dialog too.
  const auto open = HoldConnection();
  if (con->Method() == Connection::MethodType::Get) {
    HttpRequest request(con->Uri());
    co_await Send(con, request);
    co_return;
  }
  // Keeps the form from being empty when the call has no record.
  HttpRequest::Fields form{{"dummy", "dummy"}};
  if (con->SendData()) {
    const std::string data = Base64(Frame(*con->SendData()));
    // The hash covers the Base64 text as sent, not the record or its frame.
    form = {{"data", data}, {"h", Hash::calcSHA256(data)}};
  }
  HttpRequest request(con->Uri(), form);
  request.SetTimeout(kPostTimeout);
  co_await Send(con, request);
}

void HttpManager::SetHeaders(const Connection& con, HttpRequest& request) {
  AppManager& app = *AppManager::Instance();
  request.SetHeader(HTTP_HEADER_TOKEN, m_Token);
  request.SetHeader(HTTP_HEADER_OSTYPE, std::to_string(RixDef::OS_TYPE));
  request.SetHeader(HTTP_HEADER_APPLICATION_VERSION, app.Version());
  request.SetHeader(HTTP_HEADER_APP_RESOURCE_VERSION, app.ResourceVersion());
  request.SetHeader(HTTP_HEADER_APP_DB_VERSION, app.DbVersion());
  request.SetHeader(HTTP_HEADER_UUID, AuthManager::Instance()->UUID());
  request.SetHeader(HTTP_HEADER_REQUEST_ID, con.CreateRequestID());
  // Set last, after the common ones. Account calls bring their own UUID here, as AuthManager has
  // none to give until the account is registered.
  for (const auto& [name, value] : con.RequestHeader()) request.SetHeader(name, value);
}

/// Without host and query: what may stand in a log.
static std::string PathOf(const std::string& address) {
  const size_t path = address.find('/', address.find("://") + 3) + 1;
  return address.substr(path, address.find('?', path) - path);
}

// The request is a reference into the frame of WWW, so this task must be awaited there and not
// started on its own.
Task<> HttpManager::Send(std::shared_ptr<Connection> con, HttpRequest& request) {
  SetHeaders(*con, request);
  if (con->DownloadHandler()) request.SetReceiver(con->DownloadHandler());
  // Kept for PrepareError: while this call waits, another one may log in and change the shared
  // token.
  const std::string token = m_Token;
  co_await request.Send();

  const ResponseStatus status = GetAppStatusCode(request);
  Log::Info(Fill("{0}: {1}, {2}", PathOf(con->Uri()), request.Status(), static_cast<int>(status)));
  GetErrorModalParam(request, status);
  con->SetResponseStatus(status);
  if (status == ResponseStatus::SUCCESS) {
    // Comes before the handlers, so that a call started by one of them already uses the new token
    // and clock.
    KeepAnswer(request);
    ResponseHandlerListExtensions::Invoke(con->SuccessHandler(), status, &request);
    // Also ends the wait of an earlier attempt that still stands in RunErrorHandlers while the
    // dialog sends the call again.
    con->SetWaitConnection(false);
    co_return;
  }
  const AfterError next = PrepareError(*con, request, token);
  if (next == AfterError::SendAgain) {
    con->IncrementRetryCnt();
    // Goes through WWW and not straight to Send, so that a dropped login is renewed and the
    // headers are built afresh.
    co_await WWW(con);
  } else {
    co_await RunErrorHandlers(con, request, next == AfterError::Tell);
  }
}

void HttpManager::KeepAnswer(const HttpRequest& request) {
  m_Token = GetToken(request);
  // An answer without a token ends the login; the next call that needs one logs in again.
  if (m_Token.empty()) AuthManager::Instance()->SetIsLogin(false);
  if (const int64_t time = GetServerUnixtime(request); time > 0) UnixTime::SetServerUnixTime(time);
  Data::Liberation::SetServerHex(GetLiberation(request));
}

// Decides by status what follows a failure. SetErrorHandler replaces the caller's own handlers,
// while AddErrorHandler keeps them and runs the dialog's after them.
HttpManager::AfterError HttpManager::PrepareError(Connection& con, const HttpRequest& request,
                                                  const std::string& token) {
  AuthManager& auth = *AuthManager::Instance();
  AfterError next = AfterError::Tell;
  bool wait = false;
  switch (con.GetResponseStatus()) {
    case ResponseStatus::ERROR_VALIDATE:
      con.SetErrorHandler(ErrorHandlers::Validate);
      break;
    case ResponseStatus::ERROR_HASH:
      // A new stamp gives a new request ID, so the next sending is not taken for a repetition.
      con.ResetTimestamp();
      con.AddErrorHandler(hashErrorHandler);
      break;
    case ResponseStatus::ERROR_AUTH:
      con.ResetTimestamp();
      [[fallthrough]];
    case ResponseStatus::ERROR_NETWORK:  // keeps its time stamp: the server may have had the call already
      // Otherwise another call has renewed the login since.
      if (token == m_Token) auth.SetIsLogin(false);
      // With the default limit of 3, counts 0, 1 and 2 send again, and the fourth failure in a row
      // reaches the dialog. Returning here leaves the wait flag alone, since the call is not over.
      if (con.IsRetry()) return AfterError::SendAgain;
      con.AddErrorHandler(authErrorHandler);
      break;
    case ResponseStatus::APP_VERSION_UP:
      con.SetErrorHandler(ErrorHandlers::UpdateApp);
      break;
    case ResponseStatus::ASSET_DATA_VERSION_UP:
      con.SetErrorHandler(ErrorHandlers::UpdateData);
      break;
    case ResponseStatus::FORCE_HANDOVER:
      con.SetErrorHandler(ErrorHandlers::ForceHandover);
      break;
    case ResponseStatus::MAINTENANCE:
      // On the title the caller's own handlers deal with it, and no dialog handler is set.
      if (TransitionSceneManager::Instance()->NowScene() == TransitionSceneManager::SCENE::Title) {
        next = AfterError::LeaveToCaller;
      } else {
        con.SetErrorHandler(ErrorHandlers::Maintenance);
      }
      break;
    default:
      if (GetUnuseModal(&request)) {
        next = AfterError::LeaveToCaller;
        break;
      }
      // The next attempt logs in first and counts as a new call. The wait flag then hands the call
      // over to the dialog.
      auth.SetIsLogin(false);
      con.ResetTimestamp();
      con.AddErrorHandler(defaultErrorHandler);
      wait = true;
  }
  con.SetWaitConnection(wait);
  return next;
}

Task<> HttpManager::RunErrorHandlers(std::shared_ptr<Connection> con, const HttpRequest& request, bool isTold) {
  using War = ResponseStatusExtension::War;
  const ResponseStatus status = con->GetResponseStatus();
  // Compared as a number because the War codes belong to another type than the status.
  switch (static_cast<int>(status)) {
    case War::ERROR_WAR_IS_REST:
    case War::ERROR_WAR_BATTLE_DATA_IS_OVERTIME:
    case War::ERROR_WAR_BATTLE_DATA_IS_NOT_CLAN_ENTRY:
    case War::ERROR_WAR_NOT_CLAN_ENTRY:
      // That battle is over: it must not be offered again.
      SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION);
      SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
      break;
    default:
      break;
  }
  CommonErrorModal& modal = *LoadingManager::Instance()->GetErrorModal();
  // When it is open for another call and this one adds nothing, it stays as it is.
  if (isTold || !modal.IsShow()) modal.Setup();
  // The others are over: a retry must not send them again.
  if (con->WaitConnection()) modal.SetConnection(con);
  ResponseHandlerListExtensions::Invoke(con->ErrorHandler(), status, &request);
  // A retry runs on the dialog, and may outlive the screen that has called: its handlers go with its task.
  const Guard forget([con] {
    const auto nothing = [](ResponseStatus, const HttpRequest*) {};
    // The flag is still set only if the task was dropped in the middle of the wait; after a normal
    // end the handlers stay.
    if (con->WaitConnection()) con->SetSuccessHandler(nothing).SetErrorHandler(nothing);
  });
  co_await While([con] { return con->WaitConnection(); });
}

void HttpManager::TellDamaged() {
  // No failed call has prepared the dialog here, so this must come before the handler fills it.
  LoadingManager::Instance()->GetErrorModal()->Setup();
  hashErrorHandler(ResponseStatus::ERROR_HASH, nullptr);
}

Task<> HttpManager::SyncServerTime() {
  // Needs no handler of its own: KeepAnswer sets the clock from a successful answer.
  co_await WWW(Connection::Make(Data::Url::Account::SyncServerTimeUrl, Connection::MethodType::Get));
}

Task<> HttpManager::VersionCheck() {
  auto con = Connection::Make(Data::Url::Account::VersionCheckUrl, Connection::MethodType::Get);
  con->AddSuccessHandler(
      [](ResponseStatus, const HttpRequest* request) { AppManager::Instance()->TakeVersions(*request); });
  co_await WWW(con);
}

/// In one of the next frames: many pictures may be asked for at once, and the store takes milliseconds for each.
static Task<> InItsTurn(std::function<void()> work) {
  const uint64_t now = World::Get().GetClock().frame;
  // The frame of the asking is passed at each try, until WorkInFrame returns true. The references
  // stay valid because the caller awaits this task.
  co_await Until([&] { return WorkInFrame(now, work); });
}

Task<> HttpManager::GetImage(std::string imagePath, std::function<void(std::shared_ptr<Texture>)> callback,
                             bool useCache) {
  using Bytes = std::vector<uint8_t>;
  const std::string url = Data::Url::GetImageUrl(imagePath);
  std::shared_ptr<Texture> texture;
  if (useCache) {
    co_await InItsTurn([&] {
      const Bytes bytes = SaveDataManager::Instance()->BinaryCacheLoad<Bytes>(url);
      // Empty bytes mean that the cache has nothing; the picture is then downloaded below.
      if (!bytes.empty()) texture = Texture::FromContent({bytes.begin(), bytes.end()}, imagePath);
    });
    co_await Until([&] { return !texture || texture->IsReady(); });
  }
  if (!texture) {
    HttpRequest request(url);
    co_await request.Send();
    const std::string& bytes = request.Bytes();
    if (request.Status() == kSuccess) texture = co_await Texture::Load(bytes, imagePath);
    // Stored only once it has become a texture, so a damaged download does not stay in the cache
    // for a week.
    if (texture && useCache) {
      co_await InItsTurn([&] {
        SaveDataManager::Instance()->BinaryCacheSave(url, Bytes(bytes.begin(), bytes.end()), kImageLifeTime);
      });
    }
  }
  // Reached on failure as well, with null, so the receiver must check for it.
  callback(std::move(texture));
}

Task<> HttpManager::GetAssetBundleList(std::function<void(std::vector<AssetBundleData>, ResponseStatus)> callback) {
  HttpRequest request(Data::Url::GetAssetDownloadListUrl(AppManager::Instance()->ResourceVersion()));
  {
    // The block ends the hold before the list is unpacked and the callback runs.
    const auto open = HoldConnection();
    co_await request.Send();
  }
  std::optional<std::vector<AssetBundleData>> list;
  // Qualified because the member of the same name would be found first.
  if (request.Status() == kSuccess) list = Rix::Unpack<std::vector<AssetBundleData>>(request.Bytes());
  if (list) {
    callback(std::move(*list), ResponseStatus::SUCCESS);
  } else {
    // A list that arrived but cannot be read counts as ERROR_DEFAULT, as does a refusal by the
    // server.
    callback({}, request.IsTransportError() ? ResponseStatus::ERROR_NETWORK : ResponseStatus::ERROR_DEFAULT);
  }
}

}  // namespace Tessmoor::Rix
