// The guide for new players, and its stories.
#include "Game.h"
#include "core/player/DataManager.h"
#include "engine/drive/Sight.h"
#include "engine/platform/Advertising.h"
#include "localserver/Missions.h"
#include "localserver/Server.h"
#include "present/beginner/BeginnerMissionDataManager.h"
#include "story/PlayStoryDataManager.h"

namespace Tessmoor::Rix::BeginnerMission {
namespace {

using LocalServer::Access;
using LocalServer::Answer;
using LocalServer::Call;
using testing::HasSubstr;
using testing::Not;

// Brings a new player to the guide and through its stories. Tests that start with OpenGuide find
// two rewards waiting and the opening story already seen.
class GuideTest : public GameTest {
 protected:
  // The first and the last id must match the stories the local server names. kClosing is handed
  // out by a test's own answer.
  static constexpr int kOpening = 900000001, kClosing = 900000002, kOfParties = 900000011;

  // Joins the titles in list order, so a comparison also checks which mission comes first.
  static std::string Titles() {
    std::string titles;
    for (const Node* title : Sight::Nodes("Content//BeginnerMissionTitleText")) {
      titles += title->Get<Text>()->GetText() + "|";
    }
    return titles;
  }
  static std::string Talker() { return TextAt("TalkImage/Name"); }
  void SkipStory(int id) {
    WaitScene("PlayStory");
    // Checked before skipping, as a wrong story would lead back to the guide just the same.
    EXPECT_EQ(PlayStory::PlayStoryDataManager::Instance()->StoryData.id, id);
    Tap("SkipBtn");
    TapText("OK");
    WaitScene("BeginnerMission");
    EXPECT_TRUE(IsSeen("BeginnerMissionNode") && IsSeen("CommonHeaderRoot/BackButton"));
  }
  void OpenGuide() {
    Start("new");
    // Reports two deeds on the server before the guide is opened, so that their missions are
    // already fulfilled when it shows them.
    server.Change([](LocalServer::State& state) {
      for (auto& [uuid, account] : state.accounts) {
        Tell({state, account}, LocalServer::Deed::SetParty);
        Tell({state, account}, LocalServer::Deed::RaiseUnit);
      }
    });
    Tap("HomeBeginnerMissionObject");
    SkipStory(kOpening);
  }
};

TEST_F(GuideTest, TheFirstVisitBeginsWithAStory) {
  Start("new");
  Tap("HomeBeginnerMissionObject");
  WaitText("ようこそ、リクスさん");
  // Taps through the story to its end. The limit keeps a story that hangs from looping forever,
  // and the wait below then fails.
  for (int taps = 0; taps < 20 && Top() == "PlayStory"; ++taps) {
    TapAt({480, 270});
    Wait(0.5);
  }
  WaitScene("BeginnerMission");
  Tap("CommonHeaderRoot/BackButton");
  WaitScene("Home");
  // From here on the calls belong to the second visit, which must not fetch the story again.
  ForgetCalls();
  Tap("HomeBeginnerMissionObject");
  WaitScene("BeginnerMission");
  EXPECT_THAT(Calls(), Not(HasSubstr("story/get_data")));
}

TEST_F(GuideTest, ATutorialLeadsBackAlsoWhenItCannotBeHad) {
  OpenGuide();
  Refuse("story/get_data");
  TapText("チュートリアルを見る");
  AnswerError();
  WaitScene("BeginnerMission");
  // The second try gets its story, so the refusal has left nothing behind that blocks it.
  TapText("チュートリアルを見る");
  SkipStory(kOfParties);
}

TEST_F(GuideTest, TheStoryScreenWithoutAStoryLeavesAWayOut) {
  Start();
  ExpectLoggedError("without a story");
  Push("PlayStory");
  AnswerError("タイトルへ");
  WaitScene("Title");
}

TEST_F(GuideTest, TheFirstMissionThatIsLeftHasAVoice) {
  OpenGuide();
  EXPECT_EQ(Talker(), "ヒナギ");
  TapText("受け取る");
  Tap("ResultModal/Button");
  // The list is renewed after the dialog closes, so the new speaker is waited for. The mission
  // just rewarded has moved to the end, and the next one now speaks.
  ASSERT_TRUE(Until([] { return Talker() == "ドウガン"; }));
  EXPECT_EQ(Titles(), "ユニットを強くする|クエストに挑む|仲間を呼ぶ|クランをさがす|はじめての編成|");
  const int arms = DataManager::Instance()->HaveArmsCount();
  TapText("受け取る");
  Tap("ResultModal/Button");
  ASSERT_TRUE(Until([] { return Talker() == "トモリ"; }));
  EXPECT_EQ(Titles(), "クエストに挑む|仲間を呼ぶ|クランをさがす|はじめての編成|ユニットを強くする|");
  EXPECT_EQ(DataManager::Instance()->HaveArmsCount(), arms + 1);
}

TEST_F(GuideTest, AfterAFailedCallTheRewardStillWaits) {
  OpenGuide();
  Refuse("beginnerMission/receive_reward");
  TapText("受け取る");
  AnswerError();
  WaitScene("BeginnerMission");
  // The mission is still first; a reward that was received would have sent it to the end.
  EXPECT_TRUE(Titles().starts_with("はじめての編成|"));
}

TEST_F(GuideTest, TheLastRewardBringsTheClosingStoryAndIsReported) {
  using Guide = BeginnerMissionDataManager;
  // Replaces the server's answers with a guide of one mission. State 1 offers the reward and state
  // 2 means it was taken, so a single tap completes the guide. The opening story counts as read
  // and doesn't get in the way.
  server.Add("beginnerMission/get_data", Access::Player, [](Call&) {
    return Answer::Of(
        Guide::GetBeginnerMissionDataResponse{.beginnerMissionData = {{.id = 1, .is_open = true, .state = 1}},
                                              .read_story = true,
                                              .all_clear_m_story_id = kClosing,
                                              .all_clear_chara_name = "ヒナギ"});
  });
  server.Add("beginnerMission/receive_reward", Access::Player, [](Call&) {
    return Answer::Of(Guide::ReceiveRewardRequestResponse{{{.id = 1, .is_open = true, .state = 2}}});
  });
  Start("new", "BeginnerMission");
  // Empties the record of what the start has reported, because the last check allows exactly one
  // entry.
  Advertising::TakeCalls();
  TapText("受け取る");
  Tap("ResultModal/Button");
  SkipStory(kClosing);
  EXPECT_EQ(Talker(), "ヒナギ") << "nothing is left to do";
  EXPECT_THAT(Advertising::TakeCalls(), testing::ElementsAre(HasSubstr("event TRAINING_COMP")));
}

TEST_F(GuideTest, TheRewardsDialogCoversTheHeaderAndTakesTheBackKey) {
  OpenGuide();
  TapText("受け取る");
  WaitText("報酬を受け取りました");
  Settle();
  // The button is still there but the dialog lies over it, so a tap wouldn't reach it.
  EXPECT_FALSE(Sight::Reach(At("CommonHeaderRoot/MenuButton")));
  Back();
  WaitGone("ResultModal/Button");
  // Waits to see that the one back key closed the dialog and didn't leave the guide as well.
  Wait(1);
  EXPECT_EQ(Top(), "BeginnerMission");
}

}  // namespace
}  // namespace Tessmoor::Rix::BeginnerMission
