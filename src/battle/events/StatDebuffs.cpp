/*
 * Adds no event classes: the function leaves `classes` as it is.
 */
#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

void AddStatDebuffs(EventClasses& classes) {}

}  // namespace Tessmoor::Rix::Battle
