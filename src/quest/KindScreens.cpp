/*
 * Starts background music by name, but only after its preload has finished.
 */
#include "quest/KindScreens.h"

#include "media/SoundManager.h"

namespace Tessmoor::Rix::Quest {

Task<> PlayMusic(std::string name) {
  co_await SoundManager::Instance()->PreloadBgm({name});
  co_await SoundManager::Instance()->PlayBgm(name);
}

}  // namespace Tessmoor::Rix::Quest
