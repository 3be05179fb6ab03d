/*
 * Builds a timeline out of coroutine tasks and plays it on the owning component. Insert and Append
 * fill two lists; a whole sequence is wrapped as one task by way of Run and also remembered for
 * Stop. Run starts the inserted steps, waits for their shared count to reach zero, then walks the
 * appended ones. Stop raises m_Stops, and a Run or Keep that finds a number other than the one
 * noted earlier gives up.
 */
#include "base/CoroutineSequence.h"

namespace Tessmoor::Rix::Common {

namespace {
Task<> Call(std::function<void()> action) {
  action();
  co_return;
}
Task<> Pause(float seconds) { co_await Seconds(seconds); }
}  // namespace

CoroutineSequence::Ptr CoroutineSequence::Create(Component* owner) {
  auto sequence = std::make_shared<CoroutineSequence>();
  sequence->m_Owner = owner;
  return sequence;
}

CoroutineSequence::Ptr CoroutineSequence::Insert(float atPosition, Task<> task) {
  m_InsertedEnumerators.push_back({atPosition, std::move(task)});
  return shared_from_this();
}

CoroutineSequence::Ptr CoroutineSequence::Insert(float atPosition, Ptr sequence) {
  m_Sequences.push_back(sequence);
  return Insert(atPosition, Run(std::move(sequence)));
}

CoroutineSequence::Ptr CoroutineSequence::InsertCallback(float atPosition, std::function<void()> action) {
  return Insert(atPosition, Call(std::move(action)));
}

CoroutineSequence::Ptr CoroutineSequence::Append(Task<> task) {
  m_AppendedEnumerators.push_back(std::move(task));
  return shared_from_this();
}

CoroutineSequence::Ptr CoroutineSequence::Append(Ptr sequence) {
  m_Sequences.push_back(sequence);
  return Append(Run(std::move(sequence)));
}

CoroutineSequence::Ptr CoroutineSequence::AppendCallback(std::function<void()> action) {
  return Append(Call(std::move(action)));
}

CoroutineSequence::Ptr CoroutineSequence::AppendInterval(float seconds) { return Append(Pause(seconds)); }

CoroutineSequence::Ptr CoroutineSequence::OnCompleted(std::function<void()> action) {
  m_OnCompleted.Add(std::move(action));
  return shared_from_this();
}

TaskHandle CoroutineSequence::Play() {
  const Ptr self = shared_from_this();
  const int stops = m_Stops;
  TaskHandle handle = m_Owner->Start(Run(self));
  Keep(handle, stops);
  return handle;
}

/// A step may stop the sequence before its own task is known here.
void CoroutineSequence::Keep(const TaskHandle& task, int stops) {
  // The number has moved on, so Stop has already gone through m_Coroutines and would miss this
  // task; it is ended here instead.
  if (m_Stops != stops) {
    Component::Stop(task);
  } else if (task.IsRunning()) {
    m_Coroutines.push_back(task);
  }
}

void CoroutineSequence::Stop() {
  const Ptr self = shared_from_this();  // the tasks may be all that holds it
  ++m_Stops;
  for (const TaskHandle& task : m_Coroutines) Component::Stop(task);
  // The list is moved out first, so a Stop that comes back here finds it empty.
  for (const Ptr& sequence : std::exchange(m_Sequences, {})) sequence->Stop();
  m_InsertedEnumerators.clear();
  m_AppendedEnumerators.clear();
  auto ended = std::exchange(m_Coroutines, {});
}

Task<> CoroutineSequence::Run(Ptr self) {
  const int stops = self->m_Stops;
  // A copy, since a step may call Stop, which clears the member while the loop still walks it.
  const auto inserted = self->m_InsertedEnumerators;
  const auto left = std::make_shared<int>(static_cast<int>(inserted.size()));
  for (const InsertedEnumerator& step : inserted) {
    self->Keep(self->m_Owner->Start(RunInserted(step, left)), stops);
    if (self->m_Stops != stops) co_return;
  }
  co_await While([left] { return *left > 0; });
  // The size is read anew each time, so steps appended during play still run.
  for (size_t i = 0; i < self->m_AppendedEnumerators.size(); ++i) {
    // Held by its own copy, because Stop or Append may change the vector during the wait.
    const Task<> step = self->m_AppendedEnumerators[i];
    co_await step;
    if (self->m_Stops != stops) co_return;
  }
  self->m_OnCompleted();
}

Task<> CoroutineSequence::RunInserted(InsertedEnumerator step, std::shared_ptr<int> left) {
  if (step.atPosition > 0) co_await Seconds(step.atPosition);
  co_await step.task;
  --*left;
}

}  // namespace Tessmoor::Rix::Common
