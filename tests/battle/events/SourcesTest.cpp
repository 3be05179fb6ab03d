// Events of cells and arms, and those that change the order of turns.
#include "EventFamilyTest.h"
#include "battle/events/ExtraTurns.h"
#include "battle/events/PlacedMapEffects.h"
#include "battle/events/RateModifiers.h"
#include "battle/events/StatusDebuffs.h"

namespace Tessmoor::Rix::Battle {
namespace {

using I = EventId;
using EffectKind = MapchipEffect::Kind;
using UnitArmsParam::EffectType;

class SourcesTest : public EventFamilyTest {
 protected:
  BattleUnit& unit = Player({1, 3}, {.hp = 1234, .patk = 1000, .pdef = 1000, .matk = 1000, .mdef = 1000});
  BattleUnit& enemy = Enemy();

  /// Strengths are in thousandths of a percent.
  void StandOn(EffectKind kind, int32_t strength) {
    field.RemoveMapEffect({1, 3});
    field.InitFieldEffect({{.pos = {1, 3}, .type = int32_t(kind), .value = strength}});
    unit.AttachedMapEffect();
  }
  ArmsBase& Wear(EffectType type, Data::M_arms_effect effect = {}) {
    effect.effect_type = int32_t(type);
    EXPECT_TRUE(unit.RegisterArms(Data::EquipmentType::Weapon, type, std::make_shared<Data::M_arms_effect>(effect)));
    return *unit.Arms().back();
  }
};

TEST_F(SourcesTest, CellsChangeStatsWhileTheyAreStoodOn) {
  StandOn(EffectKind::AtkUp, 20000);
  EXPECT_EQ(unit.Patk(), 1200);
  EXPECT_EQ(unit.Matk(), 1200);
  unit.MapEffectRate() = 1.5f;
  StandOn(EffectKind::DefUp, 15000);
  EXPECT_EQ(unit.Patk(), 1000);
  EXPECT_EQ(unit.Pdef(), 1220);  // 22.5 percent, cut
  unit.MapEffectRate() = 3;
  Resume(unit);
  field.UpdateUnitPos({2, 3}, "P1");
  unit.AttachedMapEffect();
  EXPECT_EQ(unit.Pdef(), 1000);
  EXPECT_EQ(unit.Mdef(), 1000);
}

TEST_F(SourcesTest, WholePercentsStayWhole) {
  for (int32_t percent = 1; percent <= 100; ++percent) {
    field.RemoveMapEffect({1, 3});
    field.AddMapEffect({1, 3}, MapchipEffect(int32_t(EffectKind::AtkUp), percent, false));
    unit.AttachedMapEffect();
    EXPECT_EQ(unit.Patk(), 1000 + 10 * percent);
  }
}

TEST_F(SourcesTest, CellsHealAndHurtInTheOwnTurn) {
  struct {
    EffectKind kind;
    int32_t strength, change;
  } cases[] = {{EffectKind::Heal, 10000, 124}, {EffectKind::Damage, 10000, -124}, {EffectKind::Damage, 1, -1}};
  for (auto [kind, strength, change] : cases) {
    unit.SetCurrentHp(500);
    StandOn(kind, strength);
    Resume(unit);
    TakeTurn(enemy);
    EXPECT_EQ(unit.CurrentHp(), 500);
    TakeTurn(unit);
    EXPECT_EQ(unit.CurrentHp(), 500 + change) << Name(kind);
  }
}

TEST_F(SourcesTest, APlacedCellHealsItsPercent) {
  BattleUnit& hurt = Player({4, 4});
  hurt.SetCurrentHp(500);
  Attach(unit, I::OTH_AddMapEffect, OTH_AddMapEffect::Param::Create(2, {4, 4}, EffectKind::Heal, 12));
  TakeTurn(enemy);
  TakeTurn(hurt);
  EXPECT_EQ(hurt.CurrentHp(), 620);
}

TEST_F(SourcesTest, ACellSaysWhatItDoes) {
  EXPECT_EQ(MapchipEffect().GetDescription(), "地形効果：効果なし");
  EXPECT_EQ(MapchipEffect(1, 20, false).GetDescription(), "地形効果：攻撃力<color=yellow>20.0％UP</color>");
  EXPECT_EQ(MapchipEffect(3, 12250, true).GetDescription(), "地形効果：HP<color=yellow>12.3％回復</color>");
  EXPECT_EQ(MapchipEffect(9, 1, true).GetDescription(), "地形効果：");
  EXPECT_THAT(reports, testing::ElementsAre("effectKind(=9) is error", "m_Param is null(m_Kind=9)"));
}

TEST_F(SourcesTest, APlacedEffectLastsAsLongAsItsEvent) {
  auto place = [this] {
    Attach(unit, I::OTH_AddMapEffect, OTH_AddMapEffect::Param::Create(2, {4, 4}, EffectKind::Heal, 10));
  };
  place();
  place();  // the cell is taken
  EXPECT_EQ(unit.HasCountEvent(I::OTH_AddMapEffect), 1);
  EXPECT_EQ(unit.EntityUnitEvent().m_EventList.size(), 1);
  field.RemoveMapEffect({4, 4});
  Resume(unit);
  EXPECT_EQ(field.GetMapEffect({4, 4})->kind(), EffectKind::Heal);
  TakeTurn(unit);
  EXPECT_EQ(field.GetMapEffectNum(), 1);
  TakeTurn(unit);
  EXPECT_EQ(field.GetMapEffectNum(), 0);
}

TEST_F(SourcesTest, WhoActsNextAndOnceMore) {
  EXPECT_THAT(units.RegisterNextAttack(unit, {&enemy}), testing::ElementsAre(true));
  enemy.AttachEventAll();
  EXPECT_EQ(battle.GetWaitData("E1")->Value, 0);

  for (bool isKilled : {false, true}) {
    BeginTurn(unit);
    Attach(unit, I::OTH_Reattack, OTH_Reattack::Param::Create(OTH_Reattack::Condition::KillEnemy));
    if (isKilled) enemy.Damage(DamageKind::ActiveSkill, 5000);
    EndTurn();
    EXPECT_EQ(battle.IsReattack(), isKilled);
    EXPECT_FALSE(unit.ExistsEvent(I::OTH_Reattack));
  }
}

TEST_F(SourcesTest, RevivalAndWaitChangeForAWhile) {
  Attach(unit, I::OTH_ReviveRateChange, OTH_ReviveRateChange::Param::Create(1, 30));
  EXPECT_EQ(unit.ReviveDeltaRate(), 30);
  auto recast =
      dynamic_cast<OTH_ReduceRecastUp*>(Attach(unit, I::OTH_ReduceRecastUp, OTH_ReduceRecastUp::Param::Create(1, 50)));
  EXPECT_FLOAT_EQ(recast->CalcRecastWait(300), 150);
  TakeTurn(unit);
  EXPECT_EQ(unit.ReviveDeltaRate(), 0);
  EXPECT_TRUE(unit.HasEvents().empty());
}

TEST_F(SourcesTest, ArmsMayGiveAilmentsWithNormalAttacks) {
  constexpr int32_t kEndless = UnitEventParam::kStackNumInfinity;
  struct {
    EffectType type;
    I id;
    int32_t stacks;
  } cases[] = {{EffectType::DebuffStatusAttack_Poison, I::DBF_Poison, 3},
               {EffectType::DebuffStatusAttack_Cursed, I::DBF_Cursed, 3},
               {EffectType::DebuffStatusAttack_Stone, I::DBF_Stone, kEndless}};
  BeginTurn(unit);
  battle.AddTargetUnit({&enemy});
  for (auto [type, id, stacks] : cases) Wear(type, {.turn = 3, .grant_rate = 100});
  Wear(EffectType::DebuffStatusAttack_Stun, {.turn = 3, .grant_rate = 0});
  battle.SetSelectedCommandSkill(SkillKind::ActiveSpecial1);
  unit.ActiveArms(Timing::BeforeCommandActive);
  EXPECT_TRUE(enemy.GetReserveEventData().empty());
  battle.SetSelectedCommandSkill(SkillKind::ActiveNormal);
  unit.ActiveArms(Timing::BeforeCommandActive);
  const auto reserved = enemy.GetReserveEventData();
  ASSERT_EQ(reserved.size(), std::size(cases));
  for (size_t i = 0; i < reserved.size(); ++i) {
    EXPECT_EQ(reserved[i]->id, cases[i].id);
    EXPECT_EQ(reserved[i]->eventParam.stackNum, cases[i].stacks);
  }
  EXPECT_TRUE(reports.empty());
  EXPECT_TRUE(Wear(EffectType::DebuffStatusAttack_DeadlyInjury).registerEventTable().empty());
  EXPECT_THAT(reports, testing::ElementsAre("m_DebuffStatus(=DeadlyInjury) is error"));
}

TEST_F(SourcesTest, SomeArmsWorkFromTheStart) {
  Wear(EffectType::SelfDebuffStatus_Cursed);
  Wear(EffectType::HealUpAlways, {.param = 20});
  unit.ActiveArms(Timing::BattleStart);
  EXPECT_EQ(unit.Move(), 1);
  EXPECT_FLOAT_EQ(unit.FinalHealRate(), 1.2f);
  for (int i = 0; i < 3; ++i) TakeTurn(unit);
  unit.CancelEvent(CancelTiming::Released, unit, nullptr, EventKind::Debuff);
  EXPECT_EQ(unit.Move(), 1);
  EXPECT_FLOAT_EQ(unit.FinalHealRate(), 1.2f);
}

TEST_F(SourcesTest, ArmsFillTheSecretGauge) {
  unit.activeSkills.resize(4);
  unit.activeSkills[3].recast = 333;
  Wear(EffectType::SecretGaugeUpStart, {.param = 10});
  unit.ActiveArms(Timing::BattleStart);
  EXPECT_EQ(unit.secretGaugeValue(), 34);
}

TEST_F(SourcesTest, ArmsStrengthenTheirElement) {
  for (int32_t param : {10, 15}) Wear(EffectType::AttributeDamageUp_Water, {.param = param});
  Data::ActiveSkill attack;
  attack.attackTypes = std::vector{int32_t(RixDef::Unit::Attribute::Water)};
  EXPECT_FLOAT_EQ(DamageCalculate::calcucateAttributeRate(unit, attack), 1.25f);
  attack.attackTypes = std::vector{int32_t(RixDef::Unit::Attribute::Dark)};
  EXPECT_FLOAT_EQ(DamageCalculate::calcucateAttributeRate(unit, attack), 1);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
