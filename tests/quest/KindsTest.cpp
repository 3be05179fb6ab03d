// The screens of the guild, the tower, the dungeon and the characters' quests.
#include "QuestFixture.h"
#include "core/player/DataManager.h"
#include "localserver/Players.h"
#include "localserver/QuestKinds.h"
#include "net/Liberation.h"
#include "quest/chara/CharaRecords.h"
#include "quest/event/TowerRecords.h"
#include "quest/guild/GuildRecords.h"
#include "quest/infinity/InfinityRecords.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {
namespace {

using RixDef::Item::kEventEventRecovery;
using RixDef::Item::kGuerrillaQuestOpenID;

// Works on the screens from outside, by taps and visible texts. What the local server answers is
// steered per test: Add replaces a handler, Refuse makes a request fail, and OnServer alters the
// account itself.
struct KindsTest : QuestFixture {
  // Reads the client's count and not the server's account, so comparing it before and after also
  // checks that the spending reached the client.
  static int Owned(int itemId) { return DataManager::Instance()->GetItem(itemId)->Num(); }
  // Goes in by way of the guild, because the tower needs an event that was entered there; opened
  // directly it falls back to the guild.
  void EnterTower(const char* point) {
    Start(point, "QuestGuild");
    Tap("EventQuestNode/Image");
    WaitScene("EventTower");
  }
  // Confirms the question but doesn't wait for the outcome. The caller has to follow with
  // AnswerError or a WaitText, depending on what it expects.
  void AskForReset() {
    Tap("ResetChallengeCountBtn");
    TapText("はい");
  }
};

// --- the guild ---

TEST_F(KindsTest, TheGuildWelcomesOnceAndListsTheQuestsOfTheDay) {
  Start("new");
  Open("QuestGuild");
  SkipStory();
  WaitScene("QuestGuild");
  // Texts joins every match with a bar, so one string checks the number, the order and the values
  // of the counts. The list below it holds one child more than there are counts, both before and
  // after the day turns.
  EXPECT_EQ(Texts("RemainCount/Count"), "3回|5回|3回|");
  EXPECT_TRUE(Sees("5/1 04:59まで", "EventQuestNode"));
  EXPECT_TRUE(Sees("4/16 04:59までイベント開催", "GuildQuestNode[1]"));
  EXPECT_EQ(At("EventList/Viewport/Content").ChildCount(), 4);

  // The first second after the 04:59 at which the second guild quest ends: one count and one child
  // go. No SkipStory follows this Open, since the welcome has already been seen.
  SetClock("2026-04-16 05:00:00");
  Open("QuestGuild");
  EXPECT_EQ(Texts("RemainCount/Count"), "3回|3回|");
  EXPECT_EQ(At("EventList/Viewport/Content").ChildCount(), 3);
  Back();
  WaitScene("Home");
}

TEST_F(KindsTest, AUsedUpGuildQuestOpensForATicket) {
  Start("spent", "QuestGuild");
  const int tickets = Owned(kGuerrillaQuestOpenID);
  // The first attempt fails and the same taps are then repeated. The ticket count is compared
  // across both attempts, so a ticket taken by the refused one would show as tickets - 2.
  Refuse("questGuild/release");
  Tap("GuildQuestNode/Image");
  WaitText("マナクエスト\nの本日の残り挑戦回数をリセットしますか？");
  TapText("はい");
  AnswerError();
  // The absence of the message means something only once the screen has come to rest; checked
  // earlier, a late message would slip through.
  Settle();
  EXPECT_FALSE(Sees("更新されました"));

  Tap("GuildQuestNode/Image");
  TapText("はい");
  WaitText("マナクエスト\nの本日の残り挑戦回数が更新されました");
  EXPECT_EQ(Owned(kGuerrillaQuestOpenID), tickets - 1);
  TapText("OK");
  WaitScene("QuestStage");
  // Leaving the stage list without playing must not use up one of the three attempts just
  // restored.
  Back();
  WaitScene("QuestGuild");
  EXPECT_EQ(TextAt("GuildQuestNode//Count"), "3回");
}

TEST_F(KindsTest, TheScheduleShowsOneDayAtATime) {
  Start("veteran", "QuestGuild");
  Push("QuestGuildSchedule");
  EXPECT_EQ(Texts("TabContents"), "05:00~04:59|05:00~04:59|12:00~22:59|");
  EXPECT_EQ(TextAt("DailyTabSunday"), "4/19(日)");
  TapText("4/16(木)");
  // Thursday has two spans where the first view had three. If the chosen day were added to the
  // previous one, Texts would return five.
  EXPECT_EQ(Texts("TabContents"), "05:00~04:59|05:00~04:59|");
  Back();
  WaitScene("QuestGuild");
}

TEST_F(KindsTest, EventsComeByTheirNumberAndAWeekEndsAfterSevenDays) {
  using namespace Quest::Guild;
  server.Add("questGuild/get_list", LocalServer::Access::Player, [](LocalServer::Call&) {
    // The entries differ in their second value, 1, 2 and 1. The one with 2 is expected first, and
    // the two equal ones keep the order in which they were sent, so the client's sort has to be
    // stable.
    return LocalServer::Answer::Of(QuestGuildTopData{
        .quest_event_list = {{1, 1, 1, 5001, 0, "一"}, {1, 2, 1, 5001, 0, "二"}, {1, 1, 1, 5001, 0, "三"}}});
  });
  server.Add("questGuild/get_schedule", LocalServer::Access::Player, [](LocalServer::Call&) {
    QuestGuildScheduleWeeklyData week;
    // Eight days, one more than a week. The weekday is day % 7, so day 7 becomes 0 and day 8
    // repeats the 1 of the first day; the screen must stop after seven tabs and leave out "8".
    for (int day = 1; day <= 8; ++day) week.dailyDataList.push_back({std::to_string(day), day % 7});
    return LocalServer::Answer::Of(week);
  });
  Start("veteran", "QuestGuild");
  EXPECT_EQ(Texts("EventList"), "二まで|一まで|三まで|");
  Push("QuestGuildSchedule");
  EXPECT_EQ(Texts("MainCanvas/Tabs"), "1|2|3|4|5|6|7|");
}

TEST_F(KindsTest, AScreenWithoutItsAnswerIsLeft) {
  Start("veteran");
  // Pairs each screen with the request whose refusal makes it give up.
  const std::pair<const char*, const char*> screens[] = {{"QuestGuild", "questGuild/get_list"},
                                                         {"QuestGuildSchedule", "questGuild/get_schedule"},
                                                         {"QuestInfinity", "questInfinity/getTopData"},
                                                         {"QuestInfinityReward", "questInfinity/getRewardList"},
                                                         {"QuestChara", "charaQuest/get"}};
  for (const auto& [scene, path] : screens) {
    // The refusal has to be in place before Open, because the screen sends its request while
    // opening. Each round ends at Home, where the next one can start.
    Refuse(path);
    Open(scene);
    AnswerError();
    WaitScene("Home");
  }
}

// --- the tower ---

TEST_F(KindsTest, TheTowerExplainsItselfAtTheFirstVisitOnly) {
  Start("new");
  Open("QuestGuild");
  SkipStory();
  // Both visits take the same steps and expect the same list and rewards; the explanation is the
  // one thing that may differ. It has to be closed on the first visit before the tower's own
  // buttons are used.
  for (const bool isFirst : {true, false}) {
    Tap("EventQuestNode/Image");
    WaitScene("EventTower");
    EXPECT_EQ(IsSeen("SubtutorialObject/CloseButton"), isFirst);
    if (isFirst) Tap("SubtutorialObject/CloseButton");
    EXPECT_EQ(Texts("EpisodeList"), "第1話|一階・提灯の間|");
    Tap("RewardListBtn");
    WaitText("神煌石×50");
    Wait(0.3);
    // Back closes the reward panel first and leaves the tower second. Waiting for the panel to be
    // gone keeps the second Back from landing on it.
    Back();
    WaitGone("RewardPanel");
    Back();
    WaitScene("QuestGuild");
  }
}

TEST_F(KindsTest, TheTowersChallengesAreResetForItsItem) {
  EnterTower("spent");
  const int items = Owned(kEventEventRecovery);
  EXPECT_EQ(TextAt("ChallengeCountText"), "0/5");
  // With 0/5 the floor must not open. The next tap needs the tower's reset button, so it would
  // fail if this one had led to the stage list.
  TryTap("EpisodeList//EpisodeNode/Content");
  Tap("ResetChallengeCountBtn");
  TapText("いいえ");
  // Three questions follow one another: declined, refused by the server, accepted. Only the last
  // may cost an item, which is why the count is compared with items - 1 at the end.
  Refuse("event/recover_challnage_count");
  AskForReset();
  AnswerError();
  AskForReset();
  WaitText("クエスト挑戦回数をリセットしました");
  TapText("閉じる");
  EXPECT_EQ(TextAt("ChallengeCountText"), "5/5");
  EXPECT_EQ(Owned(kEventEventRecovery), items - 1);
  // At 5/5 there is nothing to restore, so the button is blocked and no further item can be spent
  // on it.
  EXPECT_FALSE(At("ResetChallengeCountBtn").Get<ButtonExtension>()->IsInteractable());
  EXPECT_EQ(At("EpisodeList/Viewport/Content").ChildCount(), 2);
  Tap("EpisodeList//EpisodeNode[1]/Content");
  WaitScene("QuestStage");
  // Looking at a floor's stages without playing must leave the count at 5/5.
  Back();
  WaitScene("EventTower");
  EXPECT_EQ(TextAt("ChallengeCountText"), "5/5");
}

TEST_F(KindsTest, AResetAfterTheDayHasTurnedCostsNothing) {
  EnterTower("spent");
  const int items = Owned(kEventEventRecovery);
  // The clock moves after the tower has loaded, so the reset is asked from a 0/5 that belongs to
  // the day before. The notice is answered like an error, after which the tower shows the new
  // day's 5/5 with every item still there.
  SetClock("2026-04-16 05:00:00");
  AskForReset();
  WaitText("日付が変わったため");
  AnswerError();
  WaitText("5/5");
  EXPECT_EQ(Owned(kEventEventRecovery), items);
}

TEST_F(KindsTest, ALoweredMaximumLeavesNoChallengeAndARewardWithoutALabelHasNoPlate) {
  Start("veteran", "QuestGuild");
  server.Add("event/get_tower_event_data", LocalServer::Access::Player, [](LocalServer::Call&) {
    // Nine challenges are used against a maximum lowered to two. The difference, 2 - 9 = -7, must
    // appear as 0/2 and not as a negative number.
    Quest::Tower::EventTowerData data{.today_challenge_count = 9, .m_event = LocalServer::TowerEvent()};
    data.m_event.daily_max_challenge_count = 2;
    // The two rewards are equal except for the label, so a difference between their plates can
    // come from nothing else.
    for (const char* label : {"初回", ""})
      data.reward_data.push_back({label, 0, RixDef::Item::kManaID, 1, "一階", false});
    return LocalServer::Answer::Of(data);
  });
  Tap("EventQuestNode/Image");
  WaitScene("EventTower");
  EXPECT_EQ(TextAt("ChallengeCountText"), "0/2");
  Tap("RewardListBtn");
  WaitText("初回");
  Wait(0.3);
  Shot("tower-labels");
  EXPECT_TRUE(IsSeen("RewardNode[0]/Label"));
  EXPECT_FALSE(IsSeen("RewardNode[1]/Label"));
}

TEST_F(KindsTest, ATowerWithoutItsDataLeadsBackToTheGuild) {
  Start("veteran");
  Open("EventTower");  // no event was entered
  WaitScene("QuestGuild");
  // Here an event has been entered but its data is refused; Back must still lead out to the guild.
  Refuse("event/get_tower_event_data");
  Tap("EventQuestNode/Image");
  AnswerError();
  Back();
  WaitScene("QuestGuild");

  Tap("EventQuestNode/Image");
  Tap("EpisodeList//EpisodeNode/Content");
  WaitScene("QuestStage");
  // Returning from the stage list asks for the tower's data again. A refusal at this point, after
  // one good load, must leave the screen usable: the rewards still open.
  Refuse("event/get_tower_event_data");
  Back();
  AnswerError();
  Tap("RewardListBtn");
  WaitText("神煌石×50");
}

// --- the dungeon ---

TEST_F(KindsTest, TheDungeonsOpeningPlaysUntilItHasBeenSeen) {
  Start("new");
  // Opens the dungeon directly in the account, since a new player hasn't earned it.
  OnServer([](LocalServer::Owner owner) { LocalServer::Open(owner.account, Data::LiberationType::QuestInfinite); });
  // Without its story the dungeon still opens, but the story isn't marked as done. That is what
  // lets it play on the second visit below, where skipping it counts as having seen it.
  Refuse("story/get_data");
  Open("QuestInfinity");
  AnswerError();
  WaitText("第1層");
  Settle();
  EXPECT_FALSE(Data::Liberation::IsDone(Data::LiberationType::QuestInfiniteStory));

  Open("QuestInfinity");
  SkipStory();
  WaitScene("QuestInfinity");
  EXPECT_TRUE(Data::Liberation::IsDone(Data::LiberationType::QuestInfiniteStory));
  EXPECT_FALSE(Sees("第2層"));
  Back();
  WaitScene("Home");
}

TEST_F(KindsTest, TheDungeonsRewardsShowWhatIsEarned) {
  Start("spent", "QuestInfinity");
  Tap("RewardBtn");
  WaitScene("QuestInfinityReward");
  EXPECT_EQ(Texts("RewardNode/NameText"), "マナ×3000|スキップチケット|無償神煌石×50|");
  // This account has earned the first floor's rewards but not the second's, so the icon must
  // change with the tab.
  EXPECT_TRUE(At("RewardNode/ClearIcon").Get<Image>()->IsEnabled());
  Tap("FloorTab[1]");
  EXPECT_EQ(Texts("RewardNode/NameText"), "マナ×6000|スキップチケット×2|無償神煌石×100|");
  EXPECT_FALSE(At("RewardNode/ClearIcon").Get<Image>()->IsEnabled());
  // The item's own picture is checked as well, so that hiding the clear icon doesn't hide the
  // picture with it.
  EXPECT_TRUE(At("RewardNode/Item/ItemImage").Get<Image>()->IsEnabled());
  Back();
  WaitScene("QuestInfinity");
}

TEST_F(KindsTest, EveryFloorsRewardsCanBeReachedWhateverTheyAre) {
  using namespace Quest::Infinity;
  // Twelve floors are more than the row of tabs shows at once. Each floor has a character, a
  // weapon and gil, which are drawn by different nodes, and the amount of gil equals the floor's
  // number, so the "×12" further down proves that the last tab was reached.
  server.Add("questInfinity/getRewardList", LocalServer::Access::Player, [](LocalServer::Call&) {
    TotalRewardData all;
    for (int floor = 1; floor <= 12; ++floor) {
      all.floorRewardDataList.push_back({Fill("第{0}層", floor),
                                         {{false, 10003, RixDef::Item::kTypeChara, 1},
                                          {false, 1001, RixDef::Item::kTypeArms, 1},
                                          {false, RixDef::Item::kGilID, RixDef::Item::kTypeGil, floor}}});
    }
    return LocalServer::Answer::Of(all);
  });
  Start("veteran", "QuestInfinity");
  Tap("RewardBtn");
  WaitScene("QuestInfinityReward");
  Shot("many-floors");
  // Pulls the row to the left to bring the last tabs within reach before one is tapped.
  Drag("FloorTab[6]", {-700, 0});
  Tap("FloorTab[11]");
  Settle();
  Shot("last-floor");
  EXPECT_TRUE(Sees("ギル×12"));
  EXPECT_TRUE(At("RewardNode[0]//UnitListNodeUnitIconImage").Get<Image>()->HasSprite());
  EXPECT_TRUE(At("RewardNode[1]//ArmsListNodeArmsIconImage").Get<Image>()->HasSprite());
  // The window that opens has an icon of its own, which has to get its picture separately from the
  // list.
  Tap("RewardNode[0]");
  Settle();
  Shot("character-reward");
  EXPECT_TRUE(At("ItemModalObject//UnitListNodeUnitIconImage").Get<Image>()->HasSprite());
}

// --- the characters ---

TEST_F(KindsTest, AUnitShowsItsCharactersProgressInEitherClass) {
  Start("spent");
  // Turns the first unit into the other class of the same character. Progress belongs to the
  // character, so its two pips must stay lit.
  OnServer([](LocalServer::Owner owner) { owner.account.units.at(0).m_unit_id += 5000; });
  // The account was changed behind the running client, which has to load it afresh.
  Restart("QuestChara");
  Wait(0.5);
  const auto lit = [](const char* unit) {
    return std::ranges::count_if(At(unit).Find("QuestCharaProgress")->Children(),
                                 [](Node* pip) { return pip->Find("On")->IsActive(); });
  };
  EXPECT_EQ(lit("Scroll View/Viewport/Content/*[0]"), 2);
  EXPECT_EQ(lit("Scroll View/Viewport/Content/*[1]"), 0);
  // Reversing the order moves the unit with two lit pips away from the first place, which shows
  // that progress follows the unit and not the position. The second tap restores the order for the
  // step after it.
  Tap("UnitSortOrderBtn");
  EXPECT_EQ(lit("Scroll View/Viewport/Content/*[0]"), 0);
  Tap("UnitSortOrderBtn");
  Tap("Scroll View/Viewport/Content/*[0]");
  WaitScene("QuestStage");
  Back();
  WaitScene("QuestChara");
  EXPECT_TRUE(Sees("キャラクタークエスト"));
}

TEST_F(KindsTest, AUnitWithoutAnOpenQuestIsSealed) {
  server.Add("charaQuest/get", LocalServer::Access::Player, [](LocalServer::Call&) {
    // One closed entry, one open entry, and an open one that matches none of the listed units. A
    // unit is sealed when its entry is closed and also when it has none, which leaves just the
    // second unit open.
    return LocalServer::Answer::Of(std::vector<Quest::Chara::QuestCharaData>{{1000, false}, {2000, true}, {77, true}});
  });
  Start("veteran", "QuestChara");
  Wait(0.5);
  const auto units = At("Scroll View/Viewport/Content").Children();
  // A third unit is needed to cover the case without an entry; the loop alone would pass without
  // one.
  ASSERT_GT(units.size(), 2u);
  for (const Node* unit : units) {
    const bool isOpen = unit == units[1];
    EXPECT_EQ(unit->Find("SealedImage")->IsActive(), !isOpen);
    EXPECT_EQ(unit->Find("QuestCharaProgress")->IsActive(), isOpen);
  }
  TryTap("Scroll View/Viewport/Content/*[0]");
  Settle();
  EXPECT_EQ(Top(), "QuestChara");
}

TEST_F(KindsTest, TheListOfCharactersStaysWhereItWasLeft) {
  Start("veteran");
  OnServer([](LocalServer::Owner owner) {
    // Brings the list to at least the fifty units that index 49 needs. The ids differ, while all
    // forty are the same kind of unit.
    for (int i = 0; i < 40; ++i) {
      owner.account.units.push_back({.id = Fill("more{0}", i), .m_unit_id = owner.account.units[1].m_unit_id});
    }
  });
  Restart("QuestChara");
  Wait(1);
  Tap("Scroll View/Viewport/Content/*[49]");
  WaitScene("QuestStage");
  Back();
  WaitScene("QuestChara");
  // Both checks are needed: a view tall enough for the whole list would satisfy the first, and the
  // second shows that it really is scrolled.
  EXPECT_TRUE(IsSeen("Scroll View/Viewport/Content/*[49]"));
  EXPECT_FALSE(IsSeen("Scroll View/Viewport/Content/*[0]"));

  // A battle lies between the list and its next visit.
  Tap("Scroll View/Viewport/Content/*[49]");
  WaitScene("QuestStage");
  // Opens the list anew instead of going Back, so its place has to be remembered apart from the
  // way back.
  Open("QuestChara");
  Wait(1.5);
  EXPECT_TRUE(IsSeen("Scroll View/Viewport/Content/*[49]"));
}

// --- at random ---

struct KindsMonkey : GameTest, testing::WithParamInterface<std::tuple<const char*, bool>> {};

TEST_P(KindsMonkey, FindsNothing) {
  const auto [scene, failing] = GetParam();
  Start("spent", "QuestGuild");
  Tap("EventQuestNode/Image");  // so that the tower has its event
  WaitScene("EventTower");
  Open(scene);
  Monkey({.steps = 60, .failing = failing});
}
// Four screens, each with and without failing requests, make eight runs.
INSTANTIATE_TEST_SUITE_P(Screens, KindsMonkey,
                         testing::Combine(testing::Values("QuestGuild", "EventTower", "QuestInfinity", "QuestChara"),
                                          testing::Bool()));

}  // namespace
}  // namespace Tessmoor::Rix
