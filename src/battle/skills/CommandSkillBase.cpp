/*
 * Carries out a command skill by walking the steps of its plan in order, once PrepareHit has had
 * its chance to change stats for the hit. The damage and heal classes add the numbers: their
 * overrides turn the level's percent values into rates, or work out the missing HP.
 */
#include "battle/skills/CommandSkillBase.h"

#include "battle/model/AnimationScenario.h"
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

void CommandSkillBase::Active(BattleUnit& unit, const Units& targets) {
  PrepareHit(unit, targets);
  for (Step step : m_Plan.steps) {
    switch (step) {
      case Step::Hp:
        // A skill that computes neither damage nor heal passes over this step, so a plan may list
        // Hp without harm.
        if (m_Class.computesDamage || m_Class.computesHeal) ActiveSkillScenarioDamageHeal(unit, targets);
        break;
      case Step::Events:
        RegisterPlanned(ScenarioTiming::FightAfter, unit, targets);
        break;
      case Step::EventsOnUser:
        RegisterPlanned(ScenarioTiming::FightAfter, unit, {&unit});
        break;
      case Step::Direct:
        AffectedUnitFunc(ScenarioTiming::FightAfter, unit, targets);
        break;
    }
  }
}

DamageSkill::DamageSkill(const CtorDataBase& data, SkillPlan plan) : CommandSkillBase(data, std::move(plan)) {
  if (Values().Has(SkillValue::DamageNum)) damageCalculateNum = Values()[SkillValue::DamageNum];
}

float DamageSkill::GetDamageRate(BattleUnit&, BattleUnit&) {
  return Values().Has(SkillValue::Damage) ? float(Values()[SkillValue::Damage]) / 100 : 1;
}

float HealSkill::GetHealRate(BattleUnit&, BattleUnit&) { return float(Values()[SkillValue::Heal]) / 100; }

SkillBase::HealResults FullHealSkill::CalculateHeal(BattleUnit&, const Units& targets, HealCalculate::CriticalKind,
                                                    float, float) {
  HealResults results;
  for (const BattleUnit* target : targets) {
    // With 1000 HP of which 350 are left, this is 650. A target at full HP still gets an entry, of
    // 0.
    results.Add(target->UniqueTag(), {.heal = target->Hp() - target->CurrentHp()});
  }
  return results;
}

}  // namespace Tessmoor::Rix::Battle
