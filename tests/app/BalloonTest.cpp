/*
 * Drives balloons through the manager and through a flow, and checks the stack both share: which
 * one is on screen, how many count and which one takes the back key. `MakeBalloon` gives each a
 * button that logs its name, so `TakeLog` tells which was pressed. `Go` starts a manager task, and
 * `Wait` steps the frames it needs.
 */
#include "app/BalloonFlowHelper.h"
#include "app/Dialogs.h"

namespace Tessmoor::Rix {
namespace {

class Guide : public BalloonFlowHelper {
 public:
  void StartFlow() override { StartFlowImpl(); }
  using BalloonFlowHelper::AddBalloon, BalloonFlowHelper::ChangeFlow, BalloonFlowHelper::DestroyBalloon;
};

class BalloonTest : public Dialogs {
 protected:
  UI::BalloonObject& MakeBalloon(const std::string& name) {
    UI::BalloonObject& balloon = *balloons().CreateSceneBalloon(name);
    balloon.Init();
    // The lambda copies `name`, since the argument is a temporary that is gone before the button
    // is pressed.
    balloon.SetWindowSize(UI::BalloonObject::SizeType::Small).SetMessageText(true, name).SetButtonEvent([this, name] {
      log += name;
    });
    return balloon;
  }
};

TEST_F(BalloonTest, AGuideKeepsTheBackKeyUntilItEnds) {
  UI::BalloonObject &a = MakeBalloon("A"), &b = MakeBalloon("B"), &c = MakeBalloon("C");
  EXPECT_EQ(balloons().CreateSceneBalloon("A"), nullptr);
  Go(balloons().ShowNext(&a));
  EXPECT_FALSE(a.IsShow());
  Guide& guide = Node::Make("Guide").Add<Guide>();
  guide.AddBalloon(1, &a);
  guide.AddBalloon(2, &b);
  guide.AddBalloon(3, &c);
  guide.StartFlow();
  guide.ChangeFlow(2);
  guide.ChangeFlow(3);
  // Balloons the flow has left stay on the stack, so three count while only C is on screen.
  // `ShowPrev(2, true)` below goes from C past B to A, which leaves one.
  EXPECT_EQ(balloons().StackBalloonCount(), 3);
  EXPECT_TRUE(c.IsOnScreen() && !a.IsOnScreen() && !b.IsOnScreen());
  c.Hide();
  balloons().CloseForegroundBalloon();
  EXPECT_EQ(TakeLog(), "C");
  Go(balloons().ShowPrev(2, true));
  Wait(0.4);
  EXPECT_EQ(a.state(), UI::BalloonObject::State::Showed);
  EXPECT_EQ(balloons().StackBalloonCount(), 1);
  guide.DestroyBalloon();
  EXPECT_EQ(balloons().StackBalloonCount(), 0);
}

TEST_F(BalloonTest, DestroyedOnesAreNoLongerPressed) {
  MakeBalloon("A").Show(false);
  balloons().DestroySceneBalloon("None");
  EXPECT_EQ(balloons().StackBalloonCount(), 0);
  balloons().CloseForegroundBalloon();
  EXPECT_EQ(TakeLog(), "");
}

TEST_F(BalloonTest, LiesAboveOpenDialogs) {
  for (const char* name : {"A", "B"}) Make(name).Show();
  UI::BalloonObject& balloon = MakeBalloon("C");
  balloon.Show(true);
  // Two dialogs lie below, so the balloon comes third.
  EXPECT_EQ(balloon.Order(), 3);
}

}  // namespace
}  // namespace Tessmoor::Rix
