/*
 * Checks the life of dialogs: showing and hiding over time, the stack that decides who gets the
 * back key, moves forward and back, and the scenes that own them. Dialogs from `Make` log "+name"
 * when a show has ended and "-name" when a hide has, so the log gives the order of events and
 * leaves out what was broken off. `Wait` steps at 60 frames a second and adds one frame, which
 * matters wherever a test looks into the middle of an animation.
 */
#include "app/Dialogs.h"
#include "app/ItemModalObject.h"
#include "app/ModalFlowHelper.h"
#include "app/NotifyModalObject.h"
#include "core/master/MasterDataManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"

namespace Tessmoor::Rix {
namespace {

using UI::ModalObject;
using State = ModalObject::State;
using Buttons = ModalObject::DefaultButtonsType;

class ModalTest : public Dialogs {};

TEST_F(ModalTest, ShowsAndHidesInRealTime) {
  ModalObject& dialog = Make("A");
  // World time stands still, yet the dialog must open and close all the same.
  app.GetWorld().SetTimeScale(0);
  Wait(0);
  dialog.SetShowEvent([&] { log += "show "; });
  dialog.Show();
  EXPECT_EQ(TakeLog(), "show ");
  Node& button = *dialog.Find("Buttons/OkButton");
  // Seven frames, in which the show has not ended; seven more complete it.
  Wait(0.1);
  EXPECT_EQ(dialog.state(), State::Showing);
  EXPECT_FALSE(TouchAt(PixelsOf(button).Center())->IsBelow(dialog.GetNode())) << "not while it grows";
  Wait(0.1);
  EXPECT_EQ(dialog.state(), State::Showed);
  EXPECT_EQ(TouchAt(PixelsOf(button).Center()), &button);
  dialog.Hide();
  Wait(0.11);
  EXPECT_EQ(dialog.state(), State::Hided);
  EXPECT_EQ(TakeLog(), "+A -A ");
  EXPECT_EQ(dialogs().StackModalCount(), 0);
}

TEST_F(ModalTest, ANewShowOrHideEndsTheOneUnderWay) {
  ModalObject& dialog = Make("A");
  dialog.Show();
  Wait(0.05);
  dialog.Hide();
  Wait(0.05);
  dialog.Show();
  Wait(0.3);
  // Neither the first show nor the hide reached its end, so of three calls only the last logs
  // anything.
  EXPECT_EQ(TakeLog(), "+A ") << "what was due at the other ends is not done";
  EXPECT_EQ(dialog.state(), State::Showed);
  EXPECT_EQ(dialog.GetNode().Scale().x, 1);
  EXPECT_TRUE(dialog.IsOnScreen());
  EXPECT_EQ(dialogs().StackModalCount(), 1);
  // An action at the end may begin anew as well.
  dialog.SetHideEndEvent([&] { dialog.Show(); });
  dialog.Hide();
  Wait(0.4);
  EXPECT_EQ(dialog.state(), State::Showed);
  EXPECT_EQ(dialogs().StackModalCount(), 1);
}

TEST_F(ModalTest, TheBackKeyPressesWhatCancels) {
  // Each row holds the buttons, their number and the index the back key presses. That follows the
  // cancelling button and not its place: 0 for `CancelOK`, 1 for `OKCancel`. `OK` alone has none,
  // so its log stays empty.
  const std::tuple<Buttons, size_t, std::string> cases[] = {
      {Buttons::OK, 1, ""},        {Buttons::Cancel, 1, "0"}, {Buttons::Close, 1, "0"}, {Buttons::CancelOK, 2, "0"},
      {Buttons::OKCancel, 2, "1"}, {Buttons::NoYes, 2, "0"},  {Buttons::YesNo, 2, "1"}};
  ModalObject& dialog = Make("A");
  dialog.SetDisplayCloseBtn(false).SetCloseEvent([&] { log += "close"; });
  for (const auto& [type, count, pressed] : cases) {
    dialog.SetDefaultButtons(type).SetButtonEvent({[&] { log += "0"; }, [&] { log += "1"; }, [&] { log += "2"; }});
    EXPECT_EQ(dialog.Find("Buttons")->ChildCount(), count);
    dialog.Show();
    TakeLog();
    // About 0.72 seconds, which is still too early for the back key; the 0.2 below brings it to
    // about 0.93, which is enough. The log is emptied on both sides of the wait, as ends of shows
    // write into it too.
    Wait(0.7);
    TakeLog();
    dialogs().BackKeyCloseEventForegroundModal();
    EXPECT_EQ(TakeLog(), "") << "too soon";
    Wait(0.2);
    EXPECT_EQ(dialogs().IsSetBackKeyCloseEventForegroundModal(), !pressed.empty());
    dialogs().BackKeyCloseEventForegroundModal();
    dialogs().CloseForegroundModal();
    EXPECT_EQ(TakeLog(), pressed) << "and without the small close button nothing else closes it";
  }
  dialog.SetDefaultButtons(Buttons::Cancel).SetButtonEvent({[&] { log += "0"; }}).SetButtonInteractable(0, false);
  dialogs().BackKeyCloseEventForegroundModal();
  EXPECT_EQ(TakeLog(), "") << "a button that is off";
  dialog.SetDisplayCloseBtn(true);
  // Starts the waiting time anew. After 0.6 seconds the manager still refuses to close, while the
  // small button already works.
  dialog.ResetShowStartTime();
  Wait(0.6);
  dialogs().CloseForegroundModal();
  EXPECT_EQ(TakeLog(), "");
  dialog.OnMiniCloseButton();
  EXPECT_EQ(TakeLog(), "close") << "the small button waits less";
}

TEST_F(ModalTest, TheBackKeyClosesWithoutAButtonWhereNoneStandsForIt) {
  ModalObject& dialog = Make("A");
  dialog.SetDisplayCloseBtn(false)
      .SetDefaultButtons(Buttons::OK)
      .SetButtonEvent({[&] { log += "accept"; }})
      .SetCloseEvent([&] { log += "close"; })
      .SetBackKeyEventIdx(1);
  dialog.Show();
  EXPECT_FALSE(dialogs().BackKeyCloseEventForegroundModal()) << "too soon";
  Wait(0.9);
  TakeLog();
  EXPECT_TRUE(dialogs().BackKeyCloseEventForegroundModal());
  EXPECT_EQ(TakeLog(), "close");
}

TEST_F(ModalTest, TheDarkGroundFollowsTheWindow) {
  ModalObject& dialog = Make("A");
  dialog.Show();
  // The screen's size is shared by the whole process, so it is put back when the test ends, for
  // the tests that follow.
  const Guard after([] { Screen::Set(960, 540); });
  // One window is wider and one taller than the usual shape, so the ground has to grow in each
  // direction.
  for (const Vec2 window : {Vec2{1300, 540}, Vec2{960, 800}}) {
    Screen::Set(int(window.x), int(window.y));
    Wait(0.3);
    const Rect dark = PixelsOf(*dialog.Find("OverlayImage"));
    EXPECT_TRUE(dark.x <= 0 && dark.y <= 0 && dark.x + dark.width >= window.x && dark.y + dark.height >= window.y);
  }
}

TEST_F(ModalTest, GoesForwardAndBack) {
  ModalObject &a = Make("A"), &b = Make("B"), &c = Make("C");
  Go(dialogs().ShowNext(&a));
  Wait(0.3);
  EXPECT_EQ(TakeLog(), "") << "there is none whose place it could take";
  a.Show();
  Wait(0.2);
  Go(dialogs().ShowNext(&b));
  Wait(0.3);
  Go(dialogs().ShowNext(&c));
  Wait(0.3);
  EXPECT_EQ(TakeLog(), "+A -A +B -B +C ");
  EXPECT_EQ(dialogs().StackModalCount(), 1) << "hidden ones take no back key";
  // Goes two back, from C to A. B is passed over without being shown, so it logs nothing.
  Go(dialogs().ShowPrev(2));
  Wait(0.3);
  EXPECT_EQ(TakeLog(), "-C +A ");
  Go(dialogs().ShowNext(&b));
  Wait(0.3);
  // The owner ends it: there is no way back from here, and nothing is left behind.
  b.Hide();
  Wait(0.2);
  TakeLog();
  // B was hidden by its owner and not by a move, so there is no current dialog for C to replace,
  // and the call does nothing, as at the start.
  Go(dialogs().ShowNext(&c));
  Wait(0.3);
  EXPECT_EQ(TakeLog(), "");
}

TEST_F(ModalTest, AFlowGoesOnAfterItsDialogWasClosed) {
  ModalObject &a = Make("A"), &b = Make("B");
  ModalFlowHelper& flow = Node::Make("Flow").Add<ModalFlowHelper>();
  // The flow starts with the step added first, 7, and not with the lowest number. The second
  // dialog given for 7 does not replace the first: going back to 7 shows A.
  flow.AddModal(7, &a).AddModal(2, &b).AddModal(7, &b);
  flow.StartFlowImpl();
  Wait(0.2);
  flow.ChangeFlow(2);
  Wait(0.3);
  EXPECT_EQ(TakeLog(), "+A -A +B ");
  b.Hide();
  Wait(0.2);
  // Unlike the manager's `ShowNext`, a flow can go on when none of its dialogs is open.
  flow.ChangeFlow(7);
  Wait(0.2);
  EXPECT_EQ(TakeLog(), "-B +A ");
}

TEST_F(ModalTest, TheNewestIsOnTopAndDestroyedOnesAreGone) {
  ModalObject &a = Make("A"), &b = Make("B"), &c = Make("C");
  for (ModalObject* dialog : {&a, &b}) dialog->Show();
  // Leaves B as the only open one. An order taken from the number of open dialogs could now give C
  // the same as B, so it must come from the highest in use.
  a.Hide();
  Wait(0.2);
  c.Show();
  EXPECT_GT(c.Order(), b.Order());
  // Destroyed while shown and without a hide; it must still leave the stack, which would otherwise
  // keep a dead dialog.
  Node::Destroy(&c.GetNode());
  EXPECT_EQ(dialogs().StackModalCount(), 1);
  dialogs().DestroySceneModal("None");
  EXPECT_EQ(dialogs().StackModalCount(), 0);
  dialogs().CloseForegroundModal();
  EXPECT_NE(dialogs().CreateSceneModal("A"), nullptr) << "its name is free again";
}

TEST_F(ModalTest, ACoveredSceneKeepsItsDialogs) {
  ModalObject &shown = Make("Shown"), &hidden = Make("Hidden");
  // Within a scene a name can be used once, and a second request gives null. For common dialogs
  // the same request gives the one that exists.
  EXPECT_EQ(dialogs().CreateSceneModal("Shown"), nullptr);
  EXPECT_EQ(dialogs().CreateCommonModal("Shared"), dialogs().CreateCommonModal("Shared"));
  shown.Show();
  Wait(0.2);
  dialogs().HideModalRoot("None");
  dialogs().CreateSceneModalRoot("Above");
  // The common root stays last among its siblings, also after a new scene root was added.
  EXPECT_EQ(dialogs().Root()->Children().back()->Name(), "Common");
  EXPECT_FALSE(shown.IsOnScreen());
  EXPECT_EQ(dialogs().StackModalCount(), 0);
  // Brings back what was shown before the scene was covered, and not the dialog that had never
  // been shown.
  dialogs().ShowModalRoot("None");
  EXPECT_TRUE(shown.IsOnScreen());
  EXPECT_FALSE(hidden.IsOnScreen());
  // The dialog now belongs to the other scene, so destroying its old one must spare it.
  dialogs().MoveParentScene(shown, "None", "Above");
  dialogs().DestroySceneModal("None");
  EXPECT_TRUE(dialogs().IsExistSceneModal("Above", "Shown"));
  EXPECT_TRUE(shown.IsOnScreen());
}

TEST_F(ModalTest, SmallestOnesHaveNoTitle) {
  ModalObject& dialog = Make("A");
  Image& title = *dialog.Find<Image>("TitleImage");
  dialog.SetDisplayTitle(true, "題");
  EXPECT_TRUE(title.IsEnabled());
  // The smallest size overrides the request for a title, even when that comes after the size.
  dialog.SetWindowSize(ModalObject::SizeType::DoubleSmall).SetDisplayTitle(true, "題");
  EXPECT_FALSE(title.IsEnabled());
  EXPECT_EQ(dialog.GetNode().Size(), Vec2(400, 240));
  dialog.SetWindowSize(ModalObject::SizeType::Free);
  EXPECT_EQ(dialog.GetNode().Size(), Vec2());
}

TEST_F(ModalTest, ContentsAndMessageReplaceEachOther) {
  ModalObject& dialog = Make("A");
  dialog.SetMessageText(true, "文");
  Node& content = Node::Make("Content");
  // The content takes the message's place. Setting the same node again must neither destroy it nor
  // add it twice.
  dialog.SetContents(content).SetContents(content);
  EXPECT_EQ(dialog.contents()->ChildCount(), 1);
  dialog.SetMessageText(true, "文");
  EXPECT_EQ(dialog.contents()->ChildCount(), 2);
}

TEST_F(ModalTest, ThePlainTextDialogRunsItsCloseActionOnce) {
  const auto show = [&](std::function<void()> close) {
    dialogs().ShowSimpleTextModal("題", "文", std::move(close), true, ModalObject::SizeType::Small);
    Wait(1);
    dialogs().CloseForegroundModal();
    Wait(0.2);
    EXPECT_EQ(dialogs().StackModalCount(), 0);
  };
  show([&] { log += "closed "; });
  // Without an action of its own, the second dialog must not run the one left from the first, so
  // the log holds one entry.
  show(nullptr);
  EXPECT_EQ(TakeLog(), "closed ");
}

TEST_F(ModalTest, AsksBeforeTheAppEnds) {
  dialogs().ShowAppDestoryConfirmModal();
  Wait(1);
  // Dismissing the question does not end the app; pressing its OK button does.
  dialogs().CloseForegroundModal();
  Wait(0.2);
  EXPECT_FALSE(dialogs().IsShowAppDestoryConfirmModal());
  EXPECT_FALSE(app.IsQuitting());
  Node::FindInWorld("AppDestoryConfirmModalConfirm/Buttons/OkButton")->Get<Button>()->Click();
  EXPECT_TRUE(app.IsQuitting());
}

TEST_F(ModalTest, ShowsAnItem) {
  Node::Make("Tables").Add<MasterDataManager>().FindTable("m_item")->ReadJson(
      R"([{"id":101000001,"name":"ギル","type":1,"description":"王国の貨幣"}])");
  Data::PlayerItem item;
  item.Init(1, 101000001, 1280);
  const Node& content = dialogs().ItemModal()->GetNode();
  for (const auto& [disp, label] :
       {std::pair(Modal::ItemModalObject::Disp::Get, "獲得数"), std::pair(Modal::ItemModalObject::Disp::None, "")}) {
    // The second round shows the dialog again while it is open, and the label of the first must
    // not remain.
    dialogs().ItemModal()->Show(item, disp);
    EXPECT_EQ(content.Find<Text>("Contents/Have/Label")->GetText(), label);
  }
  EXPECT_EQ(content.Find<Text>("Contents/Have/Text")->GetText(), "1280");
  EXPECT_EQ(content.Find<Text>("Contents/NameImage/Text")->GetText(), "ギル");
  EXPECT_TRUE(dialogs().ItemModal()->IsShow());
}

TEST_F(ModalTest, SomeNoticesOnlyLeadOn) {
  NotifyModalObject& notice = Node::Make("Notice").Add<NotifyModalObject>();
  notice.Init();
  for (const auto& [category, text, closes] :
       {std::tuple(1, "クランへ", false), std::tuple(2, "<size=15>無限ダンジョンへ</size>", false),
        std::tuple(1000, "OK", true)}) {
    // The same notice is set up anew in each round. The first two can't be closed from outside, so
    // it is still open when the next category replaces its text and button.
    notice.Setup({category, "文"});
    notice.Show();
    Wait(1);
    EXPECT_EQ(Node::FindInWorld("Notice/Buttons/CommonButton/ButtonText")->Get<Text>()->GetText(), text);
    EXPECT_EQ(dialogs().IsActiveCloseBtnForegroundModal(), closes);
    dialogs().CloseForegroundModal();
    Wait(0.2);
    EXPECT_EQ(notice.IsShow(), !closes);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
