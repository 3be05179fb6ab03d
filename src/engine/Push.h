#pragma once
#include <string>

#include "engine/Event.h"

/// The platform's push messages. The desktop has no such service; tests can play one.
namespace Engine::Push {

bool IsAvailable();
void SetAvailable(bool available);
/// This device's token, whenever the service gives a new one.
Event<std::string>& Token();
Event<std::string>& Message();

}  // namespace Engine::Push
