/*
 * Builds, copies, moves, searches and destroys the tree of nodes, and works out their rectangles
 * and matrices. A node stands in the child list of its parent or, as a root, in the root list of a
 * scene; Attach and Detach keep both sides of that link in step, and RefreshActive then brings the
 * active state in line through the World. Destroyed nodes are not deleted here but marked and
 * handed to the World's list of the dead, so pointers to them stay readable for a while. Places
 * are stored relative to the parent, and world values are computed anew by walking up to the root.
 */
#include "engine/Node.h"

#include "engine/Component.h"
#include "engine/World.h"

namespace Engine {

Node& Node::Make(std::string name, Node* parent) {
  Node* node = new Node(std::move(name));
  // Attaching comes first, as RefreshActive looks at the parent or the scene.
  node->Attach(parent, parent ? nullptr : &Scenes::Active());
  node->RefreshActive();
  return *node;
}

// With neither parent nor scene it can't become active; SetParent, even with null, brings it into
// a scene.
Node& Node::MakeDetached(std::string name) { return *new Node(std::move(name)); }

Node::~Node() {
  for (Component* component : m_Components) delete component;
  for (Node* child : m_Children) delete child;
}

// Copies.

Node* CopyMap::Find(Node* original) const { return original->m_Copy ? original->m_Copy : original; }

// CopyTree makes the components in the same order, so the index finds the counterpart. A component
// outside the copied tree is returned itself, and references to it stay shared.
Component* CopyMap::Find(Component* original) const {
  const Node& node = original->GetNode();
  if (!node.m_Copy) return original;
  const auto place = std::find(node.m_Components.begin(), node.m_Components.end(), original);
  return node.m_Copy->m_Components[place - node.m_Components.begin()];
}

// First pass of a copy: makes all nodes and components and notes each copy in its source's m_Copy.
// Properties are left to CopyReferences, since they may point to nodes that don't exist yet at
// this point.
Node* Node::CopyTree(const Node& source) {
  Node* copy = new Node(source.m_Name);
  copy->m_Place = source.m_Place;
  copy->m_Layer = source.m_Layer;
  copy->m_ActiveSelf = source.m_ActiveSelf;
  // LayoutChanged ignores a node whose flag is set, so the copy must start without it to be queued
  // later.
  copy->m_LayoutDirty = false;
  copy->m_Components.reserve(source.m_Components.size());
  uint64_t& age = World::Get().m_LastAge;
  for (const Component* component : source.m_Components) {
    Component* made = component->m_Type->make();
    made->m_Node = copy;
    made->m_Type = component->m_Type;
    made->m_Age = ++age;
    made->m_Enabled = component->m_Enabled;
    copy->m_Components.push_back(made);
  }
  copy->m_Children.reserve(source.m_Children.size());
  for (const Node* child : source.m_Children) {
    Node* below = CopyTree(*child);
    below->m_Parent = copy;
    copy->m_Children.push_back(below);
  }
  source.m_Copy = copy;
  return copy;
}

// Second pass: source and copy are walked by the same indices, and each property is copied at its
// byte offset. The map redirects pointers within the tree to the copies, so CopyTree must have
// finished the whole tree.
void Node::CopyReferences(const Node& source) {
  const CopyMap map;
  for (size_t i = 0; i < source.m_Components.size(); ++i) {
    const Component* from = source.m_Components[i];
    Component* to = source.m_Copy->m_Components[i];
    for (const PropInfo& prop : from->m_Type->props) {
      prop.copy(reinterpret_cast<char*>(to) + prop.offset, reinterpret_cast<const char*>(from) + prop.offset, map);
    }
    for (const ChildInfo& child : from->m_Type->children) {
      child.copy(reinterpret_cast<char*>(to) + child.offset, reinterpret_cast<const char*>(from) + child.offset, map);
    }
  }
  for (const Node* child : source.m_Children) CopyReferences(*child);
}

Node& Node::CopyDetached(const Node& source) {
  Node* copy = CopyTree(source);
  CopyReferences(source);
  auto forget = [](auto& self, const Node& node) -> void {
    node.m_Copy = nullptr;
    for (const Node* child : node.m_Children) self(self, *child);
  };
  // A leftover m_Copy would make a later copy of another tree point into this one.
  forget(forget, source);
  return *copy;
}

Node& Node::Instantiate(const Node& source, Node* parent) {
  Node& copy = CopyDetached(source);
  copy.Attach(parent, parent ? nullptr : &Scenes::Active());
  // Only now, with all references filled in, may the copy become active.
  copy.RefreshActive();
  return copy;
}

void Node::Destroy(Node* node) {
  if (!node || node->m_Dying || node->IsDestroyed()) return;
  World& world = World::Get();
  // Set before any hook can run: a nested Destroy of this node then returns at once, and
  // RefreshActive can't wake it again.
  node->m_Dying = true;
  if (node->m_Active) world.DeactivateTree(*node);
  auto endHooks = [](auto& self, Node& dying) -> void {
    // By index and not by iterator, as a hook may change the list while it is walked.
    for (size_t i = 0; i < dying.m_Components.size(); ++i) {
      Component& component = *dying.m_Components[i];
      component.StopAll();
      World::Get().End(component);
    }
    for (size_t i = 0; i < dying.m_Children.size();) {
      // If A of the children A and B is destroyed by its own hook, B moves to index 0; i then
      // stays 0 and B is not skipped.
      Node* child = dying.m_Children[i];
      self(self, *child);
      if (i < dying.m_Children.size() && dying.m_Children[i] == child) ++i;  // a hook may have destroyed it already
    }
  };
  endHooks(endHooks, *node);
  node->Detach();
  node->MarkTreeDestroyed(world.m_Dead);
}

void Node::MarkTreeDestroyed(std::vector<Node*>& dead) {
  m_Dying = true;
  m_Active = false;
  MarkDestroyed();
  for (Component* component : m_Components) component->MarkDestroyed();
  for (Node* child : m_Children) {
    child->MarkTreeDestroyed(dead);
    child->m_Parent = nullptr;
  }
  // Each dead node stands in the list by itself, children before parents. With the links cut, the
  // destructor of a parent can't delete a child a second time.
  m_Children.clear();
  dead.push_back(this);
}

// Tree.

std::string Node::Path() const { return (m_Parent ? m_Parent->Path() + "/" : "") + m_Name; }

Node& Node::Root() {
  Node* node = this;
  while (node->m_Parent) node = node->m_Parent;
  return *node;
}

// Only a root holds its scene; Attach gives nodes with a parent none.
Scene* Node::GetScene() const {
  const Node* node = this;
  while (node->m_Parent) node = node->m_Parent;
  return node->m_Scene;
}

// Appends at the end of the list. The node must be detached before, and the active state is left
// to the caller.
void Node::Attach(Node* parent, Scene* scene) {
  m_Parent = parent;
  m_Scene = scene;
  if (parent) {
    parent->m_Children.push_back(this);
    parent->m_InPlace = false;
    parent->LayoutChanged();
  } else if (scene) {
    scene->m_Roots.push_back(this);
  }
}

void Node::Detach() {
  if (m_Parent) {
    std::erase(m_Parent->m_Children, this);
    m_Parent->LayoutChanged();
  } else if (m_Scene) {
    std::erase(m_Scene->m_Roots, this);
  }
  m_Parent = nullptr;
  m_Scene = nullptr;
}

void Node::SetParent(Node* parent, Keep keep) {
  // A detached node also has a null parent, but without a scene it goes on, to become a root of
  // the active one.
  if (parent == m_Parent && (parent || m_Scene)) return;
  if (parent && parent->IsBelow(*this)) throw std::logic_error("node " + m_Name + " can't stand below itself");
  Mat4 world;
  // Taken before the move, since the matrix depends on the old parent.
  if (keep == Keep::WorldPlace) world = WorldMatrix();
  Detach();
  Attach(parent, parent ? nullptr : &Scenes::Active());
  if (keep == Keep::WorldPlace) {
    const Mat4 local = (parent ? parent->WorldMatrix().Inverse() : Mat4()) * world;
    auto column = [&](int c) { return Vec3(local.m[0][c], local.m[1][c], local.m[2][c]); };
    Vec3 x = column(0), y = column(1), z = column(2);
    Vec3 scale(x.Length(), y.Length(), z.Length());
    // TurnOf can only express a pure rotation, so a mirroring is put into the sign of one scale.
    if (Dot(Cross(x, y), z) < 0) scale.x = -scale.x;  // mirrored
    m_Place.scale = scale;
    // Works with the new parent's size and pivot, so it has to follow Attach.
    SetLocalPosition({local.m[0][3], local.m[1][3], local.m[2][3]});
    // An axis of length 0 has no direction to read; the turn then stays as it was.
    if (scale.x != 0 && scale.y != 0 && scale.z != 0) m_Place.turn = TurnOf(x / scale.x, y / scale.y, z / scale.z);
  }
  RefreshActive();
}

Node* Node::ChildAt(int index) const { return index >= 0 && index < ChildCount() ? m_Children[index] : nullptr; }

int Node::SiblingIndex() const {
  const auto& list = m_Parent ? m_Parent->m_Children : m_Scene ? m_Scene->m_Roots : std::vector<Node*>{};
  const auto place = std::find(list.begin(), list.end(), this);
  return place == list.end() ? 0 : static_cast<int>(place - list.begin());
}

void Node::SetSiblingIndex(int index) {
  auto* list = m_Parent ? &m_Parent->m_Children : m_Scene ? &m_Scene->m_Roots : nullptr;
  if (!list) return;
  const int count = static_cast<int>(list->size());
  // The node is in its own list, so count is at least 1 and the range is valid. SetLast relies on
  // this clamp.
  const int to = std::clamp(index, 0, count - 1);
  const auto from = std::find(list->begin(), list->end(), this);
  const auto place = list->begin() + to;
  if (from == place) return;
  // In A B C D, moving A to 2 gives B C A D, and moving D to 1 gives A D B C; the others keep
  // their order.
  if (from < place) {
    std::rotate(from, from + 1, place + 1);
  } else {
    std::rotate(place, from, from + 1);
  }
  Moved();
  if (m_Parent) m_Parent->LayoutChanged();
}

void Node::SetLast() { SetSiblingIndex(std::numeric_limits<int>::max()); }

// A node counts as below itself, which lets SetParent refuse that case too.
bool Node::IsBelow(const Node& ancestor) const {
  for (const Node* node = this; node; node = node->m_Parent) {
    if (node == &ancestor) return true;
  }
  return false;
}

void Node::KeepAcrossScenes() {
  if (m_Parent || !m_Scene || m_Scene == &Scenes::Persistent()) return;
  Detach();
  // No RefreshActive is needed: a root's state depends on having a scene, not on which one.
  Attach(nullptr, &Scenes::Persistent());
}

void Node::SetActive(bool active) {
  if (m_ActiveSelf == active || IsDestroyed()) return;
  m_ActiveSelf = active;
  (m_Parent ? m_Parent : this)->LayoutChanged();
  RefreshActive();
}

void Node::RefreshActive() {
  // The node's own flag is only a wish: below an inactive parent it stays inactive, and so does a
  // root without a scene.
  const bool active = m_ActiveSelf && !m_Dying && (m_Parent ? m_Parent->m_Active : m_Scene != nullptr);
  if (active == m_Active) return;
  if (active) {
    World::Get().ActivateTree(*this);
  } else {
    World::Get().DeactivateTree(*this);
  }
}

void Node::SetLayerBelow(int layer) {
  m_Layer = layer;
  for (Node* child : m_Children) child->SetLayerBelow(layer);
}

// Components.

Component& Node::Add(TypeInfo& type) {
  Component* component = type.make();
  World& world = World::Get();
  component->m_Node = this;
  component->m_Type = &type;
  component->m_Age = ++world.m_LastAge;
  m_Components.push_back(component);
  // Child nodes are bound before Create, so that they are in place when it runs. Where the path
  // finds nothing, the field keeps what make() gave it.
  for (const ChildInfo& child : type.children) {
    if (Node* node = Find(child.path)) child.bind(reinterpret_cast<char*>(component) + child.offset, node);
  }
  if (m_Active) {
    world.Create(*component);
    // Create may have destroyed the component or switched the node off.
    if (!component->IsDestroyed() && m_Active) world.Enable(*component);
  }
  return *component;
}

void Node::Remove(Component& component) {
  if (component.m_Node != this || component.IsDestroyed()) return;
  World& world = World::Get();
  world.Disable(component);
  component.StopAll();
  world.End(component);
  component.StopAll();                  // the node is still active, so that the hook could start others
  if (component.IsDestroyed()) return;  // with its node, by one of its hooks
  component.MarkDestroyed();
  // It must leave this list before the other node takes it, or both destructors would delete it.
  std::erase(m_Components, &component);
  // Its memory goes with a node of its own, which still answers GetNode().
  Node* grave = new Node(m_Name);
  component.m_Node = grave;
  grave->m_Components.push_back(&component);
  grave->MarkDestroyed();
  world.m_Dead.push_back(grave);
}

// Searches.

Node* Node::FindChild(std::string_view name) const {
  for (Node* child : m_Children) {
    if (child->m_Name == name) return child;
  }
  return nullptr;
}

Node* Node::Find(std::string_view path) const {
  const Node* node = this;
  while (node && !path.empty()) {
    const size_t end = std::min(path.find('/'), path.size());
    node = node->FindChild(path.substr(0, end));
    // For "a/b" this leaves "b", and after the last name nothing. An empty path gives the starting
    // node itself.
    path.remove_prefix(std::min(end + 1, path.size()));
  }
  return const_cast<Node*>(node);
}

Node* Node::FindDeep(std::string_view name, bool withInactive) const {
  Node* found = nullptr;
  Visit(withInactive, [&](Node& node) {
    if (node.m_Name == name) found = &node;
    return found != nullptr;
  });
  return found;
}

// The first name may match at any depth, the rest is an exact path below it. A match without that
// rest doesn't end the search. The scene of `from` goes first, then the other open ones, then the
// persistent one.
Node* Node::FindInWorld(std::string_view path, const Node* from) {
  const size_t slash = std::min(path.find('/'), path.size());
  const std::string_view rest = path.substr(std::min(slash + 1, path.size()));
  auto search = [&](const Scene& scene) -> Node* {
    for (Node* root : scene.Roots()) {
      if (!root->IsActiveSelf()) continue;
      Node* found = nullptr;
      root->Visit(false, [&](Node& top) {
        if (top.m_Name == path.substr(0, slash)) found = top.Find(rest);
        return found != nullptr;
      });
      if (found) return found;
    }
    return nullptr;
  };
  const Scene* own = from ? from->GetScene() : nullptr;
  if (own && own->IsClosing()) own = nullptr;
  if (own) {
    if (Node* found = search(*own)) return found;
  }
  for (const auto& scene : Scenes::All()) {
    if (scene.get() == own || scene->IsClosing()) continue;
    if (Node* found = search(*scene)) return found;
  }
  return search(Scenes::Persistent());
}

// Rectangle and transform.

void Node::SetPlace(const Place& place) {
  const bool sized = m_Place.size != place.size;
  m_Place = place;
  Moved();
  if (sized) LayoutChanged();
}

Vec2 Node::Size() const {
  // With the anchors apart, the stored size is added to a share of the parent: a parent 200 wide,
  // a span of 1 and a stored -20 give 180.
  const Vec2 span = m_Place.anchorMax - m_Place.anchorMin;
  if (!m_Parent || (span.x == 0 && span.y == 0)) return m_Place.size;
  return m_Parent->Size() * span + m_Place.size;
}

void Node::SetSize(Vec2 size) {
  // Takes the parent's share off again: to be 180 wide in that example, -20 is stored.
  const Vec2 delta = size - (Size() - m_Place.size);
  if (delta == m_Place.size) return;
  m_Place.size = delta;
  Moved();
  LayoutChanged();
}

void Node::SetPivot(Vec2 pivot) { m_Place.pivot = pivot; }

void Node::SetAnchors(Vec2 min, Vec2 max) {
  m_Place.anchorMin = min;
  m_Place.anchorMax = max;
}

Rect Node::GetRect() const {
  const Vec2 size = Size();
  return {-m_Place.pivot.x * size.x, -m_Place.pivot.y * size.y, size.x, size.y};
}

/// From the parent's pivot to the point that the anchored position counts from.
static Vec2 AnchorPoint(const Place& place, const Node* parent) {
  if (!parent) return {};
  // Between the anchors the pivot picks the point. With both anchors at 1, a parent pivot of 0.5
  // and a parent width of 200, it lies 100 to the right.
  const Vec2 anchor = place.anchorMin + (place.anchorMax - place.anchorMin) * place.pivot;
  const Vec2 offset = anchor - parent->GetPlace().pivot;
  return offset == Vec2{} ? Vec2{} : parent->Size() * offset;
}

Vec3 Node::LocalPosition() const { return Vec3(m_Place.position + AnchorPoint(m_Place, m_Parent), m_Place.depth); }

void Node::SetLocalPosition(Vec3 position) {
  m_Place.position = position.XY() - AnchorPoint(m_Place, m_Parent);
  m_Place.depth = position.z;
  Moved();
}

Mat4 Node::LocalMatrix() const { return Mat4::Place(LocalPosition(), m_Place.turn, m_Place.scale); }
Mat4 Node::WorldMatrix() const { return m_Parent ? m_Parent->WorldMatrix() * LocalMatrix() : LocalMatrix(); }
Vec3 Node::WorldPosition() const { return m_Parent ? m_Parent->WorldMatrix().Point(LocalPosition()) : LocalPosition(); }
void Node::SetWorldPosition(Vec3 position) {
  // For a parent with scale 0, Inverse gives zeros, and the local position becomes 0.
  SetLocalPosition(m_Parent ? m_Parent->WorldMatrix().Inverse().Point(position) : position);
}

std::array<Vec3, 4> Node::LocalCorners() const { return GetRect().Corners(); }

std::array<Vec3, 4> Node::WorldCorners() const {
  const Mat4 world = WorldMatrix();
  std::array<Vec3, 4> corners = LocalCorners();
  for (Vec3& corner : corners) corner = world.Point(corner);
  return corners;
}

void Node::LayoutChanged() {
  // The flag keeps a node from being queued twice. Without a World there is no queue, and the flag
  // stays unset.
  if (m_LayoutDirty || !World::Exists()) return;
  m_LayoutDirty = true;
  World::Get().m_LayoutQueue.push_back(this);
}

}  // namespace Engine
