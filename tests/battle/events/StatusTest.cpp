// Events that change what a unit is: its stats, its HP, whether it can act.
#include "EventFamilyTest.h"
#include "battle/events/Regeneration.h"
#include "battle/events/StatChanges.h"
#include "battle/events/StatusDebuffs.h"

namespace Tessmoor::Rix::Battle {
namespace {

using I = EventId;

class StatusTest : public EventFamilyTest {
 protected:
  BattleUnit& unit = Player({1, 3}, {.hp = 1234, .patk = 1000, .pdef = 1000, .matk = 1000, .mdef = 1000, .agi = 1000});
  BattleUnit& enemy = Enemy();
};

TEST_F(StatusTest, StatsComeBackInAnyOrder) {
  struct {
    I up, down;
    int32_t (BattleUnit::*stat)() const;
  } cases[] = {{I::BF_PatkUp, I::DBF_PatkDown, &BattleUnit::Patk},
               {I::BF_PdefUp, I::DBF_PdefDown, &BattleUnit::Pdef},
               {I::BF_MatkUp, I::DBF_MatkDown, &BattleUnit::Matk},
               {I::BF_MdefUp, I::DBF_MdefDown, &BattleUnit::Mdef},
               {I::BF_AgiUp, I::DBF_AgiDown, &BattleUnit::Agi}};
  for (const auto& [up, down, stat] : cases) {
    const EventBase* twenty = Attach(unit, up, BF_PatkUp::Param::Create(3, 20));
    const EventBase* thirty = Attach(unit, up, BF_PatkUp::Param::Create(3, 30));
    const EventBase* half = Attach(unit, down, DBF_PatkDown::Param::Create(3, 50));
    EXPECT_EQ((unit.*stat)(), 780) << Name(up);  // 1000 x 1.2 x 1.3 x 0.5
    End(unit, twenty);
    End(unit, half);
    EXPECT_EQ((unit.*stat)(), 1300) << Name(up);
    End(unit, thirty);
    EXPECT_EQ((unit.*stat)(), 1000) << Name(up);
  }
}

TEST_F(StatusTest, AHigherMaximumHealsNobody) {
  BattleUnit& other = Player({2, 2});
  other.SetCurrentHp(800);
  const EventBase* up = Attach(other, I::BF_HpUp, BF_HpUp::Param::Create(3, 50));
  EXPECT_EQ(other.Hp(), 1500);
  EXPECT_EQ(other.CurrentHp(), 800);
  other.SetCurrentHp(1400);
  End(other, up);
  EXPECT_EQ(other.CurrentHp(), 1000);
  const EventBase* down = Attach(other, I::DBF_HpDown, DBF_HpDown::Param::Create(3, 40));
  EXPECT_EQ(other.CurrentHp(), 600);
  End(other, down);
  EXPECT_EQ(other.Hp(), 1000);
  EXPECT_EQ(other.CurrentHp(), 600);
}

TEST_F(StatusTest, RatesComeBackEvenFromNothing) {
  struct {
    I id;
    int32_t value;
    float heal, mapEffect;
    int32_t move;
  } cases[] = {{I::BF_HealUp, 50, 1.5f, 1, 3},
               {I::DBF_HealDown, 30, 0.7f, 1, 3},
               {I::DBF_HealDown, 100, 0.01f, 1, 3},
               {I::BF_MapEffectUp, 150, 1, 1.5f, 3},
               {I::DBF_MapEffectDown, 50, 1, 0.5f, 3},
               {I::DBF_MapEffectDown, 0, 1, 0.01f, 3},
               {I::BF_MoveUp, 2, 1, 1, 5}};
  for (const auto& [id, value, heal, mapEffect, move] : cases) {
    const EventBase* event = Attach(unit, id, {.stackNum = 3, .m_Int = {value}});
    EXPECT_FLOAT_EQ(unit.FinalHealRate(), heal) << Name(id);
    EXPECT_FLOAT_EQ(unit.MapEffectRate(), mapEffect) << Name(id);
    EXPECT_EQ(unit.Move(), move) << Name(id);
    End(unit, event);
    EXPECT_FLOAT_EQ(unit.FinalHealRate(), 1) << Name(id);
    EXPECT_FLOAT_EQ(unit.MapEffectRate(), 1) << Name(id);
    EXPECT_EQ(unit.Move(), 3) << Name(id);
  }
}

TEST_F(StatusTest, GatheredPowerWaitsForTheAttack) {
  Attach(unit, I::BF_MountUpPatk, BF_MountUpPatk::Param::Create(RixDef::Unit::ParamKind::Patk, 1, 50));
  for (int i = 0; i < 3; ++i) TakeTurn(unit);
  EXPECT_EQ(unit.Patk(), 1500);
  EXPECT_EQ(unit.Matk(), 1000);
  unit.CancelEvent(CancelTiming::Attack, unit);
  EXPECT_EQ(unit.Patk(), 1000);
}

TEST_F(StatusTest, DebuffsLandMoreOften) {
  EXPECT_FALSE(unit.checkRegisterRate(I::DBF_Poison, &enemy, 1));
  Attach(unit, I::DBF_DebuffRateUp, DBF_DebuffRateUp::Param::Create(1, 100));
  EXPECT_TRUE(unit.checkRegisterRate(I::DBF_Poison, &enemy, 1));
  TakeTurn(unit);
  EXPECT_TRUE(unit.HasEvents().empty());
}

TEST_F(StatusTest, TheHigherChanceEndsWithItsDebuff) {
  for (bool isResumed : {false, true}) {
    Attach(unit, I::DBF_DebuffRateUp, DBF_DebuffRateUp::Param::Create(1, 30));
    Attach(unit, I::DBF_DebuffRateUp, DBF_DebuffRateUp::Param::Create(5, 100));
    if (isResumed) Resume(unit);
    TakeTurn(unit);
    ASSERT_EQ(unit.HasCountEvent(I::OTH_TakeEventRateChange), 1);
    EXPECT_EQ(unit.GetEvent(I::OTH_TakeEventRateChange)->eventParam().m_Int[0], 100);
    unit.CancelEvent(CancelTiming::Released, unit, nullptr, EventKind::Debuff);
    EXPECT_TRUE(unit.HasEvents().empty());
    EXPECT_TRUE(unit.EntityUnitEvent().m_EventList.empty());
  }
}

TEST_F(StatusTest, PoisonsHurtAtTheEndOfTheOwnTurn) {
  // 8, 16 and 6 percent of 1234, rounded up.
  struct {
    I id;
    int32_t damage;
    RixDef::Battle::EffectKind shown;
  } cases[] = {{I::DBF_Poison, 99, RixDef::Battle::EffectKind::PoisonDamage},
               {I::DBF_DeadlyPoison, 198, RixDef::Battle::EffectKind::DeadlyPoisonDamage},
               {I::DBF_Bleed, 75, RixDef::Battle::EffectKind::BleedDamage}};
  for (auto [id, damage, shown] : cases) {
    unit.SetCurrentHp(1234);
    Attach(unit, id, DBF_Poison::Param::Create(3, true));
    TakeTurn(enemy);
    EXPECT_EQ(unit.CurrentHp(), 1234) << Name(id);
    TakeTurn(unit);
    EXPECT_EQ(std::ranges::count(scenarios.GetScenarioAll(), shown, &AnimationScenario::hitEffectKind), 1) << Name(id);
    for (int i = 0; i < 4; ++i) TakeTurn(unit);
    EXPECT_EQ(unit.CurrentHp(), 1234 - 3 * damage) << Name(id);
  }
  EXPECT_TRUE(reports.empty());
}

TEST_F(StatusTest, SomeAilmentsCantBeReleased) {
  for (I id : {I::DBF_Poison, I::DBF_DeadlyPoison, I::DBF_Bleed, I::DBF_Sleep, I::DBF_Stun, I::DBF_Numb, I::DBF_Silent,
               I::DBF_Cursed}) {
    for (bool isEnableReleased : {true, false}) {
      Attach(unit, id, {.stackNum = 3, .m_Bool = {isEnableReleased}});
      EXPECT_EQ(unit.CancelEvent(CancelTiming::Released, unit), isEnableReleased) << Name(id);
    }
    EXPECT_TRUE(unit.CancelEvent(CancelTiming::Left, unit)) << Name(id);
  }
}

TEST_F(StatusTest, OtherDamageWakesASleeper) {
  struct {
    Timing registered, hit;
    bool isLater, isWoken;
  } cases[] = {{Timing::ActCommand, Timing::ActCommand, false, false},
               {Timing::BeforeCommandActive, Timing::ActCommand, false, false},
               {Timing::BeforeCommandActive, Timing::BeforeCommandActive, false, true},
               {Timing::ActCommand, Timing::SelfTurnEnd, false, true},
               {Timing::SelfTurnEnd, Timing::SelfTurnEnd, false, false},
               {Timing::ActCommand, Timing::ActCommand, true, true}};
  for (auto [registered, hit, isLater, isWoken] : cases) {
    ReserveEventData data{
        .id = I::DBF_Sleep, .registerTiming = registered, .eventParam = DBF_Sleep::Param::Create(9, true)};
    unit.AttachEventForce(std::make_shared<ReserveEventData>(std::move(data)), nullptr, 100);
    if (isLater) TakeTurn(enemy);
    CancelDamagedData damaged{{hit}};
    EXPECT_EQ(unit.CancelEvent(CancelTiming::Damaged, unit, &damaged), isWoken) << Name(registered) << Name(hit);
  }
}

TEST_F(StatusTest, AStoneHasNothingElse) {
  Attach(unit, I::DBF_Poison, DBF_Poison::Param::Create(3, false));
  Attach(unit, I::BF_PatkUp, BF_PatkUp::Param::Create(3, 20));
  Attach(enemy, I::DBF_Poison, DBF_Poison::Param::Create(3, false));
  Attach(unit, I::DBF_Stone, DBF_Stone::Param::Create(DBF_Stone::kDefaultStackNum));
  EXPECT_THAT(unit.HasEventIds(), testing::ElementsAre(I::DBF_Stone));
  EXPECT_TRUE(enemy.ExistsEvent(I::DBF_Poison));
}

TEST_F(StatusTest, DoomOnlyComesNearer) {
  auto doom = [this](int32_t stacks) {
    auto event = Attach(unit, I::DBF_Doom, DBF_Doom::Param::Create(stacks));
    return event ? event->stackNum() : 0;
  };
  EXPECT_EQ(doom(3), 3);
  EXPECT_EQ(doom(4), 3);
  EXPECT_EQ(doom(2), 2);
  TakeTurn(unit);
  EXPECT_EQ(unit.CurrentHp(), 1234);
  TakeTurn(unit);
  EXPECT_TRUE(unit.IsDead());
  enemy.isBoss = true;
  EXPECT_EQ(Attach(enemy, I::DBF_Doom, DBF_Doom::Param::Create(3)), nullptr);
}

TEST_F(StatusTest, RegenerationHealsOnceForEachStack) {
  // 10 and 20 percent of 1234; only the first one counts what else changes heals, and is rounded up.
  struct {
    I id;
    int32_t heal;
  } cases[] = {{I::BF_Regene, 186}, {I::BF_Maregene, 246}};
  Attach(unit, I::BF_HealUp, BF_HealUp::Param::Create(99, 50));
  for (auto [id, heal] : cases) {
    unit.SetCurrentHp(100);
    Attach(unit, id, BF_Regene::Param::Create(2));
    for (int i = 0; i < 4; ++i) TakeTurn(unit);
    EXPECT_EQ(unit.CurrentHp(), 100 + 2 * heal) << Name(id);
  }
}

TEST_F(StatusTest, TheDeadLendTheirStrength) {
  const EventParam half = BF_Necromancy::Param::Create(3, 50);
  EXPECT_EQ(Attach(unit, I::BF_Necromancy, half), nullptr);
  BattleUnit* fallen[] = {&Player({2, 2}, {.hp = 500, .patk = 100}), &Player({2, 4}, {.hp = 501, .patk = 81})};
  for (BattleUnit* dead : fallen) dead->Damage(DamageKind::Other, 5000);
  Attach(unit, I::BF_Necromancy, half);
  EXPECT_EQ(unit.Patk(), 1090);
  EXPECT_EQ(unit.Hp(), 1734);
  EXPECT_EQ(unit.CurrentHp(), 1234);

  // The dead rise, and the battle is saved and goes on: it takes back what it has given.
  for (BattleUnit* dead : fallen) dead->SetUnitState(UnitState::Alive);
  Resume(unit);
  ASSERT_TRUE(unit.ExistsEvent(I::BF_Necromancy));
  unit.SetCurrentHp(1700);
  End(unit, unit.GetEvent(I::BF_Necromancy));
  EXPECT_EQ(unit.Patk(), 1000);
  EXPECT_EQ(unit.CurrentHp(), 1234);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
