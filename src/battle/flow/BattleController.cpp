/*
 * Opens the battle screen: Prepare hides the background and the common header, and Setup
 * initialises the scene. The scene's Init runs the base class's part first and then initialises
 * BattleStateManager, which drives the battle from there.
 */
#include "battle/flow/BattleController.h"

#include "assets/BackgroundManager.h"
#include "battle/flow/BattleStateManager.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::Battle {

void BattleController::Prepare() {
  BackgroundManager::Instance()->Hide();
  BattleSceneManager::Instance()->OnAwake();
}

/// The stage's set-up takes the loading overlay away.
Task<> BattleController::Setup() {
  BattleSceneManager::Instance()->Init();
  co_return;
}

void BattleSceneManager::OnAwake() { CommonHeaderManager::Instance()->Hide(); }

void BattleSceneManager::Init() {
  SceneBaseManager::Init();
  BattleStateManager::Instance()->Init();
}

}  // namespace Tessmoor::Rix::Battle
