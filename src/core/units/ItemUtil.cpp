/*
 * Finds the name, rarity, description and sort number of an item whose id means different things
 * by type. For arms it is an equipment id, for characters a unit id, and otherwise the id of a row
 * in the item table. The versions without a type look it up in the item table and pass both on to
 * the versions with one.
 */
#include "core/units/ItemUtil.h"

#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "core/player/PlayerItem.h"
#include "core/units/ArmsUtil.h"
#include "core/units/UnitUtility.h"

namespace Tessmoor::Rix::Data {

using RixDef::Item::kTypeArms;
using RixDef::Item::kTypeChara;

// A type of its own wins; 0 or less means that it is unset and the item table decides.
int32_t PlayerItem::GetItemType() const { return m_MItemType > 0 ? m_MItemType : ItemUtil::GetItemType(m_MItemId); }

namespace ItemUtil {
namespace {

const MasterRow<M_item>& Item(int32_t mItemId) { return MasterDataManager::Instance()->GetMitem(mItemId); }
const MasterRow<M_arms_equipment>& Arms(int32_t id) { return MasterDataManager::Instance()->GetMArmsEquipment(id); }

}  // namespace

int32_t GetItemType(int32_t mItemId) { return FieldOf(Item(mItemId), &M_item::type); }

std::string GetItemName(int32_t mItemId, int32_t mItemType) {
  if (mItemType == kTypeArms) return ArmsUtil::GetArmsName(mItemId);
  if (mItemType == kTypeChara) return UnitUtility::GetCharaNameByMUnitId(mItemId);
  return FieldOf(Item(mItemId), &M_item::name);
}

int32_t GetRare(int32_t mItemId, int32_t mItemType) {
  // This is the base rarity of the kind, not that of an owned piece, which may have evolved.
  if (mItemType == kTypeArms) return FieldOf(Arms(mItemId), &M_arms_equipment::base_rare);
  if (mItemType == kTypeChara) return UnitUtility::GetRare(mItemId);
  return FieldOf(Item(mItemId), &M_item::rare);
}

std::string GetDescription(int32_t mItemId, int32_t mItemType) {
  if (mItemType == kTypeArms) return FieldOf(Arms(mItemId), &M_arms_equipment::flavor_text);
  if (mItemType == kTypeChara) return UnitUtility::GetDescriptionByMUnitId(mItemId);
  return FieldOf(Item(mItemId), &M_item::description);
}

int32_t GetSort(int32_t mItemId, int32_t mItemType) {
  // All arms share 0, so this number can't order them among themselves.
  if (mItemType == kTypeArms) return 0;
  if (mItemType == kTypeChara) return UnitUtility::GetSortByMUnitId(mItemId);
  return FieldOf(Item(mItemId), &M_item::sort);
}

// These four fit ids of the item table only. An equipment or unit id given alone would be looked
// up there as an item, so pass the type where it is known.
std::string GetItemName(int32_t mItemId) { return GetItemName(mItemId, GetItemType(mItemId)); }
int32_t GetRare(int32_t mItemId) { return GetRare(mItemId, GetItemType(mItemId)); }
std::string GetDescription(int32_t mItemId) { return GetDescription(mItemId, GetItemType(mItemId)); }
int32_t GetSort(int32_t mItemId) { return GetSort(mItemId, GetItemType(mItemId)); }

}  // namespace ItemUtil
}  // namespace Tessmoor::Rix::Data
