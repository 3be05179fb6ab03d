/*
 * Sends the chosen name to the server and passes the outcome to the caller's callbacks, either of
 * which may be empty.
 */
#include "shell/firstrun/OpeningDataManager.h"

#include "app/Waiting.h"
#include "core/records/PlayerRecords.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

Task<> OpeningDataManager::UpdateUserName(std::string userName, std::function<void()> action,
                                          std::function<void(ResponseStatus, const HttpRequest*)> errorCallback) {
  // Lives in the coroutine's frame, so the block lasts across the wait and ends with the task.
  const TouchBlock block;
  auto con = Connection::Make(Data::Url::FirstFlow::UpdateUserNameUrl);
  con->SetSendData(Data::UpdateNameParam{std::move(userName)});
  con->AddSuccessHandler([action](ResponseStatus, const HttpRequest*) {
    if (action) action();
  });
  if (errorCallback) con->AddErrorHandler(errorCallback);
  co_await HttpManager::Instance()->WWW(con);
}

}  // namespace Tessmoor::Rix
