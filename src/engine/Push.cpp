/*
 * Keeps the availability flag and two process-wide events behind functions; each event is built at
 * its accessor's first call.
 */
#include "engine/Push.h"

namespace Engine::Push {

static bool s_Available = false;

bool IsAvailable() { return s_Available; }
void SetAvailable(bool available) { s_Available = available; }
Event<std::string>& Token() {
  static Event<std::string> event;
  return event;
}
Event<std::string>& Message() {
  static Event<std::string> event;
  return event;
}

}  // namespace Engine::Push
