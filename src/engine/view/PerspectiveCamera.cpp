#include "engine/view/PerspectiveCamera.h"

#include "engine/ui/Screen.h"
#include "engine/view/Space.h"

namespace Engine {

Vec3 PerspectiveCamera::Eye() const {
  return GetNode().WorldPosition() + shift - WorldTurnMatrix(GetNode()).Direction({0, 0, standBack});
}

/// How far up the window reaches at distance 1. One that is taller than the layout shows more above and below, and no
/// less at the sides.
static float ReachUp(float fieldOfView) {
  return std::tan(fieldOfView * kPi / 360) * Screen::Units().y / Screen::kHeight;
}

Mat4 PerspectiveCamera::View() const {
  const Vec2 pixels = Screen::Pixels();
  // Depth is the order of drawing, so near and far cut nothing off. Scale on the way down doesn't count.
  Mat4 place = WorldTurnMatrix(GetNode());
  const Vec3 at = Eye();
  place.m[0][3] = at.x, place.m[1][3] = at.y, place.m[2][3] = at.z;
  const float degrees = std::atan(ReachUp(fieldOfView)) * 360 / kPi;
  return Mat4::Perspective(degrees, pixels.x / pixels.y, 1, 10000) * place.Inverse();
}

Ray PerspectiveCamera::RayAt(Vec2 at) const {
  const Vec2 pixels = Screen::Pixels();
  const float high = ReachUp(fieldOfView);
  const Vec3 way((at.x / pixels.x * 2 - 1) * high * pixels.x / pixels.y, (at.y / pixels.y * 2 - 1) * high, 1);
  const Mat4 turn = WorldTurnMatrix(GetNode());
  return {Eye(), turn.Direction(way)};
}

Vec3 PerspectiveCamera::PixelsToWorld(Vec2 pixels, float distance) const {
  const Ray ray = RayAt(pixels);
  return ray.from + ray.way * distance;
}

}  // namespace Engine
