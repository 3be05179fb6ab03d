// Skills that weaken enemies or release buffs and debuffs.
#include "battle/ai/UseRules.h"

namespace Tessmoor::Rix::Battle {

using Choice = JudgeBase::Choice;
using Form = ReachRule::Form;
using RixDef::Skill::AiCategory::Id;

namespace {

/// Against enemies that will soon use a skill.
Choice DebuffSingleRecast(JudgeBase& judge) {
  using enum RixDef::Skill::Kind;
  // Each pair holds a recast threshold, passed through GetJudgeValue, and the value for the roll.
  // The second, lower threshold is tried only when the first pair yields no target.
  for (auto [recastRate, rnd] : {std::pair(80, 40), {11, 20}}) {
    auto isCharged = [&](const BattleUnit& unit) {
      // One skill of the four above the threshold is enough.
      return std::ranges::any_of(
          std::array{ActiveNormal, ActiveSpecial1, ActiveSpecial2, ActiveSecret},
          [&](auto kind) { return unit.IsAboveRecastRate(kind, judge.GetJudgeValue(float(recastRate))); });
    };
    const Units units = judge.GetMovableSelectableUnitMax(isCharged);
    // A hit leaves it to the next row.
    if (!units.empty() && !judge.IsHitRandom(float(rnd))) return Units{HighestHpFirst(units).front()};
  }
  return {};
}

/// Looks for the cell with the most debuffed allies in reach, but acts from where it stands.
Choice DebuffReleaseAll(JudgeBase& judge) {
  Units best;
  float debuffedMax = 0;
  for (Vec2 cell : BattleFieldManager::Instance()->GetMovablePos(judge.NpcPos(), judge.NpcUnit())) {
    // Keeps everyone selectable from the cell, as the debuffed are only counted and not singled
    // out.
    Units units = judge.GetSelectableUnit(cell);
    const auto debuffed =
        float(std::ranges::count_if(units, [](auto* unit) { return HasEventKind<EventKind::Debuff>(*unit); }));
    // Starting from 0, a cell without debuffed units never wins, and of equal cells the first
    // stays.
    if (debuffed <= debuffedMax) continue;
    debuffedMax = debuffed;
    // The units may be moved away only now that they have been counted.
    best = std::move(units);
  }
  // If GetJudgeValue left 4 and 2 as they are, a best count of 3 would not be high but would pass
  // the lower limit, and the roll would be made with 20.
  const bool isHigh = debuffedMax >= judge.GetJudgeValue(4);
  if (!isHigh && debuffedMax < judge.GetJudgeValue(2)) return {};
  if (!judge.IsHitRandom(isHigh ? 40 : 20)) return {};
  return best;
}

Choice BuffReleaseAll(JudgeBase& judge) {
  const Units units = judge.GetMovableSelectableUnitMax(HasEventKind<EventKind::Buff>);
  // Enough buffed units in reach make the roll unnecessary.
  if (float(units.size()) >= judge.GetJudgeValue(4)) return units;
  // Below that threshold, a single unit rolls with 10 and a larger group with 30. An empty reach
  // returns before any roll.
  if (units.empty() || !judge.IsHitRandom(units.size() > 1 ? 30 : 10)) return {};
  return units;
}

Units MostDebuffedFirst(Units units) {
  // The negated count puts the most debuffs first; equal counts keep their order.
  std::ranges::stable_sort(units, {}, [](const BattleUnit* unit) { return -unit->HasCountEvent(EventKind::Debuff); });
  return units;
}

}  // namespace

void AddDebuffUses(UseRules& rules) {
  rules[Id::DebuffSingleRecast] = DebuffSingleRecast;
  rules[Id::DebuffSingle] = ReachRule{.rows = {{1, 40}}, .order = HighestHpFirst, .form = Form::First};
  rules[Id::DebuffAll] = ReachRule{.rows = {{4, 30}, {2, 20}, {1, 10}}};
  rules[Id::DebuffRange] = ReachRule{.rows = {{4, 30}, {3, 20}, {2, 10}, {1, 5}}, .form = Form::Cell};
  rules[Id::DebuffReleaseSelf] = [](JudgeBase& judge) -> Choice {
    // The roll comes second, so it is made only when there is a debuff to release.
    if (!HasEventKind<EventKind::Debuff>(judge.NpcUnit()) || !judge.IsHitRandom(60)) return {};
    return Units{&judge.NpcUnit()};
  };
  // The order matters because of Form::First: it puts the unit with the most debuffs at the front.
  rules[Id::DebuffReleaseSingle] = ReachRule{
      .filter = HasEventKind<EventKind::Debuff>, .rows = {{1, 70}}, .order = MostDebuffedFirst, .form = Form::First};
  rules[Id::DebuffReleaseRange] = ReachRule{
      .filter = HasEventKind<EventKind::Debuff>, .rows = {{4, 40}, {3, 30}, {2, 20}, {1, 10}}, .form = Form::Cell};
  rules[Id::DebuffReleaseAll] = DebuffReleaseAll;
  rules[Id::BuffReleaseAll] = BuffReleaseAll;
  rules[Id::PowerDownAll] = [](JudgeBase& judge) -> Choice {
    // The roll alone decides; neither the number nor the state of the targets matters.
    if (!judge.IsHitRandom(40)) return {};
    return judge.GetSelectableUnit(judge.NpcPos());
  };
}

}  // namespace Tessmoor::Rix::Battle
