#pragma once
#include "engine/ui/Input.h"

namespace Tessmoor::Rix::CharaSelect {

/// Tells of a flick to either side: once for each drag, and not while the ring turns.
class CharaListSlider : public Component, public IDraggable {
 public:
  static constexpr float kFlickDistance = 50;  // pixels

  /// `onLeft` is for a finger that moves to the right, which brings the left neighbour.
  void SetSlideAction(std::function<void()> onLeft, std::function<void()> onRight) {
    m_LeftSlideAction = std::move(onLeft);
    m_RightSlideAction = std::move(onRight);
  }
  /// Around every turn, whatever has started it.
  void BeginSlideAction() { m_IsSlide = true; }
  void FinishSlideAction() { m_IsSlide = false; }

  void OnDragBegin(const PointerEvent& event) override {
    m_IsDrag = true;
    m_TouchPosition = event.pixels;
  }
  void OnDrag(const PointerEvent& event) override {
    const float dx = event.pixels.x - m_TouchPosition.x;
    if (std::abs(dx) <= kFlickDistance || m_IsSlide || !m_IsDrag) return;
    m_IsDrag = false;
    if (const auto& action = dx > 0 ? m_LeftSlideAction : m_RightSlideAction) action();
  }
  void OnDragEnd(const PointerEvent&) override { m_IsDrag = false; }

 private:
  Vec2 m_TouchPosition;
  bool m_IsSlide = false, m_IsDrag = false;
  std::function<void()> m_LeftSlideAction, m_RightSlideAction;
};

}  // namespace Tessmoor::Rix::CharaSelect
