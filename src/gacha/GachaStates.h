#pragma once
// What the state machines of the gacha's screens share.
#include "statemachine/StateBase.h"

namespace Tessmoor::Rix::Gacha {

/// A state that begins with its first routine.
template <class TManager, class TState, class TRoutine>
class OrderedState : public StateMachine::StateBase<TManager, TState, TRoutine> {
 protected:
  void StartDerived(StateMachine::EmptyWork&) override { this->SetNextRoutine(TRoutine(0)); }
};

ROUTINE_ENUM(FinishRoutine, Wait);

/// A screen's last state: it waits for the frame, which reads its `finishKind` and closes it.
template <class TManager, class TState>
class FinishState : public StateMachine::StateBase<TManager, TState, FinishRoutine> {
 protected:
  explicit FinishState(const char* managerName) : m_ManagerName(managerName) { this->template SetRoutines<Wait>(); }

  void StartDerived(StateMachine::EmptyWork&) override {
    if (TManager::Instance()->finishKind == TManager::FinishKind::None) {
      throw std::logic_error(std::string(m_ManagerName) + ".finishKind == FinishKind.None");
    }
    this->SetNextRoutine(FinishRoutine::Wait);
  }

 private:
  struct Wait : StateMachine::StateBase<TManager, TState, FinishRoutine>::RoutineBase {};

  const char* m_ManagerName;
};

/// Until no scene move runs and no error waits for its answer. It never ends when the player leaves the gacha that way,
/// so a move that follows can't land on another screen.
Task<> UntilFreeToMove();

}  // namespace Tessmoor::Rix::Gacha
