/*
 * Switches between the tab pages and passes updates to the one that nowTab names. A chosen tab
 * goes through OnTabGroup, which sets its page up, shows it and hides the rest. Setup opens the
 * first tab the same way but without the click sound, and has to run before a tap can change tabs.
 */
#include "present/PresentObject.h"

#include "core/player/UserItemManager.h"
#include "engine/ui/Button.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Present {

PresentObject::PresentObject() = default;

void PresentObject::Init() { tabContentDic.Bind(GetNode()); }

Task<> PresentObject::Setup() {
  tabContentDic.OnChosen([this](PresentTab kind) {
    Start(OnTabGroup(true, tabContentDic.at(kind), true));
    tabContentDic.Lock(kind);
  });
  nowTab = PresentTab::PresentTab;
  co_await OnTabGroup(true, tabContentDic.at(nowTab), false);
  // Locked once the page is up, while the handler above locks without waiting for the task it has
  // started.
  tabContentDic.Lock(nowTab);
}

Task<> PresentObject::OnTabGroup(bool activeState, Ref<BaseTabContent> tab, bool playSe) {
  if (!activeState) co_return;
  // The page's node name has to match an enumerator, so renaming the node in the scene breaks the
  // switch.
  const auto target = ParseEnum<PresentTab>(tab->NodeName(), true);
  for (const auto& [kind, page] : tabContentDic) {
    if (kind == target) {
      // Set before the wait, so that an update arriving while the page loads already goes to the
      // new page.
      nowTab = kind;
      co_await page->Setup();
      page->Show();
    } else {
      page->Hide();
    }
  }
  if (playSe) co_await SoundManager::Instance()->PlayCommonSe(RixDef::Se::CommonSE::Tabclick);
}

void PresentObject::UpdateItem() {
  const UserItemManager& owned = *UserItemManager::Instance();
  gilText->SetText(std::to_string(owned.GetGil()));
  manaText->SetText(std::to_string(owned.GetMana()));
  diaText->SetText(std::to_string(owned.GetDia()));
  freeExpText->SetText(std::to_string(owned.GetFreeExp()));
  tabContentDic.at(nowTab)->UpdateItem();
}

void PresentObject::UpdateSelectItem(const Present& data) { tabContentDic.at(nowTab)->UpdateSelectItem(data); }

void PresentObject::UpdateNotice(int count) {
  // A count of 0 hides the badge; 1 or more shows it.
  noticeBadge->SetEnable(count > 0);
  noticeBadge->SetText(count);
}

}  // namespace Tessmoor::Rix::Present
