#pragma once
#include "core/definitions/EquipmentType.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Data {
class PlayerUnit;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::UnitDetail {

class UnitDetailCharaViewer;
class UnitDetailInfoObject;

/// All that the unit's screen shows but its dialogs: the figure, the tabs, the arrows and the ways to raise the unit.
class UnitDetailObject : public Component {
 public:
  UnitDetailObject();
  void Init();
  void SetCharaData(const std::string& tUnitId);
  Task<> ChangeCharaAnimation();
  void ShowAnimation();
  void ReflashStatus();  // sic, as the ones below
  void ReflashClassChangeBtn();
  void SetClassChangeChara();
  void ShowChara();
  void HideChara();

  /// Pours free experience into the unit, tick by tick, for as long as the button is down.
  Task<> StartInjectExp();
  Task<> EndInjectExp();
  /// Tells the server of the whole press, and takes it back when that fails.
  Task<> InjectionExpExec();
  void ResetLvUpBtnScale();

  void SetEquipType(Data::EquipmentType type) { m_SelectEquipmentType = type; }
  void SetEquipArms(const std::string& tArmsId) { m_SelectEquipTArmsId = tArmsId; }
  bool IsEquipFromOtherUnit() const;
  Task<> EquipArmsExec();

  void ReflashEvolveBtn();
  Task<> UnitEvolveExec();

 private:
  std::shared_ptr<Data::PlayerUnit> ShownUnit() const;

  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<UnitDetailCharaViewer> m_UnitDetailCharaViewer{this, "UnitDetailCharaViewer"};
  Child<ButtonExtension> m_CharaChangeRightBtn{this, "CharaChangeBtns/CharaChangeRightBtn"};
  Child<ButtonExtension> m_CharaChangeLeftBtn{this, "CharaChangeBtns/CharaChangeLeftBtn"};
  Child<UnitDetailInfoObject> m_UnitDetailInfoObject{this, "UnitDetailInfoObject"};
  Child<ButtonExtension> m_ClassChangeBtn{this, "UnitStrengthenBtns/ClassChangeBtn/Btn"};
  Child<ButtonExtension> m_UnitEvolveBtn{this, "UnitStrengthenBtns/UnitEvolveBtn/Btn"};
  Child<Image> m_UnitEvolveSoulIcon{this, "UnitStrengthenBtns/UnitEvolveBtn/Btn/UnitEvolveSoulIcon"};
  Child<Text> m_UnitEvolveSoulCountText{this, "UnitStrengthenBtns/UnitEvolveBtn/Btn/SoulCountText"};
  Child<ButtonExtension> m_SphereEnhanceBtn{this, "UnitStrengthenBtns/SphereEnhanceBtn/Btn"};
  int32_t m_InjectionExp = 0;  // of the last press
  bool m_IsLvUp = false;
  std::string m_SelectedTUnitId;
  Data::EquipmentType m_SelectEquipmentType{};
  std::string m_SelectEquipTArmsId;
};

}  // namespace Tessmoor::Rix::UnitDetail
