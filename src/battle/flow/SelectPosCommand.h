#pragma once
#include "battle/flow/BattleStates.h"

namespace Tessmoor::Rix::Battle {

ROUTINE_ENUM(SelectPosCommandRoutine, NpcJudge, DisableMoveWait, SelectIdling);

/// The acting unit moves and chooses its command. The player has no controls for it yet: in a turn of the player's the
/// choice comes through `BattleAutoManager`.
class SelectPosCommand : public BattleStateBase<SelectPosCommandRoutine> {
 public:
  SelectPosCommand();

 private:
  struct NpcJudge;
  struct DisableMoveWait;
  struct SelectIdling;
  void StartDerived(Work&) override;
};

}  // namespace Tessmoor::Rix::Battle
