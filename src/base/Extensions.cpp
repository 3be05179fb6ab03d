/*
 * Turns numbers into display text, grouped by commas or as Japanese digits, and text into a
 * colour.
 */
#include "base/Extensions.h"

namespace Tessmoor::Rix {

std::string intExtensions::ToComma(int64_t n) {
  std::string text = std::to_string(n);
  // A minus sign counts as the left end, so -123456 gives "-123,456" and not "-,123,456".
  for (int at = int(text.size()) - 3; at > (n < 0 ? 1 : 0); at -= 3) text.insert(at, ",");
  return text;
}

std::string intExtensions::NumToJpString(int no) {
  constexpr std::string_view m_NumString[] = {"〇", "一", "二", "三", "四", "五", "六", "七", "八", "九"};
  std::string text;
  for (char digit : std::to_string(no)) {
    if (digit != '-') text += m_NumString[digit - '0'];
  }
  return text;
}

Color stringExtensions::ToColor(std::string_view text) {
  Color color = Color::White();
  Color::Parse(text, color);
  return color;
}

}  // namespace Tessmoor::Rix
