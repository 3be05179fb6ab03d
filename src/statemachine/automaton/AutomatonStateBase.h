#pragma once

namespace Tessmoor::Rix {

template <class TState>
class FiniteAutomatonManager;

namespace FiniteAutomaton {

class AutomatonStateCommon {
 public:
  static constexpr int32_t STATE_NONE_VALUE = -1;
  AutomatonStateCommon(const AutomatonStateCommon&) = delete;
  virtual ~AutomatonStateCommon() = default;

 protected:
  AutomatonStateCommon() = default;
};

/// A state that runs a chain of processes, one at a time. Each says which process follows and whether the state is
/// done. `AutomatonStateTemplate` shows how a state is written.
template <class TState>
class AutomatonStateBase : public AutomatonStateCommon {
 public:
  static constexpr TState STATE_NONE = static_cast<TState>(STATE_NONE_VALUE);

  class ProcessBase {
   public:
    static constexpr std::nullptr_t PROCESS_NULL = nullptr;
    virtual ~ProcessBase() = default;
    /// Null: this one once more.
    virtual std::shared_ptr<ProcessBase> NextProcess() { return PROCESS_NULL; }
    /// `STATE_NONE`: stay in this state.
    virtual TState NextState() { return STATE_NONE; }
  };

  /// Does its work at once.
  class SubroutineProcess : public ProcessBase {
   public:
    virtual void Process() = 0;
  };

  /// Does its work over frames.
  class CoroutineProcess : public ProcessBase {
   public:
    virtual Task<> Process() = 0;

   protected:
    /// Runs a task beside the process, on the automaton's manager.
    static void StartCoroutine(Task<> routine) { Manager().Start(std::move(routine)); }
    /// The same for a task of the manager's own class.
    template <class M>
    static void StartCoroutine(Task<> (M::*method)()) {
      StartCoroutine((dynamic_cast<M&>(Manager()).*method)());
    }
    template <class M, class T>
    static void StartCoroutine(Task<> (M::*method)(T), std::type_identity_t<T> value) {
      StartCoroutine((dynamic_cast<M&>(Manager()).*method)(std::forward<T>(value)));
    }

   private:
    static FiniteAutomatonManager<TState>& Manager() {
      auto* manager = FiniteAutomatonManager<TState>::Instance();
      if (!manager) throw std::logic_error("a process's task needs the automaton's manager");
      return *manager;
    }
  };

  /// Base of the data that a state's processes share.
  template <class TData>
  class ProcessDataBase {
   public:
    static TData& Instance() {
      static TData instance;
      return instance;
    }
  };

  TState NextState() const { return m_NextState; }

  void InitMain() {
    m_NextState = STATE_NONE;
    Init();
  }

  /// Runs the processes until the state is done.
  Task<> Update() {
    uint64_t frame = 0;
    int inThisFrame = 0;
    while (!IsFinish()) {
      const std::shared_ptr<ProcessBase> process = m_NowProcess;
      if (auto* overFrames = dynamic_cast<CoroutineProcess*>(process.get())) {
        co_await overFrames->Process();
      } else if (auto* atOnce = dynamic_cast<SubroutineProcess*>(process.get())) {
        atOnce->Process();
      } else {
        m_NextState = STATE_NONE;
        co_return;
      }
      HandOver();
      // A chain that never waits must not freeze the program.
      const uint64_t now = World::Get().GetClock().frame;
      if (std::exchange(frame, now) != now) inThisFrame = 0;
      if (++inThisFrame >= kMaxInOneFrame) co_await NextFrame();
    }
  }

  void ChangeState(TState state) { m_NextState = state; }
  /// Null leaves the present one.
  void ChangeProcess(std::shared_ptr<ProcessBase> process) {
    if (process) m_NowProcess = std::move(process);
  }
  bool IsFinish() const { return m_NextState != STATE_NONE || !m_NowProcess; }
  /// When the manager leaves the state.
  virtual void Finish() {}

 protected:
  /// Sets the first process. Without that a state goes on with its last one when it is entered again.
  virtual void Init() {}

 private:
  static constexpr int kMaxInOneFrame = 1000;

  /// Each question goes to the process that is the present one by then.
  void HandOver() {
    std::shared_ptr<ProcessBase> process = m_NowProcess;
    ChangeState(process->NextState());
    process = m_NowProcess;
    ChangeProcess(process->NextProcess());
  }

  TState m_NextState{};
  std::shared_ptr<ProcessBase> m_NowProcess;
};

}  // namespace FiniteAutomaton
}  // namespace Tessmoor::Rix
