#pragma once
#include <cstddef>

namespace Tessmoor::Rix::Detail {

/// The memory that one decode may take. A single byte can stand for a whole empty row, so the length of the input alone
/// bounds nothing; real data needs a few times its own size.
class DecodeBudget {
 public:
  explicit DecodeBudget(size_t inputSize) : m_Left((16 << 20) + 16 * inputSize) {}
  /// False when there isn't so much left.
  bool Take(size_t count, size_t size) {
    if (count > m_Left / size) return false;
    m_Left -= count * size;
    return true;
  }

 private:
  size_t m_Left;
};

}  // namespace Tessmoor::Rix::Detail
