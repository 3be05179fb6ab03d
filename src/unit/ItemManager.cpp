/*
 * Runs the item box scene, from its controller down to the tab pages. The controller fills
 * ItemDataManager first, because the pages build their rows from it, and then sets up the screen.
 */
#include "unit/ItemManager.h"

#include "assets/BackgroundManager.h"
#include "engine/ui/Button.h"
#include "header/CommonHeaderManager.h"
#include "unit/ItemTab.h"

namespace Tessmoor::Rix::Item {

void ItemObject::Init() { tabContentDic.Bind(GetNode()); }

Task<> ItemObject::Setup() {
  tabContentDic.OnChosen([this](Tab tab) { tabContentDic.ShowOnly(tab); });
  // Pages are set up one after another, and each ends when its pictures are there.
  for (const auto& [tab, page] : tabContentDic) co_await page->Setup();
  tabContentDic.ShowOnly(Tab::SphereTab);
}

void ItemObject::UpdateItem() {
  // Pages out of sight are redrawn too.
  for (const auto& [tab, page] : tabContentDic) page->UpdateItem();
}

ItemManager::ItemManager() = default;

void ItemManager::Init() {
  SceneBaseManager::Init();
  m_ItemObject->Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle("所持品一覧");
}

Task<> ItemManager::Setup() {
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::Item);
  co_await m_ItemObject->Setup();
}

void ItemController::Prepare() {
  // The header stays hidden until Setup has the item data and has set the back button.
  CommonHeaderManager::Instance()->Hide();
  ItemManager::Instance()->Init();
}

Task<> ItemController::Setup() {
  co_await ItemDataManager::Instance()->Setup();
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent([&header] { header.Start(header.ExecBackSceneEvent()); });
  header.ShowButtonHeader();
  co_await ItemManager::Instance()->Setup();
  // Comes last, so the loading screen covers the rows until their pictures are in.
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Item
