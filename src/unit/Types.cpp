/*
 * Registers the component types of the unit box, the item box and the arms dialogs under text
 * names. The names follow the namespaces below Tessmoor::Rix, so that Item::OrbTab becomes
 * "Item.OrbTab".
 */
#include "unit/Types.h"

#include "unit/ItemManager.h"
#include "unit/ItemNode.h"
#include "unit/ItemTab.h"
#include "unit/UnitAndArmsObject.h"
#include "unit/UnitDataManager.h"
#include "unit/UnitListObject.h"
#include "unit/UnitManager.h"
#include "unit/arms/ArmsAnimation.h"
#include "unit/arms/ArmsDetailModal.h"
#include "unit/arms/ArmsEffectView.h"
#include "unit/arms/ArmsEquipUnitType.h"
#include "unit/arms/ArmsListObject.h"
#include "unit/arms/ArmsModals.h"
#include "unit/arms/ArmsSelectableListView.h"

namespace Tessmoor::Rix {

// Shared bases are left out: SortedSheet is abstract, and ItemTab can't be made without a kind. A
// new component that is to be found by name needs a line here.
void RegisterUnitTypes() {
  Types::Add<Arms::ArmsDetailModal>("Arms.ArmsDetailModal");
  Types::Add<Item::ItemController>("Item.ItemController");
  Types::Add<Item::ItemDataManager>("Item.ItemDataManager");
  Types::Add<Item::ItemManager>("Item.ItemManager");
  Types::Add<Item::ItemNode>("Item.ItemNode");
  Types::Add<Item::ItemObject>("Item.ItemObject");
  // The four tabs are aliases of one template, but each is a type of its own and so gets its own
  // name.
  Types::Add<Item::OrbTab>("Item.OrbTab");
  Types::Add<Item::OtherTab>("Item.OtherTab");
  Types::Add<Item::PieceTab>("Item.PieceTab");
  Types::Add<Item::SphereTab>("Item.SphereTab");
  // The name is plain text, so renaming the class doesn't change it; keep the two in step by hand.
  Types::Add<UI::Arms::ArmsAnimation>("UI.Arms.ArmsAnimation");
  Types::Add<UI::Arms::ArmsEffectView>("UI.Arms.ArmsEffectView");
  Types::Add<UI::Arms::ArmsEquipUnitType>("UI.Arms.ArmsEquipUnitType");
  Types::Add<UI::Arms::ArmsSelectableListView>("UI.Arms.ArmsSelectableListView");
  Types::Add<Unit::ArmsEvolveConfModal>("Unit.ArmsEvolveConfModal");
  Types::Add<Unit::ArmsListObject>("Unit.ArmsListObject");
  Types::Add<Unit::ArmsSellConfModal>("Unit.ArmsSellConfModal");
  Types::Add<Unit::ArmsSellResultModal>("Unit.ArmsSellResultModal");
  Types::Add<Unit::UnitAndArmsObject>("Unit.UnitAndArmsObject");
  Types::Add<Unit::UnitController>("Unit.UnitController");
  Types::Add<Unit::UnitDataManager>("Unit.UnitDataManager");
  Types::Add<Unit::UnitListObject>("Unit.UnitListObject");
  Types::Add<Unit::UnitManager>("Unit.UnitManager");
}

}  // namespace Tessmoor::Rix
