/*
 * Plays the player's part from a map of permissions by name. Looking up an unknown name adds it
 * with the defaults, so it is granted.
 */
#include "engine/platform/Permissions.h"

namespace Engine {

namespace {
struct Permission {
  bool granted = true;
  Permissions::Answer next = Permissions::Answer::Granted;
  // Empty: the settings leave the permission as it is.
  std::optional<bool> afterSettings;
};
std::map<std::string, Permission> s_Permissions;
}  // namespace

bool Permissions::IsGranted(const std::string& name) { return s_Permissions[name].granted; }

Task<Permissions::Answer> Permissions::Ask(std::string name) {
  co_await NextFrame();
  // Looked up only after the wait, since a Reset in between would destroy the entry.
  Permission& permission = s_Permissions[name];
  if (permission.granted) co_return Answer::Granted;
  permission.granted = permission.next == Answer::Granted;
  co_return permission.next;
}

Task<> Permissions::OpenSettings() {
  co_await NextFrame();
  for (auto& [name, permission] : s_Permissions) {
    permission.granted = permission.afterSettings.value_or(permission.granted);
  }
}

// Replaces the whole entry, so SetAfterSettings has to come after it.
void Permissions::Set(const std::string& name, bool granted, Answer next) { s_Permissions[name] = {granted, next, {}}; }
void Permissions::SetAfterSettings(const std::string& name, bool granted) {
  s_Permissions[name].afterSettings = granted;
}
void Permissions::Reset() { s_Permissions.clear(); }

}  // namespace Engine
