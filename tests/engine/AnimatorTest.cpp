// Animators and timelines: states, ends, cues and what waits for them.
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/anim/Animator.h"
#include "engine/anim/Timeline.h"
#include "engine/ui/Graphic.h"

namespace Engine {
namespace {

/// Writes down which operations clips call.
struct Listener : Component {
  std::string log;
  // Runs once, at the next End. It is emptied before the call, so that an End caused by the call
  // itself doesn't run it again, and the function outlives this component if the call destroys it.
  std::function<void()> then;
  void Mid() { log += "mid "; }
  void End() {
    log += "end ";
    if (auto call = std::exchange(then, nullptr)) call();
  }
  void Tail() { log += "tail "; }
  Cue m_Mid{this, "Mid", &Listener::Mid};
  // The listed states promise an End whenever they are left, even if their clip is cut short or
  // doesn't contain it. Cues without a list come only when the clip passes them.
  Cue m_End{this, "End", &Listener::End, {"Open", "Plain"}};
  Cue m_Tail{this, "Tail", &Listener::Tail};
};

struct Waiting : Component {
  void End() {}
  // The animation file has no state of this name, which gives Faults something to find.
  Cue m_End{this, "End", &Waiting::End, {"Gone"}};
};

class AnimatorTest : public testing::Test {
 protected:
  // Members are built in this order, so the app exists before the nodes are made and outlives
  // these references.
  App app;
  Node& node = Node::Make("Thing");
  Node& icon = Node::Make("Icon", &node);
  Listener* listener = nullptr;
  Animator* animator = nullptr;

  AnimatorTest() {
    Resources::AddFolder(SOURCE_FOLDER "/tests/content");
    // Drops what has been logged so far, so that tests compare only their own lines.
    Log::Taken();
    // The node is off while it is put together, and each test chooses when the animator begins,
    // after its file is set.
    node.SetActive(false);
    icon.Add<Image>();
    listener = &node.Add<Listener>();
    animator = &node.Add<Animator>();
    animator->file = "Animations/Thing";
  }
  void Step(int tenths) {
    while (tenths--) app.Step(0.1);
  }
  // Empties the log as well, so each check sees only the calls since the last one.
  std::string Taken() { return std::exchange(listener->log, {}); }
};

TEST_F(AnimatorTest, EachActivationBeginsWithTheDefaultStateUnlessAnotherIsPlayed) {
  node.SetActive(true);
  EXPECT_EQ(animator->State(), "Closed");
  EXPECT_EQ(animator->State(1), "Dark");
  animator->Play("Open");
  EXPECT_EQ(animator->State(), "Open");
  EXPECT_EQ(animator->NormalizedTime(), 0);
  // Open lasts 0.5 seconds, so three steps of 0.1 reach 0.3 / 0.5 = 0.6. The alpha rises from 0 to
  // 1 along with it.
  Step(3);
  EXPECT_FLOAT_EQ(animator->NormalizedTime(), 0.6f) << "the frame that it was played in counts as its first picture";
  EXPECT_FLOAT_EQ(icon.Get<Image>()->Alpha(), 0.6f);

  node.SetActive(false);
  node.SetActive(true);
  EXPECT_EQ(animator->State(), "Closed");
  node.SetActive(false);
  // A state played while the node is off is kept for the next activation and takes the place of
  // the default one.
  animator->Play("Stay");
  EXPECT_EQ(animator->State(), "Stay");
  node.SetActive(true);
  EXPECT_EQ(animator->State(), "Stay") << "played while it was off";
}

TEST_F(AnimatorTest, LayersAndNames) {
  node.SetActive(true);
  // The layer can be part of the state's name, or follow as a name or a number.
  animator->Play("Base Layer.Stay");
  animator->Play("Light", "Side");
  EXPECT_EQ(animator->State(), "Stay");
  EXPECT_EQ(animator->State(1), "Light");
  EXPECT_EQ(Log::Taken(), "");
  // An unknown state leaves the current one running and is named in the log.
  animator->Play("Nothing");
  EXPECT_EQ(animator->State(), "Stay");
  EXPECT_THAT(Log::Taken(), testing::HasSubstr("Nothing"));
}

TEST_F(AnimatorTest, AStateThatIsPlayedFromItsEndShowsItsLastPictureInThisFrame) {
  node.SetActive(true);
  // The last argument is the normalized time to begin at; 1 is the end.
  animator->Play("Open", -1, 1);
  EXPECT_EQ(animator->NormalizedTime(), 1);
  // A step without time still applies the picture, but cues wait until time passes. Mid isn't
  // called later either, as the state began behind it.
  app.Step(0);
  EXPECT_EQ(icon.Get<Image>()->Alpha(), 1);
  EXPECT_EQ(Taken(), "") << "no time has passed";
  Step(1);
  EXPECT_EQ(Taken(), "end ");
}

TEST_F(AnimatorTest, StatesFollowEachOtherByThemselvesByFlagsAndByNumbers) {
  node.SetActive(true);
  animator->Play("Open");
  Step(6);
  EXPECT_EQ(animator->State(), "Stay") << "at its end";
  Step(14);
  EXPECT_FLOAT_EQ(animator->NormalizedTime(), 1.5f) << "loops count on";
  animator->SetFlag("IsHidden", true);
  Step(1);
  EXPECT_EQ(animator->State(), "Closed");
  // Leaving Closed takes both the number 2 and a cleared flag, so the number alone changes nothing
  // yet.
  animator->SetNumber("Pattern", 2);
  Step(1);
  EXPECT_EQ(animator->State(), "Closed") << "both are asked for";
  animator->SetFlag("IsHidden", false);
  Step(1);
  EXPECT_EQ(animator->State(), "Stay");
}

TEST_F(AnimatorTest, AnEndCueComesOnceWhateverEndsTheState) {
  struct Case {
    const char* name;
    std::function<void()> end;
    const char* calls;
  };
  // Every case begins one step into Open, before Mid. Only the clip that runs on therefore calls
  // Mid, while the interrupted ones skip it and still get their End.
  const Case cases[] = {
      {"it runs out", [&] { Step(6); }, "mid end "},
      {"another state", [&] { animator->Play("Closed"); }, "end "},
      {"the animator is switched off", [&] { animator->SetEnabled(false); }, "end "},
      {"the node is switched off", [&] { node.SetActive(false); }, "end "},
  };
  for (const Case& c : cases) {
    node.SetActive(true);
    animator->SetEnabled(true);
    animator->Play("Open");
    Step(1);
    Taken();
    c.end();
    EXPECT_EQ(Taken(), c.calls) << c.name;
    // Neither more time nor switching the node off may bring a second End for the same state.
    Step(8);
    node.SetActive(false);
    EXPECT_EQ(Taken(), "") << c.name;
  }
  node.SetActive(true);
  animator->Play("Plain");
  Step(4);
  EXPECT_EQ(Taken(), "end ") << "its clip doesn't have it";
  animator->Play("Open");
  // Destroying the node in the middle of Open calls no End, unlike switching it off.
  Node::Destroy(&node);
  EXPECT_EQ(listener->log, "");
}

TEST_F(AnimatorTest, ACueMayPlayStatesSwitchTheAnimatorOffOrDestroyTheNode) {
  node.SetActive(true);
  animator->Play("Open");
  // From inside End another layer is changed, while the animator is still busy with this one.
  listener->then = [&] { animator->Play("Dark2", 1); };
  Step(6);
  EXPECT_EQ(animator->State(1), "Dark2");
  listener->then = [&] { animator->SetEnabled(false); };
  animator->Play("Open");
  Step(6);
  EXPECT_EQ(icon.Get<Image>()->Alpha(), 1) << "the last picture stays";
  // An animator that is off no longer writes the alpha, so a value set by hand must survive the
  // following steps.
  icon.Get<Image>()->SetAlpha(0.3f);
  Step(2);
  EXPECT_FLOAT_EQ(icon.Get<Image>()->Alpha(), 0.3f) << "it is the code's again";
  animator->SetEnabled(true);
  animator->Play("Open");
  // The node with its animator and listener goes away during the animator's own call; the steps
  // after it must log nothing.
  listener->then = [&] { Node::Destroy(&node); };
  Step(7);
  EXPECT_EQ(Log::Taken(), "");
}

TEST_F(AnimatorTest, AWaitEndsInTheFrameOfTheEnd) {
  node.SetActive(true);
  // The waiting component sits on a node of its own, so its task goes on when the animated node is
  // destroyed.
  Listener& waiting = Node::Make("Waiting").Add<Listener>();
  // Both are parameters and not captures, because a coroutine keeps copies of its parameters for
  // as long as it runs.
  auto wait = [](Ref<Animator> what, std::string* log) -> Task<> {
    co_await WaitForEnd(what);
    *log += "over ";
  };
  animator->Play("Open");
  waiting.Start(wait(animator, &waiting.log));
  // Open ends at 0.5 seconds: after four steps the wait still holds, and the fifth ends it without
  // a frame's delay.
  Step(4);
  EXPECT_EQ(waiting.log, "");
  Step(1);
  EXPECT_EQ(waiting.log, "over ");
  // Without an animator the task runs to its end inside Start, before any step.
  waiting.Start(wait(nullptr, &waiting.log));
  EXPECT_EQ(waiting.log, "over over ") << "nothing to wait for";
  // Stay loops and has no end of its own, so only the destruction of the animator can end this
  // wait.
  animator->Play("Stay");
  waiting.Start(wait(animator, &waiting.log));
  Node::Destroy(&node);
  Step(1);
  EXPECT_EQ(waiting.log, "over over over ");
}

TEST_F(AnimatorTest, SpeedAndTimeScale) {
  node.SetActive(true);
  animator->Play("Open");
  animator->speed = 0;
  Step(3);
  EXPECT_EQ(animator->NormalizedTime(), 0);
  // One step now counts as 0.9 seconds, more than the 0.5 of Open, so the state changes within a
  // single frame.
  animator->speed = 9;
  Step(1);
  EXPECT_EQ(animator->State(), "Stay");
  animator->speed = 1;
  animator->Play("Open");
  app.GetWorld().SetTimeScale(0);
  Step(3);
  EXPECT_EQ(animator->NormalizedTime(), 0);
}

TEST_F(AnimatorTest, ACheckFindsWhatFilesAndComponentsWantOfEachOther) {
  EXPECT_THAT(animator->Faults(), testing::IsEmpty());
  node.Add<Waiting>();
  EXPECT_THAT(animator->Faults(), testing::ElementsAre("Animations/Thing has no state Gone"));
  // Now the clips call an operation that nobody has, and they move a child that is no longer found
  // by its name. Other faults may be listed too.
  node.Remove(*listener);
  icon.SetName("Other");
  EXPECT_THAT(animator->Faults(), testing::IsSupersetOf({testing::HasSubstr("no component has the operation Mid"),
                                                         testing::HasSubstr("there is no \"Icon\" to move")}));
  // A missing file is one fault and brings no further ones about its states or cues.
  animator->file = "Animations/Nowhere";
  EXPECT_EQ(animator->Faults().size(), 1u);
  Log::Taken();
}

TEST_F(AnimatorTest, DamagedFilesAreMissingWithOneLine) {
  for (const char* file : {"Animations/Damaged", "Animations/Nowhere"}) {
    Node& other = Node::Make("Other");
    Animator& broken = other.Add<Animator>();
    broken.file = file;
    // Playing and two more frames all need the file, yet the loss may be logged only once. The
    // state stays an empty name.
    broken.Play("Open");
    Step(2);
    EXPECT_EQ(broken.State(), "");
    const std::string log = Log::Taken();
    EXPECT_EQ(std::count(log.begin(), log.end(), '\n'), 1) << log;
  }
}

TEST_F(AnimatorTest, ATimelinePausedBeforeItsFirstFrameStandsAtItsBeginning) {
  Node& film = Node::Make("Film");
  Listener& heard = film.Add<Listener>();
  Node& hero = Node::Make("Hero", &film);
  Timeline& timeline = film.Add<Timeline>();
  timeline.file = "Animations/Film";
  // Pausing before the first step must still let the first picture be applied, or the hero would
  // stand where it was made and not at 10.
  timeline.Pause();
  Step(3);
  EXPECT_EQ(timeline.Time(), 0);
  EXPECT_EQ(hero.Position().x, 10) << "its first picture is seen";
  timeline.Play();
  // Half a second moves the hero from 10 to 60 and passes Mid.
  Step(5);
  EXPECT_FLOAT_EQ(hero.Position().x, 60);
  EXPECT_EQ(heard.log, "mid ");
  // The 1.2 seconds go beyond the end, where the time stops at the duration. Tail is called on the
  // way, and Mid doesn't come again.
  Step(7);
  EXPECT_EQ(timeline.Time(), timeline.Duration());
  EXPECT_EQ(heard.log, "mid tail ");
}

}  // namespace
}  // namespace Engine
