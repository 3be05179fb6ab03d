/*
 * Opens the help screen in a fixed order: fetch the entries, show the header, build the menu, lift
 * the overlay. The back action set here leaves the screen, and the menu replaces it while a second
 * list is open.
 */
#include "shell/menus/HelpManager.h"

#include "app/SceneMoves.h"
#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "shell/menus/HelpDataManager.h"
#include "shell/menus/MenuScreen.h"

namespace Tessmoor::Rix::Help {

HelpManager::HelpManager() = default;

void HelpManager::Init() {
  SceneBaseManager::Init();
  helpMenuObject->Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle("ヘルプ");
}

Task<> HelpManager::Setup() {
  BackgroundManager& background = *BackgroundManager::Instance();
  // Started without waiting, so the menu is built while the picture loads.
  background.Start(background.SetBgImage(BgDefine::Default));
  background.Show();
  helpMenuObject->Setup();
  co_await NextFrame();
}

void HelpManager::OnBackButton() {
  // From the title the scene below is uncovered again. Otherwise the way back leads to the other
  // menu.
  if (!MenuScreen::IsFromTitle()) return MenuScreen::BackToOther();
  PopScene();
}

void HelpController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  HelpManager::Instance()->Init();
}

Task<> HelpController::Setup() {
  // Has to come first, since the menu reads the fetched list when it is built.
  co_await HelpDataManager::Instance()->Setup();
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent([] { HelpManager::Instance()->OnBackButton(); });
  header.ShowButtonHeader();
  MenuScreen::HideMenuButtonIfFromTitle();
  co_await HelpManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Help
