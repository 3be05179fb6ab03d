#pragma once

namespace Tessmoor::Rix {
class ButtonExtension;
}

namespace Tessmoor::Rix::UnitDetail {

class UnitDetailInfoCommandViewer;
class UnitDetailInfoProfileViewer;
class UnitDetailInfoStatusViewer;

/// What there is to know of a unit, on three tabs: the template "Prefabs/UnitDetail/InfoTabs".
class UnitDetailInfoObject : public Component {
 public:
  enum class TabType { None, Status, Commnad, Profile };  // sic

  UnitDetailInfoObject();
  void Init();
  /// The stats count to their values.
  void SetCharaData(const std::string& tUnitId) { Reflect(tUnitId, true); }
  /// They are set at once.
  void ReflashStatus(const std::string& tUnitId) { Reflect(tUnitId, false); }  // sic
  void InjectionExp(const std::string& tUnitId, bool isLvUp);
  void ResetLvUpBtnScale();

  TabType tabType() const { return m_TabType; }
  /// Returns while the pages still fade.
  void SetTabType(TabType tabType);
  void SwitchTab(TabType tabType);

 private:
  void Reflect(const std::string& tUnitId, bool parameterAnimation);
  void OnTabBtn(TabType tabType);

  TabType m_TabType = TabType::None;
  Child<ButtonExtension> m_StatusTabBtn{this, "UnitDetailInfoTabList/StatusTabBtn"};
  Child<ButtonExtension> m_CommandTabBtn{this, "UnitDetailInfoTabList/CommandTabBtn"};
  Child<ButtonExtension> m_ProfileTabBtn{this, "UnitDetailInfoTabList/ProfileTabBtn"};
  Child<UnitDetailInfoStatusViewer> m_UnitDetailInfoStatusViewer{this, "Pages/StatusViewer"};
  Child<UnitDetailInfoCommandViewer> m_UnitDetailInfoCommandViewer{this, "Pages/CommandViewer"};
  Child<UnitDetailInfoProfileViewer> m_UnitDetailInfoProfileViewer{this, "Pages/ProfileViewer"};
};

}  // namespace Tessmoor::Rix::UnitDetail
