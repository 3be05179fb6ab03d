#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"
#include "engine/Task.h"

namespace Engine {

/// A picture on its way to the screen. It can be made without a window; the pixels go to the GPU when it is first
/// drawn. Whoever shows it holds it.
class Texture {
 public:
  enum class Format { Color, Alpha };

  /// PNG or JPEG. Null, with one log line, when the bytes are damaged or the picture is larger than any of the game's.
  static std::shared_ptr<Texture> FromBytes(std::string_view bytes, std::string name);
  /// The same in the background, for what comes from outside.
  static Task<std::shared_ptr<Texture>> Load(std::string bytes, std::string name);
  /// For files that are known to be as they were made: there at once, and decoded in the background where anything is
  /// painted at all. Drawing it before that has ended has to wait.
  static std::shared_ptr<Texture> FromContent(std::string bytes, std::string name);
  /// `pixels` row by row from the top: four bytes each, or one for `Alpha`.
  static std::shared_ptr<Texture> FromPixels(int width, int height, std::vector<uint8_t> pixels,
                                             Format format = Format::Color);
  /// One white pixel: what plain colours are drawn with.
  static const std::shared_ptr<Texture>& White();
  ~Texture();
  Texture(const Texture&) = delete;

  int Width() const { return m_Width; }
  int Height() const { return m_Height; }
  const std::string& Name() const { return m_Name; }
  /// Begins again at the other edge instead of stretching the last pixel.
  void SetRepeat(bool repeat) { m_Repeat = repeat; }

  /// Replaces a part of a picture that was made of pixels, rows from the top.
  void Update(int x, int y, int width, int height, const uint8_t* pixels);
  /// Drawing it now wouldn't have to wait. To ask also has it decoded.
  bool IsReady() const;
  /// Waits until it is decoded, except for one that comes back from a rest in a window.
  void Open();
  /// Nothing shows through it.
  bool IsOpaque() const { return m_IsOpaque; }
  /// The GPU has it as it is now.
  bool IsUploaded() const;
  /// The GPU's name for it, uploaded when that is due. Only the painter calls this.
  uint32_t Use();

 private:
  friend class RenderTarget;
  Texture() = default;
  struct Decoding;
  size_t PixelSize() const { return m_Format == Format::Alpha ? 1 : 4; }
  std::string m_Name;
  std::shared_ptr<Decoding> m_Decoding;  // of a file: its pixels can come again
  int m_Width = 0, m_Height = 0;
  Format m_Format = Format::Color;
  bool m_Repeat = false, m_Repeats = false;  // wanted, and as the GPU has it
  bool m_Shrinks = false;         // has smaller copies of itself, so that it can be drawn small without flicker
  bool m_IsFixed = false;         // was made of a file: once the GPU has it, its pixels go
  bool m_IsOpaque = false;        // nothing shows through it
  std::vector<uint8_t> m_Pixels;  // else kept, for updates and for a new context
  bool m_Dirty = false;           // this part has to be uploaded again
  int m_DirtyX = 0, m_DirtyY = 0, m_DirtyWidth = 0, m_DirtyHeight = 0;
  uint32_t m_Id = 0, m_Context = 0;
};

/// A part of a texture with a name: a value, which keeps its texture alive.
struct Sprite {
  std::string name;
  std::shared_ptr<Texture> texture;
  Rect rect;  // in pixels, y from the top
  /// Widths that a nine-slice image doesn't stretch: left, bottom, right, top.
  float left = 0, bottom = 0, right = 0, top = 0;
  float scale = 1;  // pixels for each layout unit

  explicit operator bool() const { return texture != nullptr; }
  bool IsReady() const { return !texture || texture->IsReady(); }
  Vec2 Size() const { return {rect.width / scale, rect.height / scale}; }
  bool operator==(const Sprite& o) const { return texture == o.texture && rect == o.rect; }
  /// Texture coordinates of the lower left and the upper right corner.
  Vec2 UvMin() const { return {rect.x / texture->Width(), (rect.y + rect.height) / texture->Height()}; }
  Vec2 UvMax() const { return {(rect.x + rect.width) / texture->Width(), rect.y / texture->Height()}; }
};

}  // namespace Engine
