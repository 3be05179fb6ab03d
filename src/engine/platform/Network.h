#pragma once
#include <optional>
#include <string>

/// Whether the device has a network that could lead to the program's server.
namespace Engine::Network {

/// A server on this device needs no network; until one is named, that is assumed.
void SetServer(const std::string& url);
bool LeadsToServer();
/// For tests: whether the device has a network, in place of what the system says.
void Pretend(std::optional<bool> isConnected);

}  // namespace Engine::Network
