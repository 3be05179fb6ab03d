// From home through a stage of each kind beside the story, and all the way back.
#include "SortieFixture.h"
#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix {
namespace {

class KindRoadTest : public SortieFixture {
 protected:
  // The first tap only centres the button and the second opens it, with a pause between them for
  // the movement.
  void Enter(const char* button, const char* scene) {
    Tap("HomeQuestObject");
    Tap(button);
    Wait(0.4);
    Tap(button);
    WaitFor(scene, [&] { return Top() == scene; });
  }
  // Expects the stage list to be open and returns when the result has been tapped through. A story
  // before the battle must be announced by hasStory; one after it is left to the caller.
  void Fight(int stage, bool hasStory = false) {
    ChooseStage(stage);
    Tap("BattleAutoBtn");
    Tap("SortieButton");
    if (hasStory) SkipStory();
    Win();
    TapThroughResult();
  }
  // The scenes are named in the order in which Back reaches them, the nearest first.
  void BackThrough(std::initializer_list<const char*> scenes) {
    for (const char* scene : scenes) {
      Back();
      WaitScene(scene);
    }
  }
};

TEST_F(KindRoadTest, AGuildQuestSpendsAnAttempt) {
  Start("veteran");
  Enter("QuestGuildBtn", "QuestGuild");
  Tap("GuildQuestNode/Image");
  Fight(0);
  WaitScene("QuestGuild");
  EXPECT_EQ(TextAt("GuildQuestNode//Count"), "2回");
  BackThrough({"Home"});
}

TEST_F(KindRoadTest, ACharactersStageLightsItsPip) {
  Start("veteran");
  Enter("QuestCharaBtn", "QuestChara");
  Tap("Scroll View/Viewport/Content/*[0]");
  Fight(0, true);
  WaitScene("QuestStage");
  BackThrough({"QuestChara"});
  // One stage won lights the first pip and leaves the second dark.
  EXPECT_TRUE(IsSeen("Scroll View/Viewport/Content/*[0]/QuestCharaProgress/1/On"));
  EXPECT_TRUE(IsSeen("Scroll View/Viewport/Content/*[0]/QuestCharaProgress/2/Off"));
  BackThrough({"Home"});
}

TEST_F(KindRoadTest, ACharactersNightIsToldToItsEndBehindTheBattle) {
  Start("veteran", "QuestChara");
  Cleared({20470101});
  // Tells the stage list which character it is for, since this test doesn't come to it by tapping
  // that character.
  Quest::QuestStageUtility::AddSceneQuestCharaStage(47000);
  Fight(1, true);
  // This second story comes after the battle and has to be played before the stage list returns.
  SkipStory();
  WaitScene("QuestStage");
  BackThrough({"QuestChara"});
  Push("Archive_CharaStoryBook");
  const int no = MasterDataManager::Instance()->GetMChara(47000)->archive_sort_id;
  // The sort number counts from 1 but the nodes from 0, so number 3 would be node 2.
  Tap(Fill("ListContainer//Content/*[{0}]", no - 1));
  WaitScene("Archive_CharaStoryBookDetail");
  EXPECT_EQ(Texts("StoryBtnList"), "初陣の手順|北砦の冬　前編|北砦の冬　後編|帰る場所|");
}

TEST_F(KindRoadTest, AKnightsSecondNightWaitsUntilTheStoryHasBroughtHimBack) {
  Start("new");
  OnServer([](LocalServer::Owner owner) { owner.account.units.push_back({.id = "summoned", .m_unit_id = 470005}); });
  Cleared({20470101});
  // The unit was added on the server only, so the client has to load its data anew.
  Restart("QuestChara");
  Tap("Scroll View/Viewport/Content/*[0]");
  WaitText("「落星の鎧」クリアで解放");
  TryTap("Content/StageNode[1]");
  Settle();
  EXPECT_EQ(Top(), "QuestStage");
  // The stage is cleared while the client runs. Going back and entering again has to be enough to
  // unlock the second night, without a restart.
  Cleared({10020302});
  BackThrough({"QuestChara"});
  Tap("Scroll View/Viewport/Content/*[0]");
  ChooseStage(1);
}

TEST_F(KindRoadTest, TheTowersNextFloorOpensAndItsRewardArrives) {
  Start("veteran");
  Cleared({50010101});
  Enter("QuestGuildBtn", "QuestGuild");
  Tap("EventQuestNode/Image");
  Tap("EpisodeList//EpisodeNode/Content");
  // With the first floor cleared beforehand, stage 1 is the second floor.
  Fight(1);
  WaitScene("EventTower");
  EXPECT_TRUE(Sees("二階・太鼓の間", "EpisodeList"));
  EXPECT_EQ(TextAt("ChallengeCountText"), "4/5");
  BackThrough({"QuestGuild", "Home"});
  Tap("PresentButton");
  WaitText("星待ちの塔の報酬です");
}

TEST_F(KindRoadTest, TheDungeonsNextFloorOpensBeforeTheNextTap) {
  Start("veteran");
  Cleared({40010101, 40010102});
  Enter("QuestInfinityBtn", "QuestInfinity");
  Tap("EpisodeNode/Content");
  ChooseStage(2);
  Tap("BattleAutoBtn");
  Tap("SortieButton");
  Win();
  TapThroughResult();
  WaitText("第2層");
  // Touches are still held back while the new layer appears; the tap that follows must
  // nevertheless open it.
  EXPECT_NE(Blocker(), "");
  Tap("EpisodeNode[1]/Content");
  WaitScene("QuestStage");
  BackThrough({"QuestInfinity"});
  EXPECT_TRUE(Sees("無限ダンジョン"));
  BackThrough({"Home"});
}

TEST_F(KindRoadTest, ADefeatOnAFloorThatTheNewMonthHasClosedLeadsToTheGate) {
  Start("spent", "QuestInfinity");
  Tap("EpisodeNode[1]/Content");
  ChooseStage(0);
  Tap("SortieButton");
  Battle::BattleHand hand(*this);
  hand.WaitTurn();
  // The month changes during the battle, so the floor the player came from is closed by the time
  // of the defeat.
  SetClock("2026-05-01 05:00:00");
  Tap("MenuBtn");
  Tap("MenuModalWithdrawBtn");
  TapText("OK");
  hand.TapResult();
  TapText("無限ダンジョンへ");
  WaitText("第1層");
  Settle();
  // The way back must stop at the list of layers, as the stage list behind it no longer applies,
  // and no error may show.
  EXPECT_EQ(Top(), "QuestInfinity");
  EXPECT_FALSE(HasError());
}

}  // namespace
}  // namespace Tessmoor::Rix
