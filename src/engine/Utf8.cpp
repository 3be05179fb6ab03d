/*
 * Converts between UTF-8 bytes and code points. Characters calls TakeCharacter until the text is
 * used up, which ends because each call takes at least one byte; Utf8 goes the other way.
 */
#include "engine/Utf8.h"

#include <cstdint>

namespace Engine {

char32_t TakeCharacter(std::string_view& text) {
  // The text must not be empty, since its first byte is read unchecked.
  const auto first = static_cast<uint8_t>(text[0]);
  // Bytes that can't begin a character also land on 4; the next test but one rejects them.
  const size_t length = first < 0x80 ? 1 : first >= 0xC2 && first < 0xE0 ? 2 : first >= 0xE0 && first < 0xF0 ? 3 : 4;
  char32_t code = length == 1 ? first : first & (0xFF >> (length + 1));
  // The length is compared before the loop, so no byte beyond the end is read. For C3 A9 the lead
  // byte gives 3 and the loop makes it E9.
  bool sound = first < 0x80 || (first >= 0xC2 && first < 0xF5 && length <= text.size());
  for (size_t i = 1; i < length && sound; ++i) {
    const auto next = static_cast<uint8_t>(text[i]);
    sound = (next & 0xC0) == 0x80;
    code = code << 6 | (next & 0x3F);
  }
  // Too long forms, halves of pairs, beyond the end.
  if (length == 3) sound = sound && code >= 0x800 && (code < 0xD800 || code > 0xDFFF);
  if (length == 4) sound = sound && code >= 0x10000 && code <= 0x10FFFF;
  // Damage costs a single byte, so a sound character right behind it is still found.
  text.remove_prefix(sound ? length : 1);
  return sound ? code : 0xFFFD;
}

std::u32string Characters(std::string_view text) {
  std::u32string out;
  while (!text.empty()) out += TakeCharacter(text);
  return out;
}

std::string Utf8(std::u32string_view characters) {
  std::string out;
  for (char32_t c : characters) {
    if (c < 0x80) {
      out += static_cast<char>(c);
    } else if (c < 0x800) {
      out += {static_cast<char>(0xC0 | c >> 6), static_cast<char>(0x80 | (c & 0x3F))};
    } else if (c < 0x10000) {
      out += {static_cast<char>(0xE0 | c >> 12), static_cast<char>(0x80 | (c >> 6 & 0x3F)),
              static_cast<char>(0x80 | (c & 0x3F))};
    } else {
      out += {static_cast<char>(0xF0 | c >> 18), static_cast<char>(0x80 | (c >> 12 & 0x3F)),
              static_cast<char>(0x80 | (c >> 6 & 0x3F)), static_cast<char>(0x80 | (c & 0x3F))};
    }
  }
  return out;
}

}  // namespace Engine
