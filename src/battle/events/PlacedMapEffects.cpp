#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddPlacedMapEffects(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
