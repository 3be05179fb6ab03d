#pragma once
#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>

namespace Tessmoor::Rix {

namespace Detail {
std::string FillText(std::string_view text, std::initializer_list<std::string> values);

inline std::string TextOf(std::string_view value) { return std::string(value); }
inline std::string TextOf(std::integral auto value) { return std::to_string(value); }
}  // namespace Detail

/// The text with its "{0}", "{1}" and so on replaced by the values. What a value holds is never replaced again, and a
/// place without a value stays as it is.
template <class... T>
std::string Fill(std::string_view text, const T&... values) {
  return Detail::FillText(text, {Detail::TextOf(values)...});
}

/// What a player has typed, for a text that has tags: none of its own acts as one.
std::string AsTyped(std::string_view text);

}  // namespace Tessmoor::Rix
