#pragma once
#include <map>
#include <string>

#include "engine/Task.h"

namespace Engine {

/// What the player has to allow. The desktop allows everything; tests say otherwise.
class Permissions {
 public:
  enum class Answer { Granted, Refused, NeverAskAgain };

  static bool IsGranted(const std::string& name);
  /// Asks the player. The answer comes in a later frame.
  static Task<Answer> Ask(std::string name);
  /// Opens the system's settings of this app. Ends when the player is back.
  static Task<> OpenSettings();

  /// For tests: what is granted already, the next answers (a granted one is remembered), and what settings change.
  static void Set(const std::string& name, bool granted, Answer next = Answer::Granted);
  static void SetAfterSettings(const std::string& name, bool granted);
  static void Reset();
};

}  // namespace Engine
