// The tools themselves: they have to fail when they should, and say why.
#include <sys/wait.h>

#include <filesystem>

#include "Game.h"
#include "TempFolder.h"
#include "app/TouchManager.h"
#include "engine/Files.h"
#include "engine/drive/Driver.h"
#include "engine/drive/Sight.h"
#include "media/LoadingManager.h"

namespace Tessmoor::Rix {
namespace {

using testing::AllOf;
using testing::HasSubstr;

// Only a std::exception is caught, and its text is copied before the exception dies. Anything else
// that is thrown leaves the helper and fails the test.
std::string ErrorOf(const std::function<void()>& deed) {
  try {
    deed();
  } catch (const std::exception& e) {
    return e.what();
  }
  return "";
}

TEST_F(GameTest, WhatCannotBeDoneSaysWhy) {
  Start();
  EXPECT_THAT(ErrorOf([&] { Tap("Nothing"); }),
              AllOf(HasSubstr("there is none"), HasSubstr("Home"), HasSubstr("交換所")));
  EXPECT_THAT(ErrorOf([&] { WaitScene("Party", 1); }), HasSubstr("in vain for the scene Party"));
  Back();
  EXPECT_THAT(ErrorOf([&] { Tap("PartyButton"); }), HasSubstr("is covered by ModalManager/"));
  // The blank between date and time splits the moment in two, so the command gets one word more
  // than it takes.
  EXPECT_THAT(ErrorOf([&] { Words().Do("clock 2026-04-15 23:00:00"); }), HasSubstr("too many words"));
  Log::Error("oh");
  EXPECT_THAT(ErrorOf([&] { CheckLog(); }), HasSubstr("logged: oh"));
  ExpectLoggedError("known");
  EXPECT_THAT(ErrorOf([&] { CheckLog(true); }), HasSubstr("never logged: known"));
  // This text contains "known", so it meets the expectation that the failed check above left open.
  // Without it a last CheckLog(true) would raise that error again.
  Log::Error("well known");
}

TEST_F(GameTest, AScriptTakesItsPictureAlsoWithoutAWindow) {
  Start();
  const TempFolder folder;
  const std::string file = folder.path + "/now.png";
  Words().Do("shot " + file);
  // file_size throws when there is no file, so a missing picture fails here too.
  EXPECT_GT(std::filesystem::file_size(file), 10'000) << "one colour packs into less";
}

TEST(CommandLineTest, NumbersThatDoNotFitAreRefused) {
  ::setenv("FOLDER", std::filesystem::read_symlink("/proc/self/exe").parent_path().c_str(), 1);
  for (const std::string line : {"localserver --port 99999", "localserver --port 80x", "localserver --fail refused:x",
                                 "client --size x y", "client --size 960 0"}) {
    // A program that accepts its arguments and goes on running is ended by timeout, whose status
    // is 124 and not the 2 of a refusal. The inner quotes keep a folder with blanks in one piece.
    const int status = std::system(("timeout 10 \"$FOLDER\"/" + line + " 2>/dev/null").c_str());
    EXPECT_EQ(WEXITSTATUS(status), 2) << line;
  }
}

TEST_F(GameTest, AFingerScrollsToItsRowAndTheServerKnowsThePlayerAfterARestart) {
  Start("new", "Present");
  const auto badge = [&] { return std::stoi(Sight::Texts("Tabs/PresentTab").back()); };
  const int presents = badge();
  // The row has to be out of sight at first, or the tap would prove nothing about scrolling.
  ASSERT_FALSE(IsSeen("PresentTab//PresentNode[9]"));
  Tap("PresentTab//PresentNode[9]/ReceiveButton");
  Settle();
  RestartServer();
  Restart("Present");
  EXPECT_EQ(badge(), presents - 1);
}

TEST_F(GameTest, ARequestTakesAsManyFramesAsItIsTold) {
  Start();
  Lag(100);
  Tap("PresentButton");
  // 90 of the 100 frames: the request is still open, so its endpoint must not be among the calls
  // yet.
  Step(90);
  EXPECT_THAT(Calls(), testing::Not(HasSubstr("present/")));
  WaitScene("Present");
  EXPECT_THAT(Calls(), HasSubstr("present/"));
}

TEST_F(GameTest, TheMonkeyRoamsTheWholeGame) {
  Start("new");
  EXPECT_GT(Monkey({.steps = 200, .roams = true}).size(), 4u);
}

TEST_F(GameTest, TheMonkeyRoamsWhileTheServerFails) {
  Start();
  // A finding would be thrown out of Monkey, so this also demands that faults alone never count as
  // one.
  EXPECT_GT(Monkey({.steps = 200, .failing = true, .roams = true}).size(), 4u);
}

TEST(MonkeyTest, ItFindsWhatIsWrong) {
  const std::pair<const char*, void (*)()> faults[] = {
      {"logged: oh", [] { Log::Error("oh"); }},
      {"the touch block stays", [] { TouchManager::Instance()->SetTouchEnable(false); }},
      {"the loading overlay stays", [] { LoadingManager::Instance()->Start(LoadingManager::Instance()->ShowAsync()); }},
      {"there is no way out", [] { TouchManager::Instance()->SetEnabled(false); }},  // not even by the back key
  };
  for (const auto& [finding, cause] : faults) {
    Game game;
    game.Start("new", "Empty");
    cause();
    // Having no way out is raised only after more than 150 steps in a row without news, so 300
    // leave room for some news at the beginning.
    EXPECT_THAT(ErrorOf([&] { game.Monkey({.steps = 300}); }), HasSubstr(finding));
  }
}

TEST(MonkeyTest, ItsSeedAndItsScriptRepeatARun) {
  const auto outcome = [](const std::function<void(Game&)>& play) {
    Game game;
    play(game);
    // Writes a last "key End" into the transcript, in a replay as well as in the first run.
    game.Key("End");
    return std::pair(game.Transcript(), game.Calls() + game.Texts());
  };
  const auto roam = [](Game& game) {
    game.Start();
    game.Monkey({.seed = 2, .steps = 30, .failing = true, .roams = true});
  };
  const auto first = outcome(roam);
  EXPECT_EQ(outcome(roam), first);
  EXPECT_EQ(first, outcome([&](Game& game) {
              const std::string file = Files::GetFolders().own + "/again.tour";
              // Cut before the last "key End", since outcome presses that key again after the
              // replay. Left in, it would stand twice in the second transcript and the two could
              // not be equal.
              Files::Write(file, first.first.substr(0, first.first.rfind("key End")));
              game.Tour(file);
            }));
}

}  // namespace
}  // namespace Tessmoor::Rix
