/*
 * Each helper gives `Animate` a target, a reader for the value now shown, a writer, the end value
 * and the seconds, and hands back the tween it gets. Where the component has a setter, that setter
 * is the writer, so every step goes the same way as a change from code; a canvas group's `alpha`
 * property is assigned directly.
 */
#pragma once
// Tweens of what UI components show.
#include "engine/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"

namespace Engine {

inline Tween FadeTo(CanvasGroup& group, float alpha, double seconds) {
  return Animate(
      group, [](CanvasGroup& g) { return g.alpha.Get(); }, [](CanvasGroup& g, float v) { g.alpha = v; }, alpha,
      seconds);
}
inline Tween FadeTo(Graphic& graphic, float alpha, double seconds) {
  return Animate(graphic, &Graphic::Alpha, &Graphic::SetAlpha, alpha, seconds);
}
inline Tween ColorTo(Graphic& graphic, Color color, double seconds) {
  return Animate(graphic, [](Graphic& g) { return g.color.Get(); }, &Graphic::SetColor, color, seconds);
}
inline Tween FillTo(Image& image, float amount, double seconds) {
  return Animate(image, [](Image& i) { return i.fill.Get(); }, &Image::SetFill, amount, seconds);
}
inline Tween SlideTo(Slider& slider, float value, double seconds) {
  return Animate(slider, [](Slider& s) { return s.value.Get(); }, &Slider::Set, value, seconds);
}
inline Tween ScrollTo(ScrollView& view, Vec2 position, double seconds) {
  return Animate(view, &ScrollView::GetPosition, &ScrollView::SetPosition, position, seconds);
}

}  // namespace Engine
