// A small screen of two states, driven frame by frame.
#include "Types.h"
#include "engine/App.h"
#include "engine/Resources.h"
#include "media/LoadingManager.h"
#include "statemachine/StateBase.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::StateMachine {
namespace {

/// What has been called, and what a test wants to happen there.
std::string s_Log;
// Keyed by the names given to Call. "await" is never called; First's Idle only asks whether the
// key is there.
std::map<std::string, std::function<void()>> s_On;
// The name is logged before its action runs, so a hook that throws still stands in the log, as in
// "load.end error ".
void Call(const std::string& hook) {
  s_Log += hook + " ";
  if (auto action = s_On.find(hook); action != s_On.end()) action->second();
}
void Fail() { throw std::runtime_error("broken"); }

// Min is what the machine takes for no state, and None is an ordinary value, 0, without an object.
// Next is 3, one past the last state, so a request for it misses the table.
enum class EState : int32_t { Min = -1, Prev = -2, None = 0, First, Second, Next, Max = Second, Nr = Next + 1 };
// Only the names that the expected messages contain are given; the others are empty, and Next
// shows up there by its number.
std::string_view Name(EState state) { return state == EState::Min ? "Min" : state == EState::First ? "First" : ""; }

// The base of the machines under test. It makes SetNextState callable from a test and writes down
// every frame and error.
template <class T>
class Recorded : public StateMachineManager<T, EState> {
 public:
  using StateMachineManager<T, EState>::SetNextState;
  std::string errors;

 protected:
  void InitDerived() override { SetNextState(EState::First); }
  // Marks the end of a frame that ran through. It is still logged while the machine is paused, but
  // missing after an error or while a reserved pause holds.
  void UpdateDerived() override { Call("|"); }
  // The bare throw takes up the exception being handled, so this must run inside a catch block;
  // elsewhere it would end the program. Messages are added up, so a test that looks at a single
  // error has to clear them first.
  void ErrorFunc() override {
    try {
      throw;
    } catch (const std::exception& e) {
      errors += e.what();
    }
    // Comes after the catch, so that an action for "error" can ask for another state once the
    // message is stored.
    Call("error");
  }
};

class Screen : public Recorded<Screen> {
 public:
  // Only declared, because SetStates needs the two state classes complete, and they in turn name
  // Screen.
  Screen();
  // A task that belongs to no routine. It can run loose or be waited for, and with "beside" set to
  // Fail it breaks after its frames.
  Task<> Beside(int frames) {
    for (; frames > 0; --frames) co_await NextFrame();
    Call("beside");
  }
};

ROUTINE_ENUM(FirstRoutine, Load, Show, Idle);
// Lives as long as the state object and not just for one visit, so loads still knows of the first
// visit in the second.
struct FirstWork : WorkBase {
  int loads = 0;
};

class First : public StateBase<Screen, EState, FirstRoutine, FirstWork> {
 public:
  First() { SetRoutines<Load, Show, Idle>(); }

 private:
  struct Load : RoutineBase {
    void InitDerived() override { Call("load.init"); }
    void StartDerived() override { Call("load.start"); }
    // True for the first load, when the count goes from 0 to 1, and false later. A second visit
    // therefore logs "load.start load.finish" with nothing between them.
    bool IsEnableUpdate() override { return WorkRef()->loads++ == 0; }
    Task<> UpdateDerived() override {
      Call("load.begin");
      co_await NextFrame();
      Call("load.end");
    }
    void FinishDerived() override { Call("load.finish"); }
    void Next() override { SetNextRoutine(ERoutine::Show); }
  };
  struct Show : RoutineBase {
    void StartDerived() override { Call("show"); }
    void Next() override { SetNextRoutine(ERoutine::Idle); }
  };
  struct Idle : RoutineBase {
    Task<> UpdateDerived() override {
      // Never ends, so First stays until somebody asks for another state.
      for (;;) {
        Call("idle");
        if (s_On.contains("await")) co_await StartCoroutine(&Screen::Beside, 1);
        co_await NextFrame();
      }
    }
  };

  void InitDerived(Work&) override { Call("first.init"); }
  void StartDerived(Work&) override {
    // Without a routine asked for here the state would have none to run.
    SetNextRoutine(ERoutine::Load);
    Call("first.start");
  }
  void UpdateDerived(Work&) override { Call("first"); }
  void FinishDerived(Work&) override { Call("first.finish"); }
};

ROUTINE_ENUM(SecondRoutine, Play, Wait);

class Second : public StateBase<Screen, EState, SecondRoutine> {
 public:
  Second() { SetRoutines<Play, Wait>(); }
  // Set by the tests: the routine to begin with, and the state that Play asks for. They are static
  // because the machine makes the state object itself.
  static inline SecondRoutine s_Begin;
  static inline EState s_After;

 private:
  struct Play : RoutineBase {
    // Asks for a routine and a state at once. With kStateNone in s_After only the routine counts
    // and Wait follows; otherwise the state wins and "wait" is never logged.
    void Next() override {
      Call("play");
      SetNextRoutine(ERoutine::Wait);
      SetNextState(s_After);
    }
  };
  struct Base : RoutineBase {
    Task<> UpdateDerived() override {
      Call("never: only a class's own counts");
      co_return;
    }
  };
  // Inherits an update without having its own. The machine must take it as a routine without one,
  // so the text in Base may not appear in any log.
  struct Wait : Base {
    void StartDerived() override { Call("wait"); }
  };
  void StartDerived(Work&) override { SetNextRoutine(s_Begin); }
};

// In the order of EState from 1 on: the first class belongs to First, the second to Second.
Screen::Screen() { SetStates<First, Second>(); }

class StateMachineTest : public testing::Test {
 protected:
  // The log, the actions and the settings of Second are globals, and would carry over from the
  // test before.
  StateMachineTest() {
    s_Log.clear();
    s_On.clear();
    Second::s_Begin = SecondRoutine::Play;
    Second::s_After = Screen::kStateNone;
  }
  /// What a number of frames have called.
  std::string Step(int frames = 1) {
    s_Log.clear();
    while (frames--) world.Step(0.1);
    return s_Log;
  }
  // Two frames: the first reaches "load.begin", the second ends the load and goes through Show to
  // Idle.
  void ToIdle() {
    screen.Init();
    Step(2);
  }
  static LoadingManager& MakeOverlay() {
    RegisterEngineTypes();
    RegisterTypes();
    return Node::Instantiate(*Resources::Template("Prefabs/Common/UI/Modal/ErrorModalCanvas")).Add<LoadingManager>();
  }
  // Members are built in this order and destroyed in reverse: the nodes below need a world to live
  // in.
  World world;
  LoadingManager& overlay = MakeOverlay();
  Screen& screen = Node::Make("Screen").Add<Screen>();
};

TEST_F(StateMachineTest, RunsAStateAndItsRoutinesInTheirOrder) {
  screen.Init();
  // Init only asks for First; the state is entered in the next step.
  EXPECT_EQ(screen.NowState(), Screen::kStateNone);
  EXPECT_EQ(Step(), "first.init first.start first load.init load.start load.begin | ");
  EXPECT_EQ(screen.NowState(), EState::First);
  EXPECT_EQ(Step(), "first load.end load.finish show idle | ") << "what ends at once takes no frame";
  EXPECT_EQ(screen.nowRoutineValue(), static_cast<int>(FirstRoutine::Idle));
  EXPECT_EQ(Step(), "first idle | ");
}

TEST_F(StateMachineTest, EntersTheCurrentStateAnew) {
  ToIdle();
  screen.SetNextState(EState::First);
  // The old routine isn't stopped, one-time set-up isn't repeated, and the record still knows of the first load.
  EXPECT_EQ(Step(), "first idle first.finish first.start first load.start load.finish show idle | ");
  EXPECT_EQ(screen.PreState(), EState::First);
  // One idle is from the routine of the first visit, whose task still loops, the other from the
  // new one.
  EXPECT_EQ(Step(), "idle first idle | ");
}

TEST_F(StateMachineTest, AChainOfRequestsRunsThroughInOneStepAndAStateWinsOverARoutine) {
  ToIdle();
  // First to Second and back to First happens within one step, and no routine of Second but Play
  // gets its turn.
  Second::s_After = EState::First;
  screen.SetNextState(EState::Second);
  EXPECT_EQ(Step(), "first idle first.finish play first.start first load.start load.finish show idle | ");
  EXPECT_EQ(screen.PreState(), EState::Second);
  Second::s_After = Screen::kStateNone;
  screen.SetNextState(EState::Second);
  Step();
  EXPECT_EQ(screen.nowRoutineValue(), static_cast<int>(SecondRoutine::Wait)) << "a request for no state is none";
}

TEST_F(StateMachineTest, OnlyTheLastRequestBeforeAStepCounts) {
  ToIdle();
  screen.SetNextState(EState::Second);
  // Takes the request for Second back, as a later request replaces an earlier one even when it
  // asks for nothing.
  screen.SetNextState(Screen::kStateNone);
  EXPECT_EQ(Step(), "first idle | ");
}

TEST_F(StateMachineTest, PausesAndGoesOnWhereItStood) {
  screen.Init();
  Step();
  screen.Pause();
  EXPECT_EQ(Step(3), "| | | ");
  screen.Replay();
  // The same log as an unpaused second frame: the load goes on behind its co_await and isn't begun
  // again.
  EXPECT_EQ(Step(), "first load.end load.finish show idle | ");
}

TEST_F(StateMachineTest, ARoutineMayPauseTheMachineInItsFirstStep) {
  s_On["load.begin"] = [&] { screen.Pause(); };
  screen.Init();
  Step();
  EXPECT_EQ(Step(2), "| | ");
  screen.Replay();
  EXPECT_EQ(Step(), "first load.end load.finish show idle | ");
}

TEST_F(StateMachineTest, ARequestFromOutsideReplacesPausedTasks) {
  ToIdle();
  screen.Pause();
  screen.SetNextState(EState::Second);
  // No "first idle" in front, as there is when the machine isn't paused: the held tasks get no
  // last step.
  EXPECT_EQ(Step(), "first.finish play wait | ");
  screen.Replay();
  // Replay finds nothing of the old tasks to wake, and Wait has no update.
  EXPECT_EQ(Step(), "| ");
}

TEST_F(StateMachineTest, ForcingAStateEndsBothTasksAtOnce) {
  screen.Init();
  Step();
  screen.ForceState(EState::Second);
  // Would wake a load that was merely held. Neither "first" nor "load.end" is logged, so both
  // tasks are gone.
  screen.Replay();
  EXPECT_EQ(Step(), "first.finish play wait | ");
}

TEST_F(StateMachineTest, HaltsBeforeAReservedState) {
  ToIdle();
  // The -1 names no routine, so the halt is before the state itself.
  screen.ReservePause(EState::Second, -1);
  screen.SetNextState(EState::Second);
  EXPECT_EQ(Step(2), "first idle first.finish first idle ") << "finished once; its tasks go on";
  screen.Replay();
  EXPECT_EQ(Step(), "first idle play wait | ");
}

TEST_F(StateMachineTest, HaltsBeforeAReservedRoutine) {
  screen.ReservePause(EState::First, static_cast<int>(FirstRoutine::Idle));
  screen.Init();
  Step();
  // The state's own task goes on in the second frame, while Idle isn't entered and the frames have
  // no "|".
  EXPECT_EQ(Step(2), "first load.end load.finish show first ");
  screen.Replay();
  EXPECT_EQ(Step(), "first idle | ");
}

TEST_F(StateMachineTest, AScreenMayEndFromWithinItsMachine) {
  // The first two are reached in frame one and "load.end" in frame two. "first.finish" needs
  // somebody to ask for another state, which is why the request is made for a screen that still
  // lives.
  for (const char* hook : {"first.start", "load.begin", "load.end", "first.finish"}) {
    // The Ref turns false when its screen is destroyed, so it can be asked afterwards; a plain
    // reference would dangle.
    Ref<Screen> doomed = &Node::Make("Screen").Add<Screen>();
    s_On = {{hook, [&] { Node::Destroy(&doomed->GetNode()); }}};
    doomed->Init();
    Step(2);
    if (doomed) doomed->SetNextState(EState::Second);
    Step(2);
    EXPECT_FALSE(doomed) << hook;
  }
}

// Errors.

TEST_F(StateMachineTest, ShowsTheErrorDialogInEveryFrameWithoutAState) {
  // Init hasn't been called, so there is no state, and each frame reports that anew.
  EXPECT_EQ(Step(2), "error error ");
  EXPECT_TRUE(overlay.GetErrorModal()->IsShow());
  EXPECT_EQ(overlay.GetNode().FindDeep("WindowMessage")->Get<Text>()->GetText(),
            "予期せぬエラーが発生しました\n一度タイトルに戻ってやり直してください");
  screen.Init();
  EXPECT_THAT(Step(), testing::EndsWith("| "));
}

TEST_F(StateMachineTest, NamesWhatIsMissing) {
  struct Case {
    EState state;
    SecondRoutine begin;
    std::string error;
  };
  for (const Case& c : {
           Case{EState::Next, {}, "StateTable.ContainsKey (NowState(=3)) is false"},
           Case{EState::None, {}, "the state machine has no object for this state"},
           Case{EState::Second, SecondRoutine::End, "RoutineModule == null (routineValue:2)"},
           Case{EState::Second, SecondRoutine::Prev, "RoutineModule == null (routineValue:-2)"},
       }) {
    // A failed change leaves the machine in the wrong state, so each case first goes back to a
    // good one. The errors are cleared after that step, to hold only those of the case.
    screen.SetNextState(EState::First);
    Step();
    screen.errors.clear();
    Second::s_Begin = c.begin;
    screen.SetNextState(c.state);
    Step();
    EXPECT_EQ(screen.errors, c.error);
    EXPECT_EQ(screen.NowState(), c.state) << "nothing is taken back";
  }
}

TEST_F(StateMachineTest, AnErrorInAnyHookOrTaskStepTakesTheErrorPath) {
  // "first" fails in the first step of the state's task, "load.end" in a later step of the routine's.
  for (const char* hook : {"first.start", "first", "load.start", "load.begin", "load.end", "load.finish"}) {
    // Without Init the screen of the fixture would log an error in every frame, in the middle of
    // the log under test. In later rounds this takes away the screen of the round before.
    Node::Destroy(&Screen::Instance()->GetNode());
    Screen& fresh = Node::Make("Screen").Add<Screen>();
    // The second action is the way out: when the error is reported, it asks for Second, and from
    // then on no error may come.
    s_On = {{hook, Fail}, {"error", [&] { fresh.SetNextState(EState::Second); }}};
    fresh.Init();
    // Two frames, because "load.end" is reached only in the second.
    const std::string log = Step(2);
    EXPECT_THAT(log, testing::HasSubstr(std::string(hook) + " error ")) << hook;
    EXPECT_EQ(fresh.errors, "broken");
    EXPECT_THAT(Step(2), testing::Not(testing::HasSubstr("error"))) << hook;
    EXPECT_EQ(fresh.NowState(), EState::Second) << hook;
  }
}

TEST_F(StateMachineTest, AFailedTaskBesideARoutineMattersOnlyToARoutineThatWaitsForIt) {
  ToIdle();
  s_On["beside"] = Fail;
  // Nobody waits for this one, so its failure reaches neither the routine nor the log as an error.
  screen.Start(screen.Beside(1));
  EXPECT_EQ(Step(), "first idle beside | ");
  s_On["await"] = [] {};
  // Idle starts the task in the first frame and waits; in the second the task fails, and the error
  // is that of the waiting, not "broken".
  EXPECT_EQ(Step(2), "first idle | first beside error ");
  EXPECT_EQ(screen.errors, "the awaited task has failed");
}

TEST_F(StateMachineTest, WithoutADialogTheErrorLeavesTheStep) {
  Node::Destroy(&overlay.GetNode());
  // Throws away what has been logged so far, so that the check below sees only this step.
  Log::Taken();
  // Not even "error" is logged: without the overlay the step is left before ErrorFunc gets its
  // turn.
  EXPECT_EQ(Step(), "");
  EXPECT_THAT(Log::Taken(), testing::HasSubstr("loading overlay"));
}

// States and routines that break their contracts; the bases can't.

struct Bad : Recorded<Bad> {
  Bad();
};
// What the two classes below answer, and the message it must lead to. It has to be set before the
// machine steps.
struct Breach {
  bool stateIsFinish, routineIsFinish;
  EState wanted;
  std::string error;
} s_Breach;

struct BadRoutine : RoutineCommon<EState> {
  void Start() override {
    m_NextState = s_Breach.wanted;
    m_NextRoutineValue = RoutineParam::kRoutineNoneValue;
  }
  Task<> Update() override { return {}; }
  bool IsFinish() override { return s_Breach.routineIsFinish; }
};

struct BadState : StateCommon<EState> {
  BadRoutine routine;
  void Init() override {}
  void Start() override { m_NextState = Bad::kStateNone; }
  Task<> Update() override { return {}; }
  bool IsFinish() override { return s_Breach.stateIsFinish; }
  void Finish() override {}
  // The same routine for any value, never null, so that a case can't end early with the error for
  // a missing routine.
  RoutineCommon<EState>* GetRoutineModule(int32_t) override { return &routine; }
  std::any ToRoutineEnum(int32_t) override { return {}; }
};

Bad::Bad() { SetStates<BadState, BadState>(); }

TEST_F(StateMachineTest, ABrokenContractEndsInTheErrorPath) {
  // The first two say they are finished but name nothing to follow. In the third each start of the
  // routine asks for Second again, so the chain of requests would never end by itself.
  for (const Breach& breach : {
           Breach{true, false, Bad::kStateNone, "StateModule.IsFinish () is error(StateModule.NextState = Min)"},
           Breach{false, true, Bad::kStateNone,
                  "RoutineModule.IsFinish () is error(RoutineModule.NextStateValue = Min, "
                  "RoutineModule.NextRoutineValue  = -1)"},
           Breach{false, false, EState::Second, "the state machine doesn't come to rest in state First"},
       }) {
    s_Breach = breach;
    Bad& bad = Node::Make("Bad").Add<Bad>();
    bad.Init();
    Step();
    EXPECT_EQ(bad.errors, breach.error);
    Node::Destroy(&bad.GetNode());
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::StateMachine
