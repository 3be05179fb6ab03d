#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {

void AddStatusSkills(SkillClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
