/*
 * Shows the contact screen and keeps the shared header in step with it. The controller sets up the
 * header, then the buttons and the background, and lifts the loading overlay at the end. Since
 * other scenes can be pushed on top and change the header, OnReturn puts title and buttons back.
 */
#include "shell/menus/ContactManager.h"

#include "app/SceneMoves.h"
#include "assets/BackgroundManager.h"
#include "header/CommonHeaderManager.h"
#include "shell/menus/MenuScreen.h"

namespace Tessmoor::Rix::Contact {

static constexpr char kTitle[] = "お問い合わせ";

ContactManager::ContactManager() = default;

void ContactManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle(kTitle);
}

void ContactManager::Setup() {
  BackgroundManager::Instance()->Show();
  contactObject->Setup();
}

Task<> ContactManager::OnReturn() {
  Show();
  CommonHeaderManager::Instance()->SetImageHeaderTitle(kTitle);  // the help has set its own
  // The help has also put its own action on the back button, which would otherwise remain.
  ShowHeader();
  co_await LoadingManager::Instance()->HideAsync();
}

void ContactManager::ShowHeader() {
  CommonHeaderManager::Instance()->SetBackBtnEvent([] { ContactManager::Instance()->OnBackButton(); });
  CommonHeaderManager::Instance()->ShowButtonHeader();
  MenuScreen::HideMenuButtonIfFromTitle();
}

void ContactManager::OnBackButton() { PopScene(); }

void ContactController::Prepare() { ContactManager::Instance()->Init(); }

Task<> ContactController::Setup() {
  ContactManager::Instance()->ShowHeader();
  ContactManager::Instance()->Setup();
  // Awaited, so the overlay does not lift before the picture is set.
  co_await BackgroundManager::Instance()->SetBgImage(BgDefine::Default);
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Contact
