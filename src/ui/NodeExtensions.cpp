/*
 * Changes layers, tap catching and anchors of scene nodes, and finds nodes by name. The upward
 * search walks the parents itself, while the downward one is left to the node.
 */
#include "ui/NodeExtensions.h"

#include "engine/ui/Graphic.h"

namespace Tessmoor::Rix {

void SceneNodeExtensions::SetLayer(Node* node, int layerNo, bool needSetChildrens) {
  if (!node) return;
  if (needSetChildrens) {
    node->SetLayerBelow(layerNo);
  } else {
    node->SetLayer(layerNo);
  }
}

Node* SceneNodeExtensions::FindDeep(Node& self, std::string_view name, bool includeInactive, bool parent) {
  if (!parent) return self.FindDeep(name, includeInactive);
  // Starts with the node itself and ends with null above the root.
  Node* node = &self;
  while (node && (node->Name() != name || (!includeInactive && !node->IsActive()))) node = node->Parent();
  return node;
}

void SceneNodeExtensions::SetRaycastTargetAll(Node& self, bool flg) {
  for (Graphic* graphic : self.GetAllBelow<Graphic>(true)) graphic->taps = flg;
}

void RectTransformExtensions::SetAnchor(Node& source, AnchorPresets allign, float offsetX, float offsetY) {
  source.SetPosition({offsetX, offsetY});
  const int preset = int(allign);
  // The position is already set by now; a value without a name also leaves the anchors alone.
  if (allign == AnchorPresets::BottomStretch || Name(allign).empty()) return;
  if (preset < 9) {
    // The first nine presets form a grid, row by row from the top: MiddleRight is 5, so x = 0.5 *
    // 2 = 1 and y = 1 - 0.5 * 1 = 0.5.
    const Vec2 point{0.5f * float(preset % 3), 1 - 0.5f * float(preset / 3)};
    source.SetAnchors(point, point);
  } else if (allign == AnchorPresets::StretchAll) {
    // Has to be caught before the next test, which it would pass too, giving y = 1 - 0.5 * 3 =
    // -0.5.
    source.SetAnchors({0, 0}, {1, 1});
  } else if (allign >= AnchorPresets::HorStretchTop) {
    const float y = 1 - 0.5f * float(preset - int(AnchorPresets::HorStretchTop));
    source.SetAnchors({0, y}, {1, y});
  } else {
    const float x = allign == AnchorPresets::VertStretchLeft ? 0 : allign == AnchorPresets::VertStretchRight ? 1 : 0.5f;
    source.SetAnchors({x, 0}, {x, 1});
  }
}

}  // namespace Tessmoor::Rix
