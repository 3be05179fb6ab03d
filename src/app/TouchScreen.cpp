/*
 * Starts the image transparent, then fades it in and out without end.
 */
#include "app/TouchScreen.h"

#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::Common {

void TouchScreen::OnCreate() {
  m_Image->SetColor(Color::White().WithAlpha(0));
  FadeTo(*m_Image, 1, 0.6).SetLoops(-1, Loop::Yoyo);
}

}  // namespace Tessmoor::Rix::Common
