#pragma once
// The families of skill classes. Each is a source file of the same name, which adds its classes to the table.
#include "battle/skills/SkillBase.h"

namespace Tessmoor::Rix::Battle {

void AddStatusSkills(SkillClasses& classes);   // active skills that only attach events or act directly
void AddActiveSkills(SkillClasses& classes);   // the catalogue of damage, heal and support skills
void AddSpecialSkills(SkillClasses& classes);  // active skills with a logic of their own
void AddCoopSkills(SkillClasses& classes);     // cooperation skills
void AddPassiveSkills(SkillClasses& classes);  // automatic skills

}  // namespace Tessmoor::Rix::Battle
