/*
 * Drives coroutines through Run objects. Component::Start wraps a task in a Run, lists it with its
 * owner and the scheduler, and resumes it at once; each wait then notes in the Run what it needs,
 * and Step or StepEndOfFrame resumes those that are due. Settle cleans up after a step and Wake
 * passes an ending on to waiting tasks. Resumed code can stop tasks or drop handles, its own
 * included, so Runs are counted, and frames are freed only when they aren't executing.
 */
#include "engine/Task.h"

#include "engine/Component.h"
#include "engine/Log.h"
#include "engine/World.h"

namespace Engine {

namespace Detail {

uint64_t g_Frame = 0;
double g_Now = 0, g_RealNow = 0;

void PromiseBase::Adopt(Run* by) {
  // Waits find their Run through the promise of the frame they stand in, so the whole chain of
  // inline awaited tasks has to point to the same one.
  for (PromiseBase* p = this; p; p = p->child) p->run = by;
}

namespace {

/// Frees the coroutine frames; their scope guards run here.
void ReleaseFrames(Run* run) {
  // Cleared first, because scope guards run by the drop below may lead back here for the same run.
  // The frames go only with the last reference; a Task copy elsewhere keeps them.
  PromiseBase* root = std::exchange(run->root, nullptr);
  if (!root) return;
  root->run = nullptr;
  root->Drop();
}

std::string Describe(const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& e) {
    return e.what();
  } catch (...) {
    return "unknown error";
  }
}

}  // namespace

// The last drop raises the count to 1 again: a scope guard that takes and releases a handle to
// this run then goes 1, 2, 1 and can't delete it a second time.
void Run::Drop() {
  if (--refs > 0) return;
  // Only a parked task gets here with frames left: nobody can go on with it any more.
  ++refs;
  if (state == TaskState::Parked) state = TaskState::Stopped;
  Leave();
  ReleaseFrames(this);
  // Each entry holds a reference to its waiting run, taken when the wait began.
  for (Waiter& waiter : std::exchange(waiters, {})) waiter.run->Drop();
  delete this;
}

void Run::Leave() {
  // No owner means that it is on no list, so a repeated call does nothing.
  if (!owner) return;
  (previous ? previous->next : owner->m_Runs) = next;
  if (next) next->previous = previous;
  next = previous = nullptr;
  owner = nullptr;
}

}  // namespace Detail

using Detail::PromiseBase;
using Detail::Run;

void Scheduler::Add(Run* run) {
  // A slot of ~0u means "not listed". The list itself holds one reference.
  if (run->slot != ~0u) return;
  run->slot = static_cast<uint32_t>(m_Runs.size());
  m_Runs.push_back(run);
  run->Grab();
}

void Scheduler::Remove(Run* run) {
  if (run->slot == ~0u) return;
  // Leaves a hole instead of erasing: a loop may be going over this list by index, and the slots
  // of the others must stay right until Compact.
  m_Runs[run->slot] = nullptr;
  run->slot = ~0u;
  ++m_Holes;
  // It may have been woken a moment ago, and no later step has to come that would let go of it.
  if (!m_Draining) run->refs -= static_cast<uint32_t>(std::erase(m_Ready, run));
  run->Drop();
}

void Scheduler::Resume(Run* run) {
  // Keeps the run alive while its own code may stop it or drop its last handle.
  ++run->refs;
  // Each wait overwrites this, so a kind that is still Ready afterwards means that no new wait
  // began.
  run->kind = WaitKind::Ready;
  run->executing = true;
  run->top.resume();
  run->executing = false;
  // The usual case is one more wait.
  if (run->kind != WaitKind::Ready && run->state == TaskState::Running && m_Ready.empty() && run->refs > 1) {
    --run->refs;
    return;
  }
  Settle(run);
}

/// After a step that ended, stopped or woke something.
void Scheduler::Settle(Run* run) {
  // The owner is read before Leave clears it, and the run is off all lists with its frames freed
  // before the error handler or any waiter can react.
  if (run->root && run->root->done) {
    std::exception_ptr error = run->root->error;
    if (run->state != TaskState::Stopped) run->state = error ? TaskState::Failed : TaskState::Done;
    Component* owner = run->owner;  // none when it has stopped all
    run->Leave();
    Detail::ReleaseFrames(run);
    Remove(run);
    if (error) {
      Log::Error("task of " + (owner ? owner->NodeName() : std::string("a destroyed object")) + ": " +
                 Detail::Describe(error));
      try {
        if (owner) owner->OnTaskError(error);
      } catch (...) {
        Log::Error("after that error: " + Detail::Describe(std::current_exception()));
      }
    }
    Wake(run);
  } else if (run->state == TaskState::Stopped) {
    // StopAll couldn't free these frames while they were executing.
    Detail::ReleaseFrames(run);
  } else if (run->state == TaskState::Parked) {
    // It has parked itself and reached a wait only now: parked time doesn't count.
    if (run->kind == WaitKind::Seconds) run->until -= Detail::g_Now;
    if (run->kind == WaitKind::RealSeconds) run->until -= Detail::g_RealNow;
  }
  run->Drop();
  // Only the outermost call drains, so long chains of waiting tasks run in this loop and not in
  // ever deeper calls. The list can grow meanwhile, hence the index.
  if (!m_Draining && !m_Ready.empty()) {
    m_Draining = true;
    for (size_t i = 0; i < m_Ready.size(); ++i) {
      Run* next = m_Ready[i];
      // Since it was woken, an earlier task in the list may have stopped, parked or already
      // resumed it.
      if (next->state == TaskState::Running && next->kind == WaitKind::Ready && !next->executing) Resume(next);
      next->Drop();
    }
    m_Ready.clear();
    m_Draining = false;
  }
}

/// Whoever awaits the handle of `ended` goes on in this very frame.
void Scheduler::Wake(Run* ended) {
  auto waiters = std::exchange(ended->waiters, {});
  for (auto& waiter : waiters) {
    const bool fires = ended->state == TaskState::Done || waiter.anyEnd;
    if (fires && waiter.run->kind == WaitKind::Handle) {
      waiter.run->kind = WaitKind::Ready;
      // A parked or hand-stepped run is only marked Ready and goes on when it is started again or
      // advanced.
      if (!waiter.run->manual && waiter.run->state == TaskState::Running) {
        waiter.run->Grab();
        m_Ready.push_back(waiter.run);
      }
    }
    // A parked task may still complete, so its plain waiters stay. After a failure or stop they
    // are let go of and remain in their wait.
    if (!fires && ended->state == TaskState::Parked) {
      ended->waiters.push_back(waiter);
    } else {
      waiter.run->Drop();
    }
  }
}

void Scheduler::Step(const Clock& clock) {
  // Tasks started during the loop land behind this count; Start has already run them to their
  // first wait.
  const size_t count = m_Runs.size();
  for (size_t i = 0; i < count; ++i) {
    Run* run = m_Runs[i];
    // Thousands of tasks lie far apart in memory.
    if (i + 12 < count) __builtin_prefetch(m_Runs[i + 12]);
    if (i + 6 < count && m_Runs[i + 6]) __builtin_prefetch(m_Runs[i + 6]->top.address());
    if (!run || run->executing) continue;
    bool go = false;
    switch (run->kind) {
      case WaitKind::Frame:
        // A wait that began in this frame isn't over before the next one.
        go = run->since != clock.frame;
        break;
      // A tween of the same length has ended by now: it allows itself a little more than this.
      case WaitKind::Seconds:
        go = run->since != clock.frame && clock.time >= run->until - 1e-7;
        break;
      case WaitKind::RealSeconds:
        go = run->since != clock.frame && clock.realTime >= run->until - 1e-7;
        break;
      case WaitKind::Polled:
        if (run->since != clock.frame) {
          run->Grab();  // the condition may stop this task, and yet stands in its frame
          run->executing = true;
          try {
            go = run->wait->IsOver();
          } catch (...) {
            // Going on lets the wait rethrow this inside the task, where it can be caught.
            run->wait->error = std::current_exception();
            go = true;
          }
          run->executing = false;
          if (run->state != TaskState::Running) go = false;
          if (run->state == TaskState::Stopped) Detail::ReleaseFrames(run);
          run->Drop();
        }
        break;
      // Reached by a run that was woken while parked and then started again, or woken by a stop
      // with no resume after it.
      case WaitKind::Ready:
        go = true;
        break;
      case WaitKind::EndOfFrame:
      case WaitKind::Handle:
        break;
    }
    if (go) Resume(run);
  }
  Compact();
}

void Scheduler::StepEndOfFrame(const Clock&) {
  const size_t count = m_Runs.size();
  for (size_t i = 0; i < count; ++i) {
    Run* run = m_Runs[i];
    // There is no check of `since`: a wait begun earlier in this frame ends in it. One begun here
    // lasts until the next frame, as each slot is visited once.
    if (run && run->kind == WaitKind::EndOfFrame && !run->executing) Resume(run);
  }
}

void Scheduler::Compact() {
  if (m_Holes == 0) return;
  size_t to = 0;
  for (Run* run : m_Runs) {
    if (!run) continue;
    // Remove finds a run by its slot, so it must follow every move; the order of the tasks is
    // kept.
    run->slot = static_cast<uint32_t>(to);
    m_Runs[to++] = run;
  }
  m_Runs.resize(to);
  m_Holes = 0;
}

TaskHandle Component::Start(Task<> task) {
  Scheduler& tasks = World::Get().Tasks();
  // A task that already belongs to a run, its own or that of a task awaiting it, isn't wrapped
  // twice: a parked run goes on, another just gives its handle.
  if (task && !task.IsDone() && task.Promise()->run) return Start(TaskHandle(task.Promise()->run));
  auto* run = new Run;
  TaskHandle handle(run);
  // An empty task counts as done too.
  if (task.IsDone()) {
    run->state = TaskState::Done;
    return handle;
  }
  if (!m_Node->IsActive()) {
    Log::Warning("task not started: " + m_Node->Name() + " is inactive");
    run->state = TaskState::Stopped;
    return handle;
  }
  PromiseBase* root = task.Promise();
  root->Grab();
  root->Adopt(run);
  run->root = root;
  run->owner = this;
  run->next = m_Runs;
  if (m_Runs) m_Runs->previous = run;
  m_Runs = run;
  // A task that was stepped part of the way before may stand inside one that it awaits, and only
  // the innermost frame can be resumed.
  PromiseBase* innermost = root;
  while (innermost->child && !innermost->child->done) innermost = innermost->child;
  run->top = innermost->self;
  tasks.Add(run);
  // Gives up this copy before the first step, so that it doesn't keep the frames when the task
  // ends right there.
  task = {};
  tasks.Resume(run);
  return handle;
}

TaskHandle Component::Start(const TaskHandle& handle) {
  Run* run = handle.GetRun();
  if (!run || run->state != TaskState::Parked) return handle;
  run->state = TaskState::Running;
  const Clock& clock = World::Get().GetClock();
  // Stop left the remaining seconds here: 3 of them, started again at time 20, end at 23. The run
  // goes on in a task step, not inside this call.
  if (run->kind == WaitKind::Seconds) run->until += clock.time;
  if (run->kind == WaitKind::RealSeconds) run->until += clock.realTime;
  World::Get().Tasks().Add(run);
  return handle;
}

void Component::Stop(const TaskHandle& handle) {
  Run* run = handle.GetRun();
  if (!run || run->state != TaskState::Running) return;
  run->state = TaskState::Parked;
  const Clock& clock = World::Get().GetClock();
  if (run->kind == WaitKind::Seconds) run->until -= clock.time;
  if (run->kind == WaitKind::RealSeconds) run->until -= clock.realTime;
  World::Get().Tasks().Wake(run);
  World::Get().Tasks().Remove(run);
}

void Component::StopAll() {
  // Takes the head anew each time, because scope guards and dropped handles may change the list in
  // between.
  while (Run* run = m_Runs) {
    run->Grab();
    run->Leave();
    run->state = TaskState::Stopped;
    World::Get().Tasks().Remove(run);
    // A task that stops its own owner still stands in its frames; they are freed once it has
    // returned to the scheduler.
    if (!run->executing) Detail::ReleaseFrames(run);
    World::Get().Tasks().Wake(run);
    run->Drop();
  }
}

TaskStepper::TaskStepper(Task<> task) : m_Run(new Run) {
  m_Run->Grab();
  // This run is never given to the scheduler; the mark keeps Wake from queuing it there.
  m_Run->manual = true;
  if (task.IsDone()) {
    m_Run->state = TaskState::Done;
    return;
  }
  m_Run->root = task.Promise();
  m_Run->root->Grab();
  m_Run->root->Adopt(m_Run);
  m_Run->top = m_Run->root->self;
}

TaskStepper::~TaskStepper() {
  m_Run->state = TaskState::Stopped;
  Detail::ReleaseFrames(m_Run);
  m_Run->Drop();
}

bool TaskStepper::Advance() {
  if (m_Run->state != TaskState::Running) return false;
  // Resumes without asking whether the wait is over, which is how waits are skipped. The old wait
  // is forgotten first, as it may vanish with its frame.
  m_Run->kind = WaitKind::Ready;
  m_Run->wait = nullptr;
  m_Run->executing = true;
  m_Run->top.resume();
  m_Run->executing = false;
  if (!m_Run->root->done) return true;
  std::exception_ptr error = m_Run->root->error;
  // Set before the error is thrown, so that a further call gives false instead of resuming a
  // finished coroutine.
  m_Run->state = error ? TaskState::Failed : TaskState::Done;
  if (error) std::rethrow_exception(error);
  return false;
}

}  // namespace Engine
