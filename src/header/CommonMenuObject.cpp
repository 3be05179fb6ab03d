#include "header/CommonMenuObject.h"

#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix {

CommonMenuObject::CommonMenuObject() = default;

void CommonMenuObject::OnCreate() { CommonMenuObject::Hide(true); }

void CommonMenuObject::SetTouch(bool on) {
  for (Canvas* canvas : GetNode().GetAllBelow<Canvas>(true)) canvas->takesTaps = on;
}

void CommonMenuObject::Show(bool is_soon) {
  // A fade that still runs belongs to the opposite wish; this one goes on from what it has reached.
  m_Fade.Kill();
  SetTouch(true);
  if (!IsShow()) m_CanvasGroup->alpha = 0;
  m_Canvas->SetEnabled(true);
  if (is_soon) {
    m_CanvasGroup->alpha = 1;
  } else {
    m_Fade = FadeTo(*m_CanvasGroup, 1, kDuration);
  }
}

void CommonMenuObject::Hide(bool is_soon) {
  m_Fade.Kill();
  SetTouch(false);
  if (is_soon || !IsShow()) {
    m_Canvas->SetEnabled(false);
    m_CanvasGroup->alpha = 0;
  } else {
    m_Fade = FadeTo(*m_CanvasGroup, 0, kDuration).OnComplete([this] { m_Canvas->SetEnabled(false); });
  }
}

}  // namespace Tessmoor::Rix
