#pragma once
// The bases of a screen's states and of their routines.
//
//     ROUTINE_ENUM(HomeInitRoutine, ManagerInit, DataDownload);
//     struct HomeInitWork : StateMachine::WorkBase { bool isFirst = false; };  // only where routines share data
//
//     class HomeInit : public StateMachine::StateBase<HomeStateManager, EState, HomeInitRoutine, HomeInitWork> {
//      public:
//       HomeInit() { SetRoutines<ManagerInit, DataDownload>(); }
//
//      private:
//       struct ManagerInit : RoutineBase {
//         void StartDerived() override { WorkRef()->isFirst = true; }
//         void Next() override { SetNextRoutine(ERoutine::DataDownload); }
//       };
//       struct DataDownload : RoutineBase {
//         Task<> UpdateDerived() override { co_await HomeDataManager::Download(); }
//         void Next() override { SetNextState(EState::HomePreModal); }
//       };
//       void StartDerived(Work&) override { SetNextRoutine(ERoutine::ManagerInit); }
//     };
#include "statemachine/SideTask.h"
#include "statemachine/StateCommon.h"

/// A state's routine enum: its routines from 0 on, among the values that all of these enums have.
#define ROUTINE_ENUM(name, ...) \
  enum class name : int32_t { Min = -1, Prev = -2, None = -1, __VA_ARGS__, End, Next, Max = End, Nr = End + 2 }

namespace Tessmoor::Rix::StateMachine {

/// For states whose routines share nothing.
struct EmptyWork : WorkBase {};

/// A state of a screen: owns its routines and the record that they share. One object serves every stay.
template <class TManager, class TState, class TRoutine, class TWork = EmptyWork>
class StateBase : public StateCommon<TState> {
 public:
  using ERoutine = TRoutine;
  using Work = TWork;
  static constexpr TState kStateNone = StateParam::GetStateNone<TState>();

  /// One step of the state's work. `Next` says what follows: a routine of the same state, or another state.
  ///
  /// At each entry: `InitDerived` (the first time only), `StartDerived`, then `UpdateDerived` if the class has its own
  /// and `IsEnableUpdate` allows it, `FinishDerived`, `Next`. Without `UpdateDerived` all this takes no frame.
  class RoutineBase : public RoutineCommon<TState> {
   public:
    void Start() final {
      SetNextState(kStateNone);
      SetNextRoutine(kRoutineNone);
      if (!std::exchange(m_IsInited, true)) InitDerived();
      StartDerived();
    }
    Task<> Update() final {
      if (m_IsOverrideUpdate && IsEnableUpdate()) co_await UpdateDerived();
      FinishDerived();
      Next();
    }
    bool IsFinish() final {
      return this->m_NextState != kStateNone || this->m_NextRoutineValue != RoutineParam::kRoutineNoneValue;
    }

   protected:
    virtual void InitDerived() {}
    virtual void StartDerived() {}
    virtual bool IsEnableUpdate() { return true; }
    virtual Task<> UpdateDerived() { return {}; }
    virtual void FinishDerived() {}
    virtual void Next() {}

    /// The state's record. Before the first entry a new one at every call, which nobody else sees.
    std::shared_ptr<TWork> WorkRef() const {
      auto work = std::dynamic_pointer_cast<TWork>(this->GetWork());
      return work ? work : std::make_shared<TWork>();
    }
    // Requests are made in `Next`: an earlier one would start its successor while this routine still works.
    void SetNextState(TState state) { this->m_NextState = state; }
    void SetNextRoutine(TRoutine routine) { this->m_NextRoutineValue = static_cast<int32_t>(routine); }

    /// Runs a task beside this routine, on the screen's manager. It may be awaited or left alone.
    SideTask StartCoroutine(Task<> task) { return SideTask(Manager().Start(std::move(task))); }
    /// The same for one of the manager's own tasks.
    SideTask StartCoroutine(Task<> (TManager::*method)()) { return StartCoroutine((Manager().*method)()); }
    template <class T>
    SideTask StartCoroutine(Task<> (TManager::*method)(T), std::type_identity_t<T> value) {
      return StartCoroutine((Manager().*method)(std::forward<T>(value)));
    }

   private:
    friend class StateBase;
    static constexpr TRoutine kRoutineNone = static_cast<TRoutine>(RoutineParam::kRoutineNoneValue);

    static TManager& Manager() {
      TManager* manager = TManager::Instance();
      if (!manager) throw std::logic_error("a routine's task needs the screen's manager");
      return *manager;
    }

    bool m_IsInited = false;
    bool m_IsOverrideUpdate = false;
  };

  void Init() override {
    if (!std::exchange(m_IsInit, true)) InitDerived(GetWork());
  }
  void Start() override {
    SetNextState(kStateNone);
    StartDerived(GetWork());
  }
  Task<> Update() override {
    for (;;) {
      UpdateDerived(GetWork());
      co_await NextFrame();
    }
  }
  bool IsFinish() final { return this->m_NextState != kStateNone; }
  void Finish() override { FinishDerived(GetWork()); }
  RoutineCommon<TState>* GetRoutineModule(int32_t routineValue) override {
    auto entry = m_RoutineTable.find(static_cast<TRoutine>(routineValue));
    return entry == m_RoutineTable.end() ? nullptr : entry->second.get();
  }
  std::any ToRoutineEnum(int32_t routineValue) override { return static_cast<TRoutine>(routineValue); }

  const auto& RoutineTable() const { return m_RoutineTable; }

 protected:
  StateBase() { this->m_WorkIns = std::make_shared<TWork>(); }

  /// Once, at the first entry.
  virtual void InitDerived(TWork& work) {}
  /// At every entry: prepares the record, which still holds what the last stay left, and names the first routine.
  virtual void StartDerived(TWork& work) {}
  /// Once a frame, from before the first routine on.
  virtual void UpdateDerived(TWork& work) {}
  virtual void FinishDerived(TWork& work) {}

  void SetNextState(TState next) { this->m_NextState = next; }
  void SetNextRoutine(TRoutine next) { this->m_NextRoutineValue = static_cast<int32_t>(next); }

  /// Makes the routine objects: one class for each routine of the enum, in its order.
  template <class... Routines>
  void SetRoutines() {
    static_assert(sizeof...(Routines) == static_cast<size_t>(TRoutine::End), "one class for each routine");
    m_RoutineTable[TRoutine::None] = nullptr;
    m_RoutineTable[TRoutine::End] = nullptr;
    int32_t value = 0;
    ((m_RoutineTable[static_cast<TRoutine>(value++)] = MakeRoutine<Routines>()), ...);
  }

 private:
  /// Whether the class itself, not one between it and the base, has an `UpdateDerived`.
  template <class Routine>
  struct Probe : Routine {
    static constexpr bool kHasUpdate = std::is_same_v<decltype(&Probe::UpdateDerived), Task<> (Routine::*)()>;
  };
  template <class Routine>
  static std::unique_ptr<RoutineBase> MakeRoutine() {
    std::unique_ptr<RoutineBase> routine = std::make_unique<Routine>();
    routine->m_IsOverrideUpdate = Probe<Routine>::kHasUpdate;
    return routine;
  }

  TWork& GetWork() { return dynamic_cast<TWork&>(*this->m_WorkIns); }

  bool m_IsInit = false;
  std::map<TRoutine, std::unique_ptr<RoutineCommon<TState>>> m_RoutineTable;
};

}  // namespace Tessmoor::Rix::StateMachine
