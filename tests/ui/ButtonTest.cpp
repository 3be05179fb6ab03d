/*
 * Feeds raw touches to buttons and toggles on a bare canvas and steps the app in frames of 0.01 s.
 * Make ties a button's four events to one shared log, Touch puts a finger on its centre, and
 * TakeLog returns and empties what was written, so each check sees just the events since the last
 * one. UIExclusion is shared by all widgets and lets one press at a time hold the screen, which
 * several tests watch. The later tests cover skins, captions, sounds, pop-ups and the check of
 * scene content.
 */
#include "Types.h"
#include "app/DialogViews.h"
#include "engine/App.h"
#include "engine/scene/SceneCheck.h"
#include "engine/scene/SceneReader.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "ui/CommonSelectable.h"
#include "ui/DetailObject.h"
#include "ui/UIExclusion.h"

namespace Tessmoor::Rix {
namespace {

using Common::UI::ButtonSize;
using Common::UI::ButtonType;
using Common::UI::CommonButton;
using Common::UI::CommonToggle;

class ButtonTest : public testing::Test {
 protected:
  ButtonTest() {
    // The types are registered before the scene and its nodes are built, and the canvas hangs
    // below the camera. The closing Wait(0) gives the new nodes their first frame.
    RegisterTypes();
    app.GetWorld().Begin("Test");
    Node& camera = Node::Make("Camera");
    camera.Add<Camera>();
    sheet = &Node::Make("Canvas", &camera);
    sheet->Add<Canvas>();
    Wait(0);
  }
  void Wait(double seconds) {
    // One frame is added to the rounded time, so Wait(0) still steps once and Wait(0.05) steps six
    // times. Touch relies on this to have its event handled before it returns.
    for (int frames = static_cast<int>(std::round(seconds * 100)) + 1; frames > 0; --frames) app.Step(0.01);
  }
  ButtonExtension& Make(float x, float width = 100) {
    Node& node = Node::Make("Button", &*sheet);
    node.SetSize({width, 40});
    node.SetPosition({x, 0});
    node.Add<Image>();
    ButtonExtension& button = node.Add<ButtonExtension>();
    button.onClick.Add([this] { log += "click "; });
    button.onLongTap.Add([this] { log += "long "; });
    button.onHoldTapDown.Add([this] { log += "hold "; });
    button.onHoldTapUp.Add([this] { log += "let go "; });
    return button;
  }
  void Touch(RawInput::Kind kind, const ButtonExtension& button, int finger = 0) {
    const Vec2 at = PixelsOf(button.GetNode()).Center();
    Input::Feed({kind, finger, at.x, at.y, {}});
    Wait(0);
  }
  std::string TakeLog() { return std::exchange(log, {}); }

  App app;
  Ref<Node> sheet;
  std::string log;
};

TEST_F(ButtonTest, GrowsByItsWidth) {
  // Wide buttons grow by the same 9 units: 360 * 0.025 and 90 * 0.1. A width of 30 would need a
  // scale of 1.3 for that and stops at 1.15.
  for (const auto& [width, scale] : {std::pair(360, 1.025f), std::pair(90, 1.1f), std::pair(30, 1.15f)}) {
    ButtonExtension& button = Make(0, static_cast<float>(width));
    Touch(RawInput::Down, button);
    Wait(0.05);
    EXPECT_FLOAT_EQ(button.GetNode().Scale().x, scale);
    Touch(RawInput::Up, button);
    Wait(0.05);
    EXPECT_FLOAT_EQ(button.GetNode().Scale().x, 1);
    // The next button is made at the same place, so this one must not be left there to catch its
    // touches.
    Node::Destroy(&button.GetNode());
  }
}

TEST_F(ButtonTest, OnlyOneIsPressedAtATime) {
  // Without this the second finger would not count as one of its own, and the test would prove
  // nothing about two presses.
  Input::SetMultiTouch(true);
  ButtonExtension &a = Make(-200), &b = Make(200);
  Touch(RawInput::Down, a, 0);
  // The first button holds the exclusion, so this press is refused from the start and its release
  // gives no click either.
  Touch(RawInput::Down, b, 1);
  EXPECT_FALSE(b.IsPress());
  Touch(RawInput::Up, b, 1);
  EXPECT_EQ(TakeLog(), "");
  // Disabling a pressed button has to free the exclusion, otherwise no other button could be
  // pressed any more. The late release of finger 0 adds no click, as the log below holds only the
  // one of the second button.
  a.SetEnabled(false);
  EXPECT_FALSE(UIExclusion::IsExclusion());
  Touch(RawInput::Up, a, 0);
  Touch(RawInput::Down, b);
  Touch(RawInput::Up, b);
  EXPECT_EQ(TakeLog(), "click ");
}

TEST_F(ButtonTest, LongPressesAreNoClicks) {
  ButtonExtension& button = Make(0);
  const auto press = [&](double seconds) {
    Touch(RawInput::Down, button);
    Wait(seconds);
    // Read before the finger goes up, since the release would free the exclusion in any case.
    const bool isHeld = UIExclusion::IsExclusion();
    Touch(RawInput::Up, button);
    return isHeld;
  };
  EXPECT_TRUE(press(1));
  EXPECT_EQ(TakeLog(), "click ");
  // The long tap fires while the finger is down and ends the press there, so the release brings
  // neither a click nor a second event.
  button.LongTap = true;
  EXPECT_FALSE(press(1)) << "it ends with the finger still down";
  EXPECT_EQ(TakeLog(), "long ");
  button.LongTap = false;
  // A hold has two ends: one event when the time is reached and one at the release, and the
  // exclusion is kept between them. Half a second is too short for it and remains a click.
  button.HoldTap = true;
  EXPECT_TRUE(press(1));
  EXPECT_EQ(TakeLog(), "hold let go ");
  press(0.5);
  EXPECT_EQ(TakeLog(), "click ");
}

TEST_F(ButtonTest, APressEndsWhenTheSystemTakesTheScreen) {
  ButtonExtension &button = Make(-200), &other = Make(200);
  button.HoldTap = true;
  Touch(RawInput::Down, button);
  Wait(1);
  // The finger never goes up here. The pause itself must send the closing hold event, bring the
  // scale back to 1 and free the exclusion.
  Input::Feed({RawInput::Paused, 0, 0, 0, {}});
  Wait(0.05);
  EXPECT_EQ(TakeLog(), "hold let go ");
  EXPECT_FLOAT_EQ(button.GetNode().Scale().x, 1);
  Input::Feed({RawInput::Resumed, 0, 0, 0, {}});
  // Finger 0 has had no release, so another finger is used to show that other buttons respond
  // again.
  Touch(RawInput::Down, other, 1);
  Touch(RawInput::Up, other, 1);
  EXPECT_EQ(TakeLog(), "click ");
}

TEST_F(ButtonTest, AToggleTellsItsOwnLongPressesAndFreesNobodyElse) {
  Input::SetMultiTouch(true);
  ButtonExtension& button = Make(-200);
  Node& node = Node::Make("Toggle", &*sheet);
  node.SetSize({100, 40});
  node.Add<Image>();
  ToggleExtension& toggle = node.Add<ToggleExtension>();
  toggle.onLongPress.Add([this] { log += "long "; });
  const auto press = [&](RawInput::Kind kind) {
    const Vec2 at = PixelsOf(node).Center();
    Input::Feed({kind, 1, at.x, at.y, {}});
    Wait(0);
  };
  for (const char* told : {"", "long "}) {  // the first release arms it
    press(RawInput::Down);
    Wait(3);
    press(RawInput::Up);
    EXPECT_EQ(TakeLog(), told);
  }
  // The button holds the exclusion when a second finger touches the toggle. Releasing the toggle
  // must not clear what belongs to the button, and its short press must not turn into a long one
  // during the three seconds that follow.
  Touch(RawInput::Down, button);
  press(RawInput::Down);
  press(RawInput::Up);
  EXPECT_TRUE(UIExclusion::CompareExclusionObj(&button));
  Wait(3);
  Touch(RawInput::Up, button);
  EXPECT_EQ(TakeLog(), "click ");
}

TEST_F(ButtonTest, SkinsSetSizeAndCaption) {
  CommonButton& button = CommonButton::Create(&*sheet);
  button.Setup(ButtonType::btns_normal_m, "旅");
  EXPECT_EQ(button.GetNode().Size(), Vec2(140, 36));
  EXPECT_EQ(button.buttonText()->size, 20);
  // The free size applies with ButtonSize::Variable. The skin in the next call takes the size of
  // its sprite instead.
  button.rectSize = Vec2{300, 60};
  button.Setup(ButtonSize::Variable, ButtonType::btns_normal_m, "旅");
  EXPECT_EQ(button.GetNode().Size(), Vec2(300, 60));
  button.Setup(ButtonType::btn_marble, "旅", 0, 32);
  EXPECT_EQ(button.GetNode().Size(), button.buttonImage()->sprite->Size());
  button.Setup("夜");
  EXPECT_EQ(button.buttonText()->size, 32) << "a size once given stays";
}

TEST_F(ButtonTest, CopiesKeepTheirCaption) {
  CommonButton& button = CommonButton::Create(&*sheet);
  button.caption = "旅";
  button.SetText("夜");
  // The source is inactive when it is copied, so Init is run by hand before the copy is shown.
  // Neither step may put the original caption back over the text that was set later.
  button.SetActive(false);
  CommonButton& copy = *Node::Instantiate(button.GetNode(), &*sheet).Get<CommonButton>();
  copy.Init();
  copy.SetActive(true);
  EXPECT_EQ(copy.text(), "夜");
}

TEST_F(ButtonTest, TogglesGreyThemselvesOut) {
  Node& node = Node::Make("Toggle", &*sheet);
  node.Add<Image>();
  node.Add<ToggleExtension>().isOn = true;
  Text& text = Node::Make("Text", &node).Add<Text>();
  CommonToggle& toggle = node.Add<CommonToggle>();
  EXPECT_EQ(text.color.Get(), Color::White());
  // Off darkens the text to 0x3C and the image to 0x80, and the text loses its gradient as well.
  // Both colours are compared as fractions of 255.
  toggle.toggle()->Set(false);
  EXPECT_NEAR(text.color->r, 0x3C / 255.0, 0.001);
  EXPECT_NEAR(toggle.buttonImage()->color->r, 0x80 / 255.0, 0.001);
  EXPECT_FALSE(text.gradient);
}

// DetailObject takes the derived type as its parameter, so the test needs a concrete class to use
// it.
class PopUp : public DetailObject<PopUp> {};

TEST_F(ButtonTest, PopUpsStayOnTheScreen) {
  Screen::Set(1080, 540);
  Node& node = Node::Make("PopUp", &*sheet);
  node.SetSize({400, 100});
  PopUp& popUp = node.Add<PopUp>();
  // Half the screen is 540 and half the pop-up 200, so its centre may lie up to 340 to either
  // side. 500 is pulled back to 340, -500 to -340, and 12 stays as it is.
  for (const auto& [x, placed] : {std::pair(500, 340), std::pair(-500, -340), std::pair(12, 12)}) {
    PopUp::PositionFix(&node, {static_cast<float>(x), 7});
    EXPECT_EQ(node.LocalPosition(), Vec3(static_cast<float>(placed), 127));
  }
  // The reference turns empty when its node is destroyed, which shows that closing removes the
  // pop-up instead of just hiding it.
  const Ref<Node> gone = &node;
  popUp.Start(popUp.Close());
  EXPECT_FALSE(gone);
}

TEST_F(ButtonTest, ItsSoundFollowsItsLabelUnlessItHasItsOwn) {
  CommonButton& button = CommonButton::Create(&*sheet);
  const std::pair<const char*, const char*> cases[] = {
      {"はい", "Decision"}, {"いいえ", "Cancel"}, {"閉じる", "Cancel"}, {"同意する", "Decision"}};
  // One button runs through all labels, so a sound taken from a label may be replaced by that of
  // the next one.
  for (const auto& [label, sound] : cases) {
    button.Setup(label);
    EXPECT_EQ(button.button()->ButtonSePath.Get(), sound) << label;
  }
  // A path set by hand wins over the label, which by itself would give Cancel.
  button.button()->ButtonSePath = std::string("Departure");
  button.Setup("閉じる");
  EXPECT_EQ(button.button()->ButtonSePath.Get(), "Departure");
}

TEST_F(ButtonTest, TheContentCheckFindsDoubleDialogViewsAndMissingStates) {
  // Ask is a dialog view twice, once nested below another node, so depth does not matter. Other
  // also occurs twice, but only one of the two is a dialog view, so it is not reported. The
  // animator has no states, which the second check must notice.
  const auto roots = SceneReader::Build("Test", R"(<Scene><Node name="Root" is="TitleObject">
      <Node name="A"><Node name="Ask" is="MaintenanceModal"/></Node>
      <Node name="Ask" is="MaintenanceModal"/> <Node name="Other" is="MaintenanceModal"/> <Node name="Other"/>
      <Node name="TitleEffect"><Animator name="TitleAnimation"/></Node>
    </Node></Scene>)");
  EXPECT_THAT(DoubleDialogViews(roots), testing::ElementsAre("Ask"));
  std::vector<std::string> errors;
  SceneCheck::CheckChildren(*roots.at(0), "Test", errors);
  EXPECT_THAT(errors, testing::Contains(testing::HasSubstr("has no state TitleAnimation_loop")));
  // The nodes were built outside any scene of the test, so they are destroyed here, and the errors
  // and log lines that this markup caused are taken out.
  Node::Destroy(roots[0]);
  SceneReader::TakeErrors();
  Log::Taken();
}

}  // namespace
}  // namespace Tessmoor::Rix
