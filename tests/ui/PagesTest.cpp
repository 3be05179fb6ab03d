// Tabs, pagers, gauges and the small signs on them.
#include "core/player/PartyExchage.h"
#include "engine/Preferences.h"
#include "engine/scene/SceneReader.h"
#include "engine/ui/Layout.h"
#include "tests/ui/Widgets.h"
#include "ui/BaseSliderObject.h"
#include "ui/CommonNumberText.h"
#include "ui/DisplayExchangeObject.h"
#include "ui/NoticeBadge.h"
#include "ui/PageCharaObject.h"
#include "ui/PartyUnitNode.h"
#include "ui/PointGaugeObject.h"
#include "ui/ScrollRectSnap.h"
#include "ui/SortOrderButton.h"
#include "ui/TabObject.h"
#include "ui/UISlider.h"
#include "ui/UnitListNode.h"

namespace Tessmoor::Rix {
namespace {

using Common::UI::PartyUnitNode;

// Most widgets here are built from scene text written into the test, and are then moved by fed
// input or by direct calls. Both helpers work on the sheet and the clock that come from
// WidgetTest.
class PagesTest : public WidgetTest {
 protected:
  /// A piece of a scene file on the sheet.
  Node& Build(const std::string& xml) {
    // Only the first root of the text is used, and at(0) throws if there is none.
    Node* node = SceneReader::Build("Test", xml).at(0);
    // Taking the errors here makes a slip in the scene text fail at its source, and not later as a
    // puzzling check.
    EXPECT_THAT(SceneReader::TakeErrors(), testing::IsEmpty());
    // The node that was built serves only as a pattern. The copy under the sheet is what the test
    // gets, and the pattern is destroyed so that it does not stay in the world beside it.
    Node& copy = Node::Instantiate(*node, &*sheet);
    Node::Destroy(node);
    return copy;
  }
  /// A finger that goes so many pixels to the side.
  void Flick(const Node& node, float pixels, int frames = 3) {
    const Vec2 from = PixelsOf(node).Center();
    Input::Feed({RawInput::Down, 0, from.x, from.y, {}});
    Step();
    // The way is split evenly, so the frames set the speed: 200 pixels in 10 frames are 20 a
    // frame, in the usual 3 about 67. Each move gets its own step, otherwise the widget would see
    // one jump.
    for (int i = 1; i <= frames; ++i) {
      Input::Feed(
          {RawInput::Move, 0, from.x + pixels * static_cast<float>(i) / static_cast<float>(frames), from.y, {}});
      Step();
    }
    // The finger is lifted where the last move ended, so letting go adds no distance of its own.
    Input::Feed({RawInput::Up, 0, from.x + pixels, from.y, {}});
    Step();
  }
};

// Tabs and canvases carry the same names 0 to 2 in the same order, and the test uses these numbers
// as indexes for GetTabToggle and GetCanvas. The first tab starts switched on.
constexpr auto kTabs = R"(<Node is="TabObject" size="600 300">
  <Row name="Tabs" anchor="top left" size="600 36" spacing="4" more="ToggleGroup">
    <Tab name="0" group="Tabs" Label.text="受信" isOn="true"/><Tab name="1" group="Tabs" Label.text="送信"/><Tab name="2" group="Tabs" Label.text="履歴"/>
  </Row>
  <Node name="TabContents" anchor="stretch" inset="0 0 0 36"><Canvas name="0"/><Canvas name="1"/><Canvas name="2"/></Node>
</Node>)";

TEST_F(PagesTest, ATabIsShownWhenItsRoutineHasRun) {
  TabObject& tabs = *Build(kTabs).Get<TabObject>();
  Step();
  Shot("tabs");
  EXPECT_EQ(tabs.ActiveTabIndex(), 0);
  int runs = 0;
  tabs.AddPreSwitchEvent(1, [&]() -> Task<> {
    // The counter is passed as an argument and not captured. This inner lambda is gone when the
    // outer one returns, while the coroutine goes on after its first frame; arguments live in the
    // coroutine's own frame, captures do not.
    return [](int* count) -> Task<> {
      ++*count;
      co_await NextFrame();
    }(&runs);
  });
  // Tab 1 already has a routine, and this second call for it must throw.
  EXPECT_ANY_THROW(tabs.AddPreSwitchEvent(1, nullptr));
  // Writes one digit for each canvas, so "010" means that the middle page alone is visible.
  const auto open = [&] {
    std::string pages;
    for (int i = 0; i < 3; ++i) pages += tabs.GetCanvas(i)->IsEnabled() ? '1' : '0';
    return pages;
  };
  Input::Tap(tabs.GetTabToggle(1)->GetNode());
  // The routine of tab 1 waits for a frame, and until it has ended the old page stays.
  EXPECT_EQ(open(), "100") << "not yet";
  Step(3);
  EXPECT_EQ(open(), "010");
  EXPECT_EQ(runs, 1);
  // A tap on the tab that is already open must not run its routine again.
  Input::Tap(tabs.GetTabToggle(1)->GetNode());
  Step(3);
  EXPECT_EQ(runs, 1);
  // With true the switch to the open tab is carried out all the same. Start runs the task up to
  // its first wait, so the count is 2 before any step.
  tabs.Start(tabs.Switch(1, true));
  EXPECT_EQ(runs, 2) << "forced";
  Step(3);
  // Tab 2 has no routine, so the whole switch is finished inside Start, and the toggle follows
  // although nobody tapped it.
  tabs.Start(tabs.Switch(2, false));
  EXPECT_EQ(open(), "001");
  EXPECT_TRUE(tabs.GetTabToggle(2)->isOn);
}

TEST_F(PagesTest, TabsOfSceneFilesNeedNoCode) {
  // The three lists belong together by place: the first tab goes with the first page and the first
  // selected node.
  Node& root = Build(R"(<Node is="GUITabLayout" tabs="A, B" pages="PageA, PageB" selected="OnA, OnB">
    <Button name="A"/><Button name="B"/><Node name="OnA"/><Node name="OnB"/><Node name="PageA"/><Node name="PageB" active="false"/>
  </Node>)");
  Step();
  const auto seen = [&] {
    std::string names;
    for (const Node* child : root.Children()) names += child->IsActive() ? child->Name() + " " : "";
    return names;
  };
  // The button of the open tab gives way to its selected node, so A is missing while OnA is there.
  // A click on B turns both pairs round.
  EXPECT_EQ(seen(), "B OnA PageA ");
  root.Find<Button>("B")->Click();
  EXPECT_EQ(seen(), "A OnB PageB ");
}

// Notes the number of each page it is asked to fill. The log thus shows both the order of the
// pages and any filling too many.
struct Page : UISliderNode {
  Task<> UpdateItem(int currentNo) override {
    log += std::to_string(currentNo);
    co_await NextFrame();
  }
  std::string log;
};

TEST_F(PagesTest, AFlickTurnsOnePage) {
  for (const bool isLoop : {true, false}) {
    Node& node = Build(R"(<Node size="400 200"/>)");
    UISlider& slider = node.Add<UISlider>();
    slider.Init(UISlider::SlideType::HorizonFade, isLoop, true, 300);
    Node& body = Node::Make("Page", slider.content());
    body.Add<CanvasGroup>();
    Page& page = body.Add<Page>();
    slider.SetNode(body);
    // Setup fills page 1 itself, which is why the log starts with "1" before any flick.
    ASSERT_TRUE(Run(slider.Setup(3)));
    Flick(node, 50);
    Wait(0.6);
    EXPECT_EQ(page.log, "1") << "too short";
    // To the right means one page back: from 1 to 3 in a loop, nowhere without one. The next flick
    // goes forward to 1 or 2, its twin is ignored because the page is still turning, and -80 goes
    // on to 2 or 3. That makes "1312" or "123".
    Flick(node, 200, 10);
    Wait(0.6);
    Flick(node, -200);
    Flick(node, -200);  // still turning
    Wait(0.6);
    Flick(node, -80);
    Wait(0.6);
    EXPECT_EQ(page.log, isLoop ? "1312" : "123");
    // One body serves all pages, so after each turn it has to be back in the middle and fully
    // opaque.
    EXPECT_EQ(body.LocalPosition().x, 0);
    EXPECT_EQ(body.Get<CanvasGroup>()->alpha, 1);
    Shot(isLoop ? "slider" : "slider_end");
    // Adds up the numbers of the lit dots, counted from child 1: page 2 gives 2 in the loop, and
    // the last page gives 3 without it.
    int lit = 0;
    const Node& dots = *node.FindDeep("Burette");
    for (int i = 1; i <= 3; ++i) lit += dots.ChildAt(i)->Find("on")->IsActive() ? i : 0;
    EXPECT_EQ(lit, isLoop ? 2 : 3);
    // Without a loop there is nothing to the right of the last page, so its arrow is locked.
    EXPECT_EQ(node.FindDeep("RightArrow")->Get<ButtonExtension>()->interactable, isLoop);
    Node::Destroy(&node);
  }
}

// Keeps the page number at the moment the old page has slid out. As long as no page has turned,
// shown stays 0.
struct PartyPages : BaseSliderObject {
  Task<> OnSlideOutEndAction() override {
    shown = currentNo;
    co_return;
  }
  // Runs twice on the same object, first for one page and then for two, so the second call has to
  // replace what the first set up.
  void Begin(int pages) {
    Init();
    currentMax = pages;
    SetupSlider(
        {Find("Page"), Find<CanvasGroup>("Page"), Find<ButtonExtension>("Left"), Find<ButtonExtension>("Right")});
    SetBurette();
  }
  int shown = 0;
};

TEST_F(PagesTest, ThePartysPageIsRemembered) {
  Node& node = Build(
      R"(<Image size="400 200"><Node name="Page" more="CanvasGroup"/><Image name="Left" position="-300 0" more="ButtonExtension"/>
    <Image name="Right" position="300 0" more="ButtonExtension"/><Node name="Parts"><Row name="Burette"><Node name="Base" active="false"><Node name="on"/></Node></Row></Node></Image>)");
  PartyPages& pages = node.Add<PartyPages>();
  pages.Begin(1);
  // With a single page a flick turns nothing, and the arrows have no use.
  Flick(node, 100);
  EXPECT_EQ(pages.shown, 0);
  EXPECT_FALSE(node.Find("Left")->IsActive());
  pages.Begin(2);
  // Left from the first of two pages goes round to 2. The second click comes while the page is
  // still sliding and is dropped; if it counted, the slider would end on page 1 again.
  node.Find<ButtonExtension>("Left")->Click();
  node.Find<ButtonExtension>("Left")->Click();
  Wait(0.5);
  EXPECT_EQ(pages.shown, 2) << "round, and once";
  // The page also has to reach the preferences, not just the object that turned it.
  EXPECT_EQ(Preferences::GetInt(PartyPages::kPageKey), 2);
}

TEST_F(PagesTest, APageSnapsIntoItsPlace) {
  Node& node = Build(
      R"(<ScrollRectSnap size="200 100" horizontal="true" vertical="false" isButton="true" arrowLeft="Left" arrowRight="Right">
    <Image name="Viewport" anchor="stretch" more="Mask"><Grid name="Content" anchor="left" size="600 100" cell="200 100" columns="3" more="FitContent">
      <Node/><Node/><Node/></Grid></Image><Button name="Left"/><Button name="Right"/></ScrollRectSnap>)");
  ScrollRectSnap& view = *node.Get<ScrollRectSnap>();
  Step();
  EXPECT_FALSE(node.Find("Left")->IsActive());
  // A page is 200 wide, so a slow drag needs more than half of it: 90 pixels in 20 frames fall
  // back to page 1, 120 go on to 2. The same 90 in one frame are fast enough to turn to 3, and
  // once more they stay at 3, the last page.
  const std::tuple<float, int, int> flicks[] = {
      {-90, 20, 1}, {-120, 20, 2}, {-90, 1, 3}, {-90, 1, 3}, {120, 20, 2}};  // pixels, frames, page
  for (const auto& [pixels, frames, page] : flicks) {
    Flick(node, pixels, frames);
    Wait(0.5);
    EXPECT_EQ(view.Index(), page) << pixels;
    // The content moves left by one width per page: 0 on page 1, -200 on page 2, -400 on page 3.
    EXPECT_EQ(view.content->Position().x, 200 * static_cast<float>(1 - page));
  }
  view.SlideRight();
  Wait(0.5);
  EXPECT_FALSE(node.Find("Right")->IsActive());
  const Vec2 middle = PixelsOf(node).Center();
  // A move with no finger down brings the pointer over the view before the wheel is turned.
  Input::Feed({RawInput::Move, 0, middle.x, middle.y, {}});
  Input::Feed({RawInput::Wheel, 0, 0, 1, {}});
  Wait(0.5);
  // The view stood on page 3, so one notch leads back to 2 and moves the content from -400 to
  // -200.
  EXPECT_EQ(view.Index(), 2) << "the wheel turns one page";
  EXPECT_EQ(view.content->Position().x, -200);
}

TEST_F(PagesTest, AGaugeRunsThroughAllLevels) {
  Node& node =
      Build(R"(<PointGauge><Text name="Now" position="-60 24"/><Text name="Next" position="60 24"/></PointGauge>)");
  PointGaugeObject& gauge = *node.Get<PointGaugeObject>();
  Text &now = *node.Find<Text>("Now"), &next = *node.Find<Text>("Next");
  // The points go from 200 to 700. The level at the start runs from 100 to 300, so 200 is half
  // way, 50 percent. The 700 lies between 600 and 1000, which is 100 of 400 and gives 25 percent.
  gauge.SetParam(200, 700, 100, 2, {300, 600, 1000}, &now, &next);
  EXPECT_EQ(gauge.BeforeExpRate(), 50);
  EXPECT_EQ(gauge.AfterExpRate(), 25);
  std::string log;
  gauge.Start(gauge.AddExp([&] { log += "up "; }, [&] { log += "end"; }));
  Wait(0.25);
  EXPECT_GT(std::stoi(now.GetText()), 200);
  // Inside the first level the two texts always share out its end of 300: what is reached and what
  // is left, as 200 and 100 at the start.
  EXPECT_EQ(std::stoi(now.GetText()) + std::stoi(next.GetText()), 300);
  Wait(1.5);
  Shot("gauge");
  // The run passes 300 and 600, so the level callback comes twice, and the end callback once after
  // both.
  EXPECT_EQ(log, "up up end");
  // At the end 300 are left up to the 1000 of the last level.
  EXPECT_EQ(now.GetText() + " " + next.GetText(), "700 300");
  EXPECT_FLOAT_EQ(node.Find("GaugeImage")->Scale().x, 0.25f);
  // A rate above 100 percent must not stretch the bar beyond its frame: 250 is drawn with scale 1.
  gauge.SetBeforeExpRate(250);  // beyond the table of levels
  gauge.UpdateItem();
  EXPECT_FLOAT_EQ(node.Find("GaugeImage")->Scale().x, 1);
}

TEST_F(PagesTest, ChoicesOfAListAreKept) {
  // Each call builds a new object with the same key "LIST". What one has saved is thus read back
  // by the next, and "Power" counts only until something is saved.
  const auto make = [&] {
    auto& choice = *Build("<DisplayExchange/>").Get<DisplayExchangeObject>();
    choice.Setup("LIST", "Power");
    return &choice;
  };
  DisplayExchangeObject* choice = make();
  EXPECT_EQ(choice->DisplayValue(), "Power");
  auto& dialog = ExchangeModalObject::Create(&*sheet);
  dialog.Init();
  for (int i = 0; i < 8; ++i) {
    // The callbacks run long after the loop, so they hold copies of the pointer and the number.
    // Save has to follow SetDisplayValue, as the new value is what must be kept.
    dialog.AddNode(i, std::string(Data::PartyExchage::GetName(Data::PartyExchage::Type(i))), [choice, i] {
      choice->SetDisplayValue(std::to_string(i));
      choice->Save();
    });
  }
  choice->SetLongTapEvent([&] { dialog.Show(); });
  // The event is called directly, which spares the test from holding a finger down.
  choice->Get<ButtonExtension>()->onLongTap();
  Wait(0.6);
  Shot("choices");
  Tap(*dialog.Find("Content/2"));
  // A new object is asked, so the value must come from what was saved and not from the memory of
  // the first one.
  EXPECT_EQ(make()->DisplayValue(), "2");
}

TEST_F(PagesTest, APartysSlotShowsBothUnits) {
  // Not a class of the game: UpdatePlayer accepts it for its members. It is in the clan and
  // followed at once, to show which of the two signs wins.
  struct Lender {
    int gainKizuna = 10;
    bool isNpc = false, isClan = true, isFollow = true;
    std::string GetName() const { return "月夜の旅人"; }
  };
  std::vector<PartyUnitNode*> slots;
  for (int i = 0; i < 4; ++i) {
    auto& slot = Make<PartyUnitNode>("Prefabs/Common/UI/Node/PartyUnitNode", {-270 + 180 * static_cast<float>(i), 0});
    slot.Init(nullptr, nullptr, nullptr, nullptr);
    // Slot 0 has a main unit and a second one, slots 1 and 2 a main unit alone, and slot 3 is
    // empty and must get through the same calls.
    slot.DataSetup(i < 3 ? Unit(static_cast<size_t>(i)) : nullptr, i == 0 ? Unit(3) : nullptr);
    slot.SetNo(i + 1);
    slot.SetNodeType(i == 2 ? PartyUnitNode::NodeType::Support : PartyUnitNode::NodeType::Default);
    ASSERT_TRUE(Run(slot.UpdateItem()));
    slot.UpdateDisplayParam("POWER");
    if (i == 2) slot.UpdatePlayer(Lender());
    slots.push_back(&slot);
  }
  Wait(0.5);
  Shot("party");
  const auto insert = [&](int i) {
    return slots[static_cast<size_t>(i)]->Find<Image>("MainUnit/Mask/SubUnit/InsertBtnImage")->IsEnabled();
  };
  // The sign for adding a second unit belongs to slot 1 alone: slot 0 already has one, and slot 2
  // is a support slot.
  EXPECT_EQ(std::vector({insert(0), insert(1), insert(2)}), (std::vector{false, true, false}));
  // The two units count differently: the first with its main power, the second with its sub power.
  EXPECT_EQ(slots[0]->GetPower(), Unit(0)->GetMainPower() + Unit(3)->GetSubPower());
  EXPECT_TRUE(slots[2]->Find<Image>("MainUnit/PlayerState/UserName/ClanImage")->IsEnabled());
  // The lender is followed too, but the clan sign takes the place.
  EXPECT_FALSE(slots[2]->Find<Image>("MainUnit/PlayerState/UserName/FollowImage")->IsEnabled());
}

TEST_F(PagesTest, TheGuideNeverRepeatsItself) {
  Node& node = Build(R"(<Image size="300 420" position="-710 0" more="ButtonExtension, PageCharaObject"/>)");
  PageCharaObject& guide = *node.Get<PageCharaObject>();
  ASSERT_TRUE(Run(guide.Setup(PageCharaObject::PageCharaType::Archive)));
  // Setup only prepares the guide; the image stays off until Show.
  EXPECT_FALSE(node.Get<Image>()->IsEnabled());
  guide.Show();
  Wait(0.6);
  EXPECT_EQ(node.LocalPosition().x, PageCharaObject::kDefaultPosX);
  EXPECT_TRUE(node.Get<Image>()->HasSprite());
  std::set<int> spoken;
  // The number of the last voice is read again before each tap, so each new voice is compared with
  // the one just before it. Within the sixty taps all five have to turn up.
  for (int i = 0, last = guide.VoiceNo(); i < 60; ++i, last = guide.VoiceNo()) {
    Input::Tap(node);
    EXPECT_NE(guide.VoiceNo(), last);
    spoken.insert(guide.VoiceNo());
  }
  EXPECT_EQ(spoken, (std::set{1, 2, 3, 4, 5}));
}

TEST_F(PagesTest, SignsAndNumbers) {
  using enum Common::UI::NumberColorType;
  // Differs from white by a single step of red. Change tints corners that are exactly white and
  // leaves this one as it is.
  constexpr uint32_t kWhite = 0xFFFFFFFF, kEdge = 0xFFFFFFFE;
  // The corners run lower left, upper left, upper right, lower right. So red is coloured at the
  // bottom and white at the top, blue is the other way round, and white has just one grey corner.
  const struct {
    Common::UI::NumberColorType type;
    std::vector<uint32_t> corners;  // from the lower left one clockwise, in the order alpha, blue, green, red
  } looks[] = {{red, {0xFF0082FF, kWhite, kWhite, 0xFF0000FF}},
               {blue, {kWhite, 0xFFFF0033, 0xFFFFD42F, kWhite}},
               {yellow, {0xFF00A3FF, kWhite, kWhite, 0xFF00D2FF}},
               {green, {0xFF00FFBA, kWhite, kWhite, 0xFF02FF00}},
               {white, {kWhite, kWhite, kWhite, 0xFFA1A1A1}}};
  PaintState state{App::Get()->GetPainter(), {}, {10, 10}, {}};
  float y = 160;
  for (const auto& [type, corners] : looks) {
    Node& number = Build(
        R"(<Text text="1234567890" fontSize="40" font="SansBold" size="400 50" more="Common.UI.CommonNumberText"/>)");
    number.Get<Common::UI::CommonNumberText>()->SetColorType(type);
    number.SetPosition({-200, y});
    y -= 60;
    // Sends one glyph of four corners in the given colour through Change and returns what became
    // of them.
    const auto paint = [&](uint32_t color) {
      std::vector<Vertex> glyph(4, Vertex{{}, {}, color, 0});
      number.Get<Common::UI::CommonNumberText>()->Change(glyph, state);
      std::vector<uint32_t> colors;
      for (const Vertex& corner : glyph) colors.push_back(corner.color);
      return colors;
    };
    EXPECT_EQ(paint(kWhite), corners) << Name(type);
    EXPECT_EQ(paint(kEdge), std::vector(4, kEdge)) << Name(type);
  }
  Node& badge = Build("<NoticeBadge/>");
  badge.SetPosition({100, 100});
  badge.Get<Common::UI::NoticeBadge>()->SetText(7);
  const float narrow = badge.Size().x;
  badge.Get<Common::UI::NoticeBadge>()->SetText(1234);
  // The badge has to grow with its text: four digits need over 15 more than one.
  EXPECT_GT(badge.Size().x, narrow + 15);
  Node& order = Build("<SortOrderButton/>");
  order.SetPosition({200, 100});
  auto& button = *order.Get<Common::UI::SortOrderButton>();
  button.ChangeOrderSymbol(SortFilterUtility::SortOrder::Asc);
  EXPECT_EQ(TextAt(button, "OrderBtnImage/Text"), "▲");
  Node& blend = Build(R"(<Image size="100 40" color="#FF0000" more="UIGradation" to="#0000FF"/>)");
  blend.SetPosition({200, 0});
  Step();
  Shot("signs");
  // Where the colour runs to, and where it comes from.
  std::vector<Vertex> corners(4);
  const Vec2 places[] = {{0, 0}, {0, 10}, {10, 10}, {10, 0}};
  // The corners start in the red of the scene text: #FF0000 is 0xFF0000FF here, because alpha
  // comes first and red last.
  for (size_t i = 0; i < 4; ++i) corners[i] = {Vec3(places[i]), {}, 0xFF0000FF, 0};
  // The angle is held at the limit and not wrapped: 400 becomes 360, not 40. The lower left corner
  // then keeps its red, and the upper right one turns into the blue of "to".
  blend.Get<UIGradation>()->SetAngle(400);
  EXPECT_EQ(blend.Get<UIGradation>()->angle, 360);
  blend.Get<UIGradation>()->Change(corners, state);
  EXPECT_EQ(corners[0].color, 0xFF0000FF);
  EXPECT_EQ(corners[2].color, 0xFFFF0000);
  // The second colour must fade with the group as well: the blue of corner 2 stays, but its alpha
  // goes from FF to 00.
  state.alpha = 0;
  blend.Get<UIGradation>()->Change(corners, state);
  EXPECT_EQ(corners[2].color, 0x00FF0000) << "gone with its group";
}

}  // namespace
}  // namespace Tessmoor::Rix
