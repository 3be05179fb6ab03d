#pragma once
// Vectors, colours and matrices. x right, y up, z into the screen; angles in degrees.
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

namespace Engine {

struct Vec2 {
  float x = 0, y = 0;
  bool operator==(const Vec2&) const = default;
  Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
  Vec2 operator*(float f) const { return {x * f, y * f}; }
  Vec2 operator/(float f) const { return {x / f, y / f}; }
  Vec2 operator-() const { return {-x, -y}; }
  Vec2& operator+=(Vec2 o) { return *this = *this + o; }
  Vec2& operator-=(Vec2 o) { return *this = *this - o; }
  float Length() const { return std::sqrt(x * x + y * y); }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;
  Vec3() = default;
  Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  explicit Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
  bool operator==(const Vec3&) const = default;
  Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
  Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
  Vec3 operator*(Vec3 o) const { return {x * o.x, y * o.y, z * o.z}; }
  Vec3 operator*(float f) const { return {x * f, y * f, z * f}; }
  Vec3 operator/(float f) const { return {x / f, y / f, z / f}; }
  Vec3 operator-() const { return {-x, -y, -z}; }
  Vec3& operator+=(Vec3 o) { return *this = *this + o; }
  Vec3& operator-=(Vec3 o) { return *this = *this - o; }
  float Length() const { return std::sqrt(x * x + y * y + z * z); }
  Vec2 XY() const { return {x, y}; }
};
inline float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }

struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  bool operator==(const Color&) const = default;
  Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  /// "#RRGGBB", "#RRGGBBAA" or a plain name ("yellow"). False, and `out` untouched, when it is neither.
  static bool Parse(std::string_view text, Color& out);
  static Color White() { return {1, 1, 1, 1}; }
  static Color Black() { return {0, 0, 0, 1}; }
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;  // x, y: the lower left corner
  bool operator==(const Rect&) const = default;
  Vec2 Min() const { return {x, y}; }
  Vec2 Max() const { return {x + width, y + height}; }
  Vec2 Size() const { return {width, height}; }
  Vec2 Center() const { return {x + width / 2, y + height / 2}; }
  /// From the lower left one on, clockwise.
  std::array<Vec3, 4> Corners() const {
    return {Vec3(x, y), Vec3(x, y + height), Vec3(x + width, y + height), Vec3(x + width, y)};
  }
  bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
};

/// Affine transform, or a projection when `m[3][*]` is used. Column vectors: `m[row][column]`.
struct Mat4 {
  float m[4][4] = {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};
  Mat4 operator*(const Mat4& o) const;
  Vec3 Point(Vec3 p) const { return {Row(0, p, 1), Row(1, p, 1), Row(2, p, 1)}; }
  Vec3 Direction(Vec3 p) const { return {Row(0, p, 0), Row(1, p, 0), Row(2, p, 0)}; }
  float Row(int r, Vec3 p, float w) const { return m[r][0] * p.x + m[r][1] * p.y + m[r][2] * p.z + m[r][3] * w; }
  Mat4 Inverse() const;
  static Mat4 Translate(Vec3 v);
  static Mat4 Scale(Vec3 v);
  /// Turns about z, then x, then y (degrees).
  static Mat4 Turn(Vec3 euler);
  /// Translation, turn and scale in one.
  static Mat4 Place(Vec3 position, Vec3 euler, Vec3 scale);
  static Mat4 Perspective(float fieldOfView, float aspect, float near, float far);
  static Mat4 Ortho(float width, float height, float near, float far);
};

/// The upright box that holds these corners in a picture of so many pixels. Behind the camera it reaches far out.
Rect PixelBox(const Mat4& view, const std::array<Vec3, 4>& corners, Vec2 pixels);

/// The angles whose turn gives these three axes.
Vec3 TurnOf(Vec3 x, Vec3 y, Vec3 z);

/// As many finite numbers as there are values, up to four, parted by blanks. False, and all untouched, for anything
/// else.
bool ParseNumbers(std::string_view text, std::initializer_list<float*> values);

constexpr float kPi = 3.14159265358979323846f;
inline float Clamp01(float v) { return std::clamp(v, 0.0f, 1.0f); }
inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }
inline Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
inline Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }
inline Color Lerp(Color a, Color b, float t) {
  return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

}  // namespace Engine
