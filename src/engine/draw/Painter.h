#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/Math.h"
#include "engine/draw/Texture.h"

namespace Engine {

/// Four bytes, red first; the texture's colour is multiplied by it.
inline uint32_t Pack32(Color c) {
  auto byte = [](float v) { return static_cast<uint32_t>(Clamp01(v) * 255.0f + 0.5f); };
  return byte(c.r) | byte(c.g) << 8 | byte(c.b) << 16 | byte(c.a) << 24;
}

struct Vertex {
  Vec3 position;  // in the space of the present view
  Vec2 uv;        // 0, 0 is the texture's upper left corner
  uint32_t color;
  uint32_t slot;  // filled by the painter
};

/// A picture that can be drawn into and shown.
class RenderTarget;

/// Gathers triangles and draws them in few calls: up to eight textures share one. Order of calls is order on screen.
/// Without a GPU context (tests, content checks) all calls work and nothing is drawn.
class Painter {
 public:
  Painter();
  ~Painter();

  /// A frame of this many pixels begins. `pixelsPerUnit` says how sharp texts have to be.
  void Begin(int width, int height, float pixelsPerUnit);
  void End();
  Vec2 Pixels() const { return m_Pixels; }
  float PixelsPerUnit() const { return m_PixelsPerUnit; }

  /// What follows is drawn through this view (world to clip space).
  void SetView(const Mat4& view);
  const Mat4& View() const { return m_View; }
  void Clear(Color color);
  /// Draws into a target from here on; null is the window. Null `Make` results mean that there is no GPU.
  void SetTarget(RenderTarget* target);

  /// Room for `count` four-sided pieces; the corners go lower left, upper left, upper right, lower right.
  std::span<Vertex> Quads(const std::shared_ptr<Texture>& texture, int count);
  /// Room for `count` corners, three for each triangle.
  std::span<Vertex> Triangles(const std::shared_ptr<Texture>& texture, int count);

  /// Only inside of this rectangle (pixels, y from below); nested ones are cut with each other.
  void PushClip(Rect pixels);
  void PopClip();
  const Rect* Clip() const { return m_Clips.empty() ? nullptr : &m_Clips.back(); }

  /// Draws what is gathered; needed only before foreign GL calls.
  void Flush();
  int DrawCalls() const { return m_DrawCalls; }  // of the present or last frame
  int QuadCount() const { return m_QuadCount; }

 private:
  struct Gpu;
  std::unique_ptr<Gpu> m_Gpu;
  Vec2 m_Pixels;
  float m_PixelsPerUnit = 1;
  Mat4 m_View;
  std::vector<Rect> m_Clips;
  std::vector<Vertex> m_Vertices;
  std::vector<uint32_t> m_Indexes;
  std::vector<std::shared_ptr<Texture>> m_Textures;
  int m_DrawCalls = 0;
  int m_QuadCount = 0;
  uint32_t Slot(const std::shared_ptr<Texture>& texture);
};

}  // namespace Engine
