#pragma once
#include "engine/ui/Canvas.h"

namespace Engine {

// Turns of nodes in the world, where scale and mirroring on the way down don't count.

Mat4 WorldTurnMatrix(const Node& node);
/// Degrees. As it was set, when nothing above the node is turned.
Vec3 WorldTurn(const Node& node);
void SetWorldTurn(Node& node, Vec3 degrees);

/// The node's z axis towards the camera, the camera's up as its up; then `turn` about its own axes.
void FaceCamera(Node& node, const Camera& camera, Vec3 turn = {});
/// Moves and turns the node around a point of the world.
void TurnAround(Node& node, Vec3 point, Vec3 axis, float degrees);

/// The world's point on the node's plane that lies under this pixel (y from below):
/// `PixelsToPlane(icons, field.WorldToPixels(unit.WorldPosition()).XY())` is the unit's place on the canvas of the
/// icons.
Vec3 PixelsToPlane(const Node& node, Vec2 pixels);

}  // namespace Engine
