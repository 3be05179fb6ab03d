#pragma once
#include <functional>

#include "engine/Tween.h"
#include "engine/ui/Graphic.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix {

class SubTutorialSlider;

/// The window of the help slides.
class SubtutorialObject : public Component {
 public:
  SubtutorialObject();
  void Init();
  void Setup(std::vector<Sprite> sprites, std::function<void()> closeEvent);
  /// Without the frame the pictures stand alone, and the close button steps aside while a page turns.
  void Show(bool enableWindowImage);
  void Hide();

  bool IsDisp() const { return m_IsDisp; }        // from the start of showing to the end of hiding
  bool IsShowing() const { return m_IsShowing; }  // still fading in
  bool IsHiding() const { return m_IsHiding; }

 private:
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Child<Image> m_WindowImage{this, "Window"};
  Child<ButtonExtension> m_CloseButton{this, "CloseButton"};
  Child<Image> m_CloseButtonImage{this, "CloseButton"};
  Child<SubTutorialSlider> m_Slider{this, "Slider"};
  bool m_IsDisp = false, m_IsShowing = false, m_IsHiding = false;
  Tween m_Fade, m_Scale;
};

}  // namespace Tessmoor::Rix
