#include "follow/FollowObject.h"

#include "engine/ui/Button.h"
#include "follow/FollowDataManager.h"
#include "media/SoundManager.h"
#include "ui/NoticeBadge.h"

namespace Tessmoor::Rix::Follow {

FollowObject::FollowObject() = default;

static FollowPhase PhaseOf(const Node& node) {
  const auto phase = ParseEnum<FollowPhase>(node.Name(), true);
  if (!phase) throw std::runtime_error("the follow screen has no tab " + node.Name());
  return *phase;
}

void FollowObject::Init() {
  for (Toggle* toggle : m_Tabs->GetAllBelow<Toggle>(true)) tabTgls.emplace_back(toggle);
  for (Node* child : m_TabContents->Children()) {
    BaseTabContent* page = child->Get<BaseTabContent>();
    if (!page) throw std::runtime_error(child->Name() + " is no page");
    tabContentDic[PhaseOf(*child)] = page;
    page->Init();
  }
  m_FollowerNoticeBadge->SetEnable(false);
}

Task<> FollowObject::Setup() {
  for (const Ref<Toggle>& toggle : tabTgls) {
    toggle->onChange.Add([this, toggle, phase = PhaseOf(toggle->GetNode())](bool) { OnToggle(*toggle, phase); });
  }
  if (FollowDataManager::Instance()->FollowerBadgeFlg) {
    m_FollowerNoticeBadge->SetText("！");
    m_FollowerNoticeBadge->SetEnable(true);
  }
  co_await OnTabGroup(true, tabContentDic.at(Phase::FollowTab), false);
  tabTgls.front()->SetInteractable(false);
}

void FollowObject::OnToggle(Toggle& toggle, Phase phase) {
  if (phase == Phase::FollowerTab) m_FollowerNoticeBadge->SetEnable(false);
  const bool opens = toggle.isOn && toggle.interactable;
  if (opens) Start(OnTabGroup(true, tabContentDic.at(phase), true));
  toggle.SetInteractable(!opens);
}

Task<> FollowObject::OnTabGroup(bool activeState, Ref<BaseTabContent> tab, bool playSe) {
  if (!activeState) co_return;
  SoundManager& sound = *SoundManager::Instance();
  if (playSe) sound.Start(sound.PlayCommonSe(RixDef::Se::CommonSE::Tabclick));
  co_await FollowManager::Instance()->ReplaceContents(PhaseOf(tab->GetNode()));
}

BaseTabContent* FollowObject::Page(Phase phase) const {
  const auto page = tabContentDic.find(phase);
  return page == tabContentDic.end() ? nullptr : page->second.Get();
}

Task<> FollowObject::Show() {
  canvas->SetEnabled(true);
  const Phase phase = FollowManager::Instance()->NowPhase();
  BaseTabContent* page = Page(phase);
  if (!page) co_return;
  co_await page->Setup();
  if (phase == FollowManager::Instance()->NowPhase()) page->Show();
}

void FollowObject::Hide() {
  canvas->SetEnabled(false);
  if (BaseTabContent* page = Page(FollowManager::Instance()->NowPhase())) page->Hide();
}

void FollowObject::UpdateItem() {
  if (BaseTabContent* page = Page(FollowManager::Instance()->NowPhase())) page->UpdateItem();
}

void FollowObject::UpdateSelectItem(Phase phase, const Data::ITabData& data) {
  if (BaseTabContent* page = Page(phase)) page->UpdateSelectItem(data);
}

}  // namespace Tessmoor::Rix::Follow
