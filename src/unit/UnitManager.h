#pragma once
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix::Arms {
class ArmsDetailModal;
}
namespace Tessmoor::Rix::Common::UI {
class ArmsListNode;
}

namespace Tessmoor::Rix::Unit {

class ArmsEvolveConfModal;
class ArmsListObject;
class ArmsSellConfModal;
class ArmsSellResultModal;
class UnitAndArmsObject;

/// A step is asked for in one state, and runs in its "Idling".
enum class UnitManagerState : int32_t {
  Init,
  FromInitToUnitAnimation,
  DisplayUnitList,
  FromInitToArmsAnimation,  // never entered
  FromUnitToArmsAnimation,
  DisplayArmsList,
  DisplayArmsDetail,
  ArmsLvUp,
  ArmsLvUpIdling,
  ArmsLvUpAnimation,
  ArmsLvUpAnimationIdling,
  DisplayArmsEvolveConf,
  ArmsEvolveConfOK,
  ArmsEvolve,
  ArmsEvolveIdling,
  ArmsEvolveAnimation,
  ArmsEvolveAnimationIdling,
  DisplaySellArms,
  DisplaySellArmsConf,
  SellArms,
  SellArmsIdling,                // also while the result shows
  DisplaySellArmsResult,         // never entered
  DisplayArmsCapasityExtension,  // sic
  ArmsExtensionCapasity,
  ArmsExtensionCapasityIdling,
  DisplayArmsCapasityExtensionResult,
  FromArmsToUnitAnimation,
  DisplaySortFilterModal,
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
  /// False, and nothing changes, in any other state than `from`.
  bool Advance(State from, State to);

  // Selling arms.
  void DisplayArmsList();
  void InteractableArmsSellBtn(bool interactable);
  void ShowArmsSellConfModal(const std::vector<std::string>& tArmsIds);
  void SellArms();
  void ShowArmsSellResultModal(int sellCount, int gainMana);
  void CloseArmsSellResultModal();

  // The arms' dialog.
  void ShowArmsDetail(const std::string& tArmsId);
  void ArmsLvUp();
  Task<> ArmsLvUpAnimation();
  void EvolveArmsSelect(const Common::UI::ArmsListNode* node);
  const std::vector<std::string>& GetSelectedMaterialTArmsIdList() const;
  void ArmsEvolveConf();
  void ArmsEvolve();
  Task<> ArmsEvolveAnimation();

 private:
  void ShowHeader();
  void InitArmsModals();
  void CloseArmsDetail();
  ArmsListObject& ArmsList() const;

  Child<UnitAndArmsObject> m_UnitAndArmsObject{this, "MainCamera/MainCanvas/UnitAndArmsObject"};
  Child<Arms::ArmsDetailModal> m_ArmsDetailModal{this, "ArmsDetailModal"};
  Child<ArmsEvolveConfModal> m_ArmsEvolveConfModal{this, "ArmsEvolveConfModal"};
  Child<ArmsSellConfModal> m_ArmsSellConfModal{this, "ArmsSellConfModal"};
  Child<ArmsSellResultModal> m_ArmsSellResultModal{this, "ArmsSellResultModal"};
  std::string m_SelectedUnitId;  // opened last
  State m_State = State::Init;
};

class UnitController : public BaseController {
  void Prepare() override { UnitManager::Instance()->Init(); }
  Task<> Setup() override;
  Task<> ResourceLoad();
};

}  // namespace Tessmoor::Rix::Unit
