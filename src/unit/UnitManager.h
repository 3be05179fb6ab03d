#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Unit {

class UnitAndArmsObject;

enum class UnitManagerState : int32_t {
  Init = 0,
  FromInitToUnitAnimation = 1,
  DisplayUnitList = 2,
  FromUnitToArmsAnimation = 4,
  DisplayArmsList = 5,
  FromArmsToUnitAnimation = 26,
  DisplaySortFilterModal = 27,
};

/// The unit box: the player's units, and on a second tab the arms.
class UnitManager : public SceneBaseManager<UnitManager> {
 public:
  /// The buttons of the whole screen work only in the states that they name.
  using State = UnitManagerState;

  UnitManager();
  void Init() override;
  Task<> SceneStart();
  Task<> OnReturn() override;
  void Show() override;
  void Hide() override;

  Task<> ShowUnitDetail(std::string tUnitId);
  const std::string& SelectedUnitId() const { return m_SelectedUnitId; }
  State state() const { return m_State; }
  void ChangeState(State state) { m_State = state; }

 private:
  void ShowHeader();

  Child<UnitAndArmsObject> m_UnitAndArmsObject{this, "MainCamera/MainCanvas/UnitAndArmsObject"};
  std::string m_SelectedUnitId;  // opened last
  State m_State = State::Init;
};

class UnitController : public BaseController {
  void Prepare() override { UnitManager::Instance()->Init(); }
  Task<> Setup() override;
  Task<> ResourceLoad();
};

}  // namespace Tessmoor::Rix::Unit
