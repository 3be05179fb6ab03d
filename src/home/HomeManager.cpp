#include "home/HomeManager.h"

#include "header/CommonHeaderManager.h"
#include "home/HomeStateManager.h"
#include "home/HomeUIManager.h"

namespace Tessmoor::Rix::Home {

void HomeManager::Init() {
  SceneBaseManager::Init();
  transitionScene = nullptr;
}

Task<> HomeManager::OnReturn() {
  m_MainCamera->SetEnabled(true);
  CommonHeaderManager::Instance()->ShowHomeHeader();
  CommonHeaderManager::Instance()->UpdateItem();
  HomeUIManager::Instance()->HomeHeaderObject()->Setup();
  co_await HomeUIManager::ShowHomeBg();
  // After a story the screen is still to be built, and that takes the overlay away.
  if (HomeStateManager::Instance()->NowState() != EState::HomePreModal)
    co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Home
