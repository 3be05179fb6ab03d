/*
 * Chooses the normal attack or the walk of a unit. Both attack judges first let the base class
 * find the cell that reaches the most units, and then pick one unit from that group. The walking
 * judge has no skill: it sets the move cell itself from a path towards the nearest rival and
 * returns no target.
 */
#include "battle/ai/NormalJudges.h"

#include "battle/ai/BattleNpcManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

JudgeBase::Choice ActiveNormalKill::SelectTarget() {
  Units units = GetMovableSelectableUnitMax();
  if (units.empty()) return {};
  // As it will really hit, except for luck.
  const SkillBase::DamageResults damages =
      SkillClass()->CalculateTargetUnitDamage(NpcUnit(), units, DamageCalculate::CriticalKind::AllMiss,
                                              DamageCalculate::kRndDeltaMin, DamageCalculate::kRndDeltaMax);
  // Healthiest first, so the search below stops at the best kill: with HP 80, 50 and 20 and damage
  // 60 for each, it takes the one with 50. The damages are looked up by tag, so reordering the
  // units doesn't mix them up.
  std::ranges::stable_sort(units, {}, [](const BattleUnit* unit) { return -unit->CurrentHp(); });
  auto killed = std::ranges::find_if(units, [&](const BattleUnit* unit) {
    auto damage = damages.find(unit->UniqueTag());
    return damage != damages.end() && damage->second.damageSum() >= unit->CurrentHp();
  });
  if (killed == units.end()) return {};
  return Units{*killed};
}

JudgeBase::Choice ActiveNormalUse::SelectTarget() {
  // Only units selectable from the one cell found by the search compete here.
  const Units units = LowestHpFirst(GetMovableSelectableUnitMax());
  if (units.empty()) return {};
  return Units{units.front()};
}

JudgeBase::Choice Wait::SelectTarget() {
  const Vec2 goal = GetNearestRivalPos();
  std::optional<Vec2> pos = GetPosOnPath(false, goal);
  // It stands still behind its allies: round them, then.
  if (pos == NpcPos()) {
    // The detour treats allies as barriers. If it finds no way, the first result stands and the
    // unit remains where it is.
    if (std::optional<Vec2> around = GetPosOnPath(true, goal)) pos = around;
  }
  if (pos) SetSelectedMovePos(*pos);
  // An empty list, not an empty Choice: JudgeMain accepts it and the unit moves without a target.
  return Units();
}

Vec2 Wait::GetNearestRivalPos() const {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const Units rivals = BattleUnitManager::Instance()->GetAliveUnits(NpcUnit().AntiUnitType());
  auto nearest = std::ranges::min_element(rivals, {}, [&](const BattleUnit* rival) {
    return BattleFieldManager::CalcBoxDistanceUnits(NpcPos(), NpcUnit().objSize, field.GetUnitPos(*rival),
                                                    rival->objSize);
  });
  return nearest == rivals.end() ? Vec2{} : field.GetUnitPos(**nearest);
}

std::optional<Vec2> Wait::GetPosOnPath(bool isAllyNoEntry, Vec2 goal) const {
  BattleNpcManager& npcs = *BattleNpcManager::Instance();
  // Has to run before GetResultPath, which hands out the outcome of this calculation.
  npcs.CalcPath(isAllyNoEntry, NpcUnit(), NpcPos(), goal);
  const Cells movable = BattleFieldManager::Instance()->GetMovablePos(NpcPos(), NpcUnit());
  const Cells& path = npcs.GetResultPath().path;  // empty when there is none
  // Searches from the goal backwards: if the path is A, B, C, D and the unit can reach A to C, it
  // stops at C.
  auto last =
      std::find_if(path.rbegin(), path.rend(), [&](Vec2 cell) { return std::ranges::count(movable, cell) > 0; });
  if (last == path.rend()) return {};
  return *last;
}

}  // namespace Tessmoor::Rix::Battle
