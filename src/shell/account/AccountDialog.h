#pragma once
#include "app/ModalObject.h"
#include "engine/ui/InputField.h"

namespace Tessmoor::Rix::Account {

/// Base of the dialogs around the account ID. The component's own node is the dialog's content.
class AccountDialog : public Component {
 public:
  void OnDestroy() override;
  UI::ModalObject* modalObject() const { return m_ModalObject.Get(); }
  bool IsShow() const { return m_ModalObject->IsShow(); }
  void Show() { m_ModalObject->Show(); }
  /// The dim layer stays while another dialog needs it. Nothing happens when it isn't shown.
  void Hide();

 protected:
  UI::ModalObject& Take(UI::ModalObject* dialog, UI::ModalObject::DefaultButtonsType buttons);

 private:
  Ref<UI::ModalObject> m_ModalObject;
};

/// Asks for the login at the account-ID service.
class LoginDialog : public AccountDialog {
 public:
  enum class Btn { None = -1, Cancel = 0, Ok = 1 };
  Btn pushedBtn = Btn::None;

  const std::string& email() const { return m_Email->GetText(); }
  const std::string& password() const { return m_Password->GetText(); }
  void SetEnableButtonAll(bool enable);
  void Show();

 protected:
  /// Each button turns both off. Cancel also closes the dialog.
  void TakeLogin(UI::ModalObject* dialog, const std::string& title);
  void ForgetPassword() { m_Password->SetText(""); }

 private:
  void Push(Btn button);

  Child<InputField> m_Email{this, "Contents/Email/InputField"}, m_Password{this, "Contents/Password/InputField"};
  Child<ButtonExtension> m_EmailBtn{this, "Contents/Email/InputBtn"}, m_PasswordBtn{this, "Contents/Password/InputBtn"};
};

}  // namespace Tessmoor::Rix::Account
