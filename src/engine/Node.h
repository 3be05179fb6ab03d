#pragma once
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Math.h"
#include "engine/Object.h"
#include "engine/Types.h"

namespace Engine {

class Component;
class Scene;

/// Where a node stands, relative to its parent's rectangle. Outside of canvases rectangles have no size, and
/// `position` is simply the place below the parent.
struct Place {
  Vec2 anchorMin{0.5f, 0.5f};
  Vec2 anchorMax{0.5f, 0.5f};
  Vec2 pivot{0.5f, 0.5f};
  Vec2 position;    // of the pivot, from the anchors' reference point
  float depth = 0;  // z
  Vec2 size;        // beyond what the anchors span
  Vec3 turn;        // degrees
  Vec3 scale{1, 1, 1};
};

enum class Keep { LocalPlace, WorldPlace };

/// A place in the scene tree: a name, a parent, ordered children, a rectangle and components.
class Node final : public Object {
 public:
  /// A new active node, last below `parent`, or a root of the active scene.
  static Node& Make(std::string name, Node* parent = nullptr);
  /// A root outside of every scene, for templates and for scenes that are being built: no hook runs in it.
  static Node& MakeDetached(std::string name);
  /// A copy of the tree with its present values, last below `parent`. References inside it point into the copy.
  /// Its hooks have run when this returns, unless it or its parent is inactive.
  static Node& Instantiate(const Node& source, Node* parent = nullptr);
  /// The same, outside of every scene.
  static Node& CopyDetached(const Node& source);
  /// Disable and destroy hooks run inside the call, and nothing finds the node afterwards. Its memory stays until the
  /// end of the frame, and while a task of it is on the way. Null and destroyed nodes are fine.
  static void Destroy(Node* node);
  ~Node() override;

  const std::string& Name() const { return m_Name; }
  void SetName(std::string name) { m_Name = std::move(name); }

  // Tree.
  Node* Parent() const { return m_Parent; }
  Node& Root();
  void SetParent(Node* parent, Keep keep = Keep::LocalPlace);
  std::span<Node* const> Children() const { return m_Children; }
  int ChildCount() const { return static_cast<int>(m_Children.size()); }
  /// Null beyond the ends.
  Node* ChildAt(int index) const;
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetFirst() { SetSiblingIndex(0); }
  void SetLast();
  bool IsBelow(const Node& ancestor) const;  // or the same node
  /// The names from the topmost ancestor on: "Root/A/B".
  std::string Path() const;
  /// The scene of the topmost ancestor; null for templates.
  Scene* GetScene() const;
  /// Moves this root node to where no scene change ends it.
  void KeepAcrossScenes();

  // Switch. Hooks run inside the call.
  void SetActive(bool active);
  bool IsActiveSelf() const { return m_ActiveSelf; }
  /// With all its ancestors, in a loaded scene.
  bool IsActive() const { return m_Active; }

  // Render layer: a number with a name.
  int Layer() const { return m_Layer; }
  void SetLayer(int layer) { m_Layer = layer; }
  void SetLayerBelow(int layer);  // the whole subtree

  // Components.
  template <class T>
  T& Add();
  Component& Add(TypeInfo& type);
  /// The first that is a T; T may be an interface.
  template <class T>
  T* Get() const {
    for (Component* c : m_Components) {
      if (T* fitting = As<T>(c)) return fitting;
    }
    return nullptr;
  }
  template <class T>
  T& GetOrAdd() {
    T* present = Get<T>();
    return present ? *present : Add<T>();
  }
  std::span<Component* const> Components() const { return m_Components; }
  void Remove(Component& component);

  // Searches.
  /// Child by child along exact names, inactive ones included; "" is this node.
  Node* Find(std::string_view path) const;
  template <class T>
  T* Find(std::string_view path) const {
    Node* node = Find(path);
    return node ? node->Get<T>() : nullptr;
  }
  /// A direct child whose whole name this is: "/" is an ordinary letter.
  Node* FindChild(std::string_view name) const;
  /// At any depth: this node first, then depth first.
  Node* FindDeep(std::string_view name, bool withInactive = true) const;
  /// Depth first, this node itself first.
  template <class T>
  T* GetBelow(bool withInactive = false) const {
    T* found = nullptr;
    Visit(withInactive, [&](Node& node) { return (found = node.Get<T>()) != nullptr; });
    return found;
  }
  template <class T>
  std::vector<T*> GetAllBelow(bool withInactive = false) const {
    std::vector<T*> all;
    Visit(withInactive, [&](Node& node) {
      for (Component* c : node.m_Components) {
        if (T* fitting = As<T>(c)) all.push_back(fitting);
      }
      return false;
    });
    return all;
  }
  /// This node itself first, then upwards.
  template <class T>
  T* GetAbove() const {
    for (const Node* node = this; node; node = node->m_Parent) {
      if (T* found = node->Get<T>()) return found;
    }
    return nullptr;
  }
  /// An active node of any scene, by name or by path ("Root/A/B"): in `from`'s scene first, then in load order.
  static Node* FindInWorld(std::string_view path, const Node* from = nullptr);

  // Rectangle and transform. Sizes are worked out from the anchors whenever they are asked for.
  const Place& GetPlace() const { return m_Place; }
  void SetPlace(const Place& place);
  Vec2 Position() const { return m_Place.position; }  // anchored
  void SetPosition(Vec2 position) {
    m_Place.position = position;
    Moved();
  }
  Vec3 LocalPosition() const;  // of the pivot, from the parent's pivot
  void SetLocalPosition(Vec3 position);
  Vec3 WorldPosition() const;
  void SetWorldPosition(Vec3 position);
  Vec3 Scale() const { return m_Place.scale; }
  void SetScale(Vec3 scale) { m_Place.scale = scale; }
  void SetScale(float scale) { m_Place.scale = {scale, scale, scale}; }
  Vec3 Turn() const { return m_Place.turn; }
  void SetTurn(Vec3 degrees) { m_Place.turn = degrees; }
  Vec2 Pivot() const { return m_Place.pivot; }
  /// Leaves the position's number as it is, so that the rectangle moves; so do anchors.
  void SetPivot(Vec2 pivot);
  void SetAnchors(Vec2 min, Vec2 max);
  Vec2 Size() const;
  void SetSize(Vec2 size);
  /// Relative to the pivot.
  Rect GetRect() const;
  Mat4 LocalMatrix() const;
  Mat4 WorldMatrix() const;
  /// Lower left, upper left, upper right, lower right.
  std::array<Vec3, 4> LocalCorners() const;
  std::array<Vec3, 4> WorldCorners() const;

  /// Size and place below a parent of this size and pivot: what `Size` and `LocalPosition` work out by walking up.
  void PlaceIn(Vec2 parentSize, Vec2 parentPivot, Vec2& size, Vec3& position) const {
    const Place& p = m_Place;
    const Vec2 span = p.anchorMax - p.anchorMin;
    size = parentSize * span + p.size;
    position = Vec3(parentSize * (p.anchorMin + span * p.pivot - parentPivot) + p.position, p.depth);
  }

  /// The children stand exactly where a layout group put them, in its order.
  bool AreChildrenInPlace() const { return m_InPlace; }
  void SetChildrenInPlace() { m_InPlace = true; }

  /// Says that something which a layout depends on has changed here (size, order, text, a child more or less).
  void LayoutChanged();

 private:
  friend class World;
  friend class Component;
  friend class CopyMap;
  friend class Scene;

  explicit Node(std::string name) : m_Name(std::move(name)) {}
  static Node* CopyTree(const Node& source);
  static void CopyReferences(const Node& source);
  template <class T>
  static T* As(Component* component);
  template <class F>
  bool Visit(bool withInactive, const F& visitor) const {
    if (visitor(const_cast<Node&>(*this))) return true;
    for (size_t i = 0; i < m_Children.size(); ++i) {
      Node* child = m_Children[i];
      if ((withInactive || child->m_ActiveSelf) && child->Visit(withInactive, visitor)) return true;
    }
    return false;
  }
  void Moved() {
    if (m_Parent) m_Parent->m_InPlace = false;
  }
  void Attach(Node* parent, Scene* scene);
  void Detach();
  void RefreshActive();
  void MarkTreeDestroyed(std::vector<Node*>& dead);

  std::string m_Name;
  Node* m_Parent = nullptr;
  std::vector<Node*> m_Children;
  std::vector<Component*> m_Components;
  Place m_Place;
  Scene* m_Scene = nullptr;        // of a root node
  mutable Node* m_Copy = nullptr;  // while the tree is copied
  int m_Layer = 0;
  bool m_ActiveSelf = true;
  bool m_Active = false;
  bool m_Dying = false;
  bool m_LayoutDirty = false;
  bool m_InPlace = false;

 public:
  /// For the layout step.
  bool TakeLayoutDirty() { return std::exchange(m_LayoutDirty, false); }
};

}  // namespace Engine
