#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// The player has the pieces and the gil for a unit's next rarity.
bool CanEvolveUnit(Owner owner);

}  // namespace LocalServer
