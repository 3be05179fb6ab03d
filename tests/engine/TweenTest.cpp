// The rules of tweens that are easy to get wrong, on stepped frames.
#include "engine/Tween.h"

namespace Engine {
namespace {

// The target of most tests: a number, a whole number and a log that tweens change and that goes
// away with its node.
struct Tweened : Component {
  float value = 0;
  int count = 0;
  std::string log;

  Task<> Wait(double seconds) {
    co_await Seconds(seconds);
    log += "wait ";
  }
  Task<> Await(Tween tween) {
    co_await tween;
    log += "awaited ";
  }
};

// The start value is read through the member pointer and new values go through the setter. The
// linear ease lets the tests work out each value by hand.
Tween ValueTo(Tweened& actor, float to, double seconds) {
  return Animate(actor, &Tweened::value, [](Tweened& a, float v) { a.value = v; }, to, seconds).SetEase(Ease::Linear);
}

class TweenTest : public testing::Test {
 protected:
  World world;
  Node& node = Node::Make("Tweened");
  Tweened& actor = node.Add<Tweened>();
  float& value = actor.value;
  std::string& log = actor.log;

  void Step(int frames = 1, double seconds = 0.1) {
    while (frames--) world.Step(seconds);
  }
  // The space keeps the words apart, so the log shows the order of the callbacks and how often
  // each ran.
  std::function<void()> Say(std::string text) {
    return [this, text] { log += text + ' '; };
  }
  /// The value after each of the next frames.
  std::vector<float> Values(int frames, double seconds = 0.1) {
    std::vector<float> all;
    while (frames--) {
      Step(1, seconds);
      // Rounding to three places hides float errors, so that the lists can be compared exactly.
      all.push_back(std::round(value * 1000) / 1000);
    }
    return all;
  }
};

using testing::ElementsAre;
using testing::HasSubstr;

TEST_F(TweenTest, AfterTheDelayComesTheStartCallbackAndThenTheStartValueIsRead) {
  Tween tween = ValueTo(actor, 10, 0.2).SetDelay(0.2).OnStart([&] { value = 6; }).OnComplete(Say("end"));
  // Set after the tween was made: the first frame of the delay still shows it. In the second frame
  // the delay is over, the callback writes 6 and only then is the start read, so 6 to 10 passes
  // through 8.
  value = 1;
  EXPECT_THAT(Values(4), ElementsAre(1, 6, 8, 10));
  EXPECT_EQ(log, "end ");
  EXPECT_FALSE(tween.IsPlaying());
}

TEST_F(TweenTest, OneMadeInAFrameFirstMovesInTheNext) {
  Step();
  // The second tween is made in the frame in which the first ends at 1. It doesn't move in that
  // frame, so the next two show 2 and 3.
  ValueTo(actor, 1, 0.1).OnComplete([&] { ValueTo(actor, 3, 0.2); });
  EXPECT_THAT(Values(3), ElementsAre(1, 2, 3));
}

TEST_F(TweenTest, AWaitOfEqualLengthGoesOnAfterTheTweensEnd) {
  for (double seconds : {0.1, 0.2, 0.3, 0.7, 1.1, 3.3}) {
    for (float scale : {1.0f, 1.75f}) {
      log.clear();
      world.SetTimeScale(scale);
      // Seven frames put the clock on an uneven time, where sums of small steps carry rounding
      // errors.
      Step(7, 1.0 / 60);
      // The wait is started before the tweens and still has to come after both of their ends.
      actor.Start(actor.Wait(seconds));
      ValueTo(actor, 1, seconds).OnComplete(Say("end"));
      // A third and two thirds may not add up to exactly the same length, yet the sequence has to
      // end in the same frame as the single tween.
      Sequence()
          .Append(ValueTo(actor, 1, seconds / 3))
          .Append(ValueTo(actor, 1, seconds / 3 * 2))
          .OnComplete(Say("end"));
      // 250 frames are over 4 seconds, enough for the longest case of 3.3 even at scale 1.
      Step(250, 1.0 / 60);
      EXPECT_EQ(log, "end end wait ") << seconds << " at scale " << scale;
    }
  }
}

TEST_F(TweenTest, AnAwaitedTweenGoesOnInTheFrameOfItsEnd) {
  actor.Start(actor.Await(ValueTo(actor, 1, 0.2).OnComplete(Say("end"))));
  Step();
  EXPECT_EQ(log, "");
  Step();
  EXPECT_EQ(log, "end awaited ");
  Tween endless = ValueTo(actor, 1, 0.2).SetLoops(-1);
  actor.Start(actor.Await(endless));
  // A killed tween lets its waiter go on too, or the task would wait forever for an endless one.
  endless.Kill();
  Step();
  EXPECT_EQ(log, "end awaited awaited ");
}

TEST_F(TweenTest, LengthZeroWritesAtOnceAndReportsInTheNextFrameEvenInStandingTime) {
  world.SetTimeScale(0);
  ValueTo(actor, 5, 0).OnComplete(Say("end"));
  EXPECT_EQ(value, 5);
  EXPECT_EQ(log, "");
  // Changed by hand to show that the next frame only reports the end.
  value = 7;
  Step();
  EXPECT_EQ(value, 7) << "not written twice";
  EXPECT_EQ(log, "end ");

  world.SetTimeScale(1);
  // With a delay nothing is written at the making. The value stays 7 for one frame and becomes 1
  // when the 0.2 seconds are over.
  ValueTo(actor, 1, 0).SetDelay(0.2);
  EXPECT_EQ(value, 7) << "a delay comes first";
  EXPECT_THAT(Values(2), ElementsAre(7, 1));
  // The tween wrote 2 as it was made, and SetRelative corrects that from the start it remembers: 1
  // + 2 = 3, not 2 + 2.
  ValueTo(actor, 2, 0).SetRelative();
  EXPECT_EQ(value, 3);
}

TEST_F(TweenTest, AnEarlierTweenThatLastsLongerGetsTheValueBack) {
  ValueTo(actor, 100, 1);
  ValueTo(actor, -1, 0.2);
  // Tweens run in the order of their making. In the first frame the long one writes 10 and the
  // short one starts from that, so halfway to -1 is 4.5. In the second the short one ends at -1,
  // and in the third the long one writes its 30.
  EXPECT_THAT(Values(3), ElementsAre(-0.5f + 5, -1, 30));
}

TEST_F(TweenTest, FromWritesAtOnceAndRunsBack) {
  value = 1;
  // The 5 holds through the delay, then the value runs back to the 1 it had before.
  ValueTo(actor, 5, 0.2).SetDelay(0.1).From();
  EXPECT_EQ(value, 5);
  EXPECT_THAT(Values(3), ElementsAre(5, 3, 1));
  // Relative to 1 the run begins at 6, so halfway back is 3.5.
  ValueTo(actor, 5, 0.2).From().SetRelative();
  EXPECT_THAT(Values(2), ElementsAre(3.5f, 1));
}

TEST_F(TweenTest, KillStaysCompleteJumps) {
  Tween tween = ValueTo(actor, 10, 1).OnStart(Say("start")).OnComplete(Say("end"));
  Step(5);
  tween.Kill();
  // After a kill there is nothing left to complete: the value stays at 5 and "end" isn't called.
  tween.Complete();
  EXPECT_THAT(Values(1), ElementsAre(5));
  EXPECT_EQ(log, "start ");

  log.clear();
  tween = ValueTo(actor, 10, 1).SetDelay(1).OnStart(Say("start")).OnComplete(Say("end"));
  EXPECT_TRUE(tween.IsPlaying());
  // Completed within its delay, the tween still calls its start before its end. The second call
  // finds it over and does nothing.
  tween.Complete();
  tween.Complete();
  EXPECT_EQ(value, 10);
  EXPECT_EQ(log, "start end ");

  // An endless tween has no end to jump to, so it just stops, without a new value or a callback.
  tween = ValueTo(actor, 20, 1).SetLoops(-1).OnComplete(Say("never"));
  tween.Complete();
  EXPECT_FALSE(tween.IsPlaying());
  EXPECT_EQ(value, 10);
  EXPECT_EQ(log, "start end ");
}

TEST_F(TweenTest, LoopsBeginAtTheFirstStartValueAndTheDelayCountsOnce) {
  ValueTo(actor, 2, 0.2).SetLoops(2).SetDelay(0.1).OnStart(Say("start"));
  // Frames slightly longer than 0.1 show that nothing is lost at the borders. After the delay
  // 0.0001 is left, which gives 0.001; the second round carries 0.0003 over and begins at 0.003.
  EXPECT_THAT(Values(6, 0.1001), ElementsAre(0.001f, 1.002f, 0.003f, 1.004f, 2, 2));
  EXPECT_EQ(log, "start ");
  value = 0;
  // There in 0.4 seconds and back in the next 0.4, so steps of 0.2 give 2, 4, 2, 0 and 2 again.
  Tween back = ValueTo(actor, 4, 0.4).SetLoops(-1, Loop::Yoyo);
  EXPECT_THAT(Values(5, 0.2), ElementsAre(2, 4, 2, 0, 2));
  back.Kill();
  value = 0;
  ValueTo(actor, 4, 0.2).SetLoops(2, Loop::Yoyo);
  Step(4);
  EXPECT_EQ(value, 0) << "exactly where it began";
}

TEST_F(TweenTest, PauseRestartSpeedAndRealTime) {
  Tween tween = ValueTo(actor, 10, 1);
  Step(2);
  tween.Pause();
  EXPECT_THAT(Values(2), ElementsAre(2, 2));
  // A paused tween still counts as playing, because it isn't over.
  EXPECT_TRUE(tween.IsPlaying());
  // Restart writes the start value at once and also ends the pause, as the next frame shows.
  tween.Restart();
  EXPECT_EQ(value, 0);
  EXPECT_THAT(Values(1), ElementsAre(1));
  // At speed 5 a frame of 0.1 counts as 0.5 of the 1 second, so 1 becomes 6.
  tween.SetSpeed(5);
  EXPECT_THAT(Values(1), ElementsAre(6));
  world.SetTimeScale(0);
  EXPECT_THAT(Values(1), ElementsAre(6));
  // In real time the tween moves on although the world's time stands still.
  tween.SetSpeed(1).SetRealTime();
  EXPECT_THAT(Values(1), ElementsAre(7));
}

TEST_F(TweenTest, WholeNumbersGoInWholeStepsToTheExactEnd) {
  std::vector<int64_t> shown;
  // It is 2 to the power of 53, plus 1. An end worked out in doubles would miss it by one, so the
  // last step has to give the target itself.
  const int64_t to = 9007199254740993;  // no double has it
  Animate([] { return int64_t{9007199254740000}; }, [&](int64_t v) { shown.push_back(v); }, to, 0.2);
  Step(2);
  ASSERT_EQ(shown.size(), 2u);
  EXPECT_EQ(shown.back(), to);
  Animate(actor, &Tweened::count, [](Tweened& a, int v) { a.count = v; }, -3, 0.2).SetEase(Ease::Linear);
  Step();
  // Halfway to -3 is -1.5, which is shown as -2.
  EXPECT_EQ(actor.count, -2);
}

TEST_F(TweenTest, CallbacksMayKillRestartAndDestroy) {
  Log::Taken();
  Tween self;
  // The callback captures the variable and not its value, so it sees the tween assigned after the
  // callback was made.
  self = ValueTo(actor, 10, 1).OnStep([&] { self.Kill(); }).OnComplete(Say("never"));
  EXPECT_THAT(Values(2), ElementsAre(1, 1));
  // Completing from its own step callback jumps from the current step to 10 and calls the end
  // once, not again when the step goes on.
  self = ValueTo(actor, 10, 1).OnStep([&] { self.Complete(); }).OnComplete(Say("end"));
  Step();
  EXPECT_EQ(value, 10);
  EXPECT_EQ(log, "end ");
  log.clear();

  Node& other = Node::Make("Other");
  // The target goes away within the step that would also be the last, so no end is reported.
  Tween own = MoveTo(other, {5, 5}, 0.1).OnStep([&] { Node::Destroy(&other); }).OnComplete(Say("never"));
  Tween outer = ValueTo(actor, 0, 9);
  Tween holdsItself = ValueTo(actor, 0, 0.1);
  // The callback holds a handle of the very tween that holds the callback, and kills that tween
  // while it runs.
  holdsItself.OnStep([holdsItself] { holdsItself.Kill(); });
  Step(2);
  EXPECT_FALSE(own.IsPlaying());
  EXPECT_TRUE(outer.IsPlaying());
  node.SetActive(false);
  const float before = value;
  Step();
  EXPECT_NE(value, before) << "runs on inactive nodes";
  Node::Destroy(&node);
  Step();
  EXPECT_FALSE(outer.IsPlaying()) << "ends with its target";
  // None of these ends is an error, so nothing may be logged.
  EXPECT_EQ(Log::Taken(), "");
}

TEST_F(TweenTest, AnErrorInACallbackEndsOnlyItsTween) {
  Log::Taken();
  Tween broken = ValueTo(actor, 1, 1).OnStep([] { throw std::runtime_error("broken"); });
  // Made after the broken one and so run after it: the error must not keep it from its end.
  Tween other = ScaleTo(node, 2, 0.2);
  Step(2);
  EXPECT_FALSE(broken.IsPlaying());
  EXPECT_EQ(node.Scale(), Vec3(2, 2, 2));
  // The log names the target's type along with the error's text.
  EXPECT_THAT(Log::Taken(), HasSubstr("tween of Tweened: broken"));
}

TEST_F(TweenTest, ASequenceReadsEachStartWhenItsStepBegins) {
  Sequence sequence;
  // The joined move starts together with the first tween. With its own delay it ends at 0.1 + 0.1
  // + 0.1 = 0.3 seconds, the third frame. The interval fills the fourth, and only then is 4 read
  // as the start of the relative step, which ends at 2.
  sequence.Append(ValueTo(actor, 4, 0.2))
      .Join(MoveTo(node, {9, 0}, 0.1).SetDelay(0.1))
      .AppendInterval(0.1)
      .AppendCallback(Say("call"))
      .Append(ValueTo(actor, -2, 0.2).SetRelative())
      .SetDelay(0.1)
      .OnComplete(Say("end"));
  EXPECT_THAT(Values(3), ElementsAre(0, 2, 4));
  EXPECT_EQ(node.Position(), Vec2(9, 0));
  EXPECT_EQ(log, "");
  EXPECT_THAT(Values(3), ElementsAre(4, 3, 2));
  EXPECT_EQ(log, "call end ");
  // Once it has run, a sequence takes no more steps.
  EXPECT_THROW(sequence.AppendInterval(1), std::logic_error);
  // Without steps it is over in its first frame, but still reports its end.
  Tween empty = Sequence().OnComplete(Say("empty"));
  Step();
  EXPECT_EQ(log, "call end empty ");
}

TEST_F(TweenTest, AnEndlessSequenceBeginsAnewAtItsFirstStartAndEndsWithItsTargets) {
  Tween idle = Sequence()
                   .Append(ValueTo(actor, -4, 0.2).SetRelative())
                   .Append(ValueTo(actor, 4, 0.2).SetRelative())
                   .AppendCallback(Say("round"))
                   .SetLoops(-1);
  // One round lasts 0.4 seconds. The fourth frame stands at 0.4004, which is 0.0004 into the
  // second round, so the value is -0.008: the round began at 0 again and not at what the last
  // frame had left.
  EXPECT_THAT(Values(8, 0.1001), ElementsAre(-2.002f, -3.996f, -1.994f, -0.008f, -2.01f, -3.988f, -1.986f, -0.016f));
  EXPECT_EQ(log, "round round ");
  // 5 seconds hold more than twelve rounds.
  Step(1, 5);
  EXPECT_EQ(log, "round round round ") << "once for all the rounds of one long frame";
  Node::Destroy(&node);
  Step();
  EXPECT_FALSE(idle.IsPlaying());
}

TEST_F(TweenTest, ACompletedSequenceRunsAllThatIsDueInOrder) {
  Tween tween =
      Sequence()
          .Append(ValueTo(actor, 4, 1).OnComplete(Say("first")))
          .AppendCallback(Say("call"))
          .Append(Sequence().Append(ValueTo(actor, 3, 0)).Append(ValueTo(actor, 1, 1)).OnComplete(Say("inner")))
          .OnComplete(Say("end"));
  EXPECT_EQ(value, 0) << "a step of length 0 waits for its turn";
  Step(2);
  // Completing at 0.2 seconds runs the rest in order: the first tween to 4, the callback, then the
  // inner sequence through 3 to 1 with its own end before the outer one.
  tween.Complete();
  EXPECT_EQ(value, 1);
  EXPECT_EQ(log, "first call inner end ");

  Sequence stops;
  // A kill from one of its own callbacks ends the sequence at once, so the callback due at the
  // same moment is left out.
  stops.Append(ValueTo(actor, 4, 0.1)).AppendCallback([&] { stops.Kill(); }).AppendCallback(Say("never"));
  Step(3);
  EXPECT_EQ(log, "first call inner end ");
}

TEST_F(TweenTest, AllTweensOfANodeAreThoseOfItsComponentsToo) {
  Node& other = Node::Make("Other");
  Tween kept = MoveTo(other, {1, 1}, 1);
  ValueTo(actor, 8, 1).OnComplete(Say("end"));
  ScaleXTo(actor, 3, 1);
  // Given a component, it completes both the tween of its value and the scaling started through
  // it.
  CompleteTweens(actor);
  EXPECT_EQ(value, 8);
  EXPECT_EQ(node.Scale(), Vec3(3, 1, 1));
  Tween killed = TurnTo(&node, {0, 0, 90}, 1);
  // Given the node, it ends the turn, but not the move of another node.
  KillTweens(node);
  EXPECT_FALSE(killed.IsPlaying());
  EXPECT_TRUE(kept.IsPlaying());
}

TEST_F(TweenTest, ShakesAndPunchesEndWhereTheyBeganKilledOrNot) {
  // A length of 0 gives no tween at all.
  EXPECT_FALSE(Shake(node, 0, 10));
  const Vec3 place(3, 4, 5);
  node.SetLocalPosition(place);
  for (bool killed : {false, true}) {
    Tween shake = Shake(node, 0.3, 10, 100, 270);
    Tween punch = PunchScale(node, {0.3f, 0.3f, 0.3f}, 0.3, 100, 10);
    // A third of the 0.3 seconds, so both are in full swing.
    Step(10, 0.01);
    EXPECT_NE(node.LocalPosition(), place);
    EXPECT_LE((node.LocalPosition() - place).Length(), 10);
    EXPECT_NE(node.Scale(), Vec3(1, 1, 1));
    if (killed) {
      // A kill elsewhere leaves the value where it is; these two put back what they found.
      shake.Kill();
      punch.Kill();
    } else {
      Step(30, 0.01);
    }
    EXPECT_EQ(node.LocalPosition(), place);
    EXPECT_EQ(node.Scale(), Vec3(1, 1, 1));
  }
}

TEST_F(TweenTest, PathsRunEvenlyThroughTheirPointsAndBearCoincidentOnes) {
  // The way is 10 + 30 = 40 long and takes 0.4 seconds. At even speed the corner comes after 0.1,
  // not after half the time.
  LocalMoveAlong(node, {{10, 0}, {10, 30}}, 0.4, PathType::Linear).SetEase(Ease::Linear);
  Step();
  EXPECT_EQ(node.LocalPosition(), Vec3(10, 0));
  Step(3);
  EXPECT_EQ(node.LocalPosition(), Vec3(10, 30));
  for (PathType type : {PathType::Linear, PathType::CatmullRom}) {
    const Vec3 here = node.LocalPosition();
    // All points are one place, so the path has no length to divide by and the node must simply
    // stay.
    WorldMoveAlong(node, {here, here, here, here}, 0.2, type);
    Step();
    EXPECT_EQ(node.LocalPosition(), here);
    Step();
    LocalMoveAlong(node, {here + Vec3(0, -10)}, 0.2, type).SetEase(Ease::Linear);
    Step();
    // Half of the 10 downwards, measured from where the path without length left the node.
    EXPECT_NEAR(node.LocalPosition().y, here.y - 5, 1e-4);
    Step();
  }
  // A curve passes through its points and leaves the straight line between them.
  node.SetLocalPosition({0, 0});
  LocalMoveAlong(node, {{10, 10}, {20, 0}}, 1, PathType::CatmullRom).SetEase(Ease::Linear);
  Step(5);
  // The two halves mirror each other, so half the time is exactly the middle point.
  EXPECT_NEAR((node.LocalPosition() - Vec3(10, 10)).Length(), 0, 1e-3);
  Step(2);
  // The straight line between the last two points is y = 20 - x; the curve has to lie clearly
  // above it.
  EXPECT_GT(node.LocalPosition().y, 20 - node.LocalPosition().x + 0.1f);
}

TEST_F(TweenTest, TurnsGoTheShortestWayOrAllTheWay) {
  struct Case {
    float from, to;
    TurnWay way;
    float middle;
  };
  // Shortest goes from 350 up through 360, which reads as 0, to 10. Full takes the numbers as they
  // stand, except that a start of 360 counts as 0: to 360 the middle is 180, to -324 it is -162.
  for (const Case& c :
       {Case{350, 10, TurnWay::Shortest, 0}, Case{10, -20, TurnWay::Shortest, -5}, Case{0, 360, TurnWay::Full, 180},
        Case{360, 360, TurnWay::Full, 180}, Case{360, -324, TurnWay::Full, -162}}) {
    node.SetTurn({0, 0, c.from});
    TurnTo(node, {0, 0, c.to}, 0.2, c.way).SetEase(Ease::Linear);
    Step();
    EXPECT_NEAR(node.Turn().z, c.middle, 1e-3) << c.from << " to " << c.to;
    Step();
    // The end is the number that was asked for, not an equal angle such as 340 for -20.
    EXPECT_EQ(node.Turn().z, c.to);
  }
}

TEST(EaseTest, AllNamesAreReadExactlyAndAllCurvesJoinTheirEnds) {
  int count = 0;
  for (; count < 35; ++count) {
    const auto ease = static_cast<Ease>(count);
    Ease read = Ease::Linear;
    EXPECT_TRUE(Parse(Name(ease), read));
    EXPECT_EQ(read, ease);
    EXPECT_EQ(Apply(ease, 0), 0);
    EXPECT_EQ(Apply(ease, 1), 1);
    // Just inside the ends a curve must be near them already, so a jump hidden by exact values at
    // 0 and 1 would show.
    EXPECT_NEAR(Apply(ease, 0.0001f), 0, 0.02) << Name(ease);
    EXPECT_NEAR(Apply(ease, 0.9999f), 1, 0.02) << Name(ease);
  }
  // Ties the 35 above to the last name; a curve put in before it would shift this one.
  EXPECT_EQ(Name(static_cast<Ease>(count - 1)), "InOutFlash");
  Ease ease = Ease::InBack;
  // Upper and lower case matter, and a name that isn't known leaves the variable as it was.
  EXPECT_FALSE(Parse("outquad", ease));
  EXPECT_FALSE(Parse("", ease));
  EXPECT_EQ(ease, Ease::InBack);
  // 1 - 0.5 * 0.5 = 0.75. InBack goes below 0 and OutElastic above 1, so results must not be cut
  // to that range.
  EXPECT_FLOAT_EQ(Apply(Ease::OutQuad, 0.5f), 0.75f);
  EXPECT_FLOAT_EQ(Apply(Ease::InBack, 0.5f), -0.0876975f);
  EXPECT_FLOAT_EQ(Apply(Ease::OutBounce, 0.5f), 0.765625f);
  EXPECT_NEAR(Apply(Ease::OutElastic, 0.15f), 1.3535f, 1e-3);
}

TEST(TweenWorldTest, TweensEndWithTheirWorld) {
  // Lives longer than both worlds, so at the end it is asked about a tween whose world is gone.
  Tween old;
  for (int i = 0; i < 2; ++i) {
    World world;
    float value = 0;
    // Without a target that could end it, only the end of the world stops this tween.
    old = Animate([] { return 0.0f; }, [&value](float v) { value = v; }, 1.0f, 0.1);
    world.Step(0.05);
    EXPECT_GT(value, 0);
    EXPECT_TRUE(old.IsPlaying());
  }
  EXPECT_FALSE(old.IsPlaying());
}

}  // namespace
}  // namespace Engine
