#pragma once
#include "localserver/Server.h"

namespace LocalServer {

/// What a gift has changed: the rows as they stand now.
struct Changes {
  std::vector<Data::T_Item> items;
  std::vector<Data::T_Unit> units;
  std::vector<Data::T_Arms> arms;
};

/// Gives the player an item, a unit or arms. False, and nothing is given, when there is no room for it.
bool Give(Call& call, int32_t type, int32_t id, int32_t num, Changes& changes);

/// Puts something into the player's present box.
void SendPresent(Call& call, int32_t type, int32_t id, int32_t num, const std::string& message);

/// The game's clock, so many hours from now.
std::string TimeText(const State& state, int hours = 0);

}  // namespace LocalServer
