/*
 * Checks the exchange shops, from the price and text helpers up to whole visits with trades,
 * refreshes and history. Most tests open the real screens against a local server, tap their way
 * through, and then compare the texts on screen with what the managers hold. A test can replace an
 * endpoint's answer or change the server's state, and does so before the screen asks for it. The
 * list of shops has to be open and its help hidden before a shop is chosen, and each request must
 * settle before its result is read. The last group works by taps and a clock that the test sets.
 */
#include "app/ModalManager.h"
#include "base/Text.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "engine/ui/ScrollView.h"
#include "exchange/ExchangeDataManager.h"
#include "exchange/ExchangeManager.h"
#include "exchange/ExchangeUpdateViewObject.h"
#include "localserver/Goods.h"
#include "present/Screens.h"
#include "story/StoryUIManager.h"
#include "ui/ItemPurchaseConfirmModal.h"

namespace Tessmoor::Rix::Exchange {
namespace {

using LocalServer::Access;
using LocalServer::Answer;
using LocalServer::Call;
using M = ExchangeDataManager;

TEST(ExchangeRefresh, TheStepThatTheCountHasReachedGivesThePrice) {
  Data::ExchangeSheetData sheet;
  sheet.manual_update_rate_array = {{1, 10}, {2, 20}, {3, 50}};
  // The highest step not above the count decides: 7 is past the last step, 3, and still costs 50.
  // Below the first step there is no price at all, which is not the same as a price of 0.
  for (const auto& [count, price] : std::map<int, std::optional<int>>{{0, std::nullopt}, {1, 10}, {2, 20}, {7, 50}}) {
    sheet.manual_update_count = count;
    EXPECT_EQ(ExchangeUpdateViewObject::PriceOf(sheet), price) << count;
  }
}

TEST(ExchangeRefresh, TwoTimesStandOnALine) {
  const std::string head = "※ラインアップは\n1日に{0}回下記の時間に\n自動で更新されます。\n";
  // The number in the heading is how many times there are. Without any, the brackets still stand,
  // empty.
  EXPECT_EQ(ExchangeUpdateViewObject::Describe({}), Fill(head, 0) + "()");
  // A line breaks after every second time, and the comma stays before the break. The last time
  // gets neither.
  EXPECT_EQ(ExchangeUpdateViewObject::Describe({"1", "2", "3"}), Fill(head, 3) + "(1、2、\n3)");
  EXPECT_EQ(ExchangeUpdateViewObject::Describe({"1", "2", "3", "4"}), Fill(head, 4) + "(1、2、\n3、4)");
}

// Steers the exchange screens by node paths. The helpers leave the screen settled, so a test can
// read it right after them.
class ExchangeTest : public PresentScreens {
 protected:
  static constexpr char kShops[] = "ExchangeTopObject/ScrollView/Viewport/Content";
  static constexpr char kOffers[] = "ItemListObject/ScrollView/Viewport/Content";
  static constexpr char kHistory[] = "HistoryListObject/ScrollView/Viewport/Content";
  static constexpr char kMessage[] = "ExchangeControllerTextModal";

  static M& Data() { return *M::Instance(); }
  // What the client's item manager holds, not what the server has stored.
  static int Own(int id) { return UserItemManager::Instance()->GetItemNum(id); }
  static bool IsIdle() { return !LoadingManager::Instance()->IsShow(); }
  // Waits twice, because a screen may start another request shortly after the first has ended. A
  // failed ASSERT leaves this helper but not the test that called it.
  void Settle() {
    ASSERT_TRUE(Until(IsIdle)) << Log::Taken();
    Step(40);
    ASSERT_TRUE(Until(IsIdle)) << Log::Taken();
  }
  void OpenTop() {
    Open(SCENE::Exchange);
    // Waits until the help stands fully open, then hides it, so that the taps that follow reach
    // the list.
    ASSERT_TRUE(Until([&] { return help->IsDisp() && !help->IsShowing(); }));
    help->HideWithoutReadProcess();
    Step(40);
  }
  // The place counts from 0 in the list as it is shown; it is not a shop's id.
  void OpenShop(int place) {
    Tap(*At(kShops).ChildAt(place));
    Settle();
  }
  static ButtonExtension& TradeButton(int row) { return *At(kOffers).ChildAt(row)->Find<ButtonExtension>("Button"); }
  void Confirm() {
    // Gives the dialog time to open before the tap.
    Step(60);
    // The manager hands out the dialog's content. The OK button belongs to the frame around it, so
    // the way goes up to the ModalObject and down again.
    UI::ModalObject* dialog =
        ModalManager::Instance()->ItemPurchaseConfirmModal()->GetNode().GetAbove<UI::ModalObject>();
    Tap(*dialog->GetNode().FindDeep("OkButton"));
  }
  // Ends with the message still open. Some effects come after it has been read, so CloseMessage is
  // a step of its own.
  void Trade(int row) {
    Tap(TradeButton(row).GetNode());
    Confirm();
    Settle();
  }
  static std::string Message() {
    // A message that is closed or was never made gives an empty text, so a test can compare
    // without asking first.
    return IsSeen(kMessage) && At(kMessage).Get<UI::ModalObject>()->IsShow()
               ? At(kMessage).Get<UI::ModalObject>()->contents()->GetBelow<Text>()->GetText()
               : "";
  }
  void CloseMessage() {
    Step(60);
    Tap(At(kMessage).Find("Buttons")->GetBelow<ButtonExtension>()->GetNode());
    Settle();
  }
  /// From now on the endpoint answers with this status.
  template <int status>
  void Fail(const std::string& path) {
    // The status is a template argument, so the lambda can use it without capturing anything.
    server.Add(path, Access::Player,
               [](Call&) { return Answer::Error(status, "だめでした", RixDef::ErrorModal::kButtonPatternClose); });
  }
};

TEST_F(ExchangeTest, TheListTellsWhenAShopOrItsCampaignEnds) {
  server.Add("exchange/top", Access::Player, [](Call&) {
    M::GetExchange::Response answer;
    auto& shops = answer.exchange_shop_data_arr;
    shops.resize(4);
    // The numbers run backwards, 4 to 1, and the screen sorts by them: the last shop made here is
    // the first row.
    for (int i = 0; i < 4; ++i) shops[i].m_exchange.id = shops[i].m_exchange.no = 4 - i;
    // The third shop gets both a campaign and an end of its own; its row must then name the end,
    // 4/1. The second has just the campaign, and its row alone says so.
    shops[1].exchange_campaign_data = shops[2].exchange_campaign_data = {"3/1"};
    shops[2].end_date = "4/1";
    shops[3].end_date = "5/1";
    return Answer::Of(answer);
  });
  OpenTop();
  EXPECT_EQ(Texts(kShops, "CampaignText"), "5/1まで|4/1まで|3/1までイベント開催|");
  // The mask goes with the campaign text: the row with both dates has none, the row with just a
  // campaign has it.
  EXPECT_FALSE(At(kShops).ChildAt(1)->Find("CampaignScheduleNode/BannerMask")->IsActive());
  EXPECT_TRUE(At(kShops).ChildAt(2)->Find("CampaignScheduleNode/BannerMask")->IsActive());
}

TEST_F(ExchangeTest, TheWayBackLeadsToWhereTheListWasLeft) {
  OpenTop();
  Shot("exchange-top");
  ScrollView& list = *At("ExchangeTopObject/ScrollView").Get<ScrollView>();
  list.SetVertical(0.25f);
  Step(5);
  OpenShop(2);
  // Just the canvas is switched off; the list's node stays and can still be scrolled.
  EXPECT_FALSE(At("ExchangeTopObject").Get<Canvas>()->IsEnabled());
  // Moves the hidden list away. Otherwise the 0.25 could simply have been left standing, and the
  // test wouldn't show that the way back restores it.
  list.SetVertical(1);
  header->ExecBackButton();
  Settle();
  EXPECT_TRUE(At("ExchangeTopObject").Get<Canvas>()->IsEnabled());
  EXPECT_FALSE(At("ExchangeItemListObject").Get<Canvas>()->IsEnabled());
  EXPECT_NEAR(list.GetPosition().y, 0.25f, 0.01f);
}

TEST_F(ExchangeTest, ATradeIsPaidWithTheLoweredPriceAndCounted) {
  OpenTop();
  OpenShop(0);
  Shot("exchange-offers");
  constexpr int kOrb = 103000112;
  // Taken before the trade, so the checks below don't depend on what the account starts with.
  const int mana = UserItemManager::Instance()->GetMana(), orbs = Own(kOrb);
  EXPECT_EQ(TextAt("ExchangeCurrency/Num"), std::to_string(mana));
  Tap(TradeButton(2).GetNode());
  Step(40);
  Shot("exchange-confirm");
  Confirm();
  Settle();
  EXPECT_EQ(Message(), "火の大オーブ ×3\nを交換しました");
  Shot("exchange-traded");
  // One trade of this row brings three orbs for 1800 mana, yet counts as one of three: 1/3.
  EXPECT_EQ(Own(kOrb), orbs + 3);
  EXPECT_EQ(UserItemManager::Instance()->GetMana(), mana - 1800);
  EXPECT_EQ(TextAt("ExchangeCurrency/Num"), std::to_string(mana - 1800));
  EXPECT_TRUE(Texts(kOffers, "TradeCount").starts_with("0/15|0/15|1/3|"));
  CloseMessage();
  Trade(3);  // arms, once
  CloseMessage();
  EXPECT_TRUE(Texts(kOffers, "TradeCount").starts_with("0/15|0/15|1/3|1/1|"));
  // With 1/1 the row has reached its limit, and its button can't be pressed any more.
  EXPECT_FALSE(At(kOffers).ChildAt(3)->Find<Common::UI::CommonButton>("Button")->interactable());
}

TEST_F(ExchangeTest, ATradedCharacterIsIntroducedWhenTheMessageHasBeenRead) {
  OpenTop();
  // Her two evolutions to come take 150 pieces; all others have fewer than theirs take.
  server.Change([](LocalServer::State& state) {
    for (auto& [id, account] : state.accounts) {
      // The result of find is used directly, so each account must already have an entry for this
      // item. Of the 160 pieces, 150 are still needed; the other 10 become medals when the shop
      // opens.
      std::ranges::find(account.items, 200010000, &Rix::Data::T_Item::m_item_id)->num = 160;
    }
  });
  OpenShop(1);
  EXPECT_EQ(Message(), "10個のキャラクターの欠片を\n10個のレアメダルに変換しました。");
  EXPECT_EQ(TextAt("ExchangeCurrency/Num"), "30");
  CloseMessage();
  Shot("exchange-medals");
  const size_t units = DataManager::Instance()->GetAllPlayerUnit().size();
  Trade(0);
  EXPECT_EQ(Message(), "アサギ ×1\nを交換しました");
  // She belongs to the player as soon as the trade is done, while the message still covers the
  // screen. Her introduction starts after it is closed.
  EXPECT_EQ(DataManager::Instance()->GetAllPlayerUnit().size(), units + 1);
  EXPECT_FALSE(At("GetNewChara/Camera/Canvas").Get<Canvas>()->IsEnabled());
  CloseMessage();
  EXPECT_TRUE(Until([] { return TextAt("SpeakerWindow/Speaker") == "アサギ"; }));
}

TEST_F(ExchangeTest, AShopOfPiecesCountsThemBesideThePrice) {
  OpenTop();
  OpenShop(3);
  Shot("exchange-pieces");
  // Pieces owned stand before the price. 5/15 can't be paid and locks the button; 5/5 is just
  // enough.
  EXPECT_EQ(Texts(kOffers, "PriceText"), "5/15|5/5|5/4|5/4|5/4|5/4|");
  EXPECT_FALSE(At(kOffers).ChildAt(0)->Find<Common::UI::CommonButton>("Button")->interactable());
  EXPECT_TRUE(At(kOffers).ChildAt(1)->Find<Common::UI::CommonButton>("Button")->interactable());
  EXPECT_FALSE(IsSeen("ExchangeCurrency"));
  Trade(1);
  // The rows draw on the same pieces: paying 5 in one leaves 0 for all of them.
  EXPECT_EQ(Texts(kOffers, "PriceText"), "0/15|0/5|0/4|0/4|0/4|0/4|");
}

TEST_F(ExchangeTest, APackTellsWhatIsInIt) {
  OpenTop();
  OpenShop(4);
  Shot("exchange-packs");
  // A row that isn't a pack has no help button.
  EXPECT_FALSE(At(kOffers).ChildAt(2)->Find("HelpBtn")->IsActive());
  Tap(*At(kOffers).ChildAt(1)->Find("HelpBtn"));
  ASSERT_TRUE(Until([] { return At("ModalRoot/Exchange/ItemListModalObject").Get<UI::ModalObject>()->IsShow(); }));
  Step(60);
  Shot("exchange-pack");
  // The first entry is an empty text; the pack's two items come after it.
  EXPECT_EQ(Texts("ModalRoot/Exchange/ItemListModalObject", "ItemName"), "|召喚の鈴|マナ|");
}

TEST_F(ExchangeTest, TheShopsWaitUntilTheStoryHasBeenTold) {
  server.Add("exchange/top", Access::Player, [](Call&) {
    // The first field names a story, and that sends the player to it before the shops are shown.
    M::GetExchange::Response answer{100101011, {}};
    answer.exchange_shop_data_arr.resize(1);
    return Answer::Of(answer);
  });
  LogIn();
  // Started by hand, since OpenTop would wait for the help, and that comes after the story here.
  header->Start(Stack().Transition(TransitionScene::Create("Exchange")));
  ASSERT_TRUE(Until([] { return IsReady(SCENE::PlayStory); })) << Log::Taken();
  Step(60);
  EXPECT_FALSE(At("ExchangeTopObject").Get<Canvas>()->IsEnabled());
  // Ends the story from outside, as if it had been told to the end; the game then returns to the
  // exchange by itself.
  PlayStory::StoryUIManager::Instance()->OnEndTalk();
  ASSERT_TRUE(Until([&] { return help->IsDisp() && !help->IsShowing(); })) << Log::Taken();
  help->HideWithoutReadProcess();
  Step(60);
  Shot("exchange-told");
  EXPECT_EQ(Stack().NowScene(), SCENE::Exchange);
  EXPECT_EQ(At(kShops).ChildCount(), 1);
}

TEST_F(ExchangeTest, ARefreshBringsTheNextLineUpWhenTheMessageHasBeenRead) {
  OpenTop();
  OpenShop(0);
  const int dia = UserItemManager::Instance()->GetDia();
  const std::string before = Texts(kOffers, "NameText");
  EXPECT_EQ(TextAt("UpdateCost/CostText"), "10");
  Tap("UpdateViewObject/UpdateButton");
  Confirm();
  Settle();
  EXPECT_EQ(Message(), "アイテムラインアップを\n更新しました。");
  EXPECT_EQ(UserItemManager::Instance()->GetDia(), dia - 10);
  // Paid and done on the server, but the old offers stay behind the message until it is closed.
  // The new price, 20, is that of the second refresh.
  EXPECT_EQ(Texts(kOffers, "NameText"), before);
  CloseMessage();
  EXPECT_THAT(Texts(kOffers, "NameText"), testing::HasSubstr("スキップチケット ×5"));
  EXPECT_EQ(TextAt("UpdateCost/CostText"), "20");
  EXPECT_EQ(TextAt("UpdateCountText"), "(本日1回目)");
}

TEST_F(ExchangeTest, TheHistoryComesInPagesUntilOneIsEmpty) {
  OpenTop();
  OpenShop(0);
  server.Add("exchange/history", Access::Player, [](Call& call) {
    M::GetHistory::Response page;
    // There are 15 entries in pages of 8: offset 0 gives 0 to 7, offset 8 gives 8 to 14, and
    // offset 15 gives none. The index is also the amount, so the names show which entries arrived.
    for (int i = call.Read<M::GetHistory::Request>()->offset; i < 15 && page.t_exchange_item_history_array.size() < 8;
         ++i) {
      page.t_exchange_item_history_array.push_back({i, RixDef::Item::kGilID, 1, i, "", "3/1"});
    }
    return Answer::Of(page);
  });
  At("TabGroup/HistoryTab").Get<Toggle>()->Set(true);
  Settle();
  Shot("exchange-history");
  EXPECT_FALSE(At("UpdateViewObject").Get<Canvas>()->IsEnabled());
  // Forgets the first page, which the tab fetched, so that the scrolling alone is counted.
  server.ForgetSeen();
  // The first round brings the other 7 rows. The second asks at 15 and gets an empty page, and
  // after that the third doesn't ask at all.
  for (const int rows : {15, 15, 15}) {
    // Leaves the end first, so that the next line is a new arrival there.
    At("HistoryListObject/ScrollView").Get<ScrollView>()->SetVertical(0.5f);
    Step(3);
    At("HistoryListObject/ScrollView").Get<ScrollView>()->SetVertical(0);
    Step(3);
    Settle();
    EXPECT_EQ(At(kHistory).ChildCount(), rows);
  }
  EXPECT_EQ(Calls(), "exchange/history exchange/history ") << "the second was empty";
  EXPECT_TRUE(Texts(kHistory, "NameText").ends_with("ギル ×13|ギル ×14|"));
  At("TabGroup/ItemTab").Get<Toggle>()->Set(true);
  Settle();
  // Coming back to the tab starts again at the first page, with 8 rows and not 15.
  At("TabGroup/HistoryTab").Get<Toggle>()->Set(true);
  Settle();
  EXPECT_EQ(At(kHistory).ChildCount(), 8);
}

TEST_F(ExchangeTest, AClosedShopLeadsBackToAFreshList) {
  OpenTop();
  OpenShop(0);
  // Set after the shop has opened, so the trade is the call that fails. Once the error is
  // answered, the last request must be for the list of shops.
  Fail<130001>("exchange/trade");
  server.ForgetSeen();
  Tap(TradeButton(0).GetNode());
  Confirm();
  ASSERT_TRUE(Until(HasError));
  AnswerError();
  Settle();
  EXPECT_THAT(Calls(), testing::EndsWith("exchange/top "));
  EXPECT_TRUE(At("ExchangeTopObject").Get<Canvas>()->IsEnabled());
  EXPECT_FALSE(At("ExchangeItemListObject").Get<Canvas>()->IsEnabled());
}

TEST_F(ExchangeTest, EachCallTellsWhatItsFailureMeans) {
  OpenTop();
  OpenShop(0);
  // Runs the call as a task and answers the error dialog it raises. The state is read once the
  // task has ended, because the next call overwrites it.
  const auto outcome = [&](Task<> call) {
    const TaskHandle handle = header->Start(std::move(call));
    EXPECT_TRUE(Until(HasError));
    AnswerError();
    EXPECT_TRUE(Until([&] { return handle.IsEnded(); }));
    return Data().m_ResultState;
  };
  const auto all = [&] {
    // The entries of a braced list are worked out from left to right, so the four calls follow one
    // another in the order of paths.
    return std::vector{outcome(Data().GetSheetData(1)), outcome(Data().GetHistoryData(1, 0)),
                       outcome(Data().ExecuteUpdateSheet({1})), outcome(Data().ExecuteTrade({1, 10101}))};
  };
  const std::string paths[] = {"exchange/get_sheet", "exchange/history", "exchange/update_sheet", "exchange/trade"};
  using enum M::ResultState;
  for (const auto& path : paths) Fail<130001>(path);
  // The same status means different things: after a read the list is to be loaded again, after a
  // refresh or a trade the player is sent to the top.
  EXPECT_EQ(all(), (std::vector{TopReload, TopReload, GoToTop, GoToTop}));
  for (const auto& path : paths) Fail<130002>(path);
  // This status matters to a trade alone. The None of the first call also shows that the GoToTop
  // left by the round before is gone.
  EXPECT_EQ(all(), (std::vector{None, None, None, ListReload}));
  for (const auto& path : paths) Fail<130003>(path);
  EXPECT_EQ(all(), (std::vector{None, None, None, ListReload}));
  for (const auto& path : paths) Fail<130004>(path);
  EXPECT_EQ(all(), (std::vector{None, None, ListReload, None}));
}

using ExchangeByTaps = GameTest;

TEST_F(ExchangeByTaps, TheMessageDarkensTheScreenAndClosesLikeAnyDialog) {
  Tour("exchange", "traded");
  const Image& dim = *ModalManager::Instance()->Find<Image>("ModalCamera/ModalCanvas/Overlay");
  EXPECT_EQ(dim.Alpha(), 0.5f);
  // The back key closes the message like its own button does, and the buttons must be gone within
  // the time given.
  Back();
  WaitGone("ExchangeControllerTextModal/Buttons", 2);

  // Kept for the comparison below: closing by the small button must also bring the new offers up,
  // as reading the message does.
  const std::string offers = Texts("ItemListObject/ScrollView");
  TapText("今すぐ更新");
  TapText("はい");
  Tap("ExchangeControllerTextModal/MiniCloseButton");
  Wait(1);
  Settle();
  EXPECT_NE(Texts("ItemListObject/ScrollView"), offers);
  EXPECT_FALSE(Sees("1/5"));
  // The overlay is kept and reused, so its alpha has to return to 0 or the screen would stay dark.
  EXPECT_EQ(dim.Alpha(), 0);
}

TEST_F(ExchangeByTaps, TheLineUpIsRenewedAtTheHourThatItNames) {
  Start("veteran", "Exchange");
  // Sets the clock, walks into the first shop and returns the id of the sheet on offer, so two
  // visits can be compared.
  const auto visit = [&](const std::string& time) {
    SetClock(time);
    Open("Exchange");
    Tap("ExchangeShopNode");
    WaitText("今すぐ更新");
    return M::Instance()->m_ExchangeSheetData.at(1).m_exchange_sheet.id;
  };
  const int sheet = visit("2026-04-15 12:00:00");
  EXPECT_TRUE(Sees("13:00"));
  // At 12:59 it is still the same sheet; at 13:00 sharp the new one is there.
  EXPECT_EQ(visit("2026-04-15 12:59:00"), sheet);
  const int next = visit("2026-04-15 13:00:00");
  EXPECT_NE(next, sheet);

  const int dia = UserItemManager::Instance()->GetDia();
  // The clock passes another renewal behind the open screen. The refresh the player asks for must
  // then cost nothing and not be counted, as the offers have changed anyway.
  SetClock("2026-04-15 17:00:00");  // while the shop is open
  TapText("今すぐ更新");
  TapText("はい");
  WaitText("ラインアップが更新されました");
  AnswerError();
  WaitText("次回自動更新　21:00");
  EXPECT_NE(M::Instance()->m_ExchangeSheetData.at(1).m_exchange_sheet.id, next);
  EXPECT_TRUE(Sees("(本日0回目)"));
  // Starts again before the comparison, so the amount isn't just what the running game still held.
  Restart("Exchange");
  EXPECT_EQ(UserItemManager::Instance()->GetDia(), dia);
}

TEST_F(ExchangeByTaps, TradesBeginAnewWithTheMonthButNobodyComesTwice) {
  Start("veteran", "Exchange");
  // Places in the list of shops, counted from 0; they serve as the index in the node's path.
  enum { Medals = 1, Clan = 2, Festival = 3, Gems = 4 };
  // Enters the shop anew each time, so the counts are freshly loaded. A notice about converted
  // pieces may come first and has to be closed.
  const auto trades = [&](int shop) {
    Open("Exchange");
    Tap("ExchangeShopNode[" + std::to_string(shop) + "]");
    Settle();
    if (Sees("変換しました")) TapText("OK"), Settle();
    return Texts("ItemListObject//TradeCount");
  };
  // Puts goods straight into the first account on the server. The game learns of them when it next
  // asks.
  const auto give = [&](std::vector<LocalServer::Goods> goods) {
    server.Change([&](LocalServer::State& state) {
      LocalServer::Changes changes;
      ASSERT_TRUE(Give({state, state.accounts.begin()->second}, goods, changes));
    });
  };
  // Needs the first row to be untraded and checks that before it trades, so a second success
  // proves that the count began anew.
  const auto tradeBell = [&] {
    EXPECT_TRUE(trades(Festival).starts_with("0/1|0/2|"));
    TapText("交換");
    TapText("はい");
    WaitText("召喚の鈴 ×1\nを交換しました");
    TapText("OK");
    Settle();
  };
  EXPECT_TRUE(Sees("5/1 04:59まで"));
  EXPECT_FALSE(Sees("イベント開催"));
  give({{14, 101000017, 15}});
  tradeBell();
  // The month turns at 05:00, not at midnight: a minute before, the trade of April still counts.
  SetClock("2026-05-01 04:59:00");
  EXPECT_TRUE(trades(Festival).starts_with("1/1|0/2|"));
  SetClock("2026-05-01 05:00:00");
  tradeBell();
  // One time lies before the second trade and one after it. Both must show it as used, or setting
  // the clock back would open the row again.
  for (const char* time : {"2026-04-30 12:00:00", "2026-05-01 12:00:00"}) {
    SetClock(time);
    EXPECT_TRUE(trades(Festival).starts_with("1/1|0/2|")) << "once a month, also for who sets the clock back";
  }
  Open("Exchange");
  EXPECT_TRUE(Sees("6/1 04:59まで"));

  EXPECT_TRUE(trades(Medals).starts_with("0/1|"));
  EXPECT_TRUE(trades(Gems).starts_with("0/3|0/1|"));
  // Both characters are given and not traded for. The medal shop still counts the first as had,
  // 1/1, and locks the row.
  give({{RixDef::Item::kTypeChara, 130002, 1}, {RixDef::Item::kTypeChara, 160003, 1}});
  EXPECT_TRUE(trades(Medals).starts_with("1/1|"));
  EXPECT_FALSE(At("ExchangeItemNode[0]/Button").Get<Common::UI::CommonButton>()->interactable());
  // A pack stays open although its character is already there; trading it gives pieces in her
  // place.
  EXPECT_TRUE(trades(Gems).starts_with("0/3|0/1|")) << "the pack with somebody in it";
  const auto pieces = [] { return UserItemManager::Instance()->GetItemNum(200160000); };
  const int before = pieces();
  Tap("ExchangeItemNode[1]/Button");
  TapText("はい");
  WaitText("を交換しました");
  EXPECT_GT(pieces(), before) << "who comes again as pieces";
}

TEST(ExchangeHistory, TheLastHundredAreKept) {
  std::vector<int> history;
  // 103 entries go in and 100 remain, with the newest at the front.
  for (int i = 1; i <= 103; ++i) LocalServer::AddToHistory(history, i);
  EXPECT_EQ(history.size(), 100u);
  EXPECT_EQ(history.front(), 103);
}

}  // namespace
}  // namespace Tessmoor::Rix::Exchange
