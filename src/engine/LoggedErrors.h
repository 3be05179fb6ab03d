#pragma once
#include <string>
#include <vector>

namespace Engine::Log {

/// The errors since the last call, without the warnings. It leaves `Taken` alone.
std::vector<std::string> TakeErrors();

}  // namespace Engine::Log
