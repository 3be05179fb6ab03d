/*
 * Drives the managers through the start of a battle and of each turn, and keeps no state of its
 * own. `SetOut` fills the waiting list once, for a new battle. The other functions then belong to
 * every turn and rely on an acting unit having been chosen.
 */
#include "battle/model/BattleTurn.h"

#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle::BattleTurn {

void SetOut(const BattleInitData& data) {
  BattleManager& battle = *BattleManager::Instance();
  BattleUnitManager& units = *BattleUnitManager::Instance();
  for (const auto& [slot, unit] : data.GetPlayerMainUnitDic()) {
    const auto place = std::ranges::find(data.playerAppearances, unit->UniqueTag(), &PlayerAppearance::uniqueTag);
    // Each main unit of the player needs a place to appear; one without it stops the start.
    if (place == data.playerAppearances.end()) throw std::runtime_error("playerAppearance is null");
    units.AddSortieData(unit->UniqueTag(), place->pos);
    battle.AddWaitData(unit->UniqueTag(), unit->Agi());
  }
  battle.InitEnemyAppearance();
  for (BattleUnit* unit : units.GetAllUnits()) unit->EmptySkillRecastAll();
  // Sorting comes after the waits have been added, and the subtraction works on the sorted list.
  battle.SortWaitList();
  battle.SubtractionWaitList();
}

void Start() {
  BattleManager& battle = *BattleManager::Instance();
  // Comes first, because the log entry at the end records the new turn number.
  battle.TurnCountUp();
  battle.TurnStartInit();
  BattleUnitManager::Instance()->TurnStartInit();
  BattleFieldManager::Instance()->TurnStartInit();
  battle.TurnStartLog();
}

void CountActiveUnit() {
  BattleManager& battle = *BattleManager::Instance();
  BattleUnit& active = *battle.ActiveUnit();
  battle.UpdateTurnStartData(BattleFieldManager::Instance()->GetUnitPos(active));
  ++active.actTurnNum();
  ++active.totalActTurnNum();
}

void FireStart() {
  BattleUnitManager& units = *BattleUnitManager::Instance();
  const Units active = {BattleManager::Instance()->ActiveUnit()};
  units.WakeUpEvent(Timing::SelfTurnStart, active);
  // The living are looked up anew for each step, since an earlier one may have changed who is
  // alive.
  units.WakeUpEvent(Timing::EveryTurnStart, units.GetAliveAllUnits());
  units.ActiveEvent(Timing::SelfTurnStart, active);
  units.ActiveEvent(Timing::EveryTurnStart, units.GetAliveAllUnits());
  units.ActiveSkill(Timing::SelfTurnStart, nullptr, active);
  units.ActiveSkill(Timing::EveryTurnStart, nullptr, units.GetAliveAllUnits());
}

}  // namespace Tessmoor::Rix::Battle::BattleTurn
