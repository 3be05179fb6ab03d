/*
 * Fetches the news with a GET request sent without authentication and keeps the answer in
 * pageData, which InformationController::Setup checks before the screen is filled from it.
 */
#include "news/InformationDataManager.h"

#include "base/Record.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

template struct Describes<Information::InformationData, Information::PageData>;

Task<> Information::InformationDataManager::GetInformationData() {
  auto con = Connection::Make(Data::Url::Information::GetNewInformationUrl, Connection::MethodType::Get);
  con->SetAuth(false);
  pageData = co_await HttpManager::Instance()->Fetch<PageData>(con);
}

}  // namespace Tessmoor::Rix
