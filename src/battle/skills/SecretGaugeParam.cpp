#include "battle/skills/SecretGaugeParam.h"

#include "base/FixedMap.h"
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle::SecretGaugeParam {
namespace {

/// Up to this much damage in percent of the unit's HP; the last row is for all above too.
constexpr FixedMap<float, int32_t, 4> kRateAttackTable = {{{30, 200}, {50, 270}, {80, 370}, {100, 500}}};

int32_t calcRateDamaged(const BattleUnit& unit, float damage) {
  float percent = damage * 100 / float(unit.Hp());
  for (auto [key, gain] : kRateAttackTable) {
    if (percent <= key) return gain;
  }
  return 500;
}

}  // namespace

int32_t CalculateRate(AddType type, const BattleUnit& unit, float baseValue) {
  switch (type) {
    case AddType::Attack:
      return 100;
    case AddType::Damaged:
      return calcRateDamaged(unit, baseValue);
    case AddType::Heal:
    case AddType::Buff:
    case AddType::Debuff:
      return 150;
    case AddType::TimeGoesBy:
      return 50;
    default:
      return 0;
  }
}

}  // namespace Tessmoor::Rix::Battle::SecretGaugeParam
