/*
 * Turns raw window events into touches for the frame and into calls on widgets. Feed only stores
 * an event; Step hands the stored ones out, pointer events to the queue of their finger, typed
 * ones to the edited field and the wheel to whoever takes it. After that each finger takes from
 * its queue what one frame may show, and there presses, drags and taps arise. It all works on one
 * shared State, so a handler that calls back into Input changes what the rest of the step sees.
 */
#include "engine/ui/Input.h"

#include <deque>

#include "engine/Guarded.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"

namespace Engine {

namespace {

// Stays in the list from its first Down until it is lifted and its queue is empty, so a second tap
// by the same finger can wait behind the first.
struct Finger {
  int id = 0;
  bool down = false;
  std::deque<RawInput> waiting;  // what has to wait for the next frame
  Vec2 position, pressed, last;
  Ref<Component> press;  // an IPressable
  Ref<Component> drag;   // an IDraggable
  bool inside = false;
  bool dragged = false;
};

struct State {
  std::vector<RawInput> fed;
  std::vector<Finger> fingers;
  std::vector<Touch> touches;
  Vec2 pointer;
  bool back = false;
  bool multi = true;
  ITextTarget* editing = nullptr;
  // Tells whether the target still exists. The raw pointer beside it is followed only while this
  // holds.
  Ref<Node> editingNode;
  Event<bool> paused;
};
State s;

template <class T>
Component* Above(Node* node) {
  for (; node; node = node->Parent()) {
    for (Component* component : node->Components()) {
      if (!component->IsOn()) continue;
      // The interface is looked for at run time. A draggable that declines drags just now is
      // passed over, and the search goes on upward.
      T* fitting = dynamic_cast<T*>(component);
      if constexpr (std::is_same_v<T, IDraggable>) {
        if (fitting && fitting->TakesDrags()) return component;
      } else if (fitting) {
        return component;
      }
    }
  }
  return nullptr;
}

/// `node` is the listener's.
template <class F>
void GuardInput(const Node& node, const F& call) {
  Guarded([&] { return "input of " + node.Name(); }, call);
}

template <class T, class F>
void Tell(const Ref<Component>& target, const F& call) {
  if (Component* component = target.Get()) {
    // The cast is not checked: the reference must come from Above with the same T.
    GuardInput(component->GetNode(), [&] { call(*dynamic_cast<T*>(component)); });
  }
}

/// What is typed goes to the field that is edited.
template <class F>
void TellEditing(const F& call) {
  if (ITextTarget* target = Input::Editing()) GuardInput(target->TextNode(), [&] { call(*target); });
}

PointerEvent Describe(const Finger& finger, Node* target) {
  return {finger.id, finger.position, finger.pressed, finger.position - finger.last, target, finger.dragged};
}

void EndPress(Finger& finger, bool released, Node* target) {
  // Taken out of the finger before the call, so that a press ends once even if the handler comes
  // back here.
  const Ref<Component> press = std::exchange(finger.press, nullptr);
  const PointerEvent event = Describe(finger, target);
  if (released) {
    Tell<IPressable>(press, [&](IPressable& p) { p.OnRelease(event); });
  } else {
    Tell<IPressable>(press, [&](IPressable& p) { p.OnLeave(event); });
  }
}

void Down(Finger& finger) {
  finger.down = true;
  finger.dragged = false;
  finger.pressed = finger.last = finger.position;
  Node* target = TouchAt(finger.position);
  // A touch within the edited node leaves the edit alone. If that node is gone, this just clears
  // the old pointer.
  if (s.editing && !(target && s.editingNode && target->IsBelow(*s.editingNode))) Input::Edit(nullptr);
  // Ending the edit may have shown or enabled what lies here.
  target = TouchAt(finger.position);
  finger.press = Above<IPressable>(target);
  finger.drag = Above<IDraggable>(target);
  finger.inside = true;
  // A caught movement makes this a drag at once: the press is dropped before OnPress, so no
  // release or tap follows either.
  Tell<IDraggable>(finger.drag, [&](IDraggable& d) { finger.dragged = d.OnCatch(); });
  if (finger.dragged) {
    finger.press = nullptr;
    Tell<IDraggable>(finger.drag, [&](IDraggable& d) { d.OnDragBegin(Describe(finger, target)); });
  }
  Tell<IPressable>(finger.press, [&](IPressable& p) { p.OnPress(Describe(finger, target)); });
}

void Move(Finger& finger) {
  Node* target = TouchAt(finger.position);
  if (finger.press) {
    const bool inside = target && target->IsBelow(finger.press->GetNode());
    if (finger.inside && !inside) {
      Tell<IPressable>(finger.press, [&](IPressable& p) { p.OnLeave(Describe(finger, target)); });
    }
    finger.inside = inside;
  }
  // Measured from where the finger went down, not from the last event. At 2 pixels per unit the
  // threshold is 20 pixels, which 16 across and 12 up just reach. That same move brings both
  // OnDragBegin and OnDrag.
  if (finger.drag && !finger.dragged &&
      (finger.position - finger.pressed).Length() >= Input::kDragUnits * Screen::PixelsPerUnit()) {
    finger.dragged = true;
    // Who drags a list doesn't press its rows. A widget that takes both keeps its press until the finger lifts.
    if (finger.press && &finger.press->GetNode() != &finger.drag->GetNode()) EndPress(finger, true, nullptr);
    Tell<IDraggable>(finger.drag, [&](IDraggable& d) { d.OnDragBegin(Describe(finger, target)); });
  }
  if (finger.dragged) {
    Tell<IDraggable>(finger.drag, [&](IDraggable& d) { d.OnDrag(Describe(finger, target)); });
  }
}

void Up(Finger& finger, bool lost) {
  finger.down = false;
  Node* target = lost ? nullptr : TouchAt(finger.position);
  const Ref<Component> pressed = finger.press;
  if (finger.press) {
    // Decided before OnRelease, which may change the tree. The nearest pressable must be the
    // pressed one itself, so lifting over a button within a pressed row is no tap of the row.
    const bool tap = target && !finger.dragged && target->IsBelow(finger.press->GetNode()) &&
                     Above<IPressable>(target) == finger.press.Get();
    EndPress(finger, true, target);
    if (tap) Tell<IPressable>(pressed, [&](IPressable& p) { p.OnTap(Describe(finger, target)); });
  }
  if (finger.dragged) {
    Tell<IDraggable>(finger.drag, [&](IDraggable& d) { d.OnDragEnd(Describe(finger, target)); });
  }
  finger.drag = nullptr;
}

/// What a finger does waits for its turn. Only a press brings a new one.
void Queue(const RawInput& event) {
  auto finger = std::ranges::find(s.fingers, event.finger, &Finger::id);
  if (finger == s.fingers.end()) {
    if (event.kind == RawInput::Move && event.finger == 0) s.pointer = {event.x, event.y};  // a mouse in passing
    // With multi-touch off a further finger gets no entry, so its moves and its lift are dropped
    // here as well.
    if (event.kind != RawInput::Down || (!s.multi && !s.fingers.empty())) return;
    finger = s.fingers.insert(finger, Finger{.id = event.finger});
  }
  finger->waiting.push_back(event);
}

void GoBack() {
  s.back = true;  // also while the edit ends, so that its field can tell it from one that was finished
  if (!s.editing) return;
  Input::Edit(nullptr);
  s.back = false;
}

/// Who doesn't take the wheel leaves it to the next above.
void Scroll(Vec2 way) {
  for (Node* node = TouchAt(s.pointer); node;) {
    Component* taker = Above<IDraggable>(node);
    if (!taker || dynamic_cast<IDraggable*>(taker)->OnWheel(way)) return;
    node = taker->GetNode().Parent();
  }
}

void LoseFingers() {
  for (Finger& finger : s.fingers) {
    // An empty queue counts as a finger that is down, since Step removes lifted ones with nothing
    // waiting. One already due to end gets no second end.
    const auto last = finger.waiting.empty() ? RawInput::Down : finger.waiting.back().kind;
    if (last == RawInput::Up || last == RawInput::Cancel) continue;
    finger.waiting.push_back({RawInput::Cancel, finger.id, finger.position.x, finger.position.y, {}});
  }
}

/// What is typed right after a tap is for the field that the tap opens: on a slow machine that takes a moment.
bool HasToWait(const RawInput& event) {
  const bool typed = event.kind == RawInput::Text || event.kind == RawInput::Composition || event.kind == RawInput::Key;
  // Say Down, Up and a text are fed in one frame. The first step handles Down, the second Up with
  // its tap, and the third gives the text to the field, because in the first two the queue isn't
  // empty when the text comes up.
  return typed && std::ranges::any_of(s.fingers, [](const Finger& f) { return !f.waiting.empty(); });
}

void Take(const RawInput& event) {
  switch (event.kind) {
    case RawInput::Down:
    case RawInput::Move:
    case RawInput::Up:
    case RawInput::Cancel:
      return Queue(event);
    case RawInput::Back:
      return GoBack();
    case RawInput::Text:
      return TellEditing([&](ITextTarget& target) { target.OnText(event.text); });
    case RawInput::Composition:
      return TellEditing([&](ITextTarget& target) { target.OnComposition(event.text); });
    case RawInput::Key:
      return TellEditing([&](ITextTarget& target) { target.OnKey(event.text); });
    case RawInput::Wheel:
      return Scroll({event.x, event.y});
    case RawInput::Paused:
      LoseFingers();
      [[fallthrough]];
    case RawInput::Resumed:
      Guarded("input of the pause", [&] { s.paused(event.kind == RawInput::Paused); });
      return;
    case RawInput::Resized:
    case RawInput::Quit:
      return;
  }
}

/// Moves of one frame are one; a begin and an end each take a frame of their own.
Touch StepFinger(Finger& finger) {
  const Vec2 before = finger.position;
  TouchPhase phase = TouchPhase::Stationary;
  // Down, Move, Move, Up take three steps: Began, then Moved for both moves, then Ended. Widgets
  // still hear of each move by itself.
  while (!finger.waiting.empty() && (phase == TouchPhase::Stationary || phase == TouchPhase::Moved)) {
    const RawInput event = finger.waiting.front();
    if (phase == TouchPhase::Moved && event.kind != RawInput::Move) break;
    finger.waiting.pop_front();
    finger.last = finger.position;
    finger.position = {event.x, event.y};
    if (event.kind == RawInput::Move) {
      phase = TouchPhase::Moved;
      Move(finger);
    } else if (event.kind != RawInput::Down) {
      phase = event.kind == RawInput::Up ? TouchPhase::Ended : TouchPhase::Canceled;
      Up(finger, event.kind == RawInput::Cancel);
    } else if (!finger.down) {
      phase = TouchPhase::Began;
      Down(finger);
    }
  }
  return {finger.id, phase, finger.position, phase == TouchPhase::Began ? Vec2() : finger.position - before};
}

}  // namespace

void Input::Feed(RawInput event) { s.fed.push_back(std::move(event)); }

void Input::Reset() { s = State(); }

void Input::Step() {
  s.back = false;
  s.touches.clear();
  // A pressed element that was switched off meanwhile gets its end now.
  for (Finger& finger : s.fingers) {
    if (finger.press && !finger.press->IsOn()) EndPress(finger, false, nullptr);
  }
  // The list is swapped out first, so what handlers feed meanwhile and what has to wait both go to
  // the next step.
  for (RawInput& event : std::exchange(s.fed, {})) {
    if (HasToWait(event)) {
      s.fed.push_back(std::move(event));
    } else {
      Take(event);
    }
  }
  // Handlers run within this loop, so they must not add to the fingers. Feed doesn't: only Queue
  // adds one, and its turn is over by now.
  for (Finger& finger : s.fingers) {
    s.touches.push_back(StepFinger(finger));
    s.pointer = s.touches.front().position;
  }
  std::erase_if(s.fingers, [](const Finger& f) { return !f.down && f.waiting.empty(); });
}

const std::vector<Touch>& Input::Touches() { return s.touches; }
Vec2 Input::PointerPosition() { return s.pointer; }
bool Input::IsBackPressed() { return s.back; }
void Input::SetMultiTouch(bool on) { s.multi = on; }
Event<bool>& Input::Paused() { return s.paused; }
ITextTarget* Input::Editing() { return s.editingNode ? s.editing : nullptr; }

void Input::Edit(ITextTarget* target) {
  if (target == s.editing) return;
  // The new target is in place before the old one hears of its end, so an edit that OnEditEnd
  // starts is not overwritten. A target whose node is gone is not called.
  ITextTarget* before = std::exchange(s.editing, target);
  const bool alive = static_cast<bool>(s.editingNode);
  s.editingNode = target ? &target->TextNode() : nullptr;
  if (before && alive) GuardInput(before->TextNode(), [&] { before->OnEditEnd(); });
}

void Input::Tap(Node& node) {
  // Works apart from the fingers. If one call destroys the widget, the reference is empty and the
  // next calls are skipped.
  const Ref<Component> target = Above<IPressable>(&node);
  PointerEvent event;
  event.target = &node;
  event.pixels = event.pressPixels = PixelsOf(node).Center();
  Tell<IPressable>(target, [&](IPressable& p) { p.OnPress(event); });
  Tell<IPressable>(target, [&](IPressable& p) { p.OnRelease(event); });
  Tell<IPressable>(target, [&](IPressable& p) { p.OnTap(event); });
}

}  // namespace Engine
