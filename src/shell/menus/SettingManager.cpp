/*
 * Opens the settings screen in two stages. Prepare has the list find its rows and controls; Setup
 * then loads the music, shows the header and background, fills in the present values and hides the
 * loading display last.
 */
#include "shell/menus/SettingManager.h"

#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "shell/menus/MenuScreen.h"

namespace Tessmoor::Rix::Setting {

SettingManager::SettingManager() = default;

void SettingManager::Init() {
  SceneBaseManager::Init();
  settingMenuObject->Init();
  // Needs the rows that Init has just collected; before that it would find none to switch.
  settingMenuObject->SetActiveSettingObj(false, true, true, true, true);
  CommonHeaderManager::Instance()->SetImageHeaderTitle("環境設定");
}

Task<> SettingManager::Setup() {
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Setting);
  // Connects the sliders and toggles found in Init, so it can't run before it.
  settingMenuObject->Setup();
  co_await NextFrame();
}

void SettingManager::OnBackButton() { MenuScreen::BackToOther(); }

void SettingController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  SettingManager::Instance()->Init();
}

Task<> SettingController::Setup() {
  co_await NextFrame();
  co_await MenuScreen::PreloadBgm();
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent([] { SettingManager::Instance()->OnBackButton(); });
  header.ShowButtonHeader();
  MenuScreen::PlayBgm();
  co_await SettingManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Setting
