/*
 * Rebuilds the party's units from a stored battle result, once with the values before the battle
 * and once with those after it. Setup loads the common data first, then the cached result, and
 * fills a dictionary by unit id that GetUnit and units() read, so it has to finish before them.
 * The follow request stands apart and uses none of this state.
 */
#include "battleresult/BattleResultDataManager.h"

#include "app/Waiting.h"
#include "core/player/DataManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::BattleResult {

BattleResultDataManager::BattleResultDataManager() = default;
BattleResultDataManager::~BattleResultDataManager() = default;

static std::shared_ptr<Data::PlayerUnit> Build(const std::vector<Data::T_Unit>& rows, const std::string& id) {
  const auto row = std::ranges::find(rows, id, &Data::T_Unit::id);
  if (id.empty() || row == rows.end()) return nullptr;
  auto unit = Data::PlayerUnit::Make();
  // A copy of the row, so changes to the unit don't reach the stored result.
  unit->SetupData(std::make_shared<Data::T_Unit>(*row));
  unit->UpdateItem();
  return unit;
}

Task<bool> BattleResultDataManager::Setup() {
  // The master tables, and the player's arms, which count into the values of a level-up.
  if (!co_await DataManager::Instance()->GetCommonData()) co_return false;
  m_ResultData =
      SaveDataManager::Instance()->BinaryCacheLoad<ResultData>(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA);
  // No stored result counts as success, so callers have to test resultData() for null.
  if (!m_ResultData) co_return true;
  for (const auto* places : {&m_ResultData->t_party.main_units, &m_ResultData->t_party.sub_units}) {
    for (const Data::PartyUnit& place : *places) {
      const UnitPair pair{Build(m_ResultData->before_t_unit, place.id), Build(m_ResultData->after_t_unit, place.id)};
      if (pair.before && pair.after) m_PlayerUnitDic[place.id] = pair;
    }
  }
  co_return true;
}

BattleResultDataManager::UnitPair BattleResultDataManager::GetUnit(const std::string& tUnitId) const {
  // An unknown id gives a pair of nulls.
  return m_PlayerUnitDic.contains(tUnitId) ? m_PlayerUnitDic.at(tUnitId) : UnitPair();
}

void BattleResultDataManager::DeleteResultData() {
  // Clears the stored copies only; what Setup loaded stays in memory.
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA);
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_ITEM_LIST_DATA);
}

Task<> BattleResultDataManager::Follow::WWW(Request req, std::function<void()> callback) {
  auto con = Connection::Make(Data::Url::Follow::FollowUrl);
  con->SetSendData(req);
  if (callback) con->AddSuccessHandler([callback](ResponseStatus, const HttpRequest*) { callback(); });
  return UnderOverlay(HttpManager::Instance()->WWW(con));
}

}  // namespace Tessmoor::Rix::BattleResult
