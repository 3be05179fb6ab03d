#pragma once
#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>
#include <span>
#include <string_view>

namespace Engine {

/// The whole text as a number: none when it has anything else in it, isn't finite, or doesn't fit. `base` is that of
/// whole numbers (10).
template <class T>
std::optional<T> ParseNumber(std::string_view text, auto... base) {
  T value{};
  const char* end = text.data() + text.size();
  const auto [last, error] = std::from_chars(text.data(), end, value, base...);
  return error == std::errc() && last == end && std::isfinite(value) ? std::optional(value) : std::nullopt;
}

/// The same into `value`. False, and `value` untouched, when there is none.
template <class T>
bool ParseNumber(std::string_view text, T& value) {
  const auto number = ParseNumber<T>(text);
  if (number) value = *number;
  return number.has_value();
}

/// The enum's member whose number is the text's place among the names. False, and `value` untouched, when it isn't
/// there.
template <class E>
bool ParseName(std::string_view text, E& value, std::span<const std::string_view> names) {
  const auto place = std::ranges::find(names, text);
  if (place == names.end()) return false;
  value = static_cast<E>(place - names.begin());
  return true;
}

}  // namespace Engine
