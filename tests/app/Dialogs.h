#pragma once
// What the tests of dialogs share: a world with the two managers, stepped by hand.
#include "Types.h"
#include "app/BalloonManager.h"
#include "app/ModalManager.h"
#include "engine/App.h"
#include "engine/Resources.h"

namespace Tessmoor::Rix {

class Dialogs : public testing::Test {
 protected:
  Dialogs() {
    RegisterTypes();
    app.GetWorld().Begin("Test");
    for (const char* manager : {"ModalManager", "BalloonManager"}) {
      Node::Instantiate(*Resources::Template(std::string("Prefabs/Common/Manager/") + manager));
    }
  }
  void Wait(double seconds) {
    for (int frames = static_cast<int>(std::ceil(seconds * 60)) + 1; frames > 0; --frames) app.Step(1.0 / 60);
  }
  /// One with an OK button, which writes its name into the log at each end of a show or hide.
  UI::ModalObject& Make(const std::string& name) {
    UI::ModalObject& dialog = *dialogs().CreateSceneModal(name);
    dialog.Init();
    dialog.SetWindowSize(UI::ModalObject::SizeType::Small).SetDefaultButtons(UI::ModalObject::DefaultButtonsType::OK);
    dialog.SetShowEndEvent([this, name] { log += "+" + name + " "; });
    dialog.SetHideEndEvent([this, name] { log += "-" + name + " "; });
    return dialog;
  }
  std::string TakeLog() { return std::exchange(log, {}); }
  void Go(Task<> task) { dialogs().Start(std::move(task)); }
  ModalManager& dialogs() { return *ModalManager::Instance(); }
  BalloonManager& balloons() { return *BalloonManager::Instance(); }

  App app;
  std::string log;
};

}  // namespace Tessmoor::Rix
