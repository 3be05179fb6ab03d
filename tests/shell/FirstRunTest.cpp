#include "Game.h"
#include "core/records/PlayerRecords.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix {

class FirstRunTest : public GameTest {
 protected:
  /// Taps through a story until something else is asked for.
  void ReadUntil(const std::function<bool()>& done) {
    WaitScene("PlayStory");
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

TEST_F(FirstRunTest, FromTheBattlesEndThroughNameAndFilmsToHome) {
  Start("opening", "OpeningStoryAfter");
  ReadToTheEnd();
  EXPECT_EQ(RecordedStep(), 2000);
  WaitScene("IntroductionMovie");
  Wait(2);
  EXPECT_EQ(RecordedStep(), 3000);
  EXPECT_FALSE(Sees("120000")) << "no header with the player's money over the film";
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
  WaitText("120000");
}

TEST_F(FirstRunTest, ARefusedNameSaysWhyAndCanBeTypedAgain) {
  Start("opening", "Opening");
  ReadToTheQuestion();
  Offer("運営");
  TapText("キャンセル");
  WaitText("あなたの名前を教えてください");
  TapText("OK");
  WaitText("この名前でよろしいですか？");
  TapText("OK");
  WaitText("83000");
  TapText("OK");
  WaitText("あなたの名前を教えてください");
  EXPECT_TRUE(Sees("運営"));
  Tap("Contents/InputField");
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
  EXPECT_EQ(Calls().find("firstFlow/step"), std::string::npos);
  WaitFor("the step", [&] { return Calls().find("firstFlow/step") != std::string::npos; });
  EXPECT_EQ(RecordedStep(), 1000);
}

TEST_F(FirstRunTest, NameMonkey) { Tour("firstrun", "confirm"), Monkey(); }
TEST_F(FirstRunTest, NameMonkeyFailing) { Tour("firstrun", "confirm"), Monkey({.failing = true}); }

TEST_F(FirstRunTest, TheFirstStoryLeadsHome) {
  Start("new", "FirstStory");
  ReadToTheEnd();
  WaitScene("Home");
}

}  // namespace Tessmoor::Rix
