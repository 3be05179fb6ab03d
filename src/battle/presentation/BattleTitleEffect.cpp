/*
 * Runs the loading screen with tweens. Show makes it visible, Play fades the title in and starts
 * the dots, the progress setters move the bar, and Hide fades it out.
 */
#include "battle/presentation/BattleTitleEffect.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr float kTitleFadeTime = 0.2f;
constexpr int kDots = 5;

}  // namespace

BattleTitleEffect::BattleTitleEffect() = default;

void BattleTitleEffect::Show() {
  m_Particle->SetActive(true);
  m_AlphaGroup->alpha = 1;
  m_Canvas->SetEnabled(true);
  m_DotText->ShowOnly(0);
  FadeTo(*m_ProgressAlphaGroup, 1, kTitleFadeTime);
}

void BattleTitleEffect::Play(const std::string& episodeTitle) {
  m_DotTween.Kill();
  m_DotTween = Animate(*m_DotText, [](Text&) { return 0; }, &Text::ShowOnly, kDots, 1.5);
  m_DotTween.SetEase(Ease::Linear).SetLoops(-1);
  m_Text->SetText(episodeTitle);
  FadeTo(*m_Text, 1, 0.5).SetDelay(0.3);
  FadeTo(*m_TextBase, 1, 0.5).SetDelay(0.3);
}

void BattleTitleEffect::Hide() {
  m_Particle->SetActive(false);
  FadeTo(*m_ProgressAlphaGroup, 0, kTitleFadeTime);
  // The canvas goes off after the fade, not before, or the fade would not be seen. The dots loop
  // without end and have to be killed.
  FadeTo(*m_AlphaGroup, 0, kTitleFadeTime).OnComplete([this] {
    m_DotTween.Kill();
    m_Canvas->SetEnabled(false);
    SetActive(false);
  });
}

void BattleTitleEffect::SetMaxLoadingProgress(int32_t max) {
  // A slide still running would move the bar away from 0 again.
  m_ProgressTween.Kill();
  m_Progress->most = float(max);
  m_Progress->Set(0);
}

void BattleTitleEffect::SetNowLoadingProgress(int32_t now, float time) {
  // Jumps to the previous goal first: 3 followed by 5 slides from 3 to 5, even if 3 was not yet
  // reached.
  m_ProgressTween.Complete();
  m_ProgressTween = SlideTo(*m_Progress, float(now), time).SetEase(Ease::Linear);
}

}  // namespace Tessmoor::Rix::Battle
