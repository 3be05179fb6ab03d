#pragma once
#include "app/BaseController.h"
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::UnitDetail {

class UnitClassChangeObject;

/// The screen on which a unit changes its class. It lies over the unit's detail, and closes with its result.
class UnitClassChangeManager : public SceneBaseManager<UnitClassChangeManager> {
 public:
  enum class State : int32_t {
    Init,
    DisplayClassChange,
    DisplayClassChangeConfirmModal,
    ClassChange,
    ClassChangeIdling
  };

  UnitClassChangeManager();
  void Init() override;
  Task<> SceneStart();
  Task<> OnReturn() override;

  State state() const { return m_State; }
  void ChangeState(State state) { m_State = state; }

 private:
  State m_State = State::Init;
  Child<UnitClassChangeObject> m_UnitClassChangeObject{this, "MainCamera/MainCanvas/UnitClassChangeObject"};
};

class UnitClassChangeController : public BaseController {
  void Prepare() override { UnitClassChangeManager::Instance()->Init(); }
  Task<> Setup() override { return UnitClassChangeManager::Instance()->SceneStart(); }
};

}  // namespace Tessmoor::Rix::UnitDetail
