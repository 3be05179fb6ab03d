#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddBarriers(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
