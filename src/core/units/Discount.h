#pragma once

namespace Tessmoor::Rix::Data {

/// A cost at a campaign's rate, rounded up. Servers count in single precision, too: 25 at 0.6 is 16.
inline int32_t Discounted(int32_t cost, float rate) { return int32_t(std::ceil(float(cost) * rate)); }

}  // namespace Tessmoor::Rix::Data
