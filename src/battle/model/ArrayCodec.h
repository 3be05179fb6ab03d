#pragma once
// Lets records have `std::array` fields of numbers. They are packed as lists; a longer list than the array throws.
#include <array>

#include "base/Codec.h"

namespace Tessmoor::Rix::Detail {

template <class T, size_t N>
struct Holder<std::array<T, N>> {
  using Element = T;
  static constexpr WireKind kKind = WireKind::List;
  static const void* Data(const void* list) { return static_cast<const std::array<T, N>*>(list)->data(); }
  static size_t Count(const void*) { return N; }
  static void* Resize(void* list, size_t count) {
    if (count > N) throw std::length_error("a packed array is too long");
    return static_cast<std::array<T, N>*>(list)->data();
  }
};

}  // namespace Tessmoor::Rix::Detail
