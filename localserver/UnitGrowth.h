#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// The level from which a unit of this rarity can evolve.
constexpr int32_t EvolutionLevel(int32_t rare) { return 5 * rare; }
/// The player has the pieces and the gil for a unit's next rarity.
bool CanEvolveUnit(Owner owner);

}  // namespace LocalServer
