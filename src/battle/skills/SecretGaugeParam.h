#pragma once
#include "battle/model/BattleTypes.h"

/// What fills a unit's secret gauge, and by how much.
namespace Tessmoor::Rix::Battle::SecretGaugeParam {

enum class AddType : int32_t { None, Attack, Damaged, Heal, Buff, Debuff, TimeGoesBy };

/// `baseValue` is the amount behind the occasion: for Damaged the damage taken.
int32_t CalculateRate(AddType type, const BattleUnit& unit, float baseValue);

}  // namespace Tessmoor::Rix::Battle::SecretGaugeParam
