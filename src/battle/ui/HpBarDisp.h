#pragma once
#include "battle/model/BattleTypes.h"

namespace Tessmoor::Rix::Battle {

/// A unit's HP as a bar, over the unit and in panels. A loss leaves a red trail that shrinks; a gain shows at once, and
/// the bar grows into it.
class HpBarDisp : public Component {
 public:
  enum class ImgType { Default, UnitDetail };
  static constexpr int kCurrentHpFontSize = 18, kHpFontSize = 14;

  HpBarDisp();
  /// Once, before anything else.
  void Init(ImgType imgType, bool textVisible, bool bossFrameVisible);

  /// By alpha: it hides at once and fades in.
  void SetVisible(bool visible);
  /// What `SetVisible` was told last.
  bool IsShown() const { return m_IsShown; }
  /// The node's own switch, whatever `SetVisible` was told.
  bool GetVisible() const { return GetNode().IsActiveSelf(); }
  /// It still shows a loss or a gain.
  bool IsMoving() const { return m_BarTween.IsPlaying(); }
  void SetScale(Vec3 scale) { GetNode().SetScale(scale); }
  /// Of the bar and, where it is shown, the text above it.
  void SetSize(Vec2 size);
  void SetBossFrameActive(bool active);

  /// With a duration of 0 it jumps there, unless it is on its way there already.
  void ReflectHpBar(UnitType unitType, int32_t currentHp, int32_t hp, float duration, float delay);
  /// The HP at once, and the part that a command is expected to take or give.
  void ReflectEstimateHp(UnitType unitType, int32_t currentHp, int32_t hp, int32_t estimateCurrentHp);
  void QuitEstimateHp(UnitType unitType, int32_t currentHp, int32_t hp);

 private:
  void changeImg();
  /// The width that this many HP have.
  float WidthOf(int32_t value) const;
  Tween rectAnimation(Image& bar, int32_t value, float duration = 0, float delay = 0);
  Tween textAnimation(int32_t start, float duration, float delay);
  void reflectHpText(int32_t currentHp);

  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<Node> m_BarTop{this, "BarTop"}, m_TextTop{this, "TextTop"}, m_ImageStore{this, "ImageStore"};
  Child<Image> m_BaseImg{this, "BarTop/Base"};
  Child<Image> m_FrameImg{this, "BarTop/Frame"}, m_BossFrameImg{this, "BarTop/BossFrame"};
  Child<Image> m_MainBar{this, "BarTop/Bar/Main"};
  Child<Image> m_DamageBar{this, "BarTop/Bar/Damage"}, m_DamageEstimate{this, "BarTop/Bar/DamageEstimate"};
  Child<Image> m_HealBar{this, "BarTop/Bar/Heal"}, m_HealEstimate{this, "BarTop/Bar/HealEstimate"};
  Child<Text> m_ValueTxt{this, "TextTop/Value"};

  ImgType m_ImgType = ImgType::Default;
  Vec2 m_BarTopBaseSize, m_TextTopBaseSize;  // as the template has them
  bool m_BossFrameVisible = false, m_IsShown = true;
  int32_t m_CurrentHp = 0, m_Hp = 0;  // shown last
  Tween m_CanvasFade, m_BarTween, m_TextTween;
};

}  // namespace Tessmoor::Rix::Battle
