/*
 * Adds no event classes: the function leaves `classes` as it is.
 */
#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddStatBuffs(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
