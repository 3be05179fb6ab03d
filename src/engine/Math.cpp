/*
 * Reads numbers and colours from text, and builds, multiplies and inverts the 4x4 matrices that
 * place and project things. The functions keep no state, and the parsers write to the caller's
 * values only once the whole text has passed. Place starts from Turn, and TurnOf reads angles back
 * in the order that Turn applies them, so those two must change together.
 */
#include "engine/Math.h"

#include <utility>

#include "engine/Parse.h"

namespace Engine {

bool ParseNumbers(std::string_view text, std::initializer_list<float*> values) {
  // Results wait here, so that a failure at the last word leaves the caller's values alone. The
  // array sets the limit of four.
  float numbers[4];
  for (size_t i = 0; i < values.size(); ++i) {
    // With only blanks left the search gives npos; the cap keeps the cut within the text.
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    const std::string_view word = text.substr(0, text.find(' '));
    const auto number = ParseNumber<float>(word);
    if (!number) return false;
    numbers[i] = *number;
    text.remove_prefix(word.size());
  }
  if (text.find_first_not_of(' ') != text.npos) return false;
  const float* number = numbers;
  for (float* value : values) *value = *number++;
  return true;
}

bool Color::Parse(std::string_view text, Color& out) {
  if (!text.empty() && text[0] == '#') {
    const auto number = ParseNumber<uint32_t>(text.substr(1), 16);
    if (!number || (text.size() != 7 && text.size() != 9)) return false;
    // Six digits get an opaque alpha byte, so both forms are read alike: "#FF8000" becomes
    // 0xFF8000FF, which gives 1, 128/255, 0 and 1.
    const uint32_t value = text.size() == 7 ? *number << 8 | 0xFF : *number;
    auto channel = [&](int shift) { return static_cast<float>(value >> shift & 0xFF) / 255.0f; };
    out = {channel(24), channel(16), channel(8), channel(0)};
    return true;
  }
  static constexpr std::pair<std::string_view, uint32_t> kNames[] = {
      {"white", 0xFFFFFF},  {"black", 0x000000},  {"red", 0xFF0000},     {"green", 0x008000},  {"blue", 0x0000FF},
      {"yellow", 0xFFFF00}, {"cyan", 0x00FFFF},   {"magenta", 0xFF00FF}, {"orange", 0xFFA500}, {"lime", 0x00FF00},
      {"grey", 0x808080},   {"silver", 0xC0C0C0}, {"purple", 0x800080},  {"maroon", 0x800000}, {"navy", 0x000080}};
  for (const auto& [name, rgb] : kNames) {
    if (name != text) continue;
    out = {static_cast<float>(rgb >> 16 & 0xFF) / 255.0f, static_cast<float>(rgb >> 8 & 0xFF) / 255.0f,
           static_cast<float>(rgb & 0xFF) / 255.0f, 1};
    return true;
  }
  if (text == "clear") {
    out = {0, 0, 0, 0};
    return true;
  }
  return false;
}

Mat4 Mat4::operator*(const Mat4& o) const {
  Mat4 r;
  for (int i = 0; i < 4; ++i) {
    for (int j = 0; j < 4; ++j) {
      r.m[i][j] = m[i][0] * o.m[0][j] + m[i][1] * o.m[1][j] + m[i][2] * o.m[2][j] + m[i][3] * o.m[3][j];
    }
  }
  return r;
}

Mat4 Mat4::Inverse() const {
  // Gauss-Jordan with row pivots. A matrix without an inverse (scale 0) gives zeros.
  float a[4][8];
  for (int i = 0; i < 4; ++i) {
    for (int j = 0; j < 4; ++j) {
      a[i][j] = m[i][j];
      // The right half starts as the identity and takes part in each row step; it holds the
      // inverse once the left half has become the identity.
      a[i][j + 4] = i == j ? 1.0f : 0.0f;
    }
  }
  Mat4 r;
  for (int c = 0; c < 4; ++c) {
    int best = c;
    for (int i = c + 1; i < 4; ++i) {
      if (std::fabs(a[i][c]) > std::fabs(a[best][c])) best = i;
    }
    if (a[best][c] == 0) {
      for (auto& row : r.m) std::fill(std::begin(row), std::end(row), 0.0f);
      return r;
    }
    if (best != c) std::swap_ranges(a[c], a[c] + 8, a[best]);
    const float f = 1 / a[c][c];
    for (float& v : a[c]) v *= f;
    for (int i = 0; i < 4; ++i) {
      if (i == c || a[i][c] == 0) continue;
      // Copied, because the loop turns a[i][c] into 0 at j == c while later columns still need the
      // factor.
      const float g = a[i][c];
      for (int j = 0; j < 8; ++j) a[i][j] -= g * a[c][j];
    }
  }
  for (int i = 0; i < 4; ++i) {
    for (int j = 0; j < 4; ++j) r.m[i][j] = a[i][j + 4];
  }
  return r;
}

Mat4 Mat4::Translate(Vec3 v) {
  Mat4 r;
  r.m[0][3] = v.x, r.m[1][3] = v.y, r.m[2][3] = v.z;
  return r;
}

Mat4 Mat4::Scale(Vec3 v) {
  Mat4 r;
  r.m[0][0] = v.x, r.m[1][1] = v.y, r.m[2][2] = v.z;
  return r;
}

Mat4 Mat4::Turn(Vec3 euler) {
  if (euler == Vec3()) return {};
  const float k = kPi / 180;
  const float cx = std::cos(euler.x * k), sx = std::sin(euler.x * k);
  const float cy = std::cos(euler.y * k), sy = std::sin(euler.y * k);
  const float cz = std::cos(euler.z * k), sz = std::sin(euler.z * k);
  // Y * X * Z
  Mat4 r;
  r.m[0][0] = cy * cz + sy * sx * sz, r.m[0][1] = -cy * sz + sy * sx * cz, r.m[0][2] = sy * cx;
  r.m[1][0] = cx * sz, r.m[1][1] = cx * cz, r.m[1][2] = -sx;
  r.m[2][0] = -sy * cz + cy * sx * sz, r.m[2][1] = sy * sz + cy * sx * cz, r.m[2][2] = cy * cx;
  return r;
}

// Equals Translate * Turn * Scale: a point is scaled first, so each scale factor goes into a whole
// column.
Mat4 Mat4::Place(Vec3 position, Vec3 euler, Vec3 scale) {
  Mat4 r = Turn(euler);
  for (int i = 0; i < 3; ++i) {
    r.m[i][0] *= scale.x;
    r.m[i][1] *= scale.y;
    r.m[i][2] *= scale.z;
  }
  r.m[0][3] = position.x, r.m[1][3] = position.y, r.m[2][3] = position.z;
  return r;
}

Mat4 Mat4::Perspective(float fieldOfView, float aspect, float near, float far) {
  // Half the vertical angle in radians: 90 degrees give tan 45 = 1, so f is 1. Row 3 makes w the
  // depth z, and after the division near lands at -1 and far at 1.
  const float f = 1 / std::tan(fieldOfView * kPi / 360);
  Mat4 r;
  r.m[0][0] = f / aspect, r.m[1][1] = f;
  r.m[2][2] = (far + near) / (far - near), r.m[2][3] = -2 * far * near / (far - near);
  r.m[3][2] = 1, r.m[3][3] = 0;
  return r;
}

Mat4 Mat4::Ortho(float width, float height, float near, float far) {
  Mat4 r;
  r.m[0][0] = 2 / width, r.m[1][1] = 2 / height;
  r.m[2][2] = 2 / (far - near), r.m[2][3] = -(far + near) / (far - near);
  return r;
}

Rect PixelBox(const Mat4& view, const std::array<Vec3, 4>& corners, Vec2 pixels) {
  Vec2 low{1e9f, 1e9f}, high = -low;
  for (const Vec3& corner : corners) {
    // At or behind the camera w is 0 or less; the floor avoids a division by zero and a flipped
    // sign.
    const Vec3 clip = view.Point(corner) / std::max(view.Row(3, corner, 1), 1e-3f);
    const Vec2 at{(clip.x + 1) / 2 * pixels.x, (clip.y + 1) / 2 * pixels.y};
    low = {std::min(low.x, at.x), std::min(low.y, at.y)};
    high = {std::max(high.x, at.x), std::max(high.y, at.y)};
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Vec3 TurnOf(Vec3 x, Vec3 y, Vec3 z) {
  const float k = 180 / kPi;
  // In Turn's matrix z.y is -sin x. Rounding can push it just past 1, where asin would give NaN.
  const float sx = std::clamp(-z.y, -1.0f, 1.0f);
  // Near 90 degrees about x, the turns about y and z share one axis. So z is set to 0 and y takes
  // the whole turn, read from the x axis.
  if (std::fabs(sx) > 0.99999f) return {std::asin(sx) * k, std::atan2(-x.z, x.x) * k, 0};
  return {std::asin(sx) * k, std::atan2(z.x, z.z) * k, std::atan2(x.y, y.y) * k};
}

}  // namespace Engine
