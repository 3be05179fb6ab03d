/*
 * Runs the tabs of the follow screen and passes show, hide and redraw requests on to the page
 * concerned. A chosen tab goes through OnTabGroup(), which turns the page's node name into a phase
 * and has FollowManager switch to it. The present phase is kept by FollowManager, not here, so
 * Show(), Hide() and UpdateItem() ask for it on each call. Init() has to bind the tabs before the
 * rest is used.
 */
#include "follow/FollowObject.h"

#include "engine/ui/Button.h"
#include "follow/FollowDataManager.h"
#include "media/SoundManager.h"
#include "ui/NoticeBadge.h"

namespace Tessmoor::Rix::Follow {

FollowObject::FollowObject() = default;

// Ties node names to FollowPhase: a page whose node is named after no phase throws as soon as its
// tab is opened.
static FollowPhase PhaseOf(const Node& node) {
  const auto phase = ParseEnum<FollowPhase>(node.Name(), true);
  if (!phase) throw std::runtime_error("the follow screen has no tab " + node.Name());
  return *phase;
}

void FollowObject::Init() {
  tabContentDic.Bind(GetNode());
  m_FollowerNoticeBadge->SetEnable(false);
}

Task<> FollowObject::Setup() {
  tabContentDic.OnChosen([this](Phase phase) {
    if (phase == Phase::FollowerTab) m_FollowerNoticeBadge->SetEnable(false);
    Start(OnTabGroup(true, tabContentDic.at(phase), true));
    tabContentDic.Lock(phase);
  });
  if (FollowDataManager::Instance()->FollowerBadgeFlg) {
    m_FollowerNoticeBadge->SetText("！");
    m_FollowerNoticeBadge->SetEnable(true);
  }
  // The first page opens without the click sound, as nobody has pressed a tab.
  co_await OnTabGroup(true, tabContentDic.at(Phase::FollowTab), false);
  tabContentDic.Lock(Phase::FollowTab);
}

Task<> FollowObject::OnTabGroup(bool activeState, Ref<BaseTabContent> tab, bool playSe) {
  if (!activeState) co_return;
  SoundManager& sound = *SoundManager::Instance();
  if (playSe) sound.Start(sound.PlayCommonSe(RixDef::Se::CommonSE::Tabclick));
  co_await FollowManager::Instance()->ReplaceContents(PhaseOf(tab->GetNode()));
}

Task<> FollowObject::Show() {
  canvas->SetEnabled(true);
  const Phase phase = FollowManager::Instance()->NowPhase();
  BaseTabContent* page = tabContentDic.Find(phase);
  if (!page) co_return;
  co_await page->Setup();
  // The user may have changed tabs while the page was being set up; showing it regardless would
  // put it up in the wrong phase.
  if (phase == FollowManager::Instance()->NowPhase()) page->Show();
}

void FollowObject::Hide() {
  canvas->SetEnabled(false);
  if (BaseTabContent* page = tabContentDic.Find(FollowManager::Instance()->NowPhase())) page->Hide();
}

void FollowObject::UpdateItem() {
  if (BaseTabContent* page = tabContentDic.Find(FollowManager::Instance()->NowPhase())) page->UpdateItem();
}

void FollowObject::UpdateSelectItem(Phase phase, const Data::ITabData& data) {
  if (BaseTabContent* page = tabContentDic.Find(phase)) page->UpdateSelectItem(data);
}

}  // namespace Tessmoor::Rix::Follow
