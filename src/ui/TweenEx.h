#pragma once
#include <string>

#include "engine/Tween.h"

namespace Engine {
class Text;
}

namespace Tessmoor::Rix {

/// Numbers on labels that roll to a new value. Labels with and without tags are one class, so that both names of a
/// family do the same. Without a convertor a number has its plain form: no separators, a real at most 7 digits (15 for
/// a double).
class TweenEx {
 public:
  template <class T>
  using Convertor = std::function<std::string(T)>;

  static Tween DOTextInt(Text& text, int32_t initialValue, int32_t finalValue, float duration,
                         Convertor<int32_t> convertor = nullptr);
  static Tween DOTextLong(Text& text, int64_t initialValue, int64_t finalValue, float duration,
                          Convertor<int64_t> convertor = nullptr);
  static Tween DOTextFloat(Text& text, float initialValue, float finalValue, float duration,
                           Convertor<float> convertor = nullptr);
  static Tween DOTextDouble(Text& text, double initialValue, double finalValue, float duration,
                            Convertor<double> convertor = nullptr);
  static Tween DORichTextInt(Text& text, int32_t initialValue, int32_t finalValue, float duration,
                             Convertor<int32_t> convertor = nullptr) {
    return DOTextInt(text, initialValue, finalValue, duration, std::move(convertor));
  }
  static Tween DORichTextLong(Text& text, int64_t initialValue, int64_t finalValue, float duration,
                              Convertor<int64_t> convertor = nullptr) {
    return DOTextLong(text, initialValue, finalValue, duration, std::move(convertor));
  }
  static Tween DORichTextFloat(Text& text, float initialValue, float finalValue, float duration,
                               Convertor<float> convertor = nullptr) {
    return DOTextFloat(text, initialValue, finalValue, duration, std::move(convertor));
  }
  static Tween DORichTextDouble(Text& text, double initialValue, double finalValue, float duration,
                                Convertor<double> convertor = nullptr) {
    return DOTextDouble(text, initialValue, finalValue, duration, std::move(convertor));
  }
};

}  // namespace Tessmoor::Rix
