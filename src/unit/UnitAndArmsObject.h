/*
 * Declares the sheet that holds the two lists, their tab buttons and the sell button. UnitManager
 * drives it: Init first, then CreateList, then FromInitToUnitAnimation to bring up the units.
 */
#pragma once
#include "unit/FadingSheet.h"

namespace Tessmoor::Rix {
class ButtonExtension;
namespace Common::UI {
class CommonButton;
}
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::Unit {

class ArmsListObject;
class UnitListObject;

/// The two lists of the unit box, each behind its tab.
class UnitAndArmsObject : public FadingSheet {
 public:
  // Starts at 1, so a zero value is neither tab.
  enum class TabType { Unit = 1, Arms };

  UnitAndArmsObject();
  void Init();
  void CreateList();
  void ReflashList();
  // The caller starts the returned task, which ends with the screen in DisplayUnitList.
  Task<> FromInitToUnitAnimation();
  void InteractableArmsSellBtn(bool interactable);
  // Lets UnitManager reach the list for selling, levelling up and evolving.
  ArmsListObject& ArmsList() const;

 private:
  void SwitchTab(TabType tab);
  Task<> FromUnitToArmsAnimation();
  Task<> FromArmsToUnitAnimation();
  void OnUnitTabBtn();
  void OnArmsTabBtn();
  /// Begins the choice, and then asks whether to sell it.
  void OnArmsSellBtn();
  Task<> WaitForLists() const;

  Child<UnitListObject> m_UnitListObject{this, "ListContainer/UnitListObject"};
  Child<ArmsListObject> m_ArmsListObject{this, "ListContainer/ArmsListObject"};
  Child<ButtonExtension> m_UnitTabBtn{this, "UnitTabBtn"};
  // Of each pair of images, SwitchTab shows one and hides the other.
  Child<Image> m_UnitTabBtnOnImage{this, "UnitTabBtn/OnImage"};
  Child<Image> m_UnitTabBtnOffImage{this, "UnitTabBtn/OffImage"};
  Child<ButtonExtension> m_ArmsTabBtn{this, "ArmsTabBtn"};
  Child<Image> m_ArmsTabBtnOnImage{this, "ArmsTabBtn/OnImage"};
  Child<Image> m_ArmsTabBtnOffImage{this, "ArmsTabBtn/OffImage"};
  Child<Common::UI::CommonButton> m_ArmsSellBtn{this, "ListContainer/ArmsSellBtn"};
};

}  // namespace Tessmoor::Rix::Unit
