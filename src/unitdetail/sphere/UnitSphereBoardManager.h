#pragma once
#include "app/BaseController.h"
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::UnitDetail {

class SphereBoardObject;

/// The screen on which a unit's spheres are opened. It lies over the unit's detail.
class UnitSphereBoardManager : public SceneBaseManager<UnitSphereBoardManager> {
 public:
  /// Taps act only in `DisplayBoard`.
  enum class State : int32_t {
    Init,
    DisplayBoard,
    ChangeBoard,
    DisplayReleaseConfirmModal,
    DisplayPurchaseConfirmModal,
    ReleaseSphere,
    ReleaseSphereIdling,
    ReleaseSphereAnimation,
  };

  UnitSphereBoardManager();
  void Init() override;
  Task<> SceneStart();

  State state() const { return m_State; }
  void ChangeState(State state) { m_State = state; }
  /// False, and no change, in any state but `from`.
  bool Advance(State from, State to) { return m_State == from && (m_State = to, true); }

 private:
  State m_State = State::Init;
  Child<SphereBoardObject> m_SphereBoardObject{this, "MainCamera/MainCanvas/SphereBoardObject"};
};

class UnitSphereBoardController : public BaseController {
  void Prepare() override { UnitSphereBoardManager::Instance()->Init(); }
  Task<> Setup() override { return UnitSphereBoardManager::Instance()->SceneStart(); }
};

}  // namespace Tessmoor::Rix::UnitDetail
