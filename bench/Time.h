#pragma once
#include <algorithm>
#include <chrono>

/// The shortest of several runs, in seconds.
template <class F>
double Time(int rounds, const F& work) {
  double best = 1e9;
  for (int i = 0; i < rounds; ++i) {
    const auto begin = std::chrono::steady_clock::now();
    work();
    best = std::min(best, std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count());
  }
  return best;
}
