/*
 * The resting state of a state machine: its one routine, Idling, overrides nothing, so it adds no
 * work and names no successor, and leaving takes a state change from elsewhere.
 */
#pragma once
#include "statemachine/StateBase.h"

namespace Tessmoor::Rix::Account {

ROUTINE_ENUM(NoProcessRoutine, Idling);

/// Waits until a process is asked for.
template <class TManager, class TState>
class NoProcess : public StateMachine::StateBase<TManager, TState, NoProcessRoutine> {
 public:
  NoProcess() { this->template SetRoutines<Idling>(); }

 private:
  struct Idling : StateMachine::StateBase<TManager, TState, NoProcessRoutine>::RoutineBase {};
  void StartDerived(StateMachine::EmptyWork&) override { this->SetNextRoutine(NoProcessRoutine::Idling); }
};

}  // namespace Tessmoor::Rix::Account
