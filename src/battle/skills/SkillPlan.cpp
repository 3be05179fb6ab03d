/*
 * Provides ready-made parts for skill plans: a direct effect that releases debuffs, a set of
 * status raises, and a way to make events attach at once.
 */
#include "battle/skills/SkillPlan.h"

#include "battle/events/StatChanges.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

// Ignores the level's value, since it needs just the targets.
const DirectEffect kReleaseDebuff = {&BattleUnitManager::ReleaseDebuff,
                                     [](int32_t, const Units& units) { return AffectedTargetBase::Create(units); }};

SkillEvents HpAtkDefAgiUp() {
  using enum SkillValue;
  // Only the HP event attaches at once; the five added below keep the default, Reserve.
  SkillEvents events = AtOnce({Event<BF_HpUp>(StackNum, Amount)});
  for (const SkillEvent& event :
       {Event<BF_PatkUp>(StackNum, Amount), Event<BF_PdefUp>(StackNum, Amount), Event<BF_MatkUp>(StackNum, Amount),
        Event<BF_MdefUp>(StackNum, Amount), Event<BF_AgiUp>(StackNum, Amount)}) {
    events.push_back(event);
  }
  return events;
}

SkillEvents AtOnce(SkillEvents events) {
  for (SkillEvent& event : events) event.registerType = RegisterType::AttachForce;
  return events;
}

}  // namespace Tessmoor::Rix::Battle
