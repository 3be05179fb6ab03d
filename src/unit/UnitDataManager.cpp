/*
 * Loads the data of the unit box. The player's data comes first, then the box's own call; if that
 * fails, m_Data stays as it was and the set-up still counts as done.
 */
#include "unit/UnitDataManager.h"

#include "app/BaseController.h"
#include "base/Record.h"
#include "core/player/DataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

template struct Tessmoor::Rix::Describes<Tessmoor::Rix::Unit::UnitDataManager::GetData::Response>;

namespace Tessmoor::Rix::Unit {

Task<> UnitDataManager::Setup() {
  Need(co_await DataManager::Instance()->GetCommonData());
  co_await GetData::WWW();
  m_IsDataSetup = true;
}

Task<> UnitDataManager::GetData::WWW() {
  auto answer = co_await FetchByGet<Response>(Data::Url::Unit::GetDataUrl);
  if (answer) Instance()->m_Data = std::move(answer);
}

}  // namespace Tessmoor::Rix::Unit
