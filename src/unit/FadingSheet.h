#pragma once
#include "engine/Component.h"
#include "engine/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix::Unit {

/// A sheet that fades in and out. A new fade takes the place of the one under way.
class FadingSheet : public Component {
 public:
  FadingSheet();
  void Show();
  void Hide();
  bool IsAnimation() const { return m_Fade.IsPlaying(); }

 protected:
  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  double m_ShowSeconds = 0.2;

 private:
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix::Unit
