// Taps, canvases, toggles and layout without a window.
#include "engine/App.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace Engine {
namespace {

// Each handler runs Button's own code first and then appends one word, so the log shows the order
// of the calls while the button still behaves as usual. log must be set before the first event, as
// Write goes straight through the pointer.
struct Recorder : Button {
  std::string* log = nullptr;
  void Write(const char* what) { *log += what; }
  void OnPress(const PointerEvent& e) override { Button::OnPress(e), Write("down "); }
  void OnRelease(const PointerEvent& e) override { Button::OnRelease(e), Write("up "); }
  void OnLeave(const PointerEvent& e) override { Button::OnLeave(e), Write("leave "); }
  void OnTap(const PointerEvent& e) override { Button::OnTap(e), Write("tap "); }
};

// Takes drags but has no press handlers, so a button beneath it still gets the press. It needs its
// log set before a drag, like Recorder.
struct Dragged : Component, IDraggable {
  std::string* log = nullptr;
  void OnDragBegin(const PointerEvent&) override { *log += "begin "; }
  void OnDragEnd(const PointerEvent&) override { *log += "end "; }
};

class UiTest : public testing::Test {
 protected:
  // Must stay above camera: members are made in the order of their declaration, and the nodes
  // below are to be made while an App exists.
  App app;
  std::string log;
  Node& camera = Node::Make("Camera");
  Node* canvas = nullptr;

  // The canvas hangs on the camera, and one frame passes before a test's own body begins.
  UiTest() {
    camera.Add<Camera>();
    canvas = &Sheet("Canvas", &camera);
    app.Step(0.1);
  }
  static Node& Sheet(const std::string& name, Node* parent) {
    Node& node = Node::Make(name, parent);
    node.Add<Canvas>();
    return node;
  }
  // The Image is what a finger hits; without an enabled one a tap goes through to what lies
  // behind. The default size and place cover the middle of the screen, so Finger(kind, {}) meets
  // the button.
  Recorder& MakeButton(Node* parent, Vec2 position = {}, Vec2 size = {100, 100}) {
    Node& node = Node::Make("Button", parent);
    node.SetSize(size);
    node.SetPosition(position);
    node.Add<Image>();
    Recorder& button = node.Add<Recorder>();
    button.log = &log;
    return button;
  }
  /// From the middle of the screen, in layout units.
  void Finger(RawInput::Kind kind, Vec2 at, int finger = 0) {
    // {0, 0} becomes (480, 270). Each call is a frame of its own, so a Down and an Up sent this
    // way never fall into the same frame.
    Input::Feed({kind, finger, at.x + 480, at.y + 270, {}});
    app.Step(0.1);
  }
  // Empties the log as it reads it, so each check sees just what came since the one before.
  std::string Taken() { return std::exchange(log, {}); }
};

TEST_F(UiTest, APressAlwaysEndsAndOnlyATapClicks) {
  Recorder& button = MakeButton(canvas);
  Finger(RawInput::Down, {});
  Finger(RawInput::Up, {});
  EXPECT_EQ(Taken(), "down up tap ");
  Finger(RawInput::Down, {});
  // The button reaches 50 to each side, so 200 is well outside: it is left, still gets its
  // release, but no tap.
  Finger(RawInput::Move, {200, 0});
  Finger(RawInput::Up, {200, 0});
  EXPECT_EQ(Taken(), "down leave up ");
  Finger(RawInput::Down, {});
  // Switched off under the finger, the button gets "leave" in the next frame but no "up". The
  // release that follows writes nothing, which is why the next log begins with "down".
  button.SetActive(false);
  app.Step(0.1);
  EXPECT_EQ(Taken(), "down leave ");
  Finger(RawInput::Up, {});
  button.SetActive(true);
  Finger(RawInput::Down, {});
  // A cancelled touch ends the press as a release does, but without a tap.
  Finger(RawInput::Cancel, {});
  EXPECT_EQ(Taken(), "down up ");
}

TEST_F(UiTest, ATapShorterThanAFrameShowsBothPhases) {
  // Both events are fed before a single step. The touch must still show Began for one frame and
  // Ended for the next, or code that looks at the phases would miss the press.
  Input::Feed({RawInput::Down, 0, 5, 5, {}});
  Input::Feed({RawInput::Up, 0, 5, 5, {}});
  app.Step(0.1);
  ASSERT_EQ(Input::Touches().size(), 1u);
  EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Began);
  app.Step(0.1);
  ASSERT_EQ(Input::Touches().size(), 1u);
  EXPECT_EQ(Input::Touches()[0].phase, TouchPhase::Ended);
  app.Step(0.1);
  EXPECT_TRUE(Input::Touches().empty());
}

TEST_F(UiTest, ADragGoesToTheNextTakerAboveAndCancelsTheClick) {
  Node& list = Node::Make("List", canvas);
  // The drag handler sits on the parent and the button on its child: the press goes to the child,
  // the drag to the next node above that takes one.
  Dragged& dragged = list.Add<Dragged>();
  dragged.log = &log;
  MakeButton(&list);
  Finger(RawInput::Down, {});
  // 9 units are not yet a drag; 20 are. The button then gets its "up" before the list's "begin",
  // and no tap follows when the finger lifts.
  Finger(RawInput::Move, {0, 9});
  EXPECT_EQ(Taken(), "down ");
  Finger(RawInput::Move, {0, 20});
  EXPECT_EQ(Taken(), "up begin ");
  Finger(RawInput::Up, {0, 20});
  EXPECT_EQ(Taken(), "end ");
}

struct TapCase {
  const char* name;
  // Makes the change to be tested. A case doesn't have to use both nodes.
  std::function<void(Node& front, Node& canvas)> change;
  // True if the front button is still hit; false if the tap must fall through to the one behind
  // it.
  bool frontTaken;
};

TEST_F(UiTest, WhatIsDrawnLastIsTappedFirstAndOnlySwitchesMatter) {
  MakeButton(canvas);
  Node& front = Sheet("Front", canvas);
  front.SetSize({300, 300});
  Node& cover = MakeButton(&front).GetNode();
  // The order matters. Both alphas stay at 0 for the later cases, which does no harm because
  // transparency doesn't stop a tap. The sorting case comes last because the loop doesn't undo it.
  const TapCase cases[] = {
      {"transparent", [&](Node&, Node&) { cover.Get<Image>()->SetAlpha(0); }, true},
      {"group alpha 0", [](Node& f, Node&) { f.GetOrAdd<CanvasGroup>().alpha = 0; }, true},
      {"group lets taps through", [](Node& f, Node&) { f.GetOrAdd<CanvasGroup>().blocksTaps = false; }, false},
      {"graphic off", [&](Node&, Node&) { cover.Get<Image>()->SetEnabled(false); }, false},
      {"canvas off", [](Node& f, Node&) { f.Get<Canvas>()->SetEnabled(false); }, false},
      {"receiver off", [](Node& f, Node&) { f.Get<Canvas>()->takesTaps = false; }, false},
      {"scale 0", [](Node& f, Node&) { f.SetScale(0); }, false},
      {"own sorting behind",
       [](Node& f, Node&) { f.Get<Canvas>()->ownSorting = true, f.Get<Canvas>()->sortingLayer = std::string("Back"); },
       false},
  };
  for (const TapCase& c : cases) {
    c.change(front, *canvas);
    // No frame is stepped after the change, so a switch has to count at once. The point is in
    // screen units: the middle, where both buttons lie.
    Node* hit = TouchAt({480, 270});
    ASSERT_NE(hit, nullptr) << c.name;
    EXPECT_EQ(hit == &cover, c.frontTaken) << c.name;
    // Puts back the switches that would hide the front button from the next case.
    cover.Get<Image>()->SetEnabled(true);
    front.Get<Canvas>()->SetEnabled(true);
    front.Get<Canvas>()->takesTaps = true;
    front.GetOrAdd<CanvasGroup>().blocksTaps = true;
    front.SetScale(1);
  }
}

TEST_F(UiTest, DeeperCamerasLieOnTopAndOfEqualOnesTheLaterMade) {
  auto make = [](const char* name, float depth) {
    Node& node = Node::Make(name);
    node.Add<Camera>().depth = depth;
    Sheet(name, &node);
  };
  // Made first though it lies highest, so that the order found below can't come from the order of
  // making alone.
  make("High", 5);
  make("EqualFirst", 2);
  make("EqualLast", 2);
  std::string order;
  // The sheets come from the bottom to the top: the fixture's own canvas, the two of depth 2 as
  // they were made, then depth 5.
  for (const auto& sheet : Canvas::Sheets()) order += sheet.canvas->NodeName() + " ";
  EXPECT_EQ(order, "Canvas EqualFirst EqualLast High ");
  // A sheet leaves the list with its camera, without a frame in between: four become three.
  Node::FindInWorld("High")->Get<Camera>()->SetEnabled(false);
  EXPECT_EQ(Canvas::Sheets().size(), 3u);
}

TEST_F(UiTest, InAToggleGroupAllValuesAreSetBeforeAnyReport) {
  Node& group = Node::Make("Group", canvas);
  ToggleGroup& toggles = group.Add<ToggleGroup>();
  Toggle* all[3];
  auto which = [&] { return std::find(all, all + 3, toggles.On()) - all; };  // 3: none
  for (int i = 0; i < 3; ++i) {
    all[i] = &Node::Make("T", &group).Add<Toggle>();
    all[i]->group = &toggles;
    // Writes who reports, on or off, and which toggle the group names at that moment. "0-1" means
    // that toggle 0 went off when the group already named 1; a "0-0" or "0-3" there would show a
    // half-made change.
    all[i]->onChange.Add(
        [&, i](bool on) { log += std::to_string(i) + (on ? "+" : "-") + std::to_string(which()) + " "; });
  }
  all[0]->Set(true);
  all[1]->Set(true);
  EXPECT_EQ(Taken(), "0+0 0-1 1+1 ");
  all[1]->OnTap({});  // a tap on the one that is on
  all[1]->Set(true);
  EXPECT_EQ(Taken(), "");
  // The one that was on reports, and by then the group names none, hence the 3. The other two were
  // off already and stay silent.
  toggles.SetAllOff();
  EXPECT_EQ(Taken(), "1-3 ");
}

/// 200 x 100 units in the middle of the screen, with rows (or columns) of 40 that are buttons.
class ListTest : public UiTest {
 protected:
  Node* list = nullptr;
  Node* content = nullptr;
  ScrollView* view = nullptr;

  // Builds List, Viewport and Content inside one another and replaces the list of an earlier call.
  // With lies the list runs to the right instead of down.
  void Make(int rows, bool lies = false) {
    Node::Destroy(list);
    list = &Node::Make("List", canvas);
    list->SetSize({200, 100});
    Node& port = Node::Make("Viewport", list);
    port.SetAnchors({0, 0}, {1, 1});
    port.Add<Image>();
    content = &Node::Make("Content", &port);
    // An upright content spans the view's width and hangs from its top edge; a lying one spans the
    // height and starts at the left. With the pivot on that same edge its position is 0 at the
    // start, which Way relies on.
    content->SetAnchors({0, lies ? 0.0f : 1.0f}, {lies ? 0.0f : 1.0f, 1});
    content->SetPivot({lies ? 0 : 0.5f, lies ? 0.5f : 1});
    if (lies) {
      content->Add<Row>();
    } else {
      content->Add<Column>();
    }
    // Fits the content along the list, so ten rows of 40 make 400. Across it the anchors decide,
    // so that axis is switched off.
    FitContent& fit = content->Add<FitContent>();
    (lies ? fit.vertical : fit.horizontal) = false;
    view = &list->Add<ScrollView>();
    view->horizontal = lies;
    view->vertical = !lies;
    Fill(rows, lies);
    app.Step(0.1);
  }
  // Counts on Destroy taking the child out of its parent at once; otherwise the loop would not
  // end. It steps no frame, so the caller must do so before reading sizes or places.
  void Fill(int rows, bool lies = false) {
    while (content->ChildCount() > 0) Node::Destroy(content->ChildAt(0));
    while (rows--) MakeButton(content, {}, lies ? Vec2{40, 100} : Vec2{200, 40});
  }
  /// How far the list has gone on.
  float Way() const { return view->vertical ? content->Position().y : -content->Position().x; }
  // Runs frames of a sixtieth: 0.15 seconds are 9. Rounding keeps a product just below a whole
  // number from losing a frame.
  void Step(double seconds) {
    for (int left = static_cast<int>(std::lround(seconds * 60)); left > 0; --left) app.Step(1.0 / 60);
  }
  // Like Finger, but in a short frame, since the speed of a drag decides how far a list rolls on.
  void Put(RawInput::Kind kind, Vec2 at) {
    Input::Feed({kind, 0, at.x + 480, at.y + 270, {}});
    app.Step(1.0 / 60);
  }
  /// In six frames; the first 10 units only show that it is a drag.
  void Drag(Vec2 from, Vec2 way) {
    // Leaves the finger down, so a test chooses when to let go. For {0, 90} the moves stand at 15,
    // 30 and so on up to 90, and the list follows by 80.
    Put(RawInput::Down, from);
    for (int i = 1; i <= 6; ++i) Put(RawInput::Move, from + way * (static_cast<float>(i) / 6));
  }
};

TEST_F(ListTest, AScrolledListKeepsItsPlaceWhileItsRowsAreMadeAnew) {
  Make(10);
  view->onScroll.Add([&](Vec2 at) { log += std::to_string(std::lround(at.y * 100)) + " "; });
  EXPECT_EQ(view->GetPosition().y, 1);
  // The position is 1 at the top and 0 at the bottom. It can be read back at once, but onScroll
  // waits for the next frame.
  view->SetVertical(0);
  EXPECT_EQ(view->GetPosition().y, 0);
  EXPECT_EQ(Taken(), "");
  app.Step(0.1);
  EXPECT_EQ(Taken(), "0 ") << "after the layout of the same frame";
  view->SetVertical(0.5f);
  app.Step(0.1);
  Taken();
  // All rows are destroyed and made again before one layout. The list must not jump to the top,
  // nor report a scroll that nobody made.
  Fill(10);
  app.Step(0.1);
  EXPECT_EQ(view->GetPosition().y, 0.5f);
  EXPECT_EQ(Taken(), "");
  // Two rows are 80 high in a view of 100, so there is nothing to scroll and the position is that
  // of the top.
  Fill(2);
  app.Step(0.1);
  EXPECT_EQ(view->GetPosition().y, 1) << "a list that fits";
}

TEST_F(ListTest, AListAtItsEndFillsAViewThatGrows) {
  Make(10);
  view->SetVertical(0);
  app.Step(0.1);
  // 400 of rows less the view's 100. With a view of 260 the end lies at 140, and with 500 it can't
  // go below 0.
  EXPECT_EQ(Way(), 300);
  list->SetSize({200, 260});
  app.Step(0.1);
  EXPECT_EQ(Way(), 140);
  list->SetSize({200, 500});
  app.Step(0.1);
  EXPECT_EQ(Way(), 0) << "all rows fit";
}

TEST_F(ListTest, AListStaysWhereARestingFingerLetsItGo) {
  Make(100);
  Drag({}, {0, 90});
  EXPECT_NEAR(Way(), 80, 0.1);
  // Nine frames without a move use up the drag's speed, so the release doesn't set the list
  // rolling.
  Step(0.15);
  Put(RawInput::Up, {0, 90});
  Step(1);
  EXPECT_NEAR(Way(), 80, 0.1);
}

TEST_F(ListTest, AFlickedListRollsOnUntilAPressStopsItWhichTapsNoRow) {
  Make(100);
  Drag({}, {0, 90});
  // Let go in the frame after the last move, the list keeps its speed: from 80 it gets beyond 200
  // within 0.3 seconds.
  Put(RawInput::Up, {0, 90});
  Step(0.3);
  const float rolled = Way();
  EXPECT_GT(rolled, 200);
  Taken();
  // This press stops the rolling list and is kept from the row beneath, so the log stays empty.
  // Once the list rests, the same press and release are a tap again.
  Put(RawInput::Down, {});
  Step(0.3);
  Put(RawInput::Up, {});
  Step(0.3);
  EXPECT_NEAR(Way(), rolled, 25) << "a frame's way";
  EXPECT_EQ(Taken(), "");
  Put(RawInput::Down, {});
  Put(RawInput::Up, {});
  EXPECT_EQ(Taken(), "down up tap ") << "one at rest";
}

TEST_F(ListTest, BeyondItsEndAListGivesWayALittleAndTheWayBackIsFollowedAtOnce) {
  Make(100);
  // After the first 10 units the finger is 390 past the start, but the list gives way by just 20
  // to 60.
  Drag({}, {0, -400});
  const float pulled = Way();
  EXPECT_LT(pulled, -20);
  EXPECT_GT(pulled, -60);
  // 10 units back move the list by the full 10, not by the small share it gave on the way out.
  Put(RawInput::Move, {0, -390});
  EXPECT_NEAR(Way(), pulled + 10, 0.1);
  Put(RawInput::Move, {0, -400});
  Put(RawInput::Up, {0, -400});
  // Five long frames must bring it home as well; a spring that overshoots with a long step would
  // fail here.
  for (int i = 0; i < 5; ++i) app.Step(0.1);  // a slow machine
  EXPECT_NEAR(Way(), 0, 0.1);

  // 100 rows in a view of 100 leave a way of 3900, so 0.02 stands at 3822. The flick carries the
  // list 5 to 60 past the end before it comes back.
  view->SetVertical(0.02f);
  Drag({}, {0, 90});
  Put(RawInput::Up, {0, 90});
  float most = 0;
  for (int i = 0; i < 60; ++i) {
    app.Step(1.0 / 60);
    most = std::max(most, Way());
  }
  EXPECT_GT(most, 3905) << "it is felt";
  EXPECT_LT(most, 3960);
  EXPECT_NEAR(Way(), 3900, 0.1);
}

TEST_F(ListTest, APictureThatMovesBothWaysEndsAtItsEdge) {
  Make(100);
  // With both directions on, the list doesn't give way at its edge: pulled down from the top, it
  // stays at exactly 0.
  view->horizontal = true;
  Drag({}, {0, -90});
  EXPECT_EQ(Way(), 0);
}

TEST_F(ListTest, AListThatFitsDoesNotMove) {
  Make(2);
  Drag({}, {0, 90});
  EXPECT_NEAR(Way(), 0, 0.1);
}

TEST_F(ListTest, TheWheelMovesAListByARowAlsoWhenItLiesOnItsSide) {
  for (const bool lies : {false, true}) {
    Make(20, lies);
    const auto turn = [&](float steps) {
      // The wheel event carries its steps in y and no place, so the pointer must be moved over the
      // list first.
      Put(RawInput::Move, {});
      Input::Feed({RawInput::Wheel, 0, 0, steps, {}});
      Step(0.5);
    };
    // A step is one row of 40: 40, then 80 more to 120. Five steps back would be 200, but the list
    // stops at its start. A lying list obeys the same upright wheel.
    turn(-1);
    EXPECT_NEAR(Way(), 40, 0.1) << lies;
    turn(-2);
    EXPECT_NEAR(Way(), 120, 0.1) << lies;
    turn(5);
    EXPECT_NEAR(Way(), 0, 0.1) << lies;
  }
}

TEST_F(UiTest, AnEditTakesWhatItsFieldAllowsAndEndsOnce) {
  Node& node = Node::Make("Field", canvas);
  node.SetSize({100, 100});
  Text& label = Node::Make("Text", &node).Add<Text>();
  node.Add<Image>();
  InputField& field = node.Add<InputField>();
  field.onChange.Add([&](const std::string& text) { log += text + " "; });
  field.onEditEnd.Add([&](const std::string& text) { log += "end:" + text + " "; });
  auto type = [&](RawInput::Kind kind, const char* text) {
    Input::Feed({kind, 0, 0, 0, text});
    app.Step(0.1);
  };
  // Counts signs, not bytes: of the four typed below, three stay.
  field.limit = 3;
  Finger(RawInput::Down, {});
  Finger(RawInput::Up, {});
  type(RawInput::Composition, "つき");
  EXPECT_EQ(Taken(), "") << "composed letters don't count yet";
  type(RawInput::Text, "月夜の歌");
  EXPECT_EQ(Taken(), "月夜の ");
  EXPECT_EQ(label.GetText(), "月夜の");
  // Back ends the edit and is used up by it, so the rest of the game doesn't see it in this frame.
  type(RawInput::Back, "");
  EXPECT_FALSE(Input::IsBackPressed());
  EXPECT_EQ(Taken(), "end:月夜の ");
  // These two bytes are never valid UTF-8; each one becomes a replacement sign of its own.
  field.SetText("a\xC0\xAF");
  EXPECT_EQ(label.GetText(), "a\uFFFD\uFFFD") << "damaged bytes are seen";
  Taken();
  field.kind = InputField::Kind::Digits;
  field.SetText("");
  field.StartEdit();
  type(RawInput::Text, "a1-2");
  field.kind = InputField::Kind::Password;
  type(RawInput::Text, "x");
  EXPECT_EQ(label.GetText(), "●●●");
  Finger(RawInput::Down, {300, 0});
  Finger(RawInput::Up, {300, 0});
  // The leading space is SetText("") reporting an empty text. Of "a1-2" the digits stay, then
  // Password lets the x in, and the press beside the field ends the edit once.
  EXPECT_EQ(Taken(), " 12 12x end:12x ");

  // Selects "abc", presses the key and types x. Where the selection is still there or was removed,
  // x stands alone; Left and Right drop it and put the caret at that end.
  const auto afterSelectingAll = [&](const char* key) {
    field.SetText("abc");
    field.StartEdit();
    type(RawInput::Key, "SelectAll");
    type(RawInput::Key, key);
    // "xabc" needs room for four; with the limit of 3 from above the x would be refused.
    field.limit = 4;
    type(RawInput::Text, "x");
    type(RawInput::Key, "Return");
    return field.GetText();
  };
  EXPECT_EQ(afterSelectingAll("SelectAll"), "x");
  EXPECT_EQ(afterSelectingAll("Backspace"), "x");
  EXPECT_EQ(afterSelectingAll("Cut"), "x");
  EXPECT_EQ(afterSelectingAll("Left"), "xabc");
  EXPECT_EQ(afterSelectingAll("Right"), "abcx");
}

TEST_F(UiTest, ATapPutsTheCaretAndTabGoesOnToTheNextField) {
  InputField* fields[3];
  for (int i = 0; i < 3; ++i) {
    Node& node = Node::Make("Field", canvas);
    node.SetSize({300, 40});
    node.SetPosition({0, 100.0f - 100.0f * static_cast<float>(i)});
    node.Add<Image>();
    Text& label = Node::Make("Text", &node).Add<Text>();
    label.GetNode().SetAnchors({0, 0}, {1, 1});
    // The text starts at the field's left edge, x = -150, which the taps below count from.
    label.align = TextAlign::MiddleLeft;
    fields[i] = &node.Add<InputField>();
  }
  const auto type = [&](RawInput::Kind kind, const char* text) {
    Input::Feed({kind, 0, 0, 0, text});
    app.Step(0.1);
  };
  const auto tap = [&](Vec2 at) { Finger(RawInput::Down, at), Finger(RawInput::Up, at); };
  fields[0]->SetText("月夜の歌");  // each sign is as wide as high: 18
  // 37 from the edge is just past the second sign, which ends at 36, so the A goes between 夜 and
  // の. The next two taps go before the first sign and behind the last one.
  tap({-150 + 37, 100});
  type(RawInput::Text, "A");
  tap({-149, 100});
  type(RawInput::Text, "B");
  tap({100, 100});
  type(RawInput::Text, "C");
  // Down, Up and the letter all arrive in one frame. The caret must move before the D is put in,
  // or it would follow the C.
  for (RawInput::Kind kind : {RawInput::Down, RawInput::Up}) Input::Feed({kind, 0, 480 - 149, 270 + 100, {}});
  type(RawInput::Text, "D");
  app.Step(0.1);
  app.Step(0.1);
  EXPECT_EQ(fields[0]->GetText(), "DB月夜Aの歌C") << "the last came in one frame";

  // Tab passes over a field that can't be used, from the first to the third.
  fields[1]->SetInteractable(false);
  type(RawInput::Key, "Tab");
  type(RawInput::Text, "next");
  EXPECT_EQ(fields[2]->GetText(), "next");
  type(RawInput::Key, "Tab");
  EXPECT_TRUE(fields[0]->IsEditing()) << "after the last the first";
  fields[0]->lines = true;
  fields[0]->SetText("月夜\n歌声\n");
  // The caret starts on the empty third line. Up leads to the start of 歌声 for the U, Up again to
  // behind 月 for the V, and Down to behind 歌 for the W.
  fields[0]->StartEdit();
  type(RawInput::Key, "Up");
  type(RawInput::Text, "U");
  type(RawInput::Key, "Up");
  type(RawInput::Text, "V");
  type(RawInput::Key, "Down");
  type(RawInput::Text, "W");
  EXPECT_EQ(fields[0]->GetText(), "月V夜\nU歌W声\n");
  // With the second field switched off and the third out of a finger's reach, Tab has nowhere to
  // go and the edit stays.
  fields[2]->GetNode().GetOrAdd<CanvasGroup>().blocksTaps = false;
  type(RawInput::Key, "Tab");
  EXPECT_TRUE(fields[0]->IsEditing()) << "no finger reaches another";
}

TEST_F(UiTest, GroupsPlaceActiveChildrenAndLeaveMovedOnesUntilSomethingChanges) {
  Node& column = Node::Make("Column", canvas);
  column.SetSize({200, 100});
  Column& group = column.Add<Column>();
  group.spacing = 10;
  column.Add<FitContent>().horizontal = false;
  Node* rows[3];
  for (Node*& row : rows) {
    row = &Node::Make("Row", &column);
    row->SetSize({200, 40});
  }
  app.Step(0.1);
  // The distance from the parent's upper edge down to the node's own.
  auto top = [](Node* node) { return node->Parent()->WorldCorners()[1].y - node->WorldCorners()[1].y; };
  // Three rows of 40 and two gaps of 10. The inactive row then takes its gap along: 40 + 10 + 40 =
  // 90.
  EXPECT_EQ(column.Size().y, 140);
  EXPECT_EQ(top(rows[2]), 100);
  rows[1]->SetActive(false);
  app.Step(0.1);
  EXPECT_EQ(column.Size().y, 90);
  EXPECT_EQ(top(rows[2]), 50);
  // Moving a child by hand is no reason to lay out again, so the 30 stays until a row is
  // destroyed.
  rows[2]->SetPosition(rows[2]->Position() + Vec2{30, 0});
  app.Step(0.1);
  EXPECT_EQ(rows[2]->LocalPosition().x, 30);
  Node::Destroy(rows[0]);
  app.Step(0.1);
  EXPECT_EQ(top(rows[2]), 0);
  EXPECT_EQ(rows[2]->LocalPosition().x, 0);
}

TEST_F(UiTest, ARowThatAsksForTheRoomFollowsItsColumnsWidth) {
  Node& column = Node::Make("Column", canvas);
  column.Add<Column>();
  Node &fixed = Node::Make("Fixed", &column), &wide = Node::Make("Wide", &column);
  for (Node* row : {&fixed, &wide}) row->SetSize({200, 40});
  // Asks for the free width but not for height. The second, smaller width shows that the row also
  // shrinks and doesn't hold on to its 300.
  wide.Add<LayoutElement>().flex = Vec2{1, 0};
  for (const float width : {300.0f, 250.0f}) {
    column.SetSize({width, 100});
    app.Step(0.1);
    EXPECT_EQ(fixed.Size(), Vec2(200, 40));
    EXPECT_EQ(wide.Size(), Vec2(width, 40));
  }
}

TEST_F(UiTest, AGridFillsRowByRowFromItsCorner) {
  Node& node = Node::Make("Grid", canvas);
  node.SetSize({300, 200});
  Grid& grid = node.Add<Grid>();
  grid.cell = Vec2{100, 50};
  grid.columns = 3;
  for (int i = 0; i < 4; ++i) Node::Make("Cell", &node);
  Layout::Now(node);
  // The fourth cell begins the second row. From the middle of 300 x 200 that is x = -150 + 50 and
  // y = 100 - 50 - 25.
  EXPECT_EQ(node.ChildAt(3)->LocalPosition(), Vec3(-100, 25, 0));
  // Filling now starts at the lower right and the rows grow upwards: y is -100 + 25 for the first,
  // and 50 more for the second.
  grid.corner = TextAlign::LowerRight;
  grid.align = TextAlign::LowerRight;
  Layout::Now(node);
  EXPECT_EQ(node.ChildAt(0)->LocalPosition(), Vec3(100, -75, 0));
  EXPECT_EQ(node.ChildAt(3)->LocalPosition(), Vec3(100, -25, 0));
}

}  // namespace
}  // namespace Engine
