#pragma once
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix {

class ButtonExtension;
namespace Common::UI {
class SkillDisp;
}

namespace Battle {

class BattleUnit;
class CommandBtn;

/// The commands of the acting unit. It only notes what the player has pressed: the flow says what is usable, and acts.
/// What it offers is given; not all of it is used.
class BattleCommandUI : public Component {
 public:
  using Kind = RixDef::Skill::Kind;

  static constexpr float kCommandDetailSpace = 15;
  /// They share one place, in the order in which the flick hint goes through them.
  static constexpr std::array kSecretBtnDispKind = {Kind::ActiveSecret, Kind::Coop};

  BattleCommandUI();
  void OnCreate() override;

  // By the canvas.
  void Show() { SetShown(true); }
  void Hide();
  /// Nothing when the unit has no such skill.
  void SetBtnData(const BattleUnit& activeUnit, Kind kind);
  /// The buttons fan out of the normal attack's.
  Task<> CommandBtnAnimation();

  /// One that isn't enabled is grey and its tap is ignored, but it can be held.
  void SetEnableBtn(Kind kind, bool enable);
  void SetEnableNormalBtn(bool enable) { SetEnableBtn(Kind::ActiveNormal, enable); }
  void SetEnableSpecial1Btn(bool enable) { SetEnableBtn(Kind::ActiveSpecial1, enable); }
  void SetEnableSpecial2Btn(bool enable) { SetEnableBtn(Kind::ActiveSpecial2, enable); }
  void SetEnableSecretBtn(bool enable) { SetEnableBtn(Kind::ActiveSecret, enable); }
  void SetEnableCoopBtn(bool enable) { SetEnableBtn(Kind::Coop, enable); }
  void SetEnableWaitBtn(bool enable);
  void SetUIEnable(bool enable);
  /// One that isn't interactable can't be pressed at all. Those of the shared place keep their colour.
  void SetInteractableBtn(Kind kind, bool interactable);
  void SetInteractableNormalBtn(bool value) { SetInteractableBtn(Kind::ActiveNormal, value); }
  void SetInteractableSpecial1Btn(bool value) { SetInteractableBtn(Kind::ActiveSpecial1, value); }
  void SetInteractableSpecial2Btn(bool value) { SetInteractableBtn(Kind::ActiveSpecial2, value); }
  void SetInteractableSecretBtn(bool value) { SetInteractableBtn(Kind::ActiveSecret, value); }
  void SetInteractableCoopBtn(bool value) { SetInteractableBtn(Kind::Coop, value); }
  void SetUIInteractable(bool interactable);

  // The shared place.
  void SetDispFlickIcon(bool disp);
  void OnFlickIcon();
  /// Nothing for other kinds.
  void SwitchSecretBtn(Kind kind);
  void SwitchSecretChargeEffect(bool visible, bool isStartEffect);

  void OnCommandBtn(Kind kind);
  void OnWaitBtn() { isPushedWaitBtn = true; }
  /// Tells of the skill, left of the held button.
  void OnHoldTapDownCommandBtn(Kind kind, Vec3 slotPos, Vec2 btnSize);
  void OnHoldTapUpCommandBtn();

  // The flow polls and clears them.
  Kind pushedCommandBtn = Kind::None;
  bool isPushedWaitBtn = false;
  bool isPushedTacticsSituationBtn = false;  // asks for the overview of the field

 private:
  struct Command {
    Ref<CommandBtn> button;
    bool isEnableClick = true;
  };
  void SetShown(bool shown);

  Child<Canvas> m_Canvas{this, ""};
  Child<ButtonExtension> m_WaitBtn{this, "Wait"}, m_FlickIcon{this, "FlickIcon"};
  Child<ButtonExtension> m_TacticsSituationBtn{this, "TacticsSituationBtn"};
  Child<CommandBtn> m_NormalBtn{this, "Normal/NormalBtn"};
  Child<CommandBtn> m_Special1Btn{this, "Special1Parent/Special1Btn"};
  Child<CommandBtn> m_Special2Btn{this, "Special2Parent/Special2Btn"};
  Child<CommandBtn> m_SecretBtn{this, "SecretParent/SecretBtn"};
  Child<CommandBtn> m_CoopBtn{this, "CoopParent/CoopBtn"};
  Child<Node> m_CommandDetail{this, "CommandDetail"};
  Child<Common::UI::SkillDisp> m_CommandDetailDisp{this, "CommandDetail/SkillDisp"};
  std::map<Kind, Command> m_CommandBtnTable;
  size_t m_SecretBtnDispIdx = 0;
  std::vector<Tween> m_FanOut;
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
