// Stories that fail, are left half-way or are tapped through in a hurry.
#include "Game.h"
#include "app/TransitionSceneManager.h"
#include "localserver/Server.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"
#include "story/BackgroundManager.h"
#include "story/PlayStoryUtility.h"
#include "story/StoryMenuData.h"
#include "story/StoryPrepareData.h"
#include "story/TalkManager.h"

namespace Tessmoor::Rix::PlayStory {
namespace {

class StoryWays : public GameTest {
 protected:
  static constexpr int kStory = 900000001;
  static StoryLineData Line(const std::string& text, int place = 29910001) {
    StoryLineData line;
    line.bgData.id = place;
    line.talkData = {int(TalkData::WindowType::Normal), 20, "トモリ", text};
    return line;
  }
  /// The server tells these lines, whatever it is asked for.
  void Serve(const std::vector<StoryLineData>& lines) {
    // The handler captures nothing and reads this static when a request comes in, so the lines
    // outlive the call to Serve, and a later call replaces them.
    static std::vector<StoryLineData> served;
    served = lines;
    server.Add("story/get_data", LocalServer::Access::Player, [](LocalServer::Call&) {
      return LocalServer::Answer::Of(DataGetter::Response{{.id = kStory, .storyLineData = served}});
    });
  }
  /// As a sortie and a book do.
  static void OpenStory(const std::string& then = "") {
    // The data must be in the store before the Story screen starts. The transition is started but
    // not waited for, so that a test can answer an error dialog that comes up on the way.
    SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_STORY_PREPARE_DATA, Story::StoryPrepareData{kStory, {}, then});
    TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
    scenes.Start(scenes.PushTransition(TransitionScene::Create("Story", LoadMode::Additive)));
  }
  static void Replay() {
    // A book with a single story and no neighbours. It is saved before the story opens, so that
    // the end of the story leads to the book's menu.
    SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA,
                                         Archive::StoryMenuData{"Other", 0, {{kStory, 0, 0}}});
    OpenStory();
  }
  void NextLine() {
    const int shown = TalkManager::Instance()->GetTalkCounter();
    // A line that is still being typed needs two taps and a finished one needs one. The loop stops
    // as soon as the counter moves, so a finished line does not cost the next one as well.
    for (int taps = 0; taps < 2 && TalkManager::Instance()->GetTalkCounter() == shown; ++taps) Tap("TapArea");
    ASSERT_EQ(TalkManager::Instance()->GetTalkCounter(), shown + 1);
  }
};

TEST_F(StoryWays, AStoryThatCantBeHadTakesTheOverlayAway) {
  Start("veteran", "Other");
  Refuse("story/get_data");
  LoadingManager& overlay = *LoadingManager::Instance();
  // The caller has put the overlay up before it asks for the story. A failed call must still clear
  // it, or it would stay over the caller's screen.
  ASSERT_TRUE(Run(overlay.ShowAsync({})));
  bool isEnded = false;
  // Started without waiting, since the call cannot finish before the error dialog is answered
  // below.
  overlay.Start(PlayStoryUtility::CallStory(kStory, nullptr, [&] { isEnded = true; }, PlayStoryUtility::UseUI::All));
  AnswerError();
  WaitScene("Other");
  EXPECT_TRUE(isEnded);
}

TEST_F(StoryWays, WithoutItsStoryTheScreenLeadsOnUnlessThePlayerWantsTheTitle) {
  Start("veteran", "Other");
  Refuse("story/get_data");
  OpenStory("Help");
  AnswerError();
  WaitScene("Help");

  // This fault offers the way to the title. That choice must win over the scene the story should
  // lead to, and the two seconds give a late transition to Other time to show itself.
  Break("app:80003@story/get_data");
  OpenStory("Other");
  AnswerError("タイトルへ");
  WaitScene("Title");
  Wait(2);
  EXPECT_EQ(Top(), "Title");
}

// The failed request ends in the book's menu just as a played story does, and seeing the story
// again from there must reach its screen.
TEST_F(StoryWays, ABookWhoseStoryCantBeHadOffersItAgain) {
  Start("veteran", "Other");
  Refuse("story/get_data");
  Replay();
  AnswerError();
  TapText("もう一度見る");
  WaitScene("PlayStory");
}

TEST_F(StoryWays, AReplayThatIsCutShortLeavesNothingBehind) {
  Start("veteran", "Other");
  Replay();
  WaitScene("PlayStory");
  EXPECT_TRUE(PlayStoryUtility::Instance()->IsPlaying());
  // Leaving in the middle runs past the usual end of a story, so the playing flag and the book's
  // data have to be dropped on this way too.
  Open("Other");
  EXPECT_FALSE(PlayStoryUtility::Instance()->IsPlaying());

  // This story comes from no book. If data of the replay were left over, skipping would end in the
  // book's menu instead of in Help.
  OpenStory("Help");
  Tap("SkipBtn");
  TapText("OK");
  WaitScene("Help");
}

TEST_F(StoryWays, AStoryKeepsMorePlacesThanTheCacheHolds) {
  std::vector<StoryLineData> lines;
  // Eleven lines with eleven different places, 29910001 to 29910011. Each picture is checked while
  // its line is shown, so loading later places must not cost the current one its sprite.
  for (int place = 29910001; place <= 29910011; ++place) lines.push_back(Line("…", place));
  Serve(lines);
  Start("veteran", "Other");
  OpenStory();
  WaitScene("PlayStory");
  for (size_t line = 0; line < lines.size(); ++line) {
    if (line > 0) NextLine();
    EXPECT_TRUE(BackgroundManager::Instance()->Get<Image>()->HasSprite()) << line;
  }
}

TEST_F(StoryWays, OnlyTheLineThatIsShownGetsItsDelayedVoice) {
  StoryLineData spoken = Line("…");
  // The delay of 3000 fits into the 4 seconds that the checks below wait, so a voice that was not
  // called off would be caught.
  spoken.soundData = {.voiceMCharaId = 1000, .voiceType = "Home1", .voiceDelay = 3000};
  Serve({Line("…"), spoken, Line("…"), spoken});
  Start("veteran", "Other");
  OpenStory();
  WaitScene("PlayStory");
  const auto speaks = [] { return SoundManager::Instance()->IsPlayVoice(); };
  NextLine();
  NextLine();
  EXPECT_FALSE(Until(speaks, 4));
  NextLine();
  EXPECT_TRUE(Until(speaks, 4));
}

TEST_F(StoryWays, TheLogKnowsThePlayersNameAndClosesByTheBackKey) {
  // The placeholder must be replaced in the talk window and in the log alike.
  Serve({Line("やあ、#NAME#")});
  Start("veteran", "Other");
  OpenStory();
  WaitText("やあ、リクス");
  Tap("LogBtn");
  WaitNode("Speak/SpeakText");
  EXPECT_EQ(Texts("Speak/SpeakText"), "やあ、リクス|");
  // The back key may close the log only, with the story still on top afterwards.
  Back();
  WaitGone("Speak/SpeakText", 2);
  EXPECT_EQ(Top(), "PlayStory");
}

}  // namespace
}  // namespace Tessmoor::Rix::PlayStory
