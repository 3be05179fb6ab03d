/*
 * Covers the aiming step between choosing a command and carrying it out. Choose puts the user on
 * the field with one skill as its normal attack, Start picks a first aim, and Tap or Judge changes
 * or confirms it. Decide then hands the result to the battle. CalculateHpDelta foretells the HP
 * changes of the current aim by unit tag, losses being negative, without touching the battle
 * itself.
 */
#include "battle/input/TargetAim.h"

#include "AiTest.h"
#include "battle/input/CommandSkill.h"
#include "battle/skills/SkillFunc.h"

namespace Tessmoor::Rix::Battle {
namespace {

using Finish = TargetAim::Finish;
using testing::ElementsAre;
using enum TargetKind;

class TargetAimTest : public AiTest {
 protected:
  /// The acting unit stands at (5, 3) and has chosen its normal attack.
  void Choose(const Data::ActiveSkill& skill, UnitType side = UnitType::Player) {
    // Each call adds another user to the same cell, so a test that calls this repeatedly has to
    // get the earlier one out of the way. The command is selected after the turn has begun.
    user = &AddNpc(side, {5, 3}, {}, {skill});
    BeginTurn(*user);
    npcs.TurnStartInit(user->UniqueTag());
    battle.SetSelectedCommandSkill(Kind::ActiveNormal);
  }

  BattleUnit* user = nullptr;
  TargetAim aim;
};

TEST_F(TargetAimTest, TheFirstAimIsNearAndInFront) {
  BattleUnit& player = Player({5, 3});
  // Distance counts first and the own cell comes before its neighbours. Among equals the cell in
  // front wins, then the one beside, then the one behind. Players face lower x and enemies higher
  // x.
  EXPECT_THAT(sortSelectablePos(player, {{6, 3}, {5, 4}, {5, 1}, {5, 3}, {4, 3}, {3, 3}}),
              ElementsAre(Vec2{5, 3}, Vec2{4, 3}, Vec2{5, 4}, Vec2{6, 3}, Vec2{3, 3}, Vec2{5, 1}));
  BattleUnit& enemy = Enemy({5, 3});
  EXPECT_THAT(sortSelectablePos(enemy, {{4, 3}, {6, 3}}), ElementsAre(Vec2{6, 3}, Vec2{4, 3}));
  EXPECT_EQ(sortSelectableUnit(player, {&enemy, &Enemy({8, 3}), &Enemy({4, 3})}).front(), &enemy);
}

TEST_F(TargetAimTest, ASecondTapOnASingleTargetDecides) {
  BattleUnit& right = Enemy({7, 3});
  BattleUnit& left = Enemy({3, 3});
  Player({5, 4});
  Choose(Skill({}, EnemySingle, 3));
  aim.Start(true);
  // Both enemies are two cells away, so the one in front is taken.
  EXPECT_EQ(aim.TappedUnit(), &left);
  EXPECT_THAT(aim.ImpactRange(), ElementsAre(Vec2{3, 3}));
  EXPECT_EQ(aim.Tap({5, 4}), Finish::None);  // an ally
  EXPECT_EQ(aim.Tap({9, 6}), Finish::None);
  EXPECT_EQ(aim.Tap({7, 3}), Finish::ChangedImapctRange);
  EXPECT_EQ(aim.TappedUnit(), &right);
  EXPECT_EQ(aim.Tap({7, 3}), Finish::DecidedTarget);
  // The tap merely answers that the aim is confirmed. This call passes the targets and the tapped
  // cell on to the battle.
  aim.Decide();
  EXPECT_EQ(battle.GetTargetUnitAll(), Units{&right});
  EXPECT_EQ(battle.GetTapPosLog(BattleManager::TapPosKind::SelectTarget), (Vec2{7, 3}));
}

TEST_F(TargetAimTest, AFreeAreaStartsWhereItReachesMost) {
  Enemy({4, 3});
  BattleUnit& a = Enemy({7, 4});
  BattleUnit& b = Enemy({7, 2});
  Data::ActiveSkill skill = Skill({}, EnemyAreaFree, 1);
  skill.attackRange = 3;
  Choose(skill);
  aim.Start(true);
  // From (7, 3) an impact range of 1 covers both (7, 4) and (7, 2), whereas the single enemy at
  // (4, 3) is nearer but alone.
  EXPECT_EQ(aim.TappedPos(), (Vec2{7, 3}));
  EXPECT_EQ(aim.TappedUnit(), nullptr);
  EXPECT_EQ(aim.SelectableUnit(), (Units{&a, &b}));
  EXPECT_EQ(aim.Tap({7, 4}), Finish::ChangedImapctRange);
  EXPECT_EQ(aim.SelectableUnit(), Units{&a});
  EXPECT_EQ(aim.Tap({5, 5}), Finish::ChangedImapctRange);
  EXPECT_FALSE(aim.IsEnableDecide());
  // A second tap on the same cell would normally decide, but with nobody in the area it is
  // refused.
  EXPECT_EQ(aim.Tap({5, 5}), Finish::None);
}

TEST_F(TargetAimTest, AnAreaAroundTheUserStaysThere) {
  BattleUnit& left = Enemy({3, 3});
  BattleUnit& right = Enemy({7, 3});
  Choose(Skill({}, EnemyArea, 2));
  aim.Start(true);
  const Cells range = aim.ImpactRange();
  // A range of 2 covers 1 + 4 + 8 = 13 cells, less the user's own.
  EXPECT_EQ(range.size(), 12);  // without its own cell: it can't hit itself
  EXPECT_EQ(aim.Tap({3, 3}), Finish::ChangedImapctRange);
  EXPECT_EQ(aim.TappedUnit(), &left);
  EXPECT_EQ(aim.ImpactRange(), range);
  EXPECT_EQ(aim.Tap({7, 3}), Finish::ChangedImapctRange);
  EXPECT_EQ(aim.TargetUnits(), (Units{&left, &right}));
}

TEST_F(TargetAimTest, OfAllTargetsATapOnlyShowsAnother) {
  BattleUnit& a = Enemy({1, 1});
  BattleUnit& b = Enemy({9, 1});
  Choose(Skill({}, EnemyAll));
  aim.Start(true);
  EXPECT_EQ(aim.TappedUnit(), nullptr);
  EXPECT_EQ(aim.Tap({1, 1}), Finish::ChangedTarget);
  EXPECT_EQ(aim.TappedUnit(), &a);
  EXPECT_EQ(aim.Tap({1, 1}), Finish::DecidedTarget);
  EXPECT_EQ(aim.TargetUnits(), (Units{&a, &b}));
}

TEST_F(TargetAimTest, TheComputerDecidesAtOnce) {
  BattleUnit& near = Enemy({6, 3}, {.hp = 5000});
  BattleUnit& weak = Enemy({8, 3}, {.hp = 500});
  Choose(Skill({}, EnemySingle, 3));
  npcs.Judge(user->UniqueTag());
  // The user has to stand where the NPC wants it before Start, which measures from there.
  field.UpdateUnitPos(npcs.GetSelectedMovePos(), user->UniqueTag());
  aim.Start(false);
  EXPECT_EQ(aim.TappedUnit(), &weak);
  EXPECT_EQ(aim.Judge(), Finish::DecidedTarget);
  // It takes over a turn in which the player has aimed elsewhere.
  EXPECT_EQ(aim.Tap(field.GetUnitPos(near)), Finish::ChangedImapctRange);
  EXPECT_EQ(aim.Judge(), Finish::DecidedTarget);
  // The second judgement confirms the player's aim and doesn't return to the NPC's own choice.
  EXPECT_EQ(aim.TargetUnits(), Units{&near});
}

TEST_F(TargetAimTest, TheEstimateHasNoLuck) {
  BattleUnit& enemy = Enemy({6, 3}, {.pdef = 24});
  Choose(Skill({}, EnemySingle, 3));
  aim.Start(true);
  const int32_t delta = aim.CalculateHpDelta().at("E1");
  EXPECT_LT(delta, 0);
  // A single random draw in the calculation would sooner or later break the equality.
  for (int i = 0; i < 20; ++i) EXPECT_EQ(aim.CalculateHpDelta().at("E1"), delta);
  EXPECT_EQ(aim.CalculateHpDelta().at("P1"), 0);
  EXPECT_EQ(enemy.CurrentHp(), 1000);
}

TEST_F(TargetAimTest, TheEstimateHasWhatASkillGivesItsOwnHitAndLeavesNothingBehind) {
  Enemy({6, 3}, {.pdef = 24});
  Data::ActiveSkill skill = Skill({}, EnemySingle, 3);
  const auto estimate = [&](int32_t skillType, std::vector<int32_t> values) {
    skill.skillType = skillType;
    skill.levelEffects[0].effectValues = std::move(values);
    Choose(skill);
    aim.Start(true);
    // The entities are packed after Start, so that changes it makes itself aren't blamed on the
    // estimate.
    const std::string before = Pack(entities.EntityData());
    Random::Seed(5);
    const int32_t delta = aim.CalculateHpDelta().at("E1");
    const int next = Random::Range(0, 1 << 20);
    EXPECT_EQ(Pack(entities.EntityData()), before);
    // The same seed must give the same next number whether or not an estimate came between. If it
    // drew any, the battle would run differently just because somebody looked.
    Random::Seed(5);
    EXPECT_EQ(Random::Range(0, 1 << 20), next);
    // The fallen user makes room, since the next estimate puts a new one on (5, 3).
    user->SetUnitState(UnitState::Dead);
    return delta;
  };
  // The plain hit is the yardstick for the three below and must be measured first. Their tolerance
  // of 1 allows for rounding.
  const int32_t plain = estimate(1000402, {100});
  EXPECT_NEAR(estimate(3014304, {30, 100}), plain * 1.3, 1);   // more attack
  EXPECT_NEAR(estimate(3014504, {25, 100}), plain / 0.75, 1);  // less defence
  EXPECT_NEAR(estimate(1006702, {30}), plain * 3, 1);          // 300 HP against an attack of 100
}

TEST_F(TargetAimTest, TheEstimateKnowsEvasionBarriersAndDrains) {
  std::array<BattleUnit*, 4> enemies;
  for (int i = 0; i < 4; ++i) enemies[i] = &Enemy({float(i), 0});
  Put(*enemies[0], EventId::BF_Avoid);
  Put(*enemies[1], EventId::BF_PatkBarrier);
  Put(*enemies[2], EventId::BF_MatkBarrier);  // against magic only
  Data::ActiveSkill drain = Skill({}, EnemyAll);
  drain.skillType = 1004302;
  drain.levelEffects[0].effectValues = {10};
  Choose(drain);
  aim.Start(true);
  TargetAim::HpDeltas deltas = aim.CalculateHpDelta();
  const int32_t hit = deltas.at("E4");
  EXPECT_LT(hit, 0);
  EXPECT_EQ(deltas.at("E1"), 0);
  EXPECT_EQ(deltas.at("E2"), 0);
  EXPECT_EQ(deltas.at("E3"), hit);
  // The user gains what the two struck enemies lose, E3 and E4. It is at full HP already, so the
  // estimate shows the whole gain and doesn't cut it at the maximum.
  EXPECT_EQ(deltas.at("P1"), -2 * hit);
  Put(*user, EventId::BF_Surehit);
  EXPECT_EQ(aim.CalculateHpDelta().at("E1"), hit);
}

TEST_F(TargetAimTest, WhoEvadesIsHealedAllTheSame) {
  BattleUnit& ally = Player({6, 3});
  ally.SetCurrentHp(500);
  Put(ally, EventId::BF_Avoid);
  Data::ActiveSkill heal = Skill({}, AllyMemberSingle, 3);
  heal.skillType = 1008605;
  heal.levelEffects[0].effectValues = {160};
  Choose(heal);
  aim.Start(true);
  EXPECT_GT(aim.CalculateHpDelta().at(ally.UniqueTag()), 0);
}

TEST_F(TargetAimTest, ASkillsOwnCostIsTold) {
  Data::ActiveSkill skill = Skill({}, Self);
  skill.skillType = 1001001;
  // The first value is the price in percent: 20 percent of 1000 HP is 200.
  skill.levelEffects[0].effectValues = {20, 3, 35};
  Choose(skill);
  // Neither evasion nor a barrier may ward off a price the user pays itself.
  Put(*user, EventId::BF_Avoid);
  Put(*user, EventId::BF_PatkBarrier);
  aim.Start(true);
  EXPECT_EQ(aim.CalculateHpDelta().at("P1"), -200);
}

TEST_F(TargetAimTest, ButtonsNeedSomebodyInReach) {
  Choose(Skill({}, EnemySingle, 3));
  BattleUnit& enemy = Enemy({9, 3});
  EXPECT_TRUE(RixDef::SkillFunc::IsEnableAcitveCommand(*user, Kind::ActiveNormal));
  // The skill as such is ready, but the enemy is four cells away and the range is 3. The button
  // counts from the user's present cell and leaves out any steps it could still take.
  EXPECT_FALSE(IsEnableCommandButton(*user, Kind::ActiveNormal));
  field.UpdateUnitPos({8, 3}, enemy.UniqueTag());
  EXPECT_TRUE(IsEnableCommandButton(*user, Kind::ActiveNormal));
  EXPECT_FALSE(IsEnableCommandButton(*user, Kind::ActiveSpecial1));
  // Each cell stands for a block two cells wide. The blocks overlap at (2, 1), which is listed
  // once.
  EXPECT_THAT(GetCoveredCells({{1, 1}, {2, 1}}, {2, 1}), ElementsAre(Vec2{1, 1}, Vec2{2, 1}, Vec2{3, 1}));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
