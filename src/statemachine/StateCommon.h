#pragma once
// What a screen's state machine, its states and their routines agree on.
#include <any>

namespace Tessmoor::Rix::StateMachine {

/// No state is always -1, whatever the screen's enum calls it: six screens have a `None` of 0, which is a state value
/// like any other.
struct StateParam {
  StateParam() = delete;
  static constexpr int32_t kStateNoneValue = -1;
  template <class T>
  static constexpr T GetState(int32_t value) {
    return static_cast<T>(value);
  }
  template <class T>
  static constexpr T GetStateNone() {
    return GetState<T>(kStateNoneValue);
  }
};

struct RoutineParam {
  RoutineParam() = delete;
  static constexpr int32_t kRoutineNoneValue = -1;
};

/// Base of the records that the routines of one state share.
class WorkBase {
 public:
  virtual ~WorkBase() = default;

 protected:
  WorkBase() = default;
};

/// One step of a state's work, as the machine sees it.
template <class TState>
class RoutineCommon {
 public:
  RoutineCommon(const RoutineCommon&) = delete;
  virtual ~RoutineCommon() = default;

  /// The state that the routine asks for. No state for as long as `IsFinish` is false.
  TState NextState() const { return m_NextState; }
  /// The routine of the same state that it asks for.
  int32_t NextRoutineValue() const { return m_NextRoutineValue; }
  void SetWorkReference(std::shared_ptr<WorkBase> work) { m_Work = std::move(work); }

  virtual void Start() = 0;
  virtual Task<> Update() = 0;
  /// It has made a request.
  virtual bool IsFinish() = 0;

 protected:
  RoutineCommon() = default;
  const std::shared_ptr<WorkBase>& GetWork() const { return m_Work; }

  TState m_NextState{};
  int32_t m_NextRoutineValue = 0;

 private:
  std::shared_ptr<WorkBase> m_Work;
};

/// A state, as the machine sees it.
template <class TState>
class StateCommon {
 public:
  StateCommon(const StateCommon&) = delete;
  virtual ~StateCommon() = default;

  /// The state that this one asks for.
  TState NextState() const { return m_NextState; }
  /// The routine to begin with; every state names one when it is entered.
  int32_t NextRoutineValue() const { return m_NextRoutineValue; }
  const std::shared_ptr<WorkBase>& WorkIns() const { return m_WorkIns; }
  void SetIsFinishRoutine(bool flg) { m_IsFinishRoutine = flg; }

  virtual void Init() = 0;
  virtual void Start() = 0;
  virtual Task<> Update() = 0;
  /// It wants to leave, and `NextState` says where to.
  virtual bool IsFinish() = 0;
  virtual void Finish() = 0;
  /// Null when it has no such routine.
  virtual RoutineCommon<TState>* GetRoutineModule(int32_t value) = 0;
  /// The value as a member of the state's own routine enum.
  virtual std::any ToRoutineEnum(int32_t value) = 0;

 protected:
  StateCommon() = default;
  /// The current routine had made a request when the machine last looked.
  bool IsFinishRoutine() const { return m_IsFinishRoutine; }

  TState m_NextState{};
  int32_t m_NextRoutineValue = 0;
  std::shared_ptr<WorkBase> m_WorkIns;

 private:
  bool m_IsFinishRoutine = false;
};

}  // namespace Tessmoor::Rix::StateMachine
