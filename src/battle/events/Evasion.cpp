#include "battle/events/Evasion.h"

#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddEvasion(EventClasses& classes) { classes.Add<BF_Scapegoat>(); }

}  // namespace Tessmoor::Rix::Battle
