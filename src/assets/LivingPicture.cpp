/*
 * Stretches the home picture slightly in the rhythm of breathing and paints closed eyes over it
 * when it blinks. Enter changes the matrix for painting, and Leave adds the eyes. Neither keeps a
 * state: all follows from the world clock and the character id in the sprite's name.
 */
#include "assets/LivingPicture.h"

#include "assets/ResourceManager.h"
#include "engine/World.h"

namespace Tessmoor::Rix {

static constexpr double kBreath = 3.6, kBlink = 0.12, kBetween = 4;  // seconds
static constexpr float kRise = 0.008f;                               // of the height
static constexpr int kClosedFace = 7;
// The eyes within a face sprite, as parts of its height, and how far its middle lies above that of the picture.
static constexpr float kEyesTop = 24.0f / 92, kEyesHeight = 36.0f / 92, kFaceHeight = 94;

LivingPicture::LivingPicture() = default;

bool LivingPicture::AreEyesClosed(double time, int64_t who) {
  const auto turn = static_cast<uint64_t>(time / kBetween);
  const uint64_t chance = (turn * 31 + static_cast<uint64_t>(who) + 7) * 0x9E3779B97F4A7C15 >> 40;
  // Each turn of 4 seconds starts its blink up to 0.99 seconds late. With a chance of 250 the turn
  // from 8 s closes the eyes from 8.5 to 8.62 and, as 250 divides by 5, again from 8.74 to 8.86.
  const double since = time - double(turn) * kBetween - double(chance % 100) / 100;
  const bool twice = chance % 5 == 0;
  return since >= 0 && (since < kBlink || (twice && since >= 2 * kBlink && since < 3 * kBlink));
}

bool LivingPicture::Enter(PaintState& state) {
  const double breath = World::Get().GetClock().time / kBreath;
  // Runs smoothly from 1 to 1.008 at half a breath and back.
  const float height = 1 + kRise * (0.5f - 0.5f * std::cos(float(breath - std::floor(breath)) * 2 * kPi));
  const Vec3 foot{0, state.Area().y, 0};
  // Scaling around the foot keeps that edge in place, so only the rest moves.
  state.place = state.place * Mat4::Translate(foot) * Mat4::Scale({1, height, 1}) * Mat4::Translate(foot * -1.0f);
  return true;
}

void LivingPicture::Leave(const PaintState& state) {
  const std::string& name = m_Image->sprite->name;
  if (!m_Image->IsOn() || !name.ends_with("_Home")) return;
  // Reads the leading digits and stops at the first other character: "1234_Home" gives 1234.
  const int64_t who = std::atoll(name.c_str());
  if (!AreEyesClosed(World::Get().GetClock().time, who)) return;
  const Image* face = GetNode().Find<Image>("FaceRoot/Face");
  if (face && face->sprite->name.ends_with("_Face_2")) return;  // who laughs has closed them already

  Sprite closed = ResourceManager::Instance()->GetCharaIllustFace(who, kClosedFace);
  Color color = m_Image->color;
  color.a *= state.alpha;
  if (!closed || color.a <= 0) return;
  const float unit = state.size.x / m_Image->sprite->Size().x;
  const Vec2 whole = closed.Size() * unit, size{whole.x, whole.y * kEyesHeight};
  // For a face 92 high at unit 1 the strip's top lies 94 + 46 - 24 = 116 above the middle, and its
  // lower edge at 80.
  const float top = kFaceHeight * unit + whole.y * (0.5f - kEyesTop);
  const Vec2 corner = state.Area().Center() + Vec2{-size.x / 2, top - size.y};
  // Taken from the full height, so it must come before the height is cut.
  closed.rect.y += kEyesTop * closed.rect.height;
  closed.rect.height *= kEyesHeight;
  PaintQuad(state, closed.texture, {corner.x, corner.y, size.x, size.y}, closed.UvMin(), closed.UvMax(), Pack32(color));
}

}  // namespace Tessmoor::Rix
