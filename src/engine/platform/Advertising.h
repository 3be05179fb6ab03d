#pragma once
#include <string>
#include <vector>

namespace Engine {

/// The service that is told where players come from. The desktop has none: the calls are written down.
class Advertising {
 public:
  struct Settings {
    int appId = 0;
    std::string key, salt;  // secrets: never written anywhere
    bool secure = true, debug = false;
  };
  /// Only the first call of a run counts.
  static void Activate(const Settings& settings);
  static void TrackInstall(const std::string& id, const std::string& address);
  static void TrackSession();
  static bool IsConversionComplete();
  static void SendEvent(const std::string& name, int pointId, const std::string& id);

  /// The calls since the last time, one text each: "event LEVEL_10 11456 <id>".
  static std::vector<std::string> TakeCalls();
  /// For tests: a new run, with its conversion complete or not.
  static void Reset(bool isComplete = true);
};

}  // namespace Engine
