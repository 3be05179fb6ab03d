/*
 * Ties the viewer, the info tabs and the buttons to one selected unit. Taps go to
 * UnitDetailManager, whose state decides whether they count, and it calls back into this class to
 * change what is shown. The id given to SetCharaData is the one by which later calls look the unit
 * up, so it has to be set before them.
 */
#include "unitdetail/detail/UnitDetailObject.h"

#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "ui/ButtonExtension.h"
#include "unitdetail/detail/UnitDetailCharaViewer.h"
#include "unitdetail/detail/UnitDetailManager.h"
#include "unitdetail/info/UnitDetailInfoObject.h"

namespace Tessmoor::Rix::UnitDetail {

using State = UnitDetailManager::State;

UnitDetailObject::UnitDetailObject() = default;

void UnitDetailObject::Init() {
  // Invisible until ShowAnimation fades it in.
  m_CanvasGroup->alpha = 0;
  m_UnitDetailCharaViewer->Init();
  UnitDetailManager& screen = *UnitDetailManager::Instance();
  const auto step = [&screen](int shift) {
    // The state is taken at the tap itself, before the task starts, so a second tap can't begin
    // another change. ChangeChara also expects to find this state.
    if (screen.Advance(State::DisplayDetail, State::ChangeChara)) screen.Start(screen.ChangeChara(shift));
  };
  m_CharaChangeRightBtn->SetButtonOnClick([step] { step(1); });
  m_CharaChangeLeftBtn->SetButtonOnClick([step] { step(-1); });
  // Unlike the arrows, this and the sphere button leave the state to the task, which takes it in
  // Transition.
  m_ClassChangeBtn->SetButtonOnClick([&screen] { screen.Start(screen.TransitionUnitClassChange()); });
  m_SphereEnhanceBtn->SetButtonOnClick([&screen] { screen.Start(screen.TransitionUnitSphereBoard()); });
  m_UnitEvolveBtn->SetButtonOnClick([&screen] { screen.ShowEvolveModal(); });
  m_UnitDetailInfoObject->Init();
}

std::shared_ptr<Data::PlayerUnit> UnitDetailObject::ShownUnit() const {
  return DataManager::Instance()->GetPlayerUnit(m_SelectedTUnitId);
}

void UnitDetailObject::SetCharaData(const std::string& tUnitId) {
  // Set first, because ReflashClassChangeBtn below finds the unit by this id.
  m_SelectedTUnitId = tUnitId;
  m_UnitDetailCharaViewer->SetCharaData(tUnitId);
  m_UnitDetailInfoObject->SetCharaData(tUnitId);
  ReflashClassChangeBtn();
  ReflashEvolveBtn();
}

Task<> UnitDetailObject::ChangeCharaAnimation() {
  if (!UnitDetailManager::Instance()->Advance(State::ChangeChara, State::ChangeCharaAnimation)) co_return;
  // Covers the old figure's exit and the new one's entrance; the picture's fade goes on in a task
  // of its own.
  co_await Ended(m_UnitDetailCharaViewer->StartChangeCharaAnimation());
}

void UnitDetailObject::ShowAnimation() {
  FadeTo(*m_CanvasGroup, 1, 0.3);
  m_UnitDetailInfoObject->SetTabType(UnitDetailInfoObject::TabType::Status);
}

void UnitDetailObject::ReflashStatus() { m_UnitDetailInfoObject->ReflashStatus(m_SelectedTUnitId); }

void UnitDetailObject::ReflashClassChangeBtn() {
  const auto unit = ShownUnit();
  // Open only while the flag is unset and there is a class to change to; an id of 0 means there is
  // none.
  m_ClassChangeBtn->SetInteractable(!unit->class_change_flg && unit->GetClassChangeMCharaId() != 0);
}

void UnitDetailObject::SetClassChangeChara() { m_UnitDetailCharaViewer->SetClassChangeChara(m_SelectedTUnitId); }
void UnitDetailObject::ShowChara() { m_UnitDetailCharaViewer->ShowChara(); }
void UnitDetailObject::HideChara() { m_UnitDetailCharaViewer->HideChara(); }
void UnitDetailObject::ResetLvUpBtnScale() { m_UnitDetailInfoObject->ResetLvUpBtnScale(); }

}  // namespace Tessmoor::Rix::UnitDetail
