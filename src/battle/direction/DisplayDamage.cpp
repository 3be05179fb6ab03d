#include "battle/direction/DisplayDamage.h"

#include "engine/view/Space.h"

namespace Tessmoor::Rix::Battle::Direction {
namespace {

using RixDef::Battle::NumEffect;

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
  if (countLeft < 2) return amountLeft;
  const int32_t share = weightLeft == 0 ? 0 : int32_t(float(weight) / float(weightLeft) * float(amountLeft));
  return share == amountLeft ? share - 1 : share;
}

Task<> DisplayDamage::ShowNumEffect(Vec3 pos, NumEffect numEffectKind, int32_t damage, float time, bool isTotal) {
  GetNode().SetLast();
  GetNode().SetScale(defalutScale);
  m_Pos = pos;
  m_Rise = 0;
  text->below = totalLabel->below = ColorOf(numEffectKind);
  totalLabel->SetEnabled(isTotal);
  text->SetText(std::to_string(damage));
  canvasGroup->alpha = 0;
  co_await NextFrame();
  co_await GetSequence(time, isTotal);
}

Sequence DisplayDamage::GetSequence(float intervelTime, bool isTotal) {
  Sequence steps;
  steps.Append(FadeTo(*canvasGroup, 1, 0.08)).Join(ScaleTo(*this, popScale, 0.08)).Join(RiseTo(20, 0.08f));
  steps.Append(ScaleTo(*this, isTotal ? defalutTotalScale : defalutScale, 0.12)).Join(RiseTo(18, 0.12f));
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
}

}  // namespace Tessmoor::Rix::Battle::Direction
