#pragma once
// Small operations on the scene tree and on the rectangles of its nodes.
#include <string_view>

#include "base/NamedEnum.h"
#include "engine/ui/Layout.h"

namespace Tessmoor::Rix {

// An active copy of a template, last below `parent` or, without one, beside the template.
inline Node& AddCopy(const Node& original, Node& parent) {
  Node& copy = Node::Instantiate(original, &parent);
  copy.SetActive(true);
  return copy;
}
template <class T>
T& AddCopy(const Node& original, Node& parent) {
  return *AddCopy(original, parent).Get<T>();
}
template <std::derived_from<Component> T>
T& AddCopy(const T& original, Node& parent) {
  return AddCopy<T>(original.GetNode(), parent);
}
template <std::derived_from<Component> T>
T& AddCopy(const T& original) {
  return AddCopy(original, *original.GetNode().Parent());
}

namespace SceneNodeExtensions {
void SetLayer(Node* node, int layerNo, bool needSetChildrens = true);  // sic
/// This node or the first below it (or above it, with `parent`) that has the name.
Node* FindDeep(Node& self, std::string_view name, bool includeInactive = true, bool parent = false);
/// Whether the graphics here and below catch taps.
void SetRaycastTargetAll(Node& self, bool flg);
inline void DestroyChildren(Node& parent) {
  while (Node* child = parent.ChildAt(0)) Node::Destroy(child);
}
}  // namespace SceneNodeExtensions

/// Parts by the beginning of their node's name, among active nodes.
namespace ComponentExtension {
template <class T>
T* FindInChildrenByObjectName(const Component& component, std::string_view name) {
  for (T* found : component.GetNode().GetAllBelow<T>()) {
    if (found->NodeName().starts_with(name)) return found;
  }
  return nullptr;
}
template <class T>
T* FindInParentByObjectName(const Component& component, std::string_view name) {
  for (Node* node = &component.GetNode(); node; node = node->Parent()) {
    T* found = node->IsActive() && node->Name().starts_with(name) ? node->Get<T>() : nullptr;
    if (found) return found;
  }
  return nullptr;
}
}  // namespace ComponentExtension

namespace LayoutGroupExtensions {
/// Puts the children into their places at once.
inline void ReLayout(LayoutGroup& self) { Layout::Now(self.GetNode()); }
}  // namespace LayoutGroupExtensions

NAMED_ENUM(AnchorPresets, TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottonCenter,
           BottomRight, BottomStretch, VertStretchLeft, VertStretchRight, VertStretchCenter, HorStretchTop,
           HorStretchMiddle, HorStretchBottom, StretchAll)

namespace RectTransformExtensions {
/// `BottomStretch` changes only the position.
void SetAnchor(Node& source, AnchorPresets allign, float offsetX = 0, float offsetY = 0);  // sic
}  // namespace RectTransformExtensions

}  // namespace Tessmoor::Rix
