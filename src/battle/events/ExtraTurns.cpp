#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddExtraTurns(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
