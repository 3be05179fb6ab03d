#pragma once
#include <chrono>

#include "TempFolder.h"
#include "Types.h"
#include "app/TransitionSceneManager.h"
#include "assets/AssetBundleManager.h"
#include "core/definitions/RixDef.h"
#include "core/records/AssetBundleData.h"
#include "engine/App.h"
#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Preferences.h"
#include "engine/Resources.h"
#include "localserver/Server.h"
#include "media/LoadingManager.h"
#include "net/AppManager.h"
#include "net/AuthManager.h"
#include "net/HttpManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

/// A folder for all that a test writes.
struct TestFolder : TempFolder {
  TestFolder() {
    Files::SetFolders(Files::Folders::Below(path));
    Preferences::Reload();
  }
};

/// Steps frames until the condition holds. False when it takes too long.
inline bool StepUntil(const std::function<bool()>& done, double seconds = 60) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
  while (!done()) {
    if (std::chrono::steady_clock::now() > end) return false;
    Http::Step(1);
    World::Get().Step(0.01);
  }
  return true;
}

/// The client's managers without a window, and a local server that they talk to.
class ClientTest : public testing::Test {
 protected:
  struct Screen : Component {};

  ClientTest() {
    ClientSettings::Set(server.ForClient());
    StartClient();
  }
  ~ClientTest() override {
    Http::SetTimeoutScale(1);
    Http::SetReachable(true);
  }

  /// As at the program's start. What an earlier run has stored is there.
  void StartClient() {
    world.reset();
    Preferences::Reload();
    world = std::make_unique<World>();
    world->Begin("Home");
    RegisterEngineTypes();
    RegisterTypes();
    Make<SaveDataManager>();
    Make<AppManager>();
    Make<HttpManager>();
    Make<AuthManager>();
    Node::Instantiate(*Resources::Template("Prefabs/Common/UI/Modal/ErrorModalCanvas")).Add<LoadingManager>();
    Make<AssetBundleManager>();
    Make<TransitionSceneManager>();
    screen = &Node::Make("Screen").Add<Screen>();
  }
  template <class T>
  void Make() {
    Node::Make(TypeOf<T>().name).template Add<T>();
  }

  /// Runs the task to its end.
  bool Run(Task<> task) {
    const TaskHandle handle = screen->Start(std::move(task));
    return StepUntil([&] { return handle.IsEnded(); }) && handle.IsDone();
  }
  std::string Paths() const {
    std::string paths;
    for (const auto& call : server.Seen()) paths += call.path + " ";
    return paths;
  }

  // The error dialog as the player sees it. Its buttons go by their bits in `RixDef::ErrorModal`.
  CommonErrorModal& Modal() { return *LoadingManager::Instance()->GetErrorModal(); }
  std::string ErrorText() { return Modal().ModalObject()->contents()->GetBelow<Text>()->GetText(); }
  Common::UI::CommonButton& ErrorButton(int bit) {
    const Node* row = Modal().ModalObject()->Find("Buttons");
    return *row->ChildAt(std::countr_zero(static_cast<unsigned>(bit)))->Get<Common::UI::CommonButton>();
  }
  int ErrorButtons() {
    int pattern = 0;
    for (int bit = 1; bit <= 16; bit *= 2) pattern |= ErrorButton(bit).IsActive() ? bit : 0;
    return pattern;
  }
  void CloseError() { ErrorButton(RixDef::ErrorModal::kButtonPatternClose).button()->Click(); }

  TestFolder folder;
  LocalServer::Server server{ClientSettings::Read(SOURCE_FOLDER "/config/client.json")};
  std::unique_ptr<World> world;
  Ref<Screen> screen;
};

}  // namespace Tessmoor::Rix
