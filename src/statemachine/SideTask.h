#pragma once

namespace Tessmoor::Rix::StateMachine {

/// An error has ended the task.
inline bool HasFailed(const TaskHandle& task) { return task.IsFailed(); }

/// A task that runs beside the one that started it. An error in it reaches whoever awaits it, where a plain handle
/// would let its waiter stand for ever.
class SideTask : public TaskHandle {
 public:
  explicit SideTask(TaskHandle task) : TaskHandle(std::move(task)) {}
  Task<>::Awaiter operator co_await() const { return Completion(*this).operator co_await(); }

 private:
  static Task<> Completion(TaskHandle task);
};

}  // namespace Tessmoor::Rix::StateMachine
