#pragma once
#include <cstdint>
#include <memory>

#include "engine/draw/Texture.h"

namespace Engine {

/// A picture that can be drawn into and shown: see `Painter::SetTarget`. It keeps what was drawn until it is cleared.
class RenderTarget {
 public:
  /// Empty and transparent. Null when there is no GPU.
  static std::shared_ptr<RenderTarget> Make(int width, int height);
  ~RenderTarget();
  RenderTarget(const RenderTarget&) = delete;

  int Width() const { return m_Picture->Width(); }
  int Height() const { return m_Picture->Height(); }
  /// What was drawn, to be shown like any other picture.
  const std::shared_ptr<Texture>& Picture() const { return m_Picture; }

 private:
  friend class Painter;
  friend class Window;
  RenderTarget() = default;
  std::shared_ptr<Texture> m_Picture;
  uint32_t m_Frame = 0;  // the GPU's framebuffer
  uint32_t m_Context = 0;
};

}  // namespace Engine
