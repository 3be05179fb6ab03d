#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"
#include "engine/draw/Painter.h"

namespace Engine {

enum class TextAlign : uint8_t {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};
bool Parse(std::string_view text, TextAlign& value);

/// How a text looks. Sizes are layout units.
struct TextStyle {
  std::string font = "Sans";  // "Sans", "Serif", "SansBold", "SerifBold", or a font file of the content folder
  float size = 18;
  Color color;
  TextAlign align = TextAlign::MiddleCenter;
  bool wrap = true;       // else lines run over the edge
  bool cutBelow = false;  // lines that don't fit the height are left out
  float leastSize = 0;    // above 0: shrinks down to this until the text fits
  float lineSpacing = 0.7f;
  bool tags = true;  // <size=N>, <color=...>, <b>; off for names, comments, posts
  float letterSpacing = 0;
  Color outline{0, 0, 0, 0};  // alpha 0: none
  float outlineWidth = 0;
  Color shadow{0, 0, 0, 0};
  Vec2 shadowOffset{1, -1};
  bool gradient = false;  // colour above and below, times `color`
  Color above, below;
  bool operator==(const TextStyle&) const = default;
};

/// A text set into lines. Glyphs come from a shared atlas, so that all texts of a screen take few draw calls.
class TextBlock {
 public:
  /// UTF-8. Does nothing when neither text, style nor box have changed.
  void Set(std::string_view text, const TextStyle& style, Vec2 box);
  /// Draws into a rectangle whose lower left corner is `origin`, in the space of `place`. The tint colours what has no
  /// colour of its own by a tag; its alpha fades all, also outline and shadow.
  void Paint(Painter& painter, const Mat4& place, Vec2 origin, Color tint);

  /// Characters to show, tags not counted; -1 for all.
  void ShowOnly(int characters) { m_Shown = characters; }
  int CharacterCount() const;
  int LineCount() const;
  /// The text without its tags.
  const std::string& Plain() const;
  /// Where the caret stands before character `index` (lower left corner is 0, 0), and its height in `height`.
  Vec2 CaretAt(int index, float& height) const;
  /// The character whose caret is nearest.
  int IndexAt(Vec2 point) const;

  /// The size that the text wants: its width without wrapping, and its height when wrapped at `width` (0: not wrapped).
  static Vec2 Measure(std::string_view text, const TextStyle& style, float width);

 private:
  struct Layout;
  std::shared_ptr<Layout> m_Layout;
  int m_Shown = -1;
};

}  // namespace Engine
