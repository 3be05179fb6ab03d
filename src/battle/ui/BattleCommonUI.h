#pragma once
#include "core/definitions/RixDefBattle.h"

namespace Tessmoor::Rix {

class ButtonExtension;

namespace Battle {

class BattleItemInfoUI;

/// What stays up through the whole battle: the menu, auto and speed buttons, the terrain's effect and the loot.
class BattleCommonUI : public Component {
 public:
  enum class Disp { None, MenuBtn, ItemInfo, FieldEffect, AutoBtn, SpeedUpBtn };
  enum Speed : int32_t { Normal = 1, Double, Triple };  // stored as these numbers
  static constexpr std::array kAlwaysDispBtn = {Disp::MenuBtn, Disp::AutoBtn, Disp::SpeedUpBtn};

  BattleCommonUI();
  void OnCreate() override;

  // By the parts' active flags.
  void Show();
  /// The three buttons stay unless `isAllHide`.
  void Hide(bool isAllHide);
  void SetActiveEach(Disp disp, bool flg);

  void SetEnableDAlwaysDispBtn(bool enabled);  // sic
  void SetInteractableMenuBtn(bool interactable);
  void SetInteractableSpeedUpBtn(bool interactable);
  bool IsMenuButtonActive() const;
  /// A change that is still to come shows what it leads to, grey and blinking.
  void SetDispAutoBtn(RixDef::Battle::AutoPlayKind kind);
  void SwitchSpeedUpBtn(int32_t nowSpeed);

  /// Slides in from the right. `owner` says whose cell it is.
  void ShowFieldEffect(const std::string& text, float delay, const std::string& owner = "");
  void HideFieldEffect() { SetActiveEach(Disp::FieldEffect, false); }

  void ReflectItemInfo(int32_t gil, int32_t mana, int32_t treasure);
  /// By alpha.
  void SetDispItemInfo(bool enabled) { m_ItemInfoAlphaGroup->alpha = enabled ? 1.0f : 0.0f; }

 private:
  Child<ButtonExtension> m_MenuBtn{this, "MenuBtn"}, m_AutoBtn{this, "AutoBtn"}, m_SpeedUpBtn{this, "SpeedUpBtn"};
  // The children of these two hold their pictures: off and on, and one for each speed.
  Child<Image> m_AutoBtnImage{this, "AutoBtn"}, m_SpeedUpImage{this, "SpeedUpBtn"};
  Child<Node> m_FieldEffectObj{this, "FieldEffect"};
  Child<Text> m_FieldEffectText{this, "FieldEffect/Text"}, m_FieldEffectOwner{this, "FieldEffect/Owner"};
  Child<CanvasGroup> m_ItemInfoAlphaGroup{this, "ItemInfo"};
  Child<BattleItemInfoUI> m_BattleItemInfoUI{this, "ItemInfo/Window"};
  std::map<Disp, Ref<Node>> m_dispObjectDic;
  Tween m_AutoBtnTweener, m_FieldEffectAnime;
};

}  // namespace Battle
}  // namespace Tessmoor::Rix
