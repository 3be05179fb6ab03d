// One action with the end of its turn, as it is computed before anything is shown.
#include "battle/events/Barriers.h"
#include "battle/events/Bombers.h"
#include "battle/events/Evasion.h"
#include "battle/events/StatusDebuffs.h"
#include "tests/battle/BattleTest.h"
#include "tests/core/GameData.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Battle::EffectKind;
using RixDef::Skill::Kind;
using testing::IsEmpty;

// Turns here run on the battle's logic alone: Act takes a unit through a turn, and the tests then
// read hit points, events, logs and the recorded scenarios.
class ActionTest : public BattleTest {
 protected:
  ActionTest() {
    // A constructor can't use ASSERT, so a failed read is noted and the test still runs.
    EXPECT_TRUE(tables.FindTable("m_battle_unit_status")->ReadJson(ReadSample("master/m_battle_unit_status.json")));
  }
  // With 1000 hit points a unit outlives the blows of these tests; a test that wants a death
  // passes 1. The skill is found by its kind and registered at level 1, so that Act can name it by
  // command alone.
  BattleUnit& Fighter(UnitType side, Vec2 pos, int32_t hp = 1000) {
    Data::ActiveSkill skill;
    skill.id = 1;
    skill.lv = 1;
    skill.skillType = 1000102;
    skill.category = 1;
    skill.targetKind = int32_t(TargetKind::EnemySingle);
    skill.damageAttribute = int32_t(Data::DamageAttribute::E::PatkNormal);
    skill.levelEffects = {{1, {}, ""}};
    BattleUnit& unit = AddUnit(side, pos, {.hp = hp}, {skill});
    unit.RegisterSkill(SkillParam::Owner::Main, Kind::ActiveNormal, unit.GetActiveSkill(Kind::ActiveNormal), 1);
    return unit;
  }
  /// The unit's whole turn, up to where it would be shown.
  void Act(BattleUnit& unit, Kind command, const Units& targets = {}) {
    // The turn has to be ended before the scenarios of its end are read, so a test calls HpOf
    // after Act.
    BeginTurn(unit);
    Use(command, targets);
    EndTurn();
  }
  /// What the HP bars are told: "1000>900" for the unit.
  std::string HpOf(const BattleUnit& unit, ScenarioTiming timing, EffectKind kind) {
    // Both pointers are used unchecked: ask just for a timing and kind that the last turn has
    // recorded for this unit.
    const auto data = scenarios.GetScenario(timing, kind, nullptr)->GetUnitData(unit.UniqueTag());
    return std::to_string(data->beforeHp.current) + ">" + std::to_string(data->afterHp.current);
  }
};

TEST_F(ActionTest, WaitingIsAnActionToo) {
  BattleUnit &unit = Fighter(UnitType::Player, {1, 1}), &enemy = Fighter(UnitType::Enemy, {5, 1});
  // Counted after both units are placed, so that the difference holds nothing but the turn.
  const size_t logs = battle.getEventLog().size();
  Act(unit, Kind::None);
  ASSERT_EQ(battle.getEventLog().size(), logs + 2);  // the turn's start, and the move
  EXPECT_TRUE(battle.getEventLog().back().As<MoveLog>());
  EXPECT_GT(unit.secretGaugeValue(), 0);
  EXPECT_EQ(enemy.secretGaugeValue(), unit.secretGaugeValue()) << "time goes by for everybody";
  // The revive step has an entry even for a unit that lost nothing, with the same value on both
  // sides.
  EXPECT_EQ(HpOf(enemy, ScenarioTiming::TurnEndRevive, EffectKind::TurnEndReviveHp), "1000>1000");
  EXPECT_THAT(reports, IsEmpty());
}

// Three equal physical blows against one stack each of evasion, physical and magical barrier. The
// stacks go from 1,1,1 to 0,1,1, then to 0,0,1, and the third blow hurts.
TEST_F(ActionTest, AHitIsPaidForWithOneBarrierAndNotAtAllWhenItMisses) {
  BattleUnit &unit = Fighter(UnitType::Player, {1, 1}), &enemy = Fighter(UnitType::Enemy, {2, 1});
  const auto stacks = [&](EventId id) {
    // A spent event may be gone altogether, which counts as no stacks.
    const EventBase* event = enemy.GetEvent(id);
    return event ? event->stackNum() : 0;
  };
  const auto left = [&] {
    return std::array{stacks(EventId::BF_Avoid), stacks(EventId::BF_PatkBarrier), stacks(EventId::BF_MatkBarrier)};
  };
  Attach(enemy, EventId::BF_Avoid, BF_Avoid::Param::Create(1));
  Attach(enemy, EventId::BF_PatkBarrier, BF_PatkBarrier::Param::Create(1));
  Attach(enemy, EventId::BF_MatkBarrier, BF_MatkBarrier::Param::Create(1));
  Act(unit, Kind::ActiveNormal, {&enemy});
  // Evasion comes first, and a blow that misses takes nothing from the barrier behind it.
  EXPECT_EQ(left(), (std::array{0, 1, 1}));
  Act(unit, Kind::ActiveNormal, {&enemy});
  EXPECT_EQ(left(), (std::array{0, 0, 1}));
  EXPECT_EQ(enemy.CurrentHp(), 1000);
  Act(unit, Kind::ActiveNormal, {&enemy});
  // The magical barrier neither stops a physical blow nor is used up by it.
  EXPECT_EQ(left(), (std::array{0, 0, 1}));
  EXPECT_LT(enemy.CurrentHp(), 1000);
  // The scenario belongs to the third turn, and it starts from 1000 because the first two blows
  // did no harm.
  EXPECT_EQ(HpOf(enemy, ScenarioTiming::FightMain, EffectKind::CommandSkillHp),
            "1000>" + std::to_string(enemy.CurrentHp()));
  EXPECT_THAT(reports, IsEmpty());
}

TEST_F(ActionTest, ABarrierProtectsFromABombAlsoWhoHasJustEvadedItsBearer) {
  BattleUnit &unit = Fighter(UnitType::Player, {1, 1}), &enemy = Fighter(UnitType::Enemy, {2, 1});
  Attach(unit, EventId::OTH_BomberPdamage, OTH_BomberBase::Param::Create(1, 2, 150));
  Attach(enemy, EventId::BF_Avoid, BF_Avoid::Param::Create(1));
  Attach(enemy, EventId::BF_PatkBarrier, BF_PatkBarrier::Param::Create(1));
  Act(unit, Kind::ActiveNormal, {&enemy});
  EXPECT_EQ(enemy.CurrentHp(), 1000);
  // The evaded blow leaves the barrier alone, as the test above shows, so its loss here is the
  // work of the bomb that the attacker bears.
  EXPECT_FALSE(enemy.ExistsEvent(EventId::BF_PatkBarrier));
}

TEST_F(ActionTest, TheFallenLeaveTheirDropsWhateverKillsThem) {
  BattleUnit &unit = Fighter(UnitType::Player, {1, 1}), &hit = Fighter(UnitType::Enemy, {2, 1}, 1),
             &ill = Fighter(UnitType::Enemy, {5, 1}, 1);
  // Each enemy is worth 10, so the total tells how many drops were collected: 10 after the blow,
  // 20 after the poison.
  for (const BattleUnit* enemy : {&hit, &ill}) battle.AddDropItem(enemy->UniqueTag(), {.gil = 10});
  Act(unit, Kind::ActiveNormal, {&hit});
  EXPECT_TRUE(hit.IsDead());
  EXPECT_GT(hit.secretGaugeValue(), ill.secretGaugeValue()) << "it was hurt before it fell";
  EXPECT_EQ(battle.GetReceivedGil(), 10);

  // Attached after the first turn, so that the blow and the poison kill in separate turns.
  Attach(ill, EventId::DBF_Poison, DBF_Poison::Param::Create(3, true));
  Act(ill, Kind::None);
  EXPECT_TRUE(ill.IsDead());
  // The poison works at the turn's end: the main part still shows 1>1, and the loss comes with the
  // later timing.
  EXPECT_EQ(HpOf(ill, ScenarioTiming::FightMain, EffectKind::CommandSkillHp), "1>1");
  EXPECT_EQ(HpOf(ill, ScenarioTiming::TurnEnd, EffectKind::TurnEndHp), "1>0");
  EXPECT_EQ(battle.GetReceivedGil(), 20);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
