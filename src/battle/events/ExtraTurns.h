#pragma once
#include "battle/events/EventBase.h"

namespace Tessmoor::Rix::Battle {

/// The unit acts once more after its turn if a condition holds by then.
class OTH_Reattack : public EventBase {
 public:
  /// KillEnemy: some unit has left the field in this turn, on whichever side.
  enum class Condition : int32_t { None, KillEnemy };

  struct Param : EventParam::View {
    using View::View;
    Condition condition() const { return Condition(GetInt(0)); }
    static EventParam Create(Condition condition) { return {.stackNum = 1, .m_Int = {int32_t(condition)}}; }
  };

  explicit OTH_Reattack(const CtorData& data) : EventBase(data, {.cancelTiming = Battle::CancelTiming::Left}) {}
  void SelfTurnEnd(BattleUnit& masterUnit) override;

 private:
  Param param{eventParam()};
};

}  // namespace Tessmoor::Rix::Battle
