#pragma once
#include "engine/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

/// A full-screen overlay that lives with the shared header. It counts as open while its canvas is on.
class CommonMenuObject : public Component {
 public:
  static constexpr float kDuration = 0.3f;

  CommonMenuObject();
  void OnCreate() override;
  virtual void Show(bool is_soon);
  virtual void Hide(bool is_soon);
  bool IsShow() const { return m_Canvas->IsEnabled(); }

 private:
  void SetTouch(bool on);

  Child<Canvas> m_Canvas{this, ""};
  Child<CanvasGroup> m_CanvasGroup{this, ""};
  Tween m_Fade;
};

}  // namespace Tessmoor::Rix
