/*
 * Keeps the waiting sign's ring and core moving from its creation on, and fades the sign in afresh
 * whenever it is enabled.
 */
#include "media/LoadingIndicator.h"

#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix {

LoadingIndicator::LoadingIndicator() = default;

void LoadingIndicator::OnCreate() {
  TurnTo(m_Ring, {0, 0, -360}, 9, TurnWay::Full).SetEase(Ease::Linear).SetLoops(-1).SetRealTime();
  FadeTo(*m_Core, 0.45f, 1.1).SetEase(Ease::InOutSine).SetLoops(-1, Loop::Yoyo).SetRealTime();
}

void LoadingIndicator::OnEnable() {
  // Otherwise a fade from the last enabling could raise alpha before the new delay of 0.25 is
  // over.
  m_Appear.Kill();
  m_Group->alpha = 0;
  m_Appear = FadeTo(*m_Group, 1, 0.3).SetDelay(0.25).SetRealTime();
}

}  // namespace Tessmoor::Rix
