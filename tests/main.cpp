/*
 * Plays a script, plays at random, or runs the tests, to which each tour script is added under its
 * own name. Options reads the command line once, and main takes the first that applies of help,
 * --drive and --monkey, with the tests as what remains. Scripts and random runs go through
 * Succeeds, which gives each a new Game and turns an exception into a printed message and false,
 * from which the exit code is made.
 */
#include <filesystem>
#include <iostream>
#include <sstream>

#include "Game.h"
#include "engine/drive/Driver.h"

using namespace Tessmoor::Rix;

namespace {

constexpr char kHelp[] = R"(Without these options it runs the tests; -h tells theirs.

  --drive SCRIPT     plays a script, or the tour of this name, against a local server of its own
  --monkey [SCRIPT]  plays at random, after the script's steps
      --stop NAME        only up to this stop of the script; with several, "a,b", each run takes the next
      --start POINT      without a script: the starting point (veteran)
      --scene NAME       and the screen that it keeps to; without one it roams the whole game
      --install          or from the logo, on a new device
      --seed N  --runs N  --steps N     (1, 1, 1000)
      --failing          with a server that fails at random, and now and then a restart or a leap in time

SHOTS=folder in the environment keeps the pictures. A script's steps:
)";

class TourTest : public GameTest {
 public:
  explicit TourTest(std::string name) : m_Name(std::move(name)) {}
  void TestBody() override { Tour(m_Name); }

 private:
  std::string m_Name;
};

/// Every file of the tour is a test.
void AddTours() {
  // A directory is listed in no fixed order. The set gives the tests the same order everywhere.
  std::set<std::string> names;
  for (const auto& file : std::filesystem::directory_iterator(SOURCE_FOLDER "/tests/tour")) {
    if (file.path().extension() == ".tour") names.insert(file.path().stem());
  }
  for (const std::string& name : names) {
    // The name is copied into the factory, which runs only in RUN_ALL_TESTS, after the set is
    // gone.
    testing::RegisterTest("Tour", name.c_str(), nullptr, nullptr, __FILE__, __LINE__,
                          [name]() -> GameTest* { return new TourTest(name); });
  }
}

/// "--name value" and "--name".
class Options {
 public:
  Options(int argc, char** argv) {
    std::string name;
    for (const std::string word : std::span(argv + 1, argv + argc)) {
      if (word.starts_with("--")) name = word;
      // A name is entered with an empty value, which the next plain word replaces: "--seed 5
      // --failing" gives 5 for --seed and nothing for --failing. Of several values the last one
      // counts.
      m_Values[name] = word == name ? "" : word;
    }
  }
  bool Has(const std::string& name) const { return m_Values.contains(name); }
  std::string Get(const std::string& name, const std::string& otherwise = "") const {
    // The default is only for an absent option. One given without a value yields the empty text,
    // as a bare --monkey does.
    return Has(name) ? m_Values.at(name) : otherwise;
  }

 private:
  std::map<std::string, std::string> m_Values;
};

bool Succeeds(const std::function<void(Game&)>& play) {
  try {
    Game game;
    play(game);
    // Inside the try, so that a complaint about the log counts as a failure like any other.
    game.CheckLog(true);
    return true;
  } catch (const std::exception& e) {
    std::cerr << e.what() << "\n";
    return false;
  }
}

void Drive(Game& game, const std::string& script) {
  try {
    game.Tour(script);
  } catch (const std::exception&) {
    // The script can fail before there is a world to take a picture of. The exception then travels
    // on to Succeeds.
    if (World::Exists()) game.Shot("failed");
    throw;
  }
}

int RunMonkeys(const Options& options) {
  const std::string script = options.Get("--monkey");
  MonkeyOptions monkey{.seed = static_cast<uint32_t>(std::stoul(options.Get("--seed", "1"))),
                       .steps = std::stoi(options.Get("--steps", "1000")),
                       .failing = options.Has("--failing"),
                       .roams = script.empty() && !options.Has("--scene")};
  int findings = 0;
  std::vector<std::string> stops;
  // The added comma makes sure of at least one stop: without --stop the list holds a single empty
  // one, so the default is one run and the modulo below never divides by zero.
  std::istringstream list(options.Get("--stop") + ",");
  for (std::string stop; std::getline(list, stop, ',');) stops.push_back(stop);
  const size_t runs = std::stoul(options.Get("--runs", std::to_string(stops.size())));
  // With --stop a,b --runs 3 --seed 5 the runs are seed 5 to a, seed 6 to b and seed 7 to a.
  for (size_t run = 0; run < runs; ++run, ++monkey.seed) {
    const std::string& stop = stops[run % stops.size()];
    std::cout << "seed " << monkey.seed << " " << stop << std::endl;
    findings += !Succeeds([&](Game& game) {
      // A new device takes precedence over a script, whose steps are then not played.
      if (options.Has("--install")) {
        game.Install(options.Get("--start", "opening"));
      } else if (script.empty()) {
        game.Start(options.Get("--start", "veteran"), options.Get("--scene", "Home"));
      } else {
        game.Tour(script, stop);
      }
      for (const auto& [scene, steps] : game.Monkey(monkey))
        std::cout << "  " << scene << " " << steps << " steps" << std::endl;
    });
  }
  std::cout << findings << " findings\n";
  return findings > 0;
}

}  // namespace

int main(int argc, char** argv) {
  const Options options(argc, argv);
  if (options.Has("--help")) {
    std::cout << kHelp << Game().Words().Help();
    return 0;
  }
  if (options.Has("--drive")) return !Succeeds([&](Game& game) { Drive(game, options.Get("--drive")); });
  if (options.Has("--monkey")) return RunMonkeys(options);
  testing::InitGoogleMock(&argc, argv);
  // GoogleTest wants every test registered before RUN_ALL_TESTS.
  AddTours();
  return RUN_ALL_TESTS();
}
