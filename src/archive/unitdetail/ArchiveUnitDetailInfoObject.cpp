/*
 * Shows a unit's skills and its character's profile on two pages behind tabs. A tap goes through
 * SetTabType, which drops it while either page fades, to SwitchTab, which marks the tab, fades one
 * page out and the other in. Each page raises its own flag when a fade starts and lowers it in the
 * completion callback, so taps count again once both fades are over.
 */
#include "archive/unitdetail/ArchiveUnitDetailInfoObject.h"

#include "core/player/PlayerUnit.h"
#include "ui/ButtonExtension.h"
#include "ui/SkillDisp.h"
#include "unitdetail/info/UnitProfileObject.h"

namespace Tessmoor::Rix::Archive::UnitDetail {

// --- pages ---

void InfoViewer::Show() {
  m_IsAnimation = true;
  m_Canvas->SetEnabled(true);
  // From() turns the fade round: it starts at 0 and ends at the alpha the group has now, which is
  // why Hide puts that back to 1.
  FadeTo(*m_CanvasGroup, 0, 0.3).From().OnComplete([this] { m_IsAnimation = false; });
}

void InfoViewer::Hide() {
  m_IsAnimation = true;
  FadeTo(*m_CanvasGroup, 0, 0.2).OnComplete([this] {
    m_IsAnimation = false;
    // The canvas goes off before the alpha is restored, or the page would flash up again.
    m_Canvas->SetEnabled(false);
    m_CanvasGroup->alpha = 1;
  });
}

ArchiveUnitDetailInfoCommandViewer::ArchiveUnitDetailInfoCommandViewer() = default;

void ArchiveUnitDetailInfoCommandViewer::SetCharaData(const Data::PlayerUnit& playerUnit) {
  m_SkillDispList->StopScrollMovement();
  m_SkillDispList->ReflectSkill(playerUnit, nullptr);
  m_SkillDispList->Show();
  m_SkillDispList->ResetVerticalNormalizedPosition();
}

ArchiveUnitDetailInfoProfileViewer::ArchiveUnitDetailInfoProfileViewer() = default;

void ArchiveUnitDetailInfoProfileViewer::SetCharaData(const Data::PlayerUnit& playerUnit) {
  m_UnitProfileObject->SetUnitInfo(playerUnit.mCharaId);
}

void ArchiveUnitDetailInfoProfileViewer::Show() {
  // Lays the content out at once, before the page becomes visible.
  Layout::Now(*m_ScrollRect->content);
  InfoViewer::Show();
}

void ArchiveUnitDetailInfoProfileViewer::Hide() {
  m_ScrollRect->StopInertia();
  InfoViewer::Hide();
}

// --- tabs ---

ArchiveUnitDetailInfoObject::ArchiveUnitDetailInfoObject() = default;

void ArchiveUnitDetailInfoObject::Init() {
  m_CommandTabBtn->SetButtonOnClick([this] { OnCommandTabBtn(); });
  m_ProfileTabBtn->SetButtonOnClick([this] { OnProfileTabBtn(); });
  MarkTab(TabType::None);
  m_ArchiveUnitDetailInfoCommandViewer->Init();
  m_ArchiveUnitDetailInfoProfileViewer->Init();
}

void ArchiveUnitDetailInfoObject::SetCharaData(const Data::PlayerUnit& playerUnit) {
  m_ArchiveUnitDetailInfoCommandViewer->SetCharaData(playerUnit);
  m_ArchiveUnitDetailInfoProfileViewer->SetCharaData(playerUnit);
}

void ArchiveUnitDetailInfoObject::SetTabType(TabType tabType) {
  // Returns before the tab is stored, so a dropped tap leaves no trace and the same tab can be
  // chosen again later.
  if (m_ArchiveUnitDetailInfoCommandViewer->IsAnimation() || m_ArchiveUnitDetailInfoProfileViewer->IsAnimation())
    return;
  // The exchange stores the new tab and gives the old one: Commnad to Profile switches, Profile to
  // Profile does nothing.
  if (std::exchange(m_TabType, tabType) != tabType) SwitchTab(tabType);
}

void ArchiveUnitDetailInfoObject::SwitchTab(TabType tabType) {
  if (tabType == TabType::None) return;
  MarkTab(tabType);
  if (tabType == TabType::Profile) {
    m_ArchiveUnitDetailInfoCommandViewer->Hide();
    m_ArchiveUnitDetailInfoProfileViewer->Show();
  } else {
    m_ArchiveUnitDetailInfoProfileViewer->Hide();
    m_ArchiveUnitDetailInfoCommandViewer->Show();
  }
}

void ArchiveUnitDetailInfoObject::MarkTab(TabType tabType) {
  // The on and off images are opposites, so None shows both tabs as off.
  m_CommandTabBtnOnImage->SetEnabled(tabType == TabType::Commnad);
  m_CommandTabBtnOffImage->SetEnabled(tabType != TabType::Commnad);
  m_ProfileTabBtnOnImage->SetEnabled(tabType == TabType::Profile);
  m_ProfileTabBtnOffImage->SetEnabled(tabType != TabType::Profile);
}

}  // namespace Tessmoor::Rix::Archive::UnitDetail
