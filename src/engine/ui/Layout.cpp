/*
 * Sizes and places nodes under layout groups, first all widths and then all heights, because
 * wrapped text and grid rows depend on the width. Wanted finds a size from the content, through
 * nested groups where needed. Arrange goes down the tree: it fits a node to its content, lets the
 * node's group place the children and then enters them. Step starts from the nodes marked as
 * changed, climbs to the topmost node a change can reach and runs Now there.
 */
#include "engine/ui/Layout.h"

#include <unordered_set>

#include "engine/World.h"
#include "engine/ui/Graphic.h"

namespace Engine {

namespace {
/// The layout components of one node.
struct Parts {
  LayoutElement* element = nullptr;
  FitContent* fit = nullptr;
  LayoutGroup* group = nullptr;
  explicit Parts(const Node& node) {
    for (Component* component : node.Components()) {
      // The flag stands in for a dynamic cast, so a type may carry it only if it derives from
      // LayoutPart.
      if (!component->Type().isLayout) continue;
      auto* part = static_cast<LayoutPart*>(component);
      if (!element) element = part->AsElement();
      if (!fit) fit = part->AsFit();
      if (!group) group = part->AsGroup();
    }
  }
};

float& Along(Vec2& v, int axis) { return axis == 0 ? v.x : v.y; }
float Along(const Vec2& v, int axis) { return axis == 0 ? v.x : v.y; }

void SetSizeAlong(Node& node, int axis, float size) {
  Vec2 whole = node.Size();
  if (Along(whole, axis) == size) return;
  Along(whole, axis) = size;
  Place place = node.GetPlace();
  // The whole size is the place's own size plus what the anchors span. At 300 with an own size of
  // 50 they span 250, so a wanted 200 needs an own size of -50.
  const Vec2 spanned = node.Size() - place.size;
  place.size = whole - spanned;
  node.SetPlace(place);
}

/// A node's size within a group: what its content wants where that is known, else its own.
float ItemSize(const Node& node, int axis, bool fit) {
  const Parts parts(node);
  const LayoutElement* element = parts.element;
  float size = Along(node.GetPlace().size, axis);
  // A negative wish means none. An own size of 100 with a wish of 60 and a least of 80 gives 80.
  if (element && Along(element->wanted.Get(), axis) >= 0) {
    size = Along(element->wanted.Get(), axis);
  } else if (fit || parts.fit) {
    const float wanted = Layout::Wanted(node, axis);
    if (wanted >= 0) size = wanted;
  }
  return element ? std::max(size, Along(element->least.Get(), axis)) : size;
}
}  // namespace

std::vector<Node*> LayoutGroup::Items() const {
  std::vector<Node*> items;
  for (Node* child : GetNode().Children()) {
    if (!child->IsActiveSelf()) continue;
    const LayoutElement* element = Parts(*child).element;
    if (!element || !element->ignore) items.push_back(child);
  }
  return items;
}

float LayoutGroup::AlignFactor(int axis) const {
  // The value is read as a cell in rows of three. Value 5 is the right column and the middle row,
  // so 1 across and 0.5 down.
  const int value = static_cast<int>(align.Get());
  return static_cast<float>(axis == 0 ? value % 3 : value / 3) / 2;
}

void LayoutGroup::Put(Node& child, int axis, float offset, float size) const {
  Place place = child.GetPlace();
  // All hang on the group's upper left corner, so that a group of any size places them alike.
  const Vec2 corner{0, 1};
  Along(place.anchorMin, axis) = Along(place.anchorMax, axis) = Along(corner, axis);
  Along(place.size, axis) = size;
  const float pivot = Along(place.pivot, axis);
  // Offsets run down from the top, while y runs up. An offset of 10, size 40 and pivot 0.5 give 30
  // for x and -30 for y.
  Along(place.position, axis) = axis == 0 ? offset + size * pivot : -(offset + size * (1 - pivot));
  child.SetPlace(place);
}

void LineGroup::SetSpacing(float value) {
  spacing = value;
  GetNode().LayoutChanged();
}

float LineGroup::Wanted(int axis) const {
  float sum = 0, most = 0;
  const auto items = Items();
  for (const Node* item : items) {
    const float size = ItemSize(*item, axis, stretch);
    sum += size;
    most = std::max(most, size);
  }
  // One gap fewer than items, and none when there are no items. Sizes of 30 and 50, spacing 10 and
  // padding 5 want 100 along the line.
  const float content =
      axis == m_Axis ? sum + spacing * std::max<float>(0, static_cast<float>(items.size()) - 1) : most;
  return content + 2 * Along(padding.Get(), axis);
}

void LineGroup::Arrange(int axis) {
  const auto items = Items();
  const float room = Along(GetNode().Size(), axis) - 2 * Along(padding.Get(), axis);
  if (axis != m_Axis) {
    for (Node* item : items) {
      // Across the line there is nobody to share with: who asks for what is left over gets it all.
      const LayoutElement* element = Parts(*item).element;
      const bool fills = stretch || (element && Along(element->flex.Get(), axis) > 0);
      const float size = fills ? room : ItemSize(*item, axis, false);
      Put(*item, axis, Along(padding.Get(), axis) + (room - size) * AlignFactor(axis), size);
    }
    return;
  }
  std::vector<float> sizes;
  float used = spacing * std::max<float>(0, static_cast<float>(items.size()) - 1), flex = 0;
  for (const Node* item : items) {
    sizes.push_back(ItemSize(*item, axis, stretch));
    used += sizes.back();
    if (const LayoutElement* element = Parts(*item).element) flex += Along(element->flex.Get(), axis);
  }
  float offset = Along(padding.Get(), axis);
  // With room 200, two items of 50, no spacing and flex 1 and 3, the 100 left over make them 75
  // and 125. Items that need more than the room are not shrunk: centred ones stick out equally at
  // both ends.
  if (flex > 0 && room > used) {
    for (size_t i = 0; i < items.size(); ++i) {
      if (const LayoutElement* e = Parts(*items[i]).element)
        sizes[i] += (room - used) * Along(e->flex.Get(), axis) / flex;
    }
  } else {
    offset += (room - used) * AlignFactor(axis);
  }
  size_t i = 0;
  for (Node* child : GetNode().Children()) {
    // The items are some of the children in the same order, so one index keeps both lists in step.
    if (i < items.size() && items[i] == child) {
      Put(*child, axis, offset, sizes[i]);
      offset += sizes[i++] + spacing;
    } else if (!Parts(*child).element) {
      // Hidden children take no room, yet the order of places along the line holds for all.
      Put(*child, axis, offset, Along(child->GetPlace().size, axis));
    }
  }
}

int Grid::ColumnCount() const {
  if (columns > 0) return columns;
  // A row has one gap fewer than cells, so one spacing is added to the room and each cell counts
  // with its gap. Width 330, padding 10, cell 100 and spacing 5 give 315 / 105 = 3 columns. The
  // small addend keeps an exact fit from being rounded down.
  const float room = GetNode().Size().x - 2 * padding->x + spacing->x;
  return std::max(1, static_cast<int>(room / std::max(1.0f, cell->x + spacing->x) + 0.001f));
}

float Grid::Wanted(int axis) const {
  const int items = static_cast<int>(Items().size());
  const int across = std::min(ColumnCount(), std::max(items, 1));
  // Rows are rounded up: 7 items in 3 columns take (7 + 2) / 3 = 3.
  const int count = axis == 0 ? across : (items + ColumnCount() - 1) / ColumnCount();
  const float step = Along(cell.Get(), axis) + Along(spacing.Get(), axis);
  return std::max(0.0f, static_cast<float>(count) * step - Along(spacing.Get(), axis)) + 2 * Along(padding.Get(), axis);
}

void Grid::Arrange(int axis) {
  const auto items = Items();
  const int count = static_cast<int>(items.size()), across = ColumnCount();
  const int lines = axis == 0 ? std::min(across, count) : (count + across - 1) / across;
  const float step = Along(cell.Get(), axis) + Along(spacing.Get(), axis);
  const float content = static_cast<float>(lines) * step - Along(spacing.Get(), axis);
  const float room = Along(GetNode().Size(), axis) - 2 * Along(padding.Get(), axis);
  const float start = Along(padding.Get(), axis) + (room - content) * AlignFactor(axis);
  const int first = static_cast<int>(corner.Get());
  const bool backwards = axis == 0 ? first % 3 == 2 : first / 3 == 2;
  for (int i = 0; i < count; ++i) {
    int place = axis == 0 ? i % across : i / across;
    // Counts from the right or lower edge instead: in 3 columns item 0 goes to place 2. A short
    // last row starts at that edge too.
    if (backwards) place = lines - 1 - place;
    Put(*items[i], axis, start + static_cast<float>(place) * step, Along(cell.Get(), axis));
  }
}

float Layout::Wanted(const Node& node, int axis) {
  // The first that applies decides, so the image behind a group doesn't count toward its size. The
  // -1 at the end means that nothing is known, and callers then keep the size they have.
  if (const LayoutGroup* group = Parts(node).group) return group->Wanted(axis);
  if (const Text* text = node.Get<Text>()) {
    const Vec2 size = text->Wanted(axis == 1 && text->wrap ? node.Size().x : 0);
    return Along(size, axis);
  }
  if (const Image* image = node.Get<Image>(); image && image->HasSprite()) return Along(image->sprite->Size(), axis);
  return -1;
}

namespace {
void Arrange(Node& node, int axis) {
  const Parts parts(node);
  // Comes before the group arranges, since the group shares out the size that is set here.
  if (const FitContent* fit = parts.fit; fit && (axis == 0 ? fit->horizontal : fit->vertical)) {
    const float wanted = Layout::Wanted(node, axis);
    if (wanted >= 0) SetSizeAlong(node, axis, wanted);
  }
  if (parts.group && parts.group->IsEnabled()) parts.group->Arrange(axis);
  for (Node* child : node.Children()) {
    if (child->IsActiveSelf()) Arrange(*child, axis);
  }
}
void Settle(Node& node) {
  const LayoutGroup* group = Parts(node).group;
  if (group && group->IsEnabled() && !dynamic_cast<const Grid*>(group)) node.SetChildrenInPlace();
  for (Node* child : node.Children()) {
    child->TakeLayoutDirty();
    if (child->IsActiveSelf()) Settle(*child);
  }
}
}  // namespace

void Layout::Now(Node& node) {
  Arrange(node, 0);
  Arrange(node, 1);
  node.TakeLayoutDirty();
  Settle(node);
}

void Layout::Step() {
  // A layout run marks what it changes; those marks are its own, so one more look at the list is enough.
  auto changed = World::Get().TakeLayoutQueue();
  std::unordered_set<Node*> tops;
  for (const Ref<Node>& ref : changed) {
    Node* node = ref.Get();
    // Taking the mark drops repeats: a node listed twice passes once. Inactive nodes lose their
    // mark too, which is why that test comes last.
    if (!node || !node->TakeLayoutDirty() || !node->IsActive()) continue;
    Node* top = node;
    // A group's size may follow its content, and the group around it then moves everything else.
    for (Node* above = node->Parent(); above; above = above->Parent()) {
      const Parts parts(*above);
      if (!parts.group && !parts.fit) break;
      top = above;
    }
    tops.insert(top);
  }
  for (Node* top : tops) {
    bool inside = false;
    // A plain node between two groups stops the climb above, so one top can lie below another. Now
    // already goes down through the active nodes below a top, and the lower one would be laid out
    // twice.
    for (Node* above = top->Parent(); above && !inside; above = above->Parent()) inside = tops.contains(above);
    if (!inside) Now(*top);
  }
  for (const Ref<Node>& ref : World::Get().TakeLayoutQueue()) {
    if (Node* node = ref.Get()) node->TakeLayoutDirty();
  }
}

}  // namespace Engine
