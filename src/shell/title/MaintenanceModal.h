/*
 * Holds the window and the text of a maintenance notice; its owner fills it through SetData and
 * then shows it.
 */
#pragma once
#include "app/ModalObject.h"
#include "shell/title/MaintenanceDataManager.h"

namespace Tessmoor::Rix {

/// The title's notice of a maintenance.
class MaintenanceModal : public Component {
 public:
  MaintenanceModal();
  void Init();
  void SetData(Data::MMaintenance maintenance);
  void Show() { m_ModalObject->Show(); }
  void Hide() { m_ModalObject->Hide(); }

 private:
  // Assigned in Init, which has to run before Show or Hide.
  Ref<UI::ModalObject> m_ModalObject;
  Child<Text> m_Text{this, "Text"};
  Data::MMaintenance m_Maintenance;
};

}  // namespace Tessmoor::Rix
