/*
 * Checks the common header, the menu it opens and the parts inside that menu against a local
 * server. Presses leave a choice in the menu's object group; `CheckTransitionScene` turns the
 * choices into one scene, and an open menu acts on it by itself. Tests that want to read a choice
 * therefore keep the menu closed. `Tap` and `Input::Feed` go the way of a finger, while `Click`
 * reaches a node directly, and `Step` gives fades and tasks the frames they need.
 */
#include "app/HeaderFixture.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "engine/platform/Device.h"
#include "header/HomeHeaderObject.h"
#include "header/ImageHeaderObject.h"
#include "header/quest/QuestLandingPageObject.h"
#include "ui/TweenEx.h"

namespace Tessmoor::Rix {
namespace {

using GetData = Home::HomeDataManager::GetData;
using Home::HomeMenuKind;
using Home::HomeSubMenuKind;

// The counts are picked for their badges: 100 is just past what two digits can show, and 3 is
// shown as it is.
GetData::Response SampleHome() {
  GetData::Response data;
  data.t_clan_arr = {{.id = 1, .name = "暁の旅団", .m_region_id = 2}};
  data.banner_arr = {{.imagePath = "banner/chapter.png", .homeLink = "QuestStory"}};
  data.present_count = 100;
  data.mission_count = 3;
  data.gacha_flg = data.clan_flg = true;
  data.campaign_data.m_campaign_icon_arr = {{5, 4}, {1, 5}, {6, 1}};
  data.special_mission_data_arr = {{0, "はじめて", "パーティーを編成しよう", false}};
  return data;
}

class HeaderTest : public HeaderFixture {
 protected:
  static constexpr const char* kCanvas = "CommonHeaderCamera/CommonHeaderCanvas";
  static void Own(const std::vector<Data::T_Item>& items) { DataManager::Instance()->SetupItemData(items); }
  /// Within one frame, and also where no finger would get.
  static void Click(const std::string& path) { Input::Tap(At(path)); }
  // Gives an empty string for a badge that is switched off. It asks for the badge's own state, so
  // it also works while the menu around it is closed.
  std::string Badge(const std::string& button) {
    Node* badge = menu().Find("Overlay/CommonHomeMenuRoot/" + button + "/NoticeIcon");
    return badge->IsActiveSelf() ? badge->Find<Text>("Text")->GetText() : "";
  }
  CommonHomeMenuObject& menu() { return *header->GetCommonHomeMenuObject(); }
  Home::HomeObjectGroup& group() { return menu().m_HomeObjectGroup; }
};

TEST_F(HeaderTest, EachLayoutShowsItsParts) {
  Own({{RixDef::Item::kGilID, 48210},
       {RixDef::Item::kManaID, 9120},
       {RixDef::Item::kFreeExpID, 33000},
       {RixDef::Item::kDiaFreeID, 1250}});
  header->UpdateItem();
  header->SetImageHeaderTitle("ユニット・装備強化");
  Canvas& canvas = *header->Find<Canvas>(kCanvas);
  Node& root = *canvas.Find("CommonHeaderRoot");
  EXPECT_FALSE(canvas.IsEnabled());
  struct Case {
    const char* name;
    void (CommonHeaderManager::*show)();
    bool canvas, buttons, bar, title, closesMenu;
    float barX;
  };
  // The order of the rows matters, for a layout leaves alone what it does not show. "image" has no
  // bar and so keeps the -515 that "home" set, and "hidden" keeps the buttons, the title and the
  // -350 of "common again". A row moved elsewhere needs other values.
  const Case cases[] = {
      {"common", &CommonHeaderManager::ShowCommonHeader, true, true, true, true, false, -350},
      {"button", &CommonHeaderManager::ShowButtonHeader, true, true, false, true, false, -350},
      {"home", &CommonHeaderManager::ShowHomeHeader, true, false, true, false, false, -515},
      {"image", &CommonHeaderManager::ShowImageHeaderOnly, true, false, false, true, true, -515},
      {"common again", &CommonHeaderManager::ShowCommonHeader, true, true, true, true, false, -350},
      {"hidden", &CommonHeaderManager::Hide, false, true, false, true, true, -350},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    // Opened anew for each row, so that `closesMenu` tells what this layout did and not an earlier
    // one.
    header->ShowHomeMenu(true);
    (header->*c.show)();
    EXPECT_EQ(canvas.IsEnabled(), c.canvas);
    EXPECT_EQ(root.Find("BackButton")->IsActiveSelf(), c.buttons);
    EXPECT_EQ(root.Find("MenuButton")->IsActiveSelf(), c.buttons);
    EXPECT_EQ(root.Find<Canvas>("CommonHeaderObject")->IsEnabled(), c.bar);
    EXPECT_EQ(root.Find("CommonHeaderObject")->Position(), Vec2(c.barX, -18));
    EXPECT_EQ(canvas.Find<ImageHeaderObject>("ImageHeaderRoot")->IsShow(), c.title);
    EXPECT_EQ(header->IsShowHomeMenu(), !c.closesMenu);
    // The button's own state is not enough: in the "hidden" row it is still on, but its canvas is
    // off, so it doesn't count as active.
    EXPECT_EQ(header->IsBackButtonActive(), c.canvas && c.buttons);
    header->HideHomeMenu(true);
    // Lets the title's fade end before its alpha is compared and the picture is taken.
    Step(15);
    EXPECT_EQ(canvas.Find<CanvasGroup>("ImageHeaderRoot")->alpha, c.title ? 1 : 0);
    Shot(std::string("header_") + c.name);
  }
}

TEST_F(HeaderTest, AnInvisibleHelpButtonLetsTapsThrough) {
  header->SetImageHeaderTitle("召喚");
  header->ShowButtonHeader();
  auto& plate = *At("CommonHeaderCanvas/ImageHeaderRoot").Get<ImageHeaderObject>();
  int shown = 0;
  // The visible round comes first and counts one call. The invisible round must leave the count at
  // 1, even though it passes a callback too.
  for (bool visible : {true, false}) {
    plate.VisibleHelpBtn(visible, [&] { ++shown; });
    Step(15);
    Shot(visible ? "title_help" : "title_no_help");
    const Vec2 at = PixelsOf(At("Title/SubtutorialBtn")).Center();
    // Fed as raw touches, because `Input::Tap` would reach the button even where a finger could
    // not. Down and up come in different frames.
    for (RawInput::Kind kind : {RawInput::Down, RawInput::Up}) {
      Input::Feed({kind, 0, at.x, at.y, {}});
      Step(2);
    }
    EXPECT_EQ(shown, 1);
  }
}

TEST_F(HeaderTest, ABackActionRunsOnlyWhileItsButtonCanBeSeen) {
  int first = 0, second = 0;
  // The action is replaced from inside its own call, so the header must not destroy the running
  // lambda, whose captures are still in use. The tap below runs the first action, and the next
  // back press runs the second.
  header->SetBackBtnEvent([&] {
    ++first;
    header->SetBackBtnEvent([&] { ++second; });  // replaces itself while it runs
  });
  // No layout has been shown yet, so the canvas is off; under the home header the canvas is on but
  // the button is not. Neither may run the action.
  header->ExecBackButton();
  header->ShowHomeHeader();
  header->ExecBackButton();
  EXPECT_EQ(first, 0);
  header->ShowCommonHeader();
  Tap("CommonHeaderRoot/BackButton");
  header->ExecBackButton();
  EXPECT_EQ(first, 1);
  EXPECT_EQ(second, 1);
}

// Takes pointers, so the test can count the starts and change the answer while the task is
// suspended. Both variables must outlive the task.
Task<> Ask(int* asked, const bool* answered) {
  ++*asked;
  co_await Until([answered] { return *answered; });
}

TEST_F(HeaderTest, TheMenuOpensAfterItsHook) {
  header->ShowCommonHeader();
  int asked = 0;
  bool answered = false;
  header->SetMenuBtnEvent(Ask(&asked, &answered));
  Tap("CommonHeaderRoot/MenuButton");
  Step(3);
  // A second tap while the hook still waits for its answer must not ask again.
  Tap("CommonHeaderRoot/MenuButton");
  Step(3);
  EXPECT_EQ(asked, 1);
  EXPECT_FALSE(header->IsShowHomeMenu());
  answered = true;
  Step(2);
  EXPECT_TRUE(header->IsShowHomeMenu());

  // A hook whose screen has gone without an answer doesn't hold the button.
  header->HideHomeMenu(true);
  answered = false;
  header->SetMenuBtnEvent(Ask(&asked, &answered));
  Tap("CommonHeaderRoot/MenuButton");
  // Taking the hook away ends the one under way: the answer that follows opens nothing, and the
  // next tap opens the menu at once, without a question.
  header->SetMenuBtnEvent({});
  answered = true;
  Step(3);
  EXPECT_FALSE(header->IsShowHomeMenu()) << "the hook has ended with its screen";
  Tap("CommonHeaderRoot/MenuButton");
  EXPECT_TRUE(header->IsShowHomeMenu());
}

TEST_F(HeaderTest, AMenuShownWhileItFadesOutStaysOpen) {
  Canvas& canvas = *menu().Get<Canvas>();
  header->ShowHomeMenu(false);
  Step(25);
  header->HideHomeMenu(false);
  EXPECT_FALSE(canvas.takesTaps) << "it takes no taps from the start of the fade on";
  // Part of the way through the fade, the menu still counts as shown.
  Step(5);
  EXPECT_TRUE(header->IsShowHomeMenu());
  header->ShowHomeMenu(false);
  // Longer than a whole fade, which is over within 25 steps. If the earlier hide were still
  // running, it would have closed the menu by now.
  Step(40);
  EXPECT_TRUE(header->IsShowHomeMenu());
  EXPECT_TRUE(canvas.takesTaps);
  EXPECT_EQ(menu().Get<CanvasGroup>()->alpha, 1);
  header->HideHomeMenu(false);
  Step(25);
  EXPECT_FALSE(header->IsShowHomeMenu());
}

// Waits a frame before it writes, so a caller that did not wait for it would be seen to finish too
// early.
Task<> Note(std::string* order, char name) {
  co_await NextFrame();
  *order += name;
}

TEST_F(HeaderTest, WaysBackRunLastInFirstOut) {
  std::string order;
  header->AddBackSceneEvent(Note(&order, 'a'));
  header->AddBackSceneEvent(Note(&order, 'b'));
  // Each call takes one way back: 'b' was added last and runs first. The third call finds none
  // left, writes nothing and still comes to its end.
  for (const char* expected : {"b", "ba", "ba"}) {
    const TaskHandle back = header->Start(header->ExecBackSceneEvent());
    Step(3);
    EXPECT_TRUE(back.IsDone());
    EXPECT_EQ(order, expected);
  }
}

TEST_F(HeaderTest, AMoveFromTheMenuEndsTheWaysBack) {
  std::string order;
  for (const auto& [button, scene] :
       {std::pair("HomeMenuObject/PartyButton", SCENE::Party), {"CommonHomeMenuRoot/HomeButton", SCENE::Home}}) {
    // Added anew for each move, because the move before has dropped the earlier one. If it
    // survived, the call below would write an 'a'.
    header->AddBackSceneEvent(Note(&order, 'a'));
    header->ShowHomeMenu(true);
    Click(button);
    Step(60);
    EXPECT_EQ(TransitionSceneManager::Instance()->NowScene(), scene);
    header->Start(header->ExecBackSceneEvent());
    Step(60);
    EXPECT_EQ(order, "") << button;
  }
}

TEST_F(HeaderTest, OfSeveralPressedPanelsTheFirstInRankOpensItsScene) {
  EXPECT_EQ(group().CheckTransitionScene(), nullptr);
  Click("HomeSubMenuObject/PresentButton");
  Click("HomeMenuObject/GachaButton");
  // The present button was pressed first, but the summons ranks higher. Asking does not use the
  // press up: the same scene object comes back below, until `Reset`.
  const TransitionScene::Ptr gacha = group().CheckTransitionScene();
  EXPECT_EQ(gacha->m_SceneName, "Gacha");
  EXPECT_EQ(gacha->m_LoadSceneMode, LoadMode::Single);
  // The quest page's choice comes before all, and only once.
  Click("Content/QuestStoryBtn");
  EXPECT_EQ(group().CheckTransitionScene()->m_SceneName, "QuestStory");
  EXPECT_EQ(group().CheckTransitionScene(), gacha);
  group().Reset();
  EXPECT_EQ(group().CheckTransitionScene(), nullptr);
}

TEST_F(HeaderTest, TapsCountOnlyWhileTheMenuIsOpen) {
  // With the menu closed, the press is noted but moves nowhere. `Reset` drops it, so that it can't
  // be mistaken for the press made after opening.
  Click("HomeMenuObject/UnitButton");
  Step(2);
  EXPECT_TRUE(group().menuObject->pushedBtn.GetFlg(HomeMenuKind::Unit));
  group().Reset();
  header->ShowHomeMenu(true);
  Click("HomeMenuObject/UnitButton");
  Click("HomeSubMenuObject/MissionButton");
  Step(60);
  EXPECT_EQ(TransitionSceneManager::Instance()->NowScene(), SCENE::Unit);
  // The move clears all that was pressed, also the mission button, which lost to the unit button
  // and would otherwise open its scene later.
  EXPECT_FALSE(group().menuObject->pushedBtn.GetFlg(HomeMenuKind::Unit));
  EXPECT_FALSE(group().subMenuObject->pushedBtn.GetFlg(HomeSubMenuKind::Mission));
}

TEST_F(HeaderTest, TheMenuFillsItselfFromTheServer) {
  server.Add("home/getData", LocalServer::Access::Player,
             [](LocalServer::Call&) { return LocalServer::Answer::Of(SampleHome()); });
  // Comes before the menu's request and clears the record of calls, so that the first call seen
  // below is `home/getData`.
  LogIn();
  server.Change([](LocalServer::State& state) {
    for (auto& [uuid, account] : state.accounts) account.liberation = 3;
  });
  header->ShowHomeMenu(true);
  ASSERT_TRUE(Run(menu().HomeDataSetup()));
  // The banner's picture loads apart from the data, so the end of `HomeDataSetup` does not mean
  // that it can be seen yet.
  ASSERT_TRUE(
      Until([&] { return At("BannerSlider/Container/Base").ChildAt(2)->Find<RawImage>("RawImage")->IsEnabled(); }));
  Step(30);
  Shot("menu");
  const auto request = server.Seen().at(0).Read<GetData::Request>();
  EXPECT_EQ(request->party_no, 1) << "a party was never chosen";
  EXPECT_EQ(Preferences::GetInt("KEY_PLAYER_PREFS_PARTY_NO"), 1);
  EXPECT_TRUE(request->is_home_menu);
  EXPECT_EQ(Badge("HomeSubMenuObject/PresentButton"), "99+");
  EXPECT_EQ(Badge("HomeSubMenuObject/MissionButton"), "3");
  EXPECT_EQ(Badge("HomeSubMenuObject/FollowButton"), "");
  // The summons badge has a plain exclamation mark and the clan badge a full-width one. They look
  // alike but are different strings.
  EXPECT_EQ(Badge("HomeMenuObject/GachaButton"), "!");
  EXPECT_EQ(Badge("HomeClanObject"), "！");
  EXPECT_TRUE(At("HomeBeginnerMissionObject").Get<Canvas>()->IsEnabled());
  // Sets the count the client holds to 0. The reload must draw from that: with the server's answer
  // the badge would be back at 3.
  menu().UpdateMissionObject(0);
  EXPECT_EQ(Badge("HomeSubMenuObject/MissionButton"), "");
  ASSERT_TRUE(Run(menu().Reload()));
  EXPECT_EQ(Badge("HomeSubMenuObject/MissionButton"), "") << "every move to another screen redraws the menu";

  // A failed request changes nothing.
  const Home::HomeData before = menu().homeData();
  server.Break({LocalServer::Fault::AppStatus, 80001, "home/getData"});
  ASSERT_TRUE(Run(menu().HomeDataSetup()));
  EXPECT_EQ(menu().homeData(), before);
}

TEST_F(HeaderTest, TheClanPanelIsLockedUntilClansOpen) {
  Node& panel = At("HomeClanObject");
  // Starts locked, so the second round also shows that an update takes the lock away again.
  for (bool open : {false, true}) {
    Data::Liberation::SetServerHex(open ? "3" : "1");
    ASSERT_TRUE(Run(menu().UpdateClanObject(2, "暁の旅団")));
    EXPECT_EQ(panel.Find("ClanLock")->IsActiveSelf(), !open);
    // While locked, the lock is what gets the tap, and no scene may come of it. An empty scene
    // pointer is compared as an empty name.
    Input::Tap(open ? panel : *panel.Find("ClanLock"));
    const TransitionScene::Ptr scene = group().CheckTransitionScene();
    EXPECT_EQ(scene ? scene->m_SceneName : "", open ? "ClanTop" : "");
  }
  EXPECT_EQ(TextAt("ClanInfoBoardBase/Name"), "暁の旅団");
}

TEST_F(HeaderTest, BannersGoRoundAndATappedOneGivesItsScene) {
  // Announced before the setup, since the unknown name is bound to be logged as an error. Its
  // banner still takes its place in the round.
  ExpectLoggedError("homeLink:NoSuchScene");
  auto data = std::make_shared<GetData::Response>(SampleHome());
  data->banner_arr.clear();
  for (const char* scene : {"Gacha", "Exchange", "NoSuchScene"}) {
    data->banner_arr.push_back({.closeDate = "12/31", .homeLink = scene, .displayDateFlg = true});
  }
  header->Start(menu().HomeDataSetup(data));
  Step();
  auto& slider = *At("HomeBannerObject/BannerSlider").Get<Banner::BannerSlider>();
  // Finds the banner at rest in the middle by its exact position, so a slide must have ended
  // first. It throws rather than return a banner still on its way.
  auto visible = [&]() -> Banner::BannerNode& {
    for (auto* node : slider.GetNode().GetAllBelow<Banner::BannerNode>()) {
      if (node->GetNode().Position().x == 0) return *node;
    }
    throw std::runtime_error("no banner in the middle");
  };
  using enum Banner::BaseSlider::SlideDirection;
  // Starts at "Gacha", the first of three. The third step right goes from the last back to the
  // first, and the first step left goes from the first to the last.
  for (auto [direction, expected] : {std::pair(Right, "Exchange"),
                                     {Right, "NoSuchScene"},
                                     {Right, "Gacha"},
                                     {Left, "NoSuchScene"},
                                     {Left, "Exchange"},
                                     {Left, "Gacha"},
                                     {Left, "NoSuchScene"}}) {
    slider.Slide(direction);
    slider.Slide(direction);  // of no effect on the way
    Step(25);
    EXPECT_EQ(visible().data.homeLink, expected);
  }
  header->ShowHomeMenu(true);
  Step();
  Shot("banners");
  // With the menu closed, a tapped banner's scene stays where the test can read it, and no move
  // begins.
  header->HideHomeMenu(true);
  // The slides above ended on "NoSuchScene", so this tap yields no scene. One more to the left
  // brings "Exchange", which does.
  Input::Tap(visible().GetNode());
  EXPECT_EQ(slider.transitionScene, SCENE::None);
  slider.Slide(Left);
  Step(25);
  Input::Tap(visible().GetNode());
  EXPECT_EQ(group().CheckTransitionScene()->m_SceneName, "Exchange");

  // An address comes before a scene.
  data->banner_arr = {{.homeLink = "Gacha", .transitionUrl = "https://example.com/news"}};
  menu().m_HomeObjectGroup.bannerObject->Setup(data->banner_arr);
  Input::Tap(visible().GetNode());
  EXPECT_THAT(Device::TakeOpened(), testing::ElementsAre("https://example.com/news"));
  EXPECT_EQ(group().CheckTransitionScene(), nullptr);
}

TEST_F(HeaderTest, AmountsCountToTheirNewValues) {
  Own({{RixDef::Item::kGilID, 100}});
  header->ShowCommonHeader();
  header->UpdateItem();
  EXPECT_EQ(TextAt("CommonHeaderRoot/CommonHeaderObject/Gil/GilText"), "100");
  Own({{RixDef::Item::kGilID, 40}});
  // The header's own bar counts down over the given time, while the bar in the menu has the new
  // amount at once.
  header->ChangeHavePointAnimation(0.2f);
  EXPECT_EQ(TextAt("CommonHomeMenuRoot/CommonHeaderObject/Gil/GilText"), "40");
  // Six steps are part of the way, so the amount lies between 100 and 40; ten more take it past
  // the end, where it must be exactly 40.
  Step(6);
  const int onTheWay = std::stoi(TextAt("CommonHeaderRoot/CommonHeaderObject/Gil/GilText"));
  EXPECT_GT(onTheWay, 40);
  EXPECT_LT(onTheWay, 100);
  Step(10);
  EXPECT_EQ(TextAt("CommonHeaderRoot/CommonHeaderObject/Gil/GilText"), "40");
}

TEST_F(HeaderTest, CountUpsWriteNumbersPlainOrAsTold) {
  Text& label = Node::Make("Label").Add<Text>();
  // With a duration of 0 the end value is written at once. This one does not fit into 32 bits, so
  // it would show a narrowing on the way to the text.
  TweenEx::DOTextLong(label, 0, 12345678901, 0);
  EXPECT_EQ(label.GetText(), "12345678901");
  TweenEx::DOTextFloat(label, 0, 0.1f, 0);
  EXPECT_EQ(label.GetText(), "0.1");
  TweenEx::DORichTextInt(label, 0, -7, 0, [](int n) { return std::to_string(n) + "位"; });
  EXPECT_EQ(label.GetText(), "-7位");
}

TEST_F(HeaderTest, TheHomeHeaderShowsThePlayer) {
  header->ShowHomeHeader();
  auto& player = AppManager::Instance()->Player.emplace();
  // 30 of 40 points fill the gauge to 0.75.
  player.lv = 24, player.user_name = "ユキノ", player.lv_exp = 30, player.lv_need_exp = 40;
  Node& screen = Node::Make("Home");
  screen.Add<Camera>();
  Node& canvas = Node::Make("Canvas", &screen);
  canvas.Add<Canvas>();
  auto& home = *Create("Home/HomeHeaderObject", &canvas).Get<HomeHeaderObject>();
  home.Init();
  home.Setup();
  Step(40);
  Shot("home_header");
  const Image& gauge = *At("Exp/Back/EntityImage").Get<Image>();
  EXPECT_EQ(TextAt("Exp/LvText"), "Lv24");
  EXPECT_FLOAT_EQ(gauge.fill, 0.75f);
  // Zero of zero has no quotient; the gauge counts as full instead.
  home.ReflectionGauge(0, 0);  // nothing more to reach
  Step(40);
  EXPECT_FLOAT_EQ(gauge.fill, 1);
  Tap("HomeHeaderObject/ProfileButton");
  EXPECT_TRUE(home.isPushed);
}

TEST_F(HeaderTest, TheQuestButtonOpensTheEntryPage) {
  header->ShowHomeMenu(true);
  Tap("CommonHomeMenuRoot/HomeQuestObject");
  Step(25);
  Shot("quest");
  EXPECT_TRUE(header->IsShowQuestLanding());
  header->HideQuestLanding();
  // The page is still fading after the call, and only then no longer counts as shown.
  Step(25);
  EXPECT_FALSE(header->IsShowQuestLanding());
}

}  // namespace
}  // namespace Tessmoor::Rix
