#pragma once
#include <set>

#include "base/NamedEnum.h"
#include "base/Text.h"

namespace Tessmoor::Rix {

/// The battle's checks of itself. A failed one changes nothing: the battle goes on with what it has.
class BattleException {
 public:
  /// Tests listen here. In the game each text is a warning in the log, once.
  inline static std::function<void(const std::string&)> listener;

  /// `Throw("kind(={0}) is error", kind)`. Enums are written by name, or as numbers where no member has the value.
  template <class... T>
  static void Throw(std::string_view message, const T&... values) {
    Report(Fill(message, Word(values)...));
  }

 private:
  static void Report(const std::string& text) {
    static std::set<std::string> told;
    if (listener) return listener(text);
    if (told.insert(text).second) Log::Warning(text);
  }
  template <class T>
  static std::string Word(const T& value) {
    if constexpr (std::is_enum_v<T>) {
      std::string_view name;
      if constexpr (requires { Name(value); }) name = Name(value);
      return name.empty() ? std::to_string(int64_t(value)) : std::string(name);
    } else if constexpr (std::is_floating_point_v<T>) {
      return std::to_string(value);
    } else {
      return Detail::TextOf(value);
    }
  }
};

}  // namespace Tessmoor::Rix
