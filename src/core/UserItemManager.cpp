/*
 * Reads currency counts from `DataManager` at each call and keeps none itself.
 */
#include "core/UserItemManager.h"

#include "core/DataManager.h"

namespace Tessmoor::Rix {
namespace {
// Not a pure read: asking for an unknown item enters it in `DataManager` with 0.
int32_t CountOf(int32_t mItemId) { return DataManager::Instance()->GetItem(mItemId)->Num(); }
}  // namespace

// With 120000000 owned, this gives 99999999.
int32_t UserItemManager::GetItemNum(int32_t mItemId) const { return std::min(CountOf(mItemId), RixDef::Item::kMaxNum); }
int32_t UserItemManager::GetGil() const { return GetItemNum(RixDef::Item::kGilID); }

int32_t UserItemManager::GetMana() const { return GetItemNum(RixDef::Item::kManaID); }
int32_t UserItemManager::GetFreeExp() const { return GetItemNum(RixDef::Item::kFreeExpID); }

// Unlike gil or mana, this count isn't capped.
int32_t UserItemManager::GetDiaPay() const { return CountOf(RixDef::Item::kDiaPayID); }
int32_t UserItemManager::GetDiaFree() const { return CountOf(RixDef::Item::kDiaFreeID); }

}  // namespace Tessmoor::Rix
