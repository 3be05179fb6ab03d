#pragma once
#include "base/SingletonComponent.h"
#include "statemachine/automaton/AutomatonStateBase.h"

namespace Tessmoor::Rix {

/// Runs one automaton state at a time and goes to the one that it names as its successor, at most one a frame.
template <class TState>
class FiniteAutomatonManager : public SingletonComponent<FiniteAutomatonManager<TState>> {
 public:
  using State = FiniteAutomaton::AutomatonStateBase<TState>;
  using Table = std::map<TState, std::shared_ptr<State>>;

  /// Keeps the caller's table itself, not a copy.
  virtual void Init(TState initState, std::shared_ptr<Table> stateTable) {
    m_StateTable = std::move(stateTable);
    ChangeState(initState);
  }

  /// Enters the state without ending the one before. A key that the table lacks leaves the manager idle.
  void ChangeState(TState state) {
    if (!m_StateTable || m_StateTable->empty()) return;
    m_PreState = m_NowState;
    auto entry = m_StateTable->find(state);
    if (entry == m_StateTable->end()) {
      m_NowState = State::STATE_NONE;
      m_NowTask = nullptr;
      return;
    }
    m_NowState = state;
    m_NowTask = entry->second;
    if (!m_NowTask) return;
    const std::shared_ptr<State> entered = m_NowTask;
    entered->InitMain();
    this->Start(Run(entered));
  }

  TState PreState() const { return m_PreState; }
  TState NowState() const { return m_NowState; }
  const std::shared_ptr<Table>& StateTable() const { return m_StateTable; }

  void OnFrame() override {
    const std::shared_ptr<State> state = m_NowTask;
    if (!state || !state->IsFinish()) return;
    state->Finish();
    ChangeState(state->NextState());
  }

 private:
  /// Keeps the state while its task runs: the table may be gone before.
  Task<> Run(std::shared_ptr<State> state) { co_await state->Update(); }

  TState m_PreState{};
  TState m_NowState{};
  std::shared_ptr<State> m_NowTask;
  std::shared_ptr<Table> m_StateTable;
};

}  // namespace Tessmoor::Rix
