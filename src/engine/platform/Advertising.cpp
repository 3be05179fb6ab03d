/*
 * Writes each call as a line of text into one list, which TakeCalls hands out and empties. The
 * conversion counts as complete once Activate was called, unless Reset has said otherwise.
 */
#include "engine/platform/Advertising.h"

namespace Engine {

static bool s_IsActive = false, s_IsComplete = true;
static std::vector<std::string> s_Calls;

void Advertising::Activate(const Settings& settings) {
  // The exchange sets the flag and returns its old value, so a second call leaves no line; Reset
  // makes the next one count again.
  if (std::exchange(s_IsActive, true)) return;
  s_Calls.push_back("activate " + std::to_string(settings.appId) + (settings.secure ? " secure" : "") +
                    (settings.debug ? " debug" : ""));
}
void Advertising::TrackInstall(const std::string& id, const std::string& address) {
  s_Calls.push_back("install " + id + " " + address);
}
void Advertising::TrackSession() { s_Calls.push_back("session"); }
bool Advertising::IsConversionComplete() { return s_IsActive && s_IsComplete; }
void Advertising::SendEvent(const std::string& name, int pointId, const std::string& id) {
  s_Calls.push_back("event " + name + " " + std::to_string(pointId) + " " + id);
}
std::vector<std::string> Advertising::TakeCalls() { return std::exchange(s_Calls, {}); }
void Advertising::Reset(bool isComplete) {
  s_IsActive = false;
  s_IsComplete = isComplete;
  s_Calls.clear();
}

}  // namespace Engine
