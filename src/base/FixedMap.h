#pragma once
#include <cstddef>
#include <utility>

namespace Tessmoor::Rix {

/// A small table that never changes, in the order it is written.
template <class K, class V, size_t N>
struct FixedMap {
  std::pair<K, V> entries[N];

  /// Null for a key without an entry.
  constexpr const V* Find(K key) const {
    for (const auto& [entry, value] : entries) {
      if (entry == key) return &value;
    }
    return nullptr;
  }
  constexpr auto begin() const { return entries; }
  constexpr auto end() const { return entries + N; }
};

}  // namespace Tessmoor::Rix
