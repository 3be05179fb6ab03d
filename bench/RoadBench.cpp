// What a frame of the first screens costs in our own code; the GPU's part is left out.
#include <benchmark/benchmark.h>

#include "bench/Client.h"
#include "bench/Time.h"

using namespace Tessmoor::Rix;

namespace {

/// Limit: 1670 microseconds, a tenth of a frame.
void ScreenFrame(benchmark::State& state, const char* scene) {
  BenchClient client(scene);
  for (auto _ : state) state.counters["frame_us"] = 1e6 * Time(200, [&] { client.app->Step(1.0 / 60); });
}
BENCHMARK_CAPTURE(ScreenFrame, title, "Title")->Iterations(3);
BENCHMARK_CAPTURE(ScreenFrame, home, "Home")->Iterations(3);

}  // namespace
