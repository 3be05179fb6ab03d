#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Party {

class PartyUnitListObject;

/// The screen on which the player chooses a unit for a place in the party. It lies over the one that edits the party.
class PartyUnitListManager : public SceneBaseManager<PartyUnitListManager> {
 public:
  PartyUnitListManager();
  void Init() override;
  Task<> SceneStart();
  void PopTransition();

 private:
  Task<> Leave();

  Child<PartyUnitListObject> m_PartyUnitListObject{this, "MainCamera/MainCanvas/PartyUnitListObject"};
  TaskHandle m_Leave;
};

/// Lies on top of a running screen, so it begins without what a new screen resets.
class PartyUnitListController : public Component {
 public:
  void OnCreate() override { PartyUnitListManager::Instance()->Init(); }
  Task<> OnStart() override { return PartyUnitListManager::Instance()->SceneStart(); }
  void OnTaskError(std::exception_ptr) override { BaseController::TaskFailed(); }
};

}  // namespace Tessmoor::Rix::Party
