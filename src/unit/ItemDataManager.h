#pragma once
#include "base/NamedEnum.h"
#include "base/OrderedMap.h"
#include "base/SingletonComponent.h"
#include "core/player/PlayerItem.h"

namespace Tessmoor::Rix::Item {

/// The tabs of the item box, by the names of their toggles and pages.
NAMED_ENUM(ItemTabKind, SphereTab, OrbTab, PieceTab, OtherTab)

/// Which items stand on which tab, in their order there.
class ItemDataManager : public SingletonComponent<ItemDataManager> {
 public:
  using Items = OrderedMap<int32_t, Data::PlayerItem>;  // by id

  ItemDataManager();
  Task<> Setup();

  OrderedMap<ItemTabKind, Items> itemDic;

 private:
  /// All spheres and orbs that there are, as if the player had none.
  void CreateItemDic();
  void ItemDistributes();
};

}  // namespace Tessmoor::Rix::Item
