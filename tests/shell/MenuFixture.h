#pragma once
// The running client with a server, and what a player does on its menu screens.
#include "app/HeaderFixture.h"
#include "app/ModalManager.h"
#include "engine/ui/Button.h"

namespace Tessmoor::Rix {

class MenuFixture : public HeaderFixture {
 protected:
  void SetUp() override { LogIn(); }

  static bool IsReady() {
    return !LoadingManager::Instance()->IsShow() && !LoadingManager::Instance()->IsLoadingAnimation();
  }
  /// The present screen and how many are open.
  static std::string Top() {
    return std::string(Name(Stack().NowScene())) + " " + std::to_string(Stack().SceneCount());
  }
  void Push(UI::ModalObject& dialog, const std::string& button) { Tap(*dialog.Find("Buttons/" + button)); }
};

}  // namespace Tessmoor::Rix
