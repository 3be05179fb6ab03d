/*
 * Grows a blur after a short delay and removes it at once; both ways first kill the tween they
 * share.
 */
#include "home/HomeBgEffectObject.h"

namespace Tessmoor::Rix::Home {

HomeBgEffectObject::HomeBgEffectObject() = default;

void HomeBgEffectObject::Disable() {
  m_Growth.Kill();
  m_Blur->SetSize(0);
  m_Blur->SetEnabled(false);
}

Task<> HomeBgEffectObject::Enable() {
  co_await Seconds(0.1);
  m_Blur->SetEnabled(true);
  m_Growth.Kill();
  m_Growth = BlurTo(*m_Blur, 1, 0.6);
}

}  // namespace Tessmoor::Rix::Home
