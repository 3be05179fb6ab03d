/*
 * Declares the two tab pages and the object that switches between them. InfoViewer holds the fade
 * and its flag, the two viewers add their content, and the tab object asks both flags before it
 * changes the page. Init comes first, then SetCharaData and SetTabType, since Init closes both
 * pages.
 */
#pragma once

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Data {
class PlayerUnit;
}
namespace Common::UI {
class SkillDispList;
}
namespace UnitDetail {
class UnitProfileObject;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Archive::UnitDetail {

/// A tab's page, which fades in and out.
class InfoViewer : public Component {
 public:
  // Closes the page at once, without a fade and without raising the flag.
  void Init() { m_Canvas->SetEnabled(false); }
  void Show();
  void Hide();
  bool IsAnimation() const { return m_IsAnimation; }

 private:
  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  // True from the start of a fade until its completion callback.
  bool m_IsAnimation = false;
};

class ArchiveUnitDetailInfoCommandViewer : public InfoViewer {
 public:
  ArchiveUnitDetailInfoCommandViewer();
  void SetCharaData(const Data::PlayerUnit& playerUnit);

 private:
  Child<Common::UI::SkillDispList> m_SkillDispList{this, "SkillDispList"};
};

class ArchiveUnitDetailInfoProfileViewer : public InfoViewer {
 public:
  ArchiveUnitDetailInfoProfileViewer();
  void SetCharaData(const Data::PlayerUnit& playerUnit);
  // Hides the base method instead of overriding it, as that one isn't virtual: a call through an
  // InfoViewer reference would skip the layout, and likewise the stop of the scrolling in Hide.
  void Show();
  void Hide();

 private:
  Child<ScrollView> m_ScrollRect{this, ""};
  Child<Rix::UnitDetail::UnitProfileObject> m_UnitProfileObject{this, ""};
};

/// The two tabs: a unit's skills, and who its character is.
class ArchiveUnitDetailInfoObject : public Component {
 public:
  // None is the state before a page has been opened.
  enum class TabType { None, Commnad, Profile };  // sic

  ArchiveUnitDetailInfoObject();
  void Init();
  void SetCharaData(const Data::PlayerUnit& playerUnit);
  /// Nothing while a page fades.
  void SetTabType(TabType tabType);
  // Neither looks at the fades nor stores the tab; SetTabType does both before it calls this.
  void SwitchTab(TabType tabType);
  void OnCommandTabBtn() { SetTabType(TabType::Commnad); }
  void OnProfileTabBtn() { SetTabType(TabType::Profile); }
  TabType tabType() const { return m_TabType; }

 private:
  void MarkTab(TabType tabType);

  Child<ButtonExtension> m_CommandTabBtn{this, "UnitDetailInfoTabList/CommandTabBtn"};
  Child<Image> m_CommandTabBtnOnImage{this, "UnitDetailInfoTabList/CommandTabBtn/OnImage"};
  Child<Image> m_CommandTabBtnOffImage{this, "UnitDetailInfoTabList/CommandTabBtn/OffImage"};
  Child<ButtonExtension> m_ProfileTabBtn{this, "UnitDetailInfoTabList/ProfileTabBtn"};
  Child<Image> m_ProfileTabBtnOnImage{this, "UnitDetailInfoTabList/ProfileTabBtn/OnImage"};
  Child<Image> m_ProfileTabBtnOffImage{this, "UnitDetailInfoTabList/ProfileTabBtn/OffImage"};
  Child<ArchiveUnitDetailInfoCommandViewer> m_ArchiveUnitDetailInfoCommandViewer{this, "Pages/CommandViewer"};
  Child<ArchiveUnitDetailInfoProfileViewer> m_ArchiveUnitDetailInfoProfileViewer{this, "Pages/ProfileViewer"};
  // What SetTabType compares a new tab with.
  TabType m_TabType = TabType::None;
};

}  // namespace Tessmoor::Rix::Archive::UnitDetail
