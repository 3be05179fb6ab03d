#pragma once
#include "battle/flow/BattleStates.h"

namespace Tessmoor::Rix::Battle {

ROUTINE_ENUM(SelectPosCommandRoutine, NpcJudge, StartAnimation, UnitEffect, DisableMoveCheck, DisableMoveWait,
             SelectIdling, MoveAnimation, TapUnitMovableRange, LongTapUnitDetail);
struct SelectPosCommandWork : StateMachine::WorkBase {
  Vec2 movePos = RixDef::Battle::kFieldOutPos;
  Vec2 tapPos = RixDef::Battle::kFieldOutPos;  // the unit or the cell that the player looks at
  Cells MovablePosArray;                       // from where the turn began
};

/// The acting unit moves, as often as it likes, and chooses its command: by the player's taps or by the computer.
class SelectPosCommand : public BattleStateBase<SelectPosCommandRoutine, SelectPosCommandWork> {
 public:
  SelectPosCommand();

 private:
  struct NpcJudge;
  struct StartAnimation;
  struct UnitEffect;
  struct DisableMoveCheck;
  struct DisableMoveWait;
  struct SelectIdling;
  struct MoveAnimation;
  struct TapUnitMovableRange;
  struct LongTapUnitDetail;
  void StartDerived(Work&) override;
  void FinishDerived(Work&) override;
};

}  // namespace Tessmoor::Rix::Battle
