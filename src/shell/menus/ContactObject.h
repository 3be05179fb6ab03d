#pragma once
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Contact {

/// Opens the device's mail program with a letter that is begun already, one kind for each button.
class ContactObject : public Component {
 public:
  enum class MailType { DiaBuyError = 1, Opinion = 2, Other = 3 };
  static const char* const kMailFooter;

  ContactObject();
  void Setup();
  void Show() { SetActive(true); }
  void Hide() { SetActive(false); }
  void OpenMailer(MailType type);

 private:
  static const std::map<MailType, const char*> m_MailBodyDic;

  Child<ButtonExtension> m_DiaBuyErrorButton{this, "Buttons/DiaBuyErrorButton"};
  Child<ButtonExtension> m_OpinionButton{this, "Buttons/OpinionButton"};
  Child<ButtonExtension> m_OtherButton{this, "Buttons/OtherButton"};
  Child<ButtonExtension> m_HelpButton{this, "Buttons/HelpButton"};
};

}  // namespace Tessmoor::Rix::Contact
