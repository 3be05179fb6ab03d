/*
 * Builds the two name dialogs on scene modals that take the dialog's own node as content. Init has
 * to come before any other call, because Create sets the modal that the others use.
 */
#include "shell/firstrun/NameModals.h"

#include "app/ModalManager.h"

namespace Tessmoor::Rix {

using Buttons = UI::ModalObject::DefaultButtonsType;

UI::ModalObject& NameDialog::Create() {
  m_ModalObject = ModalManager::Instance()->CreateSceneModal(NodeName());
  m_ModalObject->Init();
  return *m_ModalObject;
}

InputNameModal::InputNameModal() = default;

void InputNameModal::Init() {
  // OK stands beside the field while somebody types, so it follows each letter.
  m_InpuftField->onChange.Add([this](const std::string& name) { EndEdit(name); });
  // The field reports only changes, so the button starts disabled here. The first letter enables
  // it through EndEdit, and emptying the field disables it again.
  Create()
      .SetWindowSize(530, 290)
      .SetDefaultButtons(Buttons::OK)
      .SetDisplayCloseBtn(false)
      .SetDisplayTitle(false)
      .SetContents(GetNode())
      .SetButtonInteractable(0, false);
}

void InputNameModal::EndEdit(const std::string& name) { m_ModalObject->SetButtonInteractable(0, !name.empty()); }

ConfirmNameModal::ConfirmNameModal() = default;

void ConfirmNameModal::Init() {
  Create()
      .SetWindowSize(UI::ModalObject::SizeType::MediumSmall)
      .SetDefaultButtons(Buttons::CancelOK)
      .SetDisplayTitle(true, "プレイヤー名確認")
      .SetDisplayCloseBtn(false)
      .SetContents(GetNode());
}

void ConfirmNameModal::Hide(std::function<void()> action) {
  // Set before hiding begins, so the action is in place when it ends.
  m_ModalObject->SetHideEndEvent(std::move(action));
  m_ModalObject->Hide();
}

}  // namespace Tessmoor::Rix
