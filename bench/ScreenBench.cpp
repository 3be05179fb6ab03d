// What the screens cost in our own code; the GPU's part is left out.
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <unistd.h>

#include <filesystem>

#include "Game.h"
#include "bench/Time.h"
#include "engine/Files.h"
#include "engine/Lockstep.h"
#include "engine/Resources.h"
#include "engine/drive/Driver.h"
#include "engine/platform/Memory.h"
#include "tests/net/Client.h"

using namespace Tessmoor::Rix;
namespace fs = std::filesystem;

namespace {

struct Worst {
  double microseconds = 0;
  std::string where;

  void Add(double time, const std::string& place) {
    if (time > microseconds) *this = {time, place};
  }
};

/// Plays with a stopwatch on each frame, which is painted as far as the GPU's door.
class TimedGame : public Game {
 public:
  TimedGame() {
    Lockstep::Get().paints = Lockstep::Get().decodes = true;
    Lockstep::Get().frameBegins = [this] { m_Begin = ThreadMicroseconds(), m_WallBegin = Clock::now(); };
  }

  Worst atRest, frame;

  /// A stop has waited for half a second: those are its frames at rest.
  void Shot(const std::string& name) override {
    const auto count = std::min<ptrdiff_t>(std::ssize(m_Frames), 30);
    atRest.Add(std::reduce(m_Frames.end() - count, m_Frames.end()) / double(count), name);
    Game::Shot(name);
  }

 private:
  void AfterFrame() override {
    m_Frames.push_back(ThreadMicroseconds() - m_Begin);
    // By the wall clock, since waiting for a picture stalls too. In "Empty" the tests log in, without a screen.
    const std::chrono::duration<double, std::micro> wall = Clock::now() - m_WallBegin;
    if (Top() != "Empty") frame.Add(wall.count(), Top());
    Game::AfterFrame();
  }

  using Clock = std::chrono::steady_clock;
  Clock::time_point m_WallBegin;
  double m_Begin = 0;
  std::vector<double> m_Frames;
};

/// A screen reads its own files at once, and the first read of each would measure the disk.
void CacheContent() {
  for (const auto& file : fs::recursive_directory_iterator(Resources::Folder())) {
    if (file.is_regular_file()) Files::Read(file.path());
  }
}

/// Limits: a tenth of a frame, 1.67 ms, at each stop; 50 ms for any one frame.
void WalkTour(benchmark::State& state, const std::string& name) {
  CacheContent();
  for (auto _ : state) {
    TimedGame game;
    game.Tour(name);
    state.counters["at_rest_ms"] = game.atRest.microseconds / 1e3;
    state.counters["worst_ms"] = game.frame.microseconds / 1e3;
    state.SetLabel("at " + game.atRest.where + ", in " + game.frame.where);
  }
}

const bool kToursAreAdded = [] {
  std::set<std::string> names;
  for (const auto& file : fs::directory_iterator(SOURCE_FOLDER "/tests/tour")) names.insert(file.path().stem());
  for (const std::string& name : names) {
    benchmark::RegisterBenchmark(("Tour/" + name).c_str(), WalkTour, name)->Iterations(1)->Unit(benchmark::kSecond);
  }
  return true;
}();

/// What home takes once every screen of the menus has been open, against the first time, with the pixels that a GPU
/// would have. Limit: 1.1.
void HomeAfterAllScreens(benchmark::State& state) {
  const auto megabytes = [] {
    const auto heap = ::mallinfo2();
    return double(heap.uordblks + heap.hblkhd) / 1e6;
  };
  for (auto _ : state) {
    Game game;
    Lockstep::Get().paints = Lockstep::Get().decodes = true;
    const auto visitAll = [&game] {
      for (const char* scene :
           {"QuestStory", "QuestGuild", "QuestInfinity", "QuestChara",  "Party",     "Unit",
            "Gacha",      "Exchange",   "Archive",       "ClanTop",     "ClanScout", "ClanApplyList",
            "WarTop",     "Present",    "Mission",       "Item",        "Follow",    "Profile",
            "Other",      "Help",       "Setting",       "Information", "Home"}) {
        game.Open(scene);
      }
    };
    game.Start("veteran", "Home");
    visitAll();  // the server, which shares the program, has now read all that it keeps
    Resources::Clear();
    game.Restart("Home");
    const double first = megabytes();
    visitAll();
    state.counters["ratio"] = megabytes() / first;
    state.counters["home_mb"] = first;
  }
}
BENCHMARK(HomeAfterAllScreens)->Iterations(1);

/// Pictures that are drawn in a second in which nothing moves. Limit: 0. Needs a display.
void StillScreensInAWindow(benchmark::State& state) {
  ::setenv("WINDOW", "1", 1);
  const Guard after([] { ::unsetenv("WINDOW"); });
  for (auto _ : state) {
    try {
      Game game;
      const auto count = [&](const char* name) {
        game.Wait(2);
        int drawn = 0;
        for (int frame = 0; frame < 60; ++frame) {
          game.Step();
          drawn += App::Get()->GetPainter().DrawCalls() > 0;
        }
        state.counters[name] = drawn;
      };
      game.Start("veteran", "Home");
      game.Tap("HomeQuestObject");  // covers home, which moves on
      count("QuestMenu");
      for (const char* scene : {"Information", "QuestStory", "Unit"}) {
        game.Open(scene);
        count(scene);
      }
    } catch (const std::exception& error) {
      state.SkipWithError(error.what());
    }
  }
}
BENCHMARK(StillScreensInAWindow)->Iterations(1);

/// Pictures a second, as fast as they come: of a long list that is dragged, and of a battle that waits for a command.
/// The ratios are to a C library that never gives memory back to the system. Limit: 1.1. Needs a display.
/// What the game takes may happen to lie above a driver's memory, and keep it at hand. "memory" is what a picture takes
/// at the heap's end, where nothing does.
void PicturesInAWindow(benchmark::State& state) {
  ::setenv("WINDOW", "1", 1);
  const Guard after([] {
    ::unsetenv("WINDOW");
    Memory::SetUp();
  });
  const auto measure = [&](const std::string& name, int frames, const std::function<void()>& play) {
    ::mallopt(M_TRIM_THRESHOLD, 128 << 10);  // the library's, which the program changes
    Memory::SetUp();
    const double own = Time(5, play);
    ::mallopt(M_TRIM_THRESHOLD, std::numeric_limits<int>::max());
    state.counters[name + "_ratio"] = own / Time(5, play);
    state.counters[name + "_per_s"] = frames / own;
  };
  for (auto _ : state) {
    const std::string piece(100'000, ' ');
    std::vector<std::string> below;  // fills what lies free
    for (const void* end = ::sbrk(0); ::sbrk(0) == end;) below.push_back(piece);
    measure("memory", 120, [&] {
      for (int i = 0; i < 120; ++i) benchmark::DoNotOptimize(std::vector(60, piece));
    });
    below.clear();
    try {
      Game game;
      game.Start("veteran", "Unit");
      game.Tap("ArmsTabBtn");
      game.Settle();
      measure("list", 120, [&] {
        for (const float way : {200.0f, -200.0f}) game.DragAt({480, 300}, {0, way}, 57);
      });
      game.Words().Do("battle 10010102");
      game.Words().Do("wait turn");
      game.Wait(2);
      measure("battle", 120, [&] { game.Step(120); });
    } catch (const std::exception& error) {
      state.SkipWithError(error.what());
    }
  }
}
BENCHMARK(PicturesInAWindow)->Iterations(1);

/// The client from its start to the end of its first frame, against a bare SDL program. Limit: 3.
void StartToFirstFrame(benchmark::State& state) {
  const TestFolder folder;
  const std::string programs = fs::read_symlink("/proc/self/exe").parent_path();
  const auto time = [&](const std::string& command) {
    return Time(10, [&] {
      if (std::system(("SDL_VIDEODRIVER=offscreen " + command).c_str()) != 0) state.SkipWithError(command.c_str());
    });
  };
  for (auto _ : state) {
    const double own = time(Fill("'{0}/client' --data '{1}' --one-frame", programs, folder.path));
    state.counters["ratio"] = own / time(Fill("'{0}/bare-window'", programs));
    state.counters["own_ms"] = own * 1e3;
  }
}
BENCHMARK(StartToFirstFrame)->Iterations(1);

}  // namespace
