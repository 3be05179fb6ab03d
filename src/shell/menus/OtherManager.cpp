/*
 * Runs the other menu from loading to first use. Prepare sets the title while the header is
 * hidden; Setup starts the music, awaits the background and wires the buttons. It then goes
 * through OnReturn to Reload, which shows the header and hides the loading display, so a return
 * takes the same path as the first opening.
 */
#include "shell/menus/OtherManager.h"

#include "app/SubtutorialManager.h"
#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "shell/menus/MenuScreen.h"

namespace Tessmoor::Rix::Other {

OtherManager::OtherManager() = default;

void OtherManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle("その他");
}

Task<> OtherManager::Setup() {
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Other);
  otherMenuObject->Setup();
}

void OtherController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  OtherManager::Instance()->Init();
}

Task<> OtherController::Setup() {
  co_await NextFrame();
  co_await MenuScreen::PreloadBgm();
  MenuScreen::PlayBgm();
  co_await OtherManager::Instance()->Setup();
  co_await OtherManager::Instance()->OnReturn();
  co_await ShowHelp();
}

Task<> OtherController::Reload() {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent([] { CommonHeaderManager::Instance()->OnHomeButton(); });
  header.ShowButtonHeader();
  OtherManager::Instance()->Show();
  co_await LoadingManager::Instance()->HideAsync();
}

/// On the first visit.
Task<> OtherController::ShowHelp() {
  SubtutorialManager& help = *SubtutorialManager::Instance();
  if (!help.IsReadSubtutorial(Data::SubtutorialKind::Other)) co_await help.Show(Data::SubtutorialKind::Other);
  // Waits until the help is gone, so Setup doesn't finish under it; with none on display it ends
  // at once.
  co_await While([] { return SubtutorialManager::Instance()->IsDisp(); });
}

}  // namespace Tessmoor::Rix::Other
