/*
 * Resets the player's choice when the gacha begins, and sets up the background and header title.
 */
#include "gacha/GachaManager.h"

#include "app/TransitionSceneManager.h"
#include "assets/BackgroundManager.h"
#include "assets/BgDefine.h"
#include "core/definitions/RixDef.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::Gacha {

GachaManager::GachaManager() = default;

void GachaManager::Init() {
  SceneBaseManager::Init();
  // After this a gacha has to be selected again before a draw, which reads `selectedGachaData`
  // with `value()`.
  isMultiple = false;
  selectedGachaData.reset();
}

Task<> GachaManager::Setup() {
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Gacha);
  CommonHeaderManager::Instance()->SetImageHeaderTitle(RixDef::Common::HeaderTitle::Gacha);
  co_await NextFrame();
}

void GachaManager::OnBackButton() { Start(TransitionSceneManager::Instance()->PopTransition()); }

}  // namespace Tessmoor::Rix::Gacha
