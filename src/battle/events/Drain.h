#pragma once
#include "battle/events/BuffDebuffBase.h"

namespace Tessmoor::Rix::Battle {

/// On a unit whose attacker, the linked unit, heals by the damage that it deals. Takes the heal back when evasion or a
/// barrier has left none; the battle's flow asks right after them.
class OTH_Drain : public BuffDebuffBase {
 public:
  struct Param {
    static EventParam Create() { return {.stackNum = 1}; }
  };

  explicit OTH_Drain(const CtorData& data)
      : BuffDebuffBase(data, {.stackTiming = Timing::EveryTurnEnd,
                              .cancelTriggerType = TriggerType::AttachedUnit | TriggerType::LinkedUnit,
                              .cancelTiming = Battle::CancelTiming::Left}) {}
  static bool IsEnableDrain() { return true; }
  void Drained(BattleUnit& unit, int64_t skillId);
};

}  // namespace Tessmoor::Rix::Battle
