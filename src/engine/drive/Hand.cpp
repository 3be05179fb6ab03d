/*
 * Plays the app by feeding raw input and stepping frames. Deeds that name a node first go through
 * `Aim`, which looks again and again until a finger could press it, and then go on with the bare
 * place it returns. Input deeds run inside `Act`, which writes them to the transcript as places,
 * while frames stepped outside of it are counted and written as one "step N" before the next deed.
 * Failures pass through `Fail` or `Raise`, which add the state of the screen.
 */
#include "engine/drive/Hand.h"

#include <filesystem>

#include "engine/App.h"
#include "engine/Lockstep.h"
#include "engine/drive/Driver.h"
#include "engine/drive/Sight.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/ui/ScrollView.h"

namespace Engine {

namespace {

int Frames(double seconds) { return static_cast<int>(std::lround(seconds * 60)); }

std::string Spelled(Vec2 v) { return std::to_string(std::lround(v.x)) + " " + std::to_string(std::lround(v.y)); }
// Places are rounded before they are used, since the transcript spells whole numbers: a replay
// then touches the very same spot.
Vec2 Whole(Vec2 v) { return {std::round(v.x), std::round(v.y)}; }

void Finger(RawInput::Kind kind, Vec2 place) {
  const Vec2 at = Sight::ToPixels(place);
  Input::Feed({kind, 0, at.x, at.y, {}});
}

bool IsDisabled(const Node& node) {
  const auto* button = dynamic_cast<const Button*>(node.GetAbove<IPressable>());
  return button && !button->IsInteractable();
}

// Goes from the plainest reason to the finest. A node that can be reached by now was either
// disabled or not at rest; for one that can't, the node that gets the touch at its middle is
// named.
std::string WhyNot(const std::vector<Node*>& nodes) {
  if (nodes.empty()) return "there is none";
  const auto seen = std::ranges::find_if(nodes, [](const Node* node) { return Sight::IsSeen(*node); });
  if (seen == nodes.end()) return nodes.front()->Path() + " can't be seen";
  const Node& node = **seen;
  if (Sight::Reach(node)) return node.Path() + (IsDisabled(node) ? " is disabled" : " keeps moving");
  const Node* hit = TouchAt(PixelsOf(node).Center());
  return node.Path() + (hit ? " is covered by " + hit->Path() : " takes no taps");
}

[[noreturn]] void Raise(const std::string& reason) {
  if (!World::Exists()) throw std::runtime_error(reason);
  std::string scenes, texts;
  for (const auto& scene : Scenes::All()) scenes += " " + scene->Name();
  for (const std::string& seen : Sight::Texts()) {
    // The limit is tested before a text is added, so the last one may run past it.
    if (texts.size() < 1500) texts += seen + "|";
  }
  std::ranges::replace(texts, '\n', ' ');
  throw std::runtime_error(reason + "\n  scenes:" + scenes + "\n  texts: " + texts);
}

}  // namespace

Hand::Hand() : m_Words(std::make_unique<Driver>(*this)) {}
// Defined here because the header merely declares `Driver`, and deleting it needs the whole class.
Hand::~Hand() = default;

void Hand::Fail(const std::string& reason) const {
  const std::string busy = World::Exists() ? Busy() : "";
  Raise(busy.empty() ? reason : reason + "\n  busy: " + busy);
}

// Looking.

Node& Hand::At(const std::string& path) {
  const std::vector<Node*> nodes = Sight::Nodes(path);
  // `Sight::Nodes` passes over inactive nodes, hence the second search for one that is switched
  // off.
  if (nodes.empty()) {
    if (Node* off = Node::FindInWorld(path)) return *off;
    Raise("there is no " + path);
  }
  const auto seen = std::ranges::find_if(nodes, [](const Node* node) { return Sight::IsSeen(*node); });
  return seen == nodes.end() ? *nodes.front() : **seen;
}

bool Hand::IsSeen(const std::string& path) {
  return std::ranges::any_of(Sight::Nodes(path), [](const Node* node) { return Sight::IsSeen(*node); });
}

bool Hand::Sees(const std::string& text, const std::string& within) {
  return std::ranges::any_of(Sight::TextNodes(text, within), [](const Node* node) { return Sight::IsSeen(*node); });
}

std::string Hand::TextAt(const std::string& path) {
  const Text* text = At(path).GetBelow<Text>(!At(path).IsActive());
  if (!text) Raise(path + " has no text");
  return text->GetText();
}

std::string Hand::Texts(const std::string& path) {
  std::string all;
  for (const std::string& text : Sight::Texts(path)) all += text + "|";
  return all;
}

bool Hand::IsAt(const std::string& scene) const {
  const Scene* found = Scenes::Find(scene);
  return found && !found->Roots().empty();
}

// Waiting.

void Hand::Step(int frames) {
  if (!App::Get()) Fail("the game hasn't been started");
  for (int i = 0; i < frames; ++i) {
    App::Get()->Step(1.0 / 60);
    m_Waited += !m_Acting;
    AfterFrame();
  }
}

void Hand::Wait(double seconds) { Step(Frames(seconds)); }

bool Hand::Until(const std::function<bool()>& done, double seconds) {
  // Looks before the first frame, so what is already true costs no time. One second gives 60
  // frames and 61 looks; zero seconds give a single look.
  for (int left = Frames(seconds); !done(); --left) {
    if (left <= 0) return false;
    Step();
  }
  return true;
}

void Hand::WaitFor(const std::string& what, const std::function<bool()>& done, double seconds) {
  if (!Until(done, seconds)) Fail("waited in vain for " + what);
}

void Hand::Settle(double seconds) {
  // One step of a flow may end some frames before the next begins.
  int quiet = 0;
  // Takes 21 quiet looks in a row, thus 20 frames at the least, and a busy one starts the count
  // again. A limit below 20 frames can't be met.
  WaitFor("the end of loading", [&] { return (quiet = Busy().empty() ? quiet + 1 : 0) > 20; }, seconds);
}

void Hand::WaitScene(const std::string& scene, double seconds) {
  // Both waits get the full time, so together they may take twice as long.
  WaitFor("the scene " + scene, [&] { return IsAt(scene); }, seconds);
  Settle(seconds);
}

void Hand::WaitText(const std::string& text, double seconds) {
  WaitFor("the text \"" + text + "\"", [&] { return Sees(text); }, seconds);
}

void Hand::WaitNode(const std::string& path, double seconds) {
  WaitFor(path, [&] { return IsSeen(path); }, seconds);
}

void Hand::WaitGone(const std::string& path, double seconds) {
  WaitFor(path + " to go", [&] { return !IsSeen(path); }, seconds);
}

// Fingers.

Vec2 Hand::Aim(const std::string& what, const std::function<std::vector<Node*>()>& find) {
  constexpr int kGlance = 3;  // frames between two looks
  std::optional<Vec2> last;
  int free = 0;
  // Nodes are searched anew at each look, since they may come and go between frames. A place is
  // taken when two looks in a row agree while nothing is busy, or when some place was free at 31
  // looks on end. `Reach` gives places in whole layout units, so comparing them exactly forgives a
  // tiny shift.
  for (int waited = 0; waited < Frames(kPatience); waited += kGlance) {
    const std::vector<Node*> nodes = find();
    std::optional<Vec2> at;
    for (const Node* node : nodes) {
      if (!at && Sight::IsSeen(*node) && !IsDisabled(*node)) at = Sight::Reach(*node);
    }
    free = at ? free + kGlance : 0;
    const bool isQuiet = Busy().empty();
    // What stays free while the app is busy, or while it moves, is meant to be tapped like that.
    if (at && ((isQuiet && last == at) || free > 90)) return Sight::ToPlace(*at);
    last = at;
    // Scrolling waits for half a second in which the node may still appear by itself. The drag
    // passes frames of its own, so `Step` is left out after it. It also gets its own line in the
    // transcript, ahead of the tap.
    const bool mayScroll = !at && isQuiet && waited >= 30;
    if (!mayScroll || !std::ranges::any_of(nodes, [this](const Node* node) { return ScrollTo(*node); })) Step(kGlance);
  }
  Fail("no finger gets at " + what + ": " + WhyNot(find()));
}

// True when it has dragged. It declines when the node's middle is already in the viewport, when
// something else covers the list's middle, where the finger would go down, or when the way is too
// short to be a clear drag.
bool Hand::ScrollTo(const Node& node) {
  const ScrollView* list = node.GetAbove<ScrollView>();
  if (!list || !list->draggable || !node.IsBelow(*list->content)) return false;
  const Rect window = PixelsOf(*list->viewport);
  const Vec2 middle = PixelsOf(node).Center();
  const Node* hit = TouchAt(window.Center());
  if (window.Contains(middle) || !hit || !hit->IsBelow(list->GetNode())) return false;
  const Vec2 way = window.Center() - middle;
  // One drag goes no further than the viewport's size. With a height of 300 pixels and a node 500
  // below the middle, the first goes 300 up; if the list follows the finger, a later one does the
  // other 200.
  const Vec2 drag{list->horizontal ? std::clamp(way.x, -window.width, window.width) : 0,
                  list->vertical ? std::clamp(way.y, -window.height, window.height) : 0};
  if (drag.Length() < 2 * Input::kDragUnits * Screen::PixelsPerUnit()) return false;
  DragAt(Sight::ToPlace(window.Center()), drag / Screen::PixelsPerUnit(), 8, 20);
  return true;
}

void Hand::Tap(const std::string& path) {
  TapAt(Aim(path, [&] { return Sight::Nodes(path); }));
}

void Hand::Tap(Node& node) {
  const Ref<Node> target = &node;
  TapAt(Aim(node.Path(), [&] { return target ? std::vector{target.Get()} : std::vector<Node*>(); }));
}

void Hand::TapText(const std::string& text, const std::string& within) {
  TapAt(Aim("the text \"" + text + "\"", [&] {
    std::vector<Node*> nodes = Sight::TextNodes(text, within);
    const auto rank = [&](const Node* node) {
      // Ranks 3 to 0: a pressable's exact caption, its caption that holds the text, an exact text
      // elsewhere, the rest. For "Play" a button "Play again" (2) thus comes before a bare label
      // "Play" (1). The stable sort keeps the found order among equals.
      return 2 * (node->GetAbove<IPressable>() != nullptr) + (node->Get<Text>()->GetText() == text);
    };
    std::stable_sort(nodes.begin(), nodes.end(), [&](const Node* a, const Node* b) { return rank(a) > rank(b); });
    return nodes;
  }));
}

void Hand::Hold(const std::string& path, double seconds, const std::string& key) {
  HoldAt(Aim(path, [&] { return Sight::Nodes(path); }), Frames(seconds), key);
}

void Hand::Drag(const std::string& path, Vec2 way, int frames) {
  DragAt(Aim(path, [&] { return Sight::Nodes(path); }), way, frames);
}

void Hand::TryTap(const std::string& path) { TapAt(Sight::ToPlace(PixelsOf(At(path)).Center())); }

void Hand::HoldAt(Vec2 place, int frames, const std::string& key) {
  place = Whole(place);
  const std::string times = " " + std::to_string(frames) + (key.empty() ? "" : " " + key);
  Act(frames == kTapFrames ? "tap at " + Spelled(place) : "hold at " + Spelled(place) + times, [&] {
    Finger(RawInput::Down, place);
    // Three frames split into 1 and 2. A key adds the one frame that `Key` steps, so 72 frames
    // become 36 + 1 + 36.
    Step(frames / 2);
    if (!key.empty()) Key(key);
    Step(frames - frames / 2);
    Finger(RawInput::Up, place);
    Step(2);
  });
}

void Hand::DragAt(Vec2 place, Vec2 way, int frames, int rest) {
  place = Whole(place);
  way = Whole(way);
  const std::string times = std::to_string(frames) + " " + std::to_string(rest);
  Act("drag at " + Spelled(place) + " " + Spelled(way) + " " + times, [&] {
    // `way` has y up but places count downwards. The transcript's line is spelled before the flip,
    // so that a replay flips it once too.
    way.y = -way.y;
    Finger(RawInput::Down, place);
    Step();
    for (int i = 1; i <= frames; ++i) {
      Finger(RawInput::Move, place + way * (static_cast<float>(i) / static_cast<float>(frames)));
      Step();
    }
    Step(rest);
    Finger(RawInput::Up, place + way);
    Step(2);
  });
}

// Keys.

void Hand::Type(const std::string& text) {
  if (!Input::Editing()) Fail("no text is edited");
  Act("type \"" + text + "\"", [&] {
    Input::Feed({RawInput::Text, 0, 0, 0, text});
    Step();
  });
}

void Hand::Key(const std::string& name) {
  Act("key " + name, [&] {
    Input::Feed({name == "Back" ? RawInput::Back : RawInput::Key, 0, 0, 0, name});
    Step();
  });
}

void Hand::Back() { Key("Back"); }

void Hand::Shot(const std::string& name) {
  std::string file = name.ends_with(".png") ? name : "";
  if (const char* folder = std::getenv("SHOTS"); folder && file.empty() && !name.empty()) {
    std::filesystem::create_directories(folder);
    file = std::string(folder) + "/" + name + ".png";
  }
  // The window is fetched before the frame, which has to be painted into it. Without a file the
  // frame is still painted. `Shot` isn't an `Act`: the transcript counts it as a step.
  Window* window = file.empty() ? nullptr : &App::Get()->NeedWindow();
  const bool painted = std::exchange(Lockstep::Get().paints, true);
  Step();
  Lockstep::Get().paints = painted;
  if (window && !window->Screenshot(file)) Fail("no picture could be written");
}

void Hand::Act(const std::string& line, const std::function<void()>& deed) {
  // A deed within a deed, such as the key of a long press, is done but not written, or a replay
  // would do it twice.
  if (m_Acting) return deed();
  if (m_Waited > 0) m_Transcript += "step " + std::to_string(std::exchange(m_Waited, 0)) + "\n";
  m_Transcript += line + "\n";
  m_Acting = true;
  // Also clears the flag when the deed raises; otherwise later deeds would be missing from the
  // transcript.
  const Guard end([this] { m_Acting = false; });
  deed();
}

}  // namespace Engine
