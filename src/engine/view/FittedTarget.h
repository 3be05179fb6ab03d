#pragma once
#include "engine/draw/Gpu.h"
#include "engine/draw/RenderTarget.h"

namespace Engine {

/// A render target that is made anew when the size or the window has changed.
class FittedTarget {
 public:
  /// Null when there is nothing to draw with.
  RenderTarget* Fit(Vec2 pixels) {
    const int width = static_cast<int>(pixels.x), height = static_cast<int>(pixels.y);
    if (!m_Target || m_Target->Width() != width || m_Target->Height() != height || m_Context != Gpu::Context()) {
      m_Target = RenderTarget::Make(width, height);
      m_Context = Gpu::Context();
    }
    return m_Target.get();
  }
  RenderTarget* Get() const { return m_Context == Gpu::Context() ? m_Target.get() : nullptr; }
  void Forget() { m_Target.reset(); }

 private:
  std::shared_ptr<RenderTarget> m_Target;
  uint32_t m_Context = 0;
};

}  // namespace Engine
