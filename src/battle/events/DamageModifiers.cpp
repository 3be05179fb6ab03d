#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddDamageModifiers(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
