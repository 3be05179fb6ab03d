/*
 * Scrolls the column so that one button stands in the middle of the viewport, and pushes the
 * others sideways by their distance from it. Taps from outside, the end of a drag and the wheel
 * all end in TargetScrollPosToButton, whose finished move raises onArrive. Init has to run before
 * any of them, as it records the resting x positions.
 */
#include "header/quest/ButtonStrip.h"

namespace Tessmoor::Rix::QuestLanding {

void ButtonStrip::Init(int index) {
  // MoveContent adds its shift to these recorded values, not to the present x, so shifts don't
  // pile up.
  for (const Node* button : content->Children()) m_BaseButtonX.push_back(button->Position().x);
  m_Target = index;
  m_ScrollOriginPosY = ConvScrollPosY(index);
  MoveContent(m_ScrollOriginPosY);
  onScroll.Add([this](Vec2) { MoveContent(content->LocalPosition().y); });
}

float ButtonStrip::ConvScrollPosY(int index) const {
  const Rect view = viewport->GetRect();
  // With a view from -300 to 300 the middle is 0, so a button at y -200 needs the content at 200.
  return view.y + view.height / 2 - content->ChildAt(index)->LocalPosition().y;
}

void ButtonStrip::MoveContent(float y) {
  const float last = ConvScrollPosY(content->ChildCount() - 1);
  Vec3 at = content->LocalPosition();
  // The clamp needs the first button's position to be no greater than the last's, which holds
  // while the children run from top to bottom.
  at.y = std::clamp(y, ConvScrollPosY(0), last);
  content->SetLocalPosition(at);

  // Distance from the starting button to the last one. With five buttons 150 apart and a start at
  // index 2 it is 300: a button one place off the middle shifts by 50, and from two places on by
  // the full 100. If the start is the last button it is 0, and nothing shifts.
  const float reach = std::abs(last - m_ScrollOriginPosY);
  for (int i = 0; i < content->ChildCount(); ++i) {
    const float shift = reach > 0 ? std::min(std::abs(at.y - ConvScrollPosY(i)) / reach, 1.0f) * kNodeMoveXLength : 0;
    Node& button = *content->ChildAt(i);
    button.SetPosition({m_BaseButtonX[size_t(i)] + shift, button.Position().y});
  }
}

int ButtonStrip::Nearest() const {
  const auto distance = [this](int index) { return std::abs(content->LocalPosition().y - ConvScrollPosY(index)); };
  int best = 0;
  for (int i = 1; i < content->ChildCount(); ++i) {
    if (distance(i) < distance(best)) best = i;
  }
  return best;
}

void ButtonStrip::TargetScrollPosToButton(int index) {
  m_Target = index;
  m_Move.Kill();
  m_Move = LocalMoveYTo(content, ConvScrollPosY(index), 0.3).OnComplete([this, index] { onArrive(index); });
}

void ButtonStrip::OnDragBegin(const PointerEvent& event) {
  // The drag takes over from a move still under way.
  m_Move.Kill();
  ScrollView::OnDragBegin(event);
}

void ButtonStrip::OnDragEnd(const PointerEvent&) {
  EndDrag();
  TargetScrollPosToButton(Nearest());
}

bool ButtonStrip::OnWheel(Vec2 steps) {
  if (steps.y == 0) return false;
  // Counts from the target, not from the nearest button, so quick steps add up: on the way from 2
  // to 3, another step down leads to 4.
  TargetScrollPosToButton(std::clamp(m_Target + (steps.y < 0 ? 1 : -1), 0, content->ChildCount() - 1));
  return true;
}

}  // namespace Tessmoor::Rix::QuestLanding
