/*
 * Answers what a player could see and press right now, without passing time. `Nodes` turns a path
 * into active nodes, and the text searches, `Controls` and `Tree` start from it. `IsSeen` judges
 * by cameras, canvases, opacity and the area left by masks, but not by what lies on top; `Reach`
 * settles that by asking which node gets the touch. `ToPixels` and `ToPlace` convert between
 * layout places and window pixels.
 */
#include "engine/drive/Sight.h"

#include <sstream>

#include "engine/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"
#include "engine/ui/Screen.h"

namespace Engine::Sight {

namespace {

std::vector<Node*> Roots() {
  std::vector<Node*> roots = Scenes::Persistent().Roots();
  const auto& scenes = Scenes::All();
  // Goes from the last scene to the first, after the persistent nodes. This order decides which
  // node is "the first that fits".
  for (auto scene = scenes.rbegin(); scene != scenes.rend(); ++scene) {
    if (!(*scene)->IsClosing()) roots.insert(roots.end(), (*scene)->Roots().begin(), (*scene)->Roots().end());
  }
  std::erase_if(roots, [](const Node* root) { return !root->IsActive(); });
  return roots;
}

void Gather(std::span<Node* const> nodes, std::string_view name, bool deep, std::vector<Node*>& found) {
  for (Node* node : nodes) {
    if (!node->IsActive()) continue;
    if (name == "*" || node->Name() == name) found.push_back(node);
    if (deep) Gather(node->Children(), name, true, found);
  }
}

// Areas that don't meet give a negative size: 0 to 100 and 150 to 200 leave a width of -50.
// Callers rely on the sign, so it isn't cut to zero.
Rect Common(const Rect& a, const Rect& b) {
  const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
  return {x, y, std::min(a.x + a.width, b.x + b.width) - x, std::min(a.y + a.height, b.y + b.height) - y};
}

/// What the window and the masks leave of the node.
Rect ShownArea(const Node& node) {
  Rect area = Common(PixelsOf(node), {0, 0, Screen::Pixels().x, Screen::Pixels().y});
  for (const Node* above = node.Parent(); above; above = above->Parent()) {
    if (const Mask* mask = above->Get<Mask>(); mask && mask->IsOn()) area = Common(area, PixelsOf(*above));
  }
  return area;
}

void Print(std::ostream& out, const Node& node, int depth) {
  out << std::string(depth * 2, ' ') << node.Name();
  for (const Component* component : node.Components()) {
    out << " [" << (component->Type().name.empty() ? "?" : component->Type().name) << "]";
    if (const auto* text = dynamic_cast<const Text*>(component)) out << " \"" << text->GetText() << "\"";
  }
  out << "  " << node.Size().x << "x" << node.Size().y << "\n";
  for (const Node* child : node.Children()) {
    if (child->IsActive()) Print(out, *child, depth + 1);
  }
}

}  // namespace

std::vector<Node*> Nodes(const std::string& path) {
  std::vector<Node*> nodes = Roots();
  bool first = true, deep = true;
  std::istringstream steps(path);
  for (std::string name; std::getline(steps, name, '/');) {
    if (name.empty()) {
      deep = true;
      continue;
    }
    std::optional<size_t> index;
    if (const size_t open = name.rfind('['); open != name.npos && name.back() == ']') {
      index = std::stoul(name.substr(open + 1));
      name.resize(open);
    }
    std::vector<Node*> found;
    if (std::exchange(first, false)) {
      Gather(nodes, name, true, found);
    } else {
      for (const Node* node : nodes) Gather(node->Children(), name, deep, found);
    }
    // The index counts from 0 through all that was found, not for each parent. One past the end
    // leaves nothing.
    if (index) found = *index < found.size() ? std::vector{found[*index]} : std::vector<Node*>();
    nodes = std::move(found);
    deep = false;
  }
  return nodes;
}

bool IsSeen(const Node& node) {
  if (!node.IsActive()) return false;
  const Canvas* canvas = Canvas::Of(node);
  if (canvas && (!canvas->GetCamera() || !canvas->GetCamera()->IsOn())) return false;
  float alpha = 1;
  for (const Node* above = &node; above; above = above->Parent()) {
    if (const auto* group = above->Get<CanvasGroup>(); group && group->IsOn()) alpha *= group->alpha;
    if (const auto* sheet = above->Get<Canvas>(); sheet && !sheet->IsOn()) return false;
  }
  if (const Text* text = node.Get<Text>()) alpha *= text->IsOn() ? text->Alpha() : 0;
  // Opacities multiply on the way up: groups of 0.5 and 0.4 make 0.2, which is unseen, while
  // exactly 0.25 still counts.
  if (alpha < 0.25f) return false;
  // A node without a size counts as a point: it may be a text that runs over, or only hold its children together.
  const Rect area = ShownArea(node);
  const bool isPoint = node.Size().x == 0 || node.Size().y == 0;
  return isPoint ? area.width >= 0 && area.height >= 0 : area.width > 0 && area.height > 0;
}

// Hidden or masked texts are included as long as they are active and on; callers test `IsSeen`
// themselves.
std::vector<Node*> TextNodes(const std::string& text, const std::string& within) {
  std::vector<Node*> found;
  for (const Node* top : Nodes(within)) {
    for (const Text* part : top->GetAllBelow<Text>()) {
      const std::string& shown = part->GetText();
      if (part->IsOn() && !shown.empty() && shown.find(text) != shown.npos) found.push_back(&part->GetNode());
    }
  }
  return found;
}

std::vector<std::string> TextsBelow(const Node& node) {
  std::vector<std::string> texts;
  for (const Text* text : node.GetAllBelow<Text>()) {
    if (!text->GetText().empty() && IsSeen(text->GetNode())) texts.push_back(text->GetText());
  }
  return texts;
}

std::vector<std::string> Texts(const std::string& within) {
  std::vector<std::string> texts;
  for (const Node* top : Nodes(within)) std::ranges::move(TextsBelow(*top), std::back_inserter(texts));
  return texts;
}

std::vector<Node*> Controls() {
  std::vector<Node*> nodes = Nodes("*");
  std::erase_if(nodes, [](const Node* node) {
    return (!node->Get<IPressable>() && !node->Get<IDraggable>()) || !IsSeen(*node) || !Reach(*node);
  });
  return nodes;
}

std::optional<Vec2> Reach(const Node& node) {
  const Rect area = ShownArea(node);
  if (area.width < 0 || area.height < 0) return std::nullopt;
  // A text itself often takes no taps: then its own button has to get the press.
  const IPressable* button = node.GetAbove<IPressable>();
  for (const Vec2 share : {Vec2{0.5f, 0.5f}, {0.2f, 0.5f}, {0.8f, 0.5f}, {0.5f, 0.8f}, {0.5f, 0.2f}, {0.04f, 0.5f}}) {
    // Tries the middle first, then points towards the sides, for a node that is partly covered.
    // Rounding to a whole place and back tests the very pixel that a finger sent there will touch.
    const Vec2 at = ToPixels(ToPlace({area.x + area.width * share.x, area.y + area.height * share.y}));
    const Node* hit = TouchAt(at);
    if (!hit) continue;
    const bool sameButton = button && button == hit->GetAbove<IPressable>();
    // A node that is pressable itself needs the hit to lead to the same pressable, so another
    // button lying inside it doesn't count. Other nodes also accept a hit on something below them.
    if (node.Get<IPressable>() ? sameButton : sameButton || hit->IsBelow(node)) return at;
  }
  return std::nullopt;
}

std::string Tree(const std::string& path) {
  std::ostringstream out;
  for (const Node* node : Nodes(path)) Print(out, *node, 0);
  return out.str();
}

Vec2 ToPixels(Vec2 place) {
  return {place.x * Screen::PixelsPerUnit(), Screen::Pixels().y - place.y * Screen::PixelsPerUnit()};
}

// At 2 pixels a unit in a window 1080 high, the pixel (960, 880) is the place (480, 100), and
// `ToPixels` leads back. Pixels between whole units don't survive the round trip.
Vec2 ToPlace(Vec2 pixels) {
  const float scale = Screen::PixelsPerUnit();
  return {std::round(pixels.x / scale), std::round((Screen::Pixels().y - pixels.y) / scale)};
}

}  // namespace Engine::Sight
