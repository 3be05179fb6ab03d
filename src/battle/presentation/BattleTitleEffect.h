#pragma once

namespace Tessmoor::Rix::Battle {

/// The stage's title and a progress bar, which cover the screen while the battle is loaded.
class BattleTitleEffect : public Component {
 public:
  BattleTitleEffect();
  void Show();
  void Play(const std::string& episodeTitle);
  /// Fades, and switches itself off.
  void Hide();
  void SetMaxLoadingProgress(int32_t max);
  void SetNowLoadingProgress(int32_t now, float time);

 private:
  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_AlphaGroup{this, ""};
  Child<Image> m_TextBase{this, "BattleTitleEffectTextBase"};
  Child<Text> m_Text{this, "BattleTitleEffectText"};
  Child<Node> m_Particle{this, "BattleTitleEffectParticle"};
  Child<Slider> m_Progress{this, "BattleLoadingProgressRoot/BattleLoadingProgress"};
  Child<CanvasGroup> m_ProgressAlphaGroup{this, "BattleLoadingProgressRoot/BattleLoadingProgress"};
  Child<Text> m_DotText{this, "BattleLoadingProgressRoot/BattleLoadingProgress/DotAnimation"};
  Tween m_ProgressTween, m_DotTween;
};

}  // namespace Tessmoor::Rix::Battle
