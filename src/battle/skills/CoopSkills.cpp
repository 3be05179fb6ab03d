#include "battle/skills/Families.h"

namespace Tessmoor::Rix::Battle {

void AddCoopSkills(SkillClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
