/*
 * Rolls a number on a label from one value to another, writing it as text at each step. The four
 * public functions differ only in the number type and meet in one template.
 */
#include "ui/TweenEx.h"

#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

namespace {

std::string Plain(int32_t value) { return std::to_string(value); }
std::string Plain(int64_t value) { return std::to_string(value); }
std::string Real(double value, int digits) {
  char text[40];
  // The digits are significant ones, counted on both sides of the point, and trailing zeros go. A
  // float 0.1 gives "0.1" without its rounding tail, while 12345678 at 7 digits gives
  // "1.234568e+07".
  std::snprintf(text, sizeof text, "%.*g", digits, value);
  return text;
}
std::string Plain(float value) { return Real(value, 7); }
std::string Plain(double value) { return Real(value, 15); }

template <class T>
Tween Count(Text& text, T from, T to, float duration, TweenEx::Convertor<T> convertor) {
  return Animate(
      text, [from](Text&) { return from; },
      [convertor = std::move(convertor)](Text& label, T value) {
        label.SetText(convertor ? convertor(value) : Plain(value));
      },
      to, duration);
}

}  // namespace

Tween TweenEx::DOTextInt(Text& text, int32_t from, int32_t to, float duration, Convertor<int32_t> convertor) {
  return Count(text, from, to, duration, std::move(convertor));
}
Tween TweenEx::DOTextLong(Text& text, int64_t from, int64_t to, float duration, Convertor<int64_t> convertor) {
  return Count(text, from, to, duration, std::move(convertor));
}
Tween TweenEx::DOTextFloat(Text& text, float from, float to, float duration, Convertor<float> convertor) {
  return Count(text, from, to, duration, std::move(convertor));
}
Tween TweenEx::DOTextDouble(Text& text, double from, double to, float duration, Convertor<double> convertor) {
  return Count(text, from, to, duration, std::move(convertor));
}

}  // namespace Tessmoor::Rix
