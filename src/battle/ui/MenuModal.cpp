/*
 * Puts two content nodes into modal dialogs and leads the player from the menu to the withdrawal
 * question and back. MenuModalFlow::Init finds both contents under its parent, gives each the
 * action that switches dialogs, and registers the dialogs they have built. Cancel in the menu
 * returns to the battle, while OK in the question also starts the withdrawal. The loot numbers go
 * to both contents at once.
 */
#include "battle/ui/MenuModal.h"

#include "battle/direction/BattleDirectManager.h"
#include "battle/ui/BattleButtonManager.h"
#include "battle/ui/BattleItemInfoUI.h"
#include "battle/ui/BattleUIManager.h"
#include "shell/menus/SettingMenuObject.h"

namespace Tessmoor::Rix::Battle {

using Common::UI::CommonButton;

MenuModalBase::MenuModalBase() = default;

// Creates `m_ModalObject`, so it has to run before anything else that uses the dialog.
void MenuModalBase::Build(Action onCancel, CommonButton& button, Action onButton) {
  CommonButton& cancel = ModalManager::CreateCancelButton();
  cancel.GetNode().SetName("CancelBtn");
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  // The close event and the cancel button share one action. The events follow the order of the
  // buttons, cancel first.
  m_ModalObject->SetDisplayTitle(true, "メニュー")
      .SetContents(GetNode())
      .SetCloseEvent(onCancel)
      .SetButtons({&cancel, &button})
      .SetButtonEvent({onCancel, std::move(onButton)});
  BattleButtonManager::ModalBtnRename(*m_ModalObject);
}

void MenuModalBase::ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure) {
  m_ItemInfo->ReflectItemInfo(gil, mana, treasure);
}

MenuModal::MenuModal() = default;

void MenuModal::Init(Action withdrawAction) {
  const Action close = [this] { hide(); };
  CommonButton& withdraw = CommonButton::Create(&GetNode());
  withdraw.GetNode().SetName("WithdrawBtn");
  withdraw.Setup(Common::UI::ButtonType::btns_selector_blue_m, "撤退");
  // Without an action for withdrawing, the button just closes the menu.
  Build(close, withdraw, withdrawAction ? withdrawAction : close);
  m_ModalObject->SetWindowSize(GetNode());

  m_SettingMenu->Init();
  m_SettingMenu->Setup();
  m_SettingMenu->SetActiveSettingObj(false, true, true, true, false);
  m_SettingMenu->SetEnabledVerticalScoll(false);
}

void MenuModal::hide() {
  m_ModalObject->Hide();
  BattleUIManager::Instance()->TranslateFromMenuToBattle();
}

MenuConfirmModal::MenuConfirmModal() = default;

void MenuConfirmModal::Init(Action onCancel) {
  // The caller's action runs first, then the dialog hides; with an empty action it only hides.
  const Action cancel = [this, onCancel] {
    if (onCancel) onCancel();
    m_ModalObject->Hide();
  };
  CommonButton& ok = ModalManager::CreateOkButton();
  ok.GetNode().SetName("OkBtn");
  Build(cancel, ok, [this] { OnOk(); });
  m_ModalObject->SetWindowSize(UI::ModalObject::SizeType::MediumSmall);
}

// The running direction is killed and the screen is back in the battle before the withdrawal
// begins.
void MenuConfirmModal::OnOk() {
  m_ModalObject->Hide();
  Direction::BattleDirectManager::Instance()->KillDirection();
  BattleUIManager& ui = *BattleUIManager::Instance();
  ui.TranslateFromMenuToBattle();
  ui.OnMenuWithdrawBtn();
}

void MenuConfirmModal::ChangeDispFormat(RixDef::Battle::BattleType battleType) {
  struct DispData {
    bool isDispItemInfo;
    const char* text;
    Vec3 textPos;
  };
  // The war text is one line without the loot; the other has two lines and stands higher, at 50
  // instead of 20.
  const DispData kWar = {false, "本当に撤退してもよろしいですか？", {0, 20, 0}};
  const DispData kDefault = {
      true, "本当に撤退してもよろしいですか？\n撤退した場合、以下の獲得物が失われます。", {0, 50, 0}};
  const DispData& data = battleType == RixDef::Battle::BattleType::War ? kWar : kDefault;
  m_ItemCanvas->alpha = data.isDispItemInfo ? 1.0f : 0.0f;
  m_ConfirmText->SetText(data.text);
  m_ConfirmText->GetNode().SetLocalPosition(data.textPos);
}

void MenuModalFlow::Init() {
  const Node& canvas = *GetNode().Parent();
  m_MenuModal = canvas.Find<MenuModal>("MenuModal");
  // The question's dialog is looked up at the press, so it may be registered further down.
  m_MenuModal->Init([this] { Start(ModalManager::Instance()->ShowNext(GetModal(Confirm))); });
  // Only after Init, since the dialog is null until Build has made it.
  AddModal(Menu, m_MenuModal->modalObject());
  m_MenuConfirmModal = canvas.Find<MenuConfirmModal>("MenuConfirmModal");
  m_MenuConfirmModal->Init([this] { Start(ModalManager::Instance()->ShowPrev()); });
  AddModal(Confirm, m_MenuConfirmModal->modalObject());
}

bool MenuModalFlow::IsShow() const { return m_MenuModal->IsShow() || m_MenuConfirmModal->IsShow(); }

void MenuModalFlow::ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure) {
  m_MenuModal->ReflectItemInfo(gil, mana, treasure);
  m_MenuConfirmModal->ReflectItemInfo(gil, mana, treasure);
}

}  // namespace Tessmoor::Rix::Battle
