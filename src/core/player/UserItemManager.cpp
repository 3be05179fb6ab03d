/*
 * Reads and changes item counts through the DataManager singleton and keeps no count of its own,
 * so each getter asks DataManager again. Gil, mana and free experience go through the capped
 * GetItemNum, while the other getters return the count as it is.
 */
#include "core/player/UserItemManager.h"

#include "core/player/DataManager.h"

namespace Tessmoor::Rix {
using namespace RixDef::Item;

static int32_t OwnedOf(int32_t mItemId) { return DataManager::Instance()->GetItem(mItemId)->Num(); }

// The cap shapes only the returned number; the count that DataManager holds may be higher.
int32_t UserItemManager::GetItemNum(int32_t mItemId) const { return std::min(OwnedOf(mItemId), kMaxNum); }
int32_t UserItemManager::GetGil() const { return GetItemNum(kGilID); }
int32_t UserItemManager::GetMana() const { return GetItemNum(kManaID); }
int32_t UserItemManager::GetFreeExp() const { return GetItemNum(kFreeExpID); }

int32_t UserItemManager::GetDiaPay() const { return OwnedOf(kDiaPayID); }
int32_t UserItemManager::GetDiaFree() const { return OwnedOf(kDiaFreeID); }
int32_t UserItemManager::GetKizuna() const { return OwnedOf(kKizunaID); }
int32_t UserItemManager::GetClanPoint() const { return OwnedOf(kClanPointID); }
int32_t UserItemManager::GetWarChallengeCountUp() const { return OwnedOf(kWarChallengeCountUpID); }
int32_t UserItemManager::GetQuestSkip() const { return OwnedOf(kQuestSkipID); }

void UserItemManager::ConsumptionItem(int32_t mItemId, int32_t consumptionNum) {
  DataManager::Instance()->ConsumptionItem(mItemId, consumptionNum);
}
void UserItemManager::ConsumptionGil(int32_t consumptionNum) { ConsumptionItem(kGilID, consumptionNum); }
void UserItemManager::ConsumptionFreeExp(int32_t consumptionNum) { ConsumptionItem(kFreeExpID, consumptionNum); }
void UserItemManager::IncreaseFreeExp(int32_t increaseNum) {
  DataManager::Instance()->IncreaseItem(kFreeExpID, increaseNum);
}

void UserItemManager::ConsumptionDia(int32_t consumptionNum) {
  // With 30 free and 100 paid, a cost of 50 takes 30 free and 20 paid. A cost of 200 takes 30 and
  // 100, and the remaining 70 is dropped without an error.
  const int32_t free = std::min(GetDiaFree(), consumptionNum);
  const int32_t paid = std::min(GetDiaPay(), consumptionNum - free);
  ConsumptionItem(kDiaFreeID, free);
  ConsumptionItem(kDiaPayID, paid);
}

}  // namespace Tessmoor::Rix
