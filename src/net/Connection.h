#pragma once
#include "base/Codec.h"
#include "engine/Http.h"
#include "net/ResponseStatus.h"

namespace Tessmoor::Rix {

/// Called with the status and the finished request; that one is null when the login before it failed. Equal are copies
/// of one handler, and handlers made from the same function.
class ResponseHandler {
 public:
  using Function = void (*)(ResponseStatus, const HttpRequest*);

  template <class F>
    requires(!std::is_same_v<std::remove_cvref_t<F>, ResponseHandler> &&
             std::is_invocable_v<F&, ResponseStatus, const HttpRequest*>)
  ResponseHandler(F handler) {
    if constexpr (std::is_convertible_v<F, Function>) m_Function = handler;
    m_Call = std::make_shared<std::function<void(ResponseStatus, const HttpRequest*)>>(std::move(handler));
  }
  void operator()(ResponseStatus status, const HttpRequest* request) const { (*m_Call)(status, request); }
  bool operator==(const ResponseHandler& other) const {
    return m_Call == other.m_Call || (m_Function && m_Function == other.m_Function);
  }

 private:
  std::shared_ptr<std::function<void(ResponseStatus, const HttpRequest*)>> m_Call;
  Function m_Function = nullptr;
};

using ResponseHandlerList = std::vector<ResponseHandler>;

namespace ResponseHandlerListExtensions {
void Invoke(const ResponseHandlerList& list, ResponseStatus status, const HttpRequest* request);
}

/// One call to the game server: what is sent, and what happens with the answer. Made by the task that needs it and
/// handed to `HttpManager::WWW`; the pipeline and the error dialog keep it as long as they hold the call.
class Connection {
 public:
  enum class MethodType { Post = 1, Get = 2 };
  static constexpr int kMaxRetryCnt = 3;

  Connection();
  static std::shared_ptr<Connection> Make(const std::string& url, MethodType method = MethodType::Post);

  ResponseStatus GetResponseStatus() const { return m_ResponseStatus; }
  void SetResponseStatus(ResponseStatus status) { m_ResponseStatus = status; }

  Connection& SetMaxRetryCnt(int count) { return m_MaxRetryCnt = count, *this; }
  int RetryCnt() const { return m_RetryCnt; }
  Connection& IncrementRetryCnt() { return ++m_RetryCnt, *this; }
  Connection& ResetRetryCnt() { return m_RetryCnt = 0, *this; }
  bool IsRetry() const { return m_RetryCnt < m_MaxRetryCnt; }

  /// The pipeline holds the call after an error until the error dialog lets it go.
  bool WaitConnection() const { return m_WaitConnection; }
  void SetWaitConnection(bool wait) { m_WaitConnection = wait; }

  const std::string& Tag() const { return m_Tag; }
  const std::string& Url() const { return m_Url; }
  /// As it is sent, with all that must be encoded.
  const std::string& Uri() const { return m_Uri; }
  /// An absolute address; anything else raises an error.
  Connection& SetUrl(const std::string& url);
  MethodType Method() const { return m_Method; }
  Connection& SetMethod(MethodType method) { return m_Method = method, *this; }
  /// Off for the calls that work without a logged-in account.
  bool Auth() const { return m_Auth; }
  Connection& SetAuth(bool auth) { return m_Auth = auth, *this; }

  const HttpRequest::Fields& RequestHeader() const { return m_RequestHeader; }
  /// Each name once.
  Connection& AddRequestHeader(const std::string& key, const std::string& value);

  /// The record as it is sent, before it is framed.
  const std::optional<std::string>& SendData() const { return m_SendData; }
  template <class Record>
  Connection& SetSendData(const Record& record) {
    m_SendData = Pack(record);
    return *this;
  }

  const HttpRequest::Receiver& DownloadHandler() const { return m_DownloadHandler; }
  Connection& SetDownloadHandler(HttpRequest::Receiver receiver) {
    return m_DownloadHandler = std::move(receiver), *this;
  }

  const ResponseHandlerList& SuccessHandler() const { return m_SuccessHandler; }
  const ResponseHandlerList& ErrorHandler() const { return m_ErrorHandler; }
  Connection& SetSuccessHandler(ResponseHandler handler) { return m_SuccessHandler = {std::move(handler)}, *this; }
  Connection& SetErrorHandler(ResponseHandler handler) { return m_ErrorHandler = {std::move(handler)}, *this; }
  /// Nothing happens when the list has it already.
  Connection& AddSuccessHandler(ResponseHandler handler) { return Add(m_SuccessHandler, std::move(handler)); }
  Connection& AddErrorHandler(ResponseHandler handler) { return Add(m_ErrorHandler, std::move(handler)); }

  /// The same for each sending, until the time stamp is set anew: so the server knows a repeated call.
  std::string CreateRequestID() const;
  Connection& ResetTimestamp();

 private:
  Connection& Add(ResponseHandlerList& list, ResponseHandler handler);

  ResponseStatus m_ResponseStatus = ResponseStatus::UNKNOWN;
  int m_MaxRetryCnt = kMaxRetryCnt;
  int m_RetryCnt = 0;
  bool m_WaitConnection = false;
  std::string m_Tag;
  std::string m_Url;
  std::string m_Uri;
  MethodType m_Method = MethodType::Post;
  bool m_Auth = true;
  HttpRequest::Fields m_RequestHeader;
  std::optional<std::string> m_SendData;
  int64_t m_Timestamp = 0;  // local time in units of 100 ns
  HttpRequest::Receiver m_DownloadHandler;
  ResponseHandlerList m_SuccessHandler;
  ResponseHandlerList m_ErrorHandler;
};

}  // namespace Tessmoor::Rix
