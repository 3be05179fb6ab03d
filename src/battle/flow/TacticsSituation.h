#pragma once
#include "battle/flow/BattleStates.h"

namespace Tessmoor::Rix::Battle {

ROUTINE_ENUM(TacticsSituationRoutine, ViewZoomIn);

/// The view of the whole field. Nothing opens it yet, and it leads straight back.
class TacticsSituation : public BattleStateBase<TacticsSituationRoutine> {
 public:
  TacticsSituation();

 private:
  struct ViewZoomIn;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::ViewZoomIn); }
};

}  // namespace Tessmoor::Rix::Battle
