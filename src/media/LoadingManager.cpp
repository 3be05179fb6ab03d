/*
 * Shows and hides the loading overlay by fading its canvas group. ShowAsync and HideAsync run
 * their work as tasks of this component; both go through Fade, which keeps m_IsLoadingAnimation
 * and m_AnimationState up to date, while SetShown switches the canvas.
 */
#include "media/LoadingManager.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix {

LoadingManager::LoadingManager() = default;

void LoadingManager::OnCreate() {
  if (BecomeInstance()) Init();
}

void LoadingManager::Init() {
  // Showing and hiding call this too, so it may come before OnCreate; only the first call does the
  // work.
  if (std::exchange(m_IsInit, true) || !m_Canvas) return;
  m_CanvasGroup->alpha = 0;
  SetShown(false);
  m_ErrorModal->Init();
}

CommonErrorModal* LoadingManager::GetErrorModal() {
  if (!m_ErrorModal) m_ErrorModal = &GetNode().GetOrAdd<CommonErrorModal>();
  return m_ErrorModal;
}

// Both run here: a caller that ends on the way would leave a fade without an end.
Task<> LoadingManager::ShowAsync(LoadingParam loadingParam) { co_await Start(ShowOverlay(loadingParam)); }
Task<> LoadingManager::HideAsync() { co_await Start(HideOverlay()); }

Task<> LoadingManager::ShowOverlay(LoadingParam param) {
  Init();
  ++m_Showing;
  // Guards belong to the showing before this call; the raised m_Showing marks them as outdated.
  m_Guards = 0;
  if (m_IsShow) co_return;
  const double start = World::Get().GetClock().realTime;
  SetShown(true);
  m_ImageColor = param.color.WithAlpha(param.alpha);
  m_Image->SetColor(m_ImageColor);
  m_Loading->SetActive(param.alpha > 0);
  co_await Fade(AnimationState::Showing, 1);
  // The fade counts towards the minimum: with minDuration 1 and a fade of 0.18, about 0.82 seconds
  // are left to wait.
  const double left = start + param.minDuration - World::Get().GetClock().realTime;
  if (left > 0) co_await RealSeconds(left);
}

Task<> LoadingManager::HideOverlay() {
  Init();
  ++m_Showing;
  m_Guards = 0;
  if (!m_IsShow) co_return;
  ++m_Hides;
  const Guard over([this] { --m_Hides; });
  // A running fade is let finish first. Another hide may have removed the overlay meanwhile, hence
  // the second look at m_IsShow.
  co_await While([this] { return m_IsLoadingAnimation; });
  if (m_IsShow && co_await Fade(AnimationState::Hiding, 0)) SetShown(false);
}

Task<bool> LoadingManager::Fade(AnimationState state, float alpha) {
  // One that `ResetAnimation` has settled may still be on its way.
  m_Fade.Kill();
  m_AnimationState = state;
  m_IsLoadingAnimation = true;
  const Tween fade = m_Fade = FadeTo(*m_CanvasGroup, alpha, kFadeDuration);
  co_await fade;
  // A newer fade now owns the state, so this one must leave it alone; on false, HideOverlay keeps
  // the canvas on.
  if (m_Fade != fade) co_return false;
  m_IsLoadingAnimation = false;
  m_AnimationState = AnimationState::None;
  co_return true;
}

void LoadingManager::SetShown(bool shown) {
  m_Canvas->SetEnabled(shown);
  if (!shown) m_Loading->SetActive(false);
  m_IsShow = shown;
}

void LoadingManager::SetFadeAlpha(float alpha) {
  // Changes the image's colour, not the group's alpha that the fades use. The next showing that
  // isn't skipped overwrites it.
  m_ImageColor.a = alpha;
  if (m_Image) m_Image->SetColor(m_ImageColor);
}

void LoadingManager::ResetAnimation() {
  m_IsLoadingAnimation = false;
  if (m_AnimationState != AnimationState::None) SetShown(m_AnimationState == AnimationState::Showing);
}

}  // namespace Tessmoor::Rix
