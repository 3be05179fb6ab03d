#pragma once
#include "core/records/UnitRecords.h"

namespace Engine {
class Animator;
}

namespace Tessmoor::Rix {

class ButtonExtension;

namespace Battle {

/// The button of one skill: a face by what it does, its name, whom it reaches, and how long it has to wait.
class CommandBtn : public Component {
 public:
  using Kind = RixDef::Skill::Kind;
  using Action = std::function<void()>;
  enum class BtnType {
    None = -1,
    Normal,
    Heal,
    Support,
    Patk,
    Matk,
    SpecialHeal,
    SpecialSupport,
    SpecialPatk,
    SpecialMatk
  };
  enum class Target { None, All };

  static constexpr Vec2 kNormalBtnSize = {80, 80}, kCommnadBtnSize = {80, 80};  // sic
  static constexpr float kTouchImgScale = 0.7f;

  CommandBtn();

  void AddListenerClick(Action action);
  void AddListenerHoldTapDown(Action action);
  void AddListenerHoldTapUp(Action action);
  void SetHoldTapTime(float seconds);
  void SetInteractable(bool interactable);
  void SetButtonEnable(bool enable);

  /// Name, target mark and face.
  void ReflectSkill(Kind kind, const Data::ActiveSkill& skill, bool showName);
  void SetBtnType(Kind kind, Data::DamageAttribute::E damageAttribute, RixDef::Skill::Category::Kind category);
  void SetTargetKind(TargetKind targetKind);
  void SetCommandName(bool show, const std::string& name);
  void SetRecastRemain(Kind kind, int32_t remain);
  static bool isShowEnableEffect(Kind kind, int32_t remain);
  void SetAlfa(float alpha) { m_AlphaGroup->alpha = alpha; }  // sic
  /// The face is grey when off.
  void SetOnDisp(bool on);
  void SetSizeForce(Vec2 size);
  /// The glow of a full gauge; with `isStartEffect` a burst comes first.
  void SwitchSecretChargeEffect(bool visible, bool isStartEffect);

 private:
  Task<> PlayCharge();

  Child<ButtonExtension> m_Btn{this, ""};
  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<Node> m_BtnImgTable{this, "ImageResource/BtnImg"};  // faces, named "<anything>_<type number>"
  Child<Image> m_BtnImage{this, "BtnTop"}, m_TouchImg{this, "TouchImg"};
  Child<Animator> m_EnableEffect{this, "EnableEffectBack/btl_SkillButton_effect"};
  Child<Animator> m_SecretStartEffect{this, "EnableEffectFront/btl_secret_gauge_full"};
  Child<Node> m_SecretEnableEffect{this, "EnableEffectFront/btl_secretcharge_commandbtn"};
  Child<Node> m_TargetKind{this, "TargetKind"};
  Child<Node> m_CommandNameObj{this, "CommandName"};
  Child<Text> m_CommandNameText{this, "CommandName/Text"}, m_Recast{this, "RecastRemain"};
  Child<Image> m_RecastBadge{this, "RecastBadge"};
  TaskHandle m_Charge;
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
