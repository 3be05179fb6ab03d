#pragma once
#include "battle/flow/BattleStates.h"

namespace Tessmoor::Rix::Battle {

ROUTINE_ENUM(TacticsSituationRoutine, ViewZoomOut, SelectIdling, ShowMovableRange, UnitDetail, ViewZoomIn);
struct TacticsSituationWork : StateMachine::WorkBase {
  Vec2 TapPos;  // a unit stands there
};

/// The view of the whole field, in which the player looks at any unit's range and state. It changes nothing.
class TacticsSituation : public BattleStateBase<TacticsSituationRoutine, TacticsSituationWork> {
 public:
  TacticsSituation();

 private:
  struct ViewZoomOut;
  struct SelectIdling;
  struct ShowMovableRange;
  struct UnitDetail;
  struct ViewZoomIn;
  void StartDerived(Work& work) override;
  void FinishDerived(Work&) override;
};

}  // namespace Tessmoor::Rix::Battle
