#include "engine/ui/ScrollView.h"

#include "engine/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"

namespace Engine {

static std::vector<ScrollView*> s_Views;  // those that are on

ScrollView::ScrollView() = default;

void ScrollView::OnEnable() { s_Views.push_back(this); }
void ScrollView::OnDisable() {
  std::erase(s_Views, this);
  m_Loose = m_Loose || m_Dragging;  // it may stand beyond its end
  m_Dragging = false;
  m_Speed = m_Wheeled = {};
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

/// Of an offset that lies beyond an end, beyond 0 to 1.
static Vec2 PositionOf(Vec2 offset, Vec2 room) {
  // Within a hundredth of a unit the end is the end.
  auto part = [](float value, float all) {
    return all <= 0 ? 0.0f : std::fabs(value - all) < 0.01f ? 1.0f : std::fabs(value) < 0.01f ? 0.0f : value / all;
  };
  return {part(offset.x, room.x), 1 - part(offset.y, room.y)};
}

Vec2 ScrollView::GetPosition() const { return PositionOf(Clamped(Offset()), Room()); }

void ScrollView::SetPosition(Vec2 position) {
  const Vec2 room = Room();
  m_Speed = m_Wheeled = {};
  m_Loose = false;
  SetOffset({horizontal ? position.x * room.x : Offset().x, vertical ? (1 - position.y) * room.y : Offset().y});
}

void ScrollView::StopInertia() {
  m_Speed = m_Wheeled = {};
  if (std::exchange(m_Loose, false)) SetOffset(Clamped(Offset()));
}

bool ScrollView::OnCatch() {
  constexpr float kSlow = 60;  // who sees a list at rest means the row
  const bool caught = m_Loose && m_Speed.Length() > kSlow && Offset() == Clamped(Offset());
  m_Speed = m_Wheeled = {};
  return caught;
}

void ScrollView::OnDragBegin(const PointerEvent& event) {
  m_Dragging = true;
  m_Loose = false;
  m_Speed = m_Wheeled = {};
  m_Seen = Offset();
  // The list follows from where it was clear that this is a drag, however far the first movement went.
  const Vec2 way = event.pixels - event.pressPixels;
  const float dead = Input::kDragUnits * Screen::PixelsPerUnit();
  m_Finger = PixelsToLocal(*viewport, event.pressPixels + way * std::min(1.0f, dead / std::max(dead, way.Length())));
}

/// Where a drag brings one axis. Beyond the end it follows less and less; the way back is followed at once.
static float Pulled(float at, float way, float room) {
  if (room <= 0) return at;
  constexpr float kGive = 60, kSoft = 2 * kGive;
  const float to = at + way, end = std::clamp(to, 0.0f, room);
  const float before = std::fabs(at - std::clamp(at, 0.0f, room)), beyond = std::fabs(to - end);
  if (beyond <= before) return to;
  const float held = std::min(before, 0.99f * kGive), pull = kSoft * held / (kGive - held) + beyond - before;
  return end + std::copysign(kGive * pull / (pull + kSoft), to - end);
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (!m_Dragging) return;
  const Vec2 finger = PixelsToLocal(*viewport, event.pixels), way = finger - std::exchange(m_Finger, finger);
  const Vec2 at = Offset(), room = Room();
  const Vec2 to{horizontal ? Pulled(at.x, -way.x, room.x) : at.x, vertical ? Pulled(at.y, way.y, room.y) : at.y};
  // A picture that moves both ways has nothing to show beyond its edges.
  SetOffset(horizontal && vertical ? Clamped(to) : to);
}

void ScrollView::OnDragEnd(const PointerEvent&) { m_Loose = std::exchange(m_Dragging, false); }

void ScrollView::EndDrag() {
  m_Dragging = false;
  m_Speed = {};
}

Vec2 ScrollView::RowPitch() const {
  const Vec2 view = viewport->Size();
  Vec2 pitch;
  const Node* first = nullptr;
  for (const Node* row : content->Children()) {
    if (!row->IsActiveSelf()) continue;
    if (!first) first = row;
    const Vec3 way = row->LocalPosition() - first->LocalPosition();
    if (pitch.x == 0) pitch.x = std::fabs(way.x);
    if (pitch.y == 0) pitch.y = std::fabs(way.y);
    if (pitch.x > 0 && pitch.y > 0) break;
  }
  const auto part = [](float row, float all) { return row > 0 && row < all ? row : all / 4; };
  return {part(pitch.x, view.x), part(pitch.y, view.y)};
}

bool ScrollView::OnWheel(Vec2 steps) {
  // One that only lies on its side is moved by the usual wheel, too. That turns up and to the right.
  const float across = vertical ? steps.x : steps.x - steps.y;
  const Vec2 row = RowPitch(), at = Offset();
  const Vec2 to = Clamped(at + m_Wheeled + Vec2{horizontal ? across * row.x : 0, vertical ? -steps.y * row.y : 0});
  if (m_Dragging) return true;
  if (to == Clamped(at)) return false;
  StopInertia();
  m_Wheeled = to - Offset();
  return true;
}

/// One axis of a list that nobody holds: it rolls on ever more slowly, and beyond its end it is drawn back.
static void Roll(float& at, float& speed, float room, float slowing, float delta) {
  const bool isWithin = at == std::clamp(at, 0.0f, room);
  const float to = isWithin ? at + speed * delta : at, end = std::clamp(to, 0.0f, room);
  if (to == end) {
    at = to;
    speed *= std::pow(slowing, delta);
    return;
  }
  constexpr float kPull = 20;
  const float beyond = at - end, pull = speed + kPull * beyond, left = std::exp(-kPull * delta);
  at = end + (beyond + pull * delta) * left;
  speed = (speed - kPull * pull * delta) * left;
}

void ScrollView::OnFrame() {
  const float delta = std::max(World::Get().GetClock().realDelta, 0.001f);
  if (m_Dragging) {
    // A finger that rests takes the speed away within a tenth of a second.
    const Vec2 at = Offset(), speed = (at - std::exchange(m_Seen, at)) / delta;
    m_Speed = Lerp(speed, m_Speed, std::exp(-delta / 0.03f));
  } else if (m_Loose) {
    Vec2 at = Offset();
    const Vec2 room = Room();
    if (horizontal) Roll(at.x, m_Speed.x, room.x, slowing, delta);
    if (vertical) Roll(at.y, m_Speed.y, room.y, slowing, delta);
    SetOffset(horizontal && vertical ? Clamped(at) : at);
    if (m_Speed.Length() < 20 && (at - Clamped(at)).Length() < 0.5f) StopInertia();
  } else if (m_Wheeled != Vec2()) {
    const Vec2 step = m_Wheeled.Length() < 0.5f ? m_Wheeled : m_Wheeled * (1 - std::exp(-20 * delta));
    m_Wheeled = m_Wheeled - step;
    SetOffset(Clamped(Offset() + step));
  }
}

void ScrollView::Step() {
  const Vec2 hidden = content->Size() - viewport->Size();
  if (hidden != m_Hidden) {
    // The pixel offset stays when rows come or go or the window grows, as far as the new length allows.
    if (m_Known) SetOffset(Clamped(Offset()));
    m_Hidden = hidden;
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
  const Vec2 position = PositionOf(Offset(), Room());
  const bool moved = m_Known && position != m_Reported;
  m_Reported = position;
  m_Known = true;
  if (moved) onScroll(GetPosition());
}

void ScrollView::StepAll() {
  for (size_t i = 0; i < s_Views.size(); ++i) {
    if (s_Views[i]->viewport && s_Views[i]->content) s_Views[i]->Step();
  }
}

}  // namespace Engine
