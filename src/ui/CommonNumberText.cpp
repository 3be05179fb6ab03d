/*
 * Tints the corners of numbers and graphics, and starts the endless motion of a map sign. For
 * numbers, Rebuild gives the text an edge and a shadow in two colours that Change recognises and
 * leaves alone, while it multiplies the letters by the look of m_ColorType. UIGradation instead
 * measures the whole graphic along its angle and blends each corner by its place on that way.
 */
#include "ui/CommonNumberText.h"

#include "engine/Tween.h"

namespace Tessmoor::Rix {

static constexpr uint32_t kRgb = 0xFFFFFF;
static constexpr uint32_t kEdge = 0xFFFFFE;  // as good as white, and told apart from the signs themselves

namespace Common::UI {

const CommonNumberText::Look& CommonNumberText::LookOf(ColorType type) {
  static constexpr Color kWhite{1, 1, 1, 1};
  // One row for each NumberColorType, in the order of the enum, since the value is the index.
  static const Look kLooks[] = {
      {kWhite, kWhite, {1, 130 / 255.0f, 0, 1}, {1, 0, 0, 1}},
      {{51 / 255.0f, 0, 1, 1}, {47 / 255.0f, 212 / 255.0f, 1, 1}, kWhite, kWhite},
      {kWhite, kWhite, {1, 163 / 255.0f, 0, 1}, {1, 210 / 255.0f, 0, 1}},
      {kWhite, kWhite, {186 / 255.0f, 1, 0, 1}, {0, 1, 2 / 255.0f, 1}},
      {kWhite, kWhite, kWhite, {161 / 255.0f, 161 / 255.0f, 161 / 255.0f, 1}},
  };
  return kLooks[static_cast<size_t>(type)];
}

void CommonNumberText::Rebuild() {
  Text& text = GetNode().GetOrAdd<Text>();
  // Packs to 0xFFFFFE and must stay equal to kEdge, or Change would tint the edge like the
  // letters.
  text.outline = Color{254 / 255.0f, 1, 1, 1};
  text.outlineWidth = 0.04f * text.size;
  text.shadow = Color{0, 0, 0, 180 / 255.0f};
  text.shadowOffset = Vec2{0, -0.06f * text.size};
}

void CommonNumberText::SetColorType(ColorType type) {
  if (IsDefined(type)) m_ColorType = type;
  Rebuild();
}

/// Both channel by channel.
static uint32_t Times(uint32_t a, Color b) {
  const float factors[] = {b.r, b.g, b.b, b.a};
  uint32_t result = 0;
  for (int i = 0; i < 4; ++i) {
    // The 0.5 rounds to the nearest value. Factors must lie within 0 and 1: a product above 255
    // would run into the next channel.
    result |= static_cast<uint32_t>(static_cast<float>(a >> (8 * i) & 0xFF) * factors[i] + 0.5f) << (8 * i);
  }
  return result;
}

void CommonNumberText::Change(std::span<Vertex> corners, const PaintState&) {
  const Look& look = LookOf(m_ColorType);
  const Color colors[] = {look.bottomLeft, look.topLeft, look.topRight, look.bottomRight};
  for (size_t i = 0; i < corners.size(); ++i) {
    const uint32_t rgb = corners[i].color & kRgb;
    if (rgb != kEdge && rgb != 0) corners[i].color = Times(corners[i].color, colors[i % 4]);
  }
}

}  // namespace Common::UI

void UIGradation::Change(std::span<Vertex> corners, const PaintState& state) {
  const Mat4 toLocal = state.place.Inverse();
  const float radians = angle * 0.017453292f;
  const Vec3 way{std::cos(radians), std::sin(radians), 0};
  std::vector<float> along;
  for (const Vertex& corner : corners) along.push_back(Dot(toLocal.Point(corner.position), way));
  const auto [least, most] = std::ranges::minmax_element(along);
  // There is nothing to blend without corners, or when all lie at one point of the way, where the
  // division below would be by 0.
  if (least == along.end() || *least == *most) return;
  const uint32_t to = Pack32(color->WithAlpha(color->a * state.alpha));  // it fades with its group
  for (size_t i = 0; i < corners.size(); ++i) {
    // On a way from -50 to 50, a corner at 25 gets t = 0.75, three quarters of the change.
    const float t = Clamp01((along[i] - *least) / (*most - *least));
    uint32_t blended = 0;
    for (int shift = 0; shift < 32; shift += 8) {
      const auto channel = [shift](uint32_t c) { return static_cast<float>(c >> shift & 0xFF); };
      blended |= static_cast<uint32_t>(Lerp(channel(corners[i].color), channel(to), t)) << shift;
    }
    corners[i].color = blended;
  }
}

void StagePosAnimation::OnCreate() {
  // OnStart's tweens set out from these values: the sign sinks from 20 to 0 and the circle grows
  // from 0 to 1.
  Icon->SetLocalPosition({0, 20, 0});
  Circle->SetScale(0);
}

Task<> StagePosAnimation::OnStart() {
  LocalMoveYTo(Icon, 0, 0.8f).SetEase(Ease::InOutCirc).SetLoops(-1, Loop::Yoyo);
  ScaleTo(Circle, 1, 1.6f).SetLoops(-1).SetDelay(0.6f);
  return {};
}

}  // namespace Tessmoor::Rix
