/*
 * Keeps one Mersenne Twister for all draws, started from the system's random device until Seed
 * restarts it.
 */
#include "base/Random.h"

#include <random>

namespace Tessmoor::Rix::Random {
namespace {

std::mt19937& Source() {
  static std::mt19937 source{std::random_device()()};
  return source;
}

}  // namespace

void Seed(uint32_t seed) { Source().seed(seed); }

// `first` must not be greater than `last`.
int Range(int first, int last) { return std::uniform_int_distribution(first, last)(Source()); }

}  // namespace Tessmoor::Rix::Random
