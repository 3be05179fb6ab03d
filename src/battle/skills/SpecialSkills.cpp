/*
 * Provides an AddSpecialSkills that leaves the given skill classes untouched.
 */
#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {

void AddSpecialSkills(SkillClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
