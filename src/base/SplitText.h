#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Tessmoor::Rix {

/// The pieces between any of these characters. Empty ones count, so there is always at least one.
inline std::vector<std::string> SplitText(std::string_view text, std::string_view separators) {
  std::vector<std::string> pieces;
  for (size_t end; (end = text.find_first_of(separators)) != text.npos; text.remove_prefix(end + 1)) {
    pieces.emplace_back(text.substr(0, end));
  }
  pieces.emplace_back(text);
  return pieces;
}

}  // namespace Tessmoor::Rix
