/*
 * Takes the linked unit's heal from a skill back to 0 when that skill's summed damage to the given
 * unit is no longer above 0, and has the animation manager show no heal for it.
 */
#include "battle/events/Drain.h"

#include "battle/events/Families.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

void OTH_Drain::Drained(BattleUnit& unit, int64_t skillId) {
  BattleManager& battle = *BattleManager::Instance();
  if (battle.GetDamageSum(unit.UniqueTag(), RixDef::Battle::DamageKind::ActiveSkill, skillId) > 0) return;
  bool isTakenBack = false;
  for (HealData* record : battle.GetHealData(RixDef::Battle::HealKind::Skill, skillId)) {
    auto found = std::ranges::find(record->targetUnitTagList, LinkedUnitTag());
    if (found == record->targetUnitTagList.end()) continue;
    // The two lists run in parallel: a healer found at index 2 loses healList[2], and other
    // targets keep their heal.
    record->healList[size_t(found - record->targetUnitTagList.begin())] = 0;
    isTakenBack = true;
  }
  if (isTakenBack) BattleAnimationManager::Instance()->SetNoDamageHealScenario(LinkedUnitTag());
}

void AddDrain(EventClasses& classes) { classes.Add<OTH_Drain>(); }

}  // namespace Tessmoor::Rix::Battle
