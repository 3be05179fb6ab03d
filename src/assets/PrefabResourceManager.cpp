/*
 * Copies stored templates into the tree and files a reference to each copy under its tag, so that
 * a whole group can be destroyed in one call. A scene finds its group by name: one whose name is
 * no tag maps to None, under which nothing is ever filed, so releasing it destroys nothing.
 */
#include "assets/PrefabResourceManager.h"

#include "base/Text.h"
#include "engine/Resources.h"

namespace Tessmoor::Rix {

Node* PrefabResourceManager::InstantiatePrefab(Tag tag, std::string_view directory, std::string_view prefabName,
                                               Node* parent) {
  if (tag == Tag::None) return nullptr;
  const Node* prefab = Resources::Template(Fill("{0}/{1}", directory, prefabName));
  if (!prefab) throw std::runtime_error(Fill("prefab == null(directory:{0}, prefabName:{1})", directory, prefabName));
  Node& copy = Node::Instantiate(*prefab, parent);
  std::vector<Ref<Node>>& copies = m_InstantiatedPrefab[tag];
  // Most copies go with their screens.
  if (copies.size() == copies.capacity()) std::erase_if(copies, [](const Ref<Node>& other) { return !other; });
  copies.push_back(&copy);
  return &copy;
}

void PrefabResourceManager::ThrowMissing(const TypeInfo& type, std::string_view prefabName) {
  throw std::runtime_error(Fill("no component {0} on the template {1}", type.name, prefabName));
}

void PrefabResourceManager::Release(const std::vector<Tag>& releaseTag) {
  for (Tag tag : releaseTag) {
    // The list is emptied before the first copy goes, so nothing that happens during the
    // destroying can disturb the loop.
    for (const Ref<Node>& copy : std::exchange(m_InstantiatedPrefab[tag], {})) Node::Destroy(copy.Get());
  }
}

PrefabResourceManager::Tag PrefabResourceManager::TranslateSceneToTag(SCENE scene) {
  return ParseEnum<Tag>(Name(scene)).value_or(Tag::None);
}

}  // namespace Tessmoor::Rix
