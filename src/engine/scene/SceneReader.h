#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/Node.h"
#include "engine/Task.h"

namespace Engine {

/// Reads scene and template files: one XML file for each, named by the path that the code loads ("Scenes/Title",
/// "Prefabs/Common/UI/EventSystem", ...).
///
/// An element is a node with its main component (`Node` is one without); its attributes are that component's values and
/// the rectangle. An element named like a file in "Widgets" is a copy of that template. The rest:
///   name            the node's name; without it the element's
///   is, more        further components, separated by commas
///   size, position, pivot, scale, turn, z, active, layer
///   anchor          "top left", "stretch", "bottom stretch", ... or four numbers; sets the pivot to the same side
///   inset           "left bottom right top": free room at the sides that the node is stretched between
///   at              the element belongs below this path of the node around it
///   Part.value      a value of another component of the node, or of the child "Part"; Part.enabled switches it off
///   <Use template="path">     a copy of another template, with changes
///   <Change at="path">        new values and more children for a node that a template has brought
class SceneReader {
 public:
  /// The root nodes of the file, detached, laid out, with all children bound. False for a missing file. Errors are
  /// logged with file, line and path, and what can be built is built.
  static bool Read(const std::string& path, std::vector<Node*>& roots);
  /// Reads the file ahead, and ends when its pictures can be drawn without holding up a frame.
  static Task<> Prepare(std::string path);
  /// `Read` from a text; `name` stands in error lines.
  static std::vector<Node*> Build(const std::string& name, std::string text);
  static bool Exists(const std::string& path);
  /// What was wrong in the files since the last call.
  static std::vector<std::string> TakeErrors();
  /// The file with the line of an offset in its text, for such errors.
  static std::string WithLine(const std::string& file, const std::string& text, ptrdiff_t offset);
  /// Forgets templates. Resources::Clear calls it.
  static void Clear();
};

}  // namespace Engine
