#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Node.h"

namespace Engine {

/// A loaded scene: a name and its root nodes.
class Scene {
 public:
  explicit Scene(std::string name) : m_Name(std::move(name)) {}
  const std::string& Name() const { return m_Name; }
  const std::vector<Node*>& Roots() const { return m_Roots; }
  /// It has been unloaded and only runs out its last frame.
  bool IsClosing() const { return m_Closing; }
  /// The first component below the roots, in order, that is a T.
  template <class T>
  T* Find(bool withInactive = false) const {
    for (Node* root : m_Roots) {
      if (!withInactive && !root->IsActiveSelf()) continue;
      if (T* found = root->GetBelow<T>(withInactive)) return found;
    }
    return nullptr;
  }

 private:
  friend class Node;
  friend class World;
  friend class Scenes;
  std::string m_Name;
  std::vector<Node*> m_Roots;
  bool m_Closing = false;
};

enum class LoadMode { Single, Additive };

/// A scene on its way. "Done" means that its creation hooks have run.
class SceneLoad {
 public:
  bool IsDone() const { return m_Done; }
  void AllowActivation(bool allow) { m_Allowed = allow; }

 private:
  friend class World;
  friend class Scenes;
  std::string m_Name;
  LoadMode m_Mode = LoadMode::Single;
  bool m_Allowed = true;
  bool m_Done = false;
  uint64_t m_Frame = 0;
};

/// The scenes that are open. An unloaded one is out of every search at once; its tasks run through one more frame.
class Scenes {
 public:
  /// Activation comes in a later frame, never inside this call. Null, and nothing changes, for an unknown name.
  static std::shared_ptr<SceneLoad> Load(const std::string& name, LoadMode mode);
  /// False when no such scene is open. Of several with one name the last opened goes.
  static bool Unload(const std::string& name);
  /// The last one loaded singly. New nodes without a parent belong to it.
  static Scene& Active();
  static Scene* Find(std::string_view name);
  static const std::vector<std::unique_ptr<Scene>>& All();
  static Scene& Persistent();
};

}  // namespace Engine
