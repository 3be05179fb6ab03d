#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddBombers(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
