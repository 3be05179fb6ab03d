#pragma once
// Widgets on a sheet, and combatants for them to show.
#include "battle/events/EventBase.h"
#include "tests/battle/BattleTest.h"
#include "tests/ui/Widgets.h"

namespace Tessmoor::Rix::Battle {

class BattleWidgetTest : public WidgetTest {
 protected:
  BattleWidgetTest() {
    BattleException::listener = [this](const std::string& message) { reports.push_back(message); };
  }
  ~BattleWidgetTest() override { BattleException::listener = nullptr; }

  /// With the face of one of the start account's units.
  std::shared_ptr<BattleUnit> Combatant(UnitType side, size_t face = 0) {
    auto unit = std::make_shared<BattleUnit>();
    static_cast<Data::Unit&>(*unit) = *Unit(face);
    unit->uniqueTag = Fill("U{0}", managers.units.GetAllUnits().size());
    EXPECT_TRUE(unit->Init(side, {1, 1}, false));
    unit->SetUnitState(UnitState::Alive);
    managers.battle.AddWaitData(unit->UniqueTag(), unit->Agi());
    managers.units.AddUnitList(unit);
    return unit;
  }

  BattleManagers managers;
  std::vector<std::string> reports;
};

}  // namespace Tessmoor::Rix::Battle
