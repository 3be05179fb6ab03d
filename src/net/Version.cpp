/*
 * Splits version texts at the separator and compares the parts as numbers, except in Equal, which
 * compares the texts themselves. The three getters read one part each through Part, and both the
 * update checks and LessThan build on them. A text that passes Validate makes none of the getters
 * throw.
 */
#include "net/Version.h"

#include "base/SplitText.h"
#include "engine/Parse.h"

namespace Tessmoor::Rix::Version {

/// The parts; none in place of one that is no number.
static std::vector<std::optional<int>> Split(std::string_view v) {
  // A part that fails to parse keeps its place as an empty optional, so later indexes don't shift:
  // "1.x.3" gives 1, none, 3.
  std::vector<std::optional<int>> parts;
  for (const std::string& text : SplitText(v, kSeparator)) parts.push_back(ParseNumber<int>(text));
  return parts;
}

static int Part(const std::string& v, size_t index) {
  const auto parts = Split(v);
  // Missing and malformed differ: for "1.x", index 2 gives 0 while index 1 throws.
  if (index >= parts.size()) return 0;
  if (!parts[index]) throw std::invalid_argument("not a version: " + v);
  return *parts[index];
}

// std::array compares from the left, so {1, 10, 0} is above {1, 2, 3}. The three parts are read
// before comparing, so a malformed patch throws even when the majors already differ.
static std::array<int, 3> Parts(const std::string& v) { return {GetMajor(v), GetMinor(v), GetPatch(v)}; }

bool Validate(const std::string& v) {
  const auto parts = Split(v);
  return parts.size() >= 3 && std::ranges::all_of(parts, [](const auto& part) { return part.has_value(); });
}

int GetMajor(const std::string& v) { return Part(v, 0); }
int GetMinor(const std::string& v) { return Part(v, 1); }
int GetPatch(const std::string& v) { return Part(v, 2); }

bool IsMajorUpdate(const std::string& a, const std::string& b) { return GetMajor(a) > GetMajor(b); }
// Here a is the candidate and b the version it is held against. Equal versions pass too, because
// of >=.
bool IsMinorUpdate(const std::string& a, const std::string& b) {
  return GetMajor(a) >= GetMajor(b) && GetMinor(a) >= GetMinor(b);
}
bool IsPatchUpdate(const std::string& a, const std::string& b) {
  return IsMinorUpdate(a, b) && GetPatch(a) >= GetPatch(b);
}

bool Equal(const std::string& a, const std::string& b) { return a == b; }
bool LessThan(const std::string& a, const std::string& b) { return Parts(a) < Parts(b); }
bool MoreThan(const std::string& a, const std::string& b) { return LessThan(b, a); }
bool Under(const std::string& a, const std::string& b) { return Equal(a, b) || LessThan(a, b); }
bool Over(const std::string& a, const std::string& b) { return Equal(a, b) || MoreThan(a, b); }

}  // namespace Tessmoor::Rix::Version
