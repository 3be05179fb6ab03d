#pragma once
#include "engine/Component.h"
#include "engine/World.h"

namespace Tessmoor::Rix {

/// Base of every manager: the one live instance of a class, reachable from anywhere.
template <class T>
class SingletonComponent : public Component {
 public:
  /// The cached live instance, else the first active component of the class, also while its creation hook runs.
  /// Null when there is none; it never makes one.
  static T* Instance() {
    if (T* cached = instance.Get()) return cached;
    T* found = World::Get().FindComponent<T>();
    instance = found;
    return found;
  }
  /// Looks at the cache only.
  static bool IsInstance() { return static_cast<bool>(instance); }
  /// Searches, and caches nothing.
  static bool IsFindObject() { return World::Get().FindComponent<T>() != nullptr; }

 protected:
  /// The creation rule of the persistent managers: a second copy ends itself, the first survives every scene change.
  /// True when this one stays and may initialise itself.
  bool BecomeInstance() {
    if (Instance() != this) {
      Node::Destroy(&GetNode());
      return false;
    }
    GetNode().KeepAcrossScenes();
    return true;
  }

 private:
  inline static Ref<T> instance;
};

}  // namespace Tessmoor::Rix
