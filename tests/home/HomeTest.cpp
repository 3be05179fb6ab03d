// The home screen: the day's dialogs, the way back into a battle, its panels and its character.
#include "Game.h"
#include "battle/flow/BattleRecords.h"
#include "core/master/MasterDataManager.h"
#include "engine/Files.h"
#include "engine/platform/Device.h"
#include "header/CommonHeaderManager.h"
#include "home/HomeCharacterObject.h"
#include "home/HomeDataManager.h"
#include "localserver/Home.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "localserver/Sortie.h"
#include "media/SoundManager.h"
#include "net/AppManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"
#include "tests/battle/flow/BattleHand.h"

namespace Tessmoor::Rix::Home {
namespace {

using testing::HasSubstr, testing::Not;

// Adds to the game's fixture what the home screen's tests share: answers made to order, the
// dialogs of a day, the badges and the snapshot of a battle. Some helpers change the server's
// state and may come before Start, so that the first visit already meets the change.
class HomeTest : public GameTest {
 protected:
  // Makes the next visit the first of its day, with the login bonus and the dialogs that follow
  // it.
  void AskForGreetings() {
    server.Change([](LocalServer::State& state) { LocalServer::SetGreeted(state, false); });
  }
  /// The home screen's next request gets this answer, and later ones an empty one.
  void Serve(const HomeResponse& home) {
    s_Answer = home;
    server.Add("home/getData", LocalServer::Access::Player,
               [](LocalServer::Call&) { return LocalServer::Answer::Of(std::exchange(s_Answer, {})); });
  }
  /// Closes the dialog that holds this text.
  void Confirm(const std::string& text) {
    WaitText(text);
    // The text can be there while the dialog is still moving, so the tap waits until it rests. The
    // pause afterwards lets the dialog go before the next one is looked for.
    Settle();
    TapText("OK");
    Wait(0.3);
  }
  void CloseAd() {
    WaitNode("HomeAdModalObject/MiniCloseButton");
    Settle();
    Tap("HomeAdModalObject/MiniCloseButton");
    Wait(0.3);
  }
  void ExpectNoDialog() {
    WaitScene("Home");
    EXPECT_FALSE(IsSeen("WindowImage")) << Texts();
  }
  static std::string Badge(const std::string& button) {
    // An icon that isn't seen gives an empty string, so a test can tell "no badge" from one with a
    // text.
    const std::string path = "MainRoot//" + button + "/NoticeIcon";
    return IsSeen(path) ? TextAt(path) : "";
  }
  static SaveDataManager& Store() { return *SaveDataManager::Instance(); }
  // The client's own file of a running battle, by which the home screen knows that there is
  // something to resume.
  static bool HasSnapshot() { return Store().ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA); }
  // Leaves the test inside a battle on its first turn. What follows, a restart or another scene,
  // is what cuts it off.
  void CutBattleOff() {
    Start();
    battle.Enter(10010102);
    battle.WaitTurn();
  }

  Battle::BattleHand battle{*this};
  // Static because the handler captures nothing. The exchange in Serve empties it with the first
  // request.
  inline static HomeResponse s_Answer;
};

TEST_F(HomeTest, TheFirstVisitOfADayHasItsDialogsInOrderAndTheSecondNone) {
  Start();
  // Read before the greetings, whose gifts add two to it.
  const int presents = std::stoi(Badge("PresentButton"));
  AskForGreetings();
  Open("Home");
  EXPECT_FALSE(LastSent<HomeRequest>("home/getData").is_home_menu);
  EXPECT_EQ(Texts("TodayBonus"), "本日のボーナス|無償神煌石|× 20|");
  EXPECT_EQ(Texts("TommorowBonus"), "明日のボーナス|フリー経験値|× 5000|");
  Confirm("ログインボーナス");
  Confirm("人に同行しました\n絆pt: ");
  CloseAd();
  WaitScene("Information");
  Back();
  Confirm("いつもより多く");
  ExpectNoDialog();
  EXPECT_EQ(Badge("PresentButton"), std::to_string(presents + 2));

  // Both sides start again, so the server has to have stored that the bonus was paid.
  RestartServer();
  Restart();
  ExpectNoDialog();
  EXPECT_EQ(Badge("PresentButton"), std::to_string(presents + 2)) << "paid once";
  // A day lasts until 05:00, so one minute before that nothing new is due.
  SetClock("2026-04-16 04:59:00");
  Open("Home");
  ExpectNoDialog();

  SetClock("2026-04-16 05:00:00");
  // The header's menu fetches the home data too, and here it is the first to do so on the new day.
  // The visit after it must still get the bonus.
  ASSERT_TRUE(Run(CommonHeaderManager::Instance()->HomeDataSetup(nullptr)));  // the menu takes nothing away
  Open("Home");
  EXPECT_EQ(Texts("TodayBonus"), "本日のボーナス|フリー経験値|× 5000|");
}

TEST_F(HomeTest, AVisitToAFarDayTakesNoBonusAway) {
  AskForGreetings();
  Start();
  std::string paid;
  // From the far day back to April 16 a new day counts once (46, 47). The step to the 15th and the
  // return to the 16th add nothing, and the 17th is new again (48).
  for (const char* day : {"2027-01-01", "2026-04-16", "2026-04-15", "2026-04-16", "2026-04-17"}) {
    SetClock(day + std::string(" 12:00:00"));
    Restart();
    server.Change([&](LocalServer::State& state) {
      paid += std::to_string(state.accounts.begin()->second.player.total_login_count) + " ";
    });
  }
  EXPECT_EQ(paid, "46 47 47 47 48 ") << "a step back begins no day twice";
}

TEST_F(HomeTest, ABorrowedUnitEarnsBondPoints) {
  Start("new");
  server.Change([](LocalServer::State& state) {
    LocalServer::PlayerAccount& lender = state.accounts.begin()->second;
    LendFirstParty(lender);
    using Request = Battle::RequestGetBattleInitData;
    Request asked;
    asked.select_supporter = std::make_shared<Request::SelectSupporter>();
    *asked.select_supporter = {.t_member_id = lender.member.id,
                               .party_no = 5,
                               .main_unit_id = lender.supporters[0].main_unit_id,
                               .sub_unit_id = lender.supporters[0].sub_unit_id};
    // Four different players borrow the same unit, so the dialog speaks of four people.
    for (int i = 0; i < 4; ++i) {
      LocalServer::Borrow({state, SamplePlayers(state)[20 + i]},
                          LocalServer::Master<Data::M_quest_stage>(state).At(10010102), asked);
    }
  });
  AskForGreetings();
  Open("Home");
  Tap("SubtutorialObject/CloseButton");
  Confirm("ログインボーナス");
  WaitText("4人に同行しました");
}

TEST_F(HomeTest, ANewPlayerReadsTheHelpFirstAndTheNewsOnTheSecondDay) {
  AskForGreetings();
  Start("new");
  // The bonus has to wait until the help is closed.
  EXPECT_FALSE(Sees("ログインボーナス"));
  Tap("SubtutorialObject/CloseButton");
  Confirm("ログインボーナス");
  // On the first day neither an ad nor the news follows.
  ExpectNoDialog();
  SetClock("2026-04-16 05:00:00");
  Restart();
  EXPECT_FALSE(IsSeen("SubtutorialObject"));
  Confirm("ログインボーナス");
  Confirm("人に同行しました");
  CloseAd();
  WaitScene("Information");

  // From then on only when there is something new, such as the events of each month.
  int days = 2;
  for (const auto& [time, isNew] : {std::pair("2026-04-17 12:00:00", false),
                                    {"2026-04-18 12:00:00", true},
                                    {"2026-05-01 12:00:00", true},
                                    {"2026-05-02 12:00:00", false}}) {
    SetClock(time);
    Restart();
    Confirm("ログインボーナス");
    Confirm("人に同行しました");
    CloseAd();
    Settle();
    EXPECT_EQ(Top(), isNew ? "Information" : "Home") << time;
    // The news opens by itself exactly on the days when an entry is marked as new.
    EXPECT_EQ(IsSeen("InformationNode/NewIcon"), isNew);
    ++days;
  }
  Open("Profile");
  TapText("戦績");
  WaitText("ログイン日数");
  EXPECT_TRUE(Sees(Fill("{0}日", days))) << Texts();
}

TEST_F(HomeTest, WhatWasNotShownOutlastsARestartAndALinkOutOfTheNewsEndsThem) {
  const int32_t gil = RixDef::Item::kGilID;
  // Ad 5 comes twice but is shown once: it is left by the restart, and after it there is just ad 7
  // to close before the news.
  Serve({.ad_arr = {{5, "summon.png"}, {7, "none.png"}, {5, "summon.png"}},
         .login_data_arr = {{{}, {{1, {{gil, 1}, {gil, 2}}}, {2, {{gil, 3}}}}}, {{30, 2}, {{3, {}}}}},
         .notify = {1, "ようこそ"},
         .info_flg = true});
  Start();
  // The answer names no character, so none is shown.
  EXPECT_FALSE(IsSeen("HomeCharacterObject/Chara"));
  Confirm("× 2");
  WaitText("× 3");
  EXPECT_FALSE(Sees("明日のボーナス"));
  Confirm("× 3");
  Confirm("ログインボーナス");
  Confirm("2人に同行しました\n絆pt: 30を獲得しました");
  WaitNode("Contents/HomeAdModalObject");
  // The server's later answers are empty, so what still appears after this comes from what the
  // client has kept.
  Restart();
  EXPECT_FALSE(At("Contents/HomeAdModalObject").Get<RawImage>()->IsEnabled()) << "the second, which has no picture";
  CloseAd();
  WaitScene("Information");
  TapText("第二章「凪の港と落ちた星」公開");
  Tap("HeaderRoot/BackButton");
  Tap("BannerList//RightArrow");
  Wait(0.5);
  TapAt({730, 100});
  WaitScene("Exchange");
  // The link has led away from the news, which must not open again; the notice, which hasn't been
  // shown yet, still has to.
  Open("Home");
  WaitText("ようこそ");
  TapText("クランへ");
  WaitScene("ClanTop");
  Open("Home");
  ExpectNoDialog();
}

TEST_F(HomeTest, AStoryComesBeforeTheScreenAndOneThatFailsIsLeftOut) {
  Start();
  Serve({.play_story_id = 100101011, .present_count = 250});
  Open("Home");
  WaitScene("PlayStory");
  Back();
  // The back key in the story asks whether to leave it, and this agrees.
  TapText("OK");
  ExpectNoDialog();
  // Counts above 99 are cut short: 250 becomes "99+".
  EXPECT_EQ(Badge("PresentButton"), "99+");
  // Cleared once it has been told, so that the same data doesn't lead into the story again.
  EXPECT_EQ(HomeDataManager::Instance()->homeData->play_story_id, 0);

  Serve({.play_story_id = 100101011});
  Refuse("story/get_data");
  Open("Home");
  AnswerError("閉じる");
  // The tap proves that the screen was built and works although its story could not be loaded.
  Tap("MainRoot//PresentButton");
  WaitScene("Present");
}

TEST_F(HomeTest, WithoutItsDataTheScreenIsNotBuilt) {
  Start();
  Break("app:80003@home/getData");
  Open("Home");
  // The fault holds for one request, so the retry gets the data and the screen is built as usual.
  AnswerError("リトライ");
  ExpectNoDialog();
  Refuse("home/getData");
  Open("Home");
  AnswerError("閉じる");
  // Closing the refusal leaves the screen without data, which brings a second dialog whose way out
  // is the title.
  WaitText("予期せぬエラー");
  EXPECT_FALSE(IsSeen("HomeCharacterObject/Chara"));
  AnswerError("タイトルへ");
  WaitScene("Title");
}

TEST_F(HomeTest, BadgesFollowWhatWaits) {
  Start();
  EXPECT_EQ(Badge("FollowButton"), "!");
  const int missions = std::stoi(Badge("MissionButton"));
  Tap("MainRoot//MissionButton");
  TapText("受け取る");
  Settle();
  Open("Home");
  // One reward was taken, so one mission fewer waits.
  EXPECT_EQ(Badge("MissionButton"), std::to_string(missions - 1));
  EXPECT_FALSE(IsSeen("MainRoot//UnitButton/CampaignIcon"));
  // A Saturday, on which the unit button carries the campaign's icon.
  SetClock("2026-04-18 12:00:00");
  Open("Home");
  EXPECT_TRUE(IsSeen("MainRoot//UnitButton/CampaignIcon"));
}

TEST_F(HomeTest, TheUnitsBadgeNeedsPiecesAndTheExchangesANewLineUp) {
  Start();
  EXPECT_EQ(Badge("UnitButton"), "!");
  EXPECT_EQ(Badge("ExchangeButton"), "");
  EXPECT_TRUE(IsSeen("MainRoot//ExchangeButton/CampaignIcon"));
  // Looking into the shop is enough to clear its badge; nothing has to be bought.
  const auto visitShop = [&] {
    Tap("MainRoot//ExchangeButton");
    Tap("ExchangeShopNode");
    Settle();
    Open("Home");
    EXPECT_EQ(Badge("ExchangeButton"), "");
  };
  visitShop();
  server.Change([](LocalServer::State& state) {
    for (auto& [uuid, account] : state.accounts) {
      // Pieces have ids from 200000000 on: 200010000 / 100000000 is 2, while gil with 101000001
      // gives 1 and stays.
      std::erase_if(account.items, [](const Data::T_Item& item) { return item.m_item_id / 100000000 == 2; });
    }
  });
  // An hour later on the same day the shop has a new line-up.
  SetClock("2026-04-15 13:00:00");
  Open("Home");
  EXPECT_EQ(Badge("UnitButton"), "");
  EXPECT_EQ(Badge("ExchangeButton"), "!");
  visitShop();
}

TEST_F(HomeTest, SaturdaysMissionsGiveTwiceAsMuch) {
  Start();
  // The 18th is a Saturday and the 19th a Sunday, so the doubling has to end with the day.
  for (const auto& [day, isDouble] : {std::pair{"18", true}, {"19", false}}) {
    SetClock(Fill("2026-04-{0} 12:00:00", day));
    Open("Home");
    EXPECT_EQ(IsSeen("MainRoot//MissionButton/CampaignIcon"), isDouble);
    Tap("MainRoot//MissionButton");
    WaitScene("Mission");
    EXPECT_EQ(Sees("4000"), isDouble) << Texts();
  }
}

TEST_F(HomeTest, TheClansStoryIsToldOnceWhenTheyOpen) {
  // Starts on an empty screen, so that the greetings are asked for before the home screen is first
  // visited.
  Start("clan-opens", "Empty");
  AskForGreetings();
  Open("Home");
  WaitScene("PlayStory");
  WaitText("灯籠の油");
  Back();
  TapText("OK");
  WaitNode("SubtutorialObject/CloseButton");
  // The help was still open, yet the restart leads straight home: the story isn't told a second
  // time.
  Restart();
  EXPECT_EQ(Top(), "Home");
}

TEST_F(HomeTest, TheClanPanelHasTheClansNameAndItsNews) {
  Start("leader");
  EXPECT_FALSE(Sees("クラン未所属", "MainRoot/HomeClanObject"));
  // This panel's mark is the full-width one, unlike the "!" of the buttons.
  EXPECT_EQ(Badge("HomeClanObject"), "！");
}

TEST_F(HomeTest, ACharactersOffsetCountsFromTheFirstPlace) {
  Start();
  // Taken before the offsets are changed, as the place from which both are counted.
  const Vec2 place = At("HomeCharacterObject/Chara").Position();
  ASSERT_TRUE(MasterDataManager::Instance()->FindTable("m_chara")->ReadJson(
      R"([{"id":1000,"home_illust_offset":{"x":3,"y":-4}},{"id":2000,"home_illust_offset":{"x":20,"y":0}}])"));
  Serve({.m_chara_id_arr = {1000, 2000}});
  Open("Home");
  // Three rounds come back to a character that was shown before. If the offsets added up, its
  // place would differ the second time, for example by {23, -4} instead of {3, -4}.
  for (int i = 0; i < 3; ++i) {
    Wait(0.6);
    const bool isFirst = At("HomeCharacterObject").Get<HomeCharacterObject>()->ShownId() == 1000;
    EXPECT_EQ(At("HomeCharacterObject/Chara").Position(), place + (isFirst ? Vec2{3, -4} : Vec2{20, 0}));
    DragAt({300, 300}, {-80, 0}, 12);
  }
}

TEST_F(HomeTest, ANewDeviceTokenIsSentOnce) {
  Start();
  EXPECT_THAT(Calls(), Not(HasSubstr("device_token"))) << "there is none";
  // Stands in for the device, which would have stored its token here.
  Store().Save(SaveKeys::KEY_NOTIFICATION_DEVICE_TOKEN, "new");
  Open("Home");
  EXPECT_EQ(LastSent<Data::SetNotificationDeviceToken::Request>("player/set_notification_device_token")
                .notification_device_token,
            "new");
  // Forgets the request above, so that the check below sees those of the second visit alone.
  ForgetCalls();
  Open("Home");
  EXPECT_THAT(Calls(), Not(HasSubstr("device_token")));
}

TEST_F(HomeTest, ClansOpenOnceAndThePanelLeadsThereAtOnce) {
  // Set before Start, since the first visit already sends this request. Its failure leaves the
  // lock in place, and the next visit tries again.
  Refuse("clan/done_liberate_animation");
  Start("clan-opens");
  AnswerError("閉じる");
  Tap("MainRoot//ClanLock");
  WaitText("プレイヤーLv10以上で解放されます");
  Back();
  Open("Home");
  WaitText("クランが解放されました");
  Settle();
  EXPECT_FALSE(IsSeen("MainRoot//ClanLock"));
  TapText("クランへ");
  WaitScene("ClanTop");
  Open("Home");
  // The opening has been reported to the server and isn't shown again.
  ExpectNoDialog();
  Tap("MainRoot/HomeClanObject");
  WaitScene("ClanTop");
}

TEST_F(HomeTest, ABattleThatWasCutOffIsOfferedUntilItIsGivenUp) {
  CutBattleOff();
  Refuse("battle/get_battle_result_tmp");
  Restart();
  AnswerError("閉じる");
  ExpectNoDialog();
  // A failed question to the server decides nothing: the battle has to be offered again on the
  // next visit.
  EXPECT_TRUE(HasSnapshot());

  Open("Home");
  Confirm("バトル再開確認");
  battle.WaitTurn();
  Restart();
  WaitText("バトル再開確認");
  // The pause gives the dialog time to close, should the key have had an effect.
  for (int i = 0; i < 4; ++i) Key("Back"), Wait(0.7);
  EXPECT_TRUE(HasSnapshot()) << "only a tap decides";
  TapText("キャンセル");
  ExpectNoDialog();
  // Giving up deletes the snapshot, so the next visit has nothing to ask the server about.
  EXPECT_FALSE(HasSnapshot());
  ForgetCalls();
  Open("Home");
  EXPECT_THAT(Calls(), Not(HasSubstr("battle/")));
}

TEST_F(HomeTest, ABattleThatWasCutOffBeforeItsFirstTurnIsOfferedToo) {
  Start("leader", "WarTop");
  Tap("CurrentMenu/BattleButton");
  WaitScene("WarEnemyList");
  Tap("EnemyList/*[4]/VsBtn");
  Tap("Content/BattleButton");
  // The space after the name sets this request apart from others that begin alike, such as
  // battle/get_battle_result_tmp.
  WaitFor("the server's answer", [&] { return Calls().find("battle/get ") != std::string::npos; });
  Step(3);
  Restart();
  ForgetCalls();
  Confirm("バトル再開確認");
  battle.WaitTurn();
  // The battle's id shows that the same battle is taken up and no new one begun.
  EXPECT_FALSE(LastSent<Battle::RequestGetBattleInitData>("battle/get").battle_id.empty());
}

TEST_F(HomeTest, ASnapshotOfAnotherVersionOrADamagedOneIsNotOffered) {
  CutBattleOff();
  // An empty screen, so that the home screen doesn't find the whole snapshot before it is damaged.
  Restart("Empty");
  Files::Write(Store().GetBinaryCacheFilePath(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA), "damaged");
  Open("Home");
  ExpectNoDialog();

  // This one can be read, but the version stored beside it doesn't fit, so it is deleted without a
  // request to the server.
  Store().BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA, 1);
  Store().BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION, "0.9.0");
  ForgetCalls();
  Open("Home");
  ExpectNoDialog();
  EXPECT_FALSE(HasSnapshot());
  EXPECT_THAT(Calls(), Not(HasSubstr("battle/")));
}

TEST_F(HomeTest, AVictoryWhoseAnswerWasLostIsShownOnce) {
  Start();
  // The server receives the victory, but its answer doesn't arrive, and that stays so until Mend.
  Break("lost@battle/result", -1);
  battle.Enter(10010102, true);
  // Taps through the battle until the error dialog shows that the answer is missing.
  battle.HurryTo("the lost answer", [&] {
    TapAt({480, 120});
    return HasError();
  });
  Mend();
  Restart();
  ASSERT_TRUE(HasSnapshot());
  Confirm("バトル再開確認");
  WaitScene("BattleResult");
  // Deleted once the result has been shown, so that the next start doesn't offer it again.
  EXPECT_FALSE(HasSnapshot());
  Restart();
  ExpectNoDialog();
}

TEST_F(HomeTest, AHeldDefeatIsNotOfferedButAWarsResultIs) {
  Tour("war-battle", "battle");
  Break("lost@battle/result", -1);
  Tap("AutoBtn");
  battle.HurryTo("the lost answer", [&] {
    TapAt({480, 120});
    return HasError();
  });
  Mend();
  Restart();
  // A war's result is shown whatever its outcome.
  Confirm("バトル再開確認");
  WaitScene("WarResult");
  EXPECT_FALSE(HasSnapshot());

  Open("Home");
  battle.Enter(10010102);
  battle.WaitTurn();
  // Makes the server hold a result with nothing filled in, which isn't a victory. It isn't
  // offered, but the snapshot stays.
  server.Add("battle/get_battle_result_tmp", LocalServer::Access::Player, [](LocalServer::Call&) {
    Battle::ResultTmpResponse held;
    held.battle_result_data.emplace();
    return LocalServer::Answer::Of(held);
  });
  Restart();
  ExpectNoDialog();
  EXPECT_TRUE(HasSnapshot());
}

TEST_F(HomeTest, ThePacksPanelGoesWithItsLastDay) {
  Start();
  // The pack starts with 18 days. Taking the bonus on 17 of them, May 11 to 27, leaves one,
  // whatever the date: a day counts when its bonus is taken.
  for (int day = 1; day <= 17; ++day) {
    SetClock(Fill("2026-05-{0} 12:00:00", 10 + day));
    ASSERT_TRUE(Run(
        HttpManager::Instance()->WWW(Connection::Make(Data::Url::Home::GetReceiveUrl, Connection::MethodType::Get))));
  }
  SetClock("2026-05-28 12:00:00");
  Open("Home");
  EXPECT_EQ(TextAt("HomeVipObject/RemainText"), "1日");
  Tap("MainRoot/HomeVipObject");
  Confirm("本日のボーナスを受け取りました");
  // Taking the last bonus removes the panel at once, without another visit.
  EXPECT_FALSE(IsSeen("MainRoot/HomeVipObject"));
}

TEST_F(HomeTest, WithoutAMemberTheGameBeginsAnew) {
  Start();
  // The client loses its member and can't fetch it again, so the home data must not even be asked
  // for.
  AppManager::Instance()->TMember.reset();
  Refuse("player/get_data");
  ForgetCalls();
  Open("Home");
  AnswerError("閉じる");
  WaitFor("the logo", [] { return Top() == "Logo"; });
  EXPECT_THAT(Calls(), Not(HasSubstr("home/getData")));
}

TEST_F(HomeTest, TheDailyPackGivesOnceADay) {
  Start();
  const auto gems = [] { return Texts("CommonHeaderRoot/CommonHeaderObject"); };
  // The header has to change after the bonus without a new visit.
  const std::string before = gems();
  EXPECT_EQ(TextAt("HomeVipObject/RemainText"), "18日");
  Refuse("home/receive");
  Tap("MainRoot/HomeVipObject");
  AnswerError("閉じる");
  // The refused attempt has used up nothing, so the second one pays.
  Tap("MainRoot/HomeVipObject");
  WaitText("本日のボーナスを受け取りました");
  EXPECT_NE(gems(), before);
  Confirm("無償神煌石×50");
  EXPECT_EQ(TextAt("HomeVipObject/RemainText"), "17日");
  EXPECT_EQ(Badge("HomeVipObject"), "");
  ForgetCalls();
  Tap("MainRoot/HomeVipObject");
  Confirm("翌日5:00以降");
  // The client knows that today's bonus is taken and explains it without a request.
  EXPECT_EQ(Calls(), "");
  // Goes past the panel's own check to see that the server refuses a second time too.
  HomeDataManager::Instance()->Start(HomeDataManager::Receive::WWW());
  WaitText("受け取れるボーナスがありません");
  AnswerError("閉じる");

  SetClock("2026-04-16 05:00:00");
  HomeDataManager::Instance()->Start(HomeDataManager::Receive::WWW());
  WaitText("本日のボーナスを受け取りました");
  EXPECT_EQ(Texts("DailyPackBonusItems"), "無償神煌石×50\n|スキップチケット×2\n|")
      << "without the rows of the day before";
}

TEST_F(HomeTest, TheCharacterAnswersTapsAndFlicks) {
  Start();
  const std::vector<int64_t> party = HomeDataManager::Instance()->homeData->m_chara_id_arr;
  ASSERT_GE(party.size(), 3);
  const HomeCharacterObject& chara = *At("HomeCharacterObject").Get<HomeCharacterObject>();
  const Vec2 place = At("HomeCharacterObject/Chara").Position();
  // A drag of so many pixels in so many frames, the change of character and whether a voice
  // answers. Two frames are too short for anything. Standing still is a tap. 80 pixels in 12
  // frames turn the party, to the left for the next, but 30 frames are too slow and 50 pixels too
  // few, and both count as taps.
  const struct {
    float way;
    int frames, step;
    bool speaks;
  } cases[] = {{-80, 2, 0, false}, {0, 8, 0, true},    {-80, 12, 1, true}, {-80, 30, 0, true},
               {-50, 12, 0, true}, {80, 12, -1, true}, {80, 12, -1, true}};
  auto index = std::ranges::find(party, chara.ShownId()) - party.begin();
  for (const auto& [way, frames, step, speaks] : cases) {
    SCOPED_TRACE(testing::Message() << way << " in " << frames);
    SoundManager& sound = *SoundManager::Instance();
    // A voice that is still playing would be taken for the answer to the next drag.
    WaitFor("silence", [&] { return !sound.IsPlayVoice(); });
    DragAt({300, 300}, {way, 0}, frames);
    EXPECT_EQ(Until([&] { return sound.IsPlayVoice(); }, 1), speaks);
    Wait(0.5);
    // The size is added before the remainder so that going back from 0 gives the last place: with
    // three characters, (0 - 1 + 3) % 3 = 2.
    index = (index + step + std::ssize(party)) % std::ssize(party);
    EXPECT_EQ(chara.ShownId(), party[index]);
    // The drag moves the picture, which has to be back in its place afterwards.
    EXPECT_EQ(At("HomeCharacterObject/Chara").Position(), place);
  }
}

TEST_F(HomeTest, BannersLeadToScreensAndOutsideButNotWhereSomethingMustBePrepared) {
  Start();
  // Drops what was opened before, so that the check below sees this tap alone.
  Device::TakeOpened();
  Tap("MainRoot//LeftArrow");
  Wait(0.5);
  TapAt({760, 120});
  EXPECT_THAT(Device::TakeOpened(), testing::ElementsAre(std::string(Data::Url::Twitter::OfficialUrl)));
  Serve({.banner_arr = {{.homeLink = "Battle"}, {.homeLink = "Exchange"}, {.homeLink = "Title"}}});
  Open("Home");
  // The first banner names the battle, which can't begin without preparation, so the tap must lead
  // nowhere. The next one, a drag further, does open its screen.
  TapAt({760, 120});
  ExpectNoDialog();
  DragAt({800, 120}, {-80, 0});
  Wait(0.5);
  TapAt({760, 120});
  WaitScene("Exchange");
}

// The greetings make the random taps meet the day's dialogs as well.
TEST_F(HomeTest, Monkey) { AskForGreetings(), Start(), Game::Monkey({.steps = 80}); }
TEST_F(HomeTest, FailingMonkey) {
  AskForGreetings(), Start("clan-opens"), Game::Monkey({.steps = 80, .failing = true});
}

}  // namespace
}  // namespace Tessmoor::Rix::Home
