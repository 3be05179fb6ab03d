#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Battle {

/// Begins the battle scene.
class BattleController : public BaseController {
 protected:
  void Prepare() override;
  Task<> Setup() override;
};

/// The battle as a screen.
class BattleSceneManager : public SceneBaseManager<BattleSceneManager> {
 public:
  void OnAwake();
  void Init() override;
};

}  // namespace Tessmoor::Rix::Battle
