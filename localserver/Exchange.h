#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// A shop that the player has seen has changed its line-up since.
bool HasNewLineUp(Owner owner);
bool HasExchangeCampaign(const State& state);

}  // namespace LocalServer
