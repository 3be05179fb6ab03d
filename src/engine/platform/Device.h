#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"

namespace Engine {

/// What the game asks of the machine that it runs on.
class Device {
 public:
  // Never empty.
  static std::string Model();
  static std::string System();
  /// The part of the window that nothing of the device covers, in pixels.
  static Rect SafeArea();
  /// The system's own start-up picture is gone.
  static bool IsSplashFinished() { return true; }

  /// By the name on the key: "O", "Left Shift".
  static bool IsKeyDown(const char* name);

  static void SetClipboard(const std::string& text);
  static std::string GetClipboard();

  /// Hands an address to the system's browser or mail program. Only http, https and mailto; others are ignored with one
  /// log line. Where nobody can see the game, it is only written down.
  static void OpenAddress(const std::string& address);
  /// The addresses since the last call.
  static std::vector<std::string> TakeOpened();
};

}  // namespace Engine
