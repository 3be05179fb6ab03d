#include "engine/draw/Markup.h"

#include <charconv>

namespace Engine {

char32_t TakeCharacter(std::string_view& text) {
  const auto first = static_cast<uint8_t>(text[0]);
  const size_t length = first < 0x80 ? 1 : first >= 0xC2 && first < 0xE0 ? 2 : first >= 0xE0 && first < 0xF0 ? 3 : 4;
  char32_t code = length == 1 ? first : first & (0xFF >> (length + 1));
  bool sound = first < 0x80 || (first >= 0xC2 && first < 0xF5 && length <= text.size());
  for (size_t i = 1; i < length && sound; ++i) {
    const auto next = static_cast<uint8_t>(text[i]);
    sound = (next & 0xC0) == 0x80;
    code = code << 6 | (next & 0x3F);
  }
  // Too long forms, halves of pairs, beyond the end.
  if (length == 3) sound = sound && code >= 0x800 && (code < 0xD800 || code > 0xDFFF);
  if (length == 4) sound = sound && code >= 0x10000 && code <= 0x10FFFF;
  text.remove_prefix(sound ? length : 1);
  return sound ? code : 0xFFFD;
}

namespace {

enum class Tag { Size, Color, Bold };
struct Open {
  Tag tag;
  Letter before;  // what holds again after its end
};

/// Acts on the tag that the text begins with. Gives its length, 0 when it is none.
size_t ReadTag(std::string_view text, std::vector<Open>& open, Letter& style) {
  const size_t end = text.find('>');
  if (end == std::string_view::npos || end > 40) return 0;
  std::string_view inside = text.substr(1, end - 1);
  if (inside.starts_with('/')) {
    const std::string_view name = inside.substr(1);
    const Tag tag = name == "size" ? Tag::Size : name == "color" ? Tag::Color : Tag::Bold;
    if (tag == Tag::Bold && name != "b") return 0;
    for (size_t i = open.size(); i-- > 0;) {
      if (open[i].tag != tag) continue;
      const Letter& before = open[i].before;
      if (tag == Tag::Size) style.size = before.size;
      if (tag == Tag::Bold) style.bold = before.bold;
      if (tag == Tag::Color) style.colored = before.colored, style.color = before.color;
      open.erase(open.begin() + static_cast<ptrdiff_t>(i));
      return end + 1;
    }
    return 0;
  }
  const Letter before = style;
  if (inside == "b") {
    style.bold = true;
    open.push_back({Tag::Bold, before});
    return end + 1;
  }
  const size_t equals = inside.find('=');
  if (equals == std::string_view::npos) return 0;
  const std::string_view name = inside.substr(0, equals);
  std::string_view value = inside.substr(equals + 1);
  if (value.size() > 1 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
  if (name == "color" && Color::Parse(value, style.color)) {
    style.colored = true;
    open.push_back({Tag::Color, before});
    return end + 1;
  }
  if (name == "size") {
    float size = 0;
    const auto [last, error] = std::from_chars(value.data(), value.data() + value.size(), size);
    if (error != std::errc() || last != value.data() + value.size() || !(size > 0 && size <= 500)) return 0;
    style.size = size;
    open.push_back({Tag::Size, before});
    return end + 1;
  }
  return 0;
}

}  // namespace

void ReadMarkup(std::string_view text, bool tags, std::vector<Letter>& letters, std::string& plain) {
  letters.clear();
  plain.clear();
  std::vector<Open> open;
  Letter style;
  while (!text.empty()) {
    if (tags && text[0] == '<') {
      if (const size_t length = ReadTag(text, open, style)) {
        text.remove_prefix(length);
        continue;
      }
    }
    const std::string_view from = text;
    style.code = TakeCharacter(text);
    if (style.code == '\r') continue;
    letters.push_back(style);
    plain.append(from.substr(0, from.size() - text.size()));
  }
}

}  // namespace Engine
