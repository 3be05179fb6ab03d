// The stage list of every kind, its dialogs, and stages that are only read.
#include "QuestFixture.h"
#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "core/definitions/RixDef.h"
#include "engine/drive/Sight.h"
#include "quest/QuestStageUtility.h"
#include "quest/stage/QuestStageDataManager.h"
#include "quest/stage/QuestStageModal.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Quest::Stage {
namespace {

using LocalServer::Access;
using LocalServer::Answer;
using LocalServer::Call;

// Drives the quest stage list through a running client against the local server and compares what
// the player sees with expected texts. A test starts from a named starting point, opens the list
// for an episode, taps stages or their info buttons and reads the titles, dialogs or requests that
// result. Tests that need particular stages register their own answer for the list's path with
// server.Add before the list opens, so the order of these two steps matters. The fixture adds a
// way to open a story episode and a one-line summary of a node's marks.
class StageListTest : public QuestFixture {
 protected:
  // Waits until the list is on top, so callers can look for nodes at once. An episode that the
  // server refuses doesn't get that far; AnEmptyListAndARefusedOneLeadBack therefore opens that
  // one without this helper.
  void OpenStory(int32_t episode) {
    QuestStageUtility::AddSceneQuestStoryStage(episode);
    WaitScene("QuestStage");
  }
  /// Of one node: its crowns, its lit crowns and its mark.
  static std::string Marks(int index) {
    // The summary is "<crowns> <lit crowns>" followed by the marks that are found: three crowns
    // with one lit on a cleared stage give "3 1 Cleared".
    const std::string node = Fill("Content/StageNode[{0}]/Content/", index);
    std::string marks =
        Fill("{0} {1}", Sight::Nodes(node + "Crowns/*").size(), Sight::Nodes(node + "Crowns/*/On").size());
    // Marks that are found are all appended, so a node that wrongly carried two of them, such as
    // New and Cleared, would differ from its expected text.
    for (const char* mark : {"New", "Cleared", "Complete"}) {
      if (!Sight::Nodes(node + mark).empty()) marks += Fill(" {0}", mark);
    }
    return marks;
  }
};

TEST_F(StageListTest, AStageThatIsOnlyReadPaysOnceAndOpensTheNext) {
  Start("new", "QuestStory");
  OpenStory(100101);
  EXPECT_EQ(StageTitles(), "鐘の鳴らない夜|");
  // The refusal is used up by the first tap: after the error is answered, the same tap leads into
  // the story, and only then is the reward paid.
  Refuse("battle/story");
  TapText("鐘の鳴らない夜");
  AnswerError();
  TapText("鐘の鳴らない夜");
  SkipStory();
  WaitText("無償神煌石×10");
  Settle();
  TapAt({480, 30});  // beside the dialog
  SkipFilm();
  // Waits for the old stage alone. The list is back before the second stage has been opened, and
  // this is the moment at which the next line can still find it missing.
  WaitFor("the list", [] { return Top() == "QuestStage" && Sees("鐘の鳴らない夜"); });
  EXPECT_FALSE(Sees("影の狼")) << "it waits for its opening";
  Settle();
  EXPECT_EQ(StageTitles(), "鐘の鳴らない夜|影の狼|");

  // Reading the stage a second time leads straight back to the list: no reward dialog needs to be
  // closed on the way, and the titles stay the same.
  TapText("鐘の鳴らない夜");
  SkipStory();
  WaitScene("QuestStage");
  EXPECT_EQ(StageTitles(), "鐘の鳴らない夜|影の狼|");
  Back();
  WaitScene("QuestStory");
  EXPECT_FALSE(ModalManager::Instance()->IsExistSceneModal("Story", "GiveRewardModal"));
}

TEST_F(StageListTest, AStoryThatCantBeHadStillGivesItsReward) {
  Start("new", "QuestStory");
  OpenStory(100101);
  // Only the story's data is refused here, so no SkipStory is needed: once the error is answered,
  // the reward follows directly.
  Refuse("story/get_data");
  TapText("鐘の鳴らない夜");
  AnswerError();
  WaitText("無償神煌石×10");
  Settle();
}

TEST_F(StageListTest, TheListGivesWayToTheSortieAndComesBackAsItWas) {
  Start("veteran", "QuestStory");
  OpenStory(100101);
  // Taken before the list gives way, so that the last line can tell whether the character stands
  // at exactly the same position after the return.
  const Vec2 place = At("TalkChara/Character").Position();
  TapText("影の狼");
  WaitScene("QuestReady");
  EXPECT_EQ(QuestStageDataManager::Instance()->selectQuestStage()->MQuestStageId, 10010102);
  // While the sortie is on top the list shows no titles at all, which also proves that the titles
  // read after Back belong to the returned list.
  EXPECT_EQ(StageTitles(), "");
  Back();
  WaitScene("QuestStage");
  Wait(0.3);
  EXPECT_EQ(StageTitles(), "鐘の鳴らない夜|影の狼|西門の老人|");
  EXPECT_TRUE(Sees("ステージ選択"));
  EXPECT_EQ(At("TalkChara/Character").Position(), place);
}

TEST_F(StageListTest, NodesShowTheirRecordsAndALockedOneTakesNoTaps) {
  // Six rows are sent and five nodes are expected, since the id 7 belongs to no stage and is left
  // out. The first value of StageLock decides: true leaves 10010103 open, false locks 10010202 and
  // shows its text.
  server.Add("quest/get_stage_detail_list", Access::Player, [](Call&) {
    const TQuestStage one{.challenge_count = 2, .clear_count = 1, .is_clear_mission2 = true};
    const TQuestStage all{.is_clear_mission1 = true, .is_clear_mission2 = true, .is_clear_mission3 = true};
    return Answer::Of(StageList{{{10010101},
                                 {10010102, TQuestStage{.challenge_count = 1}},
                                 {10010103, one, StageLock{true}},
                                 {7},
                                 {10010201, all},
                                 {10010202, {}, StageLock{false, "まだです"}}}});
  });
  Start("new", "QuestStory");
  OpenStory(100101);
  // A stage without a record is New, one that was only tried has no mark, a clear gives Cleared,
  // and three missions give Complete even with clear_count left at its default. The first stage is
  // only read and so has no crowns.
  const char* expected[] = {"0 0 New", "3 0", "3 1 Cleared", "3 3 Complete", "3 0 New"};
  for (int i = 0; i < 5; ++i) EXPECT_EQ(Marks(i), expected[i]) << i;
  EXPECT_TRUE(Sees("まだです")) << "the list shows its end";
  Shot("locked-stage");
  // Both the node and its info button are tried, because either could open something: the first
  // the sortie, the second the dialog.
  TryTap("Content/StageNode[4]");
  TryTap("Content/StageNode[4]/Content/QuestInfoBtn");
  Settle();
  EXPECT_EQ(Top(), "QuestStage");
  EXPECT_FALSE(Sees("クエスト情報"));
}

TEST_F(StageListTest, TheDialogKeepsNothingOfTheStageBefore) {
  server.Add("quest/get_stage_detail_list", Access::Player, [](Call&) {
    const StageReward unit{10003, RixDef::Item::kTypeChara, "トモリ", "灯守り", 1, 3, "勝つ", true};
    const StageReward gil{RixDef::Item::kGilID, 1, "ギル", "お金", 30, 1, "早く勝つ"};
    // The first stage has four rewards and two enemies, the second a single reward and neither
    // enemies nor drops. Whatever the dialog failed to reset would show up in the second.
    return Answer::Of(StageList{{{.MQuestStageId = 10010102, .stageInfo = {{gil, unit, gil, gil}, {{1000}, {1000}}}},
                                 {.MQuestStageId = 10010103, .stageInfo = {{gil}}}}});
  });
  Start("new", "QuestStory");
  OpenStory(100101);
  Tap("Content/StageNode[0]/Content/QuestInfoBtn");
  Settle();
  // Three rows appear for the four rewards, so the last gil is cut off. A row reads as its
  // condition, then the name with the number, as in "ギル×30".
  EXPECT_EQ(Texts("Contents/List"), "早く勝つ|ギル×30|勝つ|トモリ×1|早く勝つ|ギル×30|");
  EXPECT_EQ(Sight::Nodes("EnemyInfo/List/Cell").size(), 2u);
  EXPECT_TRUE(IsSeen("Row[1]/ItemNode//UnitListNodeBaseImage"));
  // The crown follows the last value of the reward: unset for the gil in row 0, true for the unit
  // in row 1.
  EXPECT_FALSE(At("Row[0]/CrownImage").Get<Image>()->IsEnabled());
  EXPECT_TRUE(At("Row[1]/CrownImage").Get<Image>()->IsEnabled());

  // The description is shown only while the finger is down, and Hold has already let go when it
  // returns. This component looks in each frame in between and remembers whether the text was
  // there.
  struct Watcher : Component {
    bool seen = false;
    void OnFrame() override { seen |= Sees("灯守り"); }
  };
  const Watcher& watcher = At("QuestStageController").Add<Watcher>();
  Tap("Row[1]/ItemNode");
  // A short tap must not show the description; the hold of 0.6 must, and nothing of it may remain
  // afterwards.
  EXPECT_FALSE(watcher.seen);
  Hold("Row[1]/ItemNode", 0.6);
  EXPECT_TRUE(watcher.seen);
  EXPECT_FALSE(Sees("灯守り"));

  Back();
  Tap("Content/StageNode[1]/Content/QuestInfoBtn");
  Settle();
  EXPECT_EQ(Texts("Contents/List"), "早く勝つ|ギル×30|");
  // With no enemies and no drops the headings of both parts have to go too, not just their cells.
  EXPECT_FALSE(Sees("出現する敵") || Sees("主なドロップ"));

  using namespace RixDef::Item;
  std::vector<int32_t> order;
  // Eleven drops go in and nine come out: the arms 7 and the gil are dropped. Class change comes
  // first, then spheres, souls and arms. Spheres run from the higher id to the lower, but arms
  // don't follow their number alone, as 1005, 1001, 1021 shows.
  for (const StageDropItem& drop : QuestStageModal::ShownDrops({{9103, kTypeArms},
                                                                {3005, kTypeArms},
                                                                {1021, kTypeArms},
                                                                {1001, kTypeArms},
                                                                {1005, kTypeArms},
                                                                {7, kTypeArms},
                                                                {200010000, kTypeSoul},
                                                                {102000101, kTypeSphere},
                                                                {102000103, kTypeSphere},
                                                                {kGilID, 1},
                                                                {103000111, kTypeClassChange}})) {
    order.push_back(drop.id);
  }
  EXPECT_EQ(order, (std::vector{103000111, 102000103, 102000101, 200010000, 1005, 1001, 1021, 3005, 9103}));
}

TEST_F(StageListTest, EachKindAsksItsOwnEndpoint) {
  // The table pairs a way to open the list with the path it must ask and the music and background
  // it must set. The war takes no episode, so its function fits without a lambda.
  const struct {
    void (*open)();
    const char *path, *bgm;
    int32_t background;
  } kinds[] = {{[] { QuestStageUtility::AddSceneQuestGuerrillaStage(5); }, "questGuild/get_stage_detail_list",
                "Guerrilla01", 29910012},
               {[] { QuestStageUtility::AddSceneQuestInfinityStage(6); }, "questInfinity/getQuestStageData", "Mugen01",
                29910012},
               {[] { QuestStageUtility::AddSceneQuestEventStage(EventType::Tower, 7); }, "event/get_stage_detail_list",
                "Guerrilla01", 29910012},
               {QuestStageUtility::GotoSceneQuestWarStage, "war/get_stage_list", "Siege01", 29900601}};
  Start("veteran", "Other");
  for (const auto& [open, path, bgm, background] : kinds) {
    SCOPED_TRACE(path);
    // All kinds get the same two stages with the higher id first. The titles come out in that
    // order, so the list keeps the server's order and doesn't sort by id.
    server.Add(path, Access::Player, [](Call&) { return Answer::Of(StageList{{{10010201}, {10010103}}}); });
    open();
    WaitScene("QuestStage");
    EXPECT_EQ(StageTitles(), "白い布の前で|西門の老人|");
    EXPECT_EQ(TextAt("TalkImage/Name"), "門番の老人");
    EXPECT_EQ(QuestStageDataManager::Instance()->GetBgm(), bgm);
    EXPECT_EQ(QuestStageDataManager::Instance()->GetBackgroundId(), background);
    Back();
    WaitScene("Other");
  }
  // The ids 5, 6 and 7 given when opening must arrive in the requests, whose classes and field
  // names differ from kind to kind.
  EXPECT_EQ(LastSent<RequestQuestGuerrillaData>("questGuild/get_stage_detail_list").mQuestEpisodeId, 5);
  EXPECT_EQ(LastSent<RequestQuestInfinityData>("questInfinity/getQuestStageData").mQuestEpisodeId, 6);
  EXPECT_EQ(LastSent<RequestQuestEventData>("event/get_stage_detail_list").m_quest_episode_id, 7);
}

TEST_F(StageListTest, ACharactersQuestWithoutTriesOnlySaysSo) {
  server.Add("charaQuest/get_detail", Access::Player, [](Call&) {
    // Of three tries none is left, which gives "0/3" and turns a tap on a stage into a message
    // instead of a sortie.
    return Answer::Of(QuestCharaStageData{1000, 0, 0, 3, {{10010103}, {10010201}}, {{{4}, "4/20"}, {{1}}, {{5}}}});
  });
  Start("veteran", "Other");
  QuestStageUtility::GotoSceneQuestCharaStage(1000);
  WaitScene("QuestStage");
  EXPECT_EQ(TextAt("RemainCount/Text"), "0/3");
  EXPECT_TRUE(Sees("4/20まで回数UP&&ドロップUP中"));
  Shot("character-stages");
  TapText("白い布の前で");
  WaitText("「門番の老人」のクエストの本日の残り回数がありません");
  TapText("OK");
  Back();
  // The way back leads to the list of characters, although the test came from "Other".
  WaitScene("QuestChara");
}

TEST_F(StageListTest, AnEmptyListAndARefusedOneLeadBack) {
  Start("new", "QuestStory");
  const char* const handedOver[] = {SaveKeys::KEY_TMP_QUEST_NEW_STAGE_OPEN,
                                    SaveKeys::KEY_TMP_QUEST_STAGE_AUTO_TRANSITION};
  // Both keys are set as if another screen had just handed them over. An opening that fails has to
  // remove them, or they would act on the next list that opens.
  for (const char* key : handedOver) SaveDataManager::Instance()->TmpSave(key, true);
  QuestStageUtility::AddSceneQuestStoryStage(100203);  // not reached
  AnswerError();
  WaitScene("QuestStory");
  for (const char* key : handedOver) EXPECT_FALSE(SaveDataManager::Instance()->IsTmpSave(key)) << key;
  // An empty list is a valid answer: the scene still opens, which OpenStory waits for, and Back
  // still works.
  server.Add("quest/get_stage_detail_list", Access::Player, [](Call&) { return Answer::Of(StageList()); });
  OpenStory(100101);
  Back();
  WaitScene("QuestStory");
}

// The tour has to come first, since it brings the client to the stages on which the 60 random
// steps then act while the server fails at times.
TEST_F(StageListTest, Monkey) { Tour("story-veteran", "stages"), Monkey({.steps = 60, .failing = true}); }

}  // namespace
}  // namespace Tessmoor::Rix::Quest::Stage
