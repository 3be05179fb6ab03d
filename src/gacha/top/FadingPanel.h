#pragma once
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::GachaTop {

/// One of the two panels that take turns beside the tabs. Faded out, it takes no taps, whatever its canvas says.
class FadingPanel : public Component {
 public:
  void Show() { m_Canvas->SetEnabled(m_IsShow = true); }
  void Hide() { m_Canvas->SetEnabled(m_IsShow = false); }
  bool IsShow() const { return m_IsShow; }
  Task<> InvisibleAnimation() {
    co_await Fade(0, 0.1);
    Hide();
  }

 protected:
  void MakeInvisible() { Fade(0, 0); }
  Tween FadeIn() { return Fade(1, 0.2); }

 private:
  Tween Fade(float alpha, double seconds) {
    m_Fade.Kill();
    m_CanvasGroup->blocksTaps = alpha > 0;
    return m_Fade = FadeTo(*m_CanvasGroup, alpha, seconds);
  }

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Tween m_Fade;
  bool m_IsShow = false;
};

}  // namespace Tessmoor::Rix::GachaTop
