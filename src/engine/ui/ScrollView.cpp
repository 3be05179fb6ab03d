#include "engine/ui/ScrollView.h"

#include "engine/World.h"
#include "engine/ui/Canvas.h"

namespace Engine {

static std::vector<ScrollView*> s_Views;  // those that are on

ScrollView::ScrollView() = default;

void ScrollView::OnEnable() { s_Views.push_back(this); }
void ScrollView::OnDisable() {
  std::erase(s_Views, this);
  m_Dragging = false;
  m_Speed = {};
}

Vec2 ScrollView::Room() const {
  const Vec2 room = content->Size() - viewport->Size();
  return {std::max(0.0f, room.x), std::max(0.0f, room.y)};
}

// How far the content has moved: to the left, and up. Its upper left corner stands on the viewport's at 0.
Vec2 ScrollView::Offset() const {
  const Rect view = viewport->GetRect(), own = content->GetRect();
  const Vec3 at = content->LocalPosition();
  return {view.x - (at.x + own.x), at.y + own.y + own.height - (view.y + view.height)};
}

void ScrollView::SetOffset(Vec2 offset) {
  const Vec2 change = offset - Offset();
  if (change == Vec2()) return;
  const Vec3 at = content->LocalPosition();
  content->SetLocalPosition({at.x - change.x, at.y + change.y, at.z});
}

Vec2 ScrollView::Clamped(Vec2 offset) const {
  const Vec2 room = Room();
  return {std::clamp(offset.x, 0.0f, room.x), std::clamp(offset.y, 0.0f, room.y)};
}

Vec2 ScrollView::GetPosition() const {
  const Vec2 room = Room(), offset = Offset();
  // Within a hundredth of a unit the end is the end.
  auto part = [](float value, float all) {
    return all <= 0 ? 0.0f : std::fabs(value - all) < 0.01f ? 1.0f : std::fabs(value) < 0.01f ? 0.0f : value / all;
  };
  return {part(offset.x, room.x), 1 - part(offset.y, room.y)};
}

void ScrollView::SetPosition(Vec2 position) {
  const Vec2 room = Room();
  m_Speed = {};
  SetOffset({horizontal ? position.x * room.x : Offset().x, vertical ? (1 - position.y) * room.y : Offset().y});
}

void ScrollView::OnDragBegin(const PointerEvent& event) {
  m_Dragging = true;
  m_Speed = {};
  m_DragStart = PixelsToLocal(*viewport, event.pixels);
  m_OffsetStart = Offset();
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (!m_Dragging) return;
  const Vec2 way = PixelsToLocal(*viewport, event.pixels) - m_DragStart;
  Vec2 to = m_OffsetStart + Vec2{horizontal ? -way.x : 0, vertical ? way.y : 0};
  const Vec2 before = Offset();
  SetOffset(Clamped(to));
  const float delta = std::max(World::Get().GetClock().realDelta, 0.001f);
  m_Speed = Lerp(m_Speed, (Offset() - before) / delta, 0.5f);
}

void ScrollView::OnDragEnd(const PointerEvent&) { m_Dragging = false; }

bool ScrollView::OnWheel(Vec2 steps) {
  const Vec2 before = Offset();
  m_Speed = {};
  SetOffset(Clamped(before + Vec2{horizontal ? -steps.x * 40 : 0, vertical ? -steps.y * 40 : 0}));
  return Offset() != before;
}

void ScrollView::OnFrame() {
  if (m_Dragging || m_Speed == Vec2()) return;
  const float delta = World::Get().GetClock().realDelta;
  const Vec2 before = Offset();
  const Vec2 to = Clamped(before + m_Speed * delta);
  SetOffset(to);
  m_Speed = m_Speed * std::pow(slowing.Get(), delta);
  if (m_Speed.Length() < 1 || to == before) m_Speed = {};
}

void ScrollView::Step() {
  const Vec2 size = content->Size();
  if (size != m_Size) {
    // The pixel offset stays when rows come or go, as far as the new length allows.
    if (m_Known) SetOffset(Clamped(Offset()));
    m_Size = size;
  }
  if (bar) {
    const Vec2 room = Room(), view = viewport->Size();
    const bool upright = vertical;
    const float all = upright ? room.y + view.y : room.x + view.x;
    const float shown = all > 0 ? (upright ? view.y : view.x) / all : 1;
    bar->SetActive(shown < 0.999f);
    if (Node* handle = bar->Find("Handle")) {
      const Vec2 at = GetPosition();
      const float free = 1 - shown;
      if (upright) {
        const float top = 1 - Clamp01(1 - at.y) * free;
        handle->SetAnchors({0, top - shown}, {1, top});
      } else {
        const float left = Clamp01(at.x) * free;
        handle->SetAnchors({left, 0}, {left + shown, 1});
      }
    }
  }
  const Vec2 position = GetPosition();
  if (m_Known && position != m_Reported) {
    m_Reported = position;
    onScroll(position);
  } else {
    m_Reported = position;
    m_Known = true;
  }
}

void ScrollView::StepAll() {
  for (size_t i = 0; i < s_Views.size(); ++i) {
    if (s_Views[i]->viewport && s_Views[i]->content) s_Views[i]->Step();
  }
}

}  // namespace Engine
