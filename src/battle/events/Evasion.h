#pragma once
#include "battle/events/BuffDebuffBase.h"

// Who a hit lands on. Evasion and scapegoats act where barriers do: see Barriers.h.
namespace Tessmoor::Rix::Battle {

/// Whole hits miss the unit, one for each stack: damage, debuffs and knock-back.
class BF_Avoid : public BuffDebuffBase {
 public:
  using Param = EventParam::Stacks;

  explicit BF_Avoid(const CtorData& data)
      : BuffDebuffBase(data, {.stackTiming = Timing::None, .cancelTiming = kReleasable}, Category2::Idx1) {}
  bool IsEnableReduceStack(BattleUnit& masterUnit) override { return false; }
  static bool IsEnableAvoid(const BattleUnit& unit, int64_t skillId);
  static bool IsEnableAvoidPassiveSkill(const BattleUnit& unit);
  /// For the preview of a skill.
  static bool IsEnableAvoidEstimate(const BattleUnit& activeUnit);
  void Avoided(BattleUnit& unit, int64_t skillId);
  void AvoidedPassiveSkill(BattleUnit& unit);

 private:
  void Act(BattleUnit& unit, ScenarioTiming timing);
};

/// Nobody evades the commands of the unit.
class BF_Surehit : public BuffDebuffBase {
 public:
  using Param = EventParam::Stacks;

  explicit BF_Surehit(const CtorData& data) : BuffDebuffBase(data, {.cancelTiming = kReleasable}, Category2::Idx1) {}
};

/// Skills that aim at a single enemy can't select the unit.
class BF_Hidden : public EventBase {
 public:
  using Param = EventParam::Stacks;

  explicit BF_Hidden(const CtorData& data)
      : EventBase(data, {.stackTiming = Timing::SelfTurnStart, .cancelTiming = kReleasable}) {}
};

/// Another unit takes the hits that are meant for this one alone. A turn in which it does costs a stack.
class BF_Scapegoat : public BuffDebuffBase {
 public:
  using Param = EventParam::Stacks;

  explicit BF_Scapegoat(const CtorData& data)
      : BuffDebuffBase(data, {.stackTiming = Timing::EveryTurnEnd,
                              .cancelTriggerType = TriggerType::AttachedUnit | TriggerType::LinkedUnit}) {}

  void TurnStartInit() override { m_IsScapegoated = false; }
  bool IsEnableReduceStack(BattleUnit& masterUnit) override { return m_IsScapegoated; }
  static bool IsEnableScapegoat(const BattleUnit& unit, int64_t skillId);
  void Scapegoated(BattleUnit& unit, int64_t skillId);
  BattleUnit* GetReceiverUnit() const { return LinkedUnit(); }

 private:
  bool m_IsScapegoated = false;  // has taken a hit over in this turn
};

}  // namespace Tessmoor::Rix::Battle
