// Sequences of tasks, and the player whose steps can be skipped.
#include "app/Screens.h"
#include "app/UIAnimePlayer.h"
#include "base/CoroutineSequence.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix {
namespace {

using Common::CoroutineSequence;

class SequenceTest : public ScreensTest {
 protected:
  // Writes "a( " when it begins and "a) " when it ends, so a step that was cut short shows as an
  // opening without its end.
  static Task<> Step(std::string name, double seconds) {
    s_Calls += name + "( ";
    co_await Engine::Seconds(seconds);
    s_Calls += name + ") ";
  }
  static std::function<void()> Write(const char* text) {
    return [text] { s_Calls += text; };
  }
};

// On one time line: a runs from 0 to 0.5 and b from 0.2 to 0.3. Only when both are done does inner
// begin, with c from 0.6 to 0.7, then the callback, then the completions in the order they were
// added. The checks fall between these times.
TEST_F(SequenceTest, InsertedStepsRunTogetherAppendedOnesAfterwardsInTurn) {
  auto inner = CoroutineSequence::Create(&Stack());
  const TaskHandle whole = CoroutineSequence::Create(&Stack())
                               ->Append(inner)
                               ->AppendCallback(Write("call "))
                               ->Insert(-1, Step("a", 0.5))
                               ->Insert(0.2f, Step("b", 0.1))
                               ->OnCompleted(Write("one "))
                               ->OnCompleted(Write("two "))
                               ->Play();
  // Filled after Play has begun. This works because an appended sequence is only played when its
  // turn comes.
  inner->AppendInterval(0.1f)->Append(Step("c", 0.1));  // filled later
  // No frame has run yet: Play itself goes as far as the first wait.
  EXPECT_EQ(Calls(), "a( ");
  Seconds(0.4);
  EXPECT_EQ(Calls(), "b( b) ");
  Seconds(0.15);
  EXPECT_EQ(Calls(), "a) ");
  Seconds(0.3);
  EXPECT_EQ(Calls(), "c( c) call one two ");
  EXPECT_TRUE(whole.IsDone());
  EXPECT_TRUE(CoroutineSequence::Create(&Stack())
                  ->InsertCallback(0, Write("now "))
                  ->OnCompleted(Write("end "))
                  ->Play()
                  .IsDone());
  EXPECT_EQ(Calls(), "now end ");
}

TEST_F(SequenceTest, AStopEndsAllStepsAndTheSequenceCanBeFilledAgain) {
  auto inner = CoroutineSequence::Create(&Stack())->Insert(0, Step("in", 0.1));
  auto sequence =
      CoroutineSequence::Create(&Stack())->Insert(0, Step("a", 0.1))->Insert(0, inner)->OnCompleted(Write("end "));
  sequence->Play();
  // Reaches into the nested sequence too, so neither step writes its end, and the completion isn't
  // called.
  sequence->Stop();
  Seconds(0.5);
  EXPECT_EQ(Calls(), "a( in( ");
  // From one of its own steps.
  std::weak_ptr<CoroutineSequence> itself = sequence;
  sequence->AppendCallback([itself] { itself.lock()->Stop(); })->Append(Step("never", 0))->Play();
  Seconds(0.1);
  EXPECT_EQ(Calls(), "");
  // The stopped steps are gone and only b plays, but the completion given at the start is still in
  // place.
  sequence->Append(Step("b", 0))->Play();
  Seconds(0.1);
  EXPECT_EQ(Calls(), "b( b) end ");
  inner.reset();
  sequence.reset();
  EXPECT_TRUE(itself.expired());
}

TEST_F(SequenceTest, AFailedStepHoldsBackAllThatFollows) {
  auto fail = []() -> Task<> {
    throw std::runtime_error("broken");
    // Never reached, but it makes the lambda a coroutine. Without it the throw would happen in the
    // call to fail() and not inside the task.
    co_return;
  };
  const TaskHandle whole = CoroutineSequence::Create(&Stack())->Insert(0, fail())->OnCompleted(Write("end "))->Play();
  Seconds(0.1);
  EXPECT_EQ(Calls(), "");
  // The whole neither ends nor fails, so whoever awaits it waits on.
  EXPECT_TRUE(whole.IsRunning());
}

class AnimePlayerTest : public SequenceTest {
 protected:
  // Nested inside Show, so a skip has to reach a wait that is one task further down.
  Task<> Inner(std::string name) {
    co_await UIAnimePlayer::WaitForSeconds(1);
    s_Calls += name + " ";
  }
  Task<> Show(std::string name) {
    // Takes 5 s, far longer than the step's own wait, so the value can only be near 1 after half a
    // second because the skip has finished the tween.
    player.PlayTweener(Animate<float>([this] { return value; }, [this](float v) { value = v; }, value + 1, 5));
    co_await Inner(name);
    co_await NextFrame();
    co_await UIAnimePlayer::WaitWhile([] { return true; });  // holds already: no wait
  }
  UIAnimePlayer player;
  float value = 0;
};

// The skip at 0.5 s ends a within three frames. b then begins and keeps its full second: nothing
// is written by 1.43 s, and all is done by 1.63 s.
TEST_F(AnimePlayerTest, ASkipEndsWaitsAndTweensUpToTheStepThatStopsIt) {
  const TaskHandle all =
      Stack().Start(player.Play(Write("end "), {{Show("a"), true}, {{}, false}, {Show("b"), false}}));
  Seconds(0.5);
  EXPECT_EQ(Calls(), "");
  player.Skip();
  Seconds(0.03);
  EXPECT_EQ(Calls(), "a ");
  EXPECT_NEAR(value, 1, 0.1) << "its tween has jumped to the end";
  Seconds(0.9);
  EXPECT_EQ(Calls(), "") << "the next one takes its time";
  EXPECT_FALSE(player.isFinish());
  Seconds(0.2);
  EXPECT_EQ(Calls(), "b end ");
  EXPECT_TRUE(player.isFinish() && all.IsDone());
}

Task<> WaitsBySeconds() { co_await Seconds(1); }
Task<> WaitsByCondition() {
  co_await Until([] { return false; });
}

// Both tasks wait by the engine's own means, which the player has no way to cut short. It refuses
// them as soon as they wait, so the task fails within Start and "end" is never written.
TEST_F(AnimePlayerTest, AWaitThatCannotBeSkippedIsAnError) {
  const std::pair<Task<>, const char*> cases[] = {
      {WaitsBySeconds(), "routine(=Task).Curent(=Seconds) isn't UIAnimePlayer.UIAnimeYieldInstruction"},
      {WaitsByCondition(), "current is error (type:"},
  };
  for (const auto& [task, text] : cases) {
    EXPECT_TRUE(Stack().Start(player.Play(Write("end "), {{task, false}})).IsFailed());
    EXPECT_THAT(Log::Taken(), testing::HasSubstr(text));
  }
  EXPECT_THROW(player.PlayAnimator(Node::Make("Plain")), std::logic_error);
  EXPECT_EQ(Calls(), "");
}

}  // namespace
}  // namespace Tessmoor::Rix
