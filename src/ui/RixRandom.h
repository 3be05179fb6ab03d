#pragma once
#include "base/Random.h"

namespace Tessmoor::Rix::Common::RixRandom {

/// Below `max`, or `min` when nothing lies between them.
inline int MakeRandom(int min, int max) { return min < max ? Random::Range(min, max - 1) : min; }
/// Up to `max`.
inline float MakeRandom(float min, float max) {
  constexpr int kSteps = 1 << 24;  // all that a float can tell apart
  return min + (max - min) * (static_cast<float>(Random::Range(0, kSteps)) / kSteps);
}

}  // namespace Tessmoor::Rix::Common::RixRandom
