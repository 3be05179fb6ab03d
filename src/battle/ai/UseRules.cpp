/*
 * Supplies the building blocks for skill rules. A rule runs within a judge's SelectTarget step: it
 * searches for the cell with the most units, which also fixes where to move, and then decides by
 * count, chance or HP whether to act and at whom.
 */
#include "battle/ai/UseRules.h"

#include "base/Extensions.h"

namespace Tessmoor::Rix::Battle {

using Choice = JudgeBase::Choice;

bool IsHitByCount(const JudgeBase& judge, size_t count, const std::vector<CountRow>& rows) {
  // Rows must run from the largest number down: with {3, 80}, {1, 30}, four units get 80 and two
  // get 30. For units that aren't combative every number reads 0, so the first row matches.
  auto row = std::ranges::find_if(rows, [&](CountRow it) { return judge.GetJudgeValue(it.num) <= float(count); });
  return row != rows.end() && judge.IsHitRandom(row->rnd);
}

Choice ReachRule::operator()(JudgeBase& judge) const {
  Units units = judge.GetMovableSelectableUnitMax(filter);
  // Too few units decline before anything is drawn. Form::First takes the front unit, so it needs
  // least to be 1 or more.
  if (units.size() < least || (!rows.empty() && !IsHitByCount(judge, units.size(), rows))) return {};
  if (order) units = order(std::move(units));
  switch (form) {
    case Form::First:
      return Units{units.front()};
    case Form::Cell:
      return judge.SelectedAttackPos();
    default:
      return units;
  }
}

Units FilterByWeakest(const Units& units, const JudgeBase::Filter& filter) {
  // The weakest is the one with the least HP, not the lowest rate. At a limit of 30 percent, 50 of
  // 100 HP beside 60 of 300 gives none, since the first is weakest and stands at 50 percent.
  if (units.empty() || !filter(GetWeakest(units))) return {};
  return ArrayExtensions::FindAll(units, [&](const BattleUnit* unit) { return filter(*unit); });
}

UseRule AttackWeakest(float hpRate) {
  return [hpRate](JudgeBase& judge) -> Choice {
    const Units units = judge.GetMovableSelectableUnitMax();
    if (units.empty()) return {};
    const Units weak = FilterByWeakest(units, [&](auto& unit) { return judge.IsHpRateAtMost(unit, hpRate); });
    // When the weakest is above the limit, all units compete, so anybody within reach is enough
    // for an attack.
    return Units{LowestHpFirst(weak.empty() ? units : weak).front()};
  };
}

UseRule HealWeakest(float hpRate) {
  return [hpRate](JudgeBase& judge) -> Choice {
    const Units units = FilterByWeakest(judge.GetMovableSelectableUnitMax(),
                                        [&](auto& unit) { return judge.IsHpRateAtMost(unit, hpRate); });
    // Unlike the attack there is no fallback: if the weakest is healthy enough, the skill is not
    // used.
    if (units.empty()) return {};
    return Units{LowestHpFirst(units).front()};
  };
}

}  // namespace Tessmoor::Rix::Battle
