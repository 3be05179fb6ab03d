/*
 * Sends the two account-linking calls and leaves their outcome in a state shared with the
 * handlers. One handler serves success and error alike; the status stays UNKNOWN when neither list
 * is run, as when HttpManager may not send.
 */
#include "net/AppServerTessmoorIdConnection.h"

#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

Task<> AppServerTessmoorIdConnection::RegisteredConfirm(std::string tessmoorId) {
  // This copy keeps the state alive across the wait, after which no member is touched.
  auto state = m_State;
  *state = {};
  auto con = Connection::Make(Data::Url::Account::RegisteredConfirmTessmoorIdUrl);
  const ResponseHandler keep = [state](ResponseStatus status, const HttpRequest*) { state->status = status; };
  con->SetSendData(Account::RequestRegisteredConfirm{tessmoorId, false}).AddSuccessHandler(keep).AddErrorHandler(keep);
  auto answer = co_await HttpManager::Instance()->Fetch<Account::ResponseRegisteredConfirm>(con);
  // After a failure the default record from the reset stays, so none means a successful but
  // unreadable answer.
  if (state->status == ResponseStatus::SUCCESS) state->confirm = std::move(answer);
}

Task<> AppServerTessmoorIdConnection::AddTessmoorId(std::string tessmoorId) {
  auto state = m_State;
  state->status = ResponseStatus::UNKNOWN;
  auto con = Connection::Make(Data::Url::Account::AddTessmoorIdUrl);
  const ResponseHandler keep = [state](ResponseStatus status, const HttpRequest*) { state->status = status; };
  con->SetSendData(Account::RequestAddTessmoorId{tessmoorId}).AddSuccessHandler(keep).AddErrorHandler(keep);
  co_await HttpManager::Instance()->WWW(con);
}

}  // namespace Tessmoor::Rix
