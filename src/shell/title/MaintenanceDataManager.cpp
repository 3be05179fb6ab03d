/*
 * Makes two GET requests without authentication, one for a parsed answer with its status and one
 * for plain text.
 */
#include "shell/title/MaintenanceDataManager.h"

#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

Task<MaintenanceDataManager::Index::Result> MaintenanceDataManager::Index::WWW() {
  auto con = Connection::Make(Data::Url::Maintenance::IndexUrl, Connection::MethodType::Get);
  con->SetAuth(false);
  auto answer = co_await HttpManager::Instance()->Fetch<Response>(con);
  co_return Result{con->GetResponseStatus(), std::move(answer)};
}

Task<std::optional<std::string>> MaintenanceDataManager::Txt::WWW() {
  auto con = Connection::Make(Data::Url::Maintenance::Txt, Connection::MethodType::Get);
  con->SetAuth(false);
  // Shared with the handler, which fills it while this coroutine waits. If the handler doesn't
  // run, it stays empty and the caller gets no text.
  auto text = std::make_shared<std::optional<std::string>>();
  con->AddSuccessHandler([text](ResponseStatus, const HttpRequest* request) { *text = std::string(request->Bytes()); });
  co_await HttpManager::Instance()->WWW(con);
  co_return std::move(*text);
}

}  // namespace Tessmoor::Rix
