#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddArmsEffects(ArmsClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
