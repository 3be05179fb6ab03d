#pragma once
#include "app/BaseController.h"
#include "app/SceneBaseManager.h"
#include "core/definitions/EquipmentType.h"
#include "unitdetail/Growth.h"

namespace Tessmoor::Rix::Arms {
class ArmsDetailModal;
}
namespace Tessmoor::Rix::Common::UI {
class ArmsListNode;
}

namespace Tessmoor::Rix::UnitDetail {

class OtherUnitEquipedConfModal;
class UnitDetailObject;
class UnitEvolutionItemPurchaseConfirmModal;

/// The screen on which one unit is looked at and raised. Each topic has a source file for its part of this class and
/// of `UnitDetailObject`: InjectExp.cpp, EquipArms.cpp, Evolve.cpp.
class UnitDetailManager : public SceneBaseManager<UnitDetailManager> {
 public:
  /// Buttons act only in `DisplayDetail`, and each step only in the state that the one before has left.
  enum class State : int32_t {
    Init,
    ChangeChara,
    ChangeCharaAnimation,
    DisplayDetail,
    DetailTabChangeAnimation,
    StartInjectExp,
    InjectionExp,
    StopInjectionExp,
    InjectedExp,
    InjectedExpIdling,
    DisplayArmsModal,
    EquipArmsConf,
    DisplayEquipArmsConfModal,
    EquipArmsConfIdling,
    EquipArms,
    EquipArmsIdling,
    AddSceneClassChange,
    DisplayEvolveModal,
    UnitEvolve,
    UnitEvolveIdling,
    AddSceneCharaQuest,
    AddSceneSphere,
    OnReturn,
  };

  UnitDetailManager();
  void Init() override;
  Task<> SceneStart();
  Task<> OnReturn() override;
  void Show() override;
  void Hide() override;

  State state() const { return m_State; }
  void ChangeState(State state) { m_State = state; }
  /// False, and no change, in any state but `from`.
  bool Advance(State from, State to) { return m_State == from && (m_State = to, true); }

  /// So many places on in the list, round its ends.
  Task<> ChangeChara(int shiftIdxNum);
  Task<> TransitionUnitClassChange() { return Transition("UnitClassChange", State::AddSceneClassChange); }
  Task<> TransitionUnitSphereBoard() { return Transition("UnitSphereBoard", State::AddSceneSphere); }

  // The level-up button goes down, and comes up.
  Task<> StartInjectExp();
  Task<> EndInjectExp();

  void ShowArmsModal(const std::string& tArmsId, Data::EquipmentType equipmentType);
  void SelectArms(const Common::UI::ArmsListNode& node);
  void ConfEquipArms();
  Task<> EquipArms();

  void ShowEvolveModal();
  Task<> UnitEvolve();

 private:
  Task<> Transition(std::string scene, State state);
  void InitArmsModals();

  State m_State = State::Init;
  std::string m_SelectedTUnitId;
  UnitList m_UnitList;
  Child<UnitDetailObject> m_UnitDetailObject{this, "MainCamera/MainCanvas/UnitDetailObject"};
  Child<Arms::ArmsDetailModal> m_ArmsEquipModal{this, "MainCamera/MainCanvas/ArmsEquipModal"};
  Child<OtherUnitEquipedConfModal> m_OtherUnitEquipedConfModal{this, "MainCamera/MainCanvas/OtherUnitEquipedConfModal"};
  std::string m_SelectedTArmsId;
  Child<UnitEvolutionItemPurchaseConfirmModal> m_UnitEvolutionItemPurchaseConfirmModal{
      this, "MainCamera/MainCanvas/UnitEvolutionItemPurchaseConfirmModal"};
  bool m_IsInjection = false;
  Tween m_Fade;
};

class UnitDetailController : public BaseController {
  void Prepare() override { UnitDetailManager::Instance()->Init(); }
  Task<> Setup() override { return UnitDetailManager::Instance()->SceneStart(); }
};

}  // namespace Tessmoor::Rix::UnitDetail
