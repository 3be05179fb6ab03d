#pragma once
#include "app/ModalObject.h"
#include "quest/sortie/QuestFieldModal.h"
#include "quest/sortie/QuestReadySettingObject.h"
#include "ui/CommonSelectable.h"
#include "war/WarScreens.h"

namespace Tessmoor::Rix::War {

/// The editor of the war party. It lies on the list of opponents, whose data tell it the stage.
class WarPartyManager : public WarScreen<WarPartyManager> {
 public:
  WarPartyManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void OnFrame() override;

 private:
  void showHeader();

  Child<Quest::QuestReadySettingObject> m_QuestReadySettingObject{this, "MainCamera/MainCanvas/MainRoot/Setting"};
  Child<Quest::QuestFieldModal> m_QuestFieldModal{this, "MainCamera/MainCanvas/QuestFieldModal"};
  Child<Common::UI::CommonButton> m_DecideButton{this, "MainCamera/MainCanvas/MainRoot/DecideButton"};
  Ref<UI::ModalObject> m_TextModalObject;
};

/// Sounds and voices of the screen below go on.
class WarPartyController : public WarController<WarPartyManager> {
  void OnCreate() override { WarPartyManager::Instance()->Init(); }
};

}  // namespace Tessmoor::Rix::War
