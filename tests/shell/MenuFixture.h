#pragma once
// The running client with a server, and what a player does on its menu screens.
#include "app/HeaderFixture.h"
#include "app/ModalManager.h"
#include "engine/ui/Button.h"

namespace Tessmoor::Rix {

class MenuFixture : public HeaderFixture {
 protected:
  void SetUp() override { LogIn(); }

  static TransitionSceneManager& Stack() { return *TransitionSceneManager::Instance(); }
  static bool IsReady() {
    return !LoadingManager::Instance()->IsShow() && !LoadingManager::Instance()->IsLoadingAnimation();
  }
  /// Until the screen takes taps.
  void Settle() {
    Step(3);
    ASSERT_TRUE(StepUntil(IsReady));
    Step(30);
  }
  void Open(const std::string& scene) {
    ASSERT_TRUE(Run(Stack().Transition(TransitionScene::Create(scene))));
    Settle();
  }
  /// The present screen and how many are open.
  static std::string Top() {
    return std::string(Name(Stack().NowScene())) + " " + std::to_string(Stack().SceneCount());
  }
  static std::string TextAt(const std::string& path) { return At(path).Get<Text>()->GetText(); }
  static void Push(UI::ModalObject& dialog, const std::string& button) {
    Input::Tap(*dialog.Find("Buttons/" + button));
  }
};

}  // namespace Tessmoor::Rix
