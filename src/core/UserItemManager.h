#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The player's currencies, which are items like all others.
class UserItemManager : public SingletonComponent<UserItemManager> {
 public:
  /// At most `RixDef::Item::kMaxNum`.
  int32_t GetItemNum(int32_t mItemId) const;
  int32_t GetGil() const;
  int32_t GetMana() const;
  int32_t GetFreeExp() const;

  int32_t GetDiaPay() const;
  int32_t GetDiaFree() const;
  int32_t GetDia() const { return GetDiaPay() + GetDiaFree(); }
};

}  // namespace Tessmoor::Rix
