#include "engine/draw/RenderTarget.h"

#include <epoxy/gl.h>

#include "engine/draw/Gpu.h"

namespace Engine {

std::shared_ptr<RenderTarget> RenderTarget::Make(int width, int height) {
  if (!Gpu::Context() || width <= 0 || height <= 0) return nullptr;
  std::shared_ptr<RenderTarget> target(new RenderTarget);
  target->m_Context = Gpu::Context();
  // Uploaded once, so that it begins empty; from then on only the GPU knows its pixels.
  target->m_Picture = Texture::FromPixels(width, height, {});
  const uint32_t id = target->m_Picture->Use();
  target->m_Picture->m_Pixels = std::vector<uint8_t>();
  int before = 0;
  glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
  glGenFramebuffers(1, &target->m_Frame);
  glBindFramebuffer(GL_FRAMEBUFFER, target->m_Frame);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, id, 0);
  const bool whole = glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
  glBindFramebuffer(GL_FRAMEBUFFER, static_cast<uint32_t>(before));
  return whole ? target : nullptr;
}

RenderTarget::~RenderTarget() {
  if (m_Frame && m_Context == Gpu::Context()) glDeleteFramebuffers(1, &m_Frame);
}

}  // namespace Engine
