/*
 * Pins down how a battle unit's numbers are worked out and how it falls, comes back and is healed.
 * The tests set a few base stats, apply changes in a given order and compare whole numbers, many
 * of them picked so that a fraction has to be rounded. Percent changes are factors that multiply
 * one another, and a Reciprocal twin divides them out again. Falling and reviving are also checked
 * from outside, through the units, field and battle objects that the fixture shares.
 */
#include "BattleTest.h"
#include "battle/model/ClanCircle.h"
#include "battle/model/HealCalculate.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Unit::ParamKind;
using DamageKind = RixDef::Battle::DamageKind;

TEST_F(BattleTest, StatsCombineTheirLayersAndRoundUpInBaseTen) {
  BattleUnit& unit = Player({}, {.hp = 999, .patk = 1000});
  unit.SetPercentPatkDelta(10);
  unit.SetTurnPercentPatkDelta(20);
  // The lasting and the turn percentage multiply instead of adding up: 1000 * 1.1 * 1.2 = 1320,
  // where a sum of 30 percent would give 1300.
  EXPECT_EQ(unit.Patk(), 1320);  // binary fractions would give 1321
  unit.SetPercentHpDelta(5);
  EXPECT_EQ(unit.Hp(), 1049);
  unit.SetTurnValuePatk(100);
  // The turn's flat value joins the base before the percentages apply: (1000 + 100) * 1.1 * 1.2 =
  // 1452. Added afterwards it would give 1420.
  EXPECT_EQ(unit.Patk(), 1452);
  units.TurnStartInit();
  // The new turn drops both turn layers, the flat 100 and the 20 percent, and keeps the lasting 10
  // percent.
  EXPECT_EQ(unit.Patk(), 1100);
  EXPECT_EQ(unit.GetParam(ParamKind::None), 0);
}

TEST_F(BattleTest, PercentChangesUndoExactlyInAnyOrder) {
  BattleUnit& unit = Player({}, {.patk = 1000});
  unit.SetPercentPatkDelta(20);
  unit.SetPercentPatkDelta(-30);
  EXPECT_EQ(unit.Patk(), 840);
  unit.SetPercentPatkDeltaReciprocal(20);
  unit.SetPercentPatkDeltaReciprocal(-30);
  // The comparison is exact, without a tolerance: 1.2 * 0.7 divided by the same two factors must
  // leave no residue, or stats would drift as effects come and go.
  EXPECT_EQ(unit.PercentPatk(), 1.0f);
  // A change of -100 percent or a rate of 0 would make the factor zero, which no division can
  // undo, so both are ignored. The -99 percent below is still accepted and leaves a hundredth.
  unit.SetPercentPatkDelta(-100);
  unit.SetPercentPatkRate(0);
  EXPECT_EQ(unit.Patk(), 1000);
  unit.SetPercentPatkDelta(-99);
  EXPECT_EQ(unit.Patk(), 10);
}

TEST_F(BattleTest, AGainedMaximumComesAsCurrentHp) {
  BattleUnit& unit = Player({}, {.hp = 1000});
  unit.SetCurrentHp(500);
  unit.SetPercentHpDeltaWithCurrentHp(20);
  EXPECT_EQ(unit.Hp(), 1200);
  EXPECT_EQ(unit.CurrentHp(), 700);
  unit.SetCurrentHp(1100);
  unit.SetPercentHpDeltaWithCurrentHpReciprocal(20);
  // Taking the bonus back doesn't subtract the 200 again, which would leave 900. Current HP is
  // merely cut down to the lowered maximum.
  EXPECT_EQ(unit.CurrentHp(), 1000);
}

TEST_F(BattleTest, ABuddyLendsAShareOnce) {
  BattleUnit& unit = Player({}, {.hp = 1000, .move = 3});
  BattleUnit buddy;
  buddy.hp = 800;
  buddy.move = 10;
  unit.ReflectSubUnit(&buddy);
  // The second call must add nothing, or the share of 241 would count twice. The lent HP raises
  // maximum and current HP alike, and the buddy's move of 10 isn't passed on.
  unit.ReflectSubUnit(&buddy);
  EXPECT_EQ(unit.AddBuddyHp(), 241);
  EXPECT_EQ(unit.Hp(), 1241);
  EXPECT_EQ(unit.CurrentHp(), 1241);
  EXPECT_EQ(unit.Move(), 3);
}

TEST_F(BattleTest, AUnitLeavesAtNoHp) {
  BattleUnit& enemy = Enemy({}, {.hp = 300});
  BattleUnit& runner = Enemy({7, 3}, {.hp = 300});
  runner.isEscape = true;
  battle.TurnCountUp();
  enemy.Damage(DamageKind::ActiveSkill, 299);
  EXPECT_TRUE(enemy.IsAlive());
  enemy.Damage(DamageKind::ActiveSkill, 5000);
  runner.Damage(DamageKind::Other, 300);
  EXPECT_TRUE(enemy.IsDead());
  EXPECT_EQ(enemy.CurrentHp(), 0);
  EXPECT_TRUE(enemy.IsNowTurnLeave());
  EXPECT_TRUE(runner.IsEscaped());
  // The entry in the wait list is flagged at first and not erased on the spot.
  EXPECT_TRUE(battle.GetWaitData("E1")->IsReomve);
  enemy.Heal(100);
  EXPECT_EQ(enemy.CurrentHp(), 0);

  // The runner is missing here since its last damage was of another kind. Under GetDeadUnits
  // below, an escaped unit does count.
  EXPECT_EQ(units.GetNowDeadUnits(DamageKind::ActiveSkill), Units{&enemy});
  EXPECT_EQ(units.GetFieldAllUnits().size(), 2);  // until the turn is over
  battle.TurnCountUp();
  EXPECT_TRUE(units.GetFieldAllUnits().empty());
  EXPECT_EQ(units.GetDeadUnits(UnitType::Enemy).size(), 2);
}

TEST_F(BattleTest, ARevivedUnitReturnsToTheNearestFreeCell) {
  BattleUnit& unit = Player({4, 3}, {.hp = 1001});
  unit.secretGaugeValue() = 7;
  unit.actTurnNum() = 5;
  unit.Damage(DamageKind::ActiveSkill, 2000);
  // The enemy takes the cell while its owner is down, so the revived unit has to move over to (3,
  // 3).
  Enemy({4, 3});
  unit.Revive(50);
  EXPECT_TRUE(unit.IsRevive());
  // Half of 1001 is 500.5 and rounds up.
  EXPECT_EQ(unit.CurrentHp(), 501);
  EXPECT_EQ(unit.secretGaugeValue(), 4);
  EXPECT_EQ(unit.actTurnNum(), 0);
  EXPECT_EQ(field.GetUnitPos(unit), (Vec2{3, 3}));
  ASSERT_EQ(units.GetReviveAllData().size(), 1);
  unit.ReviveDeltaRate() = 100;
  // This call meets a unit that already stands again. It sets the HP anew, now with the extra
  // rate, but the revival isn't counted a second time.
  unit.Revive(50);
  EXPECT_EQ(unit.CurrentHp(), 1001);
  EXPECT_EQ(unit.revivedNum(), 1);
  EXPECT_TRUE(units.GetNowDeadUnits().empty());
  EXPECT_EQ(units.GetNowIncompleteDeadUnits(), Units{&unit});
}

TEST_F(BattleTest, ResistancesOfCharacterAndArmsMerge) {
  // The unit is put together by hand so that its resistances and both arms are in place before
  // Init runs.
  auto unit = std::make_shared<BattleUnit>();
  unit->resist = "Fire,80$Dark,120";
  unit->debuffResist = "Poison,30$Stun,100";
  const auto wear = [](Data::M_arms_parameter parameter) {
    auto arms = std::make_shared<Data::ArmsData>();
    arms->m_arms_parameter = std::make_shared<Data::M_arms_parameter>(std::move(parameter));
    return arms;
  };
  unit->armsData1 = wear({.element_resist_1 = 10, .status_ailment_resist_1 = 20});
  unit->armsData2 = wear({.element_resist_1 = 5, .element_resist_2 = 15, .status_ailment_resist_1 = 20});
  unit->Init(UnitType::Player, {1, 1}, false);
  using enum RixDef::Unit::Attribute;
  // Arms subtract from the character's own rate: 80 - 10 - 5 = 65 for Fire. An attribute the
  // character doesn't list starts from 100, so Water gets 100 - 15 = 85.
  EXPECT_EQ(unit->GetAttributeResistDamageRate(Fire), 65);
  EXPECT_EQ(unit->GetAttributeResistDamageRate(Water), 85);
  EXPECT_EQ(unit->GetAttributeResistDamageRate(Dark), 120);
  EXPECT_EQ(unit->GetAttributeResistDamageRate(Unattributed), 100);
  using Ailment = RixDef::Battle::DebuffStatusCategory;
  // 30 - 20 - 20 would be -10.
  EXPECT_EQ(unit->GetRndRateDebuffResist(Ailment::Poison), 0) << "never below";
  EXPECT_EQ(unit->GetRndRateDebuffResist(Ailment::Sleep), 100);
  EXPECT_EQ(unit->GetRndRateDebuffResist(Ailment::None), 100);
  EXPECT_EQ(unit->UniqueTag().size(), 36);
}

TEST_F(BattleTest, ClanFacilitiesRaiseStats) {
  BattleUnit& unit = Player({}, {.hp = 1000, .patk = 1000, .pdef = 1000});
  unit.SetCurrentHp(800);
  auto row = [](int32_t facility, int32_t tenths) {
    Data::MClanCircleLv made;
    made.m_clan_circle_id = facility;
    made.add_value = tenths;
    return made;
  };
  // Tenths are cut to whole percents: 55 becomes 5 percent and attack 1050, not 1055. Rows 2 and
  // 99 leave the three checked stats alone despite their 500.
  ClanCircleFunc::ReflectUnit(unit, {row(4, 100), row(5, 55), row(2, 500), row(99, 500)});
  EXPECT_EQ(unit.Hp(), 1100);
  EXPECT_EQ(unit.CurrentHp(), 900);
  EXPECT_EQ(unit.Patk(), 1050);
  EXPECT_EQ(unit.Pdef(), 1000);
}

TEST_F(BattleTest, HealsFollowTheHealersMagicAndTheTargetsRate) {
  using HealCalculate::CriticalKind;
  using RixDef::Skill::Kind;
  BattleUnit& unit = Player({}, {.hp = 1000, .matk = 301});
  // The base is half the magic attack, 150.5. A critical multiplies it by 1.5 for the normal
  // command (225.75) and by 1.3 for the special one (195.65). Without a command it has no effect.
  // Rounding up comes last.
  struct {
    Kind kind;
    CriticalKind critical;
    int32_t heal;
  } cases[] = {{Kind::ActiveSpecial1, CriticalKind::AllMiss, 151},
               {Kind::ActiveNormal, CriticalKind::AllHit, 226},
               {Kind::ActiveSpecial1, CriticalKind::AllHit, 196},
               {Kind::None, CriticalKind::AllHit, 151}};
  for (auto [kind, critical, heal] : cases) {
    EXPECT_EQ(HealCalculate::CalculateFinalHeal(unit, unit, kind, critical, 1, 0, 0).heal, heal);
  }
  // The plain setter takes the rate itself, so 50 halves a heal of 100. The Delta setter takes a
  // change, so 50 means 1.5 and turns 7 into 10.5, rounded up to 11.
  unit.SetFinalHealRate(50);
  EXPECT_EQ(HealCalculate::CalculateFinalHealHpRate(unit, 0.1f).heal, 50);
  unit.SetFinalHealRateReciprocal(50);
  unit.SetFinalHealRateDelta(50);
  EXPECT_EQ(HealCalculate::CalculateFinalDirect(unit, 7).heal, 11);
  unit.SetCurrentHp(950);
  EXPECT_EQ(HealCalculate::ClampHeal(unit, 100), 50);
}

TEST_F(BattleTest, AUnitOfHugeHpRevivesWithItsShare) {
  BattleUnit& unit = Player({1, 3}, {.hp = 30'000'000});
  unit.Damage(RixDef::Battle::DamageKind::Other, 30'000'000);
  // 30,000,000 * 100 exceeds the range of a 32-bit integer, so the share has to be computed in a
  // wider type.
  unit.Revive(100);
  EXPECT_EQ(unit.CurrentHp(), 30'000'000);
}

TEST_F(BattleTest, RatesThatCouldNotBeUndoneAreIgnoredBothWays) {
  BattleUnit& unit = Player();
  unit.SetFinalHealRateDelta(-100);
  unit.SetFinalHealRate(0);
  unit.SetPercentPatkRate(0);
  unit.SetTurnPercentPatkRate(0);
  EXPECT_EQ(unit.FinalHealRate(), 1);
  // Whoever ends an effect calls the Reciprocal with the same value. As the setter skipped it, the
  // undo must skip it too; otherwise it would divide by zero.
  unit.SetFinalHealRateDeltaReciprocal(-100);
  unit.SetFinalHealRateReciprocal(0);
  unit.SetPercentPatkRateReciprocal(0);
  unit.SetTurnPercentPatkRateReciprocal(0);
  EXPECT_EQ(unit.FinalHealRate(), 1);
  EXPECT_EQ(unit.Patk(), 100);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
