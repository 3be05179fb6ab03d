#pragma once
// What drawing and touch share on their way down to the sheets of Canvas.h.
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"

namespace Engine {

/// Runs `enter` of the node's visuals. False when the node is hidden; `entered` says how many have to be left again.
template <class F>
bool EnterAll(Node& node, size_t& entered, const F& enter) {
  for (Component* component : node.Components()) {
    if (!component->Type().isVisual) {
      ++entered;
      continue;
    }
    Visual& visual = static_cast<Visual&>(*component);
    if (visual.IsOn() ? !enter(visual) : visual.HidesBelow()) return false;
    ++entered;
  }
  return true;
}

inline std::vector<Node*> WayDown(Node& node) {
  std::vector<Node*> way;
  for (Node* n = &node; n; n = n->Parent()) way.push_back(n);
  std::reverse(way.begin(), way.end());
  return way;
}

/// What a camera sees of a canvas. A flat one stands before the camera wherever its node is.
inline Mat4 ViewOf(const Camera& camera, const Canvas* canvas) {
  if (!canvas || !camera.SeesDepth() || canvas->IsInSpace()) return camera.View();
  const Vec2 units = Screen::Units();
  return Mat4::Ortho(units.x, units.y, -10000, 10000) * canvas->Outermost().GetNode().WorldMatrix().Inverse();
}

}  // namespace Engine
