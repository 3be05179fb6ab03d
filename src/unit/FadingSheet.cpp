/*
 * Fades a sheet in or out by the alpha of its canvas group. Both directions share one tween.
 */
#include "unit/FadingSheet.h"

#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::Unit {

FadingSheet::FadingSheet() = default;

void FadingSheet::Show() {
  // Without this, a Hide under way would still finish and switch the canvas off.
  m_Fade.Kill();
  m_Canvas->SetEnabled(true);
  m_CanvasGroup->alpha = 0;
  m_Fade = FadeTo(*m_CanvasGroup, 1, m_ShowSeconds);
}

void FadingSheet::Hide() {
  m_Fade.Kill();
  m_Fade = FadeTo(*m_CanvasGroup, 0, 0.2).OnComplete([this] {
    m_Canvas->SetEnabled(false);
    // Alpha is put back once the canvas no longer draws.
    m_CanvasGroup->alpha = 1;
  });
}

}  // namespace Tessmoor::Rix::Unit
