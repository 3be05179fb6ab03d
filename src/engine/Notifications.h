#pragma once
#include <cstdint>
#include <map>
#include <string>

/// Reminders that the desktop shows while the program stands in the background.
namespace Engine::Notifications {

struct Entry {
  int64_t time = 0;  // UTC seconds
  std::string ticker, title, text;
  bool operator==(const Entry&) const = default;
};

/// One for each id: a later one replaces it.
void Register(int id, Entry entry);
/// Unknown ids are fine.
void Unregister(int id);
const std::map<int, Entry>& Pending();

/// Shows what is due and forgets it. Called from time to time while no frames run.
void Step(int64_t now);

}  // namespace Engine::Notifications
