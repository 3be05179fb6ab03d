// The help slides: paging, closing, and what is recorded as read.
#include "app/HeaderFixture.h"
#include "app/SubTutorialSlider.h"

namespace Tessmoor::Rix {
namespace {

using Data::SubtutorialKind;

// Puts the slides of three kinds on the device first, so that opening one of them needs no
// download.
class SubtutorialTest : public HeaderFixture {
 protected:
  /// The slides are on the device already.
  void SetUp() override {
    LogIn();
    for (SubtutorialKind kind : {SubtutorialKind::Home, SubtutorialKind::Unit, SubtutorialKind::Clan}) {
      ASSERT_TRUE(Run(SubTutorialResourceManager::Instance()->PreloadResourceImage(kind)));
    }
    // Logging in and loading have made calls of their own. They are forgotten, so that Calls holds
    // only what the test causes.
    server.ForgetSeen();
  }
  void Open(SubtutorialKind kind) {
    help->Start(help->Show(kind));
    Step(20);
  }
  SubTutorialSlider& Pager() { return *help->GetNode().GetBelow<SubTutorialSlider>(true); }
  // The name of the picture tells the pages apart without relying on the page number.
  std::string Shown() { return Pager().GetNode().FindDeep("SubTutorialSliderNode")->Get<Image>()->sprite->name; }
  /// A finger that begins in the middle: the drag begins, then goes on by each of these steps.
  void Drag(std::initializer_list<float> steps) {
    Vec2 at(480, 270);
    Input::Feed({RawInput::Down, 0, at.x, at.y, {}});
    Step();
    // Comes on top of the steps: Drag({50}) moves the finger by 62 in all.
    at.x += *steps.begin() > 0 ? 12 : -12;  // enough to make it a drag
    Input::Feed({RawInput::Move, 0, at.x, at.y, {}});
    Step();
    for (float dx : steps) {
      Input::Feed({RawInput::Move, 0, at.x += dx, at.y, {}});
      // Long enough for a page to finish turning, so a further step could turn another if the drag
      // were allowed to.
      Step(30);
    }
    Input::Feed({RawInput::Up, 0, at.x, at.y, {}});
    Step();
  }
  std::string Calls() const {
    std::string paths;
    for (const auto& call : server.Seen()) paths += call.path + " ";
    return paths;
  }
};

TEST_F(SubtutorialTest, ArrowsAndDragsTurnOnePageEach) {
  Open(SubtutorialKind::Unit);
  Shot("help");
  ASSERT_EQ(Pager().CurrentNo(), 1);
  const std::string first = Shown();
  Tap("UISlider/RightArrow");
  Step(6);
  Shot("help_turning");
  Tap("UISlider/RightArrow");  // ignored while a page turns
  Step(30);
  EXPECT_EQ(Pager().CurrentNo(), 2);
  EXPECT_NE(Shown(), first);
  int lit = 0;
  // Counts the visible dots whose mark is on; dots that are not in use are inactive and left out.
  for (Node* dot : At("UISlider/Burette").Children()) lit += dot->IsActive() && dot->Find("on")->IsActive();
  EXPECT_EQ(lit, 1);
  // The limit lies between this and the next drag: 50 leaves the page as it is, 51 turns it. A
  // drag to the right goes back.
  Drag({50});
  EXPECT_EQ(Pager().CurrentNo(), 2);
  Drag({51});
  EXPECT_EQ(Pager().CurrentNo(), 1);
  Drag({60});
  EXPECT_EQ(Pager().CurrentNo(), 1) << "there is none before the first";
  // Each of the three steps would be enough by itself, but only the first turns the page, from 1
  // to 2.
  Drag({-60, -60, -60});
  EXPECT_EQ(Pager().CurrentNo(), 2) << "one drag turns one page";
}

TEST_F(SubtutorialTest, OnlyTheFirstClosingIsReported) {
  LogIn();
  EXPECT_FALSE(help->IsReadSubtutorial(SubtutorialKind::Home));
  Open(SubtutorialKind::Home);
  help->InvokeOnClose();
  help->InvokeOnClose();  // pressed twice
  // Closing takes some frames. Meanwhile the window still counts as displayed, though no longer as
  // shown, and a second press finds nothing to close.
  EXPECT_TRUE(help->IsDisp());
  EXPECT_FALSE(help->IsShow());
  ASSERT_TRUE(Until([&] { return help->IsReadSubtutorial(SubtutorialKind::Home); }));
  Step(20);
  EXPECT_FALSE(help->IsDisp());

  Open(SubtutorialKind::Home);
  Tap("SubtutorialObject/CloseButton");
  Step(40);
  EXPECT_FALSE(help->IsDisp());
  // One entry for three presses: the second came during the closing, and the third closed slides
  // that were already recorded as read.
  EXPECT_EQ(Calls(), "player/subtutorial ");
}

TEST_F(SubtutorialTest, TheReadListIsTheServersAndAFailedCallKeepsIt) {
  LogIn();
  ASSERT_TRUE(Run(help->ReadSubtutorialWWW(SubtutorialKind::Unit)));
  // A number stands for an event and is recorded under the name "Event_7".
  ASSERT_TRUE(Run(help->ReadSubtutorialWWW(7)));
  server.Break({LocalServer::Fault::AppStatus, 80001, "player/get_subtutorial"});
  for (int i = 0; i < 2; ++i) {
    ASSERT_TRUE(Run(help->GetSubtutorialWWW()));
    // The answer is an error, so the list from the earlier calls must stay and not be replaced by
    // an empty one.
    EXPECT_TRUE(help->IsReadSubtutorial(SubtutorialKind::Unit));
    EXPECT_TRUE(help->IsReadSubtutorial("Event_7"));
    EXPECT_FALSE(help->IsReadSubtutorial("unit"));
  }
}

TEST_F(SubtutorialTest, SlidesThatCannotBeDownloadedAreToldOfAndNoMore) {
  server.Break({.kind = LocalServer::Fault::Drop, .times = -1});
  Log::Taken();
  // Other isn't among the kinds that SetUp loads, so this has to go to the server. The task still
  // ends normally: the dialog tells of the failure, and neither an open window nor a log line is
  // left.
  EXPECT_TRUE(Run(help->Show(SubtutorialKind::Other)));
  EXPECT_TRUE(LoadingManager::Instance()->GetErrorModal()->IsShow());
  EXPECT_FALSE(help->IsDisp());
  EXPECT_EQ(Log::Taken(), "");
}

TEST_F(SubtutorialTest, AScreenWhoseSlidesAreLostTellsOfThatAlone) {
  GameHand::Open("NotificationSetting");  // it has the other menu's music and background
  Break("drop", -1);
  header->Start(Stack().Transition(TransitionScene::Create("Other")));
  ASSERT_TRUE(Until(HasError));
  Step(60);
  EXPECT_EQ(Top(), "Other");
  // The lost download has its own dialog; it must not also come out as an unexpected error.
  EXPECT_FALSE(Sees("予期せぬエラー"));
  EXPECT_EQ(Log::Taken(), "");
}

TEST_F(SubtutorialTest, TheHomeScreenLearnsWhatWasReadBefore) {
  header->Start(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("Home")));
  EXPECT_TRUE(Until([&] { return Calls().find("player/get_subtutorial") != std::string::npos; }));
}

TEST_F(SubtutorialTest, AMoveToAnotherSceneClosesItUnread) {
  help->Start(help->Show(SCENE::Present));
  Step(3);
  EXPECT_FALSE(help->IsDisp()) << "a scene without help";
  help->Start(help->Show(SCENE::Home));
  Step(4);
  EXPECT_TRUE(help->IsShowing());
  // The manager is passed in and not captured. The lambda is a temporary that is gone after this
  // statement, while a parameter is kept in the coroutine's frame for as long as the task runs.
  help->Start([](SubtutorialManager* manager) -> Task<> {
    co_await While([manager] { return manager->IsShowing(); });
    manager->HideWithoutReadProcess();
  }(help));
  Step(40);
  EXPECT_FALSE(help->IsDisp());
  EXPECT_EQ(Calls(), "");
}

TEST_F(SubtutorialTest, AWindowShownWhileItClosesStaysOpen) {
  Open(SubtutorialKind::Clan);
  help->HideWithoutReadProcess();
  // Stops in the middle of the closing, whose remaining steps must not hide the window that is
  // shown next.
  Step(3);
  int closed = 0;
  // There is just one picture, so neither arrow has a page to turn to.
  help->ShowEventOverview({Resources::FindSprite("bundles/SubTutorial/War/sub_war_1")}, [&] { ++closed; });
  Step(40);
  Shot("help_event");
  EXPECT_TRUE(help->IsShow());
  EXPECT_TRUE(At("SubtutorialCanvas/Overlay").Get<Image>()->IsEnabled());
  EXPECT_FALSE(At("UISlider/LeftArrow").Get<ButtonExtension>()->IsInteractable());
  EXPECT_FALSE(At("UISlider/RightArrow").Get<ButtonExtension>()->IsInteractable());
  help->InvokeOnClose();
  Step(40);
  EXPECT_EQ(closed, 1);
  EXPECT_FALSE(help->IsDisp());
  EXPECT_EQ(Calls(), "") << "the event's own screen reports it";
}

}  // namespace
}  // namespace Tessmoor::Rix
