/*
 * Packs a role and a personality into one Category and gets the personality back out of it, with
 * None for combinations that aren't defined.
 */
#pragma once
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix::Battle::BattleNpcParam {

inline constexpr int32_t kRoleShift = 100;

/// A role and a personality in one number: 302 is PatkFar and Fearful.
NAMED_ENUM(Category, None, PatkClose_Combative = 101, PatkClose_Fearful, PatkClose_Careful, MatkClose_Combative = 201,
           MatkClose_Fearful, MatkClose_Careful, PatkFar_Combative = 301, PatkFar_Fearful, PatkFar_Careful,
           MatkFar_Combative = 401, MatkFar_Fearful, MatkFar_Careful, PatkDefence_Combative = 501, PatkDefence_Fearful,
           PatkDefence_Careful, MatkDefence_Combative = 601, MatkDefence_Fearful, MatkDefence_Careful,
           Heal_Combative = 701, Heal_Fearful, Heal_Careful, Support_Combative = 801, Support_Fearful, Support_Careful)

/// None without a role or a personality.
inline Category CalcCategory(RixDef::Unit::Role role, Personality personality) {
  // Role 3 and personality 2 give 3 * 100 + 2 = 302. A missing half gives a number such as 300 or
  // 2, which no enumerator has.
  auto category = Category(int32_t(role) * kRoleShift + int32_t(personality));
  return IsDefined(category) ? category : Category::None;
}
inline Personality CalcPersonality(Category category) {
  // The remainder drops the role: 302 % 100 = 2. This needs every personality value to stay below
  // kRoleShift.
  auto personality = Personality(int32_t(category) % kRoleShift);
  return IsDefined(personality) ? personality : Personality::None;
}

}  // namespace Tessmoor::Rix::Battle::BattleNpcParam
