#pragma once
#include <stdlib.h>

#include <filesystem>

#include "CommonObject.h"
#include "Types.h"
#include "assets/AssetBundleManager.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Preferences.h"
#include "localserver/Server.h"
#include "localserver/Sortie.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix {

/// The whole client without a window, logged in at a local server of its own.
class BenchClient {
 public:
  explicit BenchClient(const char* scene) {
    Files::SetFolders(Files::Folders::Below(::mkdtemp(m_Folder.data())));
    Preferences::Reload();
    m_Server.emplace(ClientSettings::Read("config/client.json"));
    m_Server->StartAs("veteran");  // with a whole party
    m_Server->Change(LocalServer::OpenAllStages);
    ClientSettings::Set(m_Server->ForClient());
    app.emplace();
    RegisterTypes();
    app->GetWorld().Begin(scene);
    Common::CommonObject::Init();
    HttpManager& http = *HttpManager::Instance();
    const TaskHandle login = http.Start(http.VersionCheck());
    while (!login.IsEnded()) Run(0.1);
    const TaskHandle download = http.Start(Download());
    while (!download.IsEnded()) Run(0.1);
    Scenes::Load(scene, LoadMode::Single);
    Run(15);  // until everything has come and moves as it always does
  }
  ~BenchClient() {
    app.reset();
    m_Server.reset();
    std::filesystem::remove_all(m_Folder);
  }

  void Run(double seconds) {
    for (double t = 0; t < seconds; t += 1.0 / 60) {
      Http::Step(1);
      app->Step(1.0 / 60);
    }
  }

  std::optional<App> app;

 private:
  /// Every player has all of it before the first screen.
  static Task<> Download() { co_await AssetBundleManager::Instance()->AllDownload(false); }

  std::string m_Folder = std::filesystem::temp_directory_path() / "bench-XXXXXX";
  std::optional<LocalServer::Server> m_Server;
};

}  // namespace Tessmoor::Rix
