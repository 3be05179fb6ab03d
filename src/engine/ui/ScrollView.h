#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"

namespace Engine {

/// A window onto a larger content. Vertical position 1 is the top and 0 the end; a list that fits reads 1.
/// Let go in motion it rolls on until a press stops it. Beyond its ends it gives way a little, and comes back.
class ScrollView : public Component, public IDraggable {
 public:
  ScrollView();
  Child<Node> viewport{this, "Viewport"};  // with a Mask
  Child<Node> content{this, "Viewport/Content"};
  Child<Node> bar{this, "Bar", Optional};  // its child "Handle" shows the visible part
  Prop<bool> horizontal{this, "horizontal", false};
  Prop<bool> vertical{this, "vertical", true};
  Prop<bool> draggable{this, "draggable", true};
  Prop<float> slowing{this, "slowing", 0.135f};  // the share of the speed that is left after a second
  /// At every real change, whoever made it, after the frame's layout.
  Event<Vec2> onScroll;

  Vec2 GetPosition() const;
  /// May lie outside of 0 to 1.
  void SetPosition(Vec2 position);
  void SetVertical(float y) { SetPosition({GetPosition().x, y}); }
  /// At once, and within its ends.
  void StopInertia();

  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;
  bool TakesDrags() const override { return draggable; }
  bool OnCatch() override;
  void OnDragBegin(const PointerEvent&) override;
  void OnDrag(const PointerEvent&) override;
  void OnDragEnd(const PointerEvent&) override;
  bool OnWheel(Vec2 steps) override;
  /// After layout: reports changes and keeps the content in range when its size or the view's has changed.
  static void StepAll();

 protected:
  /// For one that its own class brings to rest: it stays where the finger has left it.
  void EndDrag();

 private:
  /// The way from a row to the next, or a part of the view when it isn't made of rows.
  Vec2 RowPitch() const;
  Vec2 Room() const;  // how far the content can move
  Vec2 Offset() const;
  void SetOffset(Vec2 offset);
  Vec2 Clamped(Vec2 offset) const;
  void Step();

  Vec2 m_Speed;
  Vec2 m_Finger, m_Seen;      // while it is dragged: where the finger is, and the offset of the last frame
  Vec2 m_Wheeled;             // what is left of the wheel's way
  Vec2 m_Hidden, m_Reported;  // how much larger the content is than the view; the position last told
  bool m_Dragging = false;
  bool m_Loose = false;  // let go, and not yet at rest
  bool m_Known = false;
};

}  // namespace Engine
