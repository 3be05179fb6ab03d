#include "shell/account/TessmoorIdServerConnection.h"

#include "base/Record.h"
#include "engine/Http.h"

namespace Tessmoor {

/// What the service is sent and what it answers.
namespace TessmoorId {
struct Login {
  std::string email, password;
};
struct GetMember {
  std::string authToken;
};
struct ResponseLogin {
  std::string token;
};
struct ResponseGetMember {
  struct Member {
    std::string uuid;
  };
  Member member;
};
struct ResponseError {
  std::string error, panic;
};
}  // namespace TessmoorId

using namespace TessmoorId;

/// The one record of an answer's body.
template <class T>
static std::optional<T> Read(const std::string& json) {
  auto rows = Rix::ReadRows<T>("[" + json + "]");
  if (!rows || rows->size() != 1) return std::nullopt;
  return std::move(rows->front());
}

}  // namespace Tessmoor

namespace Tessmoor::Rix {
template struct Describes<TessmoorId::Login, TessmoorId::GetMember, TessmoorId::ResponseLogin,
                          TessmoorId::ResponseGetMember::Member, TessmoorId::ResponseGetMember,
                          TessmoorId::ResponseError>;
}

namespace Tessmoor {

void TessmoorIdServerConnection::Init() {
  m_Response = nullptr;
  tessmoorId.clear();
}

Engine::Task<> TessmoorIdServerConnection::Request(std::string loginUrl, std::string getMemberUrl, std::string email,
                                                   std::string password, ErrorHandler error) {
  co_await requestLocal(loginUrl, Rix::ToJson(Login{email, password}));
  if (statusCode() != StatusCode::Success) co_return Fail(error);
  const auto login = Read<ResponseLogin>(m_Response->json);
  if (!login || login->token.empty()) co_return Fail(error);

  co_await requestLocal(getMemberUrl, Rix::ToJson(GetMember{login->token}));
  if (statusCode() != StatusCode::Success) co_return Fail(error);
  const auto answer = Read<ResponseGetMember>(m_Response->json);
  // Everyone without a link has the empty id.
  if (!answer || answer->member.uuid.empty()) co_return Fail(error);
  tessmoorId = answer->member.uuid;
}

Engine::Task<> TessmoorIdServerConnection::requestLocal(std::string url, std::string postData) {
  m_Response = std::make_shared<ResponseBase>();
  Engine::HttpRequest request(url, {{"payload", std::move(postData)}});
  co_await request.Send();
  m_Response->status = static_cast<StatusCode>(request.Status());
  m_Response->json = request.Bytes();
}

void TessmoorIdServerConnection::Fail(const ErrorHandler& error) {
  const auto told = Read<ResponseError>(m_Response->json);
  m_Response->json.clear();
  if (m_Response->status != StatusCode::Success && told && !told->error.empty()) {
    error(m_Response->status, told->error);
  } else {
    m_Response->status = StatusCode::Unknown;  // also of a success without its record
    error(m_Response->status, "サーバーに接続できません");
  }
}

}  // namespace Tessmoor
