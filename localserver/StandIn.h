#pragma once
#include <set>

#include "engine/bundle/Bundle.h"

namespace LocalServer {

/// Stand-ins for the pictures that the sample data names and `present` lacks: "Icon/Item/101000001" and the like.
std::vector<Engine::Bundle::File> DrawStandIns(std::set<std::string> present);

}  // namespace LocalServer
