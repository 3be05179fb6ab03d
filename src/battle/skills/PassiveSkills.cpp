#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {

void AddPassiveSkills(SkillClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
