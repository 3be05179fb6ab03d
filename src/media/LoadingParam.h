#pragma once
#include "engine/Math.h"

namespace Tessmoor::Rix {

/// How the loading overlay looks for one showing.
struct LoadingParam {
  float alpha = 1;  // 0 leaves the screen visible; touches are blocked all the same
  Color color = Color::Black();
  float minDuration = 0;  // the shortest time that the showing takes, in seconds

  static LoadingParam Default() { return {}; }
  static LoadingParam Transparent(float a) { return {a, Color::Black(), 0}; }
  LoadingParam& SetAlpha(float value) { return alpha = value, *this; }
  LoadingParam& SetColor(Color value) { return color = value, *this; }
  LoadingParam& SetMinDuration(float value) { return minDuration = value, *this; }
};

}  // namespace Tessmoor::Rix
