#pragma once
// Small things that all who show the battle need.

namespace Engine {
class Figure;
}

namespace Tessmoor::Rix::Battle {

/// From 0 to `count` - 1. What is only shown draws here, so that it never changes the course of a battle.
size_t ViewRandom(size_t count);

/// Nothing happens without the figure or the motion.
void SetMotion(Figure* sa, const std::string& name, bool loop);

/// An active copy of an effect's template at a place of the world, not turned, and drawn with the canvas.
Node& InstantiateEffect(const Node& source, Canvas& canvas, Vec3 pos, int order = 0);

/// Destroys an effect when its scope ends, so that a task that is stopped or fails leaves nothing on the field. Null is
/// fine.
class [[nodiscard]] ScopedEffect {
 public:
  explicit ScopedEffect(Node* effect) : m_Effect(effect) {}
  ScopedEffect(ScopedEffect&&) = default;
  ~ScopedEffect() { Node::Destroy(m_Effect.Get()); }

 private:
  Ref<Node> m_Effect;
};

/// The component of a node that the scene has only once, by its name or path; null when it is missing.
template <class T>
T* FindInScene(std::string_view path, const Component& from) {
  const Node* node = Node::FindInWorld(path, &from.GetNode());
  return node ? node->Get<T>() : nullptr;
}

}  // namespace Tessmoor::Rix::Battle
