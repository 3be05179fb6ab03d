/*
 * Holds the unit list and the arms list and moves between them. A tab button checks the state of
 * UnitManager, sets an animation state and starts the fades, and the task sets the resting state
 * of the new list when the wait is over. The sell button belongs to the arms list and does two
 * jobs, depending on that state.
 */
#include "unit/UnitAndArmsObject.h"

#include "core/player/DataManager.h"
#include "ui/CommonSelectable.h"
#include "unit/UnitListObject.h"
#include "unit/UnitManager.h"
#include "unit/arms/ArmsListObject.h"

namespace Tessmoor::Rix::Unit {

using State = UnitManager::State;

UnitAndArmsObject::UnitAndArmsObject() = default;

void UnitAndArmsObject::Init() {
  m_UnitListObject->Init();
  m_ArmsListObject->Init();
  m_UnitTabBtn->SetButtonOnClick([this] { OnUnitTabBtn(); });
  m_ArmsTabBtn->SetButtonOnClick([this] { OnArmsTabBtn(); });
  m_ArmsSellBtn->button()->SetButtonOnClick([this] { OnArmsSellBtn(); });
  // Both tabs look unchosen until the first SwitchTab.
  for (Image* on : {&*m_UnitTabBtnOnImage, &*m_ArmsTabBtnOnImage}) on->SetActive(false);
  for (Image* off : {&*m_UnitTabBtnOffImage, &*m_ArmsTabBtnOffImage}) off->SetActive(true);
}

void UnitAndArmsObject::CreateList() {
  // Neither list is waited for here.
  Start(m_UnitListObject->CreateList());
  Start(m_ArmsListObject->CreateList());
}

void UnitAndArmsObject::ReflashList() {
  m_UnitListObject->ReflashList();
  m_ArmsListObject->ReflashList();
}

void UnitAndArmsObject::SwitchTab(TabType tab) {
  m_UnitTabBtnOnImage->SetActive(tab == TabType::Unit);
  m_UnitTabBtnOffImage->SetActive(tab != TabType::Unit);
  m_ArmsTabBtnOnImage->SetActive(tab == TabType::Arms);
  m_ArmsTabBtnOffImage->SetActive(tab != TabType::Arms);
  m_ArmsSellBtn->SetActive(tab == TabType::Arms);
}

void UnitAndArmsObject::OnUnitTabBtn() {
  UnitManager& screen = *UnitManager::Instance();
  // Taps during a fade or under a dialog are dropped. Leaving is allowed from the middle of a sale
  // as well.
  if (screen.state() != State::DisplayArmsList && screen.state() != State::DisplaySellArms) return;
  SwitchTab(TabType::Unit);
  screen.ChangeState(State::FromArmsToUnitAnimation);
  Start(FromArmsToUnitAnimation());
}

void UnitAndArmsObject::OnArmsTabBtn() {
  UnitManager& screen = *UnitManager::Instance();
  if (screen.state() != State::DisplayUnitList) return;
  SwitchTab(TabType::Arms);
  // Set before the task starts, so that a second tap fails the test above.
  screen.ChangeState(State::FromUnitToArmsAnimation);
  Start(FromUnitToArmsAnimation());
}

void UnitAndArmsObject::OnArmsSellBtn() {
  UnitManager& screen = *UnitManager::Instance();
  // The first tap turns sell mode on. A later one, with at least one piece of arms chosen, asks
  // for confirmation.
  if (screen.Advance(State::DisplayArmsList, State::DisplaySellArms)) {
    m_ArmsListObject->SwichSellMode(true);
  } else if (m_ArmsListObject->SellArmsCount() > 0 &&
             screen.Advance(State::DisplaySellArms, State::DisplaySellArmsConf)) {
    screen.ShowArmsSellConfModal(m_ArmsListObject->SellArmsIds());
  }
}

void UnitAndArmsObject::InteractableArmsSellBtn(bool interactable) { m_ArmsSellBtn->SetInteractable(interactable); }
ArmsListObject& UnitAndArmsObject::ArmsList() const { return *m_ArmsListObject; }

Task<> UnitAndArmsObject::FromInitToUnitAnimation() {
  // Runs at the call, not when the task is awaited.
  SwitchTab(TabType::Unit);
  return FromArmsToUnitAnimation();
}

Task<> UnitAndArmsObject::FromArmsToUnitAnimation() {
  m_UnitListObject->Show();
  m_ArmsListObject->Hide();
  // Ends a choice for sale that was left open.
  m_ArmsListObject->SwichSellMode(false);
  InteractableArmsSellBtn(false);
  co_await WaitForLists();
  UnitManager::Instance()->ChangeState(State::DisplayUnitList);
}

Task<> UnitAndArmsObject::FromUnitToArmsAnimation() {
  m_UnitListObject->Hide();
  m_ArmsListObject->Show();
  // With no arms in the box there is nothing to sell, so the button is dead.
  InteractableArmsSellBtn(DataManager::Instance()->HaveArmsCount() > 0);
  co_await WaitForLists();
  UnitManager::Instance()->ChangeState(State::DisplayArmsList);
}

Task<> UnitAndArmsObject::WaitForLists() const {
  co_await While([this] { return m_UnitListObject->IsAnimation() && m_ArmsListObject->IsAnimation(); });
}

}  // namespace Tessmoor::Rix::Unit
