/*
 * Walks the first run against a local server and checks which scene follows and which step was
 * last sent. FirstRun plays the stretches that a test doesn't look at closely, while ReadUntil and
 * Offer tap through stories and the name question. The steps grow along the road: 1000 after the
 * first story, 2000 after the one behind the battle, 3000 in the introduction, 4000 at the name
 * question, 5000 at the film and 100000 at the end.
 */
#include <filesystem>

#include "Game.h"
#include "core/records/PlayerRecords.h"
#include "engine/platform/Advertising.h"
#include "engine/ui/Input.h"
#include "localserver/FirstFlow.h"
#include "localserver/Server.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"
#include "story/PlayStoryUtility.h"
#include "tests/shell/FirstRun.h"

namespace Tessmoor::Rix {

class FirstRunTest : public GameTest {
 protected:
  /// Taps through a story until something else is asked for.
  void ReadUntil(const std::function<bool()>& done) {
    WaitScene("PlayStory");
    // The condition is asked before each tap, so no tap follows once it holds. The limit of sixty
    // keeps a story that doesn't end from hanging the test.
    for (int taps = 0; taps < 60 && !done(); ++taps) {
      TryTap("UIRoot/TapArea");
      Wait(0.6);
    }
    ASSERT_TRUE(done());
  }
  void ReadToTheEnd() {
    ReadUntil([] { return !PlayStory::PlayStoryUtility::Instance()->IsPlaying(); });
  }
  void ReadToTheQuestion() {
    ReadUntil([] { return Sees("あなたの名前を教えてください"); });
  }
  void Offer(const std::string& name) {
    Tap("Contents/InputField");
    Type(name);
    Key("Return");
    TapText("OK");
    WaitText("この名前でよろしいですか？");
  }
  int RecordedStep() { return LastSent<Data::FirstFlowStep::Request>("firstFlow/step").step; }
};

TEST_F(FirstRunTest, FromAnEmptyFolderToHome) {
  Install("opening");
  FirstRun(*this).PlayToHome("つきよ");
  EXPECT_EQ(RecordedStep(), 100000);
  EXPECT_EQ(LastSent<Data::UpdateNameParam>("firstFlow/updateUserName").userName, "つきよ");
  EXPECT_NE(Calls().find("battle/get_tutorial"), std::string::npos);
}

TEST_F(FirstRunTest, ClosedInEverySceneItGoesOnThere) {
  Start("opening", "OpeningStoryBefore");
  FirstRun player(*this);
  const auto story = [](const char* line) { return [line] { return Top() == "PlayStory" && Sees(line); }; };
  // Where it is closed, and the first that is seen of that scene again.
  const std::pair<std::function<bool()>, std::function<bool()>> places[] = {
      {story("足あとは"), story("十年前、雪の夜")},
      {[] { return FirstRun::LessonStep() == 9; }, [] { return FirstRun::LessonStep() == 2; }},
      {story("聞こえるか"), story("影が退いていく")},
      {[] { return Sees("騎士たちの名は"); }, [] { return Sees("あの雪の夜から"); }},
      {story("いい名前ですね"), story("王都、宵の口")},
      {[] { return IsSeen("VideoPlayer/Film"); }, [] { return IsSeen("VideoPlayer/Film"); }},
  };
  // Closed at step 9 of the lesson, for example, the run must come back at step 2: the scene
  // begins again, not the line that was reached. Nothing is tapped before that sight, so it proves
  // where the restart led. The next round plays on from there, which is why the places stand in
  // the order of the road.
  for (const auto& [closed, resumed] : places) {
    player.PlayUntil("the place to close", closed);
    Restart("Title");
    player.PlayUntil("the download", [] { return Top() == "Download" && !Sees("OK"); });
    player.PlayUntil("its end", [] { return Top() != "Download"; });
    WaitFor("the same scene, without a tap", resumed);
  }
  player.PlayToHome();
}

TEST_F(FirstRunTest, ABegunFirstRunCanBeSkipped) {
  Start("opening", "IntroductionMovie");
  // The run is already under way when the server is told to skip it. No name was typed by then,
  // and home shows 旅人.
  server.Change(LocalServer::SkipFirstRun);
  Restart("Download");
  WaitScene("Home");
  WaitText("旅人");
}

TEST_F(FirstRunTest, ANameIsComposedAndAnEmptyOneCannotBeOffered) {
  Start("opening", "Opening");
  ReadToTheQuestion();
  const auto isOffered = [this] {
    TryTap("InputNameModal//OkButton");
    Wait(1);
    return Sees("この名前でよろしいですか？");
  };
  EXPECT_FALSE(isOffered());
  // A letter typed and erased again leaves the field as empty as an untouched one, and neither may
  // be offered.
  Tap("Contents/InputField");
  Type("a");
  Key("Return");
  Tap("Contents/InputField");
  Key("Backspace");
  Key("Return");
  EXPECT_FALSE(isOffered());

  Tap("Contents/InputField");
  for (const char* composed : {"つ", "つきよ", "月夜"}) {
    // A composition has to show in the field before it is committed by Type. No Return follows, so
    // the button is checked while the field is still being edited.
    Input::Feed({RawInput::Composition, 0, 0, 0, composed});
    Step();
    EXPECT_TRUE(Sees(composed));
  }
  Type("月夜");
  EXPECT_TRUE(At("InputNameModal//OkButton").Get<Button>()->IsInteractable()) << "while the name is being typed";
  EXPECT_TRUE(isOffered());
  EXPECT_EQ(TextAt("Contents/NameText"), "月夜");
}

TEST_F(FirstRunTest, TheIntroductionIsNarrated) {
  Start("opening", "IntroductionMovie");
  WaitFor("the voice", [] { return SoundManager::Instance()->IsPlayVoice(); }, 2);
}

TEST_F(FirstRunTest, WithoutItsFilmTheFirstRunEndsAtOnce) {
  Start("opening");
  ASSERT_TRUE(std::filesystem::remove(SaveDataManager::Instance()->GetMoviePath() + "0.mp4"));
  // Empties the list, so that the count at the end sees only what is told from here on.
  Advertising::TakeCalls();
  Open("FirstMovie");
  FirstRun(*this).PlayToHome();
  EXPECT_EQ(RecordedStep(), 100000);
  const auto isCompletion = [](const std::string& call) { return call.starts_with("event TUTORIAL_COMP"); };
  EXPECT_EQ(std::ranges::count_if(Advertising::TakeCalls(), isCompletion), 1);
}

TEST_F(FirstRunTest, TheFilmMayBeWatchedToItsEnd) {
  Start("opening", "FirstMovie");
  WaitNode("VideoPlayer/Film");
  WaitScene("Home", 60);
  EXPECT_EQ(RecordedStep(), 100000);
}

TEST_F(FirstRunTest, AStoryThatCannotBeFetchedIsNotRecordedAsTold) {
  Start("opening", "IntroductionMovie");
  Restart("Title");
  FirstRun(*this).PlayUntil("the introduction", [] { return Top() == "IntroductionMovie"; });
  Refuse("story/get_data");
  AnswerError("閉じる");
  Wait(5);
  // Closing the error must not move the step on from 4000; the next way from the title then leads
  // to the name question again.
  EXPECT_EQ(RecordedStep(), 4000) << "the name is still to be asked for";
  AnswerError("タイトルへ");
  WaitScene("Title");
  FirstRun(*this).PlayUntil("the question", [] { return Sees("あなたの名前を教えてください"); });
}

TEST_F(FirstRunTest, FromTheBattlesEndThroughNameAndFilmsToHome) {
  Start("opening", "OpeningStoryAfter");
  ReadToTheEnd();
  EXPECT_EQ(RecordedStep(), 2000);
  WaitScene("IntroductionMovie");
  Wait(2);
  EXPECT_EQ(RecordedStep(), 3000);
  // This 5000 is a text on the screen, not the step 5000 that is recorded further down. Home shows
  // it at the end.
  EXPECT_FALSE(Sees("5000")) << "no header with the player's money over the film";
  ReadToTheQuestion();
  EXPECT_EQ(RecordedStep(), 4000);
  Offer("あかり");
  TapText("OK");
  WaitText("いい名前ですね");
  EXPECT_EQ(LastSent<Data::UpdateNameParam>("firstFlow/updateUserName").userName, "あかり");
  ReadToTheEnd();
  WaitNode("VideoPlayer/Film");
  EXPECT_EQ(RecordedStep(), 5000);
  Tap("VideoCanvas/EffectImage");
  TapText("OK");
  WaitScene("Home");
  EXPECT_EQ(RecordedStep(), 100000);
  WaitText("5000");
}

TEST_F(FirstRunTest, ARefusedNameSaysWhyAndCanBeTypedAgain) {
  Start("opening", "Opening");
  ReadToTheQuestion();
  Offer("運営");
  TapText("キャンセル");
  WaitText("あなたの名前を教えてください");
  // Cancelling keeps the typed name, so OK offers it again without typing.
  TapText("OK");
  WaitText("この名前でよろしいですか？");
  TapText("OK");
  WaitText("83000");
  TapText("OK");
  WaitText("あなたの名前を教えてください");
  EXPECT_TRUE(Sees("運営"));
  Tap("Contents/InputField");
  // 運営 is still in the field after the refusal. Backspace leaves 運, and Offer adds 命 to it, which
  // makes 運命.
  Key("Backspace");
  Offer("命");
  TapText("OK");
  WaitText("いい名前ですね");
  EXPECT_EQ(LastSent<Data::UpdateNameParam>("firstFlow/updateUserName").userName, "運命");
}

TEST_F(FirstRunTest, AStartAfterTheIntroductionAsksForTheNameAgain) {
  Start("opening", "Opening");
  ReadToTheQuestion();
  Restart("Download");
  ReadToTheQuestion();
}

TEST_F(FirstRunTest, AFailedNameCanBeSentAgain) {
  Tour("firstrun", "name");
  Offer("あかり");
  Refuse("firstFlow/updateUserName");
  TapText("OK");
  AnswerError("閉じる");
  TapText("OK");
  WaitText("いい名前ですね");
}

TEST_F(FirstRunTest, TheStoryBeforeTheBattleIsRecordedWhenItHasFaded) {
  Start("opening", "OpeningStoryBefore");
  ReadToTheEnd();
  // The step is not yet sent when the story stops playing, so RecordedStep has to wait for the
  // request.
  EXPECT_EQ(Calls().find("firstFlow/step"), std::string::npos);
  WaitFor("the step", [&] { return Calls().find("firstFlow/step") != std::string::npos; });
  EXPECT_EQ(RecordedStep(), 1000);
}

TEST_F(FirstRunTest, ARefusedNameCannotBeTakenInTheProfileEither) {
  Start("new", "Profile");
  Tap("PlayerNameInputField");
  Type("運営");
  Key("Return");
  WaitText("使用できない言葉が含まれています");
}

TEST_F(FirstRunTest, NameMonkey) { Tour("firstrun", "confirm"), Monkey(); }
TEST_F(FirstRunTest, NameMonkeyFailing) { Tour("firstrun", "confirm"), Monkey({.failing = true}); }

TEST_F(FirstRunTest, TheFirstStoryLeadsHome) {
  Start("new", "FirstStory");
  ReadToTheEnd();
  WaitScene("Home");
}

}  // namespace Tessmoor::Rix
