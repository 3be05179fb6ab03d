#pragma once
#include "base/Random.h"

namespace Tessmoor::Rix::Battle {

/// From `min` to `max`, both included. Nothing is drawn where there is no choice.
inline float RandomBetween(float min, float max) {
  if (min == max) return min;
  constexpr int kSteps = 1 << 24;  // as fine as a float
  return min + (max - min) * (float(Random::Range(0, kSteps)) / kSteps);
}

}  // namespace Tessmoor::Rix::Battle
