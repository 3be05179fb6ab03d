/*
 * Wraps the unit's content in a common modal window and leads from there to the unit's own screen.
 * `Init` builds the window once and has to run before the other calls, as they use `m_ModalObject`
 * unchecked. `Show` first fills the content, then opens the window, and lets the skill list appear
 * last.
 */
#include "ui/UnitDetailModal.h"

#include "app/ModalManager.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "battle/model/BattleUnit.h"
#include "battle/ui/BattleButtonManager.h"
#include "storage/SaveDataManager.h"
#include "storage/SaveKeys.h"
#include "ui/UnitDetailModalContent.h"

namespace Tessmoor::Rix::Common::UI {

UnitDetailModal::UnitDetailModal() = default;

void UnitDetailModal::Init() {
  m_ModalContent->Init();
  // Runs at the click, so it may use `m_ModalObject`, which is created only further down.
  m_ModalContent->SetOnUnitPowerUpBtn([this] {
    Start(ShowDetail());
    m_ModalObject->Hide();
  });
  m_ModalObject = ModalManager::Instance()->CreateCommonModal(NodeName());
  m_ModalObject->Init();
  m_ModalObject->SetWindowSize(kModalSize.x, kModalSize.y)
      .SetDisplayTitle(false)
      .SetContents(m_ModalContent->GetNode())
      .SetCloseEvent([this] { m_ModalObject->Hide(); });
  Battle::BattleButtonManager::ModalBtnRename(*m_ModalObject);
  for (ButtonExtension* button : m_ModalObject->GetNode().GetAllBelow<ButtonExtension>(true)) {
    m_Buttons.emplace_back(button);
  }
}

Task<> UnitDetailModal::Show(UnitPtr unit, UnitPtr subUnit) {
  m_SelectedTUnitId = unit->tUnitId;
  for (const auto& button : m_Buttons) {
    // A button that no longer exists leaves an empty reference, which is skipped.
    if (button) button->SetEnabled(true);
  }
  co_await m_ModalContent->Show(unit, subUnit);
  m_ModalObject->Show();
  // The content keeps its skill list transparent until the opening animation has ended.
  co_await While([this] { return m_ModalObject->state() == Rix::UI::ModalObject::State::Showing; });
  m_ModalContent->ShowSkillDisp();
}

Task<> UnitDetailModal::Show(Battle::BattleUnit& unit, Battle::BattleUnit* subUnit) {
  // They belong to the battle, not to these pointers.
  return Show(UnitPtr(UnitPtr(), &unit), UnitPtr(UnitPtr(), subUnit));
}

bool UnitDetailModal::IsShowDetail() const {
  // Loading counts too, since the window opens only after the content is ready.
  return m_ModalContent->IsLoading() || m_ModalObject->IsShow() || m_ModalObject->IsAnimation();
}

bool UnitDetailModal::IsShowedDetail() const { return m_ModalObject->state() == Rix::UI::ModalObject::State::Showed; }

Task<> UnitDetailModal::ShowDetail() {
  {
    const TouchBlock block;  // else another move could come first
    co_await Seconds(0.3);
  }
  // Saved before the transition is pushed, so the id is already there when the new scene starts.
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_UNIT_DETAIL_SELECT_ID, m_SelectedTUnitId);
  co_await TransitionSceneManager::Instance()->PushTransition(
      TransitionScene::Create("UnitDetail", LoadMode::Additive, true, LoadingParam::Default())
          ->SetPushHideForPopScene(true));
}

}  // namespace Tessmoor::Rix::Common::UI
