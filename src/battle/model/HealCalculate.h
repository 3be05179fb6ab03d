#pragma once
#include "battle/model/BattleTypes.h"
#include "core/definitions/RixDefSkill.h"

/// How much a heal gives.
namespace Tessmoor::Rix::Battle::HealCalculate {

/// How far chance moves the heal.
inline constexpr float kRndDeltaMin = -0.05f;
inline constexpr float kRndDeltaMax = 0.05f;

enum class CriticalKind : int32_t { AllMiss, Rnd, AllHit };

struct Result {
  bool isCriticaled = false;  // sic
  int32_t heal = 0;
};

/// By a skill.
Result CalculateFinalHeal(const BattleUnit& activeUnit, const BattleUnit& targetUnit, RixDef::Skill::Kind skillKind,
                          CriticalKind criticalKind, float healRate, float rndDeltaMin, float rndDeltaMax);
Result CalculateFinalDirect(const BattleUnit& targetUnit, int32_t direct);
/// A share of the target's maximum HP: 0.1 is a tenth.
Result CalculateFinalHealHpRate(const BattleUnit& targetUnit, float hpRate);
/// The part of `heal` that fits.
int32_t ClampHeal(const BattleUnit& unit, int32_t heal);

}  // namespace Tessmoor::Rix::Battle::HealCalculate
