#pragma once
#include <algorithm>
#include <chrono>
#include <ctime>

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

/// The processor's time of this thread alone, so that a busy machine doesn't count.
inline double ThreadMicroseconds() {
  timespec now;
  ::clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return double(now.tv_sec) * 1e6 + double(now.tv_nsec) / 1e3;
}
