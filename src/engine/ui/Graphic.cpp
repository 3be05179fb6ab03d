/*
 * Paints images, raw textures and text within a node's rectangle, and passes alpha, clipping and
 * taps down the tree. Each `Paint` first takes its colour from `Shown`, which multiplies in the
 * tint and the alpha gathered from the groups above, and leaves early when nothing would be seen.
 * An image then makes a `Cut` of area, texture part and colour and hands it to the function for
 * its form. A mask pushes its clip in `Enter` and pops it in `Leave`, around what lies below.
 */
#include "engine/ui/Graphic.h"

#include "engine/Parse.h"
#include "engine/Resources.h"

namespace Engine {

void PaintQuad(const PaintState& state, const std::shared_ptr<Texture>& texture, Rect area, Vec2 uvMin, Vec2 uvMax,
               uint32_t color) {
  const float right = area.x + area.width, top = area.y + area.height;
  const Mat4& m = state.place;
  state.painter.Quad(
      texture, {m.Point({area.x, area.y}), m.Point({area.x, top}), m.Point({right, top}), m.Point({right, area.y})},
      uvMin, uvMax, color);
}

void PushClip(const PaintState& state, Rect area) {
  Painter& painter = state.painter;
  painter.PushClip(PixelBox(painter.View() * state.place, area.Corners(), painter.Pixels()));
}

bool ParseValue(std::string_view text, Sprite& value, Component&) {
  value = Resources::FindSprite(std::string(text));
  return static_cast<bool>(value);
}

bool Parse(std::string_view text, Image::Form& value) {
  static constexpr std::string_view kNames[] = {"simple", "sliced", "filled", "tiled"};
  return ParseName(text, value, kNames);
}
bool Parse(std::string_view text, Image::Fill& value) {
  static constexpr std::string_view kNames[] = {"left", "right", "bottom", "top", "pie"};
  return ParseName(text, value, kNames);
}

void Image::SetSprite(const Sprite& s) {
  sprite = s;
  // Tells an image set to nothing, which stays unseen, from one that never had a picture, which is
  // painted as plain colour.
  m_Emptied = !s;
}

void Image::SetNativeSize() {
  if (sprite.Get()) GetNode().SetSize(sprite->Size());
}

namespace {

/// A part of a picture, and the area that it fills.
struct Cut {
  const PaintState& state;
  const std::shared_ptr<Texture>& texture;
  Rect area;
  Vec2 uvMin, uvMax;
  uint32_t color;

  /// What lies between two corners, which are shares of both sides.
  Cut Part(Vec2 from, Vec2 to) const {
    // Area and texture are cut by the same shares: from 0.25 to 0.75 of a width of 100 starts at
    // 25 and is 50 wide, with the middle half of the picture.
    const Vec2 corner = area.Min() + area.Size() * from, size = area.Size() * (to - from), uv = uvMax - uvMin;
    return {state, texture, {corner.x, corner.y, size.x, size.y}, uvMin + uv * from, uvMin + uv * to, color};
  }
  void Paint() const { PaintQuad(state, texture, area, uvMin, uvMax, color); }
};

/// Borders keep their size as long as there is room for both of a pair.
void PaintSliced(const Cut& all, const Sprite& s) {
  const Rect& area = all.area;
  // Two borders of 20 in a width of 30 shrink by 0.75 to 15 each. The 0.001 keeps the division
  // from zero when there are no borders.
  const float fitX = std::min(1.0f, area.width / std::max(s.left + s.right, 0.001f));
  const float fitY = std::min(1.0f, area.height / std::max(s.top + s.bottom, 0.001f));
  const float xs[] = {area.x, area.x + s.left * fitX, area.Max().x - s.right * fitX, area.Max().x};
  const float ys[] = {area.y, area.y + s.bottom * fitY, area.Max().y - s.top * fitY, area.Max().y};
  const Vec2 min = all.uvMin, max = all.uvMax;
  const Vec2 perUnit{(max.x - min.x) / s.Size().x, (max.y - min.y) / s.Size().y};
  // The cuts in the texture use the full borders, without the shrinking, so that a narrowed border
  // still shows its whole picture.
  const float us[] = {min.x, min.x + perUnit.x * s.left, max.x - perUnit.x * s.right, max.x};
  const float vs[] = {min.y, min.y + perUnit.y * s.bottom, max.y - perUnit.y * s.top, max.y};
  for (int x = 0; x < 3; ++x) {
    for (int y = 0; y < 3; ++y) {
      const Rect part{xs[x], ys[y], xs[x + 1] - xs[x], ys[y + 1] - ys[y]};
      if (part.width <= 0 || part.height <= 0) continue;
      PaintQuad(all.state, all.texture, part, {us[x], vs[y]}, {us[x + 1], vs[y + 1]}, all.color);
    }
  }
}

void PaintTiled(const Cut& all, Vec2 size) {
  Cut tile = all;
  for (float y = 0; y < all.area.height; y += size.y) {
    for (float x = 0; x < all.area.width; x += size.x) {
      tile.area = {all.area.x + x, all.area.y + y, size.x, size.y};
      // The last tile of a row or column is cut, not squeezed: at 80 of 100 a tile of 40 has room
      // for 0.5.
      const Vec2 room{(all.area.width - x) / size.x, (all.area.height - y) / size.y};
      tile.Part({}, {std::min(1.0f, room.x), std::min(1.0f, room.y)}).Paint();
    }
  }
}

/// Clockwise from the top, as a fan around the middle.
void PaintPie(const Cut& all, float amount) {
  const auto edge = [](float turn) {
    const Vec2 d{std::sin(turn * 2 * kPi), std::cos(turn * 2 * kPi)};
    // Pushes the point on the circle out to the square's edge: an eighth of a turn gives the
    // corner {0.5, 0.5}.
    return d * (0.5f / std::max(std::fabs(d.x), std::fabs(d.y)));  // -0.5 .. 0.5
  };
  std::vector<float> turns{0};
  // Each corner that the pie has passed needs a point of its own, or a straight edge would cut it
  // off. An amount of 0.5 gives the turns 0, 0.125, 0.375 and 0.5, so three triangles.
  for (float corner : {0.125f, 0.375f, 0.625f, 0.875f}) {
    if (corner < amount) turns.push_back(corner);
  }
  turns.push_back(amount);
  auto v = all.state.painter.Triangles(all.texture, static_cast<int>(turns.size() - 1) * 3);
  size_t i = 0;
  for (size_t t = 0; t + 1 < turns.size(); ++t) {
    for (Vec2 d : {Vec2{}, edge(turns[t]), edge(turns[t + 1])}) {
      v[i++] = {all.state.place.Point(Vec3(all.area.Center() + d * all.area.Size())),
                (all.uvMin + all.uvMax) / 2 + d * (all.uvMax - all.uvMin), all.color, 0};
    }
  }
}

void PaintFilled(const Cut& all, Image::Fill from, float amount) {
  if (amount <= 0) return;
  switch (from) {
    case Image::Fill::Left:
      return all.Part({0, 0}, {amount, 1}).Paint();
    case Image::Fill::Right:
      return all.Part({1 - amount, 0}, {1, 1}).Paint();
    case Image::Fill::Bottom:
      return all.Part({0, 0}, {1, amount}).Paint();
    case Image::Fill::Top:
      return all.Part({0, 1 - amount}, {1, 1}).Paint();
    case Image::Fill::Pie:
      return PaintPie(all, amount);
  }
}

}  // namespace

void Image::Paint(const PaintState& state) {
  const Color shown = Shown(state);
  if (m_Emptied || shown.a <= 0) return;
  const Sprite& s = sprite;
  const std::shared_ptr<Texture>& texture = s ? s.texture : Texture::White();
  Rect area = state.Area();
  if (keepShape && s && area.width > 0 && area.height > 0) {
    // The smaller scale fits both sides: a picture of 200 by 100 in a square of 100 becomes 100 by
    // 50, in the middle.
    const Vec2 size = s.Size() * std::min(area.width / s.Size().x, area.height / s.Size().y);
    const Vec2 corner = area.Center() - size / 2;
    area = {corner.x, corner.y, size.x, size.y};
  }
  constexpr Vec2 kMiddle{0.5f, 0.5f};
  const Cut all{state, texture, area, s ? s.UvMin() : kMiddle, s ? s.UvMax() : kMiddle, Pack32(shown)};
  const bool hasBorders = s.left + s.right + s.top + s.bottom > 0;
  // A sliced image without borders and a filled one at 1 come out as the whole picture below.
  // Filling works without a sprite too, as a plain bar of colour.
  if (form == Form::Sliced && s && hasBorders) return PaintSliced(all, s);
  if (form == Form::Tiled && s) return PaintTiled(all, s.Size());
  if (form == Form::Filled && fill < 1) return PaintFilled(all, fillFrom, fill);
  all.Paint();
}

void RawImage::SetTexture(std::shared_ptr<Texture> texture) {
  Sprite whole;
  if (texture) whole.rect = {0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
  whole.texture = std::move(texture);
  picture = whole;
}

void RawImage::Paint(const PaintState& state) {
  const Color shown = Shown(state);
  if (shown.a <= 0) return;
  const Sprite& s = picture;
  if (!s) return PaintQuad(state, Texture::White(), state.Area(), {0.5f, 0.5f}, {0.5f, 0.5f}, Pack32(shown));
  const Vec2 offset = scroll;
  // The shift leads beyond the picture's edge, where the texture must wrap. This is set on the
  // texture itself, thus also for others that share it.
  if (offset != Vec2()) s.texture->SetRepeat(true);
  const Vec2 shift{offset.x, -offset.y};
  PaintQuad(state, s.texture, state.Area(), s.UvMin() + shift, s.UvMax() + shift, Pack32(shown));
}

// Text lets taps through to what lies behind it, unless this is switched on.
Text::Text() { taps = false; }

void Text::SetText(std::string value) {
  if (value == text.Get()) return;
  text = std::move(value);
  GetNode().LayoutChanged();
}

TextStyle Text::Style() const {
  TextStyle style;
  style.font = font;
  style.size = size;
  style.align = align;
  style.wrap = wrap;
  style.leastSize = leastSize;
  style.lineSpacing = lineSpacing;
  style.tags = tags;
  style.letterSpacing = letterSpacing;
  style.outline = outline;
  style.outlineWidth = outlineWidth;
  style.shadow = shadow;
  style.shadowOffset = shadowOffset;
  style.above = above;
  style.below = below;
  // White to white would change nothing, so the gradient counts only when one of the colours
  // differs.
  style.gradient = gradient && (above.Get() != Color::White() || below.Get() != Color::White());
  return style;
}

void Text::Paint(const PaintState& state) {
  const Color shown = Shown(state);
  if (shown.a <= 0 || text->empty()) return;
  const Rect area = state.Area();
  m_Block.Set(text.Get(), Style(), area.Size());
  m_Block.Paint(state.painter, state.place, area.Min(), shown);
}

bool CanvasGroup::Enter(PaintState& state) {
  // Groups multiply: 0.5 within 0.5 gives 0.25. At 0 nothing below is painted.
  state.alpha *= Clamp01(alpha);
  return state.alpha > 0;
}
bool CanvasGroup::EnterTouch(TouchState& state) { return blocksTaps; }

bool CanvasGroup::IsInteractable(const Node& node) {
  for (const Node* n = &node; n; n = n->Parent()) {
    const CanvasGroup* group = n->Get<CanvasGroup>();
    // One group that says no is enough, the node's own included; a group that is off has no say.
    if (group && group->IsOn() && !group->interactable) return false;
  }
  return true;
}

bool Mask::Enter(PaintState& state) {
  PushClip(state, state.Area());
  return true;
}
void Mask::Leave(const PaintState& state) { state.painter.PopClip(); }
// What the mask cuts away takes no taps either.
bool Mask::EnterTouch(TouchState& state) { return state.Area().Contains(state.point); }

}  // namespace Engine
