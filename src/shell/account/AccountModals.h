#pragma once
#include "shell/account/AccountDialog.h"

namespace Tessmoor::Rix::Account {

/// The login that links the game with an account ID. Its extra button opens the service's site, to make one.
class TessmoorIdModal : public LoginDialog {
 public:
  TessmoorIdModal();
  void Init();
  /// The dialog lives as long as the program, so its password goes whoever closes it.
  void OnFrame() override;

 private:
  Child<Common::UI::CommonButton> m_RegisterBtn{this, "Contents/RegisterBtn"};
};

/// Asks whether the account ID should leave the game account that it is linked to.
class TessmoorIdSwitchModal : public AccountDialog {
 public:
  enum class Btn { None = -1, Cancel = 0, Ok = 1 };
  Btn selectedBtn = Btn::None;

  TessmoorIdSwitchModal();
  void Init();
  void Setup(const std::string& registeredUserName, const std::string& registeredDate);

 private:
  Child<Text> m_UserName{this, "Contents/UserData/UserName"}, m_Date{this, "Contents/UserData/Date"};
};

/// One message with an OK button, for the link and for the handover.
class AccountMessageModal : public AccountDialog {
 public:
  void Init();
  /// OK runs `onOk`, if there is one, and closes the dialog.
  void Setup(const std::string& title, const std::string& message, std::function<void()> onOk = nullptr);
  void SetMessage(const std::string& message, std::function<void()> onOk = nullptr) {
    Setup("", message, std::move(onOk));
  }
  /// Until the player has closed it.
  Task<> Closed();
};

}  // namespace Tessmoor::Rix::Account
