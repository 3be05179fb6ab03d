// The moves between screens, and what becomes of those that go wrong.
#include <future>

#include "app/ModalManager.h"
#include "app/Screens.h"
#include "app/TouchManager.h"
#include "base/CoroutineSequence.h"
#include "core/definitions/RixDef.h"
#include "engine/Lockstep.h"
#include "engine/Worker.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix {
namespace {

// The helpers start a move on the screen that is on top at that moment and then let a second pass,
// enough for the overlay to come and go around an ordinary move.
class SceneStackTest : public ScreensTest {
 protected:
  static bool IsCovered() { return LoadingManager::Instance()->IsShow(); }
  void Replace(const char* name) {
    Screen().Start(Stack().Transition(TransitionScene::Create(name)));
    Seconds(1);
  }
  // An additive push leaves the screen below loaded, while a single one unloads it and keeps only
  // its place on the stack. hideBelow decides whether the screen below is told to hide, and to
  // show again on the way back.
  void Push(const char* name, LoadMode mode = LoadMode::Additive, bool hideBelow = true) {
    Screen().Start(Stack().PushTransition(TransitionScene::Create(name, mode)->SetPushHideForPopScene(hideBelow)));
    Seconds(1);
  }
  /// The way out that an unexpected error leaves.
  static void PressOnlyButton(CommonErrorModal& dialog) {
    for (Common::UI::CommonButton* button : dialog.GetNode().GetAllBelow<Common::UI::CommonButton>()) {
      button->button()->Click();
    }
  }
  void Pop() {
    Screen().Start(Stack().PopTransition());
    Seconds(1);
  }
};

// The stack shrinks from two screens to one although the new top has the old one's name. The
// second Unit.init shows that a fresh copy was loaded and the old one not just kept.
TEST_F(SceneStackTest, AReplaceLeavesOneScreenAlsoWhenItFollowsItself) {
  EXPECT_EQ(Open(), "Title 1: Title");
  Push("Unit");
  Calls();
  Screen().Start(Stack().Transition(TransitionScene::Create("Unit")));
  // Long enough for the overlay to be on its way, too short for the scenes to be exchanged.
  Seconds(0.17);
  EXPECT_TRUE(IsCovered());
  EXPECT_EQ(Open(), "Unit 2: Title Unit") << "not before the overlay is there";
  Seconds(1);
  EXPECT_EQ(Open(), "Unit 1: Unit");
  EXPECT_EQ(Calls(), "Unit.init ");
  EXPECT_FALSE(IsCovered());
}

TEST_F(SceneStackTest, APausedScreenCanBeLeft) {
  // With game time standing still, a move that waited by it would never come to an end.
  World::Get().SetTimeScale(0);
  Replace("Unit");
  EXPECT_EQ(Open(), "Unit 1: Unit");
  EXPECT_FALSE(IsCovered());
}

// The picture's decoding is held up behind a piece of work that waits for the gate. The move must
// stay under the overlay, with Unit not yet loaded, while frames go on being run.
TEST_F(SceneStackTest, AMoveWaitsForPicturesWhileFramesGoOn) {
  Lockstep::Get() = {.decodes = true};
  const Guard free([] { Lockstep::Get() = {}; });
  // If the ASSERT below leaves early, destroying the promise also ends the wait, as its shared
  // state becomes ready then.
  std::promise<void> gate;
  Engine::Detail::AddWork([opened = gate.get_future().share()] { opened.wait(); });
  std::string file;
  ASSERT_TRUE(Resources::Read("Sprites/Background/GachaHall.png", file));
  const auto picture = Texture::FromContent(file, "hall");
  Replace("Unit");
  EXPECT_TRUE(IsCovered());
  EXPECT_EQ(Scenes::Find("Unit"), nullptr);
  // The gate has to open first, for the work to be finished is waiting on it.
  gate.set_value();
  Lockstep::FinishWork();
  Seconds(1);
  EXPECT_EQ(Open(), "Unit 1: Unit");
}

TEST_F(SceneStackTest, ASharedDialogGoesWithTheScreenThatOpenedIt) {
  ModalManager& dialogs = *ModalManager::Instance();
  const std::function<void()> moves[] = {[&] { Pop(); }, [&] { Push("Gacha", LoadMode::Single); },
                                         [&] { Replace("Home"); }};
  // Each round starts from where the last move led: Title, Title again after the pop, then Gacha.
  for (const auto& move : moves) {
    Push("Unit");
    // The callback must not run when a move takes the dialog away, since leaving a screen isn't an
    // answer to its dialog.
    dialogs.ShowSimpleTextModal("", "文", [] { ADD_FAILURE(); }, true, UI::ModalObject::SizeType::Small);
    Seconds(1);
    move();
    EXPECT_EQ(dialogs.StackModalCount(), 0) << Open();
    // Nothing is left to close here. A dialog that was merely hidden from the count would give
    // itself away through its callback.
    dialogs.CloseForegroundModal();
  }
}

// Touches the dialog in each frame and never returns, so only the end of the screen that runs it
// can stop it.
Task<> KeepUsing(Ref<UI::ModalObject> dialog) {
  for (;; co_await NextFrame()) dialog->SetMessageText(true, "文");
}

// The move has to end the screen's tasks before its dialogs. In the other order KeepUsing would
// reach for a dialog that is gone, and the log would not stay empty.
TEST_F(SceneStackTest, AScreenHasItsDialogsForAsLongAsItsTasksRun) {
  const std::function<void()> moves[] = {[&] { Pop(); }, [&] { Replace("Home"); }};
  for (const auto& move : moves) {
    Push("Unit");
    UI::ModalObject& dialog = *ModalManager::Instance()->CreateSceneModal("Own");
    dialog.Init();
    Screen().Start(KeepUsing(&dialog));
    move();
    EXPECT_EQ(Log::Taken(), "") << Open();
  }
}

// Both screens are called Unit and both dialogs Own, so whatever is looked up by name must find
// what belongs to the new screen.
TEST_F(SceneStackTest, AScreenInThePlaceOfOneOfItsNameShowsItsOwnDialogs) {
  const auto canShow = [] {
    UI::ModalObject& dialog = *ModalManager::Instance()->CreateSceneModal("Own");
    dialog.Init();
    dialog.Show();
    return dialog.IsOnScreen();
  };
  Push("Unit", LoadMode::Single);
  EXPECT_TRUE(canShow());
  // Unlike an additive push of a screen that is open already, this one is carried out: the stack
  // grows to three while only the new Unit is loaded.
  Push("Unit", LoadMode::Single);
  EXPECT_EQ(Open(), "Unit 3: Unit");
  EXPECT_EQ(ModalManager::Instance()->StackModalCount(), 0) << "the old one's are gone";
  EXPECT_TRUE(canShow());
}

TEST_F(SceneStackTest, AnAdditiveScreenLiesOverTheOneBelow) {
  Push("Unit");
  EXPECT_EQ(Open(), "Unit 2: Title Unit");
  // The screen below is hidden before the new one is set up.
  EXPECT_EQ(Calls(), "Title.hide Unit.init ");
  Camera& camera = *Stack().NowSceneBase()->GetMainCamera();
  EXPECT_EQ(camera.depth, 12);
  const Node* hit = TouchAt({480, 270});
  ASSERT_NE(hit, nullptr);
  EXPECT_TRUE(hit->IsBelow(*camera.GetNode().ChildAt(0))) << "its catcher takes what its own parts let through";

  Push("Unit");
  EXPECT_EQ(Open(), "Unit 2: Title Unit") << "it is open already";
  Pop();
  EXPECT_EQ(Open(), "Title 1: Title");
  // There's no second Unit.init, so the repeated push above did nothing at all.
  EXPECT_EQ(Calls(), "Title.show Title.return ");
  EXPECT_EQ(Stack().PopSceneName(), SCENE::Unit);
  EXPECT_FALSE(IsCovered());

  Push("Unit", LoadMode::Additive, false);
  Pop();
  // Without the hide there's no show either, but the return is still reported.
  EXPECT_EQ(Calls(), "Unit.init Title.return ") << "it had not been hidden";
}

// Single pushes unload what lies below, so three places on the stack go with one loaded scene.
// Going back has to load the screen again, which is why init is written here and not return.
TEST_F(SceneStackTest, AScreenThatTookThePlaceOfAnotherBringsItBackAnew) {
  Push("Unit", LoadMode::Single);
  Push("Item", LoadMode::Single);
  EXPECT_EQ(Open(), "Item 3: Item");
  Calls();
  Pop();
  EXPECT_EQ(Open(), "Unit 2: Unit");
  Pop();
  EXPECT_EQ(Open(), "Title 1: Title");
  EXPECT_EQ(Calls(), "Unit.init Title.init ");
  Pop();
  EXPECT_EQ(Open(), "Home 1: Home") << "the way back from the last one";
}

// The requests are all started on Title's screen, which the first move unloads. The other two must
// be carried out all the same, in the order they were asked for.
TEST_F(SceneStackTest, MovesThatAreAskedForTogetherComeOneAfterAnother) {
  Component& screen = Screen();
  screen.Start(Stack().Transition(TransitionScene::Create("Home")));
  screen.Start(Stack().Transition(TransitionScene::Create("Party")));
  screen.Start(Stack().PushTransition(TransitionScene::Create("Unit", LoadMode::Additive)));
  Seconds(3);
  EXPECT_EQ(Calls(), "Home.init Party.init Party.hide Unit.init ");
  EXPECT_EQ(Open(), "Unit 2: Party Unit");
  // Both pops are asked for while two screens are open. The first leaves Party alone, and the
  // second, with nothing below it, goes to Home.
  Screen().Start(Stack().PopTransition());
  Screen().Start(Stack().PopTransition());
  Seconds(3);
  EXPECT_EQ(Open(), "Home 1: Home") << "the second one finds a single screen";
}

// Turns a sequence into a set-up task. The parameter lives in the coroutine's frame and keeps the
// sequence alive while it plays.
Task<> Play(Common::CoroutineSequence::Ptr sequence) { co_await sequence->Play(); }
// Fails a frame late, so the error comes out of a resumed task and not out of the call that
// started it.
Task<> Fail() {
  co_await NextFrame();
  throw std::runtime_error("broken");
}

TEST_F(SceneStackTest, ARefusedOrFailedMoveLeavesTheClientUsable) {
  Push("Unit");
  const auto broken = TransitionScene::Create("Home");
  // Runs before the scenes are exchanged, so the move fails when it has already been accepted.
  broken->BeforeTransitionEvent = Fail();
  // An unknown name is refused in both modes: the stack and the overlay stay as they were, and
  // each refusal leaves a line in the log.
  for (const auto& request :
       {TransitionScene::Create("Nowhere"), TransitionScene::Create("Nowhere", LoadMode::Additive)}) {
    Screen().Start(request->m_LoadSceneMode == LoadMode::Single ? Stack().Transition(request)
                                                                : Stack().PushTransition(request));
    Seconds(1);
    EXPECT_EQ(Open(), "Unit 2: Title Unit");
    EXPECT_FALSE(IsCovered());
    EXPECT_NE(Log::Taken(), "");
  }
  CommonErrorModal& dialog = *LoadingManager::Instance()->GetErrorModal();
  EXPECT_TRUE(dialog.IsShow());
  dialog.Hide();
  Seconds(1);
  // After the failure the overlay must be gone, or the dialog could not be reached; its button
  // then leads to Title from whatever was open.
  Screen().Start(Stack().Transition(broken));
  Seconds(1);
  EXPECT_TRUE(dialog.IsShow() && !IsCovered());
  PressOnlyButton(dialog);
  Seconds(1);
  EXPECT_EQ(Open(), "Title 1: Title");
  EXPECT_FALSE(dialog.IsShow() || IsCovered());
}

TEST_F(SceneStackTest, AFailedSetUpTakesTheOverlayAway) {
  // In the set-up itself, and in a part of it that runs as a task of its own.
  const std::function<Task<>(TestController&)> setups[] = {
      [](TestController&) { return Fail(); },
      [](TestController& c) { return Play(Common::CoroutineSequence::Create(&c)->Insert(0, Fail())); },
  };
  for (const auto& setup : setups) {
    TestController::s_Setup = setup;
    Replace("Home");
    // The screen itself stays open; only its set-up was lost.
    EXPECT_EQ(Open(), "Home 1: Home");
    EXPECT_FALSE(IsCovered());
    EXPECT_TRUE(LoadingManager::Instance()->GetErrorModal()->IsShow());
    LoadingManager::Instance()->GetErrorModal()->Hide();
    Seconds(1);
  }
}

TEST_F(SceneStackTest, ASceneThatCannotBeReadLeavesAWayOut) {
  // Keeps a copy of the fixture's reader for the other names. Calling through the member instead
  // would end up in this function again.
  app.GetWorld().openScene = [open = app.GetWorld().openScene](const std::string& name, std::vector<Node*>& roots) {
    return name != "Party" && open(name, roots);
  };
  CommonErrorModal& dialog = *LoadingManager::Instance()->GetErrorModal();
  for (const LoadMode mode : {LoadMode::Single, LoadMode::Additive}) {
    Push("Party", mode);
    EXPECT_TRUE(dialog.IsShow() && !IsCovered());
    PressOnlyButton(dialog);
    Seconds(2);
    EXPECT_EQ(Open(), "Title 1: Title");
    EXPECT_FALSE(dialog.IsShow() || IsCovered());
  }
}

/// What a screen does whose state machine can't go on.
struct Broken : Component {
  void OnLateFrame() override { CommonErrorModal::ShowUnexpectedError(); }
};

TEST_F(SceneStackTest, AScreenThatFailsInEveryFrameIsLeftWithOneTap) {
  Push("Unit");
  // Sits on Unit's own node, so it goes on raising the error until Unit is unloaded.
  Screen().GetNode().Add<Broken>();
  Seconds(1);
  CommonErrorModal& dialog = *LoadingManager::Instance()->GetErrorModal();
  EXPECT_TRUE(dialog.IsShow());
  // The dialog is asked for again in the frames after this press, until the move has unloaded
  // Unit. Those calls must neither stop the move nor bring the dialog up on Title.
  PressOnlyButton(dialog);
  Seconds(2);
  EXPECT_EQ(Open(), "Title 1: Title");
  EXPECT_FALSE(dialog.IsShow() || IsCovered());
}

TEST_F(SceneStackTest, ASecondCopyOfAManagerEndsItself) {
  // The copy is marked as destroyed by the time Instantiate returns, and the manager that was
  // there first keeps its stack.
  Node& copy = Node::Instantiate(*Resources::Template("Prefabs/Common/Manager/TransitionSceneManager"));
  EXPECT_TRUE(copy.IsDestroyed());
  EXPECT_EQ(Open(), "Title 1: Title");
}

/// A set-up whose call has failed: the dialog has a way to the title and a button that closes it.
class NoAnswerTest : public SceneStackTest {
 protected:
  static CommonErrorModal& Dialog() { return *LoadingManager::Instance()->GetErrorModal(); }
  // Waits until the dialog is gone and then asks for a value that isn't there, which ends the
  // set-up at that point. Reaching the last line would mean that a screen was built without its
  // data; Choose checks that this never happens.
  static Task<> Fail(TestController&) {
    using namespace RixDef::ErrorModal;
    Dialog().Setup().ViewButton(kButtonPatternTitle | kButtonPatternClose, "").Show(nullptr, 1);
    co_await While([] { return Dialog().IsShow(); });
    Need(std::optional<int>());
    s_Calls += "built ";
  }
  // Presses the button with this label and gives the move that follows two seconds. Whatever was
  // chosen, neither the overlay nor a touch block may be left behind.
  void Choose(const std::string& label) {
    for (Common::UI::CommonButton* button : Dialog().GetNode().GetAllBelow<Common::UI::CommonButton>()) {
      if (button->text() == label) button->button()->Click();
    }
    Seconds(2);
    EXPECT_FALSE(IsCovered());
    EXPECT_TRUE(TouchManager::Instance()->IsTouchEnable());
    EXPECT_EQ(Calls().find("built"), std::string::npos);
  }
};

TEST_F(NoAnswerTest, APushedScreenGoesBackOnceTheDialogIsClosed) {
  TestController::s_Setup = Fail;
  Push("Unit");
  // The screen is on the stack before its set-up has finished, so the way back is an ordinary pop.
  EXPECT_EQ(Open(), "Unit 2: Title Unit");
  Choose("閉じる");
  EXPECT_EQ(Open(), "Title 1: Title");
  EXPECT_FALSE(Dialog().IsShow());
}

// A failed Unit without a screen below it goes to Home. When Home itself fails there is no such
// place left, so closing the dialog leads to one that offers the title.
TEST_F(NoAnswerTest, ASingleScreenGoesHomeAndHomeOffersTheTitle) {
  Replace("Home");
  TestController::s_Setup = Fail;
  Replace("Unit");
  Choose("閉じる");
  EXPECT_EQ(Open(), "Home 1: Home");
  EXPECT_FALSE(Dialog().IsShow());

  // Set again, because the Unit above has used up the first one.
  TestController::s_Setup = Fail;
  Replace("Home");
  Choose("閉じる");
  ASSERT_TRUE(Dialog().IsShow());
  Choose("タイトルへ");
  EXPECT_EQ(Open(), "Title 1: Title");
}

/// The call's failure reaches the set-up this many frames after the choice.
Task<> FailLate(int frames) {
  CommonErrorModal::Tell("error");
  // Counting starts when the dialog begins to leave, which is when the choice has been made.
  co_await Until([] { return LoadingManager::Instance()->GetErrorModal()->IsLeaving(); });
  while (frames--) co_await NextFrame();
  Need(false);
}

// The failure arrives 0 to 3 frames after the choice, around the start of the move to Title. In
// none of these cases may the usual way back from a failed push undo that move or raise the dialog
// again.
TEST_F(NoAnswerTest, WhoChoseTheTitleStaysThere) {
  for (int frames = 0; frames < 4; ++frames) {
    Replace("Home");
    TestController::s_Setup = [frames](TestController&) { return FailLate(frames); };
    Push("Unit");
    Choose("タイトルへ");
    EXPECT_EQ(Open(), "Title 1: Title") << frames;
    EXPECT_FALSE(Dialog().IsShow()) << frames;
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
