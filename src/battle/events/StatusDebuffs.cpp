/*
 * Carries out the ailments that act by themselves: damage at the end of a turn, charms that
 * explode, doom, and sleep that damage may break. The damaging ones work out an amount, hand it to
 * BuffDebuffDamageAdd and then have the animation manager show it. Other classes registered here
 * have no code in this place beyond the AilmentBase constructor, if that.
 */
#include "battle/events/StatusDebuffs.h"

#include "battle/events/Families.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {
namespace {

// This and the next add nothing to the base; they are types of their own so that each can be
// registered.
class DBF_CharmPdamage : public DBF_CharmBase {
  using DBF_CharmBase::DBF_CharmBase;
};
class DBF_CharmMdamage : public DBF_CharmBase {
  using DBF_CharmBase::DBF_CharmBase;
};

/// Rounded up, and never nothing.
int32_t DamageOf(int32_t value, int32_t percent) {
  // 5 percent of 101 is 5.05, which makes 6.
  return Saturated::Cut(
      DamageCalculate::RoundDamage(Saturated::Percent(value, percent), 0, Utility::RoundKind::Ceiling));
}

}  // namespace

AilmentBase::AilmentBase(const CtorData& data, Category2 category, Battle::CancelTiming cancelTiming)
    : BuffDebuffBase(data, {.cancelTiming = cancelTiming}, category) {
  // Slot 0 holds `isEnableReleased`, also in the Param of DBF_Cursed, so a new Param for an
  // ailment must keep it there. The flag only adds Released; it takes no other timing away.
  if (eventParam().m_Bool[0]) m_Rules.cancelTiming |= Battle::CancelTiming::Released;
}

bool DBF_Sleep::IsEnableCancel(Battle::CancelTiming timing, BattleUnit&, const CancelDamagedData* data) {
  if (timing != Battle::CancelTiming::Damaged) return true;
  // Only Damaged needs the data; the other timings have returned above.
  if (!data) {
    BattleException::Throw("damagedData == null (timing:{0})", timing);
    return false;
  }
  // What a command puts to sleep has been registered at one of these, and hit at ActCommand.
  const bool isByCommand = registerTiming() == Timing::BeforeCommandActive ||
                           registerTiming() == Timing::BeforeCommandTarget || registerTiming() == Timing::ActCommand;
  const Timing ownHit = isByCommand ? Timing::ActCommand : registerTiming();
  // In the turn of registration a hit at another timing must be among the damage to wake the unit.
  // Asleep from a command, it sleeps on after {ActCommand} alone, and also if the list is empty.
  // From the next turn on, any damage wakes it.
  return registerTurnNum() < BattleManager::Instance()->nowTurnNum() ||
         std::ranges::any_of(data->damagedTiming, [ownHit](Timing hit) { return hit != ownHit; });
}

void DamagingAilmentBase::SelfTurnEnd(BattleUnit& masterUnit) {
  int32_t damage = DamageOf(masterUnit.Hp(), m_DamageRate);
  BuffDebuffDamageAdd(StackTiming(), nullptr, masterUnit, damage);
  BattleAnimationManager::Instance()->ReflectDamageOnlyScenario(
      ScenarioTiming::TurnEnd, AnimationScenario::ReserveStatus::Confirmed, m_EffectKind, *this, m_TextKind,
      {&masterUnit}, {damage});
}

void DBF_CharmBase::FinishDerived(BattleUnit& masterUnit) {
  // Set by Cancel, which leaves the charm to finish without damage or animation.
  if (isInvalidated) return;
  // The rate may have grown through AddDamageRate: 200 damage at 50 percent, raised by 30, gives
  // 160.
  int32_t damage = DamageOf(param.normalDamage(), param.damageRate());
  BuffDebuffDamageAdd(StackTiming(), nullptr, masterUnit, damage);
  BattleAnimationManager::Instance()->ReflectCharmExplosionScenario(*this, AnimationScenario::ReserveStatus::Confirmed,
                                                                    masterUnit, damage);
}

bool DBF_Doom::IsEnableRegister(const BattleUnit& unit, const EventParam& param) {
  if (unit.isBoss) return false;
  const EventBase* present = unit.GetEvent(EventId::DBF_Doom);
  // Only a shorter doom gets in: with 3 stacks present, 2 is accepted, 3 and 4 are not.
  return !present || param.stackNum < present->stackNum();
}

void DBF_Doom::StackFinishDerived(BattleUnit& masterUnit) {
  // Read before the damage is dealt, so that the animation shows the full amount.
  int32_t damage = masterUnit.CurrentHp();
  BuffDebuffDamageAdd(StackTiming(), nullptr, masterUnit, damage);
  BattleAnimationManager::Instance()->ReflectDamageOnlyScenario(
      ScenarioTiming::TurnEnd, AnimationScenario::ReserveStatus::Confirmed, RixDef::Battle::EffectKind::DoomDamage,
      *this, IconEffectKind::TextKind::Doom, {&masterUnit}, {damage});
}

// Has no matching FinishDerived in this class, so its end restores nothing.
void DBF_InvalidateAutoSkill::StartDerived(BattleUnit& masterUnit) { masterUnit.InvalidatePassiveSkill(); }

void AddStatusDebuffs(EventClasses& classes) {
  classes.Add<DBF_Poison, DBF_DeadlyPoison, DBF_Bleed, DBF_Sleep, DBF_Stun, DBF_Numb, DBF_Stone, DBF_Silent, DBF_Cursed,
              DBF_CharmPdamage, DBF_CharmMdamage, DBF_Doom, DBF_InvalidateAutoSkill>();
}

}  // namespace Tessmoor::Rix::Battle
