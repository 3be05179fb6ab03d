/*
 * Fades a page in or out, where the newest call wins over one still running.
 */
#include "exchange/ExchangePage.h"

#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::Exchange {

ExchangePage::ExchangePage() = default;

void ExchangePage::Close() {
  m_Canvas->SetEnabled(false);
  m_Canvas->takesTaps = false;
  m_CanvasGroup->alpha = 0;
}

Task<bool> ExchangePage::Fade(bool open) {
  const int turn = ++m_Turn;
  const float alpha = open ? 1 : 0;
  m_IsOpen = open;
  m_Canvas->takesTaps = false;
  if (open) m_Canvas->SetEnabled(true);
  m_Fade.Kill();
  if (m_CanvasGroup->alpha != alpha) co_await (m_Fade = FadeTo(*m_CanvasGroup, alpha, 0.2));
  // A newer Fade has raised m_Turn during the wait; the canvas is now its business.
  if (turn != m_Turn) co_return false;
  m_Canvas->takesTaps = open;
  m_Canvas->SetEnabled(open);
  co_return true;
}

}  // namespace Tessmoor::Rix::Exchange
