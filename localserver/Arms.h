#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// Arms are raised for less mana today.
bool HasArmsCampaign(const State& state);

}  // namespace LocalServer
