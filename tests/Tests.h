#pragma once
#include "Prelude.h"
// After Prelude.h:
#include <gmock/gmock.h>
#include <gtest/gtest.h>

// A failed comparison shows its values.
namespace Engine {
inline void PrintTo(Vec2 value, std::ostream* out) { *out << "(" << value.x << ", " << value.y << ")"; }
}  // namespace Engine
/// Enums live in many namespaces, and a `PrintTo` would be needed in each.
template <class E>
  requires std::is_enum_v<E>
class testing::internal::UniversalPrinter<E> {
 public:
  static void Print(E value, std::ostream* out) {
    if constexpr (requires { Name(value); }) *out << Name(value) << " ";
    *out << int64_t(value);
  }
};
