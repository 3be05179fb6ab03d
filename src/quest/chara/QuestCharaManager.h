#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Quest::Chara {

class UnitListObject;

/// The characters' quests: the player picks a unit and gets the stages of its character.
class QuestCharaManager : public SceneBaseManager<QuestCharaManager> {
 public:
  QuestCharaManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override;
  void Hide() override;

 private:
  static void ShowHeader();

  Child<UnitListObject> unitListObject{this, "MainCamera/MainCanvas/UnitListObject"};
};

class QuestCharaController : public BaseController {
  void Prepare() override { QuestCharaManager::Instance()->Init(); }
  Task<> Setup() override { return QuestCharaManager::Instance()->Setup(); }
};

}  // namespace Tessmoor::Rix::Quest::Chara
