// The rules of tasks that are easy to get wrong, on stepped frames.
namespace Engine {
namespace {

// Its tasks write into the log as they go, so a test reads from one string what ran and in which
// order.
struct Actor : Component {
  std::string log;
  int errors = 0;
  void OnTaskError(std::exception_ptr) override { ++errors; }

  Task<> Say(std::string text) {
    log += text;
    co_return;
  }
  Task<> Wait(double seconds, std::string text) {
    co_await Seconds(seconds);
    log += text;
  }
  // The text comes before each wait: the first at the start itself, and the end one frame after
  // the last. Count(1, "") is thus a task that ends in the next frame.
  Task<> Count(int frames, std::string text) {
    for (int i = 0; i < frames; ++i) {
      log += text;
      co_await NextFrame();
    }
  }
  Task<int> Answer() {
    co_await NextFrame();
    co_return 42;
  }
  // The wait makes the error come out of a later frame and not out of the start.
  Task<> Fail() {
    co_await NextFrame();
    throw std::runtime_error("broken");
  }
};

class TaskTest : public testing::Test {
 protected:
  World world;
  // Made after the world and so within it.
  Actor& actor = Node::Make("Actor").Add<Actor>();
  void Step(int frames = 1, double seconds = 0.1) {
    while (frames--) world.Step(seconds);
  }
};

TEST_F(TaskTest, RunsToItsFirstWaitAndThenOneStepAFrame) {
  Task<> task = actor.Count(2, "a");
  // Making a task runs nothing of it; only Start does.
  EXPECT_EQ(actor.log, "");
  TaskHandle handle = actor.Start(task);
  EXPECT_EQ(actor.log, "a");
  Step();
  EXPECT_EQ(actor.log, "aa");
  Step();
  EXPECT_TRUE(handle.IsDone());
}

Task<> Outer(Actor& actor) {
  co_await actor.Say("1");
  co_await actor.Say("2");
  actor.log += std::to_string(co_await actor.Answer());
  co_await actor.Say("3");
}

TEST_F(TaskTest, AwaitedTasksCostNoFrameOfTheirOwn) {
  actor.Start(Outer(actor));
  // Both Say tasks end without a wait, so Outer goes straight on to Answer, which needs one frame.
  // In that frame come 42 and 3.
  EXPECT_EQ(actor.log, "12");
  Step();
  EXPECT_EQ(actor.log, "12423");
}

TEST_F(TaskTest, SecondsCountFromThePresentFrameInScaledTime) {
  actor.Start(actor.Wait(0.3, "x"));
  // Two frames make 0.2 of the 0.3 seconds. The fifty at scale 0 add nothing, and one more at
  // scale 1 completes them.
  Step(2);
  EXPECT_EQ(actor.log, "");
  world.SetTimeScale(0);
  Step(50);
  EXPECT_EQ(actor.log, "");
  world.SetTimeScale(1);
  Step();
  EXPECT_EQ(actor.log, "x");
}

TEST_F(TaskTest, AParkedTaskGoesOnWhereItStoppedAndItsTimeDoesNotCount) {
  TaskHandle handle = actor.Start(actor.Wait(0.3, "x"));
  // 0.1 of 0.3 seconds is used up before the stop. The ten parked frames don't count, so two more
  // are needed after the new start.
  Step();
  Component::Stop(handle);
  Step(10);
  EXPECT_TRUE(handle.IsParked());
  actor.Start(handle);
  Step();
  EXPECT_EQ(actor.log, "");
  Step();
  EXPECT_EQ(actor.log, "x");
  actor.Start(handle);  // over: nothing happens
  Step();
  EXPECT_EQ(actor.log, "x");
}

// The handle comes by reference because Start gives it back only after the task has run to its
// first wait. By the frame after that, the caller's variable is filled.
Task<> ParkSelf(Actor& actor, TaskHandle& own) {
  co_await NextFrame();
  // Stopping itself doesn't break off the running code: the task goes on to its next wait and is
  // parked there.
  Component::Stop(own);
  co_await Seconds(0.3);
  actor.log += "x";
}

TEST_F(TaskTest, ATaskThatParksItselfKeepsItsNextWaitWhole) {
  TaskHandle handle;
  handle = actor.Start(ParkSelf(actor, handle));
  Step(20);
  actor.Start(handle);
  // The wait began while the task was parking. Had the 20 frames counted, it would be over at
  // once; two frames after the new start it still isn't.
  Step(2);
  EXPECT_EQ(actor.log, "");
  Step(2);
  EXPECT_EQ(actor.log, "x");
}

// Writes C after a plain await of the handle and E after Ended, so the log shows which kind of
// waiter went on.
Task<> Follow(Actor& actor, TaskHandle handle, bool anyEnd) {
  if (anyEnd) {
    co_await Ended(handle);
  } else {
    co_await handle;
  }
  actor.log += anyEnd ? "E" : "C";
}

TEST_F(TaskTest, AHandleIsAwaitedToItsCompletionAndEndedAlsoToAStop) {
  TaskHandle completes = actor.Start(actor.Count(1, ""));
  actor.Start(Follow(actor, completes, false));
  Step();
  EXPECT_EQ(actor.log, "C") << "the waiter goes on in the frame of the end";
  TaskHandle stopped = actor.Start(actor.Count(9, ""));
  actor.Start(Follow(actor, stopped, false));
  actor.Start(Follow(actor, stopped, true));
  // A stop is an end but no completion: only the waiter with Ended goes on, and no second C
  // appears in 20 frames.
  Component::Stop(stopped);
  Step(20);
  EXPECT_EQ(actor.log, "CE");
}

Task<> Guarded(Actor& actor) {
  // The guard lives in the coroutine's frame, so its text shows when that frame is destroyed.
  Guard guard([&actor] { actor.log += "freed"; });
  co_await actor.Count(99, "");
}

TEST_F(TaskTest, ScopeGuardsRunWhenTheOwnerGoesOrTheLastHandleOfAParkedTaskIsDropped) {
  TaskHandle handle = actor.Start(Guarded(actor));
  // The handle still holds the parked task, so nothing is freed yet. Dropping the handle destroys
  // it.
  Component::Stop(handle);
  EXPECT_EQ(actor.log, "");
  handle = {};
  EXPECT_EQ(actor.log, "freed");
  actor.Start(Guarded(actor));
  // Here no handle is kept; the owner's going inactive ends the task and frees its frame at once.
  actor.SetActive(false);
  EXPECT_EQ(actor.log, "freedfreed");
  actor.SetActive(true);
  Step();
  EXPECT_TRUE(actor.Start(actor.Count(3, "")).IsRunning());
}

TEST_F(TaskTest, AnInactiveOwnerRunsNothing) {
  actor.SetActive(false);
  Log::Taken();
  TaskHandle handle = actor.Start(actor.Say("x"));
  EXPECT_EQ(actor.log, "");
  EXPECT_TRUE(handle.IsEnded());
  // Ended but not done: the task never ran to its completion.
  EXPECT_FALSE(handle.IsDone());
  EXPECT_THAT(Log::Taken(), testing::HasSubstr("inactive"));
}

Task<> Catching(Actor& actor) {
  // The first error is caught here and the task goes on. The second, a frame later, leaves the
  // task, reaches OnTaskError once and ends it before "never".
  try {
    co_await actor.Fail();
  } catch (const std::exception& e) {
    actor.log += e.what();
  }
  co_await actor.Fail();
  actor.log += "never";
}

TEST_F(TaskTest, AnErrorPassesThroughAwaitsAndEndsOnlyItsTask) {
  TaskHandle handle = actor.Start(Catching(actor));
  Step(3);
  EXPECT_EQ(actor.log, "broken");
  EXPECT_EQ(actor.errors, 1);
  EXPECT_TRUE(handle.IsEnded());
}

Task<> WaitFor(Actor& actor, std::function<bool()> condition) {
  // The guard stands outside the try, so "freed" comes after the text of a caught error.
  const Guard guard([&actor] { actor.log += "freed "; });
  try {
    co_await Until(std::move(condition));
  } catch (const std::exception& e) {
    actor.log += e.what();
  }
}

TEST_F(TaskTest, ErrorsOfAConditionComeOutOfTheWaitAndItMayStopItsTask) {
  int asked = 0;
  actor.Start(WaitFor(actor, [&asked]() -> bool {
    // The first question passes, the second throws; both have been asked by the end of one frame.
    if (asked++) throw std::runtime_error("broken ");
    return false;
  }));
  Step();
  EXPECT_EQ(actor.log, "broken freed ");
  // The length forces the captured copy onto the heap. The condition reads it after
  // SetActive(false) has stopped its own task, so the condition must outlive its call: "freed"
  // comes only after the text.
  const std::string text = "a text too long to lie within the condition itself ";
  actor.Start(WaitFor(actor, [this, text, first = true]() mutable {
    if (!std::exchange(first, false)) {
      actor.SetActive(false);
      actor.log += text;
    }
    return false;
  }));
  Step();
  EXPECT_EQ(actor.log, "broken freed " + text + "freed ");
}

// The output is a string of the test because the actor and its log go away with the node.
Task<> DestroyOwn(Actor& actor, std::string& out) {
  co_await NextFrame();
  Node::Destroy(&actor.GetNode());
  out += "still here";
  co_await NextFrame();
  out += "never";
}

TEST_F(TaskTest, ATaskMayDestroyItsOwnerAndRunsToItsNextWait) {
  std::string out;
  Ref<Actor> ref = &actor;
  actor.Start(DestroyOwn(actor, out));
  Step(3);
  EXPECT_EQ(out, "still here");
  EXPECT_FALSE(ref);
  // A Ref to a destroyed component is false, and using it throws instead of touching dead memory.
  EXPECT_THROW(ref->errors = 1, std::logic_error);
}

TEST_F(TaskTest, AStoredTaskStartedAgainAfterItsEndEndsAtOnce) {
  Task<> task = actor.Say("x");
  // Started as a stored variable, the task stays with the test and can be started again. It has
  // already run, so the log gets no second "x".
  actor.Start(task);
  EXPECT_TRUE(actor.Start(task).IsDone());
  EXPECT_EQ(actor.log, "x");
}

TEST_F(TaskTest, AStepperShowsEachWait) {
  TaskStepper stepper(Outer(actor));
  // The stepper drives the task without a frame of the world. The one wait of Outer is that inside
  // Answer, so the second call runs to the end and gives false.
  EXPECT_TRUE(stepper.Advance());
  EXPECT_EQ(stepper.Kind(), WaitKind::Frame);
  EXPECT_FALSE(stepper.Advance());
  EXPECT_EQ(actor.log, "12423");
}

// Counts its copies. The counter is shared by all copies and handed on by a move, so the last
// holder knows how many were made on the way.
struct Answer {
  std::shared_ptr<int> copies = std::make_shared<int>();
  Answer() = default;
  Answer(const Answer& other) : copies(other.copies) { ++*copies; }
  Answer(Answer&&) = default;
};
Task<Answer> Fetch() {
  Answer answer;
  co_await NextFrame();
  co_return answer;
}
// Awaiting a moved task gives its answer away by a move, so passing it on costs no copy.
Task<Answer> HandOn(Task<Answer> from) { co_return co_await std::move(from); }
Task<> TakeTwice(std::vector<int>& copies) {
  copies.push_back(*(co_await HandOn(HandOn(Fetch()))).copies);
  // A kept task can be awaited again and must keep its answer, so each await copies: the counter
  // reads 1, then 2.
  const Task<Answer> kept = Fetch();
  for (int i = 0; i < 2; ++i) copies.push_back(*(co_await kept).copies);
}

TEST_F(TaskTest, AnAnswerIsCopiedOnlyWhereItCanBeAskedForAgain) {
  std::vector<int> copies;
  actor.Start(TakeTwice(copies));
  Step(3);
  EXPECT_THAT(copies, testing::ElementsAre(0, 1, 2));
}

Task<> WaitForEndOf(TaskHandle other) { co_await Ended(other); }

TEST_F(TaskTest, NothingKeepsAWaiterThatEndsTogetherWithWhatItWaitsFor) {
  for (const bool waiterFirst : {false, true}) {
    Actor& other = Node::Make("Other").Add<Actor>();
    // The waiter holds a handle of the task it waits for, and that task has to know its waiter. If
    // either link outlived the end, references would remain.
    const TaskHandle waiter = actor.Start(WaitForEndOf(other.Start(other.Wait(9, ""))));
    (waiterFirst ? actor : other).StopAll();
    (waiterFirst ? other : actor).StopAll();
    // The one reference left is the test's own handle, whichever side stops first.
    EXPECT_EQ(waiter.GetRun()->refs, 1u) << waiterFirst;
  }
}

}  // namespace
}  // namespace Engine
