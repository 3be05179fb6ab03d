// Skills that strike enemies.
#include "battle/ai/UseRules.h"

namespace Tessmoor::Rix::Battle {

using Choice = JudgeBase::Choice;
using Form = ReachRule::Form;
using RixDef::Skill::AiCategory::Id;

namespace {

/// Charges from as far away as anybody can be hit, at the weakest that it can hit from there.
Choice AttackSingleMove(JudgeBase& judge) {
  auto distance = [&](Vec2 cell) { return BattleFieldManager::CalcBoxDistance(judge.NpcPos(), cell); };
  Cells cells = BattleFieldManager::Instance()->GetMovablePos(judge.NpcPos(), judge.NpcUnit());
  // Farthest cells first; cells equally far away keep their order.
  std::ranges::stable_sort(cells, {}, [&](Vec2 cell) { return -distance(cell); });
  BattleUnit* best = nullptr;
  int32_t reach = -1;
  for (Vec2 cell : cells) {
    // Cells as far away as the first hit are still compared, nearer ones end the search. With
    // distances 3, 3 and 2 and a target found from the first cell, the second is looked at and the
    // third is not.
    if (distance(cell) < reach) break;
    for (BattleUnit* unit : judge.GetSelectableUnit(cell)) {
      reach = distance(cell);
      // Lower HP wins, then the higher level: with 50 HP each, level 8 beats level 5. A full tie
      // keeps the earlier unit and its cell.
      if (best && std::pair(unit->CurrentHp(), -unit->lv) >= std::pair(best->CurrentHp(), -best->lv)) continue;
      best = unit;
      // Set with each new best, so that the move and the target belong together.
      judge.SetSelectedMovePos(cell);
    }
  }
  if (!best) return {};
  return Units{best};
}

bool IsCharmed(const BattleUnit& unit) {
  return unit.ExistsEventOr(std::array{EventId::DBF_CharmPdamage, EventId::DBF_CharmMdamage});
}

/// For certain with two marked enemies in reach, with a chance for one.
UseRule AttackMarked(JudgeBase::Filter isMarked) {
  // The filter is captured by value, because the rule is called long after AttackMarked has
  // returned.
  return [isMarked](JudgeBase& judge) -> Choice {
    const Units units = judge.GetMovableSelectableUnitMax(isMarked);
    if (units.empty()) return {};
    // The roll is made only below the threshold that GetJudgeValue gives for 2; from there on the
    // skill is used without one.
    if (float(units.size()) < judge.GetJudgeValue(2) && !judge.IsHitRandom(30)) return {};
    return units;
  };
}

}  // namespace

void AddAttackUses(UseRules& rules) {
  rules[Id::AttackSingle] = AttackWeakest(30);
  rules[Id::AttackSingleMove] = AttackSingleMove;
  // The bomb goes to the healthy.
  rules[Id::AttackSingleBomb] = [](JudgeBase& judge) -> Choice {
    const Units units = judge.GetMovableSelectableUnitMax();
    if (units.empty()) return {};
    const Units healthy = FilterByWeakest(units, [&](auto& unit) { return judge.IsHpRateAtLeast(unit, 70); });
    // If the filter leaves nobody, everyone in reach is a candidate again, so only an empty reach
    // prevents the bomb.
    return HighestHpFirst(healthy.empty() ? units : healthy);
  };
  rules[Id::AbsorbHp] = [](JudgeBase& judge) -> Choice {
    // The condition is on the user's own HP; the target is then picked by high HP, not by
    // weakness.
    if (!judge.IsHpRateAtMost(judge.NpcUnit(), 70)) return {};
    return ReachRule{.order = HighestHpFirst, .form = Form::First}(judge);
  };
  rules[Id::DeathBlow] = [](JudgeBase& judge) -> Choice {
    Units units = FilterByWeakest(judge.GetMovableSelectableUnitMax(),
                                  [&](auto& unit) { return judge.IsHpRateAtMost(unit, 29); });
    if (units.empty()) return {};
    // Lowest HP first, and equal HP keeps the order of the filtered list. No roll is made here.
    std::ranges::stable_sort(units, {}, [](const BattleUnit* unit) { return unit->CurrentHp(); });
    return units;
  };
  rules[Id::AttackRange] = ReachRule{.rows = {{2, 80}, {1, 30}}, .form = Form::Cell};
  rules[Id::AttackAll] = ReachRule{};
  // Takes whoever can be selected from the current cell; no other cell is considered.
  rules[Id::All] = [](JudgeBase& judge) -> Choice { return judge.GetSelectableUnit(judge.NpcPos()); };
  rules[Id::ConditionBuffNum] = [](JudgeBase& judge) -> Choice {
    // The buff has to be on the acting unit itself, while ConditionDebuffNum below looks for
    // debuffs on the targets.
    if (!HasEventKind<EventKind::Buff>(judge.NpcUnit())) return {};
    return ReachRule{}(judge);
  };
  rules[Id::ConditionDebuffNum] = ReachRule{.filter = HasEventKind<EventKind::Debuff>};
  rules[Id::SecretConditionExplode] = AttackMarked(IsCharmed);
  rules[Id::SecretConditionInferno] = AttackMarked(HasEvent<EventId::DBF_InfernoMark>);
}

}  // namespace Tessmoor::Rix::Battle
