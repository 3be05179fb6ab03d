#pragma once
#include "battle/events/BuffDebuffBase.h"

namespace Tessmoor::Rix::Battle {

/// Another unit takes the hits that are meant for this one.
class BF_Scapegoat : public BuffDebuffBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    static EventParam Create(int32_t stackNum) { return {.stackNum = stackNum}; }
  };

  explicit BF_Scapegoat(const CtorData& data)
      : BuffDebuffBase(data, {.stackTiming = Timing::EveryTurnEnd,
                              .cancelTriggerType = TriggerType::AttachedUnit | TriggerType::LinkedUnit}) {}

  void TurnStartInit() override { m_IsScapegoated = false; }
  bool IsEnableReduceStack(BattleUnit& masterUnit) override { return m_IsScapegoated; }
  BattleUnit* GetReceiverUnit() const { return LinkedUnit(); }

 private:
  bool m_IsScapegoated = false;  // has taken a hit over in this turn
};

}  // namespace Tessmoor::Rix::Battle
