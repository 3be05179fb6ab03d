#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {

void AddActiveSkills(SkillClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
