/*
 * Checks the parameters of the events that change damage and decides when those on the receiving
 * side use up a stack. The rates are whole percents, tested when the parameters are created; the
 * getters turn them into factors for the damage calculation.
 */
#include "battle/events/DamageModifiers.h"

#include "battle/events/Families.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "core/units/Skill.h"

namespace Tessmoor::Rix::Battle {

OTH_DebuffTargetDamageUp::OTH_DebuffTargetDamageUp(const CtorData& data)
    : EventBase(data, Rules::Lasting(Register::Add)) {
  // Ids that aren't debuffs are reported on construction, before IsDamageUp compares them.
  for (EventId id : param.Ids()) {
    if (!UnitEventParam::IsDebuffId(id)) BattleException::Throw("debuffId(={0}) isn't debuff", id);
  }
}

bool OTH_DebuffTargetDamageUp::IsDamageUp(const UnitEventParam::Ids& checkIds) const {
  // One match is enough, and several don't add up. An empty list gives false.
  return std::ranges::any_of(checkIds, [this](EventId id) { return param.Has(id); });
}

bool ReceivedDamageBase::IsEnableReduceStack(BattleUnit&) {
  // This is isStackAttack as CreateParam stored it. When it is set, a turn without a selected
  // skill, or with one that isn't an attack, keeps the stack.
  if (!eventParam().m_Bool[0]) return true;
  const Data::ActiveSkill* skill = BattleManager::Instance()->selectedCommandSkill();
  return skill && skill->IsAttackCategory();
}

EventParam BF_ReceiveDamageDown::Param::Create(int32_t stackNum, int32_t rate, bool isStackAttack) {
  // The rate is what still gets through: 70 means a factor of 0.7 and a down rate of 30.
  if (rate > 100) BattleException::Throw("100 < rate(={0})", rate);
  return CreateParam(stackNum, rate, isStackAttack);
}
EventParam DBF_ReceiveDamageUp::Param::Create(int32_t stackNum, int32_t rate, bool isStackAttack) {
  // Also what gets through, so 130 means a factor of 1.3, and 100 changes nothing.
  if (rate < 100) BattleException::Throw("rate(={0}) < 100", rate);
  return CreateParam(stackNum, rate, isStackAttack);
}
EventParam OTH_ReduceDamage::Param::Create(int32_t stackNum, int32_t rate, bool isStackAttack) {
  // Here the rate is what is taken away: 30 gives a factor of 0.7, and 100 leaves no damage.
  if (rate < 0 || rate > 100) BattleException::Throw("rate(={0}) < 0 || 100 < rate", rate);
  return CreateParam(stackNum, rate, isStackAttack);
}

void AddDamageModifiers(EventClasses& classes) {
  classes.Add<OTH_FinalDamageRateChange, OTH_ForceAttackBase, OTH_DebuffTargetDamageUp, BF_ReceiveDamageDown,
              DBF_ReceiveDamageUp, OTH_ReduceDamage, OTH_IgnoreReduceDamage>();
}

}  // namespace Tessmoor::Rix::Battle
