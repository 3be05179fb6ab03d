#pragma once
#include "app/SceneBaseManager.h"
#include "quest/sortie/QuestReadyObject.h"

namespace Tessmoor::Rix::Quest {

/// The last screen before a battle, above the stage list: the party, its supporter and the settings.
class QuestReadyManager : public SceneBaseManager<QuestReadyManager> {
 public:
  QuestReadyManager();

  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override;
  void Hide() override { HideCamera(); }
  void HideCamera() { m_MainCamera->SetEnabled(false); }

  /// The stage that was chosen in the list.
  const Data::M_quest_stage& mStage() const { return *m_MStage; }

 private:
  void ShowHeader();

  Child<QuestReadyObject> m_QuestReadyObject{this, "MainCamera/MainCanvas/MainRoot/QuestReadyObject"};
  Child<QuestFieldModal> m_QuestFieldModal{this, "MainCamera/MainCanvas/QuestFieldModal"};
  Child<QuestSkipWarningModal> m_QuestSkipWarningModal{this, "MainCamera/MainCanvas/QuestSkipWarningModal"};
  MasterRow<Data::M_quest_stage> m_MStage;  // null when the screen was opened without one
};

class QuestReadyController : public BaseController {
  void Prepare() override { QuestReadyManager::Instance()->Init(); }
  Task<> Setup() override;
};

}  // namespace Tessmoor::Rix::Quest
