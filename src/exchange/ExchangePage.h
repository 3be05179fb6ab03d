#pragma once
#include "app/BaseController.h"
#include "engine/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Exchange {

/// A part of the screen that fades in and out, and takes taps only while it is there.
class ExchangePage : public ScreenPart {
 public:
  ExchangePage();
  /// From the start of showing to the start of hiding.
  bool IsOpen() const { return m_IsOpen; }

 protected:
  /// Off at once.
  void Close();
  /// False when another fade has taken its place.
  Task<bool> Fade(bool open);

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};

 private:
  bool m_IsOpen = false;
  int m_Turn = 0;
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix::Exchange
