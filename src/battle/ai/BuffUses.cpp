// Skills that strengthen the unit's own side.
#include "battle/ai/UseRules.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

using Choice = JudgeBase::Choice;
using Form = ReachRule::Form;
using RixDef::Skill::AiCategory::Id;

namespace {

/// Sure hits are of use only against evading rivals.
UseRule WhenRivalsEvade(UseRule rule) {
  // The wrapped rule is moved into the lambda, which has to own it after this function returns.
  return [rule = std::move(rule)](JudgeBase& judge) -> Choice {
    // Asks about the rivals as a whole, not just those in reach. If none evades, the inner rule
    // isn't called at all.
    const Units rivals = BattleUnitManager::Instance()->GetRivalAllUnits(judge.NpcUnit());
    if (std::ranges::none_of(rivals, [](auto* unit) { return unit->ExistsEvent(EventId::BF_Avoid); })) return {};
    return rule(judge);
  };
}

// True as soon as one selectable skill is below a recast rate of 100; a unit with all of them at
// 100 would gain nothing.
bool HasRecastToWait(const BattleUnit& unit) {
  return std::ranges::any_of(RixDef::Skill::kSelectableSkillTable,
                             [&](auto kind) { return unit.GetRecastRate(kind) < 100; });
}

Units HighestAtkFirst(Units units) {
  // Negated keys sort downwards: attack first, then level. Units with attack 50 at level 3, 50 at
  // level 7 and 40 at level 9 come out as level 7, level 3, level 9.
  std::ranges::stable_sort(units, {}, [](const BattleUnit* unit) { return std::pair(-unit->AtkMax(), -unit->lv); });
  return units;
}

Choice BuffSelf(JudgeBase& judge) {
  // One event shared with the skill is enough to count as buffed, even if the skill would add
  // others.
  const bool isBuffed = std::ranges::any_of(judge.SkillClass()->registerEventTable(),
                                            [&](auto& entry) { return judge.NpcUnit().ExistsEvent(entry.first); });
  // Being buffed already lowers the value for the roll from 10 to 5 but doesn't rule the skill
  // out.
  if (!judge.IsHitRandom(isBuffed ? 5 : 10)) return {};
  return Units{&judge.NpcUnit()};
}

}  // namespace

void AddBuffUses(UseRules& rules) {
  rules[Id::BuffAll] = ReachRule{.least = 2, .rows = {{4, 20}, {3, 10}, {2, 5}}};
  rules[Id::BuffRange] = ReachRule{.least = 2, .rows = {{4, 15}, {3, 10}, {2, 5}}, .form = Form::Cell};
  rules[Id::PowerUpAll] = ReachRule{.least = 2, .rows = {{4, 30}, {3, 20}, {2, 10}}};
  // Unlike the three rules above, this one sets no `least` and has a row for a single unit.
  rules[Id::PowerUpRange] = ReachRule{.rows = {{3, 20}, {2, 10}, {1, 5}}, .form = Form::Cell};
  rules[Id::BuffSelf] = BuffSelf;
  rules[Id::BuffSingle] = ReachRule{.rows = {{1, 20}}, .order = HighestHpFirst, .form = Form::First};
  rules[Id::BuffSingleAvoid] =
      ReachRule{.filter = LacksEvent<EventId::BF_Avoid>, .rows = {{1, 40}}, .order = LowestHpFirst};
  rules[Id::BuffSingleRecast] = ReachRule{.filter = HasRecastToWait, .rows = {{1, 30}}, .order = HighestHpFirst};
  // Two conditions are stacked: some rival evades, and the ally doesn't have the sure hit yet. The
  // strongest attacker comes first.
  rules[Id::BuffSingleSurehit] = WhenRivalsEvade(
      ReachRule{.filter = LacksEvent<EventId::BF_Surehit>, .rows = {{1, 40}}, .order = HighestAtkFirst});
  rules[Id::BuffRangeSurehit] =
      ReachRule{.filter = HasEvent<EventId::BF_Avoid>, .rows = {{2, 30}, {1, 50}}, .form = Form::Cell};
  // Only when at most one ally is left without.
  rules[Id::BuffAllSurehit] = WhenRivalsEvade([](JudgeBase& judge) -> Choice {
    const Units units = judge.GetMovableSelectableUnitMax(LacksEvent<EventId::BF_Surehit>);
    if (units.size() > 1) return {};
    return units;
  });
  rules[Id::BuffMapEffect] = [](JudgeBase& judge) -> Choice {
    // Without an effect on the field there is nothing to strengthen, so the reach isn't even
    // searched.
    if (BattleFieldManager::Instance()->GetMapEffectNum() == 0) return {};
    return ReachRule{.filter = LacksEvent<EventId::BF_MapEffectUp>, .rows = {{1, 10}}}(judge);
  };
}

}  // namespace Tessmoor::Rix::Battle
