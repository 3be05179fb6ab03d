#pragma once
#include "battle/flow/BattleStateParam.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::Battle {

/// Drives the battle from its set-up to the way out.
///
/// A battle begins with StageInit, BattleStart, UnitAppear, DecideOrder and BattleSave; a resumed one goes from
/// StageInit straight to BattleSave. A turn goes from TurnStart over the selection of a command to FightInit, which
/// computes all of it, then through the states that show it to Judge, and from there to UnitAppear again.
class BattleStateManager : public StateMachine::StateMachineManager<BattleStateManager, EState> {
 public:
  BattleStateManager();

 protected:
  void InitDerived() override { SetNextState(EState::StageInit); }
  void UpdateDerived() override;
  void ErrorFunc() override { SetNextState(EState::ErrorExit); }
};

}  // namespace Tessmoor::Rix::Battle
