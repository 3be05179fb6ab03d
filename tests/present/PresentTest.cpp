/*
 * Checks the present box from the player's side: how deadlines are worded, how the list grows by
 * pages, and what receiving entries does to the player's data, the dialog and the badge. Most
 * tests log in and open the screen through PresentScreens, act by taps, and then compare the node
 * tree with the calls that the local server has seen. A canned answer has to be added before the
 * tap or the opening that is to meet it. The last two tests run on GameTest instead, which starts
 * from a named state.
 */
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "engine/ui/ScrollView.h"
#include "localserver/Goods.h"
#include "net/Url.h"
#include "present/PresentDataManager.h"
#include "present/PresentManager.h"
#include "present/Screens.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix::Present {
namespace {

using LocalServer::Answer;
using LocalServer::Call;
using Box = PresentDataManager;

// Both results depend on the server clock, so the clock is set first and the entries are plain
// values without a screen.
TEST(PresentDates, TellHowLongAnEntryWaits) {
  World world;
  // The limits are read as local times, so the zone offset is taken off to make it noon of 1 March
  // 2026 on that same clock.
  UnixTime::SetServerUnixTime(UnixTime::FromDateTime({2026, 3, 1, 12, 0, 0}) - UnixTime::UnixTimeTimeZoneOffset);
  // The pairs sit on either side of two borders. A limit exactly 365 days ahead counts as none,
  // while one hour less is written out. A limit exactly 24 hours ahead isn't flagged yet, while
  // one second less is, and so is one already past. Month and day lose their leading zeros, the
  // hour keeps its own, and slashes are read like dashes.
  const struct {
    const char* limit;
    const char* text;
    bool expires;
  } cases[] = {{"2027-03-01 12:00:00", "なし", false},
               {"2027-03-01 11:00:00", "3/1 11:00", false},
               {"2026-03-02 12:00:00", "3/2 12:00", false},
               {"2026/03/02 11:59:59", "3/2 11:59", true},
               {"2026-02-01 09:05:00", "2/1 09:05", true}};
  for (const auto& c : cases) {
    Present entry;
    entry.limit_date = c.limit;
    EXPECT_EQ(entry.GetLimitDate(), c.text);
    EXPECT_EQ(entry.GetLimitFlg(), c.expires) << c.limit;
  }
  // An unreadable limit throws and yields no text, so whoever builds rows from entries has to
  // catch it; ADamagedDateKeepsNoOtherEntryOut checks that the list does.
  Present damaged;
  damaged.limit_date = "soon";
  EXPECT_THROW(damaged.GetLimitDate(), std::runtime_error);
}

class PresentTest : public PresentScreens {
 protected:
  static constexpr char kRows[] = "TabContents/PresentTab/ScrollView/Viewport/Content";
  static Box& Data() { return *Box::Instance(); }
  static std::string Names(const char* rows = kRows) { return Texts(rows, "NameText"); }
  // Rows count from 0 as they stand at the moment of the call, so after a receipt the same number
  // means another entry.
  void Receive(int row) { Tap(*At(kRows).ChildAt(row)->Find("ReceiveButton")); }
  void ScrollToEnd() {
    // 0 is the lower end of the scroll range. The steps give the list time to notice the new
    // position and send its request.
    At("TabContents/PresentTab/ScrollView").Get<ScrollView>()->SetVertical(0);
    Step(5);
  }
  static bool IsDialogOpen() { return PresentManager::Instance()->IsShowItemListModal(); }
  // The dialog can be open while the calls that follow a receipt are still loading, so both
  // conditions are awaited before the tap. A failed ASSERT leaves only this helper, and the
  // calling test goes on.
  void CloseDialog() {
    ASSERT_TRUE(Until([] { return IsDialogOpen() && !LoadingManager::Instance()->IsShow(); }));
    Step(60);
    Tap("ModalRoot/Present/ItemListModalObject/MiniCloseButton");
    Step(30);
  }
};

TEST_F(PresentTest, FurtherEntriesComeAtTheEndOfTheList) {
  Open(SCENE::Present);
  // The box holds 15 entries, as the badge says, but the first page brings just 10 of them.
  EXPECT_EQ(At(kRows).ChildCount(), 10);
  EXPECT_TRUE(Names().starts_with("ギル×10000|カガリ×1|霜月の騎士剣×1|<color=red>無償神煌石×50</color>|")) << Names();
  EXPECT_EQ(TextAt("NoticeBadge/NoticeBadgeText"), "15");
  // Drops the calls made by logging in and opening, so that Calls() below tells what scrolling
  // alone has caused.
  server.ForgetSeen();
  // Half way down is not yet the end, so no page may be asked for.
  At("TabContents/PresentTab/ScrollView").Get<ScrollView>()->SetVertical(0.5f);
  Step(5);
  EXPECT_EQ(Calls(), "");
  ScrollToEnd();
  ASSERT_TRUE(Until([] { return At(kRows).ChildCount() == 15; }));
  Step(30);
  EXPECT_EQ(Calls(), "present/get_pager_data ");
  // The request carries the number of rows already held, 10, and the answer adds the remaining 5.
  EXPECT_EQ(LastSent<Box::PageRequest>("present/get_pager_data").to, 10);
  ScrollToEnd();
  Step(30);
  EXPECT_EQ(Calls(), "present/get_pager_data ") << "there are no more";
}

TEST_F(PresentTest, AReceivedUnitBelongsToThePlayerAndIsIntroduced) {
  Open(SCENE::Present);
  server.ForgetSeen();
  const size_t units = DataManager::Instance()->GetAllPlayerUnit().size();
  // Row 1 is カガリ, the one unit among the first entries.
  Receive(1);
  ASSERT_TRUE(Until([] { return IsDialogOpen(); }));
  EXPECT_EQ(Texts("ModalRoot/Present/ItemListModalObject", "ItemName"), "カガリ|");
  EXPECT_EQ(DataManager::Instance()->GetAllPlayerUnit().size(), units + 1);
  // Taking one of ten rows leaves 9. The request says so, and the answer brings the entry that
  // fills the tenth row again.
  EXPECT_EQ(LastSent<Box::OneRecieveRequest>("present/receive").to, 9);
  // The receipt alone doesn't refresh the client: home and player data are fetched after it, in
  // this order.
  EXPECT_THAT(Calls(), testing::StartsWith("present/receive home/getData player/get_data "));
  EXPECT_EQ(At(kRows).ChildCount(), 10) << "the next entry has taken its place";
  EXPECT_EQ(TextAt("NoticeBadge/NoticeBadgeText"), "14");
  CloseDialog();
  // The introduction starts once the dialog is closed, not beside it.
  ASSERT_TRUE(Until([] { return TextAt("SpeakerWindow/Speaker") == "カガリ"; }));
  Wait(2);
  // Back must not leave the screen while the new unit is being introduced; a tap on the
  // introduction ends it and brings the count to 0.
  Key("Back");
  Step(60);
  EXPECT_TRUE(IsReady(SCENE::Present)) << "the header lies behind her";
  Tap("GetNewChara//TapBtn");
  EXPECT_TRUE(Until([] { return PresentManager::Instance()->GetNewCharaCount() == 0; }));
}

TEST_F(PresentTest, SomebodyWhoIsThereComesAsPiecesAndIsToldSo) {
  Open(SCENE::Present);
  // The unit is given on the server after the screen has opened, so the client doesn't know of it
  // yet. What the dialog shows must therefore come from the answer to the receipt.
  server.Change([](LocalServer::State& state) {
    LocalServer::Changes changes;
    ASSERT_TRUE(Give({state, state.accounts.begin()->second}, {{RixDef::Item::kTypeChara, 90002, 1}}, changes));
  });
  Receive(1);
  ASSERT_TRUE(Until([] { return IsDialogOpen(); }));
  EXPECT_EQ(Texts("ModalRoot/Present/ItemListModalObject", "ItemName"), "カガリの欠片|");
  EXPECT_EQ(UserItemManager::Instance()->GetItemNum(200090000), 5);
  CloseDialog();
  // Pieces are no new unit, so nobody waits to be introduced.
  EXPECT_EQ(PresentManager::Instance()->GetNewCharaCount(), 0);
}

TEST_F(PresentTest, AMessageInsteadOfAPresentChangesNothing) {
  Open(SCENE::Present);
  const std::string before = Names();
  const int gil = UserItemManager::Instance()->GetGil();
  // The answer holds both an item and a message, to show that the message wins: no item is listed,
  // and rows and gil stay as they were. Only the badge follows the answer, from 15 to its count of
  // 14.
  server.Add("present/receive", LocalServer::Access::Player, [](Call&) {
    Box::OneRecieveData answer;
    answer.count = 14;
    answer.max_page = 2;
    answer.t_item_arr = {{RixDef::Item::kGilID, 1}};
    answer.error_message = "もう受け取れません";
    return Answer::Of(answer);
  });
  Receive(0);
  ASSERT_TRUE(Until([] { return IsDialogOpen(); }));
  EXPECT_EQ(Texts("ModalRoot/Present/ItemListModalObject", "ItemName"), "");
  EXPECT_EQ(Texts("ModalRoot/Present/ItemListModalObject", "ResultText"), "もう受け取れません|");
  EXPECT_EQ(Names(), before);
  EXPECT_EQ(UserItemManager::Instance()->GetGil(), gil);
  EXPECT_EQ(TextAt("NoticeBadge/NoticeBadgeText"), "14");
}

TEST_F(PresentTest, WhatIsHandedBackStaysInTheBoxAndIsNotShownAsReceived) {
  Open(SCENE::Present);
  // Leaves room for exactly one more weapon and fills gil to its maximum, so that some entries
  // can't be taken. Each account must already hold a gil item, since the result of the search is
  // used at once.
  server.Change([](LocalServer::State& state) {
    for (auto& [uuid, account] : state.accounts) {
      account.armsCapacity.Capacity = int32_t(account.arms.size()) + 1;
      std::ranges::find(account.items, RixDef::Item::kGilID, &Data::T_Item::m_item_id)->num = RixDef::Item::kMaxNum;
    }
  });
  Tap("AllReceiveButton");
  ASSERT_TRUE(Until([] { return IsDialogOpen(); }));
  const std::string received = Texts("ModalRoot/Present/ItemListModalObject", "ItemName");
  // Texts() ends each name with a bar, so bars count names. Of 15 entries the two of gil and 巣立ちの鈴
  // are handed back, which leaves 12.
  EXPECT_EQ(std::ranges::count(received, '|'), 12);
  EXPECT_THAT(received, testing::Not(testing::AnyOf(testing::HasSubstr("巣立ちの鈴"), testing::HasSubstr("ギル"))));
  EXPECT_THAT(Texts("ModalRoot/Present/ItemListModalObject", "ResultText"), testing::HasSubstr("いっぱい"));
  EXPECT_EQ(Names(), "ギル×10000|巣立ちの鈴×1|ギル×500|");
  // The data must agree with the rows, or the next redraw would bring back what was received.
  EXPECT_EQ(Data().PresentList.size(), 3u);
}

TEST_F(PresentTest, ADamagedDateKeepsNoOtherEntryOut) {
  ExpectLoggedError("datetime parse failed. soon");
  // Has to be in place before Open, because the first page is fetched while the screen opens.
  server.Add("present/get_pager_data", LocalServer::Access::Player, [](Call&) {
    PresenPageData page;
    page.t_present_arr.resize(2);
    page.t_present_arr[0].limit_date = "soon";
    page.t_present_arr[1].limit_date = "2027-01-01";
    for (Present& entry : page.t_present_arr) entry.m_item_id = RixDef::Item::kGilID;
    return Answer::Of(page);
  });
  Open(SCENE::Present);
  EXPECT_THAT(Log::Taken(), testing::HasSubstr("datetime parse failed. soon"));
  EXPECT_EQ(At(kRows).ChildCount(), 2);
  // The button text in both rows shows that building the list went on past the entry whose date
  // failed.
  EXPECT_EQ(Texts(kRows, "ButtonText"), "受け取る|受け取る|");
}

TEST_F(PresentTest, AfterAFailedCallThePlayerCanGoOn) {
  Open(SCENE::Present);
  const std::string before = Names();
  Refuse("present/receive");
  Receive(0);
  ASSERT_TRUE(Until([] { return HasError(); }));
  AnswerError();
  // The loading cover has to go once the error is answered, or it would keep the player from
  // tapping.
  ASSERT_TRUE(Until([] { return !LoadingManager::Instance()->IsShow(); }));
  EXPECT_FALSE(IsDialogOpen());
  EXPECT_EQ(Names(), before);

  // The same again for a page that fails while scrolling, which has no dialog of its own to fall
  // back on.
  Refuse("present/get_pager_data");
  ScrollToEnd();
  ASSERT_TRUE(Until([] { return HasError(); }));
  EXPECT_FALSE(IsSeen("TouchEffectCanvas/TouchBlockImage")) << "it would lie over the dialog";
  AnswerError();
  ASSERT_TRUE(Until([] { return !LoadingManager::Instance()->IsShow(); }));
  EXPECT_EQ(Names(), before);
}

TEST_F(PresentTest, AScreenWhoseFirstCallIsRefusedLeadsHome) {
  namespace Url = Data::Url;
  const std::pair<const char*, std::string_view> cases[] = {
      {"Present", Url::Present::GetDataUrl.path},  {"Mission", Url::Mission::GetDataUrl.path},
      {"Profile", Url::Profile::GetUrl.path},      {"BeginnerMission", Url::BeginnerMission::GetData.path},
      {"Follow", Url::Follow::GetTopDataUrl.path}, {"Exchange", Url::Exchange::Top.path},
      {"Help", Url::Help::GetHelpDataUrl.path}};
  Open(SCENE::Home);
  for (const auto& [scene, path] : cases) {
    // The refusals stay in place for the rest of the loop, which does no harm as the paths differ
    // and each round starts and ends on Home.
    server.Add(std::string(path), LocalServer::Access::Anyone, [](LocalServer::Call&) {
      return LocalServer::Answer::Error(80003, "だめでした", RixDef::ErrorModal::kButtonPatternClose);
    });
    header->Start(Stack().Transition(TransitionScene::Create(scene)));
    ASSERT_TRUE(Until([] { return HasError(); })) << scene;
    AnswerError();
    ASSERT_TRUE(Until([] { return IsReady(SCENE::Home); })) << scene;
    // The error was answered once and must not come up a second time after the return.
    EXPECT_FALSE(HasError()) << scene;
  }
}

TEST_F(PresentTest, TheHistoryAndTheEmptyBoxHaveTheirTabs) {
  Open(SCENE::Present);
  // The tab that is open can't be tapped again; the switch to the history below swaps the two.
  EXPECT_FALSE(At("Tabs/PresentTab").Get<Toggle>()->interactable);
  Tap("AllReceiveButton");
  CloseDialog();
  // With nothing left to receive, the notice takes the place of the button.
  EXPECT_TRUE(IsSeen("TabContents/PresentTab/NoticeText"));
  EXPECT_FALSE(IsSeen("TabContents/PresentTab/AllReceiveButton"));
  At("Tabs/HistoryTab").Get<Toggle>()->Set(true);
  ASSERT_TRUE(Until([] { return At("TabContents/HistoryTab/ScrollView/Viewport/Content").ChildCount() == 10; }));
  EXPECT_TRUE(At("Tabs/PresentTab").Get<Toggle>()->interactable);
  EXPECT_THAT(Texts("TabContents/HistoryTab/ScrollView/Viewport/Content", "CreatedText"),
              testing::StartsWith("受け取り："));
}

TEST_F(GameTest, APresentWithoutALimitStaysWithoutOne) {
  Start("new", "Present");
  EXPECT_EQ(TextAt("PresentNode[1]/LimitDateText"), "受取期限： なし");
  // By this date the entries with a limit have run out. The one without moves from row 1 to row 0
  // and still says なし, so the missing limit wasn't turned into a date counted from the first
  // opening.
  SetClock("2026-12-31 12:00:00");
  Open("Present");
  EXPECT_EQ(TextAt("PresentNode[0]/NameText"), "カガリ×1") << "the others have expired";
  EXPECT_EQ(TextAt("PresentNode[0]/LimitDateText"), "受取期限： なし");
}

TEST_F(GameTest, NoPresentsAreAskedForBeyondTheLastPage) {
  // Static because the handlers below capture nothing and still use it whenever a call comes in.
  static Present entry;
  entry.m_item_id = RixDef::Item::kGilID;
  entry.m_item_type = RixDef::Item::kTypeGil;
  entry.limit_date = entry.modified = "2026-05-01 12:00:00";
  server.Add("present/get_pager_data", LocalServer::Access::Player,
             [](Call&) { return Answer::Of(PresenPageData{2, 1, 6, std::vector(6, entry)}); });
  server.Add("present/get_pager_log_data", LocalServer::Access::Player,
             [](Call&) { return Answer::Of(HistoryPageData{2, 1, std::vector(6, History{entry})}); });
  Start("new", "Present");
  for (const std::string tab : {"PresentTab", "HistoryTab"}) {
    if (tab == "HistoryTab") Tap("Tabs/" + tab);
    Settle();
    ForgetCalls();
    Drag("TabContents/" + tab + "/ScrollView", {0, 260});
    Wait(1);
    // Proves that the drag did reach the end; without it, the absence of calls would say nothing.
    EXPECT_LE(At("TabContents/" + tab + "/ScrollView").Get<ScrollView>()->GetPosition().y, 0.01f);
    EXPECT_EQ(Calls(), "") << tab;
  }
}

}  // namespace
}  // namespace Tessmoor::Rix::Present
