#pragma once
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"

namespace Engine {

/// A window onto a larger content. Vertical position 1 is the top and 0 the end; a list that fits reads 1.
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
  void StopInertia() { m_Speed = {}; }

  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;
  bool TakesDrags() const override { return draggable; }
  void OnDragBegin(const PointerEvent&) override;
  void OnDrag(const PointerEvent&) override;
  void OnDragEnd(const PointerEvent&) override;
  bool OnWheel(Vec2 steps) override;
  /// After layout: reports changes and keeps the content in range when its size has changed.
  static void StepAll();

 private:
  Vec2 Room() const;  // how far the content can move
  Vec2 Offset() const;
  void SetOffset(Vec2 offset);
  Vec2 Clamped(Vec2 offset) const;
  void Step();

  Vec2 m_Speed, m_DragStart, m_OffsetStart;
  Vec2 m_Size, m_Reported;
  bool m_Dragging = false;
  bool m_Known = false;
};

}  // namespace Engine
