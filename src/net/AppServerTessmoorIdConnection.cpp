#include "net/AppServerTessmoorIdConnection.h"

#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

Task<> AppServerTessmoorIdConnection::RegisteredConfirm(std::string tessmoorId) {
  auto state = m_State;
  *state = {};
  auto con = Connection::Make(Data::Url::Account::RegisteredConfirmTessmoorIdUrl);
  con->SetSendData(Account::RequestRegisteredConfirm{tessmoorId, false})
      .AddSuccessHandler([state](ResponseStatus status, const HttpRequest* request) {
        state->status = status;
        state->confirm = HttpManager::Instance()->Unpack<Account::ResponseRegisteredConfirm>(request->Bytes());
      })
      .AddErrorHandler([state](ResponseStatus status, const HttpRequest*) { state->status = status; });
  co_await HttpManager::Instance()->WWW(con);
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
