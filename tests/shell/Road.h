#pragma once
// The whole client without a window, at the beginning of its way, and the local server in the same process.
#include "CommonObject.h"
#include "app/ModalManager.h"
#include "engine/platform/Advertising.h"
#include "engine/ui/Input.h"
#include "net/Client.h"
#include "shell/tracking/FoxEventController.h"

namespace Tessmoor::Rix {

class RoadTest : public testing::Test {
 protected:
  RoadTest() {
    Common::FoxEventController::Reset();
    Advertising::Reset();
    ClientSettings::Set(server.ForClient());
    RegisterTypes();
  }

  /// Starts the program with this scene.
  void Begin(const std::string& scene) {
    app.GetWorld().Begin(scene);
    Common::CommonObject::Init();
    Scenes::Load(scene, LoadMode::Single);
  }
  void Frame() {
    // Answers need real time, all else only frames.
    Http::Step(HttpManager::Instance()->IsConnection() ? 1 : 0);
    app.Step(1.0 / 60);
  }
  void Wait(double seconds) {
    for (int i = 0; i < seconds * 60; ++i) Frame();
  }
  /// False when it takes longer than so many seconds of real time.
  bool Until(const std::function<bool()>& done, double seconds = 20) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    while (!done()) {
      if (std::chrono::steady_clock::now() > end) return false;
      Frame();
    }
    return true;
  }
  /// The scene is open and nothing covers it.
  bool Reaches(const std::string& scene) {
    return Until([&] { return IsAt(scene) && !LoadingManager::Instance()->IsShow(); });
  }
  static bool IsAt(const std::string& scene) {
    return Name(TransitionSceneManager::Instance()->NowScene()) == scene && Scenes::Find(scene);
  }
  /// The dialog on the screen that holds this text, or null.
  static UI::ModalObject* Dialog(const std::string& text) {
    for (Node* root : Scenes::Persistent().Roots()) {
      for (UI::ModalObject* dialog : root->GetAllBelow<UI::ModalObject>()) {
        if (!dialog->IsOnScreen()) continue;
        for (const Text* part : dialog->GetNode().GetAllBelow<Text>()) {
          if (part->GetText().find(text) != std::string::npos) return dialog;
        }
      }
    }
    return nullptr;
  }
  bool Sees(const std::string& text) {
    return Until([&] { return Dialog(text) && !Dialog(text)->IsAnimation(); });
  }
  /// Presses the button with this caption in the dialog that shows this text.
  void Press(const std::string& text, const std::string& caption) {
    for (auto* button : Dialog(text)->GetNode().GetAllBelow<Common::UI::CommonButton>()) {
      if (button->text() == caption) return button->button()->Click();
    }
    FAIL() << "no button " << caption;
  }
  void Tap(const char* path) {
    Node* node = Node::FindInWorld(path);
    ASSERT_TRUE(node) << path;
    node->Get<Button>()->Click();
  }
  std::string Paths() const {
    std::string paths;
    for (const auto& call : server.Seen()) paths += call.path + " ";
    return paths;
  }
  static bool IsAgreed() { return SaveDataManager::Instance()->BinaryLoad<bool>(SaveKeys::KEY_POLICY_DATA); }

  TestFolder folder;
  LocalServer::Server server{ClientSettings::Read(SOURCE_FOLDER "/config/client.json")};
  App app;
};

}  // namespace Tessmoor::Rix
