/*
 * Runs the gacha top screen: prepares its panels and tabs, shows and hides the scene, and
 * refreshes it when the player comes back. Init readies the three parts, and Setup fills them
 * after GachaManager's own Setup. The header's back button leads to the Home scene.
 */
#include "gacha/top/GachaTopManager.h"

#include "app/SceneMoves.h"
#include "gacha/top/GachaButtonListObject.h"
#include "gacha/top/GachaTopObject.h"
#include "gacha/top/GachaTopStateManager.h"
#include "gacha/top/TicketGachaObject.h"
#include "header/CommonHeaderManager.h"

namespace Tessmoor::Rix::GachaTop {

GachaTopManager::GachaTopManager() = default;

void GachaTopManager::Init() {
  SceneBaseManager::Init();
  m_GachaObject->Init();
  m_TicketGachaObject->Init();
  m_GachaButtonListObject->Init();
}

Task<> GachaTopManager::Setup() {
  // Awaited first, because the tabs are built from the gacha list.
  co_await Gacha::GachaManager::Instance()->Setup();
  m_GachaObject->Setup();
  m_TicketGachaObject->Setup();
  m_GachaButtonListObject->Setup();
}

Task<> GachaTopManager::OnReturn() {
  // After the story the overlay stays until a gacha is shown.
  if (GachaTopStateManager::Instance()->NowState() != EState::Idling) co_return;
  // Sets the back button again, since the result screen puts its own handler on the same header.
  ShowHeader();
  co_await Gacha::GachaManager::Instance()->Setup();
  co_await SceneBaseManager::OnReturn();
}

void GachaTopManager::Show() {
  SetShown(true);
  m_GachaObject->Show();
}

void GachaTopManager::Hide() {
  SetShown(false);
  m_GachaObject->Hide();
}

void GachaTopManager::SetShown(bool shown) {
  m_MainCamera->SetEnabled(shown);
  m_BackCanvas->SetEnabled(shown);
  m_MainCanvas->SetEnabled(shown);
}

void GachaTopManager::ShowHeader() {
  CommonHeaderManager::Instance()->SetBackBtnEvent(OnBackButton);
  CommonHeaderManager::Instance()->ShowCommonHeader();
}

void GachaTopManager::OnBackButton() { ReplaceScene("Home"); }

}  // namespace Tessmoor::Rix::GachaTop
