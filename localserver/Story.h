#pragma once
#include "localserver/State.h"

namespace LocalServer {

/// Introduces the first companions, before the map of the story is seen for the first time.
constexpr int32_t kFirstWalk = 1100001;

/// A story counts as read from its first line on.
bool HasRead(const PlayerAccount& account, int32_t storyId);
void SetRead(PlayerAccount& account, int32_t storyId);
void ForgetStories(PlayerAccount& account);

}  // namespace LocalServer
