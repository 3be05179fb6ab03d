#pragma once
#include "engine/Math.h"

namespace Engine {

/// The window as the game sees it. 960 x 540 layout units are always wholly visible; a window of another shape shows
/// more of them on one side.
class Screen {
 public:
  static constexpr float kWidth = 960, kHeight = 540;
  static void Set(int width, int height) { s_Pixels = {static_cast<float>(width), static_cast<float>(height)}; }
  static Vec2 Pixels() { return s_Pixels; }
  static float PixelsPerUnit() { return std::min(s_Pixels.x / kWidth, s_Pixels.y / kHeight); }
  static Vec2 Units() { return s_Pixels / PixelsPerUnit(); }
  /// How much a picture of the layout's size has to grow to fill the window without being distorted.
  static float Cover() { return std::max(Units().x / kWidth, Units().y / kHeight); }

 private:
  inline static Vec2 s_Pixels{kWidth, kHeight};
};

}  // namespace Engine
