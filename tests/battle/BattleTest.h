#pragma once
// A battle without a window: the managers, an open field of 10 x 7 and units made in a line.
#include "base/Random.h"
#include "battle/events/EventBase.h"
#include "battle/model/BattleException.h"
#include "core/master/MasterDataManager.h"
#include "tests/battle/BattleManagers.h"

namespace Tessmoor::Rix::Battle {

class BattleStateManager;

struct Stats {
  int32_t hp = 1000, patk = 100, pdef = 100, matk = 100, mdef = 100, agi = 100, move = 3;
};

class BattleTest : public testing::Test {
 protected:
  World world;
  MasterDataManager& tables = Node::Make("MasterDataManager").Add<MasterDataManager>();
  BattleManagers managers;
  BattleEntityManager& entities = managers.entities;
  BattleManager& battle = managers.battle;
  BattleFieldManager& field = managers.field;
  BattleUnitManager& units = managers.units;
  BattleAnimationManager& scenarios = managers.scenarios;
  /// What the battle's checks of itself have found.
  std::vector<std::string> reports;

  BattleTest() {
    Random::Seed(1);
    BattleException::listener = [this](const std::string& message) { reports.push_back(message); };
    MakeMap({10, 7});
  }
  ~BattleTest() override { BattleException::listener = nullptr; }

  void MakeMap(Vec2 size, Cells obstacles = {}) { field.Start(field.MapInit(size, std::move(obstacles))); }

  /// An alive unit. Players are called P1, P2 and so on, enemies E1, E2. `skills` are the normal attack, the two
  /// special skills and the secret one.
  BattleUnit& AddUnit(UnitType side, Vec2 pos, Stats stats = {}, std::vector<Data::ActiveSkill> skills = {}) {
    auto unit = std::make_shared<BattleUnit>();
    unit->uniqueTag = (side == UnitType::Player ? "P" : "E") + std::to_string(units.CountUnit(side) + 1);
    unit->hp = stats.hp;
    unit->patk = stats.patk;
    unit->pdef = stats.pdef;
    unit->matk = stats.matk;
    unit->mdef = stats.mdef;
    unit->agi = stats.agi;
    unit->move = stats.move;
    unit->activeSkills = std::move(skills);
    EXPECT_TRUE(unit->Init(side, {1, 1}, false));
    unit->SetUnitState(UnitState::Alive);
    unit->leaveTurnNum() = -1;
    field.UpdateUnitPos(pos, unit->UniqueTag());
    battle.AddWaitData(unit->UniqueTag(), unit->Agi());
    units.AddUnitList(unit);
    return *unit;
  }
  BattleUnit& Player(Vec2 pos = {1, 3}, Stats stats = {}) { return AddUnit(UnitType::Player, pos, stats); }
  BattleUnit& Enemy(Vec2 pos = {8, 3}, Stats stats = {}) { return AddUnit(UnitType::Enemy, pos, stats); }

  /// Puts an event on the unit at once. The last one of its id, or null.
  EventBase* Attach(BattleUnit& unit, EventId id, EventParam param = {}, BattleUnit* linkedUnit = nullptr) {
    ReserveEventData data{.id = id, .eventParam = std::move(param), .linkedUnit = linkedUnit};
    unit.AttachEventForce(std::make_shared<ReserveEventData>(std::move(data)), nullptr, 100);
    auto events = unit.GetEventArray(id);
    return events.empty() ? nullptr : events.back().get();
  }

  // A turn by the game's own steps, up to where it would be shown.
  /// Makes it the unit's turn. No command is chosen yet.
  void BeginTurn(BattleUnit& unit);
  /// The acting unit uses a skill of its own on the targets. Damage and heals become real; the turn's end is to come.
  void Use(RixDef::Skill::Kind kind, const Units& targets);
  /// The rest of the turn: also the chosen command, unless `Use` has carried it out.
  void EndTurn();
  void TakeTurn(BattleUnit& unit) {
    BeginTurn(unit);
    EndTurn();
  }

 private:
  BattleStateManager& Machine();

  BattleStateManager* m_Machine = nullptr;
  bool m_IsCommandDone = false;
};

}  // namespace Tessmoor::Rix::Battle
