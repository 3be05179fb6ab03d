#pragma once
#include "battle/skills/SkillRecord.h"
#include "core/Utility.h"

/// The damage of a single hit.
namespace Tessmoor::Rix::Battle::DamageCalculate {

/// How far chance moves the damage.
inline constexpr float kRndDeltaMin = -0.05f;
inline constexpr float kRndDeltaMax = 0.05f;

enum class CriticalKind : int32_t { AllMiss, Rnd, AllHit };

struct Result {
  bool isCriticaled = false;  // sic
  int32_t damage = 0;
};

/// `attackBase` stands in for the unit's own attack.
Result CalculateFinalDamage(const BattleUnit& activeUnit, RixDef::Skill::Kind skillKind, SkillRecord skillCommon,
                            const BattleUnit& targetUnit, CriticalKind criticalKind, float damageRate,
                            float rndDeltaMin, float rndDeltaMax, std::optional<int32_t> attackBase = std::nullopt);
/// The formula on plain numbers.
Result CalculateFinalDamage(int32_t unitLv, RixDef::Skill::Kind skillKind, float unitAtkSum, float unitAtkFixed,
                            float unitDef, float attributeCorrection, CriticalKind criticalKind, float damageRate,
                            int32_t decimalPlace, float rndDeltaMin, float rndDeltaMax, Utility::RoundKind round);
/// What the events of both units make of the damage.
float CalcDamageRate(const BattleUnit& activeUnit, const BattleUnit& targetUnit);
float calcucateAttributeResist(const BattleUnit& activeUnit, const Data::ActiveSkill& activeSkill,
                               const BattleUnit& targetUnit);                                      // sic
float calcucateAttributeRate(const BattleUnit& activeUnit, const Data::ActiveSkill& activeSkill);  // sic
/// Never below 1.
float RoundDamage(float value, int32_t decimalPlace, Utility::RoundKind round);
int32_t CalcucateDamageSum(std::span<const int32_t> damages);  // sic

}  // namespace Tessmoor::Rix::Battle::DamageCalculate
