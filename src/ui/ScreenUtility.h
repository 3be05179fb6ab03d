#pragma once
#include "engine/ui/Screen.h"

namespace Tessmoor::Rix {

/// The screen's shape: its height for each unit of width. Layouts for narrow and wide screens compare it.
class ScreenUtility {
 public:
  static constexpr float kAspectRatio_4_3 = 0.75f, kAspectRatio_3_2 = 0.6661699f, kAspectRatio_16_9 = 0.5622641f,
                         kAspectRatio_2_1 = 0.51f, kAspectRatio_iPhoneX = 0.47f;

  /// Of this moment: a player may change the window's shape at any time.
  static float AspectRatioRate() { return Screen::Pixels().y / Screen::Pixels().x; }
  /// How large a picture has to be to fill the window, and at least `least`. Its middle may lie beside the window's.
  static float ScaleToFill(Vec2 size, float least, Vec2 offset = {}) {
    const Vec2 window = Screen::Units();
    return std::max(
        {least, (window.x + 2 * std::fabs(offset.x)) / size.x, (window.y + 2 * std::fabs(offset.y)) / size.y});
  }
};

}  // namespace Tessmoor::Rix
