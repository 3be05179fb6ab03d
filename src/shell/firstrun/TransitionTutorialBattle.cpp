#include "shell/firstrun/TransitionTutorialBattle.h"

#include "app/TransitionSceneManager.h"

namespace Tessmoor::Rix::Tutorial {

void TransitionTutorialBattle::Start() {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  scenes.Start(scenes.Transition(TransitionScene::Create("Battle")));
}

}  // namespace Tessmoor::Rix::Tutorial
