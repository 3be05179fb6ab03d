// What a frame of the first screens costs in our own code; the GPU's part is left out.
#include <benchmark/benchmark.h>
#include <stdlib.h>

#include <filesystem>

#include "CommonObject.h"
#include "Prelude.h"
#include "Types.h"
#include "bench/Time.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Preferences.h"
#include "localserver/Server.h"
#include "net/HttpManager.h"

using namespace Tessmoor::Rix;

namespace {

/// Limit: 1670 microseconds, a tenth of a frame.
void ScreenFrame(benchmark::State& state, const char* scene) {
  std::string folder = std::filesystem::temp_directory_path() / "bench-XXXXXX";
  Files::SetFolders(Files::Folders::Below(::mkdtemp(folder.data())));
  Preferences::Reload();
  LocalServer::Server server(ClientSettings::Read("config/client.json"));
  ClientSettings::Set(server.ForClient());
  {
    App app;
    RegisterTypes();
    app.GetWorld().Begin(scene);
    Common::CommonObject::Init();
    const auto run = [&](double seconds) {
      for (double t = 0; t < seconds; t += 1.0 / 60) {
        Http::Step(1);
        app.Step(1.0 / 60);
      }
    };
    HttpManager& http = *HttpManager::Instance();
    const TaskHandle login = http.Start(http.VersionCheck());
    while (!login.IsEnded()) run(0.1);
    Scenes::Load(scene, LoadMode::Single);
    run(15);  // until everything has come and moves as it always does
    for (auto _ : state) state.counters["frame_us"] = 1e6 * Time(200, [&] { app.Step(1.0 / 60); });
  }
  std::filesystem::remove_all(folder);
}
BENCHMARK_CAPTURE(ScreenFrame, title, "Title")->Iterations(3);
BENCHMARK_CAPTURE(ScreenFrame, home, "Home")->Iterations(3);

}  // namespace
