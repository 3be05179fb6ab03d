#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddDrain(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
