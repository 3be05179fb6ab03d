#pragma once
#include "engine/Tween.h"
#include "engine/ui/Graphic.h"

namespace Engine {

/// A cover of one colour that comes in or goes out along a greyscale picture, dark places first, or evenly without one.
/// A cover that came in stays until one goes out. It never takes taps.
class RuleFade : public Graphic {
 public:
  RuleFade() { taps = false; }
  Tween ComeIn(Color cover, double seconds, const Sprite& rule = {}) { return Run(cover, seconds, rule, false); }
  Tween GoOut(Color cover, double seconds, const Sprite& rule = {}) { return Run(cover, seconds, rule, true); }
  void Paint(const PaintState& state) override;

 private:
  Tween Run(Color cover, double seconds, const Sprite& rule, bool goesOut);
  Sprite m_Rule;
  Tween m_Running;
  float m_Amount = 1;  // of the way in or out
  bool m_GoesOut = true;
};

}  // namespace Engine
