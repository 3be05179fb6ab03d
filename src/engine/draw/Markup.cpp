/*
 * Walks once through a text and turns it into letters that carry their style. `ReadMarkup` holds
 * the current style and the list of open tags; at a '<' it asks `ReadTag`, which changes both and
 * tells how many bytes to skip. After a 0 the '<' is taken as an ordinary character.
 */
#include "engine/draw/Markup.h"

#include "engine/Parse.h"
#include "engine/Utf8.h"

namespace Engine {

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
    // The innermost open tag of this kind ends, even if others were opened inside it, and only its
    // own property goes back: in <b><size=20>x</b>y the y is no longer bold but still has size 20.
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
  // Copied before anything changes, since Color::Parse writes straight into the style.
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
    const float size = ParseNumber<float>(value).value_or(0);
    if (size <= 0 || size > 500) return 0;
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
    // The bytes that TakeCharacter took off the front; a '\r' gets into neither result.
    plain.append(from.substr(0, from.size() - text.size()));
  }
}

}  // namespace Engine
