#pragma once
#include <compare>
#include <cstdint>

namespace Tessmoor::Rix::Utility {
enum class RoundKind : int32_t { Round, Floor, Ceiling };
}

namespace Tessmoor::Rix {

/// A number in base ten with up to 28 digits, for products that binary fractions would spoil: 1000 x 1.2 is 1200.
class Decimal {
 public:
  Decimal(int32_t value = 0) : m_Digits(value) {}
  /// Rounded to 7 significant digits. Numbers beyond 28 digits throw.
  explicit Decimal(float value);

  friend Decimal operator+(Decimal a, Decimal b);
  friend Decimal operator-(Decimal a, Decimal b) { return a + Decimal(-b.m_Digits, b.m_Places); }
  friend Decimal operator*(Decimal a, Decimal b);
  /// Division by 0 throws.
  friend Decimal operator/(Decimal a, Decimal b);
  friend std::strong_ordering operator<=>(Decimal a, Decimal b);
  friend bool operator==(Decimal a, Decimal b) { return (a <=> b) == 0; }

  /// To this many decimal places; halves go away from zero.
  Decimal Rounded(int places, Utility::RoundKind kind) const;
  explicit operator float() const;
  /// Without what stands behind the point.
  explicit operator int32_t() const;

 private:
  using Digits = __int128;
  Decimal(Digits digits, int places) : m_Digits(digits), m_Places(places) {}
  template <class Wide>
  static Decimal Fit(Wide digits, int places);

  Digits m_Digits = 0;  // the number without its point
  int m_Places = 0;     // digits behind the point, 0 to 28
};

}  // namespace Tessmoor::Rix
