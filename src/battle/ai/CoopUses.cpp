// Cooperation skills.
#include "battle/ai/UseRules.h"

namespace Tessmoor::Rix::Battle {

using Choice = JudgeBase::Choice;
using RixDef::Skill::AiCategory::Id;

namespace {

/// For the highest levels. Those with most of their HP left come alone, if the one with the most HP is among them.
Choice ChangeStatus(JudgeBase& judge) {
  Units units = judge.GetMovableSelectableUnitMax();
  if (units.empty()) return {};
  auto isHealthy = [&](const BattleUnit* unit) { return judge.IsHpRateAtLeast(*unit, 70); };
  // Needs the check for empty above, as the result of max_element is dereferenced. The most HP is
  // meant in points, the test in rate: if the unit with the most points fails it, everyone stays,
  // even those who would pass.
  if (isHealthy(*std::ranges::max_element(units, {}, [](auto* unit) { return unit->CurrentHp(); }))) {
    std::erase_if(units, std::not_fn(isHealthy));
  }
  // Highest level first, then most HP.
  std::ranges::stable_sort(units, {}, [](const BattleUnit* unit) { return std::pair(-unit->lv, -unit->CurrentHp()); });
  return units;
}

}  // namespace

void AddCoopUses(UseRules& rules) {
  rules[Id::CoopAttackSingle] = AttackWeakest(40);
  rules[Id::CoopAttackAll] = [](JudgeBase& judge) -> Choice {
    // Only the current cell counts here, whereas CoopHealAll below also considers moving.
    const Units units = judge.GetSelectableUnit(judge.NpcPos());
    if (units.empty()) return {};
    return units;
  };
  rules[Id::CoopHealSingle] = HealWeakest(39);
  rules[Id::CoopHealAll] = [](JudgeBase& judge) -> Choice {
    Units units = judge.GetMovableSelectableUnitMax();
    std::erase_if(units, [&](const BattleUnit* unit) { return !judge.IsHpRateAtMost(*unit, 50); });
    // Counts the hurt, not everyone in reach: with four allies in reach and two of them hurt, the
    // skill is saved.
    if (units.size() < 3) return {};
    std::ranges::stable_sort(units, {}, [](const BattleUnit* unit) { return unit->CurrentHp(); });
    return units;
  };
  rules[Id::CoopStausUp] = ChangeStatus;
  rules[Id::CoopStausDown] = ChangeStatus;
}

}  // namespace Tessmoor::Rix::Battle
