/*
 * Wraps a shared modal window around a component whose own node can serve as the content, and adds
 * the login form's button handling. Take binds the window first; the other methods use it without
 * a null check.
 */
#include "shell/account/AccountDialog.h"

#include "app/ModalManager.h"
#include "assets/CharaResourceManager.h"

namespace Tessmoor::Rix::Account {

// The instance is tested because it may be gone already at teardown.
void AccountDialog::OnDestroy() {
  if (CharaResourceManager* pictures = CharaResourceManager::Instance()) pictures->ReleaseAll();
}

UI::ModalObject& AccountDialog::Take(UI::ModalObject* dialog, UI::ModalObject::DefaultButtonsType buttons) {
  m_ModalObject = dialog;
  dialog->Init();
  return dialog->SetDefaultButtons(buttons).SetDisplayCloseBtn(false);
}

// With two modals stacked this passes false and the dim layer stays; with one it passes true.
void AccountDialog::Hide() {
  if (m_ModalObject->IsShow()) m_ModalObject->Hide(ModalManager::Instance()->StackModalCount() <= 1);
}

void LoginDialog::TakeLogin(UI::ModalObject* dialog, const std::string& title) {
  Take(dialog, UI::ModalObject::DefaultButtonsType::CancelOK)
      .SetDisplayTitle(true, title)
      .SetContents(GetNode())
      .SetButtonEvent({[this] { Push(Btn::Cancel); }, [this] { Push(Btn::Ok); }});
  // The lambda copies a pointer to a member of this dialog, so the buttons must not outlive it.
  for (auto [button, field] : {std::pair(&m_EmailBtn, &m_Email), {&m_PasswordBtn, &m_Password}}) {
    (*button)->ScaleAnimation = true;
    (*button)->SetButtonOnClick([field] {
      (*field)->SetInteractable(true);
      (*field)->EditAt(Input::PointerPosition());
    });
  }
}

void LoginDialog::Push(Btn button) {
  pushedBtn = button;
  SetEnableButtonAll(false);
  if (button == Btn::Cancel) Hide();
}

void LoginDialog::SetEnableButtonAll(bool enable) { modalObject()->SetButtonInteractable({enable, enable}); }

// Clears the last press, or a waiting caller would take it for a new one.
void LoginDialog::Show() {
  pushedBtn = Btn::None;
  SetEnableButtonAll(true);
  AccountDialog::Show();
}

}  // namespace Tessmoor::Rix::Account
