/*
 * Brings up the screen of reminder switches. The controller's Setup first has the manager bind the
 * switches to their settings, then loads the music, sets the back button and starts the
 * background, and hides the loading display as its last step.
 */
#include "shell/menus/NotificationSettingManager.h"

#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "shell/menus/MenuScreen.h"

namespace Tessmoor::Rix::NotificationSetting {

NotificationSettingManager::NotificationSettingManager() = default;

void NotificationSettingManager::Init() {
  SceneBaseManager::Init();
  settingMenuObject->Init();
  settingMenuObject->SetActiveSettingObj(true, true, true, true);
  CommonHeaderManager::Instance()->SetImageHeaderTitle("通知設定");
}

Task<> NotificationSettingManager::Setup() {
  BackgroundManager& background = *BackgroundManager::Instance();
  // The picture's task is started and not awaited here, so the screen doesn't wait for it.
  background.Start(background.SetBgImage(BgDefine::Default));
  background.Show();
  co_await NextFrame();
}

void NotificationSettingManager::OnBackButton() { MenuScreen::BackToOther(); }

void NotificationSettingController::Prepare() { CommonHeaderManager::Instance()->Hide(); }

Task<> NotificationSettingController::Setup() {
  NotificationSettingManager::Instance()->Init();
  co_await NextFrame();
  co_await MenuScreen::PreloadBgm();
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  // The handler captures nothing and looks the manager up at the tap.
  header.SetBackBtnEvent([] { NotificationSettingManager::Instance()->OnBackButton(); });
  header.ShowButtonHeader();
  MenuScreen::PlayBgm();
  co_await NotificationSettingManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::NotificationSetting
