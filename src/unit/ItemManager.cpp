#include "unit/ItemManager.h"

#include "assets/BackgroundManager.h"
#include "engine/ui/Button.h"
#include "header/CommonHeaderManager.h"
#include "unit/ItemTab.h"

namespace Tessmoor::Rix::Item {

void ItemObject::Init() {
  for (Toggle* toggle : Find("Tabs")->GetAllBelow<Toggle>(true)) tabTgls.emplace_back(toggle);
  for (ItemTab* page : Find("TabContents")->GetAllBelow<ItemTab>(true)) tabContentDic[page->kind()] = page;
}

Task<> ItemObject::Setup() {
  for (const Ref<Toggle>& toggle : tabTgls) {
    const auto tab = ParseEnum<Tab>(toggle->NodeName(), true);
    if (!tab) throw std::runtime_error("the item box has no tab " + toggle->NodeName());
    toggle->onChange.Add([this, tab](bool isOn) {
      if (isOn) Open(*tab);
    });
    co_await tabContentDic.at(*tab)->Setup();
  }
  Open(Tab::SphereTab);
}

void ItemObject::Open(Tab tab) {
  for (const auto& [kind, page] : tabContentDic) kind == tab ? page->Show() : page->Hide();
}

ItemManager::ItemManager() = default;

void ItemManager::Init() {
  SceneBaseManager::Init();
  m_ItemObject->Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle("所持品一覧");
}

Task<> ItemManager::Setup() {
  co_await BackgroundManager::Instance()->SetBgImage(BgDefine::Item);
  BackgroundManager::Instance()->Show();
  co_await m_ItemObject->Setup();
}

void ItemController::Prepare() {
  CommonHeaderManager::Instance()->Hide();
  ItemManager::Instance()->Init();
}

Task<> ItemController::Setup() {
  co_await ItemDataManager::Instance()->Setup();
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetBackBtnEvent([&header] { header.Start(header.ExecBackSceneEvent()); });
  header.ShowButtonHeader();
  co_await ItemManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Item
