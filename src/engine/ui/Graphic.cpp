#include "engine/ui/Graphic.h"

#include "engine/Resources.h"

namespace Engine {

namespace {
template <class E, size_t N>
bool ParseName(std::string_view text, E& value, const std::string_view (&names)[N]) {
  const auto place = std::find(std::begin(names), std::end(names), text);
  if (place == std::end(names)) return false;
  value = static_cast<E>(place - std::begin(names));
  return true;
}
}  // namespace

void PaintQuad(const PaintState& state, const std::shared_ptr<Texture>& texture, Rect area, Vec2 uvMin, Vec2 uvMax,
               uint32_t color) {
  const float right = area.x + area.width, top = area.y + area.height;
  const Mat4& m = state.place;
  state.painter.Quad(
      texture, {m.Point({area.x, area.y}), m.Point({area.x, top}), m.Point({right, top}), m.Point({right, area.y})},
      uvMin, uvMax, color);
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
  m_Emptied = !s;
}

void Image::SetNativeSize() {
  if (sprite.Get()) GetNode().SetSize(sprite->Size());
}

void Image::Paint(const PaintState& state) {
  if (m_Emptied) return;
  const Color shown = Shown(state);
  if (shown.a <= 0) return;
  const uint32_t color = Pack32(shown);
  Rect area = state.Area();
  const Sprite& s = sprite;
  const std::shared_ptr<Texture>& texture = s ? s.texture : Texture::White();
  Vec2 uvMin = s ? s.UvMin() : Vec2{0.5f, 0.5f}, uvMax = s ? s.UvMax() : Vec2{0.5f, 0.5f};
  if (keepShape && s && area.width > 0 && area.height > 0) {
    const Vec2 own = s.Size();
    const float scale = std::min(area.width / own.x, area.height / own.y);
    const Vec2 size = own * scale;
    area = {area.x + (area.width - size.x) / 2, area.y + (area.height - size.y) / 2, size.x, size.y};
  }

  if (form == Form::Sliced && s && (s.left + s.right + s.top + s.bottom) > 0) {
    // Borders keep their size as long as there is room for both of a pair.
    const float fitX = std::min(1.0f, area.width / std::max(s.left + s.right, 0.001f));
    const float fitY = std::min(1.0f, area.height / std::max(s.top + s.bottom, 0.001f));
    const float xs[4] = {area.x, area.x + s.left * fitX, area.x + area.width - s.right * fitX, area.x + area.width};
    const float ys[4] = {area.y, area.y + s.bottom * fitY, area.y + area.height - s.top * fitY, area.y + area.height};
    const Vec2 perUnit = (uvMax - uvMin) / 1.0f;
    const Vec2 own = s.Size();
    const float us[4] = {uvMin.x, uvMin.x + perUnit.x * s.left / own.x, uvMax.x - perUnit.x * s.right / own.x, uvMax.x};
    const float vs[4] = {uvMin.y, uvMin.y + perUnit.y * s.bottom / own.y, uvMax.y - perUnit.y * s.top / own.y, uvMax.y};
    for (int x = 0; x < 3; ++x) {
      for (int y = 0; y < 3; ++y) {
        const Rect part{xs[x], ys[y], xs[x + 1] - xs[x], ys[y + 1] - ys[y]};
        if (part.width > 0 && part.height > 0) {
          PaintQuad(state, texture, part, {us[x], vs[y]}, {us[x + 1], vs[y + 1]}, color);
        }
      }
    }
    return;
  }

  if (form == Form::Tiled && s) {
    const Vec2 tile = s.Size();
    for (float y = 0; y < area.height; y += tile.y) {
      for (float x = 0; x < area.width; x += tile.x) {
        const Vec2 part{std::min(1.0f, (area.width - x) / tile.x), std::min(1.0f, (area.height - y) / tile.y)};
        PaintQuad(state, texture, {area.x + x, area.y + y, tile.x * part.x, tile.y * part.y}, uvMin,
                  uvMin + (uvMax - uvMin) * part, color);
      }
    }
    return;
  }

  if (form == Form::Filled && fill < 1) {
    const float amount = Clamp01(fill);
    if (amount <= 0) return;
    if (fillFrom == Fill::Pie) {
      // Clockwise from the top, as a fan around the middle.
      const Vec2 center = area.Center(), uvCenter = (uvMin + uvMax) / 2;
      auto edge = [&](float turn) {
        const float angle = turn * 2 * kPi;
        const Vec2 d{std::sin(angle), std::cos(angle)};
        const float reach = 0.5f / std::max(std::fabs(d.x), std::fabs(d.y));
        return d * reach;  // -0.5 .. 0.5
      };
      std::vector<float> turns{0};
      for (float corner : {0.125f, 0.375f, 0.625f, 0.875f}) {
        if (corner < amount) turns.push_back(corner);
      }
      turns.push_back(amount);
      auto v = state.painter.Triangles(texture, static_cast<int>(turns.size() - 1) * 3);
      size_t i = 0;
      for (size_t t = 0; t + 1 < turns.size(); ++t) {
        for (Vec2 d : {Vec2{}, edge(turns[t]), edge(turns[t + 1])}) {
          v[i++] = {state.place.Point(Vec3(center + d * area.Size())), uvCenter + d * (uvMax - uvMin), color, 0};
        }
      }
      return;
    }
    const bool across = fillFrom == Fill::Left || fillFrom == Fill::Right;
    const bool fromEnd = fillFrom == Fill::Right || fillFrom == Fill::Top;
    const float a = fromEnd ? 1 - amount : 0, b = fromEnd ? 1 : amount;
    const Vec2 uv = uvMax - uvMin;
    if (across) {
      area = {area.x + area.width * a, area.y, area.width * (b - a), area.height};
      uvMax.x = uvMin.x + uv.x * b;
      uvMin.x += uv.x * a;
    } else {
      area = {area.x, area.y + area.height * a, area.width, area.height * (b - a)};
      uvMax.y = uvMin.y + uv.y * b;
      uvMin.y += uv.y * a;
    }
  }
  PaintQuad(state, texture, area, uvMin, uvMax, color);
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
  if (offset != Vec2()) s.texture->SetRepeat(true);
  const Vec2 shift{offset.x, -offset.y};
  PaintQuad(state, s.texture, state.Area(), s.UvMin() + shift, s.UvMax() + shift, Pack32(shown));
}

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
  state.alpha *= Clamp01(alpha);
  return state.alpha > 0;
}
bool CanvasGroup::EnterTouch(TouchState& state) { return blocksTaps; }

bool CanvasGroup::IsInteractable(const Node& node) {
  for (const Node* n = &node; n; n = n->Parent()) {
    const CanvasGroup* group = n->Get<CanvasGroup>();
    if (group && group->IsOn() && !group->interactable) return false;
  }
  return true;
}

bool Mask::Enter(PaintState& state) {
  const Rect area = state.Area();
  const Mat4 view = state.painter.View() * state.place;
  const Vec2 pixels = state.painter.Pixels();
  // Turned or seen in perspective, it cuts at the upright box around its corners.
  Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
  for (Vec2 corner : {area.Min(), area.Max(), Vec2{area.x, area.Max().y}, Vec2{area.Max().x, area.y}}) {
    const Vec3 clip = view.Point(Vec3(corner)) / std::max(view.Row(3, Vec3(corner), 1), 1e-3f);
    const Vec2 at{(clip.x + 1) / 2 * pixels.x, (clip.y + 1) / 2 * pixels.y};
    low = {std::min(low.x, at.x), std::min(low.y, at.y)};
    high = {std::max(high.x, at.x), std::max(high.y, at.y)};
  }
  state.painter.PushClip({low.x, low.y, high.x - low.x, high.y - low.y});
  return true;
}
void Mask::Leave(const PaintState& state) { state.painter.PopClip(); }
bool Mask::EnterTouch(TouchState& state) { return state.Area().Contains(state.point); }

}  // namespace Engine
