/*
 * Sets the picture, lock and opacity of one background.
 */
#include "header/quest/BgObject.h"

namespace Tessmoor::Rix::QuestLanding {

BgObject::BgObject() = default;

void BgObject::SetSprite(const Sprite& sprite) {
  m_BgImage->SetSprite(sprite);
  m_BgImage->SetEnabled(bool(sprite));
}

void BgObject::SetLock(bool isDisp, const std::string& text) {
  // A locked picture keeps 23 percent of its light; its alpha stays 1 because fading belongs to
  // the canvas group.
  const float light = isDisp ? 0.23f : 1;
  m_BgImage->SetColor({light, light, light, 1});
  m_Lock->SetActive(isDisp);
  m_LockText->SetText(text);
}

void BgObject::Fade(float alpha, float seconds) {
  // Otherwise a running Hide would pull against a new Show.
  m_Fade.Kill();
  m_Fade = FadeTo(*m_CanvasGroup, alpha, seconds);
}

}  // namespace Tessmoor::Rix::QuestLanding
