// What lies under a finger, and where things lie in the window.
#include "engine/ui/SheetWalk.h"

namespace Engine {

namespace {

/// The point in the node's own space, given the one in its parent's. False for scale 0.
bool PointBelow(const Node& node, const TouchState& above, TouchState& state) {
  // `state` has to come in as a copy of `above`; only the node's size, pivot and point or ray are
  // replaced here.
  Vec3 position;
  node.PlaceIn(above.size, above.pivot, state.size, position);
  const Place& p = node.GetPlace();
  state.pivot = p.pivot;
  if (above.inSpace) {
    if (p.scale.x == 0 || p.scale.y == 0) return false;
    // A z scale of 0 is common for flat nodes but has no inverse, so 1 stands in for it.
    const Mat4 inside = Mat4::Place(position, p.turn, {p.scale.x, p.scale.y, p.scale.z == 0 ? 1 : p.scale.z}).Inverse();
    state.from = inside.Point(above.from);
    state.way = inside.Direction(above.way);
    // Seen from its edge, or behind the camera, it can't be touched; what is turned another way below it can.
    const float far = -state.from.z / state.way.z;
    constexpr float kNowhere = 1e9f;
    // The ray meets the node's plane where z is 0: from z -10 with a way of 2 per step, `far` is
    // 5. A ray along the plane gives infinity or no number, fails the test and lands far outside.
    state.point = far >= 0 && far < kNowhere ? (state.from + state.way * far).XY() : Vec2{kNowhere, kNowhere};
    return true;
  }
  // Takes back the place in reverse order: position, turn, scale. With position (100, 0), turn 90
  // and scale 2, the point (100, 40) becomes (0, 40), then (40, 0), then (20, 0).
  Vec2 point = above.point - position.XY();
  if (p.turn.z != 0) {
    const float angle = -p.turn.z * kPi / 180;
    point = {point.x * std::cos(angle) - point.y * std::sin(angle),
             point.x * std::sin(angle) + point.y * std::cos(angle)};
  }
  if (p.scale.x == 0 || p.scale.y == 0) return false;
  state.point = {point.x / p.scale.x, point.y / p.scale.y};
  return true;
}

/// Front to back. `found` gets every hit; true ends the search.
template <class F>
bool TouchNode(Node& node, const TouchState& above, const F& found) {
  TouchState state = above;
  if (!PointBelow(node, above, state)) return false;
  size_t entered = 0;
  if (!EnterAll(node, entered, [&](Visual& visual) { return visual.EnterTouch(state); })) return false;
  // The last child is painted last and lies in front, so it is asked first, and the node itself
  // after all its children.
  for (int i = node.ChildCount(); i-- > 0;) {
    Node* child = node.ChildAt(i);
    if (child && child->IsActiveSelf() && TouchNode(*child, state, found)) return true;
  }
  if (!state.takesTaps) return false;
  for (Component* component : node.Components()) {
    if (component->Type().isVisual && component->IsOn() && static_cast<Visual*>(component)->Catches(state)) {
      // A node is reported once, however many of its visuals catch the point.
      return found(node);
    }
  }
  return false;
}

/// The line under a pixel, for things on this canvas.
Ray RayOf(const Camera& camera, const Canvas* canvas, Vec2 pixels) {
  // The same test as in ViewOf. The two have to agree, or touches would miss what is drawn.
  if (!canvas || !camera.SeesDepth() || canvas->IsInSpace()) return camera.RayAt(pixels);
  const Mat4 world = canvas->Outermost().GetNode().WorldMatrix();
  // Units from the window's middle: at 1920 x 1080 there are 2 pixels to a unit, so pixel (1440,
  // 540) gives (240, 0).
  const Vec2 at = (pixels - Screen::Pixels() / 2) / Screen::PixelsPerUnit();
  return {world.Point(Vec3(at, -10000)), world.Direction({0, 0, 1})};
}

template <class F>
void TouchSheets(Vec2 pixels, const F& found) {
  auto sheets = Canvas::Sheets();
  // Backwards, since the sheet painted last is in front.
  for (auto sheet = sheets.rbegin(); sheet != sheets.rend(); ++sheet) {
    Node& node = sheet->canvas->GetNode();
    // Groups above a nested sheet have their say as well.
    bool taken = true;
    TouchState state{.pivot = {0.5f, 0.5f}, .sheet = sheet->canvas};
    if (sheet->camera->SeesDepth()) {
      const Ray ray = RayOf(*sheet->camera, sheet->canvas, pixels);
      state.inSpace = true;
      state.from = ray.from;
      state.way = ray.way;
    } else {
      state.point = sheet->camera->PixelsToWorld(pixels).XY();
    }
    for (Node* step : WayDown(node)) {
      // TouchNode places and enters the sheet's own node itself; doing it here as well would apply
      // its place twice.
      if (step == &node) break;
      TouchState below = state;
      size_t entered = 0;
      taken = taken && PointBelow(*step, state, below) && EnterAll(*step, entered, [&](Visual& visual) {
                return dynamic_cast<Canvas*>(&visual) || visual.EnterTouch(below);
              });
      state = below;
    }
    if (taken && TouchNode(node, state, found)) return;
  }
}

}  // namespace

Node* TouchAt(Vec2 pixels) {
  Node* front = nullptr;
  TouchSheets(pixels, [&](Node& node) {
    front = &node;
    return true;
  });
  return front;
}

// Returning false keeps the search going, so the list runs from front to back.
std::vector<Node*> AllTouchedAt(Vec2 pixels) {
  std::vector<Node*> all;
  TouchSheets(pixels, [&](Node& node) {
    all.push_back(&node);
    return false;
  });
  return all;
}

static Camera* CameraOf(const Node& node, const Canvas* canvas) {
  return canvas ? canvas->GetCamera() : node.GetAbove<Camera>();
}

Rect PixelsOf(const Node& node) {
  const Canvas* canvas = Canvas::Of(node);
  const Camera* camera = CameraOf(node, canvas);
  if (!camera) return {};
  return PixelBox(ViewOf(*camera, canvas), node.WorldCorners(), Screen::Pixels());
}

// Neither bounds nor masks are checked, so a drag can be followed outside the node. Without a
// camera the result is (0, 0).
Vec2 PixelsToLocal(const Node& node, Vec2 pixels) {
  const Canvas* canvas = Canvas::Of(node);
  const Camera* camera = CameraOf(node, canvas);
  if (!camera) return {};
  const Mat4 inside = node.WorldMatrix().Inverse();
  if (!camera->SeesDepth()) return inside.Point(camera->PixelsToWorld(pixels)).XY();
  const Ray ray = RayOf(*camera, canvas, pixels);
  const Vec3 from = inside.Point(ray.from), way = inside.Direction(ray.way);
  // Where the ray crosses the node's plane, even behind its start; a ray along the plane keeps its
  // starting point.
  return way.z == 0 ? from.XY() : (from - way * (from.z / way.z)).XY();
}

}  // namespace Engine
