#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"

namespace Engine {

/// One character of a text, and what the tags around it say.
struct Letter {
  char32_t code = 0;
  float size = 0;  // 0: the text's own
  bool bold = false;
  bool colored = false;  // else the text's own colour
  Color color;
};

/// Splits a text into characters; `plain` gets it without its tags. Tags: <size=N>, <color=name or #RRGGBB or
/// #RRGGBBAA>, <b>. They may be nested, and one that isn't closed reaches to the end. All others are text.
void ReadMarkup(std::string_view text, bool tags, std::vector<Letter>& letters, std::string& plain);

}  // namespace Engine
