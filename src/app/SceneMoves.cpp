/*
 * Builds a transition from a scene name and hands the resulting task to the scene manager, so
 * callers have nothing to await.
 */
#include "app/SceneMoves.h"

#include "app/TransitionSceneManager.h"

namespace Tessmoor::Rix {

// The member pointer picks between replacing and pushing, and the mode between Single and
// Additive; the three named moves differ in nothing else.
static void StartMove(Task<> (TransitionSceneManager::*move)(TransitionScene::Ptr), std::string_view name,
                      LoadMode mode) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  scenes.Start((scenes.*move)(TransitionScene::Create(std::string(name), mode)));
}

void ReplaceScene(std::string_view name) { StartMove(&TransitionSceneManager::Transition, name, LoadMode::Single); }
void OpenScene(std::string_view name) { StartMove(&TransitionSceneManager::PushTransition, name, LoadMode::Single); }
void PushScene(std::string_view name) { StartMove(&TransitionSceneManager::PushTransition, name, LoadMode::Additive); }

void PopScene() {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  scenes.Start(scenes.PopTransition());
}

}  // namespace Tessmoor::Rix
