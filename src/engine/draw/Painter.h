#pragma once
#include <array>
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

class RenderTarget;

/// How pictures are changed while they are drawn. Normal ones need none of this.
struct Look {
  enum Kind : uint32_t {
    Plain,
    Glow,  // adds its light to what is behind
    Grey,  // by `amount`, 0 to 1
    Sepia,
    Blur,   // mixes the neighbours at `step` (texture widths and heights)
    Blend,  // the share `amount` of it replaces what is there, transparency included
    Rule,   // a cover in the corners' colour where the picture is darker than `amount`; with step.x 1 where it is
            // lighter
  };
  Kind kind = Plain;
  float amount = 1;
  Vec2 step;
  bool operator==(const Look&) const = default;
};

/// Gathers triangles and draws them in few calls: up to eight textures share one. Order of calls is order on screen.
/// Without a GPU context (tests, content checks) all calls work and nothing is drawn.
class Painter {
 public:
  Painter();
  ~Painter();

  /// A frame of this many pixels begins. `pixelsPerUnit` says how sharp texts have to be.
  void Begin(int width, int height, float pixelsPerUnit);
  void End();
  /// Size of what is drawn into: the window or the present target.
  Vec2 Pixels() const { return m_Pixels; }
  float PixelsPerUnit() const { return m_PixelsPerUnit; }

  /// What follows is drawn through this view (world to clip space).
  void SetView(const Mat4& view);
  const Mat4& View() const { return m_View; }
  /// The whole window or target.
  void Clear(Color color);
  /// Draws into a target from here on, without the clips of the window; null is the window, with its clips again.
  void SetTarget(RenderTarget* target);

  /// For all that follows, until it is set to another.
  void SetLook(const Look& look);
  void SetGlow(bool on) { SetLook({on ? Look::Glow : Look::Plain}); }

  /// Room for `count` four-sided pieces, to be filled before the next call; the corners go lower left, upper left,
  /// upper right, lower right.
  std::span<Vertex> Quads(const std::shared_ptr<Texture>& texture, int count);
  /// One such piece. `uvMin` is the first corner's, `uvMax` the opposite one's.
  void Quad(const std::shared_ptr<Texture>& texture, const std::array<Vec3, 4>& corners, Vec2 uvMin, Vec2 uvMax,
            uint32_t color);
  /// Room for `count` corners, three for each triangle.
  std::span<Vertex> Triangles(const std::shared_ptr<Texture>& texture, int count);

  /// For effects that recolour a whole graphic: what was added since its `Mark`.
  size_t Mark() const { return m_VertexCount; }
  std::span<Vertex> Since(size_t mark) {
    if (mark > m_VertexCount) mark = 0;  // drawn away in between: what is left belongs to the graphic
    return {m_Vertices.data() + mark, m_VertexCount - mark};
  }

  /// Only inside of this rectangle (pixels, y from below); nested ones are cut with each other.
  void PushClip(Rect pixels);
  void PopClip();
  const Rect* Clip() const { return m_Clips.empty() ? nullptr : &m_Clips.back(); }

  /// Draws what is gathered; needed only before foreign GL calls.
  void Flush();
  /// Draws the last frame of an offscreen window, which waits for someone who wants to see it.
  void Finish();
  /// Of the last frame; none when the window shows an equal picture already.
  int DrawCalls() const { return m_DrawCalls; }
  int QuadCount() const { return m_QuadCount; }

 private:
  /// How triangles get to the screen.
  struct Way {
    Mat4 view;
    Rect clip;
    Look look;
    bool IsOpen() const { return clip.width > 0 && clip.height > 0; }
  };
  /// Triangles with the same way and texture, in the order of drawing. No texture: a plain colour.
  struct Run {
    std::shared_ptr<Texture> texture;
    size_t way = 0;
    size_t vertexEnd = 0, indexEnd = 0;
  };
  /// Runs that one call draws.
  struct Call {
    size_t way = 0;
    size_t firstIndex = 0, indexEnd = 0;
    int textureCount = 0;
    bool isOpaque = true;  // nothing shows through it
    Texture* textures[8];
  };
  struct Gpu;

  std::span<Vertex> Add(const std::shared_ptr<Texture>& texture, size_t vertices, size_t indexes);
  void Gather(int mostTextures);
  void Cut(const Rect& clip) const;
  void Draw();
  void Forget();
  void ForgetHidden();
  void ForgetBelow(size_t run, size_t index);
  bool IsOpaque(const Run& run) const;
  bool Covers(const Way& way, const uint32_t* indexes) const;
  bool IsAtRest() const;
  bool IsAtRest(const Run& run) const;
  size_t Fingerprint() const;

  std::unique_ptr<Gpu> m_Gpu;
  Vec2 m_Pixels;
  Vec2 m_WindowPixels;
  float m_PixelsPerUnit = 1;
  Mat4 m_View;
  Look m_Look;
  RenderTarget* m_Target = nullptr;
  std::vector<Rect> m_Clips, m_WindowClips;
  // Both only ever grow: the counts say how much of them is in use.
  std::vector<Vertex> m_Vertices;
  std::vector<uint32_t> m_Indexes;
  size_t m_VertexCount = 0, m_IndexCount = 0;
  std::vector<Way> m_Ways;
  std::vector<Run> m_Runs;
  std::vector<Call> m_Calls;
  std::optional<Color> m_Clear;  // what they are drawn on; else on what is there
  bool m_Turned = true;          // view or clip may have changed since the last piece
  int m_DrawCalls = 0;
  int m_QuadCount = 0;
};

}  // namespace Engine
