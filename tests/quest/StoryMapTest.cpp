// The story's map: chapters, films, the wheel of episodes, and the ways back onto it.
#include "QuestFixture.h"
#include "app/TransitionSceneManager.h"
#include "battleresult/BattleResultUtility.h"
#include "engine/Files.h"
#include "engine/anim/Animator.h"
#include "quest/QuestMovieManager.h"
#include "quest/QuestRequestParam.h"
#include "quest/story/QuestInfinityButtonObject.h"

namespace Tessmoor::Rix::Quest {
namespace {

using LocalServer::Answer;
using testing::HasSubstr;

// Tests the story's map from its chapters through the wheel of episodes to the stage list and
// back. Most tests start the client at a named starting point, tap or drag on the map and then
// read the place caption, node positions or the calls that reached the server. The ways back are
// entered as a battle would leave them, by a name made of level, chapter and episode. The wheel
// opens only its current episode, so several tests turn it first and wait until it has snapped.
class StoryMapTest : public QuestFixture {
 protected:
  // One frame passes before the caller begins to wait. This matters when the wanted scene is
  // already on top, as with neighbouring cases of EveryWayBackEndsWithTheScreenInThePlayersHands.
  void ComeBack(const std::string& name, bool isNew = false) {
    BattleResult::BattleResultUtility::BackScene(name, isNew);
    Step();
  }
  static std::string Place() { return TextAt("StagePos/Text"); }
  // Goes through Instance() without asking whether it is there, so the manager must exist.
  // TheSecondEpisodeOpensTheDungeon checks that first, because it returns from another path.
  static bool FilmPlays() { return QuestMovieManager::Instance()->m_PlayMovie; }
};

TEST_F(StoryMapTest, AChaptersFilmPlaysOnceAndTheServerRemembersIt) {
  Start("new", "QuestStory");
  EXPECT_FALSE(Sees("第二章"));
  TapText("鳴らない鐘");
  WaitFor("the film", FilmPlays);
  SkipFilm();
  WaitText("最後の火種");
  EXPECT_EQ(LastSent<IntermissionRequest>("quest/set_already_read_intermission").m_chapter_id, 1001);

  // With the local record of films gone, only the server's own record can keep the film from
  // playing again after the restart.
  SaveDataManager::Instance()->BinaryDelete(SaveKeys::KEY_BINARY_CACHE_INTERMISSION);
  Restart("QuestStory");
  // Forgets the calls of the restart, so the empty result below speaks for the tap alone: opening
  // a chapter whose film is known asks the server nothing.
  ForgetCalls();
  TapText("鳴らない鐘");
  WaitFor("the episodes", [] { return Sees("最後の火種"); }, 2);
  EXPECT_EQ(Calls(), "");
}

TEST_F(StoryMapTest, TheWheelSnapsAndOnlyItsCurrentEpisodeOpens) {
  Start("veteran", "QuestStory");
  TapText("鳴らない鐘");
  Settle();
  EXPECT_EQ(Place(), "鐘楼山") << "the last one";
  EXPECT_FALSE(Sees("第二章"));
  // The wheel begins at its last episode, node 2. Pulling that node by 80 brings node 1 to the
  // middle.
  Drag("EpisodeNode[2]/Content", {0, -80});
  Wait(0.5);
  EXPECT_EQ(Place(), "墨染め通り");
  // The current node must rest at the height of the container's origin, not merely near it, and
  // its neighbour stands 47 to the right, which gives the wheel its bend.
  EXPECT_NEAR(At("EpisodeNode[1]").WorldPosition().y, At("ContainerOrigin").WorldPosition().y, 0.1);
  EXPECT_NEAR(At("EpisodeNode[0]").WorldPosition().x - At("EpisodeNode[1]").WorldPosition().x, 47, 0.1);

  // A tap on an episode that isn't current only turns the wheel to it. The joined text checks in
  // one go that the scene stayed and the place changed; the second tap opens the stages.
  TapText("最後の火種");
  Wait(0.5);
  EXPECT_EQ(Top() + Place(), "QuestStory王都トモシビ");
  TapText("最後の火種");
  WaitScene("QuestStage");
  EXPECT_EQ(StageTitles(), "鐘の鳴らない夜|影の狼|西門の老人|");
  EXPECT_FALSE(IsSeen("QuestMapManager/Map"));

  // Back through every level; the nodes then serve the other chapter.
  Back();
  WaitScene("QuestStory");
  EXPECT_TRUE(Sees("第1話"));
  Back();
  TapText("凪の港と落ちた星");
  WaitText("名を呼ばれた星");
  // A tap on the chapter that is already open closes it, and the other chapter's number is seen
  // again.
  TapText("凪の港と落ちた星");
  WaitText("第一章");
  Back();
  WaitScene("Home");
}

TEST_F(StoryMapTest, TheMousesWheelTurnsToTheNextEpisodeAndStopsAtTheEnds) {
  Start("veteran", "QuestStory");
  TapText("鳴らない鐘");
  Settle();
  // The pointer is moved to the middle of the wheel first, since a turn counts for what lies under
  // it. The frames afterwards let the input be handled before the next turn.
  const auto turn = [&](float steps) {
    const Vec2 middle = PixelsOf(At("ContainerOrigin")).Center();
    Input::Feed({RawInput::Move, 0, middle.x, middle.y, {}});
    Input::Feed({RawInput::Wheel, 0, 0, steps, {}});
    Step(3);
  };
  turn(1);
  Wait(0.5);
  EXPECT_EQ(Place(), "墨染め通り");
  // Positive turns lead to earlier episodes. From the last node, index 2, one turn gives 1, four
  // turns back stop at 2, and six forward stop at 0.
  for (int i = 0; i < 4; ++i) turn(-1);  // further than there is something
  Wait(0.5);
  EXPECT_EQ(Place(), "鐘楼山");
  for (int i = 0; i < 6; ++i) turn(1);
  Wait(0.5);
  EXPECT_EQ(Place(), "王都トモシビ");
}

TEST_F(StoryMapTest, TheMapAndItsWheelFollowTheWindow) {
  Start("veteran", "QuestStory");
  // Restores the window's size even when a check ends the test early, as the tests after it rely
  // on 960 by 540.
  const Guard after([] { Screen::Set(960, 540); });
  // The map's size times its scale must cover the whole window in both directions; the 0.1 allows
  // for rounding. The check changes the window itself, so it also serves as the resize before the
  // second look at the bend.
  const auto isFilled = [this](Vec2 window) {
    Screen::Set(int(window.x), int(window.y));
    Wait(0.1);
    const Vec2 map = At("QuestMapManager/Map").Size() * At("QuestMapManager/Map").Scale().x;
    return map.x >= Screen::Units().x - 0.1f && map.y >= Screen::Units().y - 0.1f;
  };
  // One window is taller than the usual shape and one is wider, so a scale that follows only one
  // side would fail in one of them.
  for (const Vec2 window : {Vec2{960, 850}, Vec2{1400, 540}, Vec2{960, 540}}) EXPECT_TRUE(isFilled(window)) << window.x;

  TapText("鳴らない鐘");
  Settle();
  // Node 2 is current here, so node 1 is its neighbour and stands 47 further right, before as well
  // as after the window changes.
  const auto bend = [] { return At("EpisodeNode[1]").WorldPosition().x - At("EpisodeNode[2]").WorldPosition().x; };
  EXPECT_NEAR(bend(), 47, 0.1);
  EXPECT_TRUE(isFilled({960, 850}));
  EXPECT_NEAR(bend(), 47, 0.1);
}

TEST_F(StoryMapTest, AReusedNodeHasOnlyTheMarkOfItsEpisode) {
  // Edits the table as text: the first '0' behind the first "nodeIcon" becomes '3'. It must happen
  // before Start, so that the client loads the changed row.
  server.Change([](LocalServer::State& state) {
    std::string& rows = state.tables.at("m_quest_episode");
    rows[rows.find('0', rows.find("nodeIcon"))] = '3';  // the very first episode is complete
  });
  Start("veteran", "QuestStory");
  TapText("鳴らない鐘");
  Settle();
  EXPECT_TRUE(At("EpisodeNode[0]/Content").Find("CompleteImage")->IsActiveSelf());
  // Closes the first chapter and opens the second, whose episodes take over the same nodes. Node 0
  // must lose the mark it had for the complete episode.
  TapText("鳴らない鐘");
  TapText("凪の港と落ちた星");
  WaitText("海の夜");
  EXPECT_FALSE(At("EpisodeNode[0]/Content").Find("CompleteImage")->IsActiveSelf());
}

TEST_F(StoryMapTest, TheSubMenuLeadsToTheOtherQuests) {
  Start("veteran", "QuestStory");
  for (const auto& [caption, scene] : {std::pair{"冒険者ギルド", "QuestGuild"},
                                       {"キャラクエスト", "QuestChara"},
                                       {"無限ダンジョン", "QuestInfinity"},
                                       {"アーカイブ", "Archive"}}) {
    // The search is limited to the sub menu, as a caption might also stand elsewhere on the
    // screen.
    TapText(caption, "StorySubMenu");
    WaitScene(scene);
    Open("QuestStory");
  }
}

TEST_F(StoryMapTest, EveryWayBackEndsWithTheScreenInThePlayersHands) {
  // A name reads level, chapter, episode. An unknown episode 7 in a known chapter ends on the map
  // at the last episode, even when stages were asked for; an unknown chapter 7 ends at the list of
  // chapters.
  const struct {
    const char *name, *scene, *seen;
  } cases[] = {{"QuestStory_Stage_1001_100102", "QuestStage", "破れた絵"},
               {"QuestStory_Episode_1001_100102", "QuestStory", "墨染め通り"},
               {"QuestStory_Chapter_1002_100201", "QuestStory", "凪の港ミナワ"},
               {"QuestStory_Episode_1001_7", "QuestStory", "鐘楼山"},
               {"QuestStory_Stage_1001_7", "QuestStory", "鐘楼山"},
               {"QuestStory_Stage_7_7", "QuestStory", "第二章"},
               {"QuestStory_Chapter_7_7", "QuestStory", "第二章"}};
  Start("veteran", "Other");
  for (const auto& [name, scene, seen] : cases) {
    SCOPED_TRACE(name);
    ComeBack(name);
    WaitScene(scene);
    Wait(0.5);
    // Nothing may be left that swallows taps, whichever way was taken. The key for going on to the
    // stages must be used up too, even where no stage list could be opened.
    EXPECT_EQ(Blocker(), "");
    EXPECT_TRUE(Sees(seen));
    EXPECT_FALSE(SaveDataManager::Instance()->IsTmpSave(SaveKeys::KEY_TMP_QUEST_STAGE_AUTO_TRANSITION));
  }
}

TEST_F(StoryMapTest, TheSecondEpisodeOpensTheDungeon) {
  Start("new", "QuestStory");
  Tap("InfiniteDungeonBtn/Lock");
  WaitText("第1章 第2話クリア後に解放されます");
  auto& button = *At("InfiniteDungeonBtn").Get<QuestInfinityButtonObject>();
  bool isOpen = false;
  // The callback runs while the button is still disabled, and the button is enabled only after it.
  // The flag records this order, and the line after the wait checks the end state.
  button.PlayOpenAnimation([&] { isOpen = !button.button().IsEnabled(); });
  Wait(1);
  EXPECT_TRUE(isOpen && button.button().IsEnabled() && !IsSeen("InfiniteDungeonBtn/Lock"));

  // Clears the three stages of both the first and the second episode, so the condition named by
  // the lock is met when the client returns to the third.
  Cleared({10010101, 10010102, 10010103, 10010201, 10010202, 10010203});
  ComeBack("QuestStory_Episode_1001_100103");
  WaitFor("the film", [] { return QuestMovieManager::Instance() && FilmPlays(); });
  SkipFilm();  // also while the entry plays
  WaitText("無限ダンジョンが解放されました。");
  Settle();
  EXPECT_TRUE(Sees("鐘楼の番人"));
  // The server is told that the opening was shown, as it keeps that record for the player.
  EXPECT_THAT(Calls(), HasSubstr("questInfinity/done_liberate_animation"));
  TapText("無限ダンジョンへ");
  WaitFor("the dungeon", [] { return Top() == "QuestInfinity"; });
}

TEST_F(StoryMapTest, AFirstStoryPlaysBeforeTheMapAndUnknownIdsAreLeftOut) {
  server.Add("quest/get_stage_list", LocalServer::Access::Player, [](LocalServer::Call&) {
    // The list names chapter 1002 before 1001 and contains an unknown 3001. Both films count as
    // played, so none comes between the taps, while the story id asks for a story ahead of the
    // map.
    return Answer::Of(
        MemberStoryQuestData{.m_story_id = 100101011,
                             .played_intermission_array = {1001, 1002},
                             .TQuestStage = {{.m_quest_chapter_id = 1002, .m_quest_episode_id = 100201},
                                             {.m_quest_chapter_id = 3001},
                                             {.m_quest_chapter_id = 1001, .m_quest_episode_id = 100101}}});
  });
  Start("new", "Other");
  // The stored request parameter can't be read as such any more. The request must still go out,
  // with 1001 alone.
  Files::Write(SaveDataManager::Instance()->GetBinaryFilePath(QuestRequestParam::kRequestParamKey, "", false), "junk");
  Run(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("QuestStory")));
  SkipStory();
  WaitScene("QuestStory");
  Wait(0.3);
  EXPECT_EQ(LastSent<std::vector<int32_t>>("quest/get_master_list"), std::vector{1001});
  // The chapters appear in the order of their numbers, not in that of the server's list, and 3001
  // has no node.
  EXPECT_EQ(Texts("ChapterNode/Content/NumText"), "第一章|第二章|");
  TapText("凪の港と落ちた星");
  WaitText("海の夜");
  Settle();
  EXPECT_TRUE(Sees("第二章")) << "the chosen one stays, wherever the server has listed it";
}

TEST_F(StoryMapTest, TheFirstWayToTheMapTellsWhoComesAlong) {
  Start("opening", "QuestStory");
  WaitText("宿は、この坂の上です");
  SkipStory();
  WaitText("鳴らない鐘");
  // The second entry must reach the chapters without a SkipStory, since the story belongs to the
  // first visit only.
  Restart("QuestStory");
  WaitText("鳴らない鐘");
  EXPECT_EQ(Top(), "QuestStory") << "only once";
}

TEST_F(StoryMapTest, WithoutItsDataTheMapIsLeft) {
  Start("veteran");
  // Either call is needed before the map can be shown. The transition is run directly, because the
  // map isn't reached and the client ends at Home once the error is answered.
  for (const char* call : {"quest/get_master_list", "quest/get_stage_list"}) {
    Refuse(call);
    Run(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("QuestStory")));
    AnswerError();
    WaitScene("Home");
  }
}

TEST_F(StoryMapTest, ANewChaptersPlateIsUnseenUntilItOpens) {
  Start("veteran", "Party");
  ComeBack("QuestStory_Chapter_1002_100201", true);
  WaitText("凪の港と落ちた星");
  // The title can be read only once the plate is in its "Open" state. Had it been visible earlier,
  // the wait would have ended in another state.
  EXPECT_EQ(At("ChapterNode[1]").Get<Animator>()->State(), "Open");
}

TEST_F(StoryMapTest, Monkey) { Start("veteran", "QuestStory"), Monkey(); }
TEST_F(StoryMapTest, MonkeyWithAFailingServer) { Start("new", "QuestStory"), Monkey({.failing = true}); }

}  // namespace
}  // namespace Tessmoor::Rix::Quest
