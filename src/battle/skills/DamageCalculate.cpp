/*
 * Turns one hit into a whole number of damage. The overload for units gathers what the hit depends
 * on: attack and defence, the elements of the skill against the target's resistance and the
 * attacker's arms, and the rates from events on both sides. It hands these as plain numbers to the
 * second overload, which draws the spread and the critical and applies the formula. Event rates
 * multiply each other, while element percentages are added up first and then become a single
 * factor.
 */
#include "battle/skills/DamageCalculate.h"

#include "battle/events/ArmsBase.h"
#include "battle/events/DamageModifiers.h"
#include "battle/model/BattleRandom.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle::DamageCalculate {
namespace {

using SkillKind = RixDef::Skill::Kind;

/// What deviations of elements, in percent, come to.
float ElementFactor(int32_t sum) { return std::max(float(sum) / 100 + 1, 0.0f); }

template <class T>
void Multiply(float& rate, const BattleUnit& unit, EventId id) {
  // Without such events the rate stays as it is; two events of 0.8 and 0.5 leave 0.4 of it.
  for (const T* event : unit.GetEventArray<T>(id)) rate *= event->GetDamageRate();
}

/// The bonus against targets that suffer from certain debuffs.
float DebuffTargetRate(const BattleUnit& activeUnit, const BattleUnit& targetUnit) {
  float rate = 1;
  const BattleUnit::Ids debuffs = targetUnit.HasEventIdsWithoutDuplicated(EventKind::Debuff);
  for (const auto* event : activeUnit.GetEventArray<OTH_DebuffTargetDamageUp>(EventId::OTH_DebuffTargetDamageUp)) {
    // An event counts once, however many of its debuffs the target has. Two matching events of 1.2
    // and 1.5 make 1.8.
    if (event->IsDamageUp(debuffs)) rate *= event->GetDamageRate();
  }
  return rate;
}

}  // namespace

Result CalculateFinalDamage(const BattleUnit& activeUnit, SkillKind skillKind, SkillRecord skillCommon,
                            const BattleUnit& targetUnit, CriticalKind criticalKind, float damageRate,
                            float rndDeltaMin, float rndDeltaMax, std::optional<int32_t> attackBase) {
  const auto attribute = skillCommon->DamageAttribute();
  const bool isPatk = Data::DamageAttribute::IsPatkDamage(attribute);
  const Data::ActiveSkill* active = skillCommon.Active();
  // Elements belong to active skills. For any other skill both element factors are 1.
  float resist = active ? calcucateAttributeResist(activeUnit, *active, targetUnit) : 1;
  float rate = (active ? calcucateAttributeRate(activeUnit, *active) : 1) * damageRate;
  rate *= DebuffTargetRate(activeUnit, targetUnit);
  rate *= CalcDamageRate(activeUnit, targetUnit);
  const auto* forced = activeUnit.GetEvent<OTH_ForceAttackBase>(EventId::OTH_ForceAttackBase);
  // An attack given by the caller goes before the forced one, and that before the unit's own.
  if (forced && !attackBase) attackBase = forced->GetAttackBase();
  // Replacing the attack base leaves the fixed attack alone: it still comes from the unit and
  // enters the product.
  return CalculateFinalDamage(activeUnit.lv, skillKind, float(attackBase.value_or(activeUnit.GetAtk(attribute))),
                              float(isPatk ? activeUnit.FixedPatk() : activeUnit.FixedMatk()),
                              float(targetUnit.GetDef(attribute)), resist, criticalKind, rate,
                              RixDef::Battle::kDamageDecimals, rndDeltaMin, rndDeltaMax, RixDef::Battle::kRound);
}

Result CalculateFinalDamage(int32_t, SkillKind skillKind, float unitAtkSum, float unitAtkFixed, float unitDef,
                            float attributeCorrection, CriticalKind criticalKind, float damageRate,
                            int32_t decimalPlace, float rndDeltaMin, float rndDeltaMax, Utility::RoundKind round) {
  // The spread is drawn first, whatever follows.
  const float spread = 1 + RandomBetween(rndDeltaMin, rndDeltaMax);
  Result result;
  // Skills of kind None and secret gauge skills can't be critical, not even under AllHit.
  if (skillKind != SkillKind::None && !RixDef::ActiveSkillFunc::IsSecretGaugeSkill(skillKind)) {
    // Chance is asked for Rnd alone; AllMiss leaves the flag false without a draw.
    result.isCriticaled =
        criticalKind == CriticalKind::AllHit ||
        (criticalKind == CriticalKind::Rnd && RixDef::Battle::CriticalRnd(RixDef::Battle::kCriticalRndRate));
  }
  float critical = !result.isCriticaled                   ? 1
                   : skillKind == SkillKind::ActiveNormal ? RixDef::Battle::kCriticalNormalRate
                                                          : RixDef::Battle::kCriticalOtherRate;
  // A defence of 0 or less counts as 1, which keeps the division defined and the sign right. With
  // a fixed attack of 100, an attack of 500, a defence of 300 and the other factors at 1, the
  // damage is 0.12 * 100 * 500 / 300 = 20.
  float damage = 0.12f * unitAtkFixed * unitAtkSum * attributeCorrection * spread * damageRate * critical /
                 (unitDef > 0 ? unitDef : 1);
  result.damage = Saturated::Cut(RoundDamage(damage, decimalPlace, round));
  return result;
}

float CalcDamageRate(const BattleUnit& activeUnit, const BattleUnit& targetUnit) {
  float rate = 1;
  const bool isIgnore = activeUnit.GetEvent(EventId::OTH_IgnoreReduceDamage);
  Multiply<OTH_FinalDamageRateChange>(rate, activeUnit, EventId::OTH_FinalDamageRateChange);
  // These two reductions on the target drop out when the attacker carries OTH_IgnoreReduceDamage.
  // The attacker's own rates and DBF_ReceiveDamageUp count either way.
  if (!isIgnore) {
    Multiply<BF_ReceiveDamageDown>(rate, targetUnit, EventId::BF_ReceiveDamageDown);
    Multiply<OTH_ReduceDamage>(rate, targetUnit, EventId::OTH_ReduceDamage);
  }
  Multiply<DBF_ReceiveDamageUp>(rate, targetUnit, EventId::DBF_ReceiveDamageUp);
  for (const auto* event : targetUnit.GetEventArray<OTH_FinalDamageRateChange>(EventId::OTH_FinalDamageRateChange)) {
    if (event->GetDamageRate() < 1 || !isIgnore) rate *= event->GetDamageRate();
  }
  return rate;
}

static std::span<const int32_t> ElementsOf(const Data::ActiveSkill& skill) {
  // A skill without attack types yields an empty span, so the sums below stay 0 and their factor
  // is 1.
  return skill.attackTypes ? *skill.attackTypes : std::span<const int32_t>();
}

float calcucateAttributeResist(const BattleUnit&, const Data::ActiveSkill& activeSkill, const BattleUnit& targetUnit) {
  int32_t sum = 0;
  for (int32_t type : ElementsOf(activeSkill)) {
    // A rate of 100 is neutral. Rates of 150 and 80 add 50 and -20, which makes a factor of 1.3; a
    // sum of -100 or less ends at 0.
    sum += targetUnit.GetAttributeResistDamageRate(RixDef::Unit::Attribute(type)) - 100;
  }
  return ElementFactor(sum);
}

float calcucateAttributeRate(const BattleUnit& activeUnit, const Data::ActiveSkill& activeSkill) {
  int32_t sum = 0;
  for (const AttributeDamageUpBase* arms : activeUnit.GetArmsAttributeDamageUp()) {
    // An entry is added once if its attribute is among the skill's types, even if the type is
    // listed twice. Entries of 10 and 15 make 1.25.
    if (std::ranges::count(ElementsOf(activeSkill), int32_t(arms->GetAttribute()))) sum += arms->GetDamageUp();
  }
  return ElementFactor(sum);
}

float RoundDamage(float value, int32_t decimalPlace, Utility::RoundKind round) {
  return std::max(Utility::Rounding(value, decimalPlace, round), 1.0f);
}

int32_t CalcucateDamageSum(std::span<const int32_t> damages) { return Saturated::Sum(damages); }

}  // namespace Tessmoor::Rix::Battle::DamageCalculate
