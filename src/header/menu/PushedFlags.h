#pragma once
#include <array>
#include <stdexcept>
#include <string>

namespace Tessmoor::Rix::Home {

/// Which buttons of a panel were tapped since the last reset. `K` counts from 0 and ends with `Nr`.
template <class K>
class PushedFlags {
 public:
  using Kind = K;
  void SetFlg(Kind kind, bool value) { flg.at(Index(kind)) = value; }
  bool GetFlg(Kind kind) const { return flg.at(Index(kind)); }
  void Clear() { flg.fill(false); }

 private:
  static size_t Index(Kind kind) {
    const int index = static_cast<int>(kind);
    if (index >= 0 && index < static_cast<int>(Kind::Nr)) return index;
    throw std::out_of_range("kind < Kind.Min || Kind.Max < kind (kind:" + std::to_string(index) + ")");
  }
  std::array<bool, static_cast<size_t>(Kind::Nr)> flg{};
};

}  // namespace Tessmoor::Rix::Home
