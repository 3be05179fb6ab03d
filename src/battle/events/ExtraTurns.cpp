/*
 * Gives a unit an extra or earlier turn, either by setting its wait value to 0 when the event
 * starts or by leaving its tag and last command skill in the BattleManager's reattack data at the
 * end of its turn.
 */
#include "battle/events/ExtraTurns.h"

#include "battle/events/Families.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

/// The unit acts next. It is registered without parameters.
class OTH_NextAttack : public EventBase {
 public:
  explicit OTH_NextAttack(const CtorData& data)
      : EventBase(data, {.stackTiming = Timing::EveryTurnEnd, .cancelTiming = Battle::CancelTiming::Left}) {}
  // Default parameters hold 0 stacks, so the inherited version would leave the event without one.
  void InitDerived() override { SetStackNum(1); }
  void StartDerived(BattleUnit& masterUnit) override {
    if (WaitData* wait = BattleManager::Instance()->GetWaitData(masterUnit.UniqueTag())) wait->Value = 0;
  }
};

}  // namespace

void OTH_Reattack::SelfTurnEnd(BattleUnit& masterUnit) {
  if (param.condition() != Condition::KillEnemy || BattleUnitManager::Instance()->GetNowDeadUnitNum() < 1) return;
  BattleManager& battle = *BattleManager::Instance();
  const Data::ActiveSkill* skill = battle.selectedCommandSkill();
  // A skill id of 0 means that no command skill was selected.
  battle.reattackData() = {masterUnit.UniqueTag(), skill ? skill->id : 0};
}

void AddExtraTurns(EventClasses& classes) { classes.Add<OTH_NextAttack, OTH_Reattack>(); }

}  // namespace Tessmoor::Rix::Battle
