/*
 * Declares the pages behind the three tabs of a unit's details, each a fading sheet whose child
 * nodes are bound by path in the member initialisers. A page that needs more on Init, Show or Hide
 * declares its own version, which also runs InfoViewer's, so callers should hold the page by its
 * own type. The status page alone keeps running state, namely its level-up animation and the task
 * that plays it.
 */
#pragma once
#include "unit/FadingSheet.h"

namespace Engine {
class Animator;
}
namespace Tessmoor::Rix {
class ButtonExtension;
namespace Data {
class PlayerUnit;
}
namespace Common::UI {
class ArmsListNode;
class ResistWindow;
class SkillDispList;
}  // namespace Common::UI
}  // namespace Tessmoor::Rix

namespace Tessmoor::Rix::UnitDetail {

class UnitProfileObject;

/// The page of one tab.
class InfoViewer : public Unit::FadingSheet {
 public:
  void Init();
};

/// Level, experience, stats, resistances and arms.
class UnitDetailInfoStatusViewer : public InfoViewer {
 public:
  // The caption names what the next tap brings.
  static constexpr char kResitBtnOffText[] = "耐性", kResitBtnOnText[] = "ステータス";  // sic
  // Relative to the parent of the level-up button, where the animation hangs.
  static inline const Vec3 m_LvUpAnimationPos{80, -105, 0};

  UnitDetailInfoStatusViewer();
  void Init();
  // The flag governs the stats alone: true counts them over 0.2 s, false sets them at once. Gauge
  // and remaining experience take 0.2 s either way.
  void SetCharaData(const std::string& tUnitId, bool parameterAnimation);
  // Also closes the resistance window, so the page comes back with its stats in view.
  void Hide();
  /// One tick of an injection.
  void InjectionExp(const std::string& tUnitId, bool isLvUp);
  void ResetLvUpBtnScale();
  void DispResistWindow();

 private:
  void CloseResistWindow(bool isFade);
  void ShowArms(const Data::PlayerUnit& unit);
  // Replaces any slide under way and returns the new one, so the caller can add easing, delay or a
  // follow-up.
  Tween MoveGauge(float value, double seconds);
  Task<> PlayLvUpAnimation();

// Adjacent literals join at compile time: STATUS "Lv/NowLv" becomes
// "Viewport/Content/UnitStatus/Lv/NowLv". Both macros are undefined after the members, to keep
// them out of including files.
#define STATUS "Viewport/Content/UnitStatus/"
#define ARMS "Viewport/Content/UnitEquip/EquipArms/"
  Child<ScrollView> m_ScrollRect{this, ""};
  Child<Text> m_NowLvText{this, STATUS "Lv/NowLv"}, m_MaxLvText{this, STATUS "Lv/MaxLv"};
  Child<Slider> m_ExpGauge{this, STATUS "Exp/ExpGauge"};
  Child<Text> m_RemainExpText{this, STATUS "Exp/RemainExp/RemainExpText"};
  Child<ButtonExtension> m_LvUpBtn{this, STATUS "LvUpBtn"};
  // The order counts, since ShowParameters gets the array as a whole: total power first, move
  // last.
  Child<Text> m_ParamterTexts[8] = {// sic, as the paths
                                    {this, STATUS "PrameterTotalPower/PrameterTotalPowerText"},
                                    {this, STATUS "PrameterHp/PrameterHpText"},
                                    {this, STATUS "PrameterPatk/PrameterPatkText"},
                                    {this, STATUS "PrameterPdef/PrameterPdefText"},
                                    {this, STATUS "PrameterMatk/PrameterMatkText"},
                                    {this, STATUS "PrameterMdef/PrameterMdefText"},
                                    {this, STATUS "PrameterAgi/PrameterAgiText"},
                                    {this, STATUS "PrameterMove/PrameterMoveText"}};
  Child<ButtonExtension> m_ViewResistBtn{this, STATUS "ViewResistBtn"};
  Child<Text> m_ViewResistBtnText{this, STATUS "ViewResistBtn/ButtonText"};
  Child<Common::UI::ResistWindow> m_ResistWindow{this, STATUS "ResistWindow"};
  Child<Common::UI::ArmsListNode> m_ArmsWeapon{this, ARMS "ArmsWeapon"}, m_ArmsArmor{this, ARMS "ArmsArmor"},
      m_ArmsAccesary{this, ARMS "ArmsAccesary"};  // sic
#undef STATUS
#undef ARMS
  // Empty until Init creates it.
  Ref<Animator> m_LvUpAnimation;
  // Kept so that a new level-up can stop the run before it.
  TaskHandle m_LvUpTask;
};

/// The unit's skills.
class UnitDetailInfoCommandViewer : public InfoViewer {
 public:
  UnitDetailInfoCommandViewer();
  void SetCharaData(const std::string& tUnitId);

 private:
  Child<Common::UI::SkillDispList> m_SkillDispList{this, "SkillDispList"};
};

/// The character's profile.
class UnitDetailInfoProfileViewer : public InfoViewer {
 public:
  UnitDetailInfoProfileViewer();
  void SetCharaData(const std::string& tUnitId);
  void Show();
  void Hide();
  // Waits one frame, then lays out the scrolled content.
  Task<> ResetScrollLayout();

 private:
  Child<ScrollView> m_ScrollRect{this, ""};
  Child<UnitProfileObject> m_UnitProfileObject{this, ""};
};

}  // namespace Tessmoor::Rix::UnitDetail
