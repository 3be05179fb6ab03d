#pragma once
#include <string>

namespace Tessmoor::Rix {

/// Log lines and a stopwatch for whoever looks for a fault.
class TSDebug {
 public:
  static void Log(const std::string& msg) { Engine::Log::Info(msg); }
  static void LogWarning(const std::string& msg) { Engine::Log::Warning(msg); }
  static void LogError(const std::string& msg) { Engine::Log::Error(msg); }
  static void TimeStart() {
    Log("[Time]計測開始");
    time = World::Get().GetClock().realTime;
  }
  static void MeasureTime() {
    Log("[Time]経過時間 :<color=red>" + std::to_string(World::Get().GetClock().realTime - time) + " </color>sec");
  }

 private:
  inline static double time = 0;
};

}  // namespace Tessmoor::Rix
