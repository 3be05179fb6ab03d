#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddRegeneration(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
