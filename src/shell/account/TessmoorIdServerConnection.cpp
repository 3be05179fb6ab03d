/*
 * Logs a member in with two calls in a row: email and password bring a token, and the token brings
 * the member's id. Both calls leave status and body in m_Response, where Request judges them, and
 * failures go through Fail, which picks the text for the player. The id is written last, so a
 * failed attempt doesn't change it.
 */
#include "shell/account/TessmoorIdServerConnection.h"

#include "base/Record.h"
#include "engine/Http.h"
#include "shell/account/HandoverRecords.h"

namespace Tessmoor::Rix {
template struct Describes<TessmoorId::Login, TessmoorId::GetMember, TessmoorId::ResponseLogin,
                          TessmoorId::ResponseGetMember::Member, TessmoorId::ResponseGetMember,
                          TessmoorId::ResponseError>;
}

namespace Tessmoor {

using namespace Rix::TessmoorId;

void TessmoorIdServerConnection::Init() {
  m_Response = nullptr;
  tessmoorId.clear();
}

Engine::Task<> TessmoorIdServerConnection::Request(std::string loginUrl, std::string getMemberUrl, std::string email,
                                                   std::string password, ErrorHandler error) {
  co_await requestLocal(loginUrl, Rix::ToJson(Login{email, password}));
  if (statusCode() != StatusCode::Success) co_return Fail(error);
  const auto login = Rix::FromJson<ResponseLogin>(m_Response->json);
  // A 200 without a usable token ends as a failure as well.
  if (!login || login->token.empty()) co_return Fail(error);

  co_await requestLocal(getMemberUrl, Rix::ToJson(GetMember{login->token}));
  if (statusCode() != StatusCode::Success) co_return Fail(error);
  const auto answer = Rix::FromJson<ResponseGetMember>(m_Response->json);
  // Everyone without a link has the empty id.
  if (!answer || answer->member.uuid.empty()) co_return Fail(error);
  tessmoorId = answer->member.uuid;
}

Engine::Task<> TessmoorIdServerConnection::requestLocal(std::string url, std::string postData) {
  // A new object for each call, so the status reads None until this call's answer is in.
  m_Response = std::make_shared<ResponseBase>();
  Engine::HttpRequest request(url, {{"payload", std::move(postData)}});
  co_await request.Send();
  m_Response->status = static_cast<StatusCode>(request.Status());
  m_Response->json = request.Bytes();
}

void TessmoorIdServerConnection::Fail(const ErrorHandler& error) {
  const auto told = Rix::FromJson<ResponseError>(m_Response->json);
  // Cleared only after the error text has been read from it, because the body may hold a token.
  m_Response->json.clear();
  // A 401 with an error text passes both on; a 200 without its record becomes Unknown with the
  // general text.
  if (m_Response->status != StatusCode::Success && told && !told->error.empty()) {
    error(m_Response->status, told->error);
  } else {
    m_Response->status = StatusCode::Unknown;  // also of a success without its record
    error(m_Response->status, "サーバーに接続できません");
  }
}

}  // namespace Tessmoor
