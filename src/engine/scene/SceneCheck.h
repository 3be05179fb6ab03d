#pragma once
#include <string>
#include <vector>

#include "engine/Node.h"

/// What the content check asks about scene files. The game never does.
namespace Engine::SceneCheck {

/// Adds what a tree lacks: required children, and what animations and components want of each other. `where` is its
/// file.
void CheckChildren(Node& root, const std::string& where, std::vector<std::string>& errors);
/// The nodes that a component class needs, as a scene file writes them.
std::string Skeleton(const TypeInfo& type);

}  // namespace Engine::SceneCheck
