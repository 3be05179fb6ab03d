#include "statemachine/SideTask.h"

namespace Tessmoor::Rix::StateMachine {

Task<> SideTask::Completion(TaskHandle task) {
  co_await Ended(task);
  if (HasFailed(task)) throw std::runtime_error("the awaited task has failed");
  co_await task;  // a stopped one keeps its waiter
}

}  // namespace Tessmoor::Rix::StateMachine
