#include "quest/KindScreens.h"

#include "app/TransitionSceneManager.h"
#include "assets/BackgroundManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Quest {

static TransitionSceneManager& Moves() { return *TransitionSceneManager::Instance(); }

void GoTo(const std::string& scene) { Moves().Start(Moves().Transition(TransitionScene::Create(scene))); }

void PushScene(const std::string& scene) {
  Moves().Start(Moves().PushTransition(TransitionScene::Create(scene, LoadMode::Additive)));
}

void PopScene() { Moves().Start(Moves().PopTransition()); }

Task<> PlayMusic(RixDef::Bgm::BgmList music) {
  const std::string name = RixDef::Bgm::ToString(music);
  co_await SoundManager::Instance()->PreloadBgm({name});
  co_await SoundManager::Instance()->PlayBgm(name);
}

Task<> ShowBackground(int imageId) {
  co_await BackgroundManager::Instance()->SetBgImage(imageId);
  BackgroundManager::Instance()->Show();
}

}  // namespace Tessmoor::Rix::Quest
