// Events that decide what a hit comes to.
#include "EventFamilyTest.h"
#include "battle/events/Barriers.h"
#include "battle/events/Bombers.h"
#include "battle/events/DamageModifiers.h"
#include "battle/events/Drain.h"
#include "battle/events/Evasion.h"

namespace Tessmoor::Rix::Battle {
namespace {

using I = EventId;

/// The enemy's turn; it has chosen its normal attack.
class HitTest : public EventFamilyTest {
 protected:
  BattleUnit& unit = Player();
  BattleUnit& enemy = Fighter(UnitType::Enemy, {8, 3});

  HitTest() {
    BeginTurn(enemy);
    battle.SetSelectedCommandSkill(SkillKind::ActiveNormal);
  }
  template <class T>
  T& AttachTo(BattleUnit& target, I id, EventParam param, BattleUnit* linkedUnit = nullptr) {
    return dynamic_cast<T&>(*Attach(target, id, std::move(param), linkedUnit));
  }
};

TEST_F(HitTest, BarriersKnowTheirKindOfDamage) {
  Attach(unit, I::BF_PatkBarrier, BF_PatkBarrier::Param::Create(1));
  Attach(unit, I::BF_MatkBarrier, BF_MatkBarrier::Param::Create(1));
  struct {
    Attribute attribute;
    bool isDirect, isPatk, isMatk;
  } cases[] = {{Attribute::PatkNormal, true, true, false},
               {Attribute::PatkIgnoreDef, true, true, false},
               {Attribute::MatkNormal, true, false, true},
               {Attribute::PatkNormal, false, false, false},
               {Attribute::Fixed, true, false, false}};
  for (auto [attribute, isDirect, isPatk, isMatk] : cases) {
    Hit(unit, 0, attribute, isDirect);  // it needn't hurt
    EXPECT_EQ(BF_PatkBarrier::IsEnableBarrier(unit, kSkillId), isPatk) << int(attribute);
    EXPECT_EQ(BF_MatkBarrier::IsEnableBarrier(unit, kSkillId), isMatk) << int(attribute);
    EXPECT_FALSE(BF_PatkBarrier::IsEnableBarrier(unit, kSkillId + 1));
    EXPECT_FALSE(BF_PatkBarrier::IsEnableBarrier(enemy, kSkillId));
    battle.ClearDamageAll();
  }
}

TEST_F(HitTest, ABarrierBlocksAWholeSkill) {
  auto& barrier = AttachTo<BF_DamageBarrier>(unit, I::BF_PatkBarrier, BF_PatkBarrier::Param::Create(1));
  Attach(unit, I::BF_PatkBarrier, BF_PatkBarrier::Param::Create(3));
  EXPECT_EQ(barrier.stackNum(), 2);
  Hit(unit, 50);
  Hit(unit, 70);
  barrier.Barriered(unit, kSkillId);
  EXPECT_EQ(DamageOn(unit), 0);
  EXPECT_EQ(barrier.stackNum(), 1);
  EXPECT_EQ(unit.isBarriered, RixDef::Battle::BarrierKind::Patk);

  Hit(unit, 50, Attribute::PatkNormal, false, DamageKind::PassiveSkill);
  Hit(unit, 50, Attribute::MatkNormal, false, DamageKind::PassiveSkill);
  EXPECT_TRUE(BF_PatkBarrier::IsEnableBarrierPassiveSkill(unit));
  barrier.BarrieredPassiveSkill(unit);
  EXPECT_EQ(DamageOn(unit), 0);
  EXPECT_FALSE(BF_PatkBarrier::IsEnableBarrierPassiveSkill(unit));
  EndTurn();
  EXPECT_FALSE(unit.GetEvent(I::BF_PatkBarrier));
}

TEST_F(HitTest, ADebuffBarrierCostsAStackATurn) {
  auto& barrier = AttachTo<BF_DebuffBarrier>(unit, I::BF_DebuffBarrier, BF_DebuffBarrier::Param::Create(2));
  ReserveDebuff(unit, I::BF_Surehit);
  EXPECT_FALSE(BF_DebuffBarrier::IsEnableBarrier(unit));
  for (I id : {I::DBF_Stun, I::DBF_Poison, I::DBF_Numb}) ReserveDebuff(unit, id);
  EXPECT_TRUE(BF_DebuffBarrier::IsEnableBarrier(unit));
  barrier.Barriered(unit);
  ReserveDebuff(unit);
  barrier.BarrieredPassiveSkill(unit);
  EndTurn();
  EXPECT_THAT(unit.HasEventIds(), testing::ElementsAre(I::BF_DebuffBarrier, I::BF_Surehit));
  EXPECT_EQ(barrier.stackNum(), 1);
  BeginTurn(enemy);
  EndTurn();
  EXPECT_EQ(barrier.stackNum(), 1);
}

TEST_F(HitTest, AReflectionSharesTheHit) {
  auto& reflection = AttachTo<BF_Reflect>(unit, I::BF_Reflect, BF_Reflect::Param::Create(1, 30));
  TakeTurn(unit);
  EXPECT_TRUE(unit.ExistsEvent(I::BF_Reflect));
  BeginTurn(enemy);
  battle.SetSelectedCommandSkill(SkillKind::ActiveNormal);
  Hit(unit, 101);
  reflection.Reflected(unit);
  EXPECT_EQ(DamageOn(unit), 71);
  EXPECT_EQ(DamageOn(enemy), 30);
  TakeTurn(unit);
  EXPECT_FALSE(unit.ExistsEvent(I::BF_Reflect));
}

TEST_F(HitTest, EvasionIsForWhatWouldHarm) {
  auto& avoid = AttachTo<BF_Avoid>(unit, I::BF_Avoid, BF_Avoid::Param::Create(4));
  Hit(unit, 0);
  EXPECT_FALSE(BF_Avoid::IsEnableAvoid(unit, kSkillId));
  std::function<void()> harms[] = {[&] { Hit(unit, 120); }, [&] { ReserveDebuff(unit); },
                                   [&] { field.ThrustAwayAdd({&unit}); }};
  int32_t stacks = 4;
  for (const auto& harm : harms) {
    harm();
    EXPECT_TRUE(BF_Avoid::IsEnableAvoid(unit, kSkillId));
    avoid.Avoided(unit, kSkillId);
    EXPECT_FALSE(BF_Avoid::IsEnableAvoid(unit, kSkillId));
    EXPECT_EQ(avoid.stackNum(), --stacks);
  }
  EXPECT_TRUE(unit.isAvoided);

  Hit(unit, 120);
  Hit(unit, 120, Attribute::PatkNormal, false, DamageKind::PassiveSkill);
  Attach(enemy, I::BF_Surehit, BF_Surehit::Param::Create(1));
  EXPECT_FALSE(BF_Avoid::IsEnableAvoid(unit, kSkillId));
  EXPECT_TRUE(BF_Avoid::IsEnableAvoidPassiveSkill(unit));
  field.ThrustAwayAdd({&unit});
  avoid.AvoidedPassiveSkill(unit);
  EXPECT_EQ(DamageOn(unit), 120);
  EXPECT_TRUE(field.IsThrustAway(unit)) << "the command has hit";
  EXPECT_FALSE(BF_Avoid::IsEnableAvoidPassiveSkill(unit));
}

TEST_F(HitTest, AScapegoatTakesWhatIsMeantForOne) {
  BattleUnit& receiver = Player({2, 2});
  auto& scapegoat = AttachTo<BF_Scapegoat>(unit, I::BF_Scapegoat, BF_Scapegoat::Param::Create(1), &receiver);
  EXPECT_FALSE(BF_Scapegoat::IsEnableScapegoat(unit, kSkillId));
  Hit(unit, 120);
  EXPECT_TRUE(BF_Scapegoat::IsEnableScapegoat(unit, kSkillId));
  battle.AddTargetUnit({&unit});
  ReserveDebuff(unit);
  field.ThrustAwayAdd({&unit});
  scapegoat.Scapegoated(unit, kSkillId);
  EXPECT_EQ(DamageOn(unit), 0);
  EXPECT_EQ(DamageOn(receiver), 120);
  EXPECT_TRUE(receiver.ExistsEvent(I::DBF_Stun));
  EXPECT_TRUE(GetReservedDebuffs(unit).empty());
  EXPECT_TRUE(field.IsThrustAway(receiver));
  EXPECT_FALSE(field.IsThrustAway(unit));
  EXPECT_THAT(battle.GetTargetUnitAll(), testing::ElementsAre(&receiver));
  EndTurn();
  EXPECT_FALSE(unit.ExistsEvent(I::BF_Scapegoat));

  BattleUnit& archer = Fighter(UnitType::Enemy, {8, 5}, {}, TargetKind::EnemyArea);
  Attach(unit, I::BF_Scapegoat, BF_Scapegoat::Param::Create(1), &receiver);
  BeginTurn(archer);
  battle.SetSelectedCommandSkill(SkillKind::ActiveNormal);
  Hit(unit, 120);
  EXPECT_FALSE(BF_Scapegoat::IsEnableScapegoat(unit, kSkillId));
  receiver.Damage(DamageKind::Other, 5000);
  units.ActiveSkillDeadUnit(DamageKind::All);
  EXPECT_FALSE(unit.ExistsEvent(I::BF_Scapegoat));
}

TEST_F(HitTest, WithoutDamageNothingIsDrained) {
  auto& drain = AttachTo<OTH_Drain>(unit, I::OTH_Drain, OTH_Drain::Param::Create(), &enemy);
  battle.AddHealData(RixDef::Battle::HealKind::Skill, kSkillId, &enemy, enemy, 80);
  Hit(unit, 80);
  drain.Drained(unit, kSkillId);
  EXPECT_EQ(battle.GetAllHealSum("E1"), 80);
  battle.RewriteDamage(DamageKind::ActiveSkill, kSkillId, "P1", {0});
  drain.Drained(unit, kSkillId);
  EXPECT_EQ(battle.GetAllHealSum("E1"), 0);
}

TEST_F(HitTest, OnlyAttacksUseUpSomeStacks) {
  for (bool isStackAttack : {false, true}) {
    Attach(enemy, I::BF_ReceiveDamageDown, BF_ReceiveDamageDown::Param::Create(2, 70, isStackAttack));
  }
  auto stacks = [this] {
    std::vector<int32_t> found;
    for (const auto& event : enemy.HasEvents()) found.push_back(event->stackNum());
    return found;
  };
  battle.SetSelectedCommandSkill(SkillKind::None);
  EndTurn();
  EXPECT_THAT(stacks(), testing::ElementsAre(1, 2));
  BeginTurn(enemy);
  battle.SetSelectedCommandSkill(SkillKind::ActiveNormal);
  EndTurn();
  EXPECT_THAT(stacks(), testing::ElementsAre(1));
}

TEST_F(HitTest, ModifiersSayTheirRates) {
  EXPECT_FLOAT_EQ(
      AttachTo<BF_ReceiveDamageDown>(unit, I::BF_ReceiveDamageDown, BF_ReceiveDamageDown::Param::Create(1, 70, false))
          .GetDamageRate(),
      0.7f);
  EXPECT_FLOAT_EQ(AttachTo<OTH_ReduceDamage>(unit, I::OTH_ReduceDamage, OTH_ReduceDamage::Param::Create(1, 20, false))
                      .GetDamageRate(),
                  0.8f);
  auto& up = AttachTo<OTH_DebuffTargetDamageUp>(
      enemy, I::OTH_DebuffTargetDamageUp,
      OTH_DebuffTargetDamageUp::Param::Create(1, 50, {I::DBF_Poison, I::DBF_Sleep, I::BF_Avoid}));
  EXPECT_FLOAT_EQ(up.GetDamageRate(), 1.5f);
  EXPECT_TRUE(up.IsDamageUp({I::DBF_Stun, I::DBF_Sleep}));
  EXPECT_FALSE(up.IsDamageUp({I::DBF_Stun}));
  OTH_ReduceDamage::Param::Create(1, 101, false);
  DBF_ReceiveDamageUp::Param::Create(1, 99, false);
  EXPECT_THAT(reports, testing::ElementsAre("debuffId(=BF_Avoid) isn't debuff", "rate(=101) < 0 || 100 < rate",
                                            "rate(=99) < 100"));
}

TEST_F(HitTest, ABomberHitsTheRivalsAroundIt) {
  BattleUnit& bomber = Fighter(UnitType::Player, {4, 3}, {.patk = 1000});
  BattleUnit& near = Enemy({5, 4}, {.pdef = 1000});
  Attach(bomber, I::OTH_BomberPdamage, OTH_BomberBase::Param::Create(2, 2, 150));
  TakeTurn(bomber);
  EXPECT_EQ(near.CurrentHp(), 1000);
  TakeTurn(bomber);
  EXPECT_NEAR(near.CurrentHp(), 1000 - 180, 10);  // 0.12 x 1000 x 1000 / 1000 x 1.5
  EXPECT_EQ(enemy.CurrentHp(), 1000);
  EXPECT_EQ(unit.CurrentHp(), 1000);

  bomber.name = "A";
  Attach(bomber, I::OTH_BomberMdamage, OTH_BomberBase::Param::Create(1, 2, 150));
  TakeTurn(bomber);
  EXPECT_THAT(reports, testing::ElementsAre("this.GetType() is OTH_BomberMdamage && !normalSkill.IsMatkDamage "
                                            "(unitName:A, damageAttribute:1)"));
  Attach(bomber, I::OTH_BomberPdamage, OTH_BomberBase::Param::Create(1, 2, 150));
  battle.ClearDamageAll();
  bomber.Damage(DamageKind::Other, 5000);
  units.ActiveSkillDeadUnit(DamageKind::All);
  EXPECT_TRUE(bomber.HasEvents().empty());
  EXPECT_EQ(DamageOn(near), 0);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
