/*
 * Checks built trees against what their components ask for, and writes the elements that a class
 * needs. CheckChildren walks the tree and collects faults; for each, PlaceOf reads the file once
 * more and looks for the element that the node came from. Skeleton goes the other way, from a
 * class's list of children to XML.
 */
#include "engine/scene/SceneCheck.h"

#include <map>
#include <pugixml.hpp>

#include "engine/Component.h"
#include "engine/Resources.h"
#include "engine/anim/Animator.h"
#include "engine/anim/PlayedStates.h"
#include "engine/scene/SceneReader.h"

namespace Engine {

namespace {

/// The innermost element that stands for the node at this path below `element`, or for one above it.
pugi::xml_node FindElement(pugi::xml_node element, std::string_view path) {
  pugi::xml_node best = element;
  size_t reach = 0;
  for (pugi::xml_node child : element.children()) {
    // The element's way from its parent: at="Panel" with the name "Button" gives "Panel/Button". A
    // Change makes no node, so its "at" is all.
    std::string own = child.attribute("at").value();
    if (std::string_view(child.name()) != "Change") {
      const pugi::xml_attribute name = child.attribute("name");
      own += (own.empty() ? "" : "/") + std::string(name ? name.value() : child.name());
    }
    // The path has to go on with a slash or end here, else "Button" would also fit "Button2".
    const bool fits = path.starts_with(own) && (path.size() == own.size() || path[own.size()] == '/');
    // The longest fit wins, and among equals the last.
    if (own.empty() || !fits || own.size() < reach) continue;
    reach = own.size();
    // The search goes on with the rest of the path. A node from a template has no element of its
    // own here, so it ends at the one that brought it.
    best = FindElement(child, path.substr(std::min(own.size() + 1, path.size())));
  }
  return best;
}

/// The file with the line where the node is written, or the template that brings it.
std::string PlaceOf(const Node& node, const std::string& file) {
  std::string text;
  pugi::xml_document document;
  if (!Resources::Read(file, text) || !document.load_buffer(text.data(), text.size())) return file;
  const pugi::xml_node top = document.document_element();
  std::string path = node.Path();
  // Otherwise the topmost element is the root node itself.
  if (std::string_view(top.name()) != "Scene") path.erase(0, std::min(path.find('/'), path.size() - 1) + 1);
  return SceneReader::WithLine(file, text, FindElement(top, path).offset_debug());
}

}  // namespace

void SceneCheck::CheckChildren(Node& root, const std::string& where, std::vector<std::string>& errors) {
  auto tell = [&](const std::string& what) {
    errors.push_back(PlaceOf(root, where) + ": " + root.Path() + ": " + what);
  };
  for (Component* component : root.Components()) {
    if (const auto* animator = dynamic_cast<const Animator*>(component)) {
      for (const std::string& fault : animator->Faults()) tell(fault);
    }
    for (const std::string& fault : PlayedStates::Faults(*component)) tell(fault);
    for (const ChildInfo& child : component->Type().children) {
      Node* node = root.Find(child.path);
      // Binding also fills the component's field at that offset. It fails when the node is there
      // but doesn't have what is asked for.
      if (child.optional || (node && child.bind(reinterpret_cast<char*>(component) + child.offset, node))) continue;
      tell(component->Type().name + " needs " + std::string(child.type) + " at \"" + child.path + "\"" +
           (node ? ", which has none" : ""));
    }
  }
  for (Node* child : root.Children()) CheckChildren(*child, where, errors);
}

std::string SceneCheck::Skeleton(const TypeInfo& type) {
  // One object makes the class describe itself.
  if (!type.described) delete type.make();
  struct Part {
    std::map<std::string, Part> below;
    // The map sorts its names; this keeps them as the class lists them.
    std::vector<std::string> order;
    std::string tag = "Node";
  };
  Part root;
  root.tag = type.name;
  for (const ChildInfo& child : type.children) {
    Part* part = &root;
    std::string_view path = child.path;
    // Each part of the path gets its entry once, so "Panel/Title" and "Panel/Icon" share one
    // Panel. It stays a plain Node unless a child of the class names it too.
    while (!path.empty()) {
      const size_t end = std::min(path.find('/'), path.size());
      const std::string name(path.substr(0, end));
      if (!part->below.contains(name)) part->order.push_back(name);
      part = &part->below[name];
      path.remove_prefix(std::min(end + 1, path.size()));
    }
    // Drops the namespace: "Engine::Image" gives "Image". Without a colon, npos + 1 is 0 and the
    // whole name stays.
    if (part != &root) part->tag = child.type.substr(child.type.rfind(':') + 1);
  }
  std::string out;
  // A lambda can't name itself, so it is handed in as `self` to call itself for the parts below.
  auto write = [&out](auto& self, const Part& part, const std::string& name, int depth) -> void {
    out += std::string(depth * 2, ' ') + "<" + part.tag + (name.empty() ? "" : " name=\"" + name + "\"");
    if (part.order.empty()) {
      out += "/>\n";
      return;
    }
    out += ">\n";
    for (const std::string& below : part.order) self(self, part.below.at(below), below, depth + 1);
    out += std::string(depth * 2, ' ') + "</" + part.tag + ">\n";
  };
  write(write, root, "", 0);
  return out;
}

}  // namespace Engine
