/*
 * Fetches the first-run data from the game server and keeps it for firstFlowStep, which gives None
 * until an answer has come.
 */
#include "shell/download/DownloadDataManager.h"

#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

Task<bool> DownloadDataManager::GetFirstFlowData() {
  auto answer = co_await FetchByGet<Data::FirstFlowData>(Data::Url::FirstFlow::GetDataUrl);
  if (answer) m_FirstFlowData = answer;
  co_return answer.has_value();
}

RixDef::FirstFlow::Step DownloadDataManager::firstFlowStep() const {
  using Step = RixDef::FirstFlow::Step;
  // Cast without a range check, so callers must cope with values outside the enum.
  return m_FirstFlowData ? static_cast<Step>(m_FirstFlowData->firstFlowProgress) : Step::None;
}

}  // namespace Tessmoor::Rix
