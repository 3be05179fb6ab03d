#include "engine/ui/Canvas.h"

#include "engine/Scene.h"
#include "engine/ui/Screen.h"
#include "engine/view/CameraPicture.h"
#include "engine/view/ImageEffect.h"
#include "engine/view/SortedVisual.h"

namespace Engine {

namespace {
// Those that are on. Disabling takes them out, so that no dead one stays.
std::vector<Camera*> s_Cameras;
std::vector<Canvas*> s_Canvases;
uint64_t s_CameraCount = 0;
const Canvas* s_Sheet = nullptr;  // the one being drawn or searched

bool IsShown(const Node& node) {
  const Scene* scene = node.GetScene();
  return scene && !scene->IsClosing();
}

/// Which of two nodes of the world comes first in the tree.
bool ComesBefore(const Node& a, const Node& b) {
  auto way = [](const Node& node) {
    std::vector<int> path;
    const Node* n = &node;
    for (; n; n = n->Parent()) path.push_back(n->SiblingIndex());
    int scene = 0;
    for (const auto& open : Scenes::All()) {
      ++scene;
      if (open.get() == node.GetScene()) path.push_back(scene);
    }
    if (path.size() == 0 || node.GetScene() == &Scenes::Persistent()) path.push_back(0);
    std::reverse(path.begin(), path.end());
    return path;
  };
  return way(a) < way(b);
}
}  // namespace

void Camera::OnEnable() {
  if (!m_Order) m_Order = ++s_CameraCount;
  s_Cameras.push_back(this);
}
void Camera::OnDisable() { std::erase(s_Cameras, this); }

std::vector<Camera*> Camera::All() {
  std::vector<Camera*> all;
  std::copy_if(s_Cameras.begin(), s_Cameras.end(), std::back_inserter(all),
               [](Camera* camera) { return IsShown(camera->GetNode()); });
  std::sort(all.begin(), all.end(), [](const Camera* a, const Camera* b) {
    return std::pair(a->depth.Get(), a->m_Order) < std::pair(b->depth.Get(), b->m_Order);
  });
  return all;
}

Mat4 Camera::View() const {
  const Vec2 units = Screen::Units();
  return Mat4::Ortho(units.x, units.y, -10000, 10000) * Mat4::Translate(-GetNode().WorldPosition());
}

Vec3 Camera::WorldToPixels(Vec3 world) const {
  const Mat4 view = View();
  const float w = view.Row(3, world, 1);
  const Vec3 clip = view.Point(world) / (w == 0 ? 1 : w);
  const Vec2 pixels = Screen::Pixels();
  return {(clip.x + 1) / 2 * pixels.x, (clip.y + 1) / 2 * pixels.y, w};
}

Vec3 Camera::PixelsToWorld(Vec2 at, float distance) const {
  const Vec2 pixels = Screen::Pixels();
  const Vec2 clip(at.x / pixels.x * 2 - 1, at.y / pixels.y * 2 - 1);
  const Vec3 flat = View().Inverse().Point({clip.x, clip.y, 0});
  return {flat.x, flat.y, GetNode().WorldPosition().z + distance};
}

void Camera::SetTarget(CameraPicture* picture) { m_Target = picture; }
CameraPicture* Camera::Target() const { return dynamic_cast<CameraPicture*>(m_Target->Get()); }

void Canvas::OnEnable() { s_Canvases.push_back(this); }
void Canvas::OnDisable() { std::erase(s_Canvases, this); }

bool Canvas::IsRoot() const {
  const Node* parent = GetNode().Parent();
  return !parent || !parent->GetAbove<Canvas>();
}

const Canvas& Canvas::Outermost() const {
  const Canvas* outermost = this;
  for (const Node* node = GetNode().Parent(); node; node = node->Parent()) {
    if (const Canvas* above = node->Get<Canvas>()) outermost = above;
  }
  return *outermost;
}

Camera* Canvas::GetCamera() const {
  if (Camera* own = m_Camera->Get()) return own;
  for (const Node* node = &GetNode(); node; node = node->Parent()) {
    if (Camera* camera = node->Get<Camera>()) return camera;
    const Canvas* canvas = node->Get<Canvas>();
    if (Camera* camera = canvas ? canvas->m_Camera->Get() : nullptr) return camera;
  }
  const int layer = Outermost().GetNode().Layer();
  const auto drawing = std::find_if(s_Cameras.begin(), s_Cameras.end(),
                                    [&](const Camera* c) { return c->layers->Has(layer) && IsShown(c->GetNode()); });
  return drawing == s_Cameras.end() ? nullptr : *drawing;
}

bool Canvas::Enter(PaintState&) { return !ownSorting || s_Sheet == this; }
bool Canvas::EnterTouch(TouchState& state) {
  if (ownSorting && s_Sheet != this) return false;
  if (!followsTaps) state.takesTaps = takesTaps;
  return true;
}

int Canvas::LayerRank(const std::string& name) {
  static constexpr std::string_view kOrder[] = {"Back", "", "Character", "Front", "UI"};
  const auto place = std::find(std::begin(kOrder), std::end(kOrder), name);
  return place == std::end(kOrder) ? 1 : static_cast<int>(place - std::begin(kOrder));
}

void Canvas::FitAll() {
  const Vec2 units = Screen::Units();
  for (Canvas* canvas : s_Canvases) {
    if (canvas->IsRoot() && !canvas->inSpace) canvas->GetNode().SetSize(units);
  }
}

bool Canvas::FitBelow(Node& root) {
  const Vec2 units = Screen::Units();
  if (const Canvas* canvas = root.Get<Canvas>()) {
    // Without a camera above it may yet be used inside of another canvas.
    if (!canvas->IsRoot() || canvas->inSpace || !root.GetAbove<Camera>() || root.Size() == units) return false;
    root.SetSize(units);
    return true;
  }
  bool changed = false;
  for (Node* child : root.Children()) changed = FitBelow(*child) || changed;
  return changed;
}

namespace {
/// A canvas above that is switched off hides what is below.
bool IsHidden(const Node& node) {
  for (const Node* n = node.Parent(); n; n = n->Parent()) {
    const Canvas* above = n->Get<Canvas>();
    if (above && !above->IsOn()) return true;
  }
  return false;
}

/// How far a thing in space is in front of the camera, in steps: of things side by side the tree's order decides.
float Distance(const Camera& camera, const Node& node) {
  return camera.SeesDepth() ? std::round(camera.View().Row(3, node.WorldPosition(), 1) * 20) : 0;
}
}  // namespace

std::vector<Canvas::Sheet> Canvas::Sheets(bool withPieces) {
  struct Entry {
    Sheet sheet;
    int layer;
    int order;
    float distance;
    const Node& GetNode() const { return sheet.canvas ? sheet.canvas->GetNode() : sheet.piece->GetNode(); }
  };
  std::vector<Entry> entries;
  for (Canvas* canvas : s_Canvases) {
    const bool root = canvas->IsRoot();
    if ((!root && !canvas->ownSorting) || !IsShown(canvas->GetNode())) continue;
    // A nested sheet goes with the camera and the switches of what it stands in.
    Camera* camera = canvas->GetCamera();
    if (!camera || !camera->IsOn() || !IsShown(camera->GetNode()) || IsHidden(canvas->GetNode())) continue;
    // Flat sheets lie behind what stands in space.
    const bool flat = camera->SeesDepth() && !canvas->IsInSpace();
    entries.push_back({{camera, canvas},
                       LayerRank(canvas->sortingLayer),
                       canvas->order,
                       flat ? std::numeric_limits<float>::max() : Distance(*camera, canvas->GetNode())});
  }
  if (withPieces) {
    for (SortedVisual* piece : SortedVisual::All()) {
      const Node& node = piece->GetNode();
      if (!piece->IsAlone() || !IsShown(node) || IsHidden(node)) continue;
      const Canvas* canvas = Canvas::Of(node);
      const Camera* own = canvas && !canvas->IsInSpace() ? canvas->GetCamera() : node.GetAbove<Camera>();
      for (Camera* camera : s_Cameras) {
        if (camera->layers->bits ? !camera->layers->Has(node.Layer()) : camera != own) continue;
        if (!IsShown(camera->GetNode())) continue;
        entries.push_back(
            {{camera, nullptr, piece}, LayerRank(piece->sortingLayer), piece->order, Distance(*camera, node)});
      }
    }
  }
  std::sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) {
    const auto key = [](const Entry& e) {
      return std::tuple(e.sheet.camera->depth.Get(), e.sheet.camera->Order(), e.layer, e.order, -e.distance);
    };
    const auto ka = key(a), kb = key(b);
    if (ka != kb) return ka < kb;
    return &a.GetNode() != &b.GetNode() && ComesBefore(a.GetNode(), b.GetNode());
  });
  std::vector<Sheet> sheets;
  for (const Entry& entry : entries) sheets.push_back(entry.sheet);
  return sheets;
}

namespace {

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

PaintState StateBelow(const PaintState& above, const Node& node) {
  PaintState state = above;
  Vec3 position;
  node.PlaceIn(above.size, above.pivot, state.size, position);
  state.pivot = node.GetPlace().pivot;
  state.place = PlaceBelow(above.place, node, position);
  return state;
}

/// Runs `enter` of the node's visuals. False when the node is hidden; `entered` says how many have to be left again.
template <class F>
bool EnterAll(Node& node, size_t& entered, const F& enter) {
  for (Component* component : node.Components()) {
    if (!component->Type().isVisual) {
      ++entered;
      continue;
    }
    Visual& visual = static_cast<Visual&>(*component);
    if (visual.IsOn() ? !enter(visual) : visual.HidesBelow()) return false;
    ++entered;
  }
  return true;
}

void LeaveAll(Node& node, size_t entered, const PaintState& state) {
  const auto components = node.Components();
  for (size_t i = std::min(entered, components.size()); i-- > 0;) {
    if (components[i]->Type().isVisual && components[i]->IsOn()) static_cast<Visual*>(components[i])->Leave(state);
  }
}

/// The part of a long list that can be seen: its rows stand in order, so it is found by halving.
std::pair<int, int> VisibleChildren(const Node& node, const PaintState& state) {
  const auto children = node.Children();
  const int count = static_cast<int>(children.size());
  const Rect* clip = state.painter.Clip();
  if (!clip || count < 16 || !node.AreChildrenInPlace()) return {0, count};
  const Vec2 pixels = state.painter.Pixels();
  const Mat4 view = state.painter.View() * state.place;
  if (view.m[0][1] != 0 || view.m[1][0] != 0 || view.m[3][3] != 1 || view.m[0][0] <= 0 || view.m[1][1] <= 0) {
    return {0, count};
  }
  // Children hang on the upper left corner of their group, see layout.
  constexpr float kOverhang = 40;
  const Rect area = state.Area();
  auto toLocal = [&](float pixel, float all, int axis) {
    return (pixel / all * 2 - 1 - view.m[axis][3]) / view.m[axis][axis];
  };
  const float top = toLocal(clip->y + clip->height, pixels.y, 1) - (area.y + area.height) + kOverhang;
  const float bottom = toLocal(clip->y, pixels.y, 1) - (area.y + area.height) - kOverhang;
  const float left = toLocal(clip->x, pixels.x, 0) - area.x - kOverhang;
  const float right = toLocal(clip->x + clip->width, pixels.x, 0) - area.x + kOverhang;
  const Place &first = children.front()->GetPlace(), &last = children.back()->GetPlace();
  auto find = [&](auto test) {
    return static_cast<int>(std::partition_point(children.begin(), children.end(), test) - children.begin());
  };
  if (first.position.y != last.position.y) {
    return {find([&](const Node* n) {
              return n->GetPlace().position.y - n->GetPlace().pivot.y * n->GetPlace().size.y > top;
            }),
            find([&](const Node* n) {
              return n->GetPlace().position.y + (1 - n->GetPlace().pivot.y) * n->GetPlace().size.y > bottom;
            })};
  }
  return {find([&](const Node* n) {
            return n->GetPlace().position.x + (1 - n->GetPlace().pivot.x) * n->GetPlace().size.x < left;
          }),
          find([&](const Node* n) {
            return n->GetPlace().position.x - n->GetPlace().pivot.x * n->GetPlace().size.x < right;
          })};
}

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
    for (int i = from; i < to; ++i) {
      Node* child = node.Children()[i];
      if (child->IsActiveSelf()) PaintNode(*child, state);
    }
  }
  LeaveAll(node, entered, state);
}

/// From the top of the scene down to the sheet, with every group and mask on the way.
void PaintSheet(Node& node, const Canvas& sheet, const std::vector<Node*>& way, size_t step, const PaintState& above) {
  if (&node == &sheet.GetNode()) {
    PaintNode(node, above);
    return;
  }
  PaintState state = StateBelow(above, node);
  size_t entered = 0;
  const bool inside = EnterAll(node, entered, [&](Visual& visual) {
    const Canvas* canvas = visual.Type().isVisual ? dynamic_cast<Canvas*>(&visual) : nullptr;
    return canvas ? true : visual.Enter(state);
  });
  if (inside) PaintSheet(*way[step + 1], sheet, way, step + 1, state);
  LeaveAll(node, entered, state);
}

std::vector<Node*> WayDown(Node& node) {
  std::vector<Node*> way;
  for (Node* n = &node; n; n = n->Parent()) way.push_back(n);
  std::reverse(way.begin(), way.end());
  return way;
}

/// The point in the node's own space, given the one in its parent's. False for scale 0.
bool PointBelow(const Node& node, const TouchState& above, TouchState& state) {
  Vec3 position;
  node.PlaceIn(above.size, above.pivot, state.size, position);
  const Place& p = node.GetPlace();
  state.pivot = p.pivot;
  if (above.inSpace) {
    if (p.scale.x == 0 || p.scale.y == 0) return false;
    const Mat4 inside = Mat4::Place(position, p.turn, {p.scale.x, p.scale.y, p.scale.z == 0 ? 1 : p.scale.z}).Inverse();
    state.from = inside.Point(above.from);
    state.way = inside.Direction(above.way);
    // Seen from its edge, or behind the camera, it can't be touched; what is turned another way below it can.
    const float far = -state.from.z / state.way.z;
    constexpr float kNowhere = 1e9f;
    state.point = far >= 0 && far < kNowhere ? (state.from + state.way * far).XY() : Vec2{kNowhere, kNowhere};
    return true;
  }
  Vec2 point = above.point - position.XY();
  if (p.turn.z != 0) {
    const float angle = -p.turn.z * kPi / 180;
    point = {point.x * std::cos(angle) - point.y * std::sin(angle),
             point.x * std::sin(angle) + point.y * std::cos(angle)};
  }
  if (p.scale.x == 0 || p.scale.y == 0) return false;
  state.point = {point.x / p.scale.x, point.y / p.scale.y};
  return true;
}

/// Front to back. `found` gets every hit; true ends the search.
template <class F>
bool TouchNode(Node& node, const TouchState& above, const F& found) {
  TouchState state = above;
  if (!PointBelow(node, above, state)) return false;
  size_t entered = 0;
  if (!EnterAll(node, entered, [&](Visual& visual) { return visual.EnterTouch(state); })) return false;
  for (int i = node.ChildCount(); i-- > 0;) {
    Node* child = node.ChildAt(i);
    if (child && child->IsActiveSelf() && TouchNode(*child, state, found)) return true;
  }
  if (!state.takesTaps) return false;
  for (Component* component : node.Components()) {
    if (component->Type().isVisual && component->IsOn() && static_cast<Visual*>(component)->Catches(state)) {
      return found(node);
    }
  }
  return false;
}

/// What a camera sees of a canvas. A flat one stands before the camera wherever its node is.
Mat4 ViewOf(const Camera& camera, const Canvas* canvas) {
  if (!canvas || !camera.SeesDepth() || canvas->IsInSpace()) return camera.View();
  const Vec2 units = Screen::Units();
  return Mat4::Ortho(units.x, units.y, -10000, 10000) * canvas->Outermost().GetNode().WorldMatrix().Inverse();
}

/// The line under a pixel, for things on this canvas.
Ray RayOf(const Camera& camera, const Canvas* canvas, Vec2 pixels) {
  if (!canvas || !camera.SeesDepth() || canvas->IsInSpace()) return camera.RayAt(pixels);
  const Mat4 world = canvas->Outermost().GetNode().WorldMatrix();
  const Vec2 at = (pixels - Screen::Pixels() / 2) / Screen::PixelsPerUnit();
  return {world.Point(Vec3(at, -10000)), world.Direction({0, 0, 1})};
}

template <class F>
void TouchSheets(Vec2 pixels, const F& found) {
  auto sheets = Canvas::Sheets();
  for (auto sheet = sheets.rbegin(); sheet != sheets.rend(); ++sheet) {
    Node& node = sheet->canvas->GetNode();
    // Groups above a nested sheet have their say as well.
    bool taken = true;
    TouchState state{{}, {}, {0.5f, 0.5f}};
    if (sheet->camera->SeesDepth()) {
      const Ray ray = RayOf(*sheet->camera, sheet->canvas, pixels);
      state.inSpace = true;
      state.from = ray.from;
      state.way = ray.way;
    } else {
      state.point = sheet->camera->PixelsToWorld(pixels).XY();
    }
    for (Node* step : WayDown(node)) {
      if (step == &node) break;
      TouchState below = state;
      size_t entered = 0;
      taken = taken && PointBelow(*step, state, below) && EnterAll(*step, entered, [&](Visual& visual) {
                return dynamic_cast<Canvas*>(&visual) ? true : visual.EnterTouch(below);
              });
      state = below;
    }
    s_Sheet = sheet->canvas;
    const bool done = taken && TouchNode(node, state, found);
    s_Sheet = nullptr;
    if (done) return;
  }
}

}  // namespace

void PaintAll(Painter& painter) {
  const std::vector<Camera*> cameras = Camera::All();
  const std::vector<Canvas::Sheet> sheets = Canvas::Sheets(true);
  if (!cameras.empty()) painter.Clear(Color::Black());
  std::vector<RenderTarget*> begun;  // pictures that this frame has cleared
  size_t next = 0;
  for (Camera* camera : cameras) {
    RenderTarget* target = nullptr;
    if (CameraPicture* picture = camera->Target()) {
      target = picture->Open();
      if (!target) {  // there is nothing to draw with
        while (next < sheets.size() && sheets[next].camera == camera) ++next;
        continue;
      }
    }
    painter.SetTarget(target);
    if (target && std::find(begun.begin(), begun.end(), target) == begun.end()) {
      painter.Clear(Color::Black());
      begun.push_back(target);
    }
    EffectChain effects(painter, *camera, target);
    if (camera->clear) painter.Clear(camera->clearColor);
    for (; next < sheets.size() && sheets[next].camera == camera; ++next) {
      const Canvas::Sheet& sheet = sheets[next];
      if (sheet.piece) {
        const Node& node = sheet.piece->GetNode();
        const Canvas* canvas = Canvas::Of(node);
        painter.SetView(ViewOf(*camera, canvas));
        sheet.piece->Draw(PaintState{painter, node.WorldMatrix(), node.Size(), node.Pivot()});
        continue;
      }
      painter.SetView(ViewOf(*camera, sheet.canvas));
      s_Sheet = sheet.canvas;
      const std::vector<Node*> way = WayDown(sheet.canvas->GetNode());
      PaintSheet(*way.front(), *sheet.canvas, way, 0, PaintState{painter, Mat4(), {}, {0.5f, 0.5f}});
    }
    effects.Finish();
  }
  painter.SetTarget(nullptr);
  s_Sheet = nullptr;
}

Node* TouchAt(Vec2 pixels) {
  Node* front = nullptr;
  TouchSheets(pixels, [&](Node& node) {
    front = &node;
    return true;
  });
  return front;
}

std::vector<Node*> AllTouchedAt(Vec2 pixels) {
  std::vector<Node*> all;
  TouchSheets(pixels, [&](Node& node) {
    all.push_back(&node);
    return false;
  });
  return all;
}

static Camera* CameraOf(const Node& node, const Canvas* canvas) {
  return canvas ? canvas->GetCamera() : node.GetAbove<Camera>();
}

Rect PixelsOf(const Node& node) {
  const Canvas* canvas = Canvas::Of(node);
  const Camera* camera = CameraOf(node, canvas);
  if (!camera) return {};
  const Mat4 view = ViewOf(*camera, canvas);
  const Vec2 pixels = Screen::Pixels();
  Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
  for (const Vec3& corner : node.WorldCorners()) {
    const float w = view.Row(3, corner, 1);
    const Vec3 clip = view.Point(corner) / (w == 0 ? 1 : w);
    const Vec2 at{(clip.x + 1) / 2 * pixels.x, (clip.y + 1) / 2 * pixels.y};
    low = {std::min(low.x, at.x), std::min(low.y, at.y)};
    high = {std::max(high.x, at.x), std::max(high.y, at.y)};
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Vec2 PixelsToLocal(const Node& node, Vec2 pixels) {
  const Canvas* canvas = Canvas::Of(node);
  const Camera* camera = CameraOf(node, canvas);
  if (!camera) return {};
  const Mat4 inside = node.WorldMatrix().Inverse();
  if (!camera->SeesDepth()) return inside.Point(camera->PixelsToWorld(pixels)).XY();
  const Ray ray = RayOf(*camera, canvas, pixels);
  const Vec3 from = inside.Point(ray.from), way = inside.Direction(ray.way);
  return way.z == 0 ? from.XY() : (from - way * (from.z / way.z)).XY();
}

}  // namespace Engine
