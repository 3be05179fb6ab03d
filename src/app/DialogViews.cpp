/*
 * Finds node names that carry more than one dialog view in the given trees. Count walks each tree
 * and adds to one map shared by all roots, so views in different trees count together when their
 * nodes have the same name.
 */
#include "app/DialogViews.h"

namespace Tessmoor::Rix {

/// Views are known by the names of their classes.
static bool IsDialogView(const Component* component) {
  static constexpr std::string_view kEndings[] = {"Modal", "ModalObject", "Dialog", "ProfileTab",
                                                  "ArchiveStoryFinishMenu"};
  return std::ranges::any_of(kEndings, [&](std::string_view end) { return component->Type().name.ends_with(end); });
}

static void Count(Node& node, std::map<std::string, int>& views) {
  // The bool adds 1 or 0: two nodes of one name with a dialog each make 2, and so does one node
  // with two dialogs.
  for (const Component* component : node.Components()) views[node.Name()] += IsDialogView(component);
  for (Node* child : node.Children()) Count(*child, views);
}

std::vector<std::string> DoubleDialogViews(const std::vector<Node*>& roots) {
  std::map<std::string, int> views;
  for (Node* root : roots) Count(*root, views);
  std::vector<std::string> names;
  // The map is ordered, so the names come out sorted and each appears once.
  for (const auto& [name, count] : views) {
    if (count > 1) names.push_back(name);
  }
  return names;
}

}  // namespace Tessmoor::Rix
