#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Quest::Stage {

class QuestStageBase;

/// The stages of one episode or quest, of whatever kind.
class QuestStageManager : public SceneBaseManager<QuestStageManager> {
 public:
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { m_MainCamera->SetEnabled(true); }
  void Hide() override { m_MainCamera->SetEnabled(false); }

 private:
  Ref<QuestStageBase> m_QuestStageBase;  // none for a kind without a list
};

class QuestStageController : public BaseController {
  void Prepare() override { QuestStageManager::Instance()->Init(); }
  Task<> Setup() override { return QuestStageManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Quest::Stage
