#pragma once
// Enums whose names are data, written once:
//
//   NAMED_ENUM(Season, Current = 1, Pre)     // at namespace scope
//   Name(Season::Pre)                        // "Pre"; empty for a number that no member has
//   Season season; Parse("Pre", season)      // false, and `season` untouched, for anything else
//   ParseEnum<Season>("Pre")                 // the same as an optional
//   for (auto& [name, value] : AllOf<Season>())
//
// Members are numbered as in any enum; a value is a number or the name of an earlier member.
#include <cstdint>
#include <optional>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Tessmoor::Rix {

namespace Detail {
struct EnumMember {
  std::string_view name;
  int32_t value;
};
/// `list` is the text between the enum's braces.
std::vector<EnumMember> ReadEnumList(std::string_view list);
const EnumMember* FindMember(const std::vector<EnumMember>& members, std::string_view name, bool ignoreCase);

template <class E>
const std::vector<EnumMember>& MembersOf() {
  static const std::vector<EnumMember> members = ReadEnumList(EnumList(E()));
  return members;
}
template <class E>
std::string_view NameOf(E value) {
  for (const EnumMember& member : MembersOf<E>()) {
    if (member.value == int32_t(value)) return member.name;
  }
  return {};
}
template <class E>
bool ParseMember(std::string_view text, E& value, bool ignoreCase) {
  const EnumMember* member = FindMember(MembersOf<E>(), text, ignoreCase);
  if (member) value = E(member->value);
  return member;
}
}  // namespace Detail

template <class E>
std::optional<E> ParseEnum(std::string_view text, bool ignoreCase = false) {
  E value;
  return Detail::ParseMember(text, value, ignoreCase) ? std::optional(value) : std::nullopt;
}
template <class E>
bool IsDefined(E value) {
  return !Detail::NameOf(value).empty();
}
template <class E>
std::vector<std::pair<std::string_view, E>> AllOf() {
  std::vector<std::pair<std::string_view, E>> all;
  for (const Detail::EnumMember& member : Detail::MembersOf<E>()) all.emplace_back(member.name, E(member.value));
  return all;
}

}  // namespace Tessmoor::Rix

#define NAMED_ENUM(E, ...)                                                                 \
  enum class E : int32_t { __VA_ARGS__ };                                                  \
  constexpr std::string_view EnumList(E) { return #__VA_ARGS__; }                          \
  inline std::string_view Name(E value) { return ::Tessmoor::Rix::Detail::NameOf(value); } \
  inline bool Parse(std::string_view text, E& value) {                                     \
    return ::Tessmoor::Rix::Detail::ParseMember(text, value, false);                       \
  }

/// Its members are bits.
#define FLAG_ENUM(E, ...)                                                \
  NAMED_ENUM(E, __VA_ARGS__)                                             \
  constexpr E operator|(E a, E b) { return E(int32_t(a) | int32_t(b)); } \
  constexpr E operator&(E a, E b) { return E(int32_t(a) & int32_t(b)); } \
  constexpr E& operator|=(E& a, E b) { return a = a | b; }
