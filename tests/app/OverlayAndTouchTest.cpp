// The loading overlay, taps and slides, and the order in which the back key is taken.
#include "app/BalloonManager.h"
#include "app/ModalManager.h"
#include "app/Screens.h"
#include "app/TouchManager.h"
#include "app/Waiting.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "gacha/PlayGachaUtility.h"
#include "ui/OverlayImage.h"

namespace Tessmoor::Rix {
namespace {

// The references are bound when each test is constructed. That works because ScreensTest's
// constructor, which runs first, has already started the client and loaded Title.
class OverlayTest : public ScreensTest {
 protected:
  LoadingManager& overlay = *LoadingManager::Instance();
  const Image& image = *overlay.Find<Image>("LoadingCamera/NormalLoadingCanvas/Image");
  const Canvas& canvas = *overlay.Find<Canvas>("LoadingCamera/NormalLoadingCanvas");
};

// The first showing asks for alpha 0, and the second, asked for with the defaults, must leave that
// as it is. One HideAsync ends both, so showings are not counted.
TEST_F(OverlayTest, TheFirstShowingCountsAndOneHideEndsIt) {
  overlay.Start(overlay.ShowAsync(LoadingParam::Transparent(0)));
  const TaskHandle second = overlay.Start(overlay.ShowAsync());
  // Done before a single frame has passed: a showing that finds the overlay already coming has
  // nothing to wait for.
  EXPECT_TRUE(second.IsDone());
  EXPECT_EQ(image.Alpha(), 0);
  EXPECT_EQ(TouchAt({5, 5}), &image.GetNode()) << "it can't be seen, and takes every tap";
  const TaskHandle hide = overlay.Start(overlay.HideAsync());
  // The hide waits for the fade in to finish before its own fade begins, so the overlay is still
  // there after 0.25 s and gone after 0.4 s.
  Seconds(0.25);
  EXPECT_TRUE(overlay.IsShow()) << "first it comes, then it goes";
  Seconds(0.15);
  EXPECT_TRUE(hide.IsDone());
  EXPECT_FALSE(overlay.IsShow() || canvas.IsEnabled());
}

// Holds the overlay and a touch block for the given time. Both go when the coroutine's frame goes,
// whether it runs to its end or is destroyed while it waits. With handOn the guard gives up its
// claim, and the overlay stays until someone hides it.
Task<> Keep(double seconds, bool handOn = false) {
  Overlay guard = co_await Overlay::Show();
  // Taken only once the overlay has been awaited, and, being declared after the guard, released
  // before it.
  const TouchBlock block;
  co_await Engine::Seconds(seconds);
  if (handOn) guard.HandOn();
}

TEST_F(OverlayTest, ItGoesWithTheLastGuardHoweverThatEnds) {
  Component& caller = Node::Make("Caller").Add<OverlayImage>();
  overlay.Start(Keep(0.1));
  caller.Start(Keep(100));
  Seconds(1);
  EXPECT_TRUE(overlay.IsShow());
  EXPECT_FALSE(TouchManager::Instance()->IsTouchEnable());
  // Destroying the node ends its task in the middle of the 100 seconds, so it's the guard's
  // destructor that has to let the overlay go.
  Node::Destroy(&caller.GetNode());
  // Shorter than the fade out, so the next guard arrives while the overlay is still leaving.
  Seconds(0.1);
  overlay.Start(Keep(0.5));
  Seconds(0.5);
  EXPECT_TRUE(overlay.IsShow()) << "a guard that comes while it fades out brings it back";
  Seconds(1);
  EXPECT_FALSE(overlay.IsShow());
  EXPECT_TRUE(TouchManager::Instance()->IsTouchEnable());
}

// A plain ShowAsync belongs to whoever will call HideAsync. It must outlast a guard that came
// after it, a guard that came before it, and a guard that handed its claim on.
TEST_F(OverlayTest, AGuardLeavesWhatBelongsToAMove) {
  const std::function<void()> cases[] = {
      [&] { overlay.Start(overlay.ShowAsync()), overlay.Start(Keep(0.1)); },
      [&] { overlay.Start(Keep(0.1)), overlay.Start(overlay.ShowAsync()); },
      [&] { overlay.Start(Keep(0.1, true)); },
  };
  for (const auto& begin : cases) {
    begin();
    Seconds(1);
    // The difference of the pointers is the index of the case, 0 to 2, for the failure message.
    EXPECT_TRUE(overlay.IsShow()) << &begin - cases;
    overlay.Start(overlay.HideAsync());
    Seconds(0.3);
  }
}

TEST_F(OverlayTest, AShowingLastsAtLeastAsLongAsItsCallerAsks) {
  const TaskHandle show = overlay.Start(overlay.ShowAsync(LoadingParam::Default().SetMinDuration(1)));
  Seconds(0.3);
  overlay.Start(overlay.HideAsync());
  Seconds(0.6);
  EXPECT_FALSE(overlay.IsShow() || show.IsDone());
  Seconds(0.2);
  EXPECT_TRUE(show.IsDone());
}

TEST_F(OverlayTest, AFadeThatWasSettledDoesNotEndTheNextShowing) {
  overlay.Start(overlay.ShowAsync());
  Seconds(0.3);
  overlay.Start(overlay.HideAsync());
  Seconds(0.1);
  // Settles the fade out at its end without a frame passing. What was left of it must not reach
  // into the showing that starts next.
  overlay.ResetAnimation();
  EXPECT_FALSE(overlay.IsShow() || canvas.IsEnabled());
  overlay.Start(overlay.ShowAsync());
  Seconds(0.5);
  EXPECT_TRUE(overlay.IsShow() && canvas.IsEnabled());
}

TEST_F(OverlayTest, ACallerThatEndsDuringAFadeLeavesNoTrace) {
  Component& caller = Node::Make("Caller").Add<OverlayImage>();
  caller.Start(overlay.ShowAsync());
  Seconds(0.1);
  // Ends the showing's task 0.1 s into its fade in. The hide that follows must still work, and no
  // animation may be left counted as running.
  Node::Destroy(&caller.GetNode());
  Seconds(0.2);
  overlay.Start(overlay.HideAsync());
  Seconds(0.3);
  EXPECT_FALSE(overlay.IsShow() || overlay.IsLoadingAnimation());
}

class TouchTest : public ScreensTest {
 protected:
  // Lets the rest that the back key takes after a screen begins run out, or the first Back() of a
  // test would be swallowed.
  TouchTest() { Seconds(2); }
  // The flag is set through a static call and not on an object of this fixture, so it's put back
  // here even if a test stops early.
  ~TouchTest() override { PlayGachaUtility::SetIsPlayingGacha(false); }
  // Presses the back key, runs one frame and returns what the screens wrote since the last
  // Calls(). An empty string means that no screen took the press.
  std::string Back() {
    Input::Feed({RawInput::Back, 0, 0, 0, {}});
    Seconds(0.01);
    return Calls();
  }
  TouchManager& touch = *TouchManager::Instance();
};

// The limit lies between the two lengths, and time alone decides: the finger moves equally far in
// both rounds, and the distance is reported in both.
TEST_F(TouchTest, AShortTouchIsATapAndALongDragASlide) {
  for (const double length : {0.15, 0.25}) {
    Input::Feed({RawInput::Down, 0, 100, 100, {}});
    Seconds(0.01);
    EXPECT_TRUE(touch.IsTouchBegan());
    // Together with the frame above this makes exactly the length under test.
    Seconds(length - 0.01);
    Input::Feed({RawInput::Move, 0, 130, 90, {}});
    Seconds(0.01);
    EXPECT_EQ(touch.IsSlide(), length > 0.2);
    EXPECT_EQ(touch.GetSlideDistanceFromStart(), Vec3(30, -10));
    Input::Feed({RawInput::Up, 0, 130, 90, {}});
    Seconds(0.01);
    EXPECT_TRUE(touch.IsTouchEnded());
    EXPECT_EQ(touch.IsClicked(), length < 0.2);
    EXPECT_FALSE(touch.IsSlide());
    Seconds(0.1);
  }
}

TEST_F(TouchTest, ATapIsOneAlsoWhileTheGameRunsFaster) {
  World::Get().SetTimeScale(1.75f);
  const Guard calm([] { World::Get().SetTimeScale(1); });
  Seconds(0.01);
  Input::Feed({RawInput::Down, 0, 100, 100, {}});
  Seconds(0.15);
  Input::Feed({RawInput::Up, 0, 100, 100, {}});
  Seconds(0.01);
  EXPECT_TRUE(touch.IsClicked());
}

TEST_F(TouchTest, TheBackKeyRestsAfterAPressAndWhileAScreenBegins) {
  EXPECT_EQ(Back(), "Title.back ");
  Seconds(0.5);
  EXPECT_EQ(Back(), "");
  // About 1.1 s after the press that was taken, but only 0.6 s after the one that was swallowed.
  Seconds(0.6);
  EXPECT_EQ(Back(), "Title.back ");
  Screen().Start(Stack().Transition(TransitionScene::Create("Home")));
  Seconds(1.8);
  // Drops the Home.init that the move wrote, so that the next line sees the press alone.
  Calls();
  EXPECT_EQ(Back(), "");
  Seconds(1);
  EXPECT_EQ(Back(), "Home.back ");
}

TEST_F(TouchTest, WhatCoversTheScreenSwallowsTheBackKey) {
  LoadingManager& overlay = *LoadingManager::Instance();
  // Each pair holds what covers the screen and what takes that cover away again.
  const std::pair<std::function<void()>, std::function<void()>> covers[] = {
      {[&] { touch.SetTouchEnable(false); }, [&] { touch.SetTouchEnable(true); }},
      {[&] { overlay.Start(overlay.ShowAsync()); }, [&] { overlay.Start(overlay.HideAsync()); }},
      {[] { PlayGachaUtility::SetIsPlayingGacha(true); }, [] { PlayGachaUtility::SetIsPlayingGacha(false); }},
  };
  for (const auto& [cover, uncover] : covers) {
    cover();
    Seconds(0.3);
    EXPECT_EQ(Back(), "");
    uncover();
    // Shorter than the rest after a press that was taken, so the press below only gets through if
    // the swallowed one began no rest.
    Seconds(0.3);
    EXPECT_EQ(Back(), "Title.back ") << "a press that did nothing makes no other wait";
    Seconds(1.1);
  }
}

TEST_F(TouchTest, TheBackKeyTakesWhatLiesOnTopFirst) {
  ModalManager& dialogs = *ModalManager::Instance();
  // Makes a dialog that writes its name when it's asked to close. Whether it has a close button
  // also decides whether the back key may close it.
  const auto show = [&](const char* name, bool canClose) -> UI::ModalObject& {
    UI::ModalObject& dialog = *dialogs.CreateSceneModal(name);
    dialog.Init();
    dialog.SetWindowSize(UI::ModalObject::SizeType::Small).SetDisplayCloseBtn(canClose).SetCloseEvent([&dialog] {
      s_Calls += dialog.NodeName();
      dialog.Hide();
    });
    dialog.Show();
    return dialog;
  };
  // From the bottom up there are now Title, Closable, Stubborn and the balloon; the presses below
  // go through them from the top.
  show("Closable", true);
  UI::ModalObject& stubborn = show("Stubborn", false);
  UI::BalloonObject& balloon = *BalloonManager::Instance()->CreateSceneBalloon("Balloon");
  balloon.Init();
  balloon.SetWindowSize(UI::BalloonObject::SizeType::Small).SetMessageText(true, "").SetButtonEvent([&] {
    s_Calls += "Balloon";
    balloon.Hide();
  });
  balloon.Show(false);
  // Waits out the rest after the press before, which would otherwise swallow this one.
  const auto next = [this] {
    Seconds(1.1);
    return Back();
  };
  EXPECT_EQ(next(), "Balloon");
  BalloonManager::Instance()->ClearStackBalloon();
  EXPECT_EQ(next(), "") << "it reaches nothing below the top dialog";
  stubborn.Hide();
  EXPECT_EQ(next(), "Closable");
  EXPECT_EQ(next(), "Title.back ");

  // Where neither the screen nor the header takes it, it asks whether to quit.
  app.GetWorld().openScene = [](const std::string& name, std::vector<Node*>& roots) {
    // Reads each scene's own file in place of the fixture's common test scene, so that Logo comes
    // without a TestScreen to take the key.
    return SceneReader::Read("Scenes/" + name, roots);
  };
  Screen().Start(Stack().Transition(TransitionScene::Create("Logo")));
  Seconds(3);
  Back();
  EXPECT_TRUE(dialogs.IsShowAppDestoryConfirmModal());
}

}  // namespace
}  // namespace Tessmoor::Rix
