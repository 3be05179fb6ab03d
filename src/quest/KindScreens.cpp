#include "quest/KindScreens.h"

#include "assets/BackgroundManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Quest {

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
