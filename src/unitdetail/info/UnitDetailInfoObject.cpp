/*
 * Pairs three tab buttons with three viewer pages and keeps one pair lit and shown. A unit's data
 * goes to all three viewers at once, whichever tab is open, so a tab change only has to turn pages
 * on and off. Taps must first pass the screen's state check, while SetTabType and SwitchTab can
 * also be called directly and skip it.
 */
#include "unitdetail/info/UnitDetailInfoObject.h"

#include "ui/ButtonExtension.h"
#include "unitdetail/detail/UnitDetailManager.h"
#include "unitdetail/info/UnitDetailInfoViewers.h"

namespace Tessmoor::Rix::UnitDetail {

static void Light(const ButtonExtension& tab, bool isOn) {
  tab.Find<Image>("OnImage")->SetEnabled(isOn);
  tab.Find<Image>("OffImage")->SetEnabled(!isOn);
}

UnitDetailInfoObject::UnitDetailInfoObject() = default;

void UnitDetailInfoObject::Init() {
  // Taking the viewer as auto& keeps its own type, so the status page runs its own Init and the
  // other two run InfoViewer's.
  const auto bind = [this](ButtonExtension& tab, auto& viewer, TabType type) {
    Light(tab, false);
    tab.SetButtonOnClick([this, type] { OnTabBtn(type); });
    viewer.Init();
  };
  bind(*m_StatusTabBtn, *m_UnitDetailInfoStatusViewer, TabType::Status);
  bind(*m_CommandTabBtn, *m_UnitDetailInfoCommandViewer, TabType::Commnad);
  bind(*m_ProfileTabBtn, *m_UnitDetailInfoProfileViewer, TabType::Profile);
}

void UnitDetailInfoObject::Reflect(const std::string& tUnitId, bool parameterAnimation) {
  m_UnitDetailInfoStatusViewer->SetCharaData(tUnitId, parameterAnimation);
  m_UnitDetailInfoCommandViewer->SetCharaData(tUnitId);
  m_UnitDetailInfoProfileViewer->SetCharaData(tUnitId);
}

void UnitDetailInfoObject::InjectionExp(const std::string& tUnitId, bool isLvUp) {
  m_UnitDetailInfoStatusViewer->InjectionExp(tUnitId, isLvUp);
}

void UnitDetailInfoObject::ResetLvUpBtnScale() { m_UnitDetailInfoStatusViewer->ResetLvUpBtnScale(); }

void UnitDetailInfoObject::OnTabBtn(TabType tabType) {
  using enum UnitDetailManager::State;
  UnitDetailManager& screen = *UnitDetailManager::Instance();
  // If Advance refuses, the tap is dropped and the tab stays as it is.
  if (!screen.Advance(DisplayDetail, DetailTabChangeAnimation)) return;
  SetTabType(tabType);
  screen.ChangeState(DisplayDetail);
}

void UnitDetailInfoObject::SetTabType(TabType tabType) {
  // The exchange stores the new tab and yields the old one, so choosing the open tab again does
  // nothing.
  if (std::exchange(m_TabType, tabType) != tabType) SwitchTab(tabType);
}

void UnitDetailInfoObject::SwitchTab(TabType tabType) {
  // None leaves the last page standing.
  if (tabType == TabType::None) return;
  const auto turn = [](const ButtonExtension& tab, auto& viewer, bool isOn) {
    Light(tab, isOn);
    isOn ? viewer.Show() : viewer.Hide();
  };
  turn(*m_StatusTabBtn, *m_UnitDetailInfoStatusViewer, tabType == TabType::Status);
  turn(*m_CommandTabBtn, *m_UnitDetailInfoCommandViewer, tabType == TabType::Commnad);
  turn(*m_ProfileTabBtn, *m_UnitDetailInfoProfileViewer, tabType == TabType::Profile);
}

}  // namespace Tessmoor::Rix::UnitDetail
