/*
 * Sorts the items into the tabs of the item box. Setup waits for the player's data, lays out the
 * spheres and orbs of the master data with a count of zero, and then puts what the player has over
 * them. The tabs read the result from itemDic, so Setup must end before they are set up.
 */
#include "unit/ItemDataManager.h"

#include "app/BaseController.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/units/ItemUtil.h"

namespace Tessmoor::Rix::Item {

using Tab = ItemTabKind;

// Gives no tab for a type that isn't listed, and both passes then leave the item out.
static std::optional<Tab> TabOf(int32_t itemType) {
  using namespace RixDef::Item;
  switch (itemType) {
    case kTypeSphere:
      return Tab::SphereTab;
    case kTypeClassChange:
      return Tab::OrbTab;
    case kTypeSoul:
      return Tab::PieceTab;
    case kTypeQuestManaUp:
    case kTypeQuestGilUp:
    case kTypeQuestExpUp:
    case kTypeQuestDropUp:
    case kTypeQuestClanBattleOpen:
    case kTypeQuestOpen:
    case kTypeWarBook:
    case kTypeEventRecovery:
    case kTypeQuestSkip:
      return Tab::OtherTab;
    default:
      return std::nullopt;
  }
}

/// These tabs also show what the player doesn't have.
static bool ShowsAll(Tab tab) { return tab == Tab::SphereTab || tab == Tab::OrbTab; }

// Makes an empty entry for each tab, so that ItemTab can look its own up with at() even when it
// holds nothing.
ItemDataManager::ItemDataManager() {
  for (const auto& [name, tab] : AllOf<Tab>()) itemDic[tab];
}

Task<> ItemDataManager::Setup() {
  Need(co_await DataManager::Instance()->GetCommonData());
  CreateItemDic();
  ItemDistributes();
}

void ItemDataManager::CreateItemDic() {
  std::multimap<int32_t, MasterRow<Data::M_item>> rows;  // equal ones keep their order
  for (const auto& row : MasterDataManager::Instance()->GetMItemAll()) rows.emplace(row->sort, row);
  for (const auto& [sort, row] : rows) {
    const auto tab = TabOf(row->type);
    if (tab && ShowsAll(*tab)) itemDic[*tab][row->id].Init(row->id, 0);
  }
}

// A sphere owned three times was entered with 0 and is now replaced by the player's item with 3. A
// piece with a count of 0 is left out.
void ItemDataManager::ItemDistributes() {
  std::multimap<int32_t, DataManager::ItemPtr> items;
  for (const auto& item : DataManager::Instance()->GetAllItem()) {
    items.emplace(Data::ItemUtil::GetSort(item->MItemId()), item);
  }
  for (const auto& [sort, item] : items) {
    const auto tab = TabOf(item->GetItemType());
    if (tab && (ShowsAll(*tab) || item->Num() > 0)) itemDic[*tab][item->MItemId()] = *item;
  }
}

}  // namespace Tessmoor::Rix::Item
