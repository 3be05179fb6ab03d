#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// The first of the clans' stories that has come and isn't read; 0 for none.
int32_t UntoldClanStory(Owner owner);

}  // namespace LocalServer
