#pragma once
#include "engine/Task.h"

namespace Tessmoor {

/// Logs in to the maker's account-ID service and learns the member's id. It speaks plain HTTP and JSON, beside the game
/// server's pipeline. Address, password and token live only as long as a request.
class TessmoorIdServerConnection {
 public:
  /// HTTP statuses; others are kept as they come.
  enum class StatusCode : int32_t {
    None = 0,
    Processing = 102,
    Success = 200,
    ErrorBadRequest = 400,
    ErrorUnauthorized = 401,
    ErrorInternalServer = 500,
    ErrorServiceUnavailable = 503,
    Unknown = 999
  };
  struct ResponseBase {
    StatusCode status = StatusCode::None;
    std::string json;
  };
  using ErrorHandler = std::function<void(StatusCode, const std::string&)>;

  /// Forgets the last answer and member.
  void Init();
  /// Of the last answer; None without one.
  StatusCode statusCode() const { return m_Response ? m_Response->status : StatusCode::None; }

  /// Ends with `Success` and a new `tessmoorId`, or after one call of `error` with a text for the player.
  Engine::Task<> Request(std::string loginUrl, std::string getMemberUrl, std::string email, std::string password,
                         ErrorHandler error);

  std::string tessmoorId;  // of the last member who logged in

 private:
  Engine::Task<> requestLocal(std::string url, std::string postData);
  void Fail(const ErrorHandler& error);

  std::shared_ptr<ResponseBase> m_Response;
};

}  // namespace Tessmoor
