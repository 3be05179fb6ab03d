/*
 * Checks the mission screen: the order of its rows, the button each state gets, badges, the
 * countdown and what follows a received reward. Some tests replace the server's answer with
 * missions built here, others use the local server's own data. The rows are read back as joined
 * texts, which shows both their content and their order. Receiving a reward goes through the
 * server, and its answer renews the list and the player's items.
 */
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "present/Screens.h"
#include "present/mission/MissionDataManager.h"
#include "present/mission/MissionNode.h"
#include "present/mission/MissionObject.h"
#include "present/mission/MissionTab.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix::Mission {
namespace {

using LocalServer::Answer;
using LocalServer::Call;
using M = MissionDataManager;

// Fills the fields that daily and total missions have in common. The goal is fixed at 5, so param
// alone sets the progress, and the title is the id, so that an order reads as "11|13|12|".
template <class T>
T Make(int id, int param, bool clear, bool get, const char* link = "") {
  T mission;
  mission.m_mission_id = mission.clear_category = id;
  mission.title = std::to_string(id);
  mission.param = param;
  mission.clear_num = 5;
  mission.clear_flg = clear;
  mission.get_flg = get;
  mission.m_item_id = RixDef::Item::kGilID;
  mission.num = 100;
  mission.link = link;
  return mission;
}

class MissionTest : public PresentScreens {
 protected:
  static std::string Titles(const std::string& tab) {
    return Texts("TabContents/" + tab + "/ScrollView/Viewport/Content", "MessageText");
  }
  /// The row of the mission with this title.
  static MissionNode& Row(const std::string& tab, const std::string& title) {
    for (auto* row : At("TabContents/" + tab + "/ScrollView/Viewport/Content").GetAllBelow<MissionNode>()) {
      if (row->Data().title == title) return *row;
    }
    // Throws instead of returning nothing, so a missing row ends the test with its title in the
    // message.
    throw std::runtime_error("no row " + title);
  }
  /// The row's only button, on the page that is shown.
  void Press(const MissionNode& row) { Tap(row.GetNode().GetBelow<Common::UI::CommonButton>()->GetNode()); }
  // Joins the labels of the row's buttons and marks those that can't be pressed. A row that offers
  // nothing gives an empty text.
  static std::string Buttons(const MissionNode& row) {
    std::string shown;
    for (auto* button : row.GetNode().GetAllBelow<Common::UI::CommonButton>()) {
      shown += button->text() + (button->interactable() ? "" : "(off)");
    }
    return shown;
  }
};

TEST_F(MissionTest, RowsShowWhatThePlayerCanDo) {
  server.Add("mission/get_data", LocalServer::Access::Player, [](Call&) {
    M::GetData::Response answer;
    // Given out of order on purpose. Rewards to receive come first (11, 13), then open missions
    // (12, 14), then the received one (10), and within a group the lower id leads.
    answer.t_mission_daily_array = {Make<TMissionDaily>(12, 3, false, false, "WarTop"),
                                    Make<TMissionDaily>(13, 7, true, false, "Unit"),
                                    Make<TMissionDaily>(10, 5, true, true), Make<TMissionDaily>(11, 5, true, false),
                                    Make<TMissionDaily>(14, 0, false, false)};
    answer.t_mission_total_array = {Make<TMissionTotal>(12, 3, false, false, "WarTop"),
                                    Make<TMissionTotal>(10, 5, true, true, "Unit"),
                                    Make<TMissionTotal>(13, 5, true, false), Make<TMissionTotal>(11, 5, true, false)};
    return Answer::Of(answer);
  });
  Open(SCENE::Mission);
  EXPECT_EQ(Titles("DailyTab"), "11|13|12|14|10|");
  EXPECT_EQ(Titles("AchievementTab"), "11|13|12|10|");
  EXPECT_EQ(Buttons(Row("DailyTab", "11")), "受け取る");
  EXPECT_EQ(Buttons(Row("DailyTab", "13")), "受け取る");
  EXPECT_EQ(Buttons(Row("DailyTab", "12")), "挑戦する");
  // Mission 14 is open but has no link, so there is nowhere to send the player and no button.
  EXPECT_EQ(Buttons(Row("DailyTab", "14")), "");
  EXPECT_EQ(Buttons(Row("DailyTab", "10")), "");
  EXPECT_EQ(Buttons(Row("AchievementTab", "12")), "挑戦する(off)") << "the player is in no clan";
  EXPECT_EQ(Row("DailyTab", "12").Find<Text>("ProgressText")->GetText(), "3 / 5");
  // The progress of 7 is shown as no more than the goal of 5.
  EXPECT_EQ(Row("DailyTab", "13").Find<Text>("ProgressText")->GetText(), "5 / 5");
  // A received mission hides its progress on the daily page but keeps it among the achievements.
  EXPECT_FALSE(Row("DailyTab", "10").Find("Progress")->IsActive());
  EXPECT_TRUE(Row("AchievementTab", "10").Find("Progress")->IsActive());

  auto* page = At("TabContents/AchievementTab").Get<AchievementTab>();
  // Mission 12 is replaced by a fulfilled one and the page sorts again, so it moves up between 11
  // and 13.
  page->UpdateSelectItem(Make<TMissionTotal>(12, 5, true, false));
  EXPECT_EQ(Titles("AchievementTab"), "11|12|13|10|");
  // The page takes missions of its own type and throws on the other one.
  EXPECT_THROW(page->UpdateSelectItem(Make<TMissionDaily>(12, 5, true, false)), std::invalid_argument);

  Press(Row("DailyTab", "12"));
  EXPECT_TRUE(Until([] { return Stack().NowScene() == SCENE::WarTop && Scenes::Find("WarTop"); }));
  EXPECT_EQ(Stack().SceneCount(), 2);
}

TEST_F(MissionTest, AReceivedRewardIsThePlayersAndItsRowGoesToTheEnd) {
  server.StartAs("veteran");
  Open(SCENE::Mission);
  // The amount before the reward, which has to be 500 higher in the header of the page afterwards.
  const int mana = UserItemManager::Instance()->GetMana();
  // Kept for two checks: neither a daily reward nor a refused total one may change this list.
  const std::string total = Titles("AchievementTab");
  ASSERT_TRUE(Titles("DailyTab").starts_with("ログインしよう|ストーリークエスト"));
  Press(Row("DailyTab", "ストーリークエストを1回クリアしよう"));
  // The dialog shows and the screen is ready again. Only then have the answer's new rows and
  // amounts arrived.
  ASSERT_TRUE(Until([] { return IsSeen("ModalRoot/Mission/MissionModal") && IsReady(SCENE::Mission); }));
  Step(30);
  EXPECT_TRUE(Titles("DailyTab").ends_with("|ストーリークエストを1回クリアしよう|")) << Titles("DailyTab");
  EXPECT_EQ(Titles("AchievementTab"), total);
  EXPECT_EQ(TextAt("HaveItemList/ManaNode/ItemNum"), std::to_string(mana + 500));
  EXPECT_EQ(TextAt("Tabs/DailyTab/NoticeImage/Text"), "2");

  TapText("OK");
  Tap("Tabs/AchievementTab");
  // Refuses the call for the achievement. The row must keep its place, so that the reward can
  // still be received.
  Refuse("mission/receive_total");
  Press(Row("AchievementTab", "第一章をクリアしよう"));
  AnswerError();
  EXPECT_TRUE(Until([] { return IsReady(SCENE::Mission); }));
  EXPECT_EQ(Titles("AchievementTab"), total);
}

TEST_F(MissionTest, BadgesEndAt999AndTheCountdownAtTheChangeOfDay) {
  Open(SCENE::Mission);
  MissionObject& tabs = *At("MainCanvas/MissionObject").Get<MissionObject>();
  // Written straight into the data, without a call to the server, so the badges have to be updated
  // by hand below.
  M::Instance()->tMissionDailyList.assign(1200, Make<TMissionDaily>(1, 5, true, false));
  M::Instance()->tMissionTotalList.assign(1200, Make<TMissionTotal>(1, 5, true, false));
  tabs.UpdateNoticeIcon();
  EXPECT_EQ(TextAt("Tabs/DailyTab/NoticeImage/Text"), "999");
  // The menu adds up the two counts after each was cut to 999: 999 + 999 = 1998. A cut of the sum
  // would show 999.
  EXPECT_EQ(
      header->GetCommonHomeMenuObject()->GetNode().FindDeep("MissionButton")->Find<Text>("NoticeIcon/Text")->GetText(),
      "1998");
  M::Instance()->tMissionDailyList.clear();
  tabs.UpdateNoticeIcon();
  // With nothing to receive the badge disappears instead of showing 0.
  EXPECT_FALSE(IsSeen("Tabs/DailyTab/NoticeImage"));

  const auto at = [&](int hour, int minute) {
    // The hour is meant as local time, so the zone's offset is taken off to get the server's
    // clock. The step afterwards lets the screen renew its text.
    UnixTime::SetServerUnixTime(UnixTime::FromDateTime({2026, 3, 1, hour, minute, 0}) -
                                UnixTime::UnixTimeTimeZoneOffset);
    Step();
    return TextAt("DateTimeImage/Text");
  };
  // The day changes at 5:00, so 2:55 leaves two hours and five minutes. At 5:00 sharp the text
  // still reads 00:00, and a minute later it counts towards the next day.
  EXPECT_EQ(at(2, 55), "残り02:05");
  EXPECT_EQ(at(5, 0), "残り00:00");
  EXPECT_EQ(at(5, 1), "残り23:59");
}

TEST_F(MissionTest, ANewPlayerIsOfferedOnlyWhatTheyHaveDone) {
  Open(SCENE::Mission);
  // Logging in is fulfilled by being here. The other two missions are still open and lead to where
  // they can be done.
  EXPECT_EQ(Buttons(Row("DailyTab", "ログインしよう")), "受け取る");
  EXPECT_EQ(Buttons(Row("DailyTab", "ストーリークエストを1回クリアしよう")), "挑戦する");
  EXPECT_EQ(Buttons(Row("AchievementTab", "第一章をクリアしよう")), "挑戦する");
}

TEST_F(GameTest, ARewardBeyondWhatThePlayerCanHoldWaitsInThePresentBox) {
  Start("new", "Mission");
  server.Change([](LocalServer::State& state) {
    auto& items = state.accounts.begin()->second.items;
    // Fills the account's gil to the limit before the reward is received. The entry found is
    // written to directly, so the new account must already have one.
    std::ranges::find(items, RixDef::Item::kGilID, &Data::T_Item::m_item_id)->num = RixDef::Item::kMaxNum;
  });
  TapText("受け取る");
  WaitText("プレゼントボックスに届きました");
  Settle();
  Shot("mission-no-room");
  TapText("OK");
  Open("Present");
  // The reward isn't cut or lost at the limit: its full amount lies among the presents.
  EXPECT_TRUE(Sees("ギル×1000"));
}

TEST_F(GameTest, AShorterListOfMissionsLeavesNoOldRows) {
  server.Add("mission/receive_daily", LocalServer::Access::Player, [](LocalServer::Call&) {
    TMissionDaily only;
    // One mission with its other fields left at their defaults. It answers a list that was longer,
    // so the surplus rows, and their buttons, have to go.
    only.title = "新しい一日";
    only.m_item_id = RixDef::Item::kGilID;
    return LocalServer::Answer::Of(DailyRecieveResponse{"どうぞ", {only}});
  });
  Start("new", "Mission");
  TapText("受け取る");
  TapText("OK");
  Settle();
  // Compares the whole list, so a single leftover row would show.
  EXPECT_EQ(Texts("TabContents/DailyTab//MessageText"), "新しい一日|");
  EXPECT_FALSE(Sees("受け取る", "TabContents/DailyTab"));
}

}  // namespace
}  // namespace Tessmoor::Rix::Mission
