#pragma once
// When and at whom computer-controlled units use their skills: a rule for each AI category. The families are source
// files of their own. All numbers are those of combative units.
#include "battle/ai/JudgeBase.h"

namespace Tessmoor::Rix::Battle {

using UseRule = std::function<JudgeBase::Choice(JudgeBase& judge)>;
using UseRules = std::unordered_map<RixDef::Skill::AiCategory::Id, UseRule>;

void AddAttackUses(UseRules& rules);
void AddHealUses(UseRules& rules);
void AddBuffUses(UseRules& rules);
void AddDebuffUses(UseRules& rules);  // also those that release buffs and debuffs
void AddCoopUses(UseRules& rules);

/// From so many units on, the chance in percent.
struct CountRow {
  float num;
  float rnd;
};
/// The first row whose number is reached decides, with one draw.
bool IsHitByCount(const JudgeBase& judge, size_t count, const std::vector<CountRow>& rows);

/// Uses the skill on the most units that it reaches from one cell.
struct ReachRule {
  enum class Form { Units, First, Cell };

  JudgeBase::Filter filter;         // who counts; everybody without one
  size_t least = 1;                 // fewer units don't do
  std::vector<CountRow> rows;       // empty: always
  Units (*order)(Units) = nullptr;  // without one they stay as they were found
  Form form = Form::Units;          // what is aimed at: all of them, the first, or the cell

  JudgeBase::Choice operator()(JudgeBase& judge) const;
};

/// The units that pass, provided that the weakest one does; else none.
Units FilterByWeakest(const Units& units, const JudgeBase::Filter& filter);
/// Attacks the weakest. Those with at most so many percent of their HP come first.
UseRule AttackWeakest(float hpRate);
/// Helps the weakest when it has at most so many percent of its HP.
UseRule HealWeakest(float hpRate);

template <EventId id>
bool HasEvent(const BattleUnit& unit) {
  return unit.ExistsEvent(id);
}
template <EventId id>
bool LacksEvent(const BattleUnit& unit) {
  return !unit.ExistsEvent(id);
}
template <EventKind kind>
bool HasEventKind(const BattleUnit& unit) {
  return unit.HasCountEvent(kind) > 0;
}

}  // namespace Tessmoor::Rix::Battle
