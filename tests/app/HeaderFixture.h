#pragma once
// The header's and the help's managers from their templates, with the others that they call and a local server.
#include "CommonObject.h"
#include "Types.h"
#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "assets/SubTutorialResourceManager.h"
#include "core/player/UserItemManager.h"
#include "engine/App.h"
#include "engine/Resources.h"
#include "engine/ui/Input.h"
#include "header/CommonHeaderManager.h"
#include "net/Liberation.h"
#include "tests/net/Client.h"

namespace Tessmoor::Rix {

class HeaderFixture : public testing::Test {
 protected:
  HeaderFixture() : app(Options()) {
    ClientSettings::Set(server.ForClient());
    RegisterTypes();
    app.GetWorld().Begin("Test");
    Common::CommonObject::Init();
    header = CommonHeaderManager::Instance();
    help = SubtutorialManager::Instance();
    Step();
  }
  ~HeaderFixture() override { Data::Liberation::SetServerHex({}); }

  // SHOTS=folder takes pictures on the way; SIZE="1200 540" in a window of that size.
  static App::Options Options() {
    App::Options options;
    options.window = options.view.offscreen = std::getenv("SHOTS") != nullptr;
    if (const char* size = std::getenv("SIZE")) std::sscanf(size, "%d %d", &options.view.width, &options.view.height);
    return options;
  }
  void Shot(const std::string& name) {
    if (const char* folder = std::getenv("SHOTS")) {
      app.GetWindow()->Screenshot(std::string(folder) + "/" + name + ".png");
    }
  }
  static Node& Create(const std::string& path, Node* parent = nullptr) {
    return Node::Instantiate(*Resources::Template("Prefabs/" + path), parent);
  }
  void Step(int frames = 1) {
    while (frames--) app.Step(1.0 / 60);
  }
  /// Runs the task to its end.
  bool Run(Task<> task) {
    const TaskHandle handle = header->Start(std::move(task));
    return StepUntil([&] { return handle.IsEnded(); }) && handle.IsDone();
  }
  /// The client knows the server's versions, and no call has been seen.
  void LogIn() {
    ASSERT_TRUE(Run(HttpManager::Instance()->VersionCheck()));
    server.ForgetSeen();
  }
  static Node& At(const std::string& path) { return *Node::FindInWorld(path); }
  static void Tap(const std::string& path) { Input::Tap(At(path)); }

  TestFolder folder;
  LocalServer::Server server{ClientSettings::Read(SOURCE_FOLDER "/config/client.json")};
  App app;
  CommonHeaderManager* header;
  SubtutorialManager* help;
};

}  // namespace Tessmoor::Rix
