#include "battle/events/StatusDebuffs.h"

#include "battle/events/Families.h"
#include "battle/model/BattleUnit.h"
#include "battle/skills/BattleAnimationManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

/// Ailments end by death and by turning to stone; some can be released too.
EventBase::Rules Ailment(bool isEnableReleased) {
  EventBase::Rules rules;
  if (isEnableReleased) rules.cancelTiming = rules.cancelTiming | CancelTiming::Released;
  return rules;
}

class DBF_CharmPdamage : public DBF_CharmBase {
  using DBF_CharmBase::DBF_CharmBase;
};
class DBF_CharmMdamage : public DBF_CharmBase {
  using DBF_CharmBase::DBF_CharmBase;
};

}  // namespace

DBF_Cursed::DBF_Cursed(const CtorData& data)
    : BuffDebuffBase(data, Ailment(data.eventParam.m_Bool[0]), Category2::Idx2) {}

DBF_CharmBase::DBF_CharmBase(const CtorData& data)
    : BuffDebuffBase(data, {.registerType = Register::Add,
                            .cancelTiming = Battle::CancelTiming::Released | Battle::CancelTiming::Left |
                                            Battle::CancelTiming::Stone}) {}

void DBF_CharmBase::FinishDerived(BattleUnit& masterUnit) {
  if (isInvalidated) return;
  int32_t damage = int32_t(DamageCalculate::RoundDamage(float(param.normalDamage() * param.damageRate()) / 100, 0,
                                                        Utility::RoundKind::Ceiling));
  BuffDebuffDamageAdd(StackTiming(), nullptr, masterUnit, damage);
  BattleAnimationManager::Instance()->ReflectCharmExplosionScenario(
      *this, AnimationScenario::ReserveStatus::Confirmed, masterUnit, damage);
}

void AddStatusDebuffs(EventClasses& classes) { classes.Add<DBF_Cursed, DBF_CharmPdamage, DBF_CharmMdamage>(); }

}  // namespace Tessmoor::Rix::Battle
