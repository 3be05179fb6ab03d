#pragma once
// The whole client with a local server of its own, played with a player's fingers. No real time counts: every run of a
// test is the same. Looking, waiting and tapping are those of `Hand` and `GameHand`.
//
//   TEST_F(GameTest, APresentIsReceived) {
//     Start("veteran", "Present");
//     Break("http:503@present/receive");
//     TapText("受け取る");
//     AnswerError("リトライ");
//     WaitText("受け取りました");
//   }
#include "app/GameHand.h"

namespace Engine {
class App;
}
namespace LocalServer {
class Server;
}

namespace Tessmoor::Rix {

struct MonkeyOptions {
  uint32_t seed = 1;
  int steps = 100;
  bool failing = false;  // the server fails and lags at random
  bool roams = false;    // else it is brought back to the screen where it began
};

class Game : public GameHand {
  struct Inside;
  std::unique_ptr<Inside> m_Inside;

 public:
  /// The server's clock at the start: Wednesday 2026-04-15, 12:00 in Japan.
  static constexpr int64_t kStartTime = 1776222000;

  Game();
  ~Game() override;
  using GameHand::Act;

  /// Logged in as the player of one of the server's starting points, with everything downloaded, on this screen.
  void Start(const std::string& point = "veteran", const std::string& scene = "Home");
  /// As the program starts on a new device: nothing is agreed, logged in or downloaded. Waits for nothing.
  void Install(const std::string& point = "new", const std::string& scene = "Logo");
  /// The client ends and starts again with what it has stored: the short way to a screen, or from "Logo" or "Title".
  void Restart(const std::string& scene = "Home");

  /// The next answers fail, as `LocalServer::Fault::Parse` reads it: "drop", "http:503@player/get_data". -1 is always.
  void Break(const std::string& fault, int times = 1);
  /// The endpoint's next answer is an error that the player can close.
  void Refuse(const std::string& path, int times = 1);
  /// No more faults.
  void Mend();
  /// It knows what it has kept, and nobody is logged in.
  void RestartServer();
  /// Requests stay open for so many frames.
  void Lag(int frames);
  /// The server's and the device's, in Japan's time: "2026-05-01 04:59:00".
  void SetClock(const std::string& time);

  /// The endpoints called since the start or `ForgetCalls`, each followed by a blank. Files are left out.
  std::string Calls() const;
  void ForgetCalls();
  template <class Record>
  Record LastSent(const std::string& path) const {
    return Unpack<Record>(LastBody(path)).value();
  }

  /// An effect sounds at this moment.
  static bool Hears();

  /// Runs a task of the game to its end; false when it ended by an error.
  bool Run(Task<> task);
  /// Logged errors that hold this text are fine, and one has to come. Any other fails the test.
  void ExpectLoggedError(const std::string& part);
  /// Raises an error for those that weren't expected; at the end also for expected ones that never came.
  void CheckLog(bool atEnd = false);

  /// Plays tests/tour/NAME.tour, which starts the game itself, to its end or up to the shot of this name.
  void Tour(const std::string& name, const std::string& stop = "");
  /// Plays at random from here on. Raises an error for what it finds, with a script that repeats it.
  /// Gives the screens that it was on, with its steps on each.
  std::map<std::string, int> Monkey(const MonkeyOptions& options = {});
  /// In the environment SIZE="1200 540" is the window's size, and with WINDOW=1 the game is shown on the display.
  void Shot(const std::string& name) override;

  LocalServer::Server& server;  // "localserver/Server.h"

 private:
  void AddWords();
  void Boot(const std::string& scene);
  void BootAndLogIn();
  void FillDownloads();
  std::string LastBody(const std::string& path) const;
};

class GameTest : public testing::Test, public Game {
 protected:
  using Game::Run;
  ~GameTest() override;
};

}  // namespace Tessmoor::Rix
