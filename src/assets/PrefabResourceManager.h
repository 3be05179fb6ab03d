#pragma once
#include "base/NamedEnum.h"
#include "base/SingletonComponent.h"
#include "core/definitions/SceneNames.h"

namespace Tessmoor::Rix {

// Copies under the name of a scene go when that scene is replaced.
NAMED_ENUM(PrefabTag, None, Common, Battle, BattleResult, Exchange, Unit, UnitDetailModal)

/// Makes copies of the stored templates, and remembers them by tag:
///   auto* node = PrefabResourceManager::Instance()->InstantiatePrefabComponent<Common::UI::UnitListNode>(
///       PrefabResourceManager::Tag::Common, "Prefabs/Common/UI/Node", "UnitListNode", &list);
class PrefabResourceManager : public SingletonComponent<PrefabResourceManager> {
 public:
  using Tag = PrefabTag;

  void OnCreate() override { BecomeInstance(); }

  /// Null for `Tag::None`. A missing template is an error.
  Node* InstantiatePrefab(Tag tag, std::string_view directory, std::string_view prefabName, Node* parent);
  /// The component on the copy's own node; an error when it has none.
  template <class T>
  T* InstantiatePrefabComponent(Tag tag, std::string_view path, std::string_view prefabName, Node* parent) {
    Node* node = InstantiatePrefab(tag, path, prefabName, parent);
    if (!node) return nullptr;
    T* component = node->Get<T>();
    if (!component) ThrowMissing(TypeOf<T>(), prefabName);
    return component;
  }

  void Release(const std::vector<Tag>& releaseTag);
  void Release(SCENE scene) { Release(std::vector{TranslateSceneToTag(scene)}); }
  static Tag TranslateSceneToTag(SCENE scene);

 private:
  [[noreturn]] static void ThrowMissing(const TypeInfo& type, std::string_view prefabName);

  std::map<Tag, std::vector<Ref<Node>>> m_InstantiatedPrefab;
};

}  // namespace Tessmoor::Rix
