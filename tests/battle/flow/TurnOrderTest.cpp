// Whose turn it is, who enters later, when a battle is over, and what is told of it.
#include "battle/events/RateModifiers.h"
#include "tests/battle/BattleTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Skill::Kind;
using testing::ElementsAre;
using testing::IsEmpty;

// The tests call the steps of a turn on the battle manager themselves, without scenes or waiting.
// Adding a unit also puts it in the wait list, with a wait that shrinks as its agility grows.
class TurnOrderTest : public BattleTest {
 protected:
  static Data::ActiveSkill SkillOf(int32_t weight) {
    Data::ActiveSkill skill;
    skill.id = 1;
    skill.category = 1;
    skill.targetKind = int32_t(TargetKind::EnemySingle);
    skill.skillType = 1000102;
    skill.weight = weight;
    skill.levelEffects = {{1, {}, ""}};
    skill.lv = 1;
    return skill;
  }
  BattleUnit& Unit(UnitType side, int32_t agi, int32_t weight = 200) {
    // The number of units so far is the x position, so that no two share a cell.
    BattleUnit& unit = AddUnit(side, {float(units.GetAllUnits().size()), 0}, {.agi = agi}, {SkillOf(weight)});
    unit.RegisterSkill(SkillParam::Owner::Main, Kind::ActiveNormal, unit.GetActiveSkill(Kind::ActiveNormal), 1);
    return unit;
  }
  std::string Order() {
    std::string order;
    for (const WaitData& wait : battle.GetWaitAllData())
      order += wait.UniqueTag + ":" + std::to_string(wait.Value) + " ";
    return order;
  }
  // After sorting, the first entry is the active unit. Its wait has to be added to the total
  // before the subtraction, which takes it from all entries and leaves the first at 0; the other
  // way round the total would never grow.
  std::string Sort() {
    battle.SortWaitList();
    battle.AddTotalWait(battle.GetActiveUnitWaitData().Value);
    battle.SubtractionWaitList();
    return Order();
  }
  // The command must be set first, because its weight is part of the wait that the active unit
  // gets.
  std::string After(Kind command) {
    battle.SetSelectedCommandSkill(command);
    battle.AddWaitForActiveUnit();
    return Sort();
  }
};

TEST_F(TurnOrderTest, HeavyActionsAndSlowUnitsWaitLonger) {
  Unit(UnitType::Player, 100);
  Unit(UnitType::Player, 50);
  Unit(UnitType::Player, 0);
  EXPECT_EQ(Sort(), "P1:0 P2:50 P3:100 ");
  // An action costs 1000 less the agility plus the weight of the skill. P1 gets 1000 - 100 + 200 =
  // 1100, and the 50 that P2 still had to wait are then taken from everyone.
  EXPECT_EQ(After(Kind::ActiveNormal), "P2:0 P3:50 P1:1050 ");
  // No command has no weight: P2 gets 1000 - 50 = 950, less the 50 of P3, which is next.
  EXPECT_EQ(After(Kind::None), "P3:0 P2:900 P1:1000 ");
  // The 900 is the wait P1 started with, 1000 less its agility of 100.
  EXPECT_EQ(entities.EntityData().battleSystem.totalWait, 900 + 50 + 50);
  battle.GetWaitData("P3")->IsReomve = true;
  battle.RemoveWaitData();
  EXPECT_EQ(battle.ActiveUnit()->UniqueTag(), "P2");
}

TEST_F(TurnOrderTest, EventsLightenTheCommand) {
  BattleUnit& unit = Unit(UnitType::Player, 60, 150);
  battle.SetSelectedCommandSkill(Kind::ActiveNormal);
  EXPECT_EQ(battle.CalcActiveUnitAddWait(), 1090);
  Attach(unit, EventId::OTH_ReduceRecastUp, OTH_ReduceRecastUp::Param::Create(9, 10));
  Attach(unit, EventId::OTH_ReduceRecastUp, OTH_ReduceRecastUp::Param::Create(9, 10));
  // The two events multiply, and the fraction is dropped: 1000 - 60 + 121 = 1061.
  EXPECT_EQ(battle.CalcActiveUnitAddWait(), 1061) << "150 x 0.9 x 0.9 is 121.5";
}

TEST_F(TurnOrderTest, EqualWaitsGoByTagAsPeopleSortThem) {
  // Digits come before letters, case doesn't count, and a hyphen matters only between tags that
  // are otherwise equal. Sorting by bytes would give 10 A1 C a-2 a2 b instead.
  for (const char* tag : {"b", "C", "a-2", "A1", "10", "a2"}) battle.AddWaitData(tag, 0);
  battle.SortWaitList();
  std::string order;
  for (const WaitData& wait : battle.GetWaitAllData()) order += wait.UniqueTag + " ";
  EXPECT_EQ(order, "10 A1 a2 a-2 b C ");
}

TEST_F(TurnOrderTest, EnemiesEnterWhenTheOthersHaveFallen) {
  std::vector<EnemyAppearance> appearances;
  // The first two enter at once. The third names 2 and 1 and comes when one of them has fallen,
  // the fourth names the same two and waits for both. The fifth names nobody and doesn't enter
  // here.
  const std::pair<int, const char*> plans[] = {{0, ""}, {0, ""}, {1, "2,1"}, {2, "1,2"}, {1, ""}};
  for (int i = 0; i < 5; ++i) {
    BattleUnit& enemy = Enemy({float(i), 1});
    enemy.SetUnitState(UnitState::Ready);
    enemy.tUnitId = std::to_string(i + 1);
    appearances.push_back({enemy.tUnitId, plans[i].first, plans[i].second, {float(i), 1}});
  }
  // Adding the enemies has filled the list. It is emptied so that the count at the end covers just
  // those who entered.
  entities.EntityData().battleSystem.waitList.clear();
  // Plays the part of the scene that brings the units in: it makes them alive and empties the
  // list, so that the next call returns newcomers only.
  const auto enter = [&] {
    std::string entered;
    for (const SortieData& data : units.GetSortieAllData()) {
      entered += data.uniqueTag;
      units.GetUnit(data.uniqueTag)->SetUnitState(UnitState::Alive);
    }
    units.ClearSortieData();
    return entered;
  };
  // A fall is handled in two steps. The trigger leaves the sortie list empty, and resolving fills
  // it.
  const auto fall = [&](const char* tag) {
    units.GetUnit(tag)->SetUnitState(UnitState::Dead);
    battle.TriggerEnemyAppearance();
    EXPECT_THAT(units.GetSortieAllData(), IsEmpty()) << "only when the fallen have been shown";
    battle.ResolveEnemyAppearance();
    return enter();
  };
  battle.SetEnemyAppearanceData(appearances);
  battle.InitEnemyAppearance();
  EXPECT_EQ(enter(), "E1E2");
  EXPECT_EQ(fall("E1"), "E3");
  EXPECT_EQ(fall("E2"), "E4");
  EXPECT_EQ(fall("E3"), "");
  // E1 to E4 have an entry each. The fallen keep theirs, and E5 has none.
  EXPECT_EQ(battle.GetWaitAllData().size(), 4);
  EXPECT_THAT(reports, IsEmpty());
}

TEST_F(TurnOrderTest, HowABattleStands) {
  using S = UnitState;
  struct Case {
    const char* what;
    S player, enemy, other;
    bool isEnemyStone;
    int32_t clearConditional;
    bool isWin, isLose;
  };
  BattleUnit &player = Player({1, 1}), &enemy = Enemy({5, 1}), &other = Enemy({6, 1});
  // Units that are ready or rising again keep a battle open, while the escaped count as gone. With
  // a clear condition of 1 the stone decides alone: killing all isn't enough, and a latecomer
  // doesn't matter. Winning and losing can both be true, so a caller has to decide which it asks
  // first.
  for (const Case& c : {Case{"all stand", S::Alive, S::Alive, S::Alive, false, 0, false, false},
                        {"one is still to come", S::Alive, S::Dead, S::Ready, false, 0, false, false},
                        {"one rises again", S::Revive, S::Revive, S::Dead, false, 0, false, false},
                        {"one has fled", S::Alive, S::Dead, S::Escaped, false, 0, true, false},
                        {"only stone wins", S::Alive, S::Dead, S::Dead, false, 1, false, false},
                        {"stone, and one still to come", S::Alive, S::Alive, S::Ready, true, 1, true, false},
                        {"nobody is left", S::Dead, S::Dead, S::Dead, false, 0, true, true},
                        {"the player has fallen", S::Dead, S::Alive, S::Dead, false, 0, false, true}}) {
    player.SetUnitState(c.player);
    enemy.SetUnitState(c.enemy);
    other.SetUnitState(c.other);
    battle.clearConditional = c.clearConditional;
    if (c.isEnemyStone) Attach(enemy, EventId::DBF_Stone, {.stackNum = 9});
    EXPECT_EQ(battle.IsFulfillWin(), c.isWin) << c.what;
    EXPECT_EQ(battle.IsFulfillLose(), c.isLose) << c.what;
    // The units serve all rows, so the stone has to go before the next one.
    if (c.isEnemyStone) enemy.CancelEvent(CancelTiming::Released, enemy);
  }
}

TEST_F(TurnOrderTest, TheServerIsToldWhoDidWhat) {
  using RixDef::Battle::DamageKind;
  using E = Data::DamageAttribute::E;
  using SkillParam::UniqueKind;
  BattleUnit &player = Player(), &enemy = Enemy();
  Enemy({7, 3});
  // Each call stands for one action against both enemies, with one number for each.
  const auto hit = [&](const char* by, E attribute, std::vector<int32_t> damage) {
    battle.AddDamageLog(DamageKind::All, attribute, 1, by, {"E1", "E2"}, std::move(damage));
  };
  hit("P1", E::PatkNormal, {30, 20});
  hit("P1", E::MatkIgnoreDef, {70, 0});
  hit("P1", E::Fixed, {900, 0});
  hit("", E::None, {5, 0});
  hit("P1", E::PatkIgnoreDef, {40, 0});
  // Only E1 is told as dead, and once, though it was logged twice. E2 and P1 are in the log too,
  // but neither is in the state Dead.
  for (const char* dead : {"E2", "E1", "E1", "P1"}) battle.AddDeadLog("P1", {dead});
  enemy.SetUnitState(UnitState::Dead);
  for (auto kind : {UniqueKind::MainCommandNormal, UniqueKind::MainCommandNormal, UniqueKind::MainCoop}) {
    battle.AddSkillActiveLog(player, 1, kind);
  }
  battle.AddSkillActiveLog(enemy, 1, UniqueKind::MainAuto);
  // A resumed battle tells the same.
  battle.RegisterEventLog();
  battle.LinkEntitySystem();
  // The total is 30 + 20 + 70 + 900 + 40 = 1060. A maximum is that of a whole action, so 30 + 20
  // beats 40, and fixed damage counts for neither maximum. An automatic skill gives its user an
  // entry but raises no counter.
  EXPECT_EQ(ToJson(battle.ShapeResultLog()),
            R"({"dead_unit_unique_tag":["E1"],"applied_damage_list":[)"
            R"({"unique_tag":"P1","total_damage":1060,"patk_max_damage":50,"matk_max_damage":70},)"
            R"({"unique_tag":"","total_damage":5,"patk_max_damage":0,"matk_max_damage":0}],"usage_skill_count_list":[)"
            R"({"unique_tag":"P1","normal":2,"special1":0,"special2":0,"secret":0,"coop":1},)"
            R"({"unique_tag":"E1","normal":0,"special1":0,"special2":0,"secret":0,"coop":0}]})");
}

TEST_F(TurnOrderTest, EachDropCountsOnce) {
  battle.AddDropItem("E1", {.gil = 30, .mana = 5, .treasure = std::make_shared<EnemyDropItem::Treasure>()});
  battle.AddDropItem("E2", {.gil = 12});
  EXPECT_ANY_THROW(battle.AddDropItem("E1", {}));
  EXPECT_EQ(battle.GetDropItem("E3"), nullptr);
  // E1 is received twice, yet its 30 gil count once: 30 + 12 = 42.
  for (const char* tag : {"E1", "E2", "E1"}) battle.AddReceivedItem(tag, *battle.GetDropItem(tag));
  EXPECT_EQ(battle.GetReceivedGil(), 42);
  EXPECT_EQ(battle.GetReceivedMana(), 5);
  EXPECT_EQ(battle.GetReceivedTreasureNum(), 1);
  battle.TurnStartInit();
  // A new turn forgets what was received just now but keeps the sums.
  EXPECT_EQ(battle.GetNowReceivedItem("E1"), nullptr);
  EXPECT_EQ(battle.GetReceivedGil(), 42);
}

TEST_F(TurnOrderTest, EntriesThatAreEqualKeepTheirOrder) {
  auto& waitList = entities.EntityData().battleSystem.waitList;
  // All tags and waits are equal, so the flags of the first 20 show whether the order was kept. An
  // unstable sort can leave a short list in order by chance, hence 40 entries.
  for (int i = 0; i < 40; ++i) waitList.push_back({"P1", 5, i < 20});  // a revived unit stands twice in the list
  battle.SortWaitList();
  EXPECT_TRUE(std::ranges::is_partitioned(waitList, &WaitData::IsReomve));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
