#pragma once
#include "app/SceneBaseManager.h"
#include "app/TransitionScene.h"

namespace Tessmoor::Rix::Home {

/// The home screen's place on the scene stack. `HomeStateManager` drives the screen.
class HomeManager : public SceneBaseManager<HomeManager> {
 public:
  void Init() override;
  void Hide() override { m_MainCamera->SetEnabled(false); }
  Task<> OnReturn() override;

  TransitionScene::Ptr transitionScene;  // where the player has chosen to go
};

}  // namespace Tessmoor::Rix::Home
