// Draws the sheets, each with the groups and masks that it stands in.
#include "engine/ui/SheetWalk.h"
#include "engine/view/CameraPicture.h"
#include "engine/view/ImageEffect.h"
#include "engine/view/SortedVisual.h"

namespace Engine {

namespace {

// Without a turn, the product comes down to scaling the parent's first three columns and moving
// its origin, so that is written out. The parent's last row isn't read, which holds only while the
// parent is affine.
Mat4 PlaceBelow(const Mat4& parent, const Node& node, Vec3 position) {
  const Place& p = node.GetPlace();
  if (p.turn != Vec3()) return parent * Mat4::Place(position, p.turn, p.scale);
  Mat4 r;
  for (int i = 0; i < 3; ++i) {
    r.m[i][0] = parent.m[i][0] * p.scale.x;
    r.m[i][1] = parent.m[i][1] * p.scale.y;
    r.m[i][2] = parent.m[i][2] * p.scale.z;
    r.m[i][3] = parent.Row(i, position, 1);
  }
  return r;
}

// Starts as a copy, so the painter, the sheet and whatever the groups above have set reach the
// node; size, pivot and place are then its own.
PaintState StateBelow(const PaintState& above, const Node& node) {
  PaintState state = above;
  Vec3 position;
  node.PlaceIn(above.size, above.pivot, state.size, position);
  state.pivot = node.GetPlace().pivot;
  state.place = PlaceBelow(above.place, node, position);
  return state;
}

// Undoes EnterAll in reverse order. `entered` counts plain components too, so it serves as an
// index limit: with a visual, a plain component and a visual that refuses, it is 2, and only the
// first visual gets Leave.
void LeaveAll(Node& node, size_t entered, const PaintState& state) {
  const auto components = node.Components();
  for (size_t i = std::min(entered, components.size()); i-- > 0;) {
    if (components[i]->Type().isVisual && components[i]->IsOn()) static_cast<Visual*>(components[i])->Leave(state);
  }
}

/// The part of a long list that can be seen: its rows stand in order, so it is found by halving.
std::pair<int, int> VisibleChildren(const Node& node, const PaintState& state) {
  // The result is a range of indexes, the second one excluded. Without a clip, with fewer than 16
  // children or when they aren't in place, it is the whole list.
  const auto children = node.Children();
  const int count = static_cast<int>(children.size());
  const Rect* clip = state.painter.Clip();
  if (!clip || count < 16 || !node.AreChildrenInPlace()) return {0, count};
  const Vec2 pixels = state.painter.Pixels();
  const Mat4 view = state.painter.View() * state.place;
  // Each axis is solved by itself below, which needs a view without turn, mirroring or
  // perspective.
  if (view.m[0][1] != 0 || view.m[1][0] != 0 || view.m[3][3] != 1 || view.m[0][0] <= 0 || view.m[1][1] <= 0) {
    return {0, count};
  }
  // Children hang on the upper left corner of their group, see layout.
  constexpr float kOverhang = 40;
  const Rect area = state.Area();
  auto toLocal = [&](float pixel, float all, int axis) {
    return (pixel / all * 2 - 1 - view.m[axis][3]) / view.m[axis][axis];
  };
  // The bounds count from the group's upper left corner, so y falls below 0 on the way down. The
  // overhang widens them for children that draw a little beyond their own size.
  const float top = toLocal(clip->y + clip->height, pixels.y, 1) - (area.y + area.height) + kOverhang;
  const float bottom = toLocal(clip->y, pixels.y, 1) - (area.y + area.height) - kOverhang;
  const float left = toLocal(clip->x, pixels.x, 0) - area.x - kOverhang;
  const float right = toLocal(clip->x + clip->width, pixels.x, 0) - area.x + kOverhang;
  const Place &first = children.front()->GetPlace(), &last = children.back()->GetPlace();
  auto find = [&](auto test) {
    return static_cast<int>(std::partition_point(children.begin(), children.end(), test) - children.begin());
  };
  const auto side = [](const Node* node, float Vec2::* axis, float part) {  // 0: the near side, 1: the far one
    const Place& p = node->GetPlace();
    return p.position.*axis + (part - p.pivot.*axis) * p.size.*axis;
  };
  // Different heights at the ends mean a column or a grid, which is cut by y alone. With rows 20
  // high from 0 down and a clip from -400 to -600, top is -360 and bottom -640: the range is 17 to
  // 32, so rows 17 to 31 are painted.
  if (first.position.y != last.position.y) {
    return {find([&](const Node* n) { return side(n, &Vec2::y, 0) > top; }),
            find([&](const Node* n) { return side(n, &Vec2::y, 1) > bottom; })};
  }
  return {find([&](const Node* n) { return side(n, &Vec2::x, 1) < left; }),
          find([&](const Node* n) { return side(n, &Vec2::x, 0) < right; })};
}

// Runs after all visuals of the node have painted and before its children do, so an effect gets
// this node's output alone. Since(mark) is asked again for each effect, as the one before may have
// changed what was drawn.
void ChangeMesh(Node& node, const PaintState& state, size_t mark) {
  for (Component* component : node.Components()) {
    if (!component->Type().isVisual || !component->IsOn()) continue;
    if (MeshEffect* effect = static_cast<Visual*>(component)->AsMeshEffect()) {
      effect->Change(state.painter.Since(mark), state);
    }
  }
}

void PaintNode(Node& node, const PaintState& above) {
  PaintState state = StateBelow(above, node);
  size_t entered = 0;
  if (EnterAll(node, entered, [&](Visual& visual) { return visual.Enter(state); })) {
    const size_t mark = state.painter.Mark();
    bool changed = false;
    for (Component* component : node.Components()) {
      if (!component->Type().isVisual || !component->IsOn()) continue;
      Visual& visual = static_cast<Visual&>(*component);
      visual.Paint(state);
      changed = changed || visual.AsMeshEffect();
    }
    if (changed) ChangeMesh(node, state, mark);
    const auto [from, to] = VisibleChildren(node, state);
    // Children come after the node's own visuals and in their order, so later ones cover earlier
    // ones. The range may still hold inactive children.
    for (int i = from; i < to; ++i) {
      Node* child = node.Children()[i];
      if (child->IsActiveSelf()) PaintNode(*child, state);
    }
  }
  // Also needed when the node is hidden: the visuals entered before the one that refused have to
  // be left.
  LeaveAll(node, entered, state);
}

/// From the top of the scene down to the sheet, with every group and mask on the way.
void PaintSheet(std::span<Node* const> way, const PaintState& above) {
  Node& node = *way.front();
  // The last node of the way is the sheet's own, and PaintNode enters it in full. A Canvas further
  // up counts as entered without a call of its Enter.
  if (way.size() == 1) return PaintNode(node, above);
  PaintState state = StateBelow(above, node);
  size_t entered = 0;
  const bool inside =
      EnterAll(node, entered, [&](Visual& visual) { return dynamic_cast<Canvas*>(&visual) || visual.Enter(state); });
  if (inside) PaintSheet(way.subspan(1), state);
  LeaveAll(node, entered, state);
}

}  // namespace

void PaintAll(Painter& painter) {
  const std::vector<Camera*> cameras = Camera::All();
  const std::vector<Canvas::Sheet> sheets = Canvas::Sheets(true);
  if (!cameras.empty()) painter.Clear(Color::Black());
  std::vector<RenderTarget*> begun;  // pictures that this frame has cleared
  // Runs through the sheets once, across all cameras. They have to be grouped by camera in the
  // order of `cameras`; a sheet out of turn would hold up all that follow.
  size_t next = 0;
  for (Camera* camera : cameras) {
    RenderTarget* target = nullptr;
    if (CameraPicture* picture = camera->Target()) {
      target = picture->Open();
      // Its sheets are passed over, or the next camera would find them at `next` and draw nothing.
      if (!target) {  // there is nothing to draw with
        while (next < sheets.size() && sheets[next].camera == camera) ++next;
        continue;
      }
    }
    painter.SetTarget(target);
    // Several cameras may share a picture. The first one clears it, and the later ones draw over
    // what is there.
    if (target && std::find(begun.begin(), begun.end(), target) == begun.end()) {
      painter.Clear(Color::Black());
      begun.push_back(target);
    }
    EffectChain effects(painter, *camera, target);
    if (camera->clear) painter.Clear(camera->clearColor);
    for (; next < sheets.size() && sheets[next].camera == camera; ++next) {
      const Canvas::Sheet& sheet = sheets[next];
      // A piece is drawn straight from its world matrix, without entering the groups and masks
      // above it.
      if (sheet.piece) {
        const Node& node = sheet.piece->GetNode();
        const Canvas* canvas = Canvas::Of(node);
        painter.SetView(ViewOf(*camera, canvas));
        sheet.piece->Draw(PaintState{painter, node.WorldMatrix(), node.Size(), node.Pivot()});
        continue;
      }
      painter.SetView(ViewOf(*camera, sheet.canvas));
      PaintSheet(WayDown(sheet.canvas->GetNode()),
                 PaintState{.painter = painter, .pivot = {0.5f, 0.5f}, .sheet = sheet.canvas});
    }
    effects.Finish();
  }
  painter.SetTarget(nullptr);
}

}  // namespace Engine
