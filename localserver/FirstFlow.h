#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// Whoever is in the middle of the first run has it behind them, and a name.
void SkipFirstRun(State& state);

}  // namespace LocalServer
