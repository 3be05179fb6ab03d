#include "unit/Types.h"

#include "unit/ArmsListObject.h"
#include "unit/ItemManager.h"
#include "unit/ItemNode.h"
#include "unit/ItemTab.h"
#include "unit/UnitAndArmsObject.h"
#include "unit/UnitDataManager.h"
#include "unit/UnitListObject.h"
#include "unit/UnitManager.h"

namespace Tessmoor::Rix {

void RegisterUnitTypes() {
  Types::Add<Item::ItemController>("Item.ItemController");
  Types::Add<Item::ItemDataManager>("Item.ItemDataManager");
  Types::Add<Item::ItemManager>("Item.ItemManager");
  Types::Add<Item::ItemNode>("Item.ItemNode");
  Types::Add<Item::ItemObject>("Item.ItemObject");
  Types::Add<Item::OrbTab>("Item.OrbTab");
  Types::Add<Item::OtherTab>("Item.OtherTab");
  Types::Add<Item::PieceTab>("Item.PieceTab");
  Types::Add<Item::SphereTab>("Item.SphereTab");
  Types::Add<Unit::ArmsListObject>("Unit.ArmsListObject");
  Types::Add<Unit::UnitAndArmsObject>("Unit.UnitAndArmsObject");
  Types::Add<Unit::UnitController>("Unit.UnitController");
  Types::Add<Unit::UnitDataManager>("Unit.UnitDataManager");
  Types::Add<Unit::UnitListObject>("Unit.UnitListObject");
  Types::Add<Unit::UnitManager>("Unit.UnitManager");
}

}  // namespace Tessmoor::Rix
