#include "engine/Notifications.h"

#include <spawn.h>
#include <sys/wait.h>

extern char** environ;

namespace Engine::Notifications {

static std::map<int, Entry> s_Pending;
static std::vector<pid_t> s_Started;  // each hands its text over and ends, after a while if the desktop is slow

void Register(int id, Entry entry) { s_Pending[id] = std::move(entry); }
void Unregister(int id) { s_Pending.erase(id); }
const std::map<int, Entry>& Pending() { return s_Pending; }

/// Through the desktop's own tool; without one the reminder is lost, which is no error.
static void Show(const Entry& entry) {
  const std::string text = entry.text == entry.title ? "" : entry.text;
  const char* words[] = {"notify-send", "--", entry.title.c_str(), text.c_str(), nullptr};
  pid_t child = 0;
  if (::posix_spawnp(&child, words[0], nullptr, nullptr, const_cast<char**>(words), environ) != 0) return;
  s_Started.push_back(child);
}

void Step(int64_t now) {
  std::erase_if(s_Started, [](pid_t child) { return ::waitpid(child, nullptr, WNOHANG) != 0; });
  for (auto entry = s_Pending.begin(); entry != s_Pending.end();) {
    if (entry->second.time > now) {
      ++entry;
      continue;
    }
    Show(entry->second);
    entry = s_Pending.erase(entry);
  }
}

}  // namespace Engine::Notifications
