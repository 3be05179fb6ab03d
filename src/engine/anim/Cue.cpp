/*
 * Keeps, for each component type, the named operations that its `Cue` members declare, and calls
 * them by name on a node. While a type is being described, the constructor adds to that type's
 * list through `Declare`; a cue made at another time leaves no trace. The other methods read those
 * lists in the order of the node's components.
 */
#include "engine/anim/Cue.h"

namespace Engine {

std::vector<Cue::Info>& Cue::Of(const TypeInfo& type) {
  static std::unordered_map<const TypeInfo*, std::vector<Info>> table;
  return table[&type];
}

void Cue::Declare(Info info) { Of(*Detail::g_Describing).push_back(std::move(info)); }

bool Cue::Call(Node& node, std::string_view name) {
  for (Component* component : node.Components()) {
    for (const Info& info : Of(component->Type())) {
      if (info.name != name) continue;
      // The operation may change the node and its components, so nothing of them is touched after
      // it.
      info.call(*component);
      return true;
    }
  }
  return false;
}

std::vector<std::string> Cue::EndsOf(const Node& node, std::string_view state) {
  std::vector<std::string> names;
  for (Component* component : node.Components()) {
    for (const Info& info : Of(component->Type())) {
      if (std::find(info.endOf.begin(), info.endOf.end(), state) != info.endOf.end()) names.push_back(info.name);
    }
  }
  return names;
}

bool Cue::Has(const Node& node, std::string_view name) {
  return std::any_of(node.Components().begin(), node.Components().end(), [&](const Component* component) {
    const auto& infos = Of(component->Type());
    return std::any_of(infos.begin(), infos.end(), [&](const Info& info) { return info.name == name; });
  });
}

std::vector<std::string> Cue::StatesOf(const Node& node) {
  std::vector<std::string> states;
  for (const Component* component : node.Components()) {
    for (const Info& info : Of(component->Type())) states.insert(states.end(), info.endOf.begin(), info.endOf.end());
  }
  return states;
}

}  // namespace Engine
