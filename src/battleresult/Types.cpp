/*
 * Ties the component classes of the battle's result to the names under which they can be looked
 * up. There is one function and it keeps no state of its own; each class gets one entry.
 */
#include "battleresult/Types.h"

#include "battleresult/BattleResultManager.h"
#include "battleresult/BattleResultStateManager.h"

namespace Tessmoor::Rix {

// The names are plain strings, so renaming a class doesn't change its entry, and whatever refers
// to the old string has to be changed along with it. A base such as LevelUpPanel has no entry,
// only the class derived from it.
void RegisterBattleResultTypes() {
  Types::Add<ExpGaugeObject>("ExpGaugeObject");
  Types::Add<UnitLevelUpModalObject>("UnitLevelUpModalObject");
  Types::Add<UnitLevelUpStatusRow>("UnitLevelUpStatusRow");
  // From here on the classes belong to the nested namespace, and their names carry it as a prefix.
  Types::Add<BattleResult::BattleResultController>("BattleResult.BattleResultController");
  Types::Add<BattleResult::BattleResultDataManager>("BattleResult.BattleResultDataManager");
  Types::Add<BattleResult::BattleResultManager>("BattleResult.BattleResultManager");
  Types::Add<BattleResult::BattleResultMissionObject>("BattleResult.BattleResultMissionObject");
  Types::Add<BattleResult::BattleResultObject>("BattleResult.BattleResultObject");
  Types::Add<BattleResult::BattleResultPlayerLevelUp>("BattleResult.BattleResultPlayerLevelUp");
  Types::Add<BattleResult::BattleResultResourceManager>("BattleResult.BattleResultResourceManager");
  Types::Add<BattleResult::BattleResultRewardObject>("BattleResult.BattleResultRewardObject");
  Types::Add<BattleResult::BattleResultStateManager>("BattleResult.BattleResultStateManager");
  Types::Add<BattleResult::BattleResultSupporterModal>("BattleResult.BattleResultSupporterModal");
  Types::Add<BattleResult::BattleResultUnitNode>("BattleResult.BattleResultUnitNode");
  Types::Add<BattleResult::ItemNode>("BattleResult.ItemNode");
  Types::Add<BattleResult::MissionRewardNode>("BattleResult.MissionRewardNode");
  Types::Add<BattleResult::UnitExpArea>("BattleResult.UnitExpArea");
}

}  // namespace Tessmoor::Rix
