#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The player's currencies, which are items like all others. Spending is applied here after the server has accepted it.
class UserItemManager : public SingletonComponent<UserItemManager> {
 public:
  // At most `RixDef::Item::kMaxNum`.
  int32_t GetItemNum(int32_t mItemId) const;
  int32_t GetGil() const;
  int32_t GetMana() const;
  int32_t GetFreeExp() const;

  // As they are.
  int32_t GetDiaPay() const;
  int32_t GetDiaFree() const;
  int32_t GetDia() const { return GetDiaPay() + GetDiaFree(); }
  int32_t GetKizuna() const;
  int32_t GetClanPoint() const;
  int32_t GetWarChallengeCountUp() const;
  int32_t GetQuestSkip() const;

  /// Throws for an item that the player never had and nobody has asked for.
  void ConsumptionItem(int32_t mItemId, int32_t consumptionNum);
  void ConsumptionGil(int32_t consumptionNum);
  void ConsumptionFreeExp(int32_t consumptionNum);
  void IncreaseFreeExp(int32_t increaseNum);
  /// The free ones first; no more than there are.
  void ConsumptionDia(int32_t consumptionNum);
};

}  // namespace Tessmoor::Rix
