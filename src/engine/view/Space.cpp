/*
 * Reads and sets turns in the world by multiplying the turns of a node and its ancestors, without
 * their scale. The setters build the wanted world matrix and leave it to `Set` to take out the
 * parent's part. Where nothing above is turned, degrees pass through unchanged, with no way
 * through a matrix.
 */
#include "engine/view/Space.h"

namespace Engine {

static Vec3 Column(const Mat4& m, int c) { return {m.m[0][c], m.m[1][c], m.m[2][c]}; }

static Vec3 TurnOf(const Mat4& m) { return Engine::TurnOf(Column(m, 0), Column(m, 1), Column(m, 2)); }

/// Turns the node so that its axes in the world are these.
static void Set(Node& node, const Mat4& world) {
  // World is parent times own, so the parent's inverse goes on the left: under a parent turned 30
  // degrees about z, a wanted 90 leaves 60 for the node.
  node.SetTurn(TurnOf(node.Parent() ? WorldTurnMatrix(*node.Parent()).Inverse() * world : world));
}

Mat4 WorldTurnMatrix(const Node& node) {
  Mat4 turn = Mat4::Turn(node.Turn());
  for (const Node* above = node.Parent(); above; above = above->Parent()) {
    if (above->Turn() != Vec3()) turn = Mat4::Turn(above->Turn()) * turn;
  }
  return turn;
}

static bool IsTurnedAbove(const Node& node) {
  for (const Node* above = node.Parent(); above; above = above->Parent()) {
    if (above->Turn() != Vec3()) return true;
  }
  return false;
}

// A matrix can't tell 370 degrees from 10, so the node's own numbers are returned where they
// already hold for the world.
Vec3 WorldTurn(const Node& node) { return IsTurnedAbove(node) ? TurnOf(WorldTurnMatrix(node)) : node.Turn(); }

void SetWorldTurn(Node& node, Vec3 degrees) {
  if (IsTurnedAbove(node)) {
    Set(node, Mat4::Turn(degrees));
  } else {
    node.SetTurn(degrees);
  }
}

void FaceCamera(Node& node, const Camera& camera, Vec3 turn) {
  // The camera's place doesn't count: nodes stand parallel to its picture, not aimed at the eye.
  // The rightmost factor acts first, which keeps `turn` about the node's own axes.
  const Mat4 eye = WorldTurnMatrix(camera.GetNode());
  // Half a turn about the camera's up.
  Set(node, eye * Mat4::Turn({0, 180, 0}) * Mat4::Turn(turn));
}

void TurnAround(Node& node, Vec3 point, Vec3 axis, float degrees) {
  const float length = axis.Length();
  if (length == 0) return;
  const Vec3 a = axis / length;
  const float angle = degrees * kPi / 180, c = std::cos(angle), s = std::sin(angle), k = 1 - c;
  Mat4 turn;
  // Rotation about a unit axis, hence the division by the length above. For z and 90 degrees, c is
  // 0 and s and k are 1: the first rows become {0, -1, 0} and {1, 0, 0}, and x turns to y.
  const float rows[3][3] = {{a.x * a.x * k + c, a.x * a.y * k - a.z * s, a.x * a.z * k + a.y * s},
                            {a.y * a.x * k + a.z * s, a.y * a.y * k + c, a.y * a.z * k - a.x * s},
                            {a.z * a.x * k - a.y * s, a.z * a.y * k + a.x * s, a.z * a.z * k + c}};
  for (int i = 0; i < 3; ++i) std::copy(rows[i], rows[i] + 3, turn.m[i]);
  const Mat4 world = WorldTurnMatrix(node);
  node.SetWorldPosition(point + turn.Direction(node.WorldPosition() - point));
  // The new turn stands on the left because its axis is given in the world, not in the node's
  // space.
  Set(node, turn * world);
}

Vec3 PixelsToPlane(const Node& node, Vec2 pixels) {
  return node.WorldMatrix().Point(Vec3(PixelsToLocal(node, pixels)));
}

}  // namespace Engine
