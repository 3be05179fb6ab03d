#include "engine/draw/TextBlock.h"

#include "engine/Parse.h"
#include "engine/draw/Font.h"
#include "engine/draw/LineBreak.h"
#include "engine/draw/Markup.h"

namespace Engine {

bool Parse(std::string_view text, TextAlign& value) {
  static constexpr std::string_view kNames[] = {"UpperLeft",  "UpperCenter",  "UpperRight",
                                                "MiddleLeft", "MiddleCenter", "MiddleRight",
                                                "LowerLeft",  "LowerCenter",  "LowerRight"};
  return ParseName(text, value, kNames);
}

namespace {

/// Endings and particles are written in hiragana: where those stop, the next phrase begins.
bool BeginsPhrase(char32_t before, char32_t after) {
  const auto isHiragana = [](char32_t code) { return code >= U'ぁ' && code <= U'ゖ'; };
  return (IsIn(before, U"、。！？") || (isHiragana(before) && !isHiragana(after))) && MayBreak(before, after);
}

/// The same but for its colours: lines stay as they are.
bool HasSameShape(const TextStyle& a, const TextStyle& b) {
  return a.font == b.font && a.size == b.size && a.align == b.align && a.wrap == b.wrap && a.cutBelow == b.cutBelow &&
         a.leastSize == b.leastSize && a.lineSpacing == b.lineSpacing && a.tags == b.tags &&
         a.letterSpacing == b.letterSpacing;
}

}  // namespace

struct TextBlock::Layout {
  struct Sign : Letter {
    Font::Glyph glyph;  // no font for those that have no shape
    float ems = 0;      // the size, as a part of the text's
    float x = 0;        // of the pen, from the left of the rectangle
  };
  struct Line {
    int first = 0, end = 0;  // without the sign that breaks the line
    float width = 0;
    float above = 0, below = 0;  // around the baseline
    float x = 0, baseline = 0;
  };

  // What was asked for.
  std::string text;
  TextStyle style;
  Vec2 box;

  std::string plain;
  std::vector<Sign> signs;
  std::vector<Line> lines;
  float size = 0;                              // what the style's size shrank to
  bool torn = false;                           // a word had to be broken within
  std::vector<std::pair<int, Sign>> replaced;  // by "…"

  void Read(std::string_view from) {
    replaced.clear();
    static thread_local std::vector<Letter> letters;
    text = from;
    ReadMarkup(text, style.tags, letters, plain);
    Font& font = Font::Get(style.font);
    signs.resize(letters.size());
    for (size_t i = 0; i < letters.size(); ++i) {
      Sign& sign = signs[i];
      static_cast<Letter&>(sign) = letters[i];
      sign.ems = sign.size > 0 ? sign.size / std::max(style.size, 0.01f) : 1;
      if (IsSilent(sign.code) && sign.code != '\t') {
        sign.glyph = {};
        continue;
      }
      sign.glyph = (sign.bold ? font.Bold() : font).Find(sign.code == '\t' ? U' ' : sign.code);
      if (sign.code == '\t') sign.glyph.advance *= 4;
    }
  }

  float Advance(const Sign& sign) const { return sign.glyph.font ? sign.glyph.advance * sign.ems * size : 0; }
  float Spacing(const Sign& sign) const {
    return sign.glyph.font ? style.letterSpacing * size / std::max(style.size, 0.01f) : 0;
  }

  /// Splits into lines at this size, and measures them.
  void Break(float atSize, float width, bool byPhrases = false) {
    size = atSize;
    torn = false;
    lines.clear();
    const int count = static_cast<int>(signs.size());
    int first = 0;
    float x = 0;
    for (int i = 0; i < count; ++i) {
      if (signs[i].code == '\n') {
        Close(first, i, false);
        first = i + 1;
        x = 0;
        continue;
      }
      const float advance = Advance(signs[i]);
      if (style.wrap && width > 0 && i > first && x + advance > width + 0.01f && advance > 0 &&
          !IsSpace(signs[i].code)) {
        int at = i;
        while (byPhrases && at > first && !BeginsPhrase(signs[at - 1].code, signs[at].code)) --at;
        if (at == first) at = i;
        while (at > first && !MayBreak(signs[at - 1].code, signs[at].code)) --at;
        if (at == first) {
          at = i;
          torn = torn || !IsWide(signs[i].code);
        }
        Close(first, at, true);
        first = i = at;
        x = 0;
      }
      x += Advance(signs[i]) + Spacing(signs[i]);
    }
    Close(first, count, false);
  }

  void Close(int first, int end, bool wrapped) {
    Line line{first, end};
    Font& font = Font::Get(style.font);
    int last = end;
    // Blanks at a break hang over the edge.
    while (wrapped && last > first && IsSpace(signs[last - 1].code)) --last;
    float most = 0;
    for (int i = first; i < end; ++i) {
      if (i < last) line.width += Advance(signs[i]) + (i + 1 < last ? Spacing(signs[i]) : 0);
      most = std::max(most, signs[i].ems);
    }
    if (first == end) most = first > 0 && first <= static_cast<int>(signs.size()) ? signs[first - 1].ems : 1;
    line.above = font.Above() * most * size;
    line.below = font.Below() * most * size;
    lines.push_back(line);
  }

  /// Callers count in a font whose lines are taller than ours: 0.7 is the usual distance.
  static constexpr float kLineHeight = 1.4f;
  float Step(size_t line) const {
    return (lines[line - 1].below + lines[line].above) * style.lineSpacing * kLineHeight;
  }
  float Height() const {
    float height = lines.front().above + lines.back().below;
    for (size_t i = 1; i < lines.size(); ++i) height += Step(i);
    return height;
  }
  float Width() const {
    float width = 0;
    for (const Line& line : lines) width = std::max(width, line.width);
    return width;
  }
  /// Without the air above the first and below the last line: that may run over the edge.
  float InkHeight() const {
    const Font& font = Font::Get(style.font);
    return Height() - std::max(0.0f, font.Above() + font.Below() - 1) * size;
  }

  bool Fits() const { return !torn && Width() <= box.x + 0.01f && InkHeight() <= box.y + 0.01f; }

  /// A paragraph doesn't end in a line of one or two signs: its lines end with a phrase if that takes no more of them.
  /// Those of a centred one are made about equally long as well.
  void EvenOut() {
    const auto isStray = [this](const Line& line) {
      return line.first > 0 && signs[line.first - 1].code != '\n' && line.end - line.first <= 2;
    };
    if (torn || std::ranges::none_of(lines, isStray)) return;
    const size_t count = lines.size();
    Break(size, box.x, true);
    const bool byPhrases = lines.size() == count;
    if (static_cast<int>(style.align) % 3 != 1) {
      if (!byPhrases) Break(size, box.x);
      return;
    }
    float tooNarrow = box.x / 2, enough = box.x;
    while (enough - tooNarrow > 1) {
      const float width = (tooNarrow + enough) / 2;
      Break(size, width, byPhrases);
      (lines.size() == count && !torn ? enough : tooNarrow) = width;
    }
    Break(size, enough, byPhrases);
  }

  /// A line that is too long even in the least size ends in "…".
  void Shorten(Line& line) {
    if (box.x <= 0 || line.width <= box.x + 0.01f) return;
    Sign dots = signs[line.first];
    dots.code = U'…';
    dots.glyph = (dots.bold ? Font::Get(style.font).Bold() : Font::Get(style.font)).Find(dots.code);
    line.width = Advance(dots);
    int end = line.first;
    for (; end + 1 < line.end; ++end) {
      const float next = Advance(signs[end]) + Spacing(signs[end]);
      if (line.width + next > box.x + 0.01f) break;
      line.width += next;
    }
    replaced.emplace_back(end, std::exchange(signs[end], dots));
    line.end = end + 1;
  }

  void Arrange() {
    for (auto& [at, sign] : std::exchange(replaced, {})) signs[at] = sign;
    Break(style.size, box.x);
    if (style.leastSize > 0 && style.leastSize < style.size && !Fits()) {
      // Half units: the largest that fits.
      int low = static_cast<int>(std::ceil(style.leastSize * 2)),
          high = static_cast<int>(std::ceil(style.size * 2)) - 1;
      while (low < high) {
        const int middle = (low + high + 1) / 2;
        Break(static_cast<float>(middle) / 2, box.x);
        if (Fits())
          low = middle;
        else
          high = middle - 1;
      }
      Break(std::max(style.leastSize, static_cast<float>(low) / 2), box.x);
      if (!style.wrap) std::ranges::for_each(lines, [this](Line& line) { Shorten(line); });
    }
    EvenOut();
    if (style.cutBelow) {
      while (lines.size() > 1 && InkHeight() > box.y + 0.01f) lines.pop_back();
    }
    const int align = static_cast<int>(style.align);
    float top = box.y - (box.y - Height()) * static_cast<float>(align / 3) / 2;
    for (size_t i = 0; i < lines.size(); ++i) {
      Line& line = lines[i];
      line.baseline = i == 0 ? top - line.above : lines[i - 1].baseline - Step(i);
      line.x = (box.x - line.width) * static_cast<float>(align % 3) / 2;
      float x = line.x;
      for (int s = line.first; s < line.end; ++s) {
        signs[s].x = x;
        x += Advance(signs[s]) + Spacing(signs[s]);
      }
    }
  }

  // The picture of it: pixels from the rectangle's lower left corner.

  struct Quad {
    Vec2 min, max, uvMin, uvMax;
    uint32_t below = 0, above = 0;  // colours
    int sign = 0;
    bool tinted = false;  // else only fades with the tint
  };
  /// Quads from the same page of glyphs.
  struct Run {
    std::shared_ptr<Glyphs::Page> page;
    int first = 0, end = 0;
  };
  std::vector<Quad> quads;
  std::vector<Run> runs;
  float pixelsPerUnit = 0;  // what the painter said
  float scale = 0;          // pixels for each unit of the glyphs that were made
  float seenScale = 0;      // and of those in the last frame's view
  bool isDrawn = false;

  /// The corners as they were last painted. While nothing moves they are only copied.
  std::vector<Vertex> corners;
  struct Spot {
    Mat4 place;
    Vec2 origin;
    Color tint;
  } spot;
  bool hasCorners = false;

  void AddQuads(float outline, Vec2 shift, const Color* color) {
    const size_t begin = quads.size();
    std::vector<std::shared_ptr<Glyphs::Page>> pages;
    const Font& font = Font::Get(style.font);
    const float top = (lines.front().baseline + (font.Middle() + 0.5f) * size) * scale;
    const float bottom = (lines.back().baseline + (font.Middle() - 0.5f) * size) * scale;
    auto shade = [&](const Color& own, float y) {
      return Pack32(style.gradient ? own * Lerp(style.below, style.above, Clamp01((y - bottom) / (top - bottom)))
                                   : own);
    };
    for (const Line& line : lines) {
      // Lines begin on a whole pixel, and so do most Japanese signs then.
      const float start = std::round(line.x * scale), baseline = std::round(line.baseline * scale);
      for (int i = line.first; i < line.end; ++i) {
        const Sign& sign = signs[i];
        if (!sign.glyph.font || IsSpace(sign.code)) continue;
        const float pixels = sign.ems * size * scale, stretch = std::max(1.0f, pixels / Glyphs::kMostPixels);
        const float x = start + (sign.x - line.x) * scale;
        const int steps = static_cast<int>(std::floor(x * Glyphs::kSteps + 0.5f));
        const int step = stretch > 1 ? 0 : (steps % Glyphs::kSteps + Glyphs::kSteps) % Glyphs::kSteps;
        const Glyphs::Bitmap& bitmap = Glyphs::Get(sign.glyph, pixels, step, outline * scale / stretch);
        if (!bitmap.page) continue;
        Quad quad;
        const Vec2 pen{stretch > 1 ? x : static_cast<float>((steps - step) / Glyphs::kSteps), baseline};
        const Vec2 extent{static_cast<float>(bitmap.width), static_cast<float>(bitmap.height)};
        const Vec2 corner{static_cast<float>(bitmap.left), static_cast<float>(bitmap.top)};
        quad.min = pen + shift * scale + Vec2{corner.x, corner.y - extent.y} * stretch;
        quad.max = quad.min + extent * stretch;
        const Vec2 at{static_cast<float>(bitmap.x), static_cast<float>(bitmap.y)};
        quad.uvMin = Vec2{at.x, at.y + extent.y} / static_cast<float>(Glyphs::kPageSize);
        quad.uvMax = Vec2{at.x + extent.x, at.y} / static_cast<float>(Glyphs::kPageSize);
        quad.sign = i;
        if (color) {
          quad.below = quad.above = Pack32(*color);
        } else {
          const Color own = sign.colored ? sign.color.WithAlpha(sign.color.a * style.color.a) : style.color;
          quad.tinted = !sign.colored;
          quad.below = shade(own, quad.min.y);
          quad.above = shade(own, quad.max.y);
        }
        quads.push_back(quad);
        pages.push_back(bitmap.page);
      }
    }
    // Nearly always all are on one page.
    for (size_t i = begin; i < quads.size();) {
      const std::shared_ptr<Glyphs::Page> page = pages[i - begin];
      Run run{page, static_cast<int>(i)};
      for (size_t next = i; next < quads.size(); ++next) {
        if (pages[next - begin] != page) continue;
        std::rotate(quads.begin() + i, quads.begin() + next, quads.begin() + next + 1);
        std::rotate(pages.begin() + (i - begin), pages.begin() + (next - begin), pages.begin() + (next - begin) + 1);
        ++i;
      }
      run.end = static_cast<int>(i);
      runs.push_back(std::move(run));
    }
  }

  void Draw(float atScale) {
    scale = atScale;
    quads.clear();
    runs.clear();
    const float outline = style.outline.a > 0 ? style.outlineWidth : 0;
    if (style.shadow.a > 0) AddQuads(outline, style.shadowOffset, &style.shadow);
    if (outline > 0) AddQuads(outline, {}, &style.outline);
    AddQuads(0, {}, nullptr);
    isDrawn = true;
    hasCorners = false;
  }

  void PlaceCorners(const Spot& at) {
    corners.resize(quads.size() * 4);
    const Vec3 base = at.place.Point(Vec3(at.origin));
    const Vec3 right = at.place.Direction({1 / scale, 0}), up = at.place.Direction({0, 1 / scale});
    Vertex* corner = corners.data();
    for (const Quad& quad : quads) {
      const uint32_t below = Tint(quad.below, at.tint, quad.tinted), above = Tint(quad.above, at.tint, quad.tinted);
      const Vec3 left = base + right * quad.min.x, end = base + right * quad.max.x;
      const Vec3 low = up * quad.min.y, high = up * quad.max.y;
      *corner++ = {left + low, quad.uvMin, below, 0};
      *corner++ = {left + high, {quad.uvMin.x, quad.uvMax.y}, above, 0};
      *corner++ = {end + high, quad.uvMax, above, 0};
      *corner++ = {end + low, {quad.uvMax.x, quad.uvMin.y}, below, 0};
    }
    spot = at;
    hasCorners = true;
  }

  static uint32_t Tint(uint32_t color, Color tint, bool whole) {
    if (tint == Color::White()) return color;
    auto channel = [&](int shift, float factor) {
      return static_cast<uint32_t>(static_cast<float>(color >> shift & 0xFF) * Clamp01(factor) + 0.5f) << shift;
    };
    const uint32_t alpha = channel(24, tint.a);
    return whole ? channel(0, tint.r) | channel(8, tint.g) | channel(16, tint.b) | alpha : (color & 0xFFFFFF) | alpha;
  }
};

void TextBlock::Set(std::string_view text, const TextStyle& style, Vec2 box) {
  if (m_Layout && m_Layout->box == box && m_Layout->text == text && m_Layout->style == style) return;
  // A copy of the block goes on with the old one.
  if (!m_Layout || m_Layout.use_count() > 1) m_Layout = std::make_shared<Layout>();
  Layout& layout = *m_Layout;
  const bool sameShape = !layout.lines.empty() && HasSameShape(layout.style, style);
  const bool sameText = sameShape && layout.text == text, sameBox = layout.box == box;
  layout.style = style;
  layout.box = box;
  if (!sameText) layout.Read(text);
  if (!sameText || !sameBox) layout.Arrange();
  layout.isDrawn = false;
}

void TextBlock::Paint(Painter& painter, const Mat4& place, Vec2 origin, Color tint) {
  if (!m_Layout || m_Layout->signs.empty() || m_Layout->size <= 0) return;
  Layout& layout = *m_Layout;

  // How large a unit is on the screen. While that changes the present glyphs are stretched, then they are made anew.
  const Mat4 view = painter.View() * place;
  const Vec2 half = painter.Pixels() / 2;
  const Vec2 right{view.m[0][0] * half.x, view.m[1][0] * half.y}, up{view.m[0][1] * half.x, view.m[1][1] * half.y};
  const bool flat = view.m[3][0] == 0 && view.m[3][1] == 0 && view.m[3][2] == 0 && view.m[3][3] == 1;
  auto isNear = [](float a, float b) { return std::fabs(a - b) <= 0.002f * b; };
  float scale = layout.scale;
  const float seen = flat ? up.Length() : painter.PixelsPerUnit();
  if (layout.pixelsPerUnit != painter.PixelsPerUnit()) {
    layout.pixelsPerUnit = scale = painter.PixelsPerUnit();
  } else if (seen == layout.seenScale && !isNear(seen, scale)) {
    scale = std::clamp(seen, layout.pixelsPerUnit / 4, layout.pixelsPerUnit * 4);
  }
  layout.seenScale = seen;
  const bool lost =
      std::any_of(layout.runs.begin(), layout.runs.end(), [](const auto& run) { return !run.page->texture; });
  if (!layout.isDrawn || lost || scale != layout.scale) layout.Draw(scale);

  if (flat && right.y == 0 && up.x == 0 && isNear(right.x, scale) && isNear(up.y, scale)) {
    // Upright and at its true size: put on whole pixels, it is as sharp as can be.
    const Vec3 clip = view.Point(Vec3(origin));
    const Vec2 pixel = (clip.XY() + Vec2{1, 1}) * half;
    origin += Vec2{std::round(pixel.x) - pixel.x, std::round(pixel.y) - pixel.y} / scale;
  }
  const Layout::Spot spot{place, origin, tint};
  if (!layout.hasCorners || std::memcmp(&spot, &layout.spot, sizeof spot) != 0) layout.PlaceCorners(spot);

  for (const Layout::Run& run : layout.runs) {
    int end = run.end;
    if (m_Shown >= 0) {
      const auto isShown = [&](const Layout::Quad& quad) { return quad.sign < m_Shown; };
      end = static_cast<int>(
          std::partition_point(layout.quads.begin() + run.first, layout.quads.begin() + run.end, isShown) -
          layout.quads.begin());
    }
    Glyphs::Saw(*run.page);
    const std::span<Vertex> room = painter.Quads(run.page->texture, end - run.first);
    std::copy_n(layout.corners.begin() + run.first * 4, room.size(), room.begin());
  }
}

int TextBlock::CharacterCount() const { return m_Layout ? static_cast<int>(m_Layout->signs.size()) : 0; }
int TextBlock::LineCount() const { return m_Layout ? static_cast<int>(m_Layout->lines.size()) : 0; }

const std::string& TextBlock::Plain() const {
  static const std::string none;
  return m_Layout ? m_Layout->plain : none;
}

Vec2 TextBlock::CaretAt(int index, float& height) const {
  height = 0;
  if (!m_Layout || m_Layout->lines.empty()) return {};
  const Layout& layout = *m_Layout;
  index = std::clamp(index, 0, CharacterCount());
  const auto after =
      std::find_if(layout.lines.begin() + 1, layout.lines.end(), [&](const auto& l) { return l.first > index; });
  const Layout::Line& line = *(after - 1);
  float x = line.x;
  if (index < line.end) {
    x = layout.signs[index].x;
  } else if (line.end > line.first) {
    const Layout::Sign& last = layout.signs[line.end - 1];
    x = last.x + layout.Advance(last) + layout.Spacing(last);
  }
  // A little higher than the signs, and less than the line.
  height = (line.above + line.below) * 0.85f;
  return {x, line.baseline + (line.above - line.below - height) / 2};
}

int TextBlock::IndexAt(Vec2 point) const {
  if (!m_Layout || m_Layout->lines.empty()) return 0;
  const Layout& layout = *m_Layout;
  const Layout::Line* line = &layout.lines.front();
  for (const Layout::Line& next : layout.lines) {
    if (point.y < line->baseline - line->below) line = &next;
  }
  for (int i = line->first; i < line->end; ++i) {
    if (point.x < layout.signs[i].x + layout.Advance(layout.signs[i]) / 2) return i;
  }
  // Behind a wrapped line's last sign the caret would stand on the next line.
  const bool wrapped = line != &layout.lines.back() && (line + 1)->first == line->end;
  return wrapped ? line->end - 1 : line->end;
}

Vec2 TextBlock::Measure(std::string_view text, const TextStyle& style, float width) {
  static Layout layout;
  if (layout.text != text || layout.lines.empty() || !HasSameShape(layout.style, style)) {
    layout.style = style;
    layout.Read(text);
  }
  layout.Break(style.size, 0);
  const float wanted = layout.Width();
  if (width > 0 && width < wanted) layout.Break(style.size, width);
  return {wanted, layout.Height()};
}

}  // namespace Engine
