#pragma once
// Tasks: C++20 coroutines that run on a component, one step a frame.
//
// Calling a task function runs nothing. `component.Start(task)` runs it up to its first wait and returns a handle;
// `co_await task` runs it inside the caller. Parameters go by value, and a capturing lambda is never a coroutine.
#include <coroutine>
#include <cstdint>
#include <exception>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/Object.h"

namespace Engine {

class Component;
class TaskHandle;
template <class T = void>
class Task;

/// Something a task waits for beyond frames and seconds: asked once in every task step.
class Wait {
 public:
  virtual ~Wait() = default;
  virtual bool IsOver() = 0;
  std::exception_ptr error;  // thrown by `IsOver` between the task's steps: comes out of the wait
};

enum class WaitKind : uint8_t { Ready, Frame, Seconds, RealSeconds, Polled, EndOfFrame, Handle };
enum class TaskState : uint8_t { Running, Parked, Done, Failed, Stopped };

namespace Detail {

struct PromiseBase;

/// One started task with all that it awaits inline. Held by the scheduler while it runs and by its handles.
struct Run {
  std::coroutine_handle<> top;  // the innermost task, which waits
  PromiseBase* root = nullptr;
  Wait* wait = nullptr;  // WaitKind::Polled; lives in the frame of `top`
  double until = 0;      // time stamp to go on at; the remaining seconds while parked
  uint64_t since = 0;    // frame in which the wait began
  uint32_t refs = 0;
  uint32_t slot = ~0u;  // place in the scheduler's list
  WaitKind kind = WaitKind::Ready;
  TaskState state = TaskState::Running;
  bool executing = false;
  bool manual = false;
  Component* owner = nullptr;
  Run *next = nullptr, *previous = nullptr;  // the owner's tasks
  struct Waiter {
    Run* run;
    bool anyEnd;
  };
  std::vector<Waiter> waiters;

  void Grab() { ++refs; }
  void Drop();
  /// Takes it off its owner's list.
  void Leave();
};

struct PromiseBase {
  PromiseBase() = default;
  /// A member coroutine hands its object in first: keep its memory while the frame exists.
  template <class Self, class... Rest>
  explicit PromiseBase(Self& self, Rest&...) {
    if constexpr (std::is_convertible_v<Self*, const Object*>) {
      pinned = &self;
      pinned->Pin();
    }
  }
  PromiseBase(const PromiseBase&) = delete;
  ~PromiseBase() {
    if (pinned) pinned->Unpin();
  }

  Run* run = nullptr;
  std::coroutine_handle<> self;
  std::coroutine_handle<> parent;  // who awaits it inline
  PromiseBase* child = nullptr;    // what it awaits inline
  const Object* pinned = nullptr;
  std::exception_ptr error;
  uint32_t refs = 0;
  bool done = false;

  std::suspend_always initial_suspend() noexcept { return {}; }
  struct Final {
    bool await_ready() noexcept { return false; }
    template <class P>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<P> handle) noexcept {
      PromiseBase& promise = handle.promise();
      promise.done = true;
      return promise.parent ? promise.parent : std::noop_coroutine();
    }
    void await_resume() noexcept {}
  };
  Final final_suspend() noexcept { return {}; }
  void unhandled_exception() noexcept { error = std::current_exception(); }

  void Grab() { ++refs; }
  void Drop() {
    if (--refs == 0) self.destroy();
  }
  void Adopt(Run* by);
};

// The present frame's number and time stamps, set by the world.
extern uint64_t g_Frame;
extern double g_Now, g_RealNow;

struct FrameWait {
  bool await_ready() const noexcept { return false; }
  template <class P>
  void await_suspend(std::coroutine_handle<P> handle) const noexcept {
    Run* run = handle.promise().run;
    run->top = handle;
    run->kind = WaitKind::Frame;
    run->since = g_Frame;
  }
  void await_resume() const noexcept {}
};

struct TimeWait {
  WaitKind kind;
  double seconds;
  bool await_ready() const noexcept { return false; }
  template <class P>
  void await_suspend(std::coroutine_handle<P> handle) const noexcept {
    Run* run = handle.promise().run;
    run->top = handle;
    run->kind = kind;
    run->since = g_Frame;
    run->until = (kind == WaitKind::Seconds ? g_Now : g_RealNow) + seconds;
  }
  void await_resume() const noexcept {}
};

struct EndOfFrameWait {
  bool await_ready() const noexcept { return false; }
  template <class P>
  void await_suspend(std::coroutine_handle<P> handle) const noexcept {
    Run* run = handle.promise().run;
    run->top = handle;
    run->kind = WaitKind::EndOfFrame;
    run->since = g_Frame;
  }
  void await_resume() const noexcept {}
};

/// Awaits any `Wait`: tested at once, then in every task step.
template <class W>
struct PolledWait : W {
  using W::W;
  PolledWait(W wait) : W(std::move(wait)) {}
  bool await_ready() { return this->IsOver(); }
  template <class P>
  void await_suspend(std::coroutine_handle<P> handle) {
    Run* run = handle.promise().run;
    run->top = handle;
    run->kind = WaitKind::Polled;
    run->since = g_Frame;
    run->wait = this;
  }
  void await_resume() const {
    if (this->error) std::rethrow_exception(this->error);
  }
};

template <class F>
struct Condition : Wait {
  F test;
  bool expected;
  Condition(F f, bool e) : test(std::move(f)), expected(e) {}
  bool IsOver() override { return static_cast<bool>(test()) == expected; }
};

template <class T>
struct Promise : PromiseBase {
  using PromiseBase::PromiseBase;
  std::optional<T> value;
  Task<T> get_return_object();
  template <class U>
  void return_value(U&& v) {
    value.emplace(std::forward<U>(v));
  }
};
template <>
struct Promise<void> : PromiseBase {
  using PromiseBase::PromiseBase;
  Task<void> get_return_object();
  void return_void() {}
};

}  // namespace Detail

/// A resumable piece of work. A copy is the same task; one that has ended ends at once when it is awaited again.
template <class T>
class Task {
 public:
  using promise_type = Detail::Promise<T>;

  Task() = default;
  explicit Task(promise_type* promise) : m_Promise(promise) { m_Promise->Grab(); }
  Task(const Task& other) : m_Promise(other.m_Promise) {
    if (m_Promise) m_Promise->Grab();
  }
  Task(Task&& other) noexcept : m_Promise(std::exchange(other.m_Promise, nullptr)) {}
  Task& operator=(Task other) noexcept {
    std::swap(m_Promise, other.m_Promise);
    return *this;
  }
  ~Task() {
    if (m_Promise) m_Promise->Drop();
  }

  explicit operator bool() const { return m_Promise != nullptr; }
  bool IsDone() const { return !m_Promise || m_Promise->done; }
  promise_type* Promise() const { return m_Promise; }

  struct Awaiter {
    Task task;  // keeps the frame while it runs
    Detail::PromiseBase* awaitedBy = nullptr;
    bool await_ready() const noexcept { return task.IsDone(); }
    template <class P>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<P> caller) noexcept {
      Detail::PromiseBase& promise = *task.m_Promise;
      promise.parent = caller;
      awaitedBy = &caller.promise();
      awaitedBy->child = &promise;
      promise.Adopt(caller.promise().run);
      Detail::PromiseBase* innermost = &promise;
      while (innermost->child && !innermost->child->done) innermost = innermost->child;
      return innermost->self;
    }
    T await_resume() {
      if (!task.m_Promise) {
        if constexpr (std::is_void_v<T>) {
          return;
        } else {
          throw std::logic_error("an empty task has no value");
        }
      }
      if (task.m_Promise->error) std::rethrow_exception(task.m_Promise->error);
      if constexpr (!std::is_void_v<T>) {
        if (task.m_Promise->refs == 1) return std::move(*task.m_Promise->value);  // nobody else will ask for it
        return *task.m_Promise->value;
      }
    }
    ~Awaiter() {
      if (!awaitedBy) return;
      awaitedBy->child = nullptr;
      task.m_Promise->parent = nullptr;
    }
  };
  Awaiter operator co_await() const& { return Awaiter{*this, nullptr}; }
  Awaiter operator co_await() && { return Awaiter{std::move(*this), nullptr}; }

 private:
  promise_type* m_Promise = nullptr;
};

template <class T>
Task<T> Detail::Promise<T>::get_return_object() {
  self = std::coroutine_handle<Promise>::from_promise(*this);
  return Task<T>(this);
}
inline Task<void> Detail::Promise<void>::get_return_object() {
  self = std::coroutine_handle<Promise>::from_promise(*this);
  return Task<void>(this);
}

/// A started task. A running task needs no handle; a parked one is freed with its last handle.
class TaskHandle {
 public:
  TaskHandle() = default;
  explicit TaskHandle(Detail::Run* run) : m_Run(run) {
    if (m_Run) m_Run->Grab();
  }
  TaskHandle(const TaskHandle& other) : TaskHandle(other.m_Run) {}
  TaskHandle(TaskHandle&& other) noexcept : m_Run(std::exchange(other.m_Run, nullptr)) {}
  TaskHandle& operator=(TaskHandle other) noexcept {
    std::swap(m_Run, other.m_Run);
    return *this;
  }
  ~TaskHandle() {
    if (m_Run) m_Run->Drop();
  }

  explicit operator bool() const { return m_Run != nullptr; }
  bool operator==(const TaskHandle&) const = default;
  /// Still running: neither parked nor ended.
  bool IsRunning() const { return m_Run && m_Run->state == TaskState::Running; }
  bool IsParked() const { return m_Run && m_Run->state == TaskState::Parked; }
  bool IsDone() const { return m_Run && m_Run->state == TaskState::Done; }
  bool IsFailed() const { return m_Run && m_Run->state == TaskState::Failed; }
  /// Over for good: completed, failed or stopped with its owner.
  bool IsEnded() const { return !m_Run || m_Run->state > TaskState::Parked; }
  Detail::Run* GetRun() const { return m_Run; }

 private:
  Detail::Run* m_Run = nullptr;
};

namespace Detail {
struct HandleWait {
  TaskHandle handle;
  bool anyEnd;
  bool await_ready() const { return anyEnd ? handle.IsEnded() || handle.IsParked() : handle.IsDone(); }
  template <class P>
  void await_suspend(std::coroutine_handle<P> caller) {
    Run* run = caller.promise().run;
    run->top = caller;
    run->kind = WaitKind::Handle;
    run->since = g_Frame;
    if (Run* target = handle.GetRun()) {
      run->Grab();
      target->waiters.push_back({run, anyEnd});
    }
  }
  void await_resume() const noexcept {}
};
}  // namespace Detail

/// Goes on when the task behind the handle has completed; stays for ever when that one is stopped or fails.
inline Detail::HandleWait operator co_await(const TaskHandle& handle) { return {handle, false}; }
/// Goes on when the task has ended in whatever way, a stop included.
inline Detail::HandleWait Ended(TaskHandle handle) { return {std::move(handle), true}; }

/// The next frame's task step, at any time scale.
inline Detail::FrameWait NextFrame() { return {}; }
/// Game time, counted from the present frame's time stamp.
inline Detail::TimeWait Seconds(double seconds) { return {WaitKind::Seconds, seconds}; }
inline Detail::TimeWait RealSeconds(double seconds) { return {WaitKind::RealSeconds, seconds}; }
/// After this frame's layout and drawing.
inline Detail::EndOfFrameWait EndOfFrame() { return {}; }
template <class F>
Detail::PolledWait<Detail::Condition<F>> Until(F test) {
  return Detail::Condition<F>(std::move(test), true);
}
template <class F>
Detail::PolledWait<Detail::Condition<F>> While(F test) {
  return Detail::Condition<F>(std::move(test), false);
}

/// Steps a task by hand and shows what it waits for: for players that skip waits.
class TaskStepper {
 public:
  explicit TaskStepper(Task<> task);
  ~TaskStepper();
  TaskStepper(const TaskStepper&) = delete;
  /// Runs to the next wait. False once the task has ended; its error comes out of this call.
  bool Advance();
  WaitKind Kind() const { return m_Run->kind; }
  /// The polled wait at which it stands, else null.
  Wait* Waiting() const { return m_Run->kind == WaitKind::Polled ? m_Run->wait : nullptr; }

 private:
  Detail::Run* m_Run;
};

/// Runs its action when the scope is left, on every way out: a stopped or failed task included.
template <class F>
class [[nodiscard]] Guard {
 public:
  explicit Guard(F action) : m_Action(std::move(action)) {}
  Guard(const Guard&) = delete;
  ~Guard() { m_Action(); }

 private:
  F m_Action;
};

}  // namespace Engine
