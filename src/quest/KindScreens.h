#pragma once
// Steps that the quests' screens have in common.
#include "core/definitions/RixDef.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Quest {

/// Loads it first.
Task<> PlayMusic(std::string name);

/// An active copy of the template, last below `parent`.
template <class T>
T& AddCopy(const T& original, Node& parent) {
  Node& copy = Node::Instantiate(original.GetNode(), &parent);
  copy.SetActive(true);
  return *copy.Get<T>();
}
using SceneNodeExtensions::DestroyChildren;

}  // namespace Tessmoor::Rix::Quest
