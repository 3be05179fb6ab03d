#pragma once
#include "battle/skills/SkillParam.h"

namespace Tessmoor::Rix::Battle {

/// An entry for a direct effect of a skill: whom it acts on and, for the kinds below, with which value.
struct AffectedTargetBase {
  enum class Type : int32_t {
    Plain,
    ReduceDebuffStack,
    DecreaseRecastAll,
    IncreaseRecastAll,
    DecreaseWait,
    BlowUpBomb
  };

  BattleUnit* targetUnit = nullptr;
  Type type = Type::Plain;
  int32_t value = 0;

  static SkillParam::AffectedTargets Create(const Units& units) { return Make(Type::Plain, 0, units); }

 protected:
  static SkillParam::AffectedTargets Make(Type type, int32_t value, const Units& units) {
    SkillParam::AffectedTargets targets;
    for (BattleUnit* unit : units) targets.push_back({unit, type, value});
    return targets;
  }
};

// `DecreaseWait::Create(200, units)`: the same value for every unit.
#define AFFECTED_TARGET(Name, kind)                                                \
  struct Name : AffectedTargetBase {                                               \
    static SkillParam::AffectedTargets Create(int32_t value, const Units& units) { \
      return Make(Type::kind, value, units);                                       \
    }                                                                              \
  };
AFFECTED_TARGET(ReduceDebuffStackData, ReduceDebuffStack)  // stacks to take from each debuff
AFFECTED_TARGET(DecreaseRecastAllData, DecreaseRecastAll)  // turns
AFFECTED_TARGET(IncreaseRecastAllData, IncreaseRecastAll)  // turns
AFFECTED_TARGET(DecreaseWait, DecreaseWait)                // off the unit's wait
AFFECTED_TARGET(BlowUpBombData, BlowUpBomb)                // percent more damage of its charms
#undef AFFECTED_TARGET

}  // namespace Tessmoor::Rix::Battle
