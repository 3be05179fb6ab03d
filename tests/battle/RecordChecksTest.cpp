// What the store of action records reports of those who write into it.
#include "tests/battle/BattleTest.h"

namespace Tessmoor::Rix::Battle {
namespace {

using RixDef::Battle::EffectKind;
using RixDef::Battle::NumEffect;
using testing::ElementsAre;

// The lists of a hit belong together by index, so the second target finds no number at index 1.
// The hit is still recorded in full: 30 for the first target and 0 for the second, with a single
// report.
TEST_F(BattleTest, ListsOfTheWrongLengthAreReportedAndWhatTheyLackIsAbsent) {
  BattleUnit &first = Player(), &second = Enemy();
  ScenarioHit hit{.effectKind = EffectKind::MapDamage,
                  .targetUnits = {&first, &second},
                  .targetEffectKinds = {EffectKind::MapDamage, EffectKind::MapDamage},
                  .targetNumEffects = {{NumEffect::Damage, 30}}};
  scenarios.ReflectAnimationScenario(hit);
  const auto& targets = scenarios.GetScenarioAll().at(0)->GetTargetUnitAll();
  EXPECT_EQ(std::pair(targets.at(0)->numEffect.value, targets.at(1)->numEffect.value), std::pair(30, 0));
  // Without targets, each effect list that still has entries gets a report of its own, here for
  // lengths 2 and 1. With the one from the first call, that makes three in the order of the calls.
  hit.targetUnits.clear();
  scenarios.ReflectAnimationScenario(hit);
  EXPECT_THAT(reports, ElementsAre("targetNum(=2) != targetNumEffects.Length(=1)",
                                   "targetUnits == null, but 0 < targetEffectKinds.Length(=2)",
                                   "targetUnits == null, but 0 < targetNumEffects.Length(=1)"));
}

TEST_F(BattleTest, AShownHealThatWasNotRecordedIsReported) {
  BattleUnit& unit = AddUnit(UnitType::Player, {1, 1});
  const EventBase& root = *Attach(unit, EventId::DBF_Silent, EventParam::Stacks::Create(1));
  // Whatever attaching the event reported is dropped, so that the list below holds the heal's
  // report alone.
  reports.clear();
  // No heal was stored for this root beforehand. The sum of the records is therefore 0, and it is
  // held against the 40 to be shown.
  scenarios.ReflectHealOnlyScenario(ScenarioTiming::FightAfter, AnimationScenario::ReserveStatus::Confirmed,
                                    EffectKind::CommonHeal, root, IconEffectKind::TextKind::None, &unit, {&unit}, {40});
  EXPECT_THAT(reports, ElementsAre(testing::StartsWith("healSum(=0) != targetNumEffect.value(40)")));
}

}  // namespace
}  // namespace Tessmoor::Rix::Battle
