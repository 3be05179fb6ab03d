/*
 * Fills numbered places in a text and defuses tags in typed text. Both build a new string in one
 * pass from left to right, so inserted text is not scanned again.
 */
#include "base/Text.h"

#include <charconv>

namespace Tessmoor::Rix {

std::string Detail::FillText(std::string_view text, std::initializer_list<std::string> values) {
  std::string filled;
  while (!text.empty()) {
    size_t index = 0;
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), index);
    // The number is parsed before the brace is checked and counts only if all conditions hold.
    // With one value, "{1}" is copied character by character. `end` is compared first because it
    // may lie past the last character.
    if (text[0] == '{' && error == std::errc() && end != text.data() + text.size() && *end == '}' &&
        index < values.size()) {
      filled += values.begin()[index];
      text.remove_prefix(end + 1 - text.data());
    } else {
      filled += text[0];
      text.remove_prefix(1);
    }
  }
  return filled;
}

std::string AsTyped(std::string_view text) {
  std::string typed;
  for (const char c : text) {
    typed += c;
    if (c == '<') typed += "\u2060";  // nobody sees it, and it ends the tag's name
  }
  return typed;
}

}  // namespace Tessmoor::Rix
