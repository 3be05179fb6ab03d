/*
 * Turns the text between an enum's braces into a table of names and values, and searches that
 * table. The names are views into the given text, which therefore has to outlive the table.
 */
#include "base/NamedEnum.h"

#include "engine/Parse.h"

namespace Tessmoor::Rix::Detail {
namespace {

std::string_view Trim(std::string_view text) {
  size_t first = text.find_first_not_of(" \n\t");
  if (first == text.npos) return {};
  return text.substr(first, text.find_last_not_of(" \n\t") - first + 1);
}

// Earlier members are tried before numbers, so "A = 2, B, C = A" gives 2, 3 and 2. Anything else
// throws.
int32_t ReadNumber(std::string_view text, const std::vector<EnumMember>& before) {
  if (const EnumMember* member = FindMember(before, text, false)) return member->value;
  const bool hex = text.starts_with("0x");
  const auto value = hex ? ParseNumber<int64_t>(text.substr(2), 16) : ParseNumber<int64_t>(text);
  if (!value) throw std::logic_error("an enum's value is neither a number nor an earlier member: " + std::string(text));
  return int32_t(*value);
}

bool SameLetters(std::string_view a, std::string_view b) {
  return std::ranges::equal(a, b, [](char x, char y) { return std::tolower(uint8_t(x)) == std::tolower(uint8_t(y)); });
}

}  // namespace

std::vector<EnumMember> ReadEnumList(std::string_view list) {
  std::vector<EnumMember> members;
  int32_t next = 0;
  while (!list.empty()) {
    std::string_view member = list.substr(0, list.find(','));
    // The extra one drops the comma; the minimum covers the last member, which has none.
    list.remove_prefix(std::min(list.size(), member.size() + 1));
    size_t equals = member.find('=');
    std::string_view name = Trim(member.substr(0, equals));
    // A trailing comma leaves an empty piece, which takes no number.
    if (name.empty()) continue;
    if (equals != member.npos) next = ReadNumber(Trim(member.substr(equals + 1)), members);
    members.push_back({name, next++});
  }
  return members;
}

// The first match wins. The result points into `members` and is valid only while that vector is
// unchanged.
const EnumMember* FindMember(const std::vector<EnumMember>& members, std::string_view name, bool ignoreCase) {
  for (const EnumMember& member : members) {
    if (ignoreCase ? SameLetters(member.name, name) : member.name == name) return &member;
  }
  return nullptr;
}

}  // namespace Tessmoor::Rix::Detail
