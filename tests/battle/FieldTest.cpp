/*
 * Checks the field's geometry and who may stand where: distances, rings and ranges, free cells,
 * reachable cells, knock-back and map chips. The fixture gives a 10 x 7 map, which some tests
 * replace through MakeMap; units put on it register their cell with the field. Many expectations
 * fix the order of the cells and not just the set, since ElementsAre compares position by
 * position.
 */
#include "BattleTest.h"
#include "battle/skills/SkillFunc.h"

namespace Tessmoor::Rix::Battle {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Field = BattleFieldManager;

class FieldTest : public BattleTest {};

TEST_F(FieldTest, TheMapEndsWhereItsSizeSays) {
  EXPECT_FALSE(field.IsPosFieldOut({9, 6}));
  for (Vec2 pos : {Vec2{10, 6}, {9, 7}, {-1, 0}, RixDef::Battle::kFieldOutPos}) EXPECT_TRUE(field.IsPosFieldOut(pos));
  // The longest way, corner to corner: 9 + 6.
  EXPECT_EQ(field.mapBoxDistanceMax(), 15);
  MakeMap({6, 5});
  EXPECT_TRUE(field.IsPosFieldOut({6, 0}));
  EXPECT_EQ(field.GetMapchip({6, 0})->NowBase(), Mapchip::BaseKind::FieldOut);
  // These lists run past the last row, 4: here up to 6, below to 5.
  EXPECT_THAT(field.OddHorizonY(), ElementsAre(0, 2, 4, 6));
  EXPECT_THAT(field.EvenHorizonY(), ElementsAre(1, 3, 5));
  MakeMap({1, 7});  // a single column
  EXPECT_TRUE(field.IsPosFieldOut({0, 7}));
}

TEST_F(FieldTest, Distances) {
  EXPECT_EQ(Field::CalcBoxDistance({2, 3}, {5, 1}), 5);
  // The nearest cells count: from (0, 0) to (2, 1) it is 2 + 1.
  EXPECT_EQ(Field::CalcBoxDistance({0, 0}, {1, 1}, {2, 1}, {2, 2}), 3);
  EXPECT_EQ(Field::CalcBoxDistance({2, 1}, {2, 2}, {2, 2}, {1, 1}), 0);
  // Two areas of 2 x 2 are refused; above, one side is a single cell.
  EXPECT_THROW(Field::CalcBoxDistance({0, 0}, {2, 2}, {2, 1}, {2, 2}), std::invalid_argument);
  EXPECT_GT(Field::CalcBoxDistance({0, 0}, RixDef::Battle::kFieldOutPos), 1000);
  EXPECT_TRUE(Field::existFieldObjArea({0, 0}, {2, 2}, {1, 1}, {2, 2}));
  EXPECT_FALSE(Field::existFieldObjArea({0, 0}, {2, 2}, {2, 0}, {2, 2}));
  EXPECT_THAT(Field::GetTargeIdxInRange(1, {0, 0}, {{1, 1}, {1, 0}, Field::kFiledOutPos}), ElementsAre(1));
}

TEST_F(FieldTest, WhoStandsOnACell) {
  MakeMap({10, 7}, {{5, 5}});
  BattleUnit& unit = Player({2, 3});
  EXPECT_EQ(field.GetFieldUnit({2, 3}), &unit);
  EXPECT_FALSE(field.IsEmptyPos({5, 5}));
  EXPECT_TRUE(field.IsEmptyPos({5, 4}));
  unit.SetUnitState(UnitState::Revive);
  // A unit about to revive keeps its cell, though it isn't alive; a dead one frees it but is still
  // found by getUnitByPos.
  EXPECT_FALSE(field.IsEmptyPos({2, 3}));
  EXPECT_EQ(field.GetAliveUnitByPos({2, 3}), nullptr);
  unit.SetUnitState(UnitState::Dead);
  EXPECT_TRUE(field.IsEmptyPos({2, 3}));
  EXPECT_EQ(field.getUnitByPos({2, 3}), Units{&unit});
  EXPECT_EQ(field.GetUnitPos("nobody"), (Vec2{-1, -1}));
}

TEST_F(FieldTest, RingsComeColumnByColumn) {
  // A ring holds the cells at exactly this distance and takes y downwards in a column; the diamond
  // takes it upwards and includes the centre, but is empty for 0.
  EXPECT_THAT(field.GetDonutPos({4, 3}, 1), ElementsAre(Vec2{3, 3}, Vec2{4, 4}, Vec2{4, 2}, Vec2{5, 3}));
  EXPECT_THAT(field.GetDonutPos({0, 0}, 2), ElementsAre(Vec2{0, 2}, Vec2{1, 1}, Vec2{2, 0}));
  EXPECT_THAT(field.GetDiamondPos({4, 3}, 1), ElementsAre(Vec2{3, 3}, Vec2{4, 2}, Vec2{4, 3}, Vec2{4, 4}, Vec2{5, 3}));
  EXPECT_THAT(field.GetDiamondPos({4, 3}, 0), IsEmpty());
}

TEST_F(FieldTest, RangesOfSkillsHaveTheirOrder) {
  Cells cells;
  SkillFunc::GetPosInRange(true, cells, {4, 3}, {1, 1}, 2);
  // The arms come first, each from the centre outwards: towards x - 1, y + 1, x + 1 and y - 1. The
  // diagonal cells follow, and the centre is last.
  EXPECT_THAT(cells, ElementsAre(Vec2{3, 3}, Vec2{2, 3}, Vec2{4, 4}, Vec2{4, 5}, Vec2{5, 3}, Vec2{6, 3}, Vec2{4, 2},
                                 Vec2{4, 1}, Vec2{3, 2}, Vec2{3, 4}, Vec2{5, 4}, Vec2{5, 2}, Vec2{4, 3}));
  // With a corner as the centre, cells off the map drop out.
  EXPECT_THAT(SkillFunc::GetAttackRangePos({0, 0}, {1, 1}, TargetKind::EnemySingle, 2),
              ElementsAre(Vec2{0, 1}, Vec2{0, 2}, Vec2{1, 0}, Vec2{2, 0}, Vec2{1, 1}));
  EXPECT_THAT(SkillFunc::GetAttackRangePos({4, 3}, {1, 1}, TargetKind::EnemyArea, 2), IsEmpty());
  EXPECT_THAT(reports, ElementsAre("0 < attackRange(=2)"));

  BattleUnit& unit = Player({4, 3});
  BattleUnit& enemy = Enemy({3, 3});
  EXPECT_THAT(field.GetActiveSkillImapctRange({4, 3}, unit, {&enemy}, TargetKind::EnemyArea, 1),
              ElementsAre(Vec2{3, 3}, Vec2{4, 4}, Vec2{5, 3}, Vec2{4, 2}));
}

TEST_F(FieldTest, UnitsAppearOnTheNearestFreeCell) {
  EXPECT_EQ(field.GetPopPos({4, 3}), (Vec2{4, 3}));
  Player({4, 3});
  EXPECT_EQ(field.GetPopPos({4, 3}), (Vec2{3, 3}));
  Player({3, 3});
  EXPECT_EQ(field.GetPopPos({4, 3}), (Vec2{4, 4}));
  // No cell is free, so the wanted one comes back.
  MakeMap({1, 1}, {{0, 0}});
  EXPECT_EQ(field.GetPopPos({0, 0}), (Vec2{0, 0}));
}

TEST_F(FieldTest, RivalsBlockTheWayAndAlliesDont) {
  BattleUnit& unit = AddUnit(UnitType::Player, {2, 2}, {.move = 2});
  Player({3, 2});
  Enemy({2, 3});
  Cells cells = field.GetMovablePos(unit);
  // (3, 2) is missing because an ally stands there, yet (4, 2) is reached through it.
  EXPECT_THAT(cells, ElementsAre(Vec2{2, 2}, Vec2{1, 2}, Vec2{0, 2}, Vec2{1, 1}, Vec2{1, 3}, Vec2{4, 2}, Vec2{3, 1},
                                 Vec2{3, 3}, Vec2{2, 1}, Vec2{2, 0}));
  // From afar the unit's own cell isn't the first.
  EXPECT_EQ(field.GetMovablePos({7, 5}, unit)[0], (Vec2{7, 5}));

  BattleUnit& corner = AddUnit(UnitType::Player, {9, 6}, {.move = 9});
  Enemy({8, 6});
  Enemy({9, 5});
  EXPECT_THAT(field.GetMovablePos(corner), ElementsAre(Vec2{9, 6}));
}

TEST_F(FieldTest, AWideMoveIsStillQuick) {
  BattleUnit& unit = AddUnit(UnitType::Player, {0, 0}, {.move = 40});
  // All 10 x 7 cells. Trying four ways at each of 40 steps would never finish, so the search must
  // not walk every path.
  EXPECT_EQ(field.GetMovablePos(unit).size(), 70);
}

TEST_F(FieldTest, KnockedBackUnitsFlyToTheBorder) {
  struct {
    // They fly along the line from the centre through their cell: from (2, 2) over (3, 3) the last
    // cell is (6, 6), as y ends at 6. On the centre itself there is no direction, so the unit
    // stays.
    Vec2 center, pos, landing;
  } cases[] = {{{2, 3}, {4, 3}, {9, 3}}, {{2, 2}, {3, 3}, {6, 6}}, {{4, 3}, {4, 1}, {4, 0}}, {{4, 3}, {4, 3}, {4, 3}}};
  BattleUnit& enemy = Enemy();
  for (auto [center, pos, landing] : cases) {
    field.TurnStartInit();
    field.UpdateUnitPos(pos, "E1");
    field.SetThrustAwayCenter(center);
    field.ThrustAwayAdd({&enemy, &enemy});
    field.ThrustAway(0.1f);
    EXPECT_EQ(field.GetUnitPos(enemy), landing);
  }
}

TEST_F(FieldTest, KnockedBackUnitsQueueAtTheBorder) {
  BattleUnit& nearer = Enemy({3, 3});
  BattleUnit& farther = Enemy({5, 3});
  BattleUnit& spared = Enemy({2, 4});
  BattleUnit& rising = Enemy({6, 3});  // has fallen to the hit, and comes back at the turn's end
  rising.SetUnitState(UnitState::Revive);
  field.SetThrustAwayCenter({2, 3});
  field.ThrustAwayAdd({&nearer, &farther, &spared, &rising});
  field.ThrustAwayRemove({&spared});
  field.ThrustAway(0);
  // The farthest lands first and the others line up behind: 9, 8, 7, whatever the order of adding.
  EXPECT_EQ(field.GetUnitPos(rising), (Vec2{9, 3}));
  EXPECT_EQ(field.GetUnitPos(farther), (Vec2{8, 3}));
  EXPECT_EQ(field.GetUnitPos(nearer), (Vec2{7, 3}));
  EXPECT_EQ(field.GetUnitPos(spared), (Vec2{2, 4}));
}

TEST_F(FieldTest, ChipsKeepObstaclesAndOneMapEffect) {
  using BaseKind = Mapchip::BaseKind;
  field.ChangeMapchipBaseForce({1, 1}, BaseKind::Obstacle, false);
  field.ChangeMapchipBase({1, 1}, BaseKind::Move, false);
  field.ChangeMapchipBase({2, 1}, BaseKind::Move, false);
  EXPECT_FALSE(field.IsMoveRange({1, 1}));
  EXPECT_TRUE(field.IsMoveRange({2, 1}));
  field.ResetMapchip(false);
  EXPECT_FALSE(field.IsMoveRange({2, 1}));

  MapchipEffect effect(MapchipEffect::Kind::Heal, nullptr);
  field.AddMapEffect({2, 1}, effect);
  // Off the map, so it is ignored and the count stays 1.
  field.AddMapEffect({20, 1}, effect);
  EXPECT_THROW(field.AddMapEffect({2, 1}, effect), std::logic_error);
  EXPECT_EQ(field.GetMapEffectNum(), 1);
  field.RemoveMapEffect({2, 1});
  EXPECT_EQ(field.GetMapEffectNum(), 0);
}

TEST_F(FieldTest, MovableCellsComeInTheOrderOfTheFullWalk) {
  MakeMap({10, 7}, {{5, 4}, {2, 2}});
  BattleUnit& unit = Player({4, 3});
  Player({3, 3});
  Enemy({4, 1});
  Cells cells;
  std::function<void(Vec2, int)> walk = [&](Vec2 pos, int move) {
    if (move < 0 || field.IsPosFieldOut(pos) || field.IsObstaclePos(pos) || pos == Vec2{4, 1}) return;
    // An ally's cell is passed but not listed. Cells met again are still walked from, as a later
    // path may arrive with more moves left.
    if (pos != Vec2{3, 3} && !std::ranges::count(cells, pos)) cells.push_back(pos);
    for (Vec2 step : {Vec2{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) walk(pos + step, move - 1);
  };
  for (int move = 0; move <= 5; ++move) {
    cells.clear();
    walk({4, 3}, move);
    unit.SetNoResetValueMove(move);
    EXPECT_EQ(field.GetMovablePos(unit), cells) << move;
  }
}

TEST_F(FieldTest, NoMoveIsLongEnoughToPassRivalsAndObstacles) {
  MakeMap({3, 2}, {{1, 0}});
  // The obstacle and the rival close off column 0 between them.
  BattleUnit& unit = Player({0, 0}, {.move = 30});
  Enemy({1, 1});
  EXPECT_THAT(field.GetMovablePos(unit), ElementsAre(Vec2{0, 0}, Vec2{0, 1}));
}

TEST_F(FieldTest, NobodyIsPutOffTheMap) {
  MakeMap({6, 5});
  EXPECT_FALSE(field.IsEmptyPos({6, 2}));
  EXPECT_EQ(field.GetPopPos({8, 2}), (Vec2{5, 2}));
  Player({0, 0});
  EXPECT_EQ(field.GetPopPos(RixDef::Battle::kFieldOutPos), (Vec2{0, 1}));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
