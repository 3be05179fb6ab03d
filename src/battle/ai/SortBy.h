#pragma once

namespace Tessmoor::Rix::Battle {

/// The smallest key first; equal ones keep their order. For short lists.
template <class T, class Key>
void SortBy(std::vector<T>& list, Key key) {
  for (auto at = list.begin(); at != list.end(); ++at) {
    std::rotate(std::ranges::upper_bound(list.begin(), at, key(*at), {}, key), at, at + 1);
  }
}

}  // namespace Tessmoor::Rix::Battle
