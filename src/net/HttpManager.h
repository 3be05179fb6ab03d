#pragma once
#include "base/Cipher.h"
#include "base/SingletonComponent.h"
#include "net/Connection.h"

namespace Engine {
class Texture;
}

namespace Tessmoor::Rix {

struct AssetBundleData;

/// The one way to the game server: logs the device in when needed, signs and enciphers, reads the answer's status, and
/// sends again or tells the player when something fails. It shows no loading overlay; callers do.
class HttpManager : public SingletonComponent<HttpManager> {
 public:
  using ResponseStatus = Rix::ResponseStatus;

  static constexpr char HTTP_HEADER_UUID[] = "X-UUID";
  static constexpr char HTTP_HEADER_REQUEST_ID[] = "X-REQUEST-ID";
  static constexpr char HTTP_HEADER_PASSWORD[] = "X-PASSWORD";
  static constexpr char HTTP_HEADER_TOKEN[] = "X-TOKEN";
  static constexpr char HTTP_HEADER_APP_HASH[] = "X-APP-HASH";
  static constexpr char HTTP_HEADER_OSTYPE[] = "X-OS-TYPE";
  static constexpr char HTTP_HEADER_APPLICATION_VERSION[] = "X-APPLICATION-VERSION";
  static constexpr char HTTP_HEADER_APP_SERVER_UNIXTIME[] = "X-APP-SERVER-UNIXTIME";
  static constexpr char HTTP_HEADER_APP_RESOURCE_VERSION[] = "X-APP-RESOURCE-VERSION";
  static constexpr char HTTP_HEADER_APP_DB_VERSION[] = "X-APP-DB-VERSION";
  static constexpr char HTTP_HEADER_APP_STATUS[] = "X-APP-STATUS";
  static constexpr char HTTP_HEADER_APP_LIBERATION[] = "X-APP-LIBERATION";
  static constexpr char HTTP_HEADER_UNUSE_ERRORMODAL[] = "X-UNUSE-ERRORMODAL";

  static constexpr int kSuccess = 200;
  static constexpr int kAuthErrorStatusCode = 401;
  static constexpr int kServiceUnavailable = 503;
  static constexpr int kUpgradeApplication = 426;
  static constexpr int kUpgradeResource = 427;

  void OnCreate() override;
  /// The program has gone to the background or come back.
  void OnPause(bool paused);

  const std::string& Token() const { return m_Token; }
  /// At least one request is open.
  bool IsConnection() const { return m_Open.use_count() > 1; }
  /// For transfers that don't go through here: one more is open as long as the result is held.
  std::shared_ptr<void> HoldConnection() const { return m_Open; }
  /// While set, every request is dropped unsent.
  void DisableSend(bool disable) { m_DisableSend = disable; }

  /// Ends when the call is over, its handlers run and, after some errors, the player has answered the dialog. Without
  /// a network, or while sending is off, no handler runs.
  Task<> WWW(std::shared_ptr<Connection> con);

  /// The same for a call whose answer is a record. None when it failed or can't be read, after the player has been
  /// told.
  template <class Answer>
  Task<std::optional<Answer>> Fetch(std::shared_ptr<Connection> con) {
    auto answer = std::make_shared<std::optional<Answer>>();
    con->AddSuccessHandler([answer](ResponseStatus, const HttpRequest* request) {
      *answer = Instance()->Unpack<Answer>(request->Bytes());
    });
    co_await WWW(con);
    if (!*answer && con->GetResponseStatus() == ResponseStatus::SUCCESS) TellDamaged();
    co_return std::move(*answer);
  }

  /// The framed body of a request.
  template <class Record>
  std::string Pack(const Record& record) {
    return Frame(Rix::Pack(record));
  }
  /// The record of an answer's body; none when it can't be read.
  template <class T>
  std::optional<T> Unpack(std::string_view body) const {
    if (body.size() < Cipher::IVSize) return std::nullopt;
    return Rix::Unpack<T>(m_Cipher->Decrypt(body.substr(Cipher::IVSize), body.substr(0, Cipher::IVSize)));
  }

  Task<> SyncServerTime();
  /// Learns which data the client should have.
  Task<> VersionCheck();
  /// Calls back once, with none when there is no such picture. With the cache a picture is fetched once a week.
  Task<> GetImage(std::string imagePath, std::function<void(std::shared_ptr<Texture>)> callback, bool useCache);
  /// Calls back once; the list is empty when it could not be had.
  Task<> GetAssetBundleList(std::function<void(std::vector<AssetBundleData>, ResponseStatus)> callback);

  // What the player sees of an error, in the error dialog.
  static void defaultErrorHandler(ResponseStatus status, const HttpRequest* request);
  static void authErrorHandler(ResponseStatus status, const HttpRequest* request);
  static void hashErrorHandler(ResponseStatus status, const HttpRequest* request);

 private:
  void Init();
  bool MaySend();
  Task<> Send(std::shared_ptr<Connection> con, HttpRequest& request);
  void SetHeaders(const Connection& con, HttpRequest& request);
  void KeepAnswer(const HttpRequest& request);
  enum class AfterError {
    SendAgain,
    Tell,          // in the error dialog
    LeaveToCaller  // its own handlers alone deal with it
  };
  /// What the status means for the login and for the call's handlers. `token` is the one that the request carried.
  AfterError PrepareError(Connection& con, const HttpRequest& request, const std::string& token);
  Task<> RunErrorHandlers(std::shared_ptr<Connection> con, const HttpRequest& request, bool isTold);
  void TellDamaged();
  std::string Frame(std::string_view packed);

  std::string m_Token;
  std::unique_ptr<Cipher> m_Cipher;
  bool m_IsInit = false;
  std::shared_ptr<void> m_Open = std::make_shared<int>();  // held once more by each open request
  bool m_DisableSend = false;
};

/// The plain forms of `HttpManager::Fetch`, for calls that need nothing but their record.
template <class Answer>
Task<std::optional<Answer>> FetchByGet(const std::string& url) {
  return HttpManager::Instance()->Fetch<Answer>(Connection::Make(url, Connection::MethodType::Get));
}
template <class Answer, class Request>
Task<std::optional<Answer>> FetchByPost(const std::string& url, const Request& request) {
  auto con = Connection::Make(url);
  con->SetSendData(request);
  return HttpManager::Instance()->Fetch<Answer>(con);
}

}  // namespace Tessmoor::Rix
