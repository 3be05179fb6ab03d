/*
 * Shows a number by two paths that work side by side. ShowNumEffect resets the state and runs a
 * sequence over opacity, scale and rise; OnLateFrame turns the world place and the current rise
 * into a canvas position each frame, then moves the number up off others. Numbers under the same
 * parent read each other's place, room and starting frame to settle size and right of way.
 */
#include "battle/direction/DisplayDamage.h"

#include "engine/view/Space.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using RixDef::Battle::NumEffect;

// All scales here have a negative x. A tween between different signs would pass through zero width
// and flip the number.
const Vec3 defalutScale{-1, 1, 1}, defalutTotalScale{-0.9f, 0.9f, 0.9f};  // sic
const Vec3 popScale{-1.8f, 1.8f, 1.8f};
constexpr float kAboveFeet = 32;  // so that it stands before the body

Color ColorOf(NumEffect kind) {
  switch (kind) {
    case NumEffect::DamageCritical:
      return {1, 0.9453125f, 0.0625f, 1};
    case NumEffect::Heal:
      return {0.21875f, 0.87109375f, 0.21875f, 1};
    case NumEffect::HealCritical:
      return {0.125f, 0.56640625f, 1, 1};
    default:
      return {0.87109375f, 0.21875f, 0.21875f, 1};
  }
}

}  // namespace

DisplayDamage::DisplayDamage() = default;

int32_t DisplayDamage::ShareOf(int32_t amountLeft, int32_t weight, int32_t countLeft, int32_t weightLeft) {
  // The last action takes all that rounding left over: 10 in three equal weights gives 3, 3 and 4.
  if (countLeft < 2) return amountLeft;
  const int32_t share = weightLeft == 0 ? 0 : int32_t(float(weight) / float(weightLeft) * float(amountLeft));
  // Keeps at least 1 for the actions that follow. With weights 2 and 0 and an amount of 10, the
  // first shows 9 and the last 1. The amount has to be 1 or more, which DisplayInstantDamage
  // checks before it calls.
  return share == amountLeft ? share - 1 : share;
}

Task<> DisplayDamage::ShowNumEffect(Vec3 pos, NumEffect numEffectKind, int32_t damage, float time, bool isTotal) {
  // Has to come first, or the sequence of the previous number would go on changing the values that
  // are reset below.
  KillTweens(*this);
  // GivesWayTo reads the order of siblings as age, so the newest has to be last.
  GetNode().SetLast();
  GetNode().SetScale(defalutScale);
  m_Pos = pos;
  m_Rise = m_Lift = 0;
  m_FirstFrame = World::Get().GetClock().frame;
  text->below = totalLabel->below = ColorOf(numEffectKind);
  totalLabel->SetEnabled(isTotal);
  text->SetText(std::to_string(damage));
  canvasGroup->alpha = 0;
  // Numbers of the same frame start one after another. Only after this wait have all of them set
  // their place and frame, so that each counts the same crowd. Until then the opacity of 0 hides
  // this one.
  co_await NextFrame();
  m_Size = SizeInCrowd();
  // In a crowd the caption would take the place of the next number.
  totalLabel->SetAlpha(m_Size < 1 ? 0 : 1);
  m_Room = {text->Wanted(0).x * m_Size, (text->size + (isTotal && m_Size == 1 ? totalLabel->size : 0)) * m_Size};
  co_await GetSequence(time, isTotal);
}

Sequence DisplayDamage::GetSequence(float intervelTime, bool isTotal) {
  Sequence steps;
  steps.Append(FadeTo(*canvasGroup, 1, 0.08))
      .Join(ScaleTo(*this, popScale * (m_Size * m_Size), 0.08))
      .Join(RiseTo(20, 0.08f));
  steps.Append(ScaleTo(*this, (isTotal ? defalutTotalScale : defalutScale) * m_Size, 0.12)).Join(RiseTo(18, 0.12f));
  steps.AppendInterval(intervelTime);
  steps.Append(FadeTo(*canvasGroup, 0, 0.16)).Join(RiseTo(12, 0.16f));
  return steps;
}

Tween DisplayDamage::RiseTo(float height, float time) {
  return Animate(*this, &DisplayDamage::m_Rise, [](DisplayDamage& it, float rise) { it.m_Rise = rise; }, height, time);
}

void DisplayDamage::OnLateFrame() {
  if (canvasGroup->alpha <= 0 || !m_Camera) return;
  const Vec3 pixels = m_Camera->WorldToPixels(m_Pos + Vec3(0, kAboveFeet + m_Rise, 0));
  GetNode().SetWorldPosition(PixelsToPlane(Canvas::Of(GetNode())->GetNode(), pixels.XY()));
  // Needs the fresh position from the line above as its base; the lift is added to that anew each
  // frame and doesn't pile up.
  StandClear();
}

bool DisplayDamage::HasNeighbour(const std::vector<DisplayDamage*>& others) const {
  constexpr float kNear = 180;  // as far as the next cell, also across a corner
  return std::ranges::any_of(
      others, [this](const DisplayDamage* other) { return other != this && (other->m_Pos - m_Pos).Length() < kNear; });
}

float DisplayDamage::SizeInCrowd() const {
  std::vector<DisplayDamage*> together = GetNode().Parent()->GetAllBelow<DisplayDamage>();
  std::erase_if(together, [this](const DisplayDamage* other) { return other->m_FirstFrame != m_FirstFrame; });
  const auto crowd =
      std::ranges::count_if(together, [&](const DisplayDamage* it) { return it->HasNeighbour(together); });
  // Counts all numbers that have a neighbour, not only those near this one, so the whole frame
  // shares one size. Two separate pairs make 4 and give 0.8.
  return crowd < 3 ? 1 : crowd < 6 ? 0.8f : 0.65f;
}

// Of two visible numbers exactly one gives way, as siblings never share an index. Otherwise both
// could push each other upwards.
bool DisplayDamage::GivesWayTo(const DisplayDamage& other) const {
  if (&other == this || other.canvasGroup->alpha <= 0) return false;
  // To those nearer to the viewer; over the same place to the older one.
  if (other.m_Pos.z != m_Pos.z) return other.m_Pos.z < m_Pos.z;
  return other.GetNode().SiblingIndex() < GetNode().SiblingIndex();
}

void DisplayDamage::StandClear() {
  constexpr float kTouch = 0.5f;
  const Vec2 place = GetNode().Position();
  const std::vector<DisplayDamage*> all = GetNode().Parent()->GetAllBelow<DisplayDamage>();
  const auto isInWay = [&](const DisplayDamage* other) {
    const Vec2 way = other->GetNode().Position() - place - Vec2{0, m_Lift};
    const Vec2 room = (m_Room + other->m_Room) / 2 - Vec2{kTouch, kTouch};
    return GivesWayTo(*other) && std::abs(way.x) < room.x && std::abs(way.y) < room.y;
  };
  // It never comes down again: what is read should stand still.
  const auto blocker = [&] { return std::ranges::find_if(all, isInWay); };
  for (auto other = blocker(); other != all.end(); other = blocker()) {
    // Sets it right on top of the blocker. With both 40 high, the other at 100 and this one at 90,
    // the lift is 100 + 40 - 90 = 50. The distance is then 40, beyond the 39.5 that counts as in
    // the way. Each pass raises the lift by more than kTouch, so the loop ends.
    m_Lift = (*other)->GetNode().Position().y + (m_Room.y + (*other)->m_Room.y) / 2 - place.y;
  }
  GetNode().SetPosition(place + Vec2{0, m_Lift});
}

}  // namespace Tessmoor::Rix::Battle::Direction
