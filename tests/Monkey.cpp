// A player who knows no screen.
#include <fcntl.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <random>

#include "Game.h"
#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleRequest.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/drive/Sight.h"
#include "engine/ui/Screen.h"
#include "localserver/Clock.h"
#include "localserver/Server.h"
#include "storage/SaveDataManager.h"
#include "tests/shell/FirstRun.h"

namespace Tessmoor::Rix {

namespace {

constexpr int kLongestBlock = 60;  // seconds; in lockstep no request takes that long
constexpr int kStepsWithoutNews = 150;
constexpr int kStepsAway = 8;
constexpr int kStepsBetweenUpsets = 300;                // of one kind: a restart, a leap in time
constexpr int kLeaps[] = {1, 24, 24, 7 * 24, 31 * 24};  // hours

const char* const kFaults[] = {"drop",     "hash",     "damaged",   "token",  "http:500",
                               "http:503", "http:401", "app:80003", "refuse", "lost"};
const char* const kTyped[] = {"a",
                              "0",
                              "100000001",
                              "-1",
                              " ",
                              "あいうえお",
                              "<b>{0}%s</color>",
                              "a@b.example",
                              "😀",
                              "99999999999999999999999999999999999999999999999999"};
const char* const kKeys[] = {"Return", "Return", "Return", "Backspace", "Left", "SelectAll"};

/// Leaves the steps so far in a file when the program dies.
class CrashNote {
 public:
  CrashNote(const Hand& hand, const std::string& file) {
    s_Hand = &hand;
    s_File = &file;
    for (size_t i = 0; i < std::size(kSignals); ++i) {
      struct sigaction action{};
      action.sa_handler = Write;
      ::sigaction(kSignals[i], &action, &s_Before[i]);
    }
  }
  ~CrashNote() { Restore(); }

 private:
  static constexpr int kSignals[] = {SIGSEGV, SIGABRT, SIGFPE, SIGILL, SIGBUS, SIGTRAP};

  static void Restore() {
    for (size_t i = 0; i < std::size(kSignals); ++i) ::sigaction(kSignals[i], &s_Before[i], nullptr);
  }
  static void Write(int signal) {
    const auto put = [](int to, std::string_view text) { std::ignore = ::write(to, text.data(), text.size()); };
    const int file = ::open(s_File->c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0644);
    put(file, s_Hand->Transcript());
    put(file, "step 3600\n");
    put(STDERR_FILENO, "the monkey found a crash; again with: tests --drive ");
    put(STDERR_FILENO, *s_File);
    put(STDERR_FILENO, "\n");
    Restore();
    ::raise(signal);
  }

  inline static const Hand* s_Hand;
  inline static const std::string* s_File;
  inline static struct sigaction s_Before[std::size(kSignals)];
};

class Walk {
 public:
  Walk(Game& game, const MonkeyOptions& options)
      : game(game), options(options), m_Dice(options.seed), m_Base(Scenes::Active().Name()) {}

  void Step() {
    ++m_Steps;
    if (options.failing) Disturb();
    Move();
    // Now and then the next finger comes before the game is ready for it.
    if (Chance(15)) {
      game.Step(Roll(12));
    } else {
      game.Step(10 + Roll(40));
      WaitUntilFree();
    }
    game.Shot("");
    game.CheckLog();
    if (App::Get()->IsQuitting()) return ComeBack(true);
    LookForNews();
    NoteError();
    // Many errors lead to the title, where it would spend most of its steps.
    const TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
    const bool isAway = options.roams ? m_BeganInside && !scenes.HasBeenHome() : !scenes.IsStackSceneName(m_Base);
    m_Away = isAway ? m_Away + 1 : 0;
    if (m_Away > kStepsAway) ComeBack(!scenes.HasBeenHome());
  }

  void WaitUntilFree() {
    if (game.Until([this] { return game.Blocker().empty(); }, kLongestBlock)) return;
    game.Fail(game.Blocker() + " stays");
  }

 private:
  // The standard's distributions differ between libraries.
  int Roll(size_t count) { return static_cast<int>(m_Dice() % count); }
  bool Chance(int percent) { return Roll(100) < percent; }
  template <class List>
  auto Pick(const List& list) {
    return list[Roll(std::size(list))];
  }

  void Disturb() {
    switch (Roll(kStepsBetweenUpsets)) {
      case 0:
        return game.Restart("Title");
      case 1:
        return game.RestartServer();
      case 2:
      case 3:
        return LetTimePass(Pick(kLeaps));
    }
    if (Chance(10)) game.Lag(Chance(50) ? 0 : Roll(30));
    if (!Chance(25)) return;
    game.Mend();
    // Several in a row outlast the pipeline's own tries.
    const char* fault = Pick(kFaults);
    if (Chance(70)) game.Break(fault, Chance(50) ? 1 : 4);
  }

  void LetTimePass(int hours) {
    std::string then;
    game.server.Change([&](LocalServer::State& state) { then = LocalServer::TimeText(state, hours); });
    game.SetClock(then);
  }

  void Move() {
    if (Input::Editing() && Chance(75)) return Chance(60) ? game.Type(Pick(kTyped)) : game.Key(Pick(kKeys));
    if (IsPointedAt() && Chance(30)) return FirstRun(game).Follow();
    if (Chance(7)) return game.Key("Back");
    const Node* control = Chance(92) ? Choose() : nullptr;
    const Vec2 place = control ? Sight::ToPlace(*Sight::Reach(*control))
                               : Vec2{float(Roll(size_t(Screen::Units().x))), float(Roll(size_t(Screen::Units().y)))};
    if (Chance(control && control->Get<IDraggable>() ? 80 : 5)) {
      const Vec2 way{float(Roll(601) - 300), float(Roll(601) - 300)};
      return game.DragAt(place, way, 2 + Roll(20));
    }
    if (Chance(10)) return game.HoldAt(place, 75, Chance(30) ? "Back" : "");
    game.TapAt(place);
    if (Chance(8)) game.TapAt(place);
  }

  /// The first battle's lesson takes only the one cell that it marks: by luck alone that would be no way out.
  bool IsPointedAt() const {
    return FirstRun::LessonStep() >= 0 && !game.HasError() && ModalManager::Instance()->StackModalCount() == 0 &&
           game.At("TutorialCamera//GuideTop").ChildCount() > 0;
  }

  /// Mostly one of those that it has tried least. The rows of a list count as one.
  const Node* Choose() {
    std::map<std::string, std::vector<const Node*>> kinds;
    for (const Node* node : Sight::Controls()) kinds[game.Top() + ":" + node->Path()].push_back(node);
    if (kinds.empty()) return nullptr;
    std::vector<std::string> choice;
    for (const auto& [kind, nodes] : kinds) choice.push_back(kind);
    if (Chance(70)) {
      const int least = m_Tries[std::ranges::min(choice, {}, [this](const auto& kind) { return m_Tries[kind]; })];
      std::erase_if(choice, [&](const auto& kind) { return m_Tries[kind] > least; });
    }
    const std::string kind = Pick(choice);
    if (m_Tries[kind]++ == 0) m_WithoutNews = 0;
    return Pick(kinds[kind]);
  }

  /// A screen has no way out when it stays for long although all has been tried and no new text comes.
  void LookForNews() {
    bool isNew = std::exchange(m_Scene, game.Top()) != game.Top();
    // A battle goes on even if it has nothing new to say.
    const int turn = Battle::BattleManager::IsInstance() ? Battle::BattleManager::Instance()->nowTurnNum() : 0;
    isNew |= std::exchange(m_Turn, turn) != turn;
    for (std::string text : Sight::Texts()) {
      std::erase_if(text, [](char c) { return c >= '0' && c <= '9'; });  // clocks run anyway
      isNew |= m_Read.insert(std::move(text)).second;
    }
    m_WithoutNews = isNew ? 0 : m_WithoutNews + 1;
    if (m_WithoutNews == kStepsWithoutNews / 2 && options.failing) game.Mend();
    if (m_WithoutNews > kStepsWithoutNews) game.Fail("there is no way out of " + m_Scene);
  }

  /// No finding, since a server may refuse; but a lead, where no fault explains it.
  void NoteError() {
    const bool hadError = std::exchange(m_HadError, game.HasError());
    if (hadError || !m_HadError) return;
    std::string text = game.Texts("ErrorModalCanvas");
    std::erase(text, '\n');
    if (text.empty()) m_HadError = false;  // it is still fading in
    if (options.failing ? text.find("予期せぬ") != text.npos : !text.empty()) {
      Log::Warning((options.failing ? "with faults, " : "without faults, ") + game.Top() + " tells: " + text);
    }
  }

  /// A stage that a test has set up is gone with its scene, and so is a battle without its stored request.
  bool CanComeBack() const {
    if (m_Base != "Battle") return m_Base != "Empty";
    return SaveDataManager::Instance()
        ->BinaryCacheLoad<Battle::RequestGetBattleInitData>(SaveKeys::KEY_BATTLE_PREPARE_DATA)
        .has_value();
  }

  void ComeBack(bool byRestart) {
    if (!byRestart && (game.HasError() || !game.Blocker().empty())) return;
    game.Mend();
    // Some screens live on what the one before has handed over: opened alone they lead out at once.
    const bool isOutAgain = byRestart && m_Steps - std::exchange(m_LastRestart, m_Steps) < 2 * kStepsAway;
    if ((isOutAgain && m_BeganInside) || !CanComeBack()) m_Base = "Home";
    byRestart ? game.Restart(m_Base) : game.Open(m_Base);
    m_Away = 0;
  }

  Game& game;
  const MonkeyOptions options;
  std::mt19937 m_Dice;
  std::string m_Base;  // the lowest of the screens that were open at the beginning
  const bool m_BeganInside = TransitionSceneManager::Instance()->HasBeenHome();
  std::string m_Scene;
  std::map<std::string, int> m_Tries;
  std::set<std::string> m_Read;
  int m_WithoutNews = 0, m_Away = 0, m_Turn = 0, m_Steps = 0, m_LastRestart = -2 * kStepsAway;
  bool m_HadError = game.HasError();
};

}  // namespace

std::map<std::string, int> Game::Monkey(const MonkeyOptions& options) {
  const std::string name = Top() + (options.failing ? "-failing-" : "-") + std::to_string(options.seed);
  const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "monkey";
  const std::string file = folder / (name + ".tour");
  Files::MakeFolder(folder);
  const CrashNote note(*this, file);
  Walk walk(*this, options);
  std::map<std::string, int> visits;
  try {
    for (int i = 0; i < options.steps; ++i) {
      // The first run has screens that only ever play a story.
      const bool isFirstStory = Top() == "PlayStory" && !TransitionSceneManager::Instance()->HasBeenHome();
      ++visits[isFirstStory ? Scenes::Active().Name() : Top()];
      walk.Step();
    }
    walk.WaitUntilFree();
    CheckLog();
  } catch (const std::exception& finding) {
    Act("shot finding", [] {});  // for the script only
    Files::Write(file, Transcript());
    size_t tail = Transcript().size() - 1;
    for (int lines = 0; lines < 12 && tail != std::string::npos && tail > 0; ++lines) {
      tail = Transcript().rfind('\n', tail - 1);
    }
    throw std::runtime_error("the monkey found: " + std::string(finding.what()) + "\nIts last steps:\n" +
                             Transcript().substr(tail + 1) + "Again, with a picture: tools/tour " + file);
  }
  Mend();
  Lag(0);
  return visits;
}

}  // namespace Tessmoor::Rix
