#pragma once
#include "base/Decimal.h"

namespace Tessmoor::Rix::Data {

/// A cost at a campaign's rate, rounded up. In decimals: as floats, 100 at 0.6 would be 61.
inline int32_t Discounted(int32_t cost, float rate) {
  return int32_t((Decimal(cost) * Decimal(rate)).Rounded(0, Utility::RoundKind::Ceiling));
}

}  // namespace Tessmoor::Rix::Data
