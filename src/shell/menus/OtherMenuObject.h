/*
 * Ties the other menu's buttons in the layout to one handler each, apart from the Lobi button.
 * Setup must run once the layout is there, as it labels the buttons and connects the taps.
 */
#pragma once
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Other {

/// The buttons of the other menu.
class OtherMenuObject : public Component {
 public:
  OtherMenuObject();
  void Setup();

  // The handlers take and return nothing because Setup's table stores them as plain member
  // pointers of that one type.
  void OnArchiveButton();
  void OnItemButton();
  void OnTessmoorIdButton();
  void OnSettingButton();
  void OnTitleButton();
  void OnCustomerButton();
  void OnAgreementButton();
  void OnHelpButton();
  void OnNotificationSettingButton();

 private:
  using Button = Child<Common::UI::CommonButton>;
  // The paths must match the names in the layout, down to the scroll view's content node.
  Button m_ArchiveButton{this, "ScrollView/Viewport/Content/ArchiveButton"};
  Button m_ItemButton{this, "ScrollView/Viewport/Content/ItemButton"};
  Button m_LobiButton{this, "ScrollView/Viewport/Content/LobiButton"};
  Button m_TessmooridButton{this, "ScrollView/Viewport/Content/TessmoorIdButton"};
  Button m_SettingButton{this, "ScrollView/Viewport/Content/SettingButton"};
  Button m_TitleButton{this, "ScrollView/Viewport/Content/TitleButton"};
  Button m_CustomerButton{this, "ScrollView/Viewport/Content/CustomerButton"};
  Button m_AgreementButton{this, "ScrollView/Viewport/Content/AgreementButton"};
  Button m_HelpButton{this, "ScrollView/Viewport/Content/HelpButton"};
  Button m_NotificationSettingButton{this, "ScrollView/Viewport/Content/NotificationSettingButton"};
};

}  // namespace Tessmoor::Rix::Other
