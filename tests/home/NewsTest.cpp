// The news: list, tabs, pages and their links, also before the login.
#include "Game.h"
#include "engine/platform/Device.h"
#include "localserver/Server.h"
#include "net/Url.h"
#include "news/InformationRecords.h"

namespace Tessmoor::Rix::Information {
namespace {

// TapLink() finds the entry by its title, so the list must be on screen when it is called and a
// page left open has to be closed first.
class NewsTest : public GameTest {
 protected:
  // Throws away what was noted as opened before the test, so that later TakeOpened() checks see
  // only its own.
  NewsTest() { Device::TakeOpened(); }
  /// The first entry's page is one large link.
  void TapLink(const std::string& link) {
    // With no margin and a height of 400px the link lies under the point {90, 76} tapped below,
    // however long its text. The file has to be in place before the tap on the title asks for it.
    server.AddFile("information/detail/8/2", "<body style='margin: 0'><a style='display: block; height: 400px' href='" +
                                                 link + "'>link</a></body>");
    TapText("第二章「凪の港と落ちた星」公開");
    Wait(0.3);
    TapAt({90, 76});
    Settle();
  }
};

TEST_F(NewsTest, EntriesStandInOrderAndTabsFilterThem) {
  // The entry b has the highest second value, 9, and is expected first; a and c tie at 5 and are
  // expected as sent.
  server.Add("information/getList", LocalServer::Access::Anyone, [](LocalServer::Call&) {
    return LocalServer::Answer::Of(PageData{{{1, 5, 0, 1, "a"}, {2, 9, 1, 2, "b", "", true}, {3, 5, 2, 1, "c"}}});
  });
  Start("veteran", "Information");
  EXPECT_FALSE(IsSeen("CommonHeaderRoot/MenuButton"));
  EXPECT_FALSE(IsSeen("BannerList//RightArrow"));
  EXPECT_TRUE(IsSeen("InformationNode[0]/NewIcon"));
  EXPECT_EQ(Texts("InformationNode/Title"), "b|a|c|");
  for (const auto& [tab, titles] : {std::pair("EventTab", "a|c|"), {"OtherTab", "b|"}, {"NewTab", "b|a|c|"}}) {
    Tap(tab);
    EXPECT_EQ(Texts("InformationNode/Title"), titles);
  }
}

TEST_F(NewsTest, APageOpensScrollsAndFollowsItsLinks) {
  Start();
  Tap("MainRoot//InfoButton");
  Tap("InformationNode[3]/DetailBtn");
  Wait(0.3);
  EXPECT_THAT(Calls(), testing::HasSubstr("information/detail/5/2"));
  Drag("WebViewObject/Page", {0, 400});
  Wait(1);
  EXPECT_GT(At("Page/Viewport/Content").Position().y, 50);
  // The taps aim at fixed points, so the drag above decides which link lies under them. The first
  // link opens outside the game and leaves the page in place for the second.
  TapAt({480, 492});
  EXPECT_THAT(Device::TakeOpened(), testing::ElementsAre(std::string(Data::Url::Twitter::OfficialUrl)));
  TapAt({480, 440});
  WaitScene("Exchange");
}

TEST_F(NewsTest, LinksLeadOnlyToScreensThatNeedNothing) {
  Start("new", "Information");
  for (const char* link : {"scene:Battle", "scene:ClanTop", "scene:present", "scene:Nowhere", "mailto:a@b.example"}) {
    TapLink(link);
    EXPECT_EQ(Top(), "Information") << link;
    // Closes the page, so that the next round finds the entry's title in the list again.
    Back();
  }
  EXPECT_THAT(Device::TakeOpened(), testing::IsEmpty());
  TapLink("scene:" + std::to_string(int(SCENE::Present)));
  WaitScene("Present");
}

TEST_F(NewsTest, LinksLeadToTheWarTheTowerAndTheContactScreen) {
  const auto follow = [this](const char* link) {
    // A followed link has left the news, so each call opens them again.
    Open("Information");
    TapLink(link);
    return Top();
  };
  Start("leader");
  EXPECT_EQ(follow("scene:WarTop"), "WarTop");
  EXPECT_EQ(follow("scene:EventTower"), "QuestGuild") << "where the events are, before the first visit";
  EXPECT_EQ(follow("scene:Contact"), "Contact");
}

TEST_F(NewsTest, WithoutAClanALinkToTheWarLeadsToTheClans) {
  Start("veteran");
  Open("Information");
  TapLink("scene:WarTop");
  EXPECT_EQ(Top(), "ClanTop");
}

TEST_F(NewsTest, BeforeTheLoginTheyAreReadButLeadNowhere) {
  Install("new", "Title");
  TapText("サポート");
  TapText("お知らせ");
  WaitScene("Information");
  TapAt({480, 100});
  TapLink("scene:Present");
  EXPECT_EQ(Top(), "Information");
  EXPECT_THAT(Calls(), testing::Not(testing::HasSubstr("login")));
  Back();
  Back();
  WaitScene("Title");
}

TEST_F(NewsTest, WithoutTheListTheScreenGoesBack) {
  Start();
  // The refusal must be set before the screen opens, as opening it asks for the list.
  Refuse("information/getList");
  Push("Information");
  AnswerError("閉じる");
  WaitScene("Home");
}

TEST_F(NewsTest, Monkey) {
  Start("veteran", "Information");
  Game::Monkey({.steps = 50});
  Restart("Information");
  Game::Monkey({.steps = 50, .failing = true});
}

}  // namespace
}  // namespace Tessmoor::Rix::Information
