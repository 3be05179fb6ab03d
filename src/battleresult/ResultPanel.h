#pragma once
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::BattleResult {

/// What the full-screen panels share: an area that takes the tap, a prompt that asks for it, and the way they leave.
class ResultPanel : public Component {
 public:
  ResultPanel();

  void Init();
  /// Hides the prompt.
  void Setup();
  void ShowTouchScreen();
  void ResetIsTouched() { isTouched = false; }
  /// Shows the prompt, and takes taps until one has come.
  Task<> WaitForTap();
  Task<> HideTransitionAnimation();

  bool isTouched = false;
  bool enableTouche = false;  // sic

 protected:
  /// Nothing but these and the tap area takes taps.
  void TakeTapsOnly(std::vector<ButtonExtension*> buttons);

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};

 private:
  Child<Image> m_TouchScreen{this, "TouchScreen"};
  Child<ButtonExtension> m_TouchEvent{this, "TouchEvent"};
};

/// An inactive copy of one of the screen's effects.
Node& AddEffect(const std::string& effect, const std::string& name, Node& parent);

/// What both level-ups share: they fade in and out over the dimmed screen. The dimmer is the parent's image.
class LevelUpPanel : public Component {
 public:
  static constexpr float kShowDuration = 0.18f, kHideDuration = 0.1f;

  LevelUpPanel();
  void Init();

 protected:
  void FadeIn(std::function<void()> onShown);
  Tween FadeOut();

  Child<Node> m_TitleEffect{this, "TitleEffect"};

 private:
  void SetVisible(bool isVisible);

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Ref<Image> m_OverlayImage;
  Tween m_Dimming, m_Fading;
};

}  // namespace Tessmoor::Rix::BattleResult
