// The server's rules of what opens when, and what a clear pays.
#include "QuestFixture.h"
#include "battleresult/BattleResultUtility.h"
#include "localserver/Master.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"

namespace LocalServer {
namespace {

// Calls the server's rules directly, so a clear needs neither a battle nor a screen. Tests vary
// the account, the clock and the stage, and compare what the rules say before and after.
class ProgressTest : public QuestFixture {
 protected:
  static const StageRow& Row(Owner owner, int32_t id) { return Master<StageRow>(owner.state).At(id); }
  // Records the clear without asking NeedPlayable, so a test can clear a stage that isn't open.
  // The collected changes are dropped; what counts is the returned result and the account.
  static StageClear Clear(Owner owner, int32_t id, StageMissions missions = {}) {
    Changes changes;
    return RecordClear(owner, Row(owner, id), missions, changes);
  }
  // NeedPlayable objects by throwing an Answer. Just that type becomes false; another exception
  // still fails the test.
  static bool IsPlayable(Owner owner, int32_t id) {
    try {
      NeedPlayable(owner, Row(owner, id));
      return true;
    } catch (const Answer&) {
      return false;
    }
  }
};

TEST_F(ProgressTest, AFirstClearOpensWhatFollows) {
  // Each row names a stage, the one its clear opens, the scene the first clear leads to and
  // whether a new stage is announced. Going from 10010102 to 10010103 stays within one episode and
  // is announced; 10010103 to 10010201 crosses into the next and leads to the episodes instead.
  const struct {
    int32_t stage, next;
    const char* back;
    bool isNewStage;
  } cases[] = {{10010102, 10010103, "QuestStory_Stage_1001_100101", true},
               {10010103, 10010201, "QuestStory_Episode_1001_100102", false},
               {10010303, 10020101, "QuestStory_Chapter_1002_100201", false},
               {20010101, 20010102, "QuestChara_1000", true},
               {40010103, 40010201, "QuestInfinity_Episode_400102", false},
               {50010102, 50010201, "EventTower", false}};
  Start("new", "Other");
  OnServer([&](Owner owner) {
    // The dungeon's and the tower's rows clear the last stage of a floor. The stage before it is
    // set as cleared here, so that the row's own clear is the missing one.
    for (const int32_t before : {40010102, 50010101}) SetCleared(owner.account, before, false);
    for (const auto& [stage, next, back, isNewStage] : cases) {
      SCOPED_TRACE(stage);
      EXPECT_FALSE(IsReached(owner, Row(owner, next)));
      // The declarators run from left to right: first is the clear that opens the next stage,
      // second is a repeat, which must lead back to the stage's own list and announce nothing.
      const StageClear first = Clear(owner, stage), second = Clear(owner, stage);
      EXPECT_TRUE(IsReached(owner, Row(owner, next)));
      EXPECT_EQ(first.backSceneName, back);
      EXPECT_EQ(first.isNewStageOpen, isNewStage);
      EXPECT_EQ(second.backSceneName, BackSceneOf(owner.state, Row(owner, stage)));
      EXPECT_FALSE(second.isNewStageOpen);
    }
    // The rows cleared twelve times in all, yet a single chapter was finished, by 10010303, and
    // its repeat doesn't count again.
    EXPECT_EQ(TimesDone(owner.account, Deed::ClearChapter), 1);
    EXPECT_TRUE(IsReached(owner, Row(owner, 20020101))) << "no character waits for another";

    EXPECT_FALSE(Clear(owner, 20470101).isNewStageOpen) << "it waits for the story";
    // The story's clear is enough to open 20470102, because 20470101 is already on record and
    // needn't be repeated.
    Clear(owner, 10020302);
    EXPECT_TRUE(IsReached(owner, Row(owner, 20470102)));
  });
}

TEST_F(ProgressTest, EachMissionPaysOnce) {
  Start("new", "Other");
  OnServer([](Owner owner) {
    const int32_t gil = CountOf(owner.account, RixDef::Item::kGilID);
    EXPECT_EQ(Clear(owner, 10010102, {true, true, false}).doneNow, (StageMissions{true, true, false}));
    // Claims all three missions although two are already paid. The result separates them: the
    // first two count as done before and the third as done now.
    const StageClear again = Clear(owner, 10010102, {true, true, true});
    EXPECT_EQ(again.doneBefore, (StageMissions{true, true, false}));
    EXPECT_EQ(again.doneNow, (StageMissions{false, false, true}));
    // Measured across both clears, so gil paid a second time would push the gain above 1000.
    EXPECT_EQ(CountOf(owner.account, RixDef::Item::kGilID), gil + 1000);
    EXPECT_TRUE(RecordOf(owner, Row(owner, 10010102)).IsCompleteMission());
  });
}

TEST_F(ProgressTest, TheLevelAndTheDayLimitWhatCanBePlayed) {
  Start("new", "Other");
  Cleared({10020201});
  OnServer([](Owner owner) {
    // Setting a later stage as cleared doesn't make this earlier one playable.
    EXPECT_FALSE(IsPlayable(owner, 10010102));
    EXPECT_FALSE(IsPlayable(owner, 10020202));
    EXPECT_EQ(ListStages(owner, 100202).back().stageLock.value().releaseCondition, "プレイヤーLv6で解放");
    // Nothing but the level changes between the two checks, so the level was the whole obstacle,
    // and 6 itself is enough.
    owner.account.player.lv = 6;
    EXPECT_TRUE(IsPlayable(owner, 10020202));
    EXPECT_FALSE(IsOpen(owner.account, Data::LiberationType::Clan));

    // A clear at level 9 must not open the clan; it takes level 10, and the opening is checked
    // after further clears at that level.
    owner.account.player.lv = 9;
    Clear(owner, 20010101);
    EXPECT_FALSE(IsOpen(owner.account, Data::LiberationType::Clan));
    owner.account.player.lv = 10;
    for (int32_t stage : {20010101, 20010102}) Clear(owner, stage);
    EXPECT_TRUE(IsOpen(owner.account, Data::LiberationType::Clan));
    // 20010101 has now been cleared twice on this day, once at each level, which uses up the day.
    // Moving the clock on by 24 hours makes it playable again.
    EXPECT_FALSE(IsPlayable(owner, 20010101));
    owner.state.time += 24 * 60 * 60;
    EXPECT_TRUE(IsPlayable(owner, 20010101));
  });
}

TEST_F(ProgressTest, EachKindHasItsOwnConditions) {
  Start("new", "Other");
  // The times lie on both sides of each limit. 30030101 is closed at 04:59 and open at 05:00, when
  // the day turns; 30040101 is still open at 22:59 and closed at 23:00.
  const std::tuple<const char*, int32_t, bool> cases[] = {
      {"2026-04-15 12:00:00", 20010101, true},  {"2026-04-15 12:00:00", 20210101, false},  // owned or not
      {"2026-04-15 12:00:00", 40010101, false},                                            // the dungeon is closed
      {"2026-04-15 12:00:00", 30030101, false}, {"2026-04-16 04:59:00", 30030101, false},
      {"2026-04-16 05:00:00", 30030101, true},  {"2026-04-18 11:59:00", 30040101, false},
      {"2026-04-18 22:59:00", 30040101, true},  {"2026-04-18 23:00:00", 30040101, false}};
  for (const auto& [time, stage, isPlayable] : cases) {
    SetClock(time);
    OnServer([&](Owner owner) { EXPECT_EQ(IsPlayable(owner, stage), isPlayable) << time << " " << stage; });
  }
}

TEST_F(ProgressTest, ACampaignAddsClearsAndTheTowersFloorsShareTheirs) {
  Start("veteran", "Other");
  OnServer([](Owner owner) {
    const auto clearsOf = [&](int32_t stage) {
      int clears = 0;
      // Clears until the rules object and returns how often that worked. The bound of 10 ends the
      // loop even if a limit were missing, and the comparison would then fail.
      for (; clears < 10 && IsPlayable(owner, stage); ++clears) Clear(owner, stage);
      return clears;
    };
    EXPECT_EQ(clearsOf(30010101), 3);
    // With the campaign this quest allows five clears, where the one above stops at three.
    EXPECT_EQ(clearsOf(30020101), 5);

    const int32_t presents = WaitingPresents(owner);
    // The second clear finishes the floor and brings the present; the third repeats a stage and
    // brings none. All three also count against the tower's five a day, which leaves 5 - 3 = 2 for
    // the next floor.
    for (int32_t stage : {50010101, 50010102, 50010102}) Clear(owner, stage);
    EXPECT_EQ(WaitingPresents(owner), presents + 1) << "a floor pays once";
    EXPECT_EQ(clearsOf(50010201), 2);
  });
}

TEST_F(ProgressTest, AClearAfterTheMonthsEndLeadsToTheDungeonsGateAndOpensNothing) {
  Start("spent", "QuestInfinity");
  SetClock("2026-05-01 05:00:00");
  std::string back;
  OnServer([&](Owner owner) {
    // This clear arrives when the dungeon has already begun anew. It must not open the stage after
    // it, and its scene name, kept outside the lambda, must still lead the client to a screen that
    // works, with the first floor showing.
    back = Clear(owner, 40010201).backSceneName;
    EXPECT_FALSE(IsPlayable(owner, 40010202));
  });
  Open(BattleResult::BattleResultUtility::HandOver(back, false));
  EXPECT_EQ(Top(), "QuestInfinity");
  EXPECT_TRUE(Sees("第1層") && !HasError());
}

TEST_F(ProgressTest, TheDungeonAndTheTowerBeginAnewEachMonth) {
  Start("spent", "QuestInfinity");
  // The month turns at 05:00 on the first and not at midnight, so a minute earlier the second
  // floor is still there.
  SetClock("2026-05-01 04:59:00");
  Open("QuestInfinity");
  EXPECT_TRUE(Sees("第2層"));
  SetClock("2026-05-01 05:00:00");
  Open("QuestInfinity");
  EXPECT_TRUE(Sees("6/1 04:59まで"));
  EXPECT_FALSE(Sees("第2層"));
  OnServer([](Owner owner) {
    EXPECT_FALSE(IsPlayable(owner, 50010201));
    // The fresh start covers the dungeon and the tower; clears of the characters' quests and the
    // story stay.
    EXPECT_TRUE(IsCleared(owner.account, 20010101) && IsCleared(owner.account, 10010103));
    // This stage was cleared last month too, and in the new month it brings its present again.
    const int32_t presents = WaitingPresents(owner);
    Clear(owner, 40010101);
    EXPECT_EQ(WaitingPresents(owner), presents + 1);
    EXPECT_TRUE(IsPlayable(owner, 40010102));
  });
  // The clock also goes backwards. From 1 May back to 30 April the clears are kept, but from
  // January 2027 back to May 2026 they are not, nor into the following June.
  const std::pair<const char*, bool> visits[] = {{"2026-04-30 12:00:00", true},
                                                 {"2026-05-01 12:00:00", true},
                                                 {"2027-01-01 12:00:00", false},
                                                 {"2026-05-01 12:00:00", false},
                                                 {"2026-06-01 12:00:00", false}};
  for (const auto& [time, isKept] : visits) {
    SetClock(time);
    OnServer([&](Owner owner) {
      EXPECT_EQ(IsPlayable(owner, 40010102), isKept) << time;
      // Gives the fresh dungeon a clear again. Without it the next row would have nothing to lose
      // and its expectation of false would prove nothing.
      if (!isKept) Clear(owner, 40010101);
    });
  }
}

TEST_F(ProgressTest, ADayGivesItsClearsOnceWhereverTheClockIsSet) {
  Start("veteran", "Other");
  // Going back to 14 April, or returning to the 15th, gives no new clears. August does, and so
  // does 16 April after it.
  const std::pair<const char*, bool> days[] = {{"2026-04-15 12:00:00", true},
                                               {"2026-04-14 12:00:00", false},
                                               {"2026-04-15 12:00:00", false},
                                               {"2026-08-01 12:00:00", true},
                                               {"2026-04-16 12:00:00", true}};
  for (const auto& [time, isOpen] : days) {
    SetClock(time);
    OnServer([&](Owner owner) {
      // The loop after this check uses up whatever is left, so the next row can be open only if
      // its date really brings new clears.
      EXPECT_EQ(IsPlayable(owner, 20010101), isOpen) << time;
      while (IsPlayable(owner, 20010101)) Clear(owner, 20010101);
    });
  }
}

}  // namespace
}  // namespace LocalServer
