#pragma once
#include <functional>
#include <vector>

namespace Tessmoor::Rix::SequenceExtensions {

/// The first element that fits, or -1.
template <class T, class F>
int IndexOf(const std::vector<T>& self, F&& predicate) {
  const auto found = std::ranges::find_if(self, predicate);
  return found == self.end() ? -1 : int(found - self.begin());
}

template <class T, class F>
std::vector<int> IndexesOf(const std::vector<T>& self, F&& predicate) {
  std::vector<int> found;
  for (size_t i = 0; i < self.size(); ++i) {
    if (std::invoke(predicate, self[i])) found.push_back(int(i));
  }
  return found;
}

/// The first one with the largest value; none of an empty list.
template <class T, class F>
T FindMax(const std::vector<T>& self, F&& selector) {
  return self.empty() ? T() : *std::ranges::max_element(self, {}, selector);
}

/// The first one with the smallest value; an empty list is an error.
template <class T, class F>
T FindMin(const std::vector<T>& self, F&& selector) {
  if (self.empty()) throw std::out_of_range("FindMin of an empty list");
  return *std::ranges::min_element(self, {}, selector);
}

}  // namespace Tessmoor::Rix::SequenceExtensions
