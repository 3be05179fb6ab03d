/*
 * Brings up the title scene: Prepare initialises the managers it needs, then Setup fills in the
 * title and waits for the loading screen to go.
 */
#include "shell/title/TitleController.h"

#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "media/LoadingManager.h"
#include "shell/title/TitleManager.h"
#include "shell/tracking/FoxManager.h"
#include "storage/NotificationManager.h"

namespace Tessmoor::Rix {

void TitleController::Prepare() {
  LoadingManager::Instance()->ResetAnimation();
  BackgroundManager::Instance()->Hide();
  TitleManager::Instance()->Init();
  Common::FoxManager::Instance()->Initialize();
  NotificationManager::Instance()->SetRemoteNotification();
}

Task<> TitleController::Setup() {
  CommonHeaderManager::Instance()->Hide();
  TitleManager& title = *TitleManager::Instance();
  title.Setup();
  co_await LoadingManager::Instance()->HideAsync();
  co_await Seconds(0.2);
  // Started on the title and not awaited, so Setup ends while the animation still plays.
  title.Start(title.StartTitleAnimation());
}

}  // namespace Tessmoor::Rix
