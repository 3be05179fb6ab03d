/*
 * Works out a heal from the healer's Matk, from a fixed number or from a share of the target's HP.
 * All three multiply by the target's FinalHealRate and round up once at the end. The results may
 * exceed the HP that is missing; ClampHeal is a separate step that cuts them.
 */
#include "battle/model/HealCalculate.h"

#include "battle/model/BattleRandom.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle::HealCalculate {

using Saturated::RoundUp;

Result CalculateFinalHeal(const BattleUnit& activeUnit, const BattleUnit& targetUnit, RixDef::Skill::Kind skillKind,
                          CriticalKind criticalKind, float healRate, float rndDeltaMin, float rndDeltaMax) {
  using SkillKind = RixDef::Skill::Kind;
  // The spread is drawn first, whatever follows.
  const float spread = RandomBetween(rndDeltaMin, rndDeltaMax);
  // Without a skill kind a heal is never critical. CriticalRnd is asked for Rnd alone, as AllHit
  // is settled before it.
  const bool isCritical =
      skillKind != SkillKind::None &&
      (criticalKind == CriticalKind::AllHit ||
       (criticalKind == CriticalKind::Rnd && RixDef::Battle::CriticalRnd(RixDef::Battle::kCriticalRndRate)));
  float critical = 1;
  if (isCritical) {
    critical =
        skillKind == SkillKind::ActiveNormal ? RixDef::Battle::kCriticalNormalRate : RixDef::Battle::kCriticalOtherRate;
  }
  // With Matk 101, no spread, a target rate of 1 and a healRate of 1.5, this gives 50.5, then
  // 75.75, and 76 without a critical.
  float heal = (spread + 1) * (float(activeUnit.Matk()) * 0.5f);
  heal = heal * targetUnit.FinalHealRate();
  heal = heal * healRate;
  return {isCritical, RoundUp(critical * heal)};
}

Result CalculateFinalDirect(const BattleUnit& targetUnit, int32_t direct) {
  return {false, RoundUp(float(direct) * targetUnit.FinalHealRate())};
}

Result CalculateFinalHealHpRate(const BattleUnit& targetUnit, float hpRate) {
  return {false, RoundUp(targetUnit.FinalHealRate() * (float(targetUnit.Hp()) * hpRate))};
}

int32_t ClampHeal(const BattleUnit& unit, int32_t heal) {
  // At 90 of 100 HP, a heal of 30 reaches 120, is clamped to 100 and returns 10.
  return BattleUnit::ClampCurrentHp(Saturated::Add(unit.CurrentHp(), heal), unit.Hp()) - unit.CurrentHp();
}

}  // namespace Tessmoor::Rix::Battle::HealCalculate
