#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// A story counts as read from its first line on.
bool HasRead(const PlayerAccount& account, int32_t storyId);
void SetRead(PlayerAccount& account, int32_t storyId);

}  // namespace LocalServer
