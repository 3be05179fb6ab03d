/*
 * Keeps lists of the enabled cameras and canvases, converts between world and window pixels, and
 * works out which sheets are drawn in which order. Enabling adds to the lists and disabling
 * removes, so they stand in the order of enabling. `Sheets` gathers root canvases, nested ones
 * with their own sorting and, when asked, single pieces, gives each its camera and sorts them from
 * back to front. `Enter` then keeps a nested sheet from being drawn a second time within the one
 * around it.
 */
#include "engine/ui/Canvas.h"

#include "engine/Parse.h"
#include "engine/Scene.h"
#include "engine/ui/Screen.h"
#include "engine/view/CameraPicture.h"
#include "engine/view/SortedVisual.h"

namespace Engine {

namespace {
// Those that are on. Disabling takes them out, so that no dead one stays.
std::vector<Camera*> s_Cameras;
std::vector<Canvas*> s_Canvases;
// Numbers start at 1, as 0 marks a camera that has none yet.
uint64_t s_CameraCount = 0;

bool IsShown(const Node& node) {
  const Scene* scene = node.GetScene();
  return scene && !scene->IsClosing();
}

/// Which of two nodes of the world comes first in the tree.
bool ComesBefore(const Node& a, const Node& b) {
  // The child indices from the root down, with the scene's number in front (from 1, or 0 for the
  // persistent scene). Compared item by item, {1, 2, 0} comes before {1, 2, 3}, and a parent
  // before its children, as its path is the beginning of theirs.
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
  // The number is kept when the camera is switched off and on, so its place among cameras of equal
  // depth stays.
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
  // Clip space runs from -1 to 1: 0.5 on a window 1000 wide gives pixel 750.
  return {(clip.x + 1) / 2 * pixels.x, (clip.y + 1) / 2 * pixels.y, w};
}

Vec3 Camera::PixelsToWorld(Vec2 at, float distance) const {
  const Vec2 pixels = Screen::Pixels();
  const Vec2 clip(at.x / pixels.x * 2 - 1, at.y / pixels.y * 2 - 1);
  const Vec3 flat = View().Inverse().Point({clip.x, clip.y, 0});
  // The depth that comes back from clip space is dropped; the camera's own z plus the distance
  // takes its place.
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
  // Upward from its own node the nearest camera wins, be it a component there or one set on a
  // canvas; on the same node the component goes first.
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

// A nested canvas with its own sorting has its own entry in `Sheets`, so it is passed over while
// the sheet around it is drawn.
bool Canvas::Enter(PaintState& state) { return !ownSorting || state.sheet == this; }
bool Canvas::EnterTouch(TouchState& state) {
  if (ownSorting && state.sheet != this) return false;
  if (!followsTaps) state.takesTaps = takesTaps;
  return true;
}

int Canvas::LayerRank(const std::string& name) {
  static constexpr std::string_view kOrder[] = {"Back", "", "Character", "Front", "UI"};
  int rank = 1;
  ParseName(name, rank, kOrder);
  return rank;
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
  // The call stands before `||`, so that the other children are still fitted after one has
  // changed.
  for (Node* child : root.Children()) changed = FitBelow(*child) || changed;
  return changed;
}

namespace {
/// A canvas above that is switched off hides what is below.
bool IsHidden(const Node& node) {
  // Starts at the parent: a canvas that is off itself isn't in the list that `Sheets` walks.
  for (const Node* n = node.Parent(); n; n = n->Parent()) {
    const Canvas* above = n->Get<Canvas>();
    if (above && !above->IsOn()) return true;
  }
  return false;
}

/// How far a thing in space is in front of the camera, in steps: of things side by side the tree's order decides.
float Distance(const Camera& camera, const Node& node) {
  // Steps of a twentieth: 3.01 and 3.02 both become 60 and count as side by side.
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
    // The largest distance sorts first, but only among entries of the same camera, layer and
    // order.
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
        // A camera with render layers takes pieces by layer, wherever they stand; one without
        // takes just those that belong to it. So a piece may be entered once for each of several
        // cameras.
        if (camera->layers->bits ? !camera->layers->Has(node.Layer()) : camera != own) continue;
        if (!IsShown(camera->GetNode())) continue;
        entries.push_back(
            {{camera, nullptr, piece}, LayerRank(piece->sortingLayer), piece->order, Distance(*camera, node)});
      }
    }
  }
  std::sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) {
    const auto key = [](const Entry& e) {
      // Distance is negated so that farther things are drawn first.
      return std::tuple(e.sheet.camera->depth.Get(), e.sheet.camera->Order(), e.layer, e.order, -e.distance);
    };
    const auto ka = key(a), kb = key(b);
    if (ka != kb) return ka < kb;
    // Tree paths are built only on a tie. Entries of the same node count as equal, as the sort
    // needs.
    return &a.GetNode() != &b.GetNode() && ComesBefore(a.GetNode(), b.GetNode());
  });
  std::vector<Sheet> sheets;
  for (const Entry& entry : entries) sheets.push_back(entry.sheet);
  return sheets;
}

}  // namespace Engine
