#pragma once
// Arithmetic of HP, damage and heals. Products and sums are taken in 64 bits, and what doesn't fit into 32 stays at the
// limit. The limit is the same on both sides, so a result can be negated.

namespace Tessmoor::Rix::Battle::Saturated {

inline constexpr int32_t kMax = std::numeric_limits<int32_t>::max();

constexpr int32_t Of(int64_t value) { return int32_t(std::clamp<int64_t>(value, -kMax, kMax)); }
/// Cut toward zero.
inline int32_t Cut(float value) { return std::isnan(value) ? 0 : int32_t(std::clamp<double>(value, -kMax, kMax)); }
inline int32_t RoundUp(float value) { return Cut(std::ceil(value)); }

constexpr int32_t Add(int64_t a, int64_t b) { return Of(a + b); }
constexpr int32_t Sum(std::span<const int32_t> values) {
  int64_t sum = 0;
  for (int32_t value : values) sum += value;
  return Of(sum);
}

/// The whole product, divided in single precision: to be cut or rounded up.
constexpr float Percent(int64_t value, int64_t percent) { return float(value * percent) / 100; }
/// Divided in whole numbers.
constexpr int32_t WholePercent(int64_t value, int64_t percent) { return Of(value * percent / 100); }

}  // namespace Tessmoor::Rix::Battle::Saturated
