/*
 * Checks the numbers of an attack, first from bare figures, then from units with stats, elements
 * and events, and finally the gain of the secret gauge. The tests with units share one skill
 * record: they change its attribute or elements and calculate again, and nothing is really cast.
 * Critical hits and the random spread are switched off there, so that results are exact. Most
 * expected values go back to a base damage of 150, from an attack of 1000 against a defence of
 * 800.
 */
#include "battle/skills/DamageCalculate.h"

#include "SkillsTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using DamageCalculate::CriticalKind;

class DamageCalculateTest : public SkillsTest {
 protected:
  int32_t Damage(const BattleUnit& unit, const BattleUnit& target) {
    // AllMiss rules out critical hits, and the two zeros at the end leave no room for the spread.
    return DamageCalculate::CalculateFinalDamage(unit, Kind::ActiveNormal, record, target, CriticalKind::AllMiss, 1, 0,
                                                 0)
        .damage;
  }
  // The high count keeps the event from running out.
  static EventParam Number(int32_t value) { return {.stackNum = 9, .m_Int = {value}}; }

  Data::ActiveSkill record = Skill(TypeId::AS1000102_PatkNormalDamage, {});
  BattleUnit& unit = Player({1, 3}, {.patk = 1000, .matk = 500});
  BattleUnit& enemy = Enemy({8, 3}, {.pdef = 800, .mdef = 100});
};

// The damage is atk x fixed x 1.2 / (10 x def), times resistance, rate and spread, rounded up. The
// first row gives 1200 x 1000 x 1.2 / 8000 = 180. The one with a spread gives 90 x 1.5 x 1.2 x
// 1.05 = 170.1, thus 171. A critical hit is worth 1.5 for the normal attack, 1.3 for special and
// passive skills and nothing for the other kinds listed. A defence of 0 counts as 1, and the least
// damage is 1.
TEST_F(DamageCalculateTest, Formula) {
  struct {
    Kind kind;
    float atk, fixed, def, resist;
    CriticalKind critical;
    float rate, spread;
    int32_t damage;
  } cases[] = {{Kind::ActiveNormal, 1200, 1000, 800, 1, CriticalKind::AllMiss, 1, 0, 180},
               {Kind::ActiveNormal, 1200, 1000, 800, 1, CriticalKind::AllHit, 1, 0, 270},
               {Kind::ActiveSpecial1, 1200, 1000, 800, 1, CriticalKind::AllHit, 1, 0, 234},
               {Kind::Passive, 1200, 1000, 800, 1, CriticalKind::AllHit, 1, 0, 234},
               {Kind::ActiveSecret, 1200, 1000, 800, 1, CriticalKind::AllHit, 1, 0, 180},
               {Kind::Coop, 1200, 1000, 800, 1, CriticalKind::AllHit, 1, 0, 180},
               {Kind::None, 1200, 1000, 800, 1, CriticalKind::AllHit, 1, 0, 180},
               {Kind::ActiveNormal, 600, 500, 400, 1.5f, CriticalKind::AllMiss, 1.2f, 0.05f, 171},
               {Kind::ActiveNormal, 10, 10, 0, 1, CriticalKind::AllMiss, 1, 0, 12},
               {Kind::ActiveNormal, 0, 10, 10, 1, CriticalKind::AllMiss, 1, 0, 1}};
  for (const auto& it : cases) {
    // Both limits of the spread are the same, so nothing is left to chance.
    auto result = DamageCalculate::CalculateFinalDamage(1, it.kind, it.atk, it.fixed, it.def, it.resist, it.critical,
                                                        it.rate, 0, it.spread, it.spread, Utility::RoundKind::Ceiling);
    EXPECT_EQ(result.damage, it.damage) << Name(it.kind) << " " << it.atk;
  }
}

TEST_F(DamageCalculateTest, TheAttributeChoosesTheStats) {
  EXPECT_EQ(Damage(unit, enemy), 150);
  record.damageAttribute = int32_t(Data::DamageAttribute::E::MatkNormal);
  // 500 x 500 x 1.2 / (10 x 100) = 300, from the magic stats.
  EXPECT_EQ(Damage(unit, enemy), 300);
  record.damageAttribute = int32_t(Data::DamageAttribute::E::Fixed);
  EXPECT_EQ(Damage(unit, enemy), 1);
}

TEST_F(DamageCalculateTest, ElementsAddTheirDeviations) {
  using RixDef::Unit::Attribute;
  // Each element adds its distance from 100, and one without an entry counts as 100. Fire at 150
  // gives 150 percent, 225. Water at 50 cancels that again. Fire at 0 leaves nothing, and the
  // minimum of 1 applies.
  record.attackTypes = std::vector{int32_t(Attribute::Fire), int32_t(Attribute::Water)};
  enemy.allAttributeResist = {{Attribute::Fire, 150}};
  EXPECT_EQ(Damage(unit, enemy), 225);
  enemy.allAttributeResist.push_back({Attribute::Water, 50});
  EXPECT_EQ(Damage(unit, enemy), 150);
  enemy.allAttributeResist = {{Attribute::Fire, 0}};
  EXPECT_EQ(Damage(unit, enemy), 1);
}

TEST_F(DamageCalculateTest, EventsOfBothSidesCount) {
  struct Given {
    bool isAttacker;
    EventId id;
    EventParam param;
  };
  const EventParam againstPoison{.stackNum = 9, .m_Int = {50}, .m_IntArray = {int32_t(EventId::DBF_Poison)}};
  // Rates multiply: 1.2 x 1.2 = 1.44, and 0.7 x 0.8 = 0.56. Ignoring reductions cancels a lowered
  // rate of received damage but not a raised one. The bonus against poison needs a poisoned
  // target. A forced attack base replaces just one of the two attack factors, so 2000 instead of
  // 1000 doubles the damage.
  const std::pair<std::vector<Given>, float> cases[] = {
      {{{true, EventId::OTH_FinalDamageRateChange, Number(120)},
        {true, EventId::OTH_FinalDamageRateChange, Number(120)}},
       1.44f},
      {{{false, EventId::BF_ReceiveDamageDown, Number(70)}, {false, EventId::OTH_ReduceDamage, Number(20)}}, 0.56f},
      {{{false, EventId::BF_ReceiveDamageDown, Number(70)}, {true, EventId::OTH_IgnoreReduceDamage, Number(0)}}, 1},
      {{{false, EventId::DBF_ReceiveDamageUp, Number(150)}, {true, EventId::OTH_IgnoreReduceDamage, Number(0)}}, 1.5f},
      {{{false, EventId::OTH_FinalDamageRateChange, Number(50)}, {true, EventId::OTH_IgnoreReduceDamage, Number(0)}},
       0.5f},
      {{{false, EventId::OTH_FinalDamageRateChange, Number(130)}, {true, EventId::OTH_IgnoreReduceDamage, Number(0)}},
       1},
      {{{true, EventId::OTH_DebuffTargetDamageUp, againstPoison}}, 1},
      {{{true, EventId::OTH_DebuffTargetDamageUp, againstPoison}, {false, EventId::DBF_Poison, Number(0)}}, 1.5f},
      {{{true, EventId::OTH_ForceAttackBase, Number(2000)}}, 2},
  };
  for (const auto& [given, rate] : cases) {
    BattleUnit& attacker = Player({1, 1}, {.patk = 1000});
    BattleUnit& target = Enemy({8, 1}, {.pdef = 800});
    for (const Given& event : given) Attach(event.isAttacker ? attacker : target, event.id, event.param);
    // Rounding up can add a fraction, hence the tolerance of 1.
    EXPECT_NEAR(Damage(attacker, target), 150 * rate, 1) << Name(given[0].id) << " " << rate;
  }
}

TEST_F(DamageCalculateTest, GaugeGains) {
  using SecretGaugeParam::AddType;
  BattleUnit& hurt = Player({1, 1}, {.hp = 1000});
  // The gain depends on the share of the maximum HP. Exactly 30 and 80 percent still belong to the
  // lower step, and damage beyond the maximum gives no more than the top one.
  const std::pair<float, int32_t> damaged[] = {{300, 200}, {305, 270}, {500, 270}, {800, 370}, {805, 500}, {2000, 500}};
  for (auto [damage, gain] : damaged) {
    EXPECT_EQ(SecretGaugeParam::CalculateRate(AddType::Damaged, hurt, damage), gain) << damage;
  }
  const std::pair<AddType, int32_t> others[] = {
      {AddType::None, 0}, {AddType::Attack, 100}, {AddType::Heal, 150}, {AddType::TimeGoesBy, 50}, {AddType(9), 0}};
  for (auto [type, gain] : others) EXPECT_EQ(SecretGaugeParam::CalculateRate(type, hurt, 0), gain) << int(type);
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
