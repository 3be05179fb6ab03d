#pragma once
#include "app/CommonErrorModal.h"
#include "base/SingletonComponent.h"
#include "statemachine/SideTask.h"
#include "statemachine/StateCommon.h"

namespace Tessmoor::Rix::StateMachine {

namespace Detail {

template <class TState>
std::string StateName(TState state) {
  if constexpr (requires { std::string(Name(state)); }) {
    if (std::string name(Name(state)); !name.empty()) return name;
  }
  return std::to_string(static_cast<int32_t>(state));
}

template <class T>
T& Existing(T* object, const char* what) {
  if (!object) throw std::logic_error(std::string("the state machine has no ") + what);
  return *object;
}

/// The handle of the task that awaits it; costs no frame.
struct ThisTask {
  TaskHandle handle;
  bool await_ready() const { return false; }
  template <class P>
  bool await_suspend(std::coroutine_handle<P> caller) {
    handle = TaskHandle(caller.promise().run);
    return false;
  }
  TaskHandle await_resume() { return std::move(handle); }
};

}  // namespace Detail

/// Drives a screen: one state at a time, and in it one routine after another. States and routines only leave requests;
/// the late-frame step carries them out.
///
///     class HomeStateManager : public StateMachine::StateMachineManager<HomeStateManager, EState> {
///      public:
///       HomeStateManager() { SetStates<HomeInit, HomePreModal, HomeModal, HomeIdling, HomeFinish>(); }
///       void ToFinish() { SetNextState(EState::HomeFinish); }
///
///      protected:
///       void InitDerived() override { SetNextState(EState::HomeInit); }
///     };
///
/// The screen's controller calls `Init` before the first late-frame step. See StateBase.h for the states.
template <class TManager, class TState>
class StateMachineManager : public SingletonComponent<TManager> {
 public:
  static constexpr TState kStateNone = StateParam::GetStateNone<TState>();

  /// The state that was current before the last entry.
  TState PreState() const { return m_PreState; }
  TState NowState() const { return m_NowState; }
  /// The routine that was started last.
  int32_t nowRoutineValue() const { return m_NowRoutineValue; }

  void Init() { InitDerived(); }

  /// Ends the running state's and routine's tasks at once; the next step enters `state`.
  void ForceState(TState state) {
    Stop();
    m_NextState = state;
  }
  /// Parks both tasks. Requests from outside are still carried out.
  void Pause() {
    Stop(m_StateCoroutine);
    Stop(m_RoutineCoroutine);
  }
  /// Lifts a pause and a reserved pause.
  void Replay() {
    m_ReservePauseState = kStateNone;
    m_ReservePauseRoutine = RoutineParam::kRoutineNoneValue;
    this->Start(m_StateCoroutine);
    this->Start(m_RoutineCoroutine);
  }
  /// Halts before that routine of that state is started, or with routine -1 before the state is entered, until
  /// `Replay`.
  void ReservePause(TState state, int32_t routine) {
    m_ReservePauseState = state;
    m_ReservePauseRoutine = routine;
  }
  /// Ends both tasks for good.
  void Stop() {
    Pause();
    m_StateCoroutine = {};
    m_RoutineCoroutine = {};
  }
  using SingletonComponent<TManager>::Stop;

  void OnLateFrame() override {
    try {
      RethrowTaskError();
      if (Advance()) UpdateDerived();
    } catch (...) {
      CommonErrorModal::ShowUnexpectedError();
      ErrorFunc();
    }
  }
  /// Only the current state's and routine's own tasks matter to the machine; what runs beside them may fail.
  void OnTaskError(std::exception_ptr error) override {
    for (TaskHandle* own : {&m_StateCoroutine, &m_RoutineCoroutine}) {
      if (!HasFailed(*own)) continue;
      *own = {};
      m_TaskError = error;
    }
  }

 protected:
  using Table = std::map<TState, std::unique_ptr<StateCommon<TState>>>;

  /// Requests the first state.
  virtual void InitDerived() {}
  /// After every step that wasn't halted.
  virtual void UpdateDerived() {}
  /// After the error dialog has been shown; `std::current_exception()` is the error. The machine keeps all its values
  /// and goes on from them in the next frame.
  virtual void ErrorFunc() {}

  TState NextState() const { return m_NextState; }
  const Table& StateTable() const { return m_StateTable; }

  /// Taken up by the next step; the last request counts, and `kStateNone` withdraws it.
  void SetNextState(TState state) { m_NextState = state; }

  /// Makes the state objects: one class for each state of the enum, in its order. `None` and `End` have none.
  template <class... States>
  void SetStates() {
    constexpr int32_t first = static_cast<int32_t>(TState::None) + 1;
    m_StateTable[TState::None] = nullptr;
    if constexpr (requires { TState::End; }) {
      static_assert(first + sizeof...(States) == static_cast<int32_t>(TState::End), "one class for each state");
      m_StateTable[TState::End] = nullptr;
    } else {
      static_assert(first + sizeof...(States) == static_cast<int32_t>(TState::Next), "one class for each state");
    }
    int32_t value = first;
    ((m_StateTable[StateParam::GetState<TState>(value++)] = std::make_unique<States>()), ...);
  }

 private:
  /// Far more than a chain of states and routines that end at once ever takes.
  static constexpr int kMaxPasses = 1000;

  /// Carries out all requests, also those that this itself brings about. False when a reserved pause halts it.
  bool Advance() {
    for (int pass = 0; pass < kMaxPasses; ++pass) {
      if (!m_IsFinishStateFinish && m_NextState != kStateNone && m_StateModule) {
        m_IsFinishStateFinish = true;
        m_StateModule->Finish();
      }
      if (m_NextState != kStateNone) {
        if (m_ReservePauseState == m_NextState && m_ReservePauseRoutine == RoutineParam::kRoutineNoneValue)
          return false;
        changeState(m_NextState);
      }
      if (m_NextRoutineValue != RoutineParam::kRoutineNoneValue) {
        if (m_ReservePauseState == m_NowState && m_ReservePauseRoutine == m_NextRoutineValue) return false;
        changeRoutine(m_NextRoutineValue, Detail::Existing(m_StateModule, "state").WorkIns());
      }
      m_IsFinishStateFinish = false;

      if (m_StateModule) {
        m_StateModule->SetIsFinishRoutine(m_RoutineModule && m_RoutineModule->IsFinish());
        if (m_StateModule->IsFinish()) {
          if (m_StateModule->NextState() == kStateNone) {
            throw std::logic_error(
                "StateModule.IsFinish () is error(StateModule.NextState = " + Detail::StateName(kStateNone) + ")");
          }
          m_NextState = m_StateModule->NextState();
        }
      }
      const RoutineCommon<TState>& routine = Detail::Existing(m_RoutineModule, "routine");
      if (m_RoutineModule->IsFinish()) {
        if (routine.NextState() != kStateNone) {
          m_NextState = routine.NextState();
        } else if (routine.NextRoutineValue() != RoutineParam::kRoutineNoneValue) {
          m_NextRoutineValue = routine.NextRoutineValue();
        } else {
          throw std::logic_error("RoutineModule.IsFinish () is error(RoutineModule.NextStateValue = " +
                                 Detail::StateName(routine.NextState()) + ", RoutineModule.NextRoutineValue  = " +
                                 std::to_string(routine.NextRoutineValue()) + ")");
        }
      }
      if (routine.NextState() == kStateNone && m_NextRoutineValue == RoutineParam::kRoutineNoneValue) return true;
    }
    throw std::logic_error("the state machine doesn't come to rest in state " + Detail::StateName(m_NowState));
  }

  void changeState(TState state) {
    if (m_StateTable.empty()) return;
    m_PreState = m_NowState;
    m_NextState = kStateNone;
    Stop(m_StateCoroutine);
    m_StateCoroutine = {};
    m_NowState = state;
    m_StateModule = nullptr;
    auto entry = m_StateTable.find(state);
    if (entry == m_StateTable.end()) {
      throw std::logic_error("StateTable.ContainsKey (NowState(=" + Detail::StateName(state) + ")) is false");
    }
    m_StateModule = entry->second.get();
    StateCommon<TState>& entered = Detail::Existing(m_StateModule, "object for this state");
    entered.Init();
    entered.Start();
    StartOwn(m_StateCoroutine, entered.Update());
    m_NextRoutineValue = entered.NextRoutineValue();
  }

  /// The task of the routine before runs on until it ends by itself.
  void changeRoutine(int32_t routineValue, std::shared_ptr<WorkBase> work) {
    m_RoutineModule = m_StateModule->GetRoutineModule(routineValue);
    m_NowRoutineValue = routineValue;
    m_NextRoutineValue = RoutineParam::kRoutineNoneValue;
    if (!m_RoutineModule) {
      throw std::logic_error("RoutineModule == null (routineValue:" + std::to_string(routineValue) + ")");
    }
    m_RoutineModule->SetWorkReference(std::move(work));
    m_RoutineModule->Start();
    StartOwn(m_RoutineCoroutine, m_RoutineModule->Update());
  }

  void StartOwn(TaskHandle& own, Task<> task) {
    own = {};
    this->Start(RunOwn(&own, std::move(task)));
    RethrowTaskError();
  }
  /// The handle is in its place before the task's first step, which may already pause or stop the machine.
  Task<> RunOwn(TaskHandle* own, Task<> task) {
    *own = co_await Detail::ThisTask();
    co_await task;
  }
  void RethrowTaskError() {
    if (m_TaskError) std::rethrow_exception(std::exchange(m_TaskError, nullptr));
  }

  TState m_PreState = kStateNone;
  TState m_NowState = kStateNone;
  TState m_NextState = kStateNone;
  Table m_StateTable;
  StateCommon<TState>* m_StateModule = nullptr;
  int32_t m_NowRoutineValue = RoutineParam::kRoutineNoneValue;
  int32_t m_NextRoutineValue = RoutineParam::kRoutineNoneValue;
  RoutineCommon<TState>* m_RoutineModule = nullptr;
  bool m_IsFinishStateFinish = false;  // the state that is being left has had its `Finish`
  TState m_ReservePauseState = kStateNone;
  int32_t m_ReservePauseRoutine = RoutineParam::kRoutineNoneValue;
  TaskHandle m_StateCoroutine;
  TaskHandle m_RoutineCoroutine;
  std::exception_ptr m_TaskError;  // has ended one of these two; the next step deals with it
};

}  // namespace Tessmoor::Rix::StateMachine
