/*
 * Fetches the help entries and adds them to the list from which the help menu builds its nodes.
 */
#include "shell/menus/HelpDataManager.h"

#include "app/BaseController.h"
#include "base/Record.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {
template struct Describes<Help::HelpData>;
}

namespace Tessmoor::Rix::Help {

Task<> HelpDataManager::GetHelpData() {
  auto con = Connection::Make(Data::Url::Help::GetHelpDataUrl, Connection::MethodType::Get);
  // The help can be opened from the title, where there is no login yet.
  con->SetAuth(false);
  auto answer = Need(co_await HttpManager::Instance()->Fetch<std::vector<HelpData>>(con));
  std::ranges::move(answer, std::back_inserter(HelpList));
}

}  // namespace Tessmoor::Rix::Help
