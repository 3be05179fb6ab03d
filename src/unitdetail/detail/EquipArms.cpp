// Arms for one of the unit's three slots.

#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"
#include "net/Url.h"
#include "ui/ArmsListNode.h"
#include "unit/arms/ArmsDetailModal.h"
#include "unit/arms/ArmsRecords.h"
#include "unitdetail/detail/UnitDetailManager.h"
#include "unitdetail/detail/UnitDetailModals.h"
#include "unitdetail/detail/UnitDetailObject.h"
#include "unitdetail/info/UnitDetailInfoObject.h"

namespace Tessmoor::Rix::UnitDetail {

using State = UnitDetailManager::State;

// Lets the player choose arms in a dialog and puts them on the shown unit. The manager keeps the
// state and the dialogs, while UnitDetailObject holds the slot and the chosen id and talks to the
// server. The way goes from DisplayDetail to DisplayArmsModal and EquipArmsConf, then by
// DisplayEquipArmsConfModal and EquipArmsConfIdling if another unit wears the arms, and through
// EquipArms and EquipArmsIdling back to DisplayDetail. Handlers check the state first, so a tap
// out of turn has no effect.
void UnitDetailManager::InitArmsModals() {
  m_ArmsEquipModal->Init(Arms::ArmsDetailModal::DisplayMode::Equip);
  m_ArmsEquipModal->SetCloseEvent([this] {
    if (Advance(State::DisplayArmsModal, State::DisplayDetail)) m_ArmsEquipModal->Hide();
  });
  m_ArmsEquipModal->SetSelectableArmsNodeEvent([this](const Common::UI::ArmsListNode* node) {
    if (!node || m_State != State::DisplayArmsModal) return;
    SelectArms(*node);
    m_SelectedTArmsId = node->tArmsId();
  });
  m_ArmsEquipModal->SetArmsEquipBtnEvent([this] { ConfEquipArms(); });

  m_OtherUnitEquipedConfModal->Init();
  m_OtherUnitEquipedConfModal->SetOkButtonAction([this] {
    if (!Advance(State::DisplayEquipArmsConfModal, State::EquipArmsConfIdling)) return;
    m_OtherUnitEquipedConfModal->Hide();
    Start(EquipArms());
  });
  m_OtherUnitEquipedConfModal->SetCancelAndCloseButtonEvent([this] {
    if (Advance(State::DisplayEquipArmsConfModal, State::DisplayArmsModal)) m_OtherUnitEquipedConfModal->Hide();
  });
}

void UnitDetailManager::ShowArmsModal(const std::string& tArmsId, Data::EquipmentType equipmentType) {
  if (!Advance(State::DisplayDetail, State::DisplayArmsModal)) return;
  m_UnitDetailObject->SetEquipType(equipmentType);
  m_UnitDetailObject->SetEquipArms(tArmsId);
  m_ArmsEquipModal->SetUnitType(DataManager::Instance()->GetPlayerUnit(m_SelectedTUnitId)->role);
  m_ArmsEquipModal->SetArmsDetail(tArmsId, equipmentType);
  m_ArmsEquipModal->Show();
}

// Tapping the arms already shown spares the redraw. A new choice goes to the detail object, which
// sends it, and to the dialog, which shows it.
void UnitDetailManager::SelectArms(const Common::UI::ArmsListNode& node) {
  if (m_ArmsEquipModal->tArmsId() == node.tArmsId()) return;
  m_UnitDetailObject->SetEquipArms(node.tArmsId());
  m_ArmsEquipModal->SetTArmsId(node.tArmsId());
  m_ArmsEquipModal->RedrawArmsInfoPanel();
}

void UnitDetailManager::ConfEquipArms() {
  if (!Advance(State::DisplayArmsModal, State::EquipArmsConf)) return;
  if (!m_UnitDetailObject->IsEquipFromOtherUnit()) {
    Start(EquipArms());
    return;
  }
  // Set before Show, because the dialog's buttons advance from this state only.
  m_State = State::DisplayEquipArmsConfModal;
  const MasterDataManager& tables = *MasterDataManager::Instance();
  const auto arms = DataManager::Instance()->GetArmsData(m_SelectedTArmsId);
  m_OtherUnitEquipedConfModal
      ->Setup(tables.GetMChara(arms->equip_m_chara_id)->name, tables.GetMArmsEquipment(arms->m_arms_equipment_id)->name)
      .Show();
}

// Two ways lead here: straight from ConfEquipArms, or through the question about the other unit.
// EquipArmsExec ends early for unchanged arms and for a failed call, so the dialog and the state
// are put back here for those cases too.
Task<> UnitDetailManager::EquipArms() {
  if (m_State != State::EquipArmsConf && m_State != State::EquipArmsConfIdling) co_return;
  m_State = State::EquipArms;
  co_await m_UnitDetailObject->EquipArmsExec();
  m_ArmsEquipModal->Hide();
  m_State = State::DisplayDetail;
}

// With u3 on the screen, a wearer of u7 gives true; u3 itself, or no wearer, gives false. An empty
// id names no arms, so nothing is looked up.
bool UnitDetailObject::IsEquipFromOtherUnit() const {
  if (m_SelectEquipTArmsId.empty()) return false;
  const std::string wearer = DataManager::Instance()->GetArmsData(m_SelectEquipTArmsId)->equip_t_unit_id;
  return !wearer.empty() && wearer != m_SelectedTUnitId;
}

Task<> UnitDetailObject::EquipArmsExec() {
  if (!UnitDetailManager::Instance()->Advance(State::EquipArms, State::EquipArmsIdling)) co_return;
  if (ShownUnit()->IsSameEquipArms(m_SelectEquipmentType, m_SelectEquipTArmsId)) co_return;
  // Kept across the wait, so that the local update uses just what was sent.
  const Arms::EquipRequest request{m_SelectedTUnitId, int32_t(m_SelectEquipmentType), m_SelectEquipTArmsId};
  if (!co_await Send(Data::Url::Arms::EquipUrl, request)) co_return;
  DataManager::Instance()->EquipArms(request.t_unit_id, request.equipment_type, request.t_arms_id);
  m_UnitDetailInfoObject->SetCharaData(m_SelectedTUnitId);
}

}  // namespace Tessmoor::Rix::UnitDetail
