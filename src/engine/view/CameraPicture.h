#pragma once
#include "engine/ui/Graphic.h"
#include "engine/view/FittedTarget.h"

namespace Engine {

/// An image that shows what cameras draw into it: `camera->SetTarget(m_Picture)`. The picture has the window's size and
/// follows it. It is drawn also while the image is hidden. Cameras that fill it come before the one that shows it.
class CameraPicture : public Graphic {
 public:
  /// What the cameras draw into; null when there is nothing to draw with.
  RenderTarget* Open();
  void Paint(const PaintState& state) override;

 private:
  FittedTarget m_Target;
};

}  // namespace Engine
