#pragma once
#include <string>
#include <vector>

#include "engine/Component.h"
#include "engine/Event.h"
#include "engine/draw/Window.h"

namespace Engine {

/// A finger's state, each for a whole frame: a tap shorter than a frame shows Began and then Ended.
enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

struct Touch {
  int finger = 0;
  TouchPhase phase = TouchPhase::Began;
  Vec2 position;  // pixels, y from below
  Vec2 delta;     // since the last frame
};

/// What a pressed, dragged or released widget is told.
struct PointerEvent {
  int finger = 0;
  Vec2 pixels;       // y from below
  Vec2 pressPixels;  // where the press began
  Vec2 delta;
  Node* target = nullptr;  // the graphic under the finger, or null
  bool dragged = false;    // a drag has begun since the press
};

/// A component that takes presses. The press of a graphic goes to the nearest one at or above it. A release or a leave
/// always follows a press, also when the finger is lost or the element is switched off.
class IPressable {
 public:
  virtual ~IPressable() = default;
  virtual void OnPress(const PointerEvent&) {}
  virtual void OnRelease(const PointerEvent&) {}
  /// The finger has left the element, or the press has come to an end some other way.
  virtual void OnLeave(const PointerEvent&) {}
  /// After the release, only above the pressed element.
  virtual void OnTap(const PointerEvent&) {}
};

/// A component that takes drags. A drag goes to the nearest one at or above the pressed graphic.
class IDraggable {
 public:
  virtual ~IDraggable() = default;
  virtual bool TakesDrags() const { return true; }
  /// A finger is put on it. True if that stops a movement: the press then is a drag from the start, and no tap.
  virtual bool OnCatch() { return false; }
  virtual void OnDragBegin(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent&) {}
  virtual void OnDragEnd(const PointerEvent&) {}
  virtual bool OnWheel(Vec2) { return false; }
};

/// Takes typed text while it edits. One at a time.
class ITextTarget {
 public:
  virtual ~ITextTarget() = default;
  virtual void OnText(const std::string& text) = 0;
  virtual void OnComposition(const std::string& text) = 0;
  virtual void OnKey(const std::string& key) = 0;
  /// The edit ends: a press elsewhere, the back key or the return key.
  virtual void OnEditEnd() = 0;
  virtual Node& TextNode() = 0;
};

/// Fingers and keys. Window events and scripts come in by `Feed`; each frame's input step turns them into touches and
/// widget events, before the frame hooks.
class Input {
 public:
  static void Feed(RawInput event);
  static void Step();
  static void Reset();

  static const std::vector<Touch>& Touches();
  /// The first touch's, or where it was last.
  static Vec2 PointerPosition();
  /// Pressed down in this frame. While a text is edited it ends the edit instead.
  static bool IsBackPressed();
  /// Off: only the first finger counts.
  static void SetMultiTouch(bool on);

  static ITextTarget* Editing();
  /// Null ends the present edit.
  static void Edit(ITextTarget* target);
  /// A click as if the node had been tapped.
  static void Tap(Node& node);

  static Event<bool>& Paused();  // the app leaves the foreground (true) or returns
  static constexpr float kDragUnits = 10;
};

}  // namespace Engine
