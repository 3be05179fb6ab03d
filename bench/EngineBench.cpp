// Costs of the engine core, each as a ratio within one run: the counter "ratio" is what the limits speak of.
#include <benchmark/benchmark.h>

#include <fstream>
#include <thread>

#include "bench/Time.h"
#include "engine/App.h"
#include "engine/platform/Memory.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

using namespace Engine;

namespace {

struct Counter : Component {
  int count = 0;
  Task<> Run() {
    while (true) {
      ++count;
      co_await NextFrame();
    }
  }
};

/// A frame of 10,000 waiting tasks against 10,000 calls of std::function. Limit: 4.
void TasksPerFrame(benchmark::State& state) {
  World world;
  Counter& counter = Node::Make("Counter").Add<Counter>();
  int calls = 0;
  std::vector<std::function<void()>> functions;
  for (int i = 0; i < 10000; ++i) {
    counter.Start(counter.Run());
    functions.push_back([&calls, i] { calls += i & 1; });
  }
  double tasks = 0, plain = 0;
  for (auto _ : state) {
    tasks = Time(50, [&] { world.Step(0.016); });
    plain = Time(50, [&] {
      for (auto& f : functions) f();
      benchmark::DoNotOptimize(calls);
    });
  }
  state.counters["ratio"] = tasks / plain;
}
BENCHMARK(TasksPerFrame)->Iterations(5);

struct Plain {
  std::string name;
  std::vector<Plain*> children;
};

Node& MakeRow() {
  Node& row = Node::MakeDetached("Row");
  row.Add<Image>();
  for (int i = 0; i < 29; ++i) {
    Node& child = Node::Make("Child" + std::to_string(i), &row);
    if (i % 3 == 0) child.Add<Text>().text = "text";
    if (i % 3 == 1) child.Add<Image>();
  }
  return row;
}

/// Copying a list row of 30 nodes against 30 heap objects with a name and a vector each. Limit: 5.
void InstantiateRow(benchmark::State& state) {
  World world;
  Node& row = MakeRow();
  Node& list = Node::Make("List");
  double copies = 0, plain = 0;
  for (auto _ : state) {
    copies = Time(20, [&] {
      for (int i = 0; i < 100; ++i) Node::Instantiate(row, &list);
    });
    while (list.ChildCount() > 0) Node::Destroy(list.ChildAt(list.ChildCount() - 1));
    world.Step(0.016);
    std::vector<Plain*> made;
    plain = Time(20, [&] {
      for (int i = 0; i < 100; ++i) {
        auto* parent = new Plain{"Row", {}};
        made.push_back(parent);
        for (int k = 0; k < 29; ++k) {
          parent->children.push_back(new Plain{"Child" + std::to_string(k), {}});
          made.push_back(parent->children.back());
        }
      }
    });
    for (Plain* p : made) delete p;
  }
  state.counters["ratio"] = copies / plain;
  Node::Destroy(&row);
}
BENCHMARK(InstantiateRow)->Iterations(5);

/// A frame that scrolls a list of `rows` rows with 8 widgets each, 12 of them in view.
double ScrollFrame(int rows) {
  App app;
  Node& camera = Node::Make("Camera");
  camera.Add<Camera>();
  Node& canvas = Node::Make("Canvas", &camera);
  canvas.Add<Canvas>();
  Node& view = Node::Make("View", &canvas);
  view.SetSize({400, 480});
  Node& port = Node::Make("Viewport", &view);
  port.SetSize({400, 480});
  port.Add<Mask>();
  Node& content = Node::Make("Content", &port);
  content.SetSize({400, 480});
  content.Add<Column>();
  content.Add<FitContent>().horizontal = false;
  ScrollView& scroll = view.Add<ScrollView>();
  for (int i = 0; i < rows; ++i) {
    Node& row = Node::Make("Row", &content);
    row.SetSize({400, 40});
    for (int k = 0; k < 8; ++k) {
      Node& widget = Node::Make("Widget", &row);
      widget.SetSize({40, 30});
      widget.SetPosition({static_cast<float>(k) * 45 - 160, 0});
      if (k % 2) {
        widget.Add<Image>();
      } else {
        widget.Add<Text>().text = "行" + std::to_string(i);
      }
    }
  }
  for (int i = 0; i < 5; ++i) app.Step(0.016);
  float at = 1;
  return Time(300, [&] {
    at = at > 0.5f ? at - 20.0f / (static_cast<float>(rows) * 40) : 1;
    scroll.SetVertical(at);
    app.Step(0.016);
  });
}

/// 1,000 rows against 100. Limit: 1.5.
void ScrollLongList(benchmark::State& state) {
  double many = 0, few = 0;
  for (auto _ : state) {
    few = ScrollFrame(100);
    many = ScrollFrame(1000);
  }
  state.counters["ratio"] = many / few;
  state.counters["frame_us"] = many * 1e6;
}
BENCHMARK(ScrollLongList)->Iterations(3);

/// Moves a picture, notes when each frame begins, and ends the program after ten seconds of them.
struct Watch : Component {
  void OnFrame() override {
    GetNode().SetPosition({static_cast<float>(begun.size() % 100), 0});
    begun.push_back(std::chrono::steady_clock::now());
    if (begun.size() > 600) App::Get()->Quit();
  }
  std::vector<std::chrono::steady_clock::time_point> begun;
};

/// Plays ten seconds in a window, and gives how many of the 3,600 pictures of a minute get no frame of their own at
/// that pace. It goes by the usual frame: a busy machine holds up single ones.
template <class F>
double MissingFrames(const F& run) {
  App app(App::Options{true, {"bench"}});
  Node& canvas = Node::Make("Canvas", &Node::Make("Camera").Add<Camera>().GetNode());
  canvas.Add<Canvas>();
  Node& node = Node::Make("Watch", &canvas);
  node.Add<Image>();
  const Watch& watch = node.Add<Watch>();
  run(app);
  std::vector<double> lengths;  // in milliseconds
  for (size_t i = 1; i < watch.begun.size(); ++i) {
    lengths.push_back(std::chrono::duration<double, std::milli>(watch.begun[i] - watch.begun[i - 1]).count());
  }
  if (const char* file = std::getenv("FRAMES")) {
    std::ofstream list(file, std::ios::app);
    for (const double length : lengths) list << length << "\n";
    list << "\n";
  }
  std::ranges::nth_element(lengths, lengths.begin() + 300);
  return 3600 - 60000 / lengths[300];
}

/// Limit: 1. "waking_up" is for comparison: there each frame begins a sixtieth after the last one woke up. Needs a
/// display; FRAMES=file in the environment lists the length of each frame.
void FramesInAWindow(benchmark::State& state) {
  using Clock = std::chrono::steady_clock;
  for (auto _ : state) {
    try {
      state.counters["missing"] = MissingFrames([](App& app) { app.Run(); });
      state.counters["waking_up"] = MissingFrames([](App& app) {
        for (auto last = Clock::now(); !app.IsQuitting(); last = Clock::now()) {
          app.Step(1 / 60.0);
          std::this_thread::sleep_until(last + std::chrono::microseconds(16667));
        }
      });
    } catch (const std::runtime_error& error) {
      state.SkipWithError(error.what());
    }
  }
}
BENCHMARK(FramesInAWindow)->Iterations(1);

}  // namespace

int main(int argc, char** argv) {
  Memory::SetUp();  // as the game does
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
