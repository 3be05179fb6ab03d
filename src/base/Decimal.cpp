/*
 * Does decimal arithmetic on a whole number and a count of places, so 1.2 is 12 with 1 place.
 * Sums, quotients and products too big for the short path are computed in 512 bits and handed to
 * Fit, which rounds them to at most 28 places and 96 bits. What still has too many whole digits
 * throws.
 */
#include "base/Decimal.h"

namespace Tessmoor::Rix {
namespace {

using Wide = signed _BitInt(512);

constexpr int kMaxPlaces = 28;
constexpr __int128 kMaxDigits = (__int128(1) << 96) - 1;

// An exponent of 0 or less gives 1, which the float constructor counts on when there are decimal
// places.
template <class T>
constexpr T Power(int exponent) {
  T power = 1;
  while (exponent-- > 0) power *= 10;
  return power;
}

/// To the nearest whole number, halves to the even one.
template <class T>
T DivideEven(T value, T by) {
  T whole = value / by, rest = value % by;
  if (rest < 0) rest = -rest;
  // 25 by 10 stays 2 and 35 by 10 becomes 4. The step takes its sign from `value`, since `whole`
  // may be 0: -7 by 10 becomes -1.
  if (rest * 2 > by || (rest * 2 == by && whole % 2 != 0)) whole += value < 0 ? -1 : 1;
  return whole;
}

}  // namespace

template <class T>
Decimal Decimal::Fit(T digits, int places) {
  const T size = digits < 0 ? -digits : digits;
  int drop = std::max(0, places - kMaxPlaces);
  for (T limit = T(kMaxDigits) * Power<T>(drop); size > limit; limit *= 10) ++drop;
  // Only digits behind the point may be dropped; going further would lose whole ones.
  if (drop > places) throw std::overflow_error("the number is too large for a decimal");
  if (drop) digits = DivideEven(digits, Power<T>(drop));
  return {Digits(digits), places - drop};
}

Decimal::Decimal(float value) {
  const double size = std::fabs(double(value));
  if (size == 0) return;
  // Written as a negation so that NaN throws as well.
  if (!(size < double(kMaxDigits))) throw std::overflow_error("the number is too large for a decimal");
  const int places = 6 - int(std::floor(std::log10(size)));
  // Below 10^-29, which would round to zero at 28 places anyway.
  if (places > kMaxPlaces + 7) return;
  // `nearbyint` takes halves to the even number.
  const double digits = std::nearbyint(places < 0 ? value / std::pow(10.0, -places) : value * std::pow(10.0, places));
  *this = Fit(Wide(int64_t(digits)) * Power<Wide>(-places), std::max(places, 0));
}

Decimal operator+(Decimal a, Decimal b) {
  const int places = std::max(a.m_Places, b.m_Places);
  return Decimal::Fit(
      Wide(a.m_Digits) * Power<Wide>(places - a.m_Places) + Wide(b.m_Digits) * Power<Wide>(places - b.m_Places),
      places);
}

Decimal operator*(Decimal a, Decimal b) {
  const int places = a.m_Places + b.m_Places;
  __int128 product;
  if (places <= kMaxPlaces && !__builtin_mul_overflow(a.m_Digits, b.m_Digits, &product) &&
      (product < 0 ? -product : product) <= kMaxDigits) {
    return {product, places};
  }
  return Decimal::Fit(Wide(a.m_Digits) * Wide(b.m_Digits), places);
}

Decimal operator/(Decimal a, Decimal b) {
  if (b.m_Digits == 0) throw std::domain_error("division by zero");
  const Wide value = Wide(a.m_Digits) * Power<Wide>(kMaxPlaces + 1 + b.m_Places - a.m_Places), by = b.m_Digits;
  // A last digit of 1 stands for the rest of the division, so that it never looks like an exact half.
  Wide digits = value / by * 10;
  // The sign comes from the operands, because the quotient so far may be 0.
  if (value % by != 0) digits += (value < 0) == (by < 0) ? 1 : -1;
  return Decimal::Fit(digits, kMaxPlaces + 2);
}

std::strong_ordering operator<=>(Decimal a, Decimal b) {
  // Each side is scaled by the other's places, so 1.5 and 1.50 are equal: 15 x 100 and 150 x 10.
  const Wide left = Wide(a.m_Digits) * Power<Wide>(b.m_Places), right = Wide(b.m_Digits) * Power<Wide>(a.m_Places);
  return left < right   ? std::strong_ordering::less
         : left > right ? std::strong_ordering::greater
                        : std::strong_ordering::equal;
}

Decimal Decimal::Rounded(int places, Utility::RoundKind kind) const {
  if (m_Places <= places) return *this;
  const Digits unit = Power<Digits>(m_Places - places);
  Digits whole = m_Digits / unit;
  const Digits rest = m_Digits % unit;
  switch (kind) {
    case Utility::RoundKind::Round:
      if ((rest < 0 ? -rest : rest) >= unit - unit / 2) whole += rest < 0 ? -1 : 1;
      break;
    case Utility::RoundKind::Floor:
      // Division cuts toward zero, so a negative rest needs one step down: -2.35 to one place goes
      // from -23 to -24, which is -2.4.
      whole -= rest < 0;
      break;
    case Utility::RoundKind::Ceiling:
      whole += rest > 0;
      break;
  }
  return {whole, places};
}

Decimal::operator float() const { return float(double(m_Digits) / std::pow(10.0, m_Places)); }

Decimal::operator int32_t() const {
  const Digits whole = m_Digits / Power<Digits>(m_Places);
  constexpr Digits kMin = std::numeric_limits<int32_t>::min(), kMax = std::numeric_limits<int32_t>::max();
  // Values beyond the range stop at its ends: 3000000000 gives 2147483647.
  return int32_t(std::clamp(whole, kMin, kMax));
}

}  // namespace Tessmoor::Rix
