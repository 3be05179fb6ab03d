#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/Node.h"

/// What a player can see and reach. What was opened last comes first.
///
/// A path begins at any depth and goes on child by child, through active nodes only: "Footer/Ok". "//" skips any number
/// of levels, "*" is any name, and "Row[2]" is the third of the rows that fit at that step. "" is everything.
namespace Engine::Sight {

/// The active nodes that fit, seen or not.
std::vector<Node*> Nodes(const std::string& path);
/// In the window, within its masks, not faded out, on a sheet that is drawn. Something may lie over it.
bool IsSeen(const Node& node);
/// The nodes at or below the path whose text holds this, seen or not.
std::vector<Node*> TextNodes(const std::string& text, const std::string& within = "");
/// The texts that are seen at or below the path.
std::vector<std::string> Texts(const std::string& within = "");
std::vector<std::string> TextsBelow(const Node& node);
/// All that takes presses or drags and that a finger can reach.
std::vector<Node*> Controls();
/// A pixel at which a finger meets the node, something below it, or the button that it belongs to.
std::optional<Vec2> Reach(const Node& node);
/// The active nodes at and below the path, one a line.
std::string Tree(const std::string& path = "");

/// Scripts name places in whole layout units from the upper left corner.
Vec2 ToPixels(Vec2 place);
Vec2 ToPlace(Vec2 pixels);

}  // namespace Engine::Sight
