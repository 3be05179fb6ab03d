#pragma once
#include "battle/flow/BattleStates.h"

namespace Tessmoor::Rix::Battle {

ROUTINE_ENUM(SelectTargetRoutine, SelectIdling);

/// The chosen command gets its targets: by taps on the field or from the computer.
class SelectTarget : public BattleStateBase<SelectTargetRoutine> {
 public:
  SelectTarget();

 private:
  struct SelectIdling;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::SelectIdling); }
};

}  // namespace Tessmoor::Rix::Battle
