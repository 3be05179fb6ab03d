/*
 * Checks small helpers of the user interface one at a time, without starting the game. Tests that
 * need nodes put a World or an App on the stack before the first Node::Make, and that object ends
 * with its scope. Where time matters, the test moves it by hand with App::Step, so nothing hangs
 * on the real clock. The tests share no variables and can run in any order.
 */
#include "Types.h"
#include "assets/ParticleManager.h"
#include "engine/App.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/Screen.h"
#include "ui/EffectAnimationManager.h"
#include "ui/NodeExtensions.h"
#include "ui/ScreenFitting.h"
#include "ui/SequenceExtensions.h"
#include "ui/SmallWidgets.h"

namespace Tessmoor::Rix {
namespace {

using testing::ElementsAre;

TEST(HelpersTest, SearchesTakeTheFirstThatFits) {
  // Both the smallest and the greatest number occur twice, so ties are covered: 9 stands at 1 and
  // 2 and the search gives 1, while FindMax gives 'b' and FindMin 'a', the earlier of each pair.
  const std::vector<std::pair<int, char>> list{{3, 'a'}, {9, 'b'}, {9, 'c'}, {3, 'd'}};
  auto is = [](int n) { return [n](const auto& item) { return item.first == n; }; };
  EXPECT_EQ(SequenceExtensions::IndexOf(list, is(9)), 1);
  EXPECT_EQ(SequenceExtensions::IndexOf(list, is(7)), -1);
  EXPECT_THAT(SequenceExtensions::IndexesOf(list, is(3)), ElementsAre(0, 3));
  auto number = [](const auto& item) { return item.first; };
  EXPECT_EQ(SequenceExtensions::FindMax(list, number).second, 'b');
  EXPECT_EQ(SequenceExtensions::FindMin(list, number).second, 'a');
}

TEST(HelpersTest, AnchorsComeFromPresets) {
  World world;
  Node& node = Node::Make("Node");
  struct Case {
    AnchorPresets preset;
    Vec2 min, max;
  };
  // A preset for a point has equal min and max, as TopLeft with {0, 1} twice. One that stretches
  // spans an axis: VertStretchRight keeps x at 1 and runs y from 0 to 1.
  for (const auto& [preset, min, max] : std::vector<Case>{{AnchorPresets::TopLeft, {0, 1}, {0, 1}},
                                                          {AnchorPresets::MiddleRight, {1, 0.5f}, {1, 0.5f}},
                                                          {AnchorPresets::BottonCenter, {0.5f, 0}, {0.5f, 0}},
                                                          {AnchorPresets::BottomStretch, {0.5f, 0}, {0.5f, 0}},
                                                          {AnchorPresets::VertStretchRight, {1, 0}, {1, 1}},
                                                          {AnchorPresets::VertStretchCenter, {0.5f, 0}, {0.5f, 1}},
                                                          {AnchorPresets::HorStretchMiddle, {0, 0.5f}, {1, 0.5f}},
                                                          {AnchorPresets::StretchAll, {0, 0}, {1, 1}}}) {
    // One node goes through all the presets, so each call has to overwrite both anchors of the one
    // before. The 5 and 6 must come back as the position whatever the anchors are.
    RectTransformExtensions::SetAnchor(node, preset, 5, 6);
    EXPECT_EQ(node.GetPlace().anchorMin, min) << Name(preset);
    EXPECT_EQ(node.GetPlace().anchorMax, max) << Name(preset);
    EXPECT_EQ(node.Position(), (Vec2{5, 6}));
  }
}

TEST(HelpersTest, ParticlesOfATreeAreSwitchedTogether) {
  App app;
  auto& particles = Node::Make("Particles").Add<ParticleManager>();
  Node& root = Node::Make("Effect");
  ParticleSystem* systems[] = {&root.Add<ParticleSystem>(), &Node::Make("Sparks", &root).Add<ParticleSystem>()};
  for (ParticleSystem* system : systems) system->bursts = std::vector<Vec2>{{0, 3}};
  // The child is switched off beforehand, so PlayAllParticle has to wake it as well as start it.
  systems[1]->SetActive(false);
  particles.PlayAllParticle(root);
  EXPECT_TRUE(systems[1]->IsActive());
  EXPECT_TRUE(particles.IsAliveAllParticle(root));
  // The wait begins while particles are alive. It must still run after 0.5 and be done after
  // thirty more steps of 0.1, which makes 3.5 in all.
  const TaskHandle wait = particles.Start(ParticleManager::WaitForEndAllParticle(&root));
  app.Step(0.5);
  EXPECT_TRUE(wait.IsRunning());
  for (int i = 0; i < 30; ++i) app.Step(0.1);
  EXPECT_TRUE(wait.IsDone());
  EXPECT_FALSE(particles.IsAliveAllParticle(root));
  // Stopping switches off the root node and also ends the emission of the system on its child.
  particles.StopAllParticle({&root});
  EXPECT_FALSE(root.IsActiveSelf());
  EXPECT_FALSE(systems[1]->emission);
}

TEST(HelpersTest, AnAlertClosesItsOverlay) {
  App app;
  RegisterTypes();
  app.GetWorld().Begin("Test");
  Node& overlay = Node::Make("Overlay", &Node::Make("Shop"));
  overlay.SetActive(false);
  std::string log;
  const AlertViewOptions options{"やめる", [&] { log += "cancel"; }, "買う", [&] { log += "buy"; }};
  // Without options the alert has one way out: the OK button is hidden and the cancel button
  // carries the label "OK". With options both buttons show, and the second round leaves by the
  // other one.
  for (const AlertViewOptions* with : {static_cast<const AlertViewOptions*>(nullptr), &options}) {
    AlertView& alert = AlertView::Show("Shop", "確認", "買いますか？", with);
    EXPECT_TRUE(overlay.IsActive());
    EXPECT_EQ(alert.Find("Buttons/OKButton")->IsActive(), with != nullptr);
    EXPECT_EQ(alert.Find<Text>("Buttons/CancelButton/ButtonText")->GetText(), with ? "やめる" : "OK");
    with ? alert.OnPressOKButton() : alert.OnPressCancelButton();
    EXPECT_FALSE(overlay.IsActiveSelf());
    // The alert has to be out of the overlay as soon as the button is pressed, with no step in
    // between. The second round therefore starts from an empty overlay.
    EXPECT_EQ(overlay.ChildCount(), 0);
  }
  // Only the second round has callbacks and it presses OK, so "buy" is logged once and "cancel"
  // not at all.
  EXPECT_EQ(log, "buy");
}

TEST(HelpersTest, OnlyBasicCharactersAreTyped) {
  EXPECT_EQ(ValidateInputText::ValidateInput(U'王'), U'王');
  // This character lies above U+FFFF and does not fit into 16 bits. The answer 0 means that
  // nothing is typed.
  EXPECT_EQ(ValidateInputText::ValidateInput(U'😀'), 0);
}

TEST(HelpersTest, OneScreenShapeIsShrunk) {
  // At a width of 2436 the height 1125 is shrunk to 0.94, and one pixel less already leaves the
  // scale at 1. The view is an option of the App, so each shape needs a new one.
  for (const auto& [height, scale] : {std::pair(1125, 0.94f), {1124, 1.0f}}) {
    App::Options options;
    options.view.width = 2436, options.view.height = height;
    App app(options);
    EXPECT_FLOAT_EQ(Node::Make("Window").Add<IPhoneXScale>().GetNode().Scale().x, scale);
  }
}

}  // namespace
}  // namespace Tessmoor::Rix
