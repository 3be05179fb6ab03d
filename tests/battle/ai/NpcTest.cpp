/*
 * Follows an NPC's decision from the path search up to the chosen command, target and cell. The
 * path tests call the manager directly and read GetResultPath; the others mostly go through Decide
 * and read the selected values. Judging doesn't move the unit, so several decisions in one test
 * start from the same cell. The maps are small enough to count the steps by hand.
 */
#include "AiTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Way = AstarAlgorithm::Result::Kind;

TEST_F(AiTest, CategoriesCarryRoleAndPersonality) {
  using namespace BattleNpcParam;
  using RixDef::Unit::Role;
  EXPECT_EQ(CalcCategory(Role::Heal, Personality::Careful), Category::Heal_Careful);
  // A missing half makes the whole category None.
  EXPECT_EQ(CalcCategory(Role::Heal, Personality::None), Category::None);
  EXPECT_EQ(CalcPersonality(Category::PatkFar_Fearful), Personality::Fearful);
  EXPECT_EQ(CalcPersonality(Category::None), Personality::None);
}

TEST_F(AiTest, WaysLeadRoundObstaclesAndPassRivals) {
  MakeMap({5, 3}, {{2, 0}, {2, 1}});
  npcs.AstarAlgorithmInit();
  BattleUnit& unit = Player({0, 1});
  npcs.CalcPath(false, unit, {1, 1}, {3, 1});
  EXPECT_EQ(npcs.GetResultPath().kind, Way::Reachable);
  // The path holds both the start and the goal, so four steps are five cells. The start is the one
  // passed in, not the unit's own cell (0, 1).
  EXPECT_THAT(npcs.GetResultPath().path, ElementsAre(Vec2{1, 1}, Vec2{1, 2}, Vec2{2, 2}, Vec2{3, 2}, Vec2{3, 1}));
  npcs.CalcPath(false, unit, {1, 1}, {1, 1});
  EXPECT_THAT(npcs.GetResultPath().path, ElementsAre(Vec2{1, 1}));

  BattleUnit& inTheGap = Enemy({2, 2});
  // The flag makes units of one's own side block the way, while rivals can be passed even with it.
  // The unit in the gap changes sides below, and only then does the flag close the path.
  npcs.CalcPath(true, unit, {1, 1}, {3, 1});
  EXPECT_EQ(npcs.GetResultPath().path.size(), 5);
  inTheGap.unitType = UnitType::Player;
  npcs.CalcPath(false, unit, {1, 1}, {3, 1});
  EXPECT_EQ(npcs.GetResultPath().path.size(), 5);
  npcs.CalcPath(true, unit, {1, 1}, {3, 1});
  EXPECT_EQ(npcs.GetResultPath().kind, Way::Unreachable);
  EXPECT_THAT(npcs.GetResultPath().path, IsEmpty());
  npcs.CalcPath(true, unit, {1, 1}, {2, 2});  // the goal itself may be taken
  EXPECT_EQ(npcs.GetResultPath().kind, Way::Reachable);
}

TEST_F(AiTest, ALongSearchTakesSeveralFrames) {
  MakeMap({10, 1});
  npcs.AstarAlgorithmInit();
  BattleUnit& unit = Player({0, 0});
  // Three rounds are needed for ten cells, 4 + 4 + 2. The first runs within Start, so one step
  // later eight are done and there is no result yet.
  npcs.Start(npcs.CalcPathPerFrame(false, unit, {0, 0}, {9, 0}, 3));  // ten cells, four a frame
  world.Step(0.1f);
  EXPECT_EQ(npcs.GetResultPath().kind, Way::None);
  world.Step(0.1f);
  EXPECT_EQ(npcs.GetResultPath().path.size(), 10);
}

TEST_F(AiTest, ActionsHaveAnOrderOfPriority) {
  const auto attack = [](Id id) { return Skill(id, TargetKind::EnemySingle, 2); };
  // The five skills fill the slots in order: normal, two special, secret and cooperation. Each
  // expectation below takes away the reason for the choice before it, so the order of these steps
  // is the order of priority.
  BattleUnit& unit = AddNpc(UnitType::Player, {1, 3}, {.patk = 300},
                            {attack(Id::None), attack(Id::AttackSingle), attack(Id::AttackSingle),
                             attack(Id::AttackSingle), attack(Id::CoopAttackSingle)});
  unit.activeSkills[3].recast = 100;
  BattleUnit& enemy = Enemy({4, 3}, {.hp = 10000});
  BattleUnit& dying = Enemy({4, 4}, {.hp = 20});
  auto expect = [&](Kind command, const BattleUnit& target) {
    Decide(unit);
    EXPECT_EQ(npcs.GetSelectedCommand(), command) << Name(command);
    EXPECT_EQ(npcs.GetSelectedTargetUnit(), &target) << Name(command);
    EXPECT_EQ(npcs.GetSelectedTargetPos(), field.GetUnitPos(target));
    EXPECT_LE(BattleFieldManager::CalcBoxDistance(npcs.GetSelectedMovePos(), field.GetUnitPos(target)), 2);
  };
  using enum Kind;
  unit.SetCurrentHp(200);  // weak enough to call its partner
  unit.AddSecretGaugeDirect(100);
  // A kill with the plain attack goes before everything else, even though the cooperation and
  // secret skills are ready too.
  expect(ActiveNormal, dying);
  dying.Damage(RixDef::Battle::DamageKind::Other, 20);
  expect(Coop, enemy);
  unit.SetCurrentHp(1000);
  expect(ActiveSecret, enemy);
  unit.ResetSecretGauge();
  expect(ActiveSpecial2, enemy);
  // Emptying the charge has an effect only on a skill with a recast to wait for, so both get one
  // first.
  unit.activeSkills[2].recast = unit.activeSkills[1].recast = 2;
  unit.EmptySkillRecast(ActiveSpecial2);
  expect(ActiveSpecial1, enemy);
  unit.EmptySkillRecast(ActiveSpecial1);
  expect(ActiveNormal, enemy);

  field.UpdateUnitPos({9, 3}, enemy.UniqueTag());
  Decide(unit);
  EXPECT_EQ(npcs.GetSelectedCommand(), None);
  // From (1, 3) three steps lead to (4, 3), still five cells from the enemy and beyond the range
  // of 2. The unit walks closer without a command, and the target stays unset: no unit, and a
  // position outside the field.
  EXPECT_EQ(npcs.GetSelectedMovePos(), (Vec2{4, 3}));
  EXPECT_EQ(npcs.GetSelectedTargetUnit(), nullptr);
  EXPECT_TRUE(field.IsPosFieldOut(npcs.GetSelectedTargetPos()));
}

TEST_F(AiTest, NormalAttacksChooseTheirTarget) {
  BattleUnit& unit = AddNpc(UnitType::Player, {4, 3}, {.patk = 200}, {Skill(Id::None, TargetKind::EnemySingle, 3)});
  struct Target {
    int32_t hp, lv;
  };
  // The second case has levels 1 and 9 and still takes the first enemy, so the level breaks ties
  // only where neither would fall.
  struct {
    Target a, b;
    std::string_view chosen;
  } cases[] = {{{30, 1}, {20, 1}, "E1"},       // both would fall: the one with more HP
               {{20, 1}, {20, 9}, "E1"},       // the first of equal ones
               {{5000, 1}, {4000, 1}, "E2"},   // none would fall: the weaker
               {{5000, 1}, {5000, 9}, "E2"}};  // and the higher level
  BattleUnit& a = Enemy({5, 3}, {.hp = 5000});
  BattleUnit& b = Enemy({5, 4}, {.hp = 5000});
  // The same two enemies serve every case. Both have a maximum of 5000, so a case differs from the
  // next in current HP and level alone.
  for (const auto& test : cases) {
    a.SetCurrentHp(test.a.hp);
    a.lv = test.a.lv;
    b.SetCurrentHp(test.b.hp);
    b.lv = test.b.lv;
    Decide(unit);
    EXPECT_EQ(npcs.GetSelectedTargetUnit()->UniqueTag(), test.chosen) << test.a.hp << " " << test.b.hp;
  }
}

TEST_F(AiTest, AUnitThatCantAttackWalksRoundItsAllies) {
  MakeMap({10, 3}, {{2, 2}, {2, 0}});
  npcs.AstarAlgorithmInit();
  BattleUnit& unit = AddNpc(UnitType::Player, {1, 1}, {.move = 1}, {});
  Enemy({8, 1});
  Enemy({9, 1});
  Decide(unit);
  EXPECT_EQ(npcs.GetSelectedMovePos(), (Vec2{2, 1}));
  Player({2, 1});
  Decide(unit);
  EXPECT_EQ(npcs.GetSelectedMovePos(), (Vec2{1, 1}));  // the only gap is taken
  MakeMap({10, 3}, {{2, 2}});
  npcs.AstarAlgorithmInit();
  Decide(unit);
  // With (2, 0) open the unit steps aside to (1, 0) to get round its ally, although this brings it
  // no nearer in a straight line.
  EXPECT_EQ(npcs.GetSelectedMovePos(), (Vec2{1, 0}));
}

TEST_F(AiTest, UnitsWithoutADecisionStay) {
  BattleUnit& unit = Player({3, 3});
  // The unit was never given to the NPC manager. Its turn must still yield a usable answer, its
  // own cell and no command.
  Decide(unit);
  EXPECT_EQ(npcs.GetSelectedMovePos(), (Vec2{3, 3}));
  EXPECT_EQ(npcs.GetSelectedCommand(), Kind::None);

  npcs.SetSelectedTargetPos({1, 1});
  // Setting the target from outside is reported in an ordinary battle. In the tutorial the
  // position is taken as given.
  EXPECT_EQ(reports.size(), 1);
  battle.battleType = RixDef::Battle::BattleType::Tutorial;
  npcs.SetSelectedTargetPos({2, 2});
  EXPECT_EQ(npcs.GetSelectedTargetPos(), (Vec2{2, 2}));
}

TEST_F(AiTest, SkillsNeedARuleForTheirSlot) {
  auto add = [&](size_t slot, Id id) {
    // The cooperation slot gets a valid rule first and the id under test is written last. An
    // exception can thus come only from the slot that is tested, even if that is slot 4 itself.
    std::vector<Data::ActiveSkill> skills(5, Skill(Id::AttackSingle, TargetKind::EnemySingle));
    skills[4].aiCategory = int32_t(Id::CoopAttackAll);
    skills[slot].aiCategory = int32_t(id);
    AddNpc(UnitType::Player, {}, {}, skills);
  };
  EXPECT_NO_THROW(add(4, Id::HealSingle));
  EXPECT_THROW(add(4, Id::HealAll), std::invalid_argument);
  EXPECT_THROW(add(3, Id::CoopHealAll), std::invalid_argument);
  try {
    add(3, Id::SecretHealAll);
    // Reached only if nothing was thrown.
    ADD_FAILURE();
  } catch (const std::invalid_argument& error) {
    EXPECT_STREQ(error.what(), "activeSkill.AiCategoryId(enum:SecretHealAll, id:2020400) is error(skill id=1)");
  }
}

TEST_F(AiTest, CellsAreScored) {
  MakeMap({4, 2});
  BattleUnit& unit = AddNpc(UnitType::Player, {1, 0}, {.move = 1}, {Skill(Id::None, TargetKind::EnemySingle, 1)});
  BattleUnit& enemy = Enemy({3, 0});
  BeginTurn(unit);
  JudgeBase& attack = GetJudge(unit, JudgeType::ActiveNormalUse);
  EXPECT_EQ(attack.SelectMovePos(&enemy, Kind::ActiveNormal), (Vec2{2, 0}));
  // The extra parentheses keep the macro from splitting its argument at the comma inside the
  // braces.
  EXPECT_EQ((attack.mappingValueTable().at("MappingSelectableTarget")[{2, 0}]), 10);
  // The cell is three steps away and the unit can take one.
  EXPECT_EQ((attack.mappingValueTable().at("MappingMovable")[{3, 1}]), 0);
  EXPECT_EQ((attack.mappingValueSum()[{0, 1}]), 1);  // four steps away, and out of reach
  // Without a command only distance counts: towards the enemy.
  EXPECT_EQ(GetJudge(unit, JudgeType::Wait).SelectMovePos(nullptr, Kind::None), (Vec2{2, 0}));
  // An attack without a target is reported and answered with (0, 0), so that result must not be
  // taken for a real choice.
  EXPECT_EQ(attack.SelectMovePos(nullptr, Kind::ActiveNormal), (Vec2{0, 0}));
  EXPECT_EQ(reports.size(), 1);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
