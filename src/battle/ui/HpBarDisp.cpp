/*
 * Draws HP by giving several bars of one picture different widths and colours. Init has to come
 * first, since it picks the pictures and records the sizes that SetSize scales from. ReflectHpBar
 * moves from the values it showed last, m_CurrentHp and m_Hp, to the new ones. The estimate is
 * laid over that: it first sets the plain HP through QuitEstimateHp, then shows one extra bar.
 */
#include "battle/ui/HpBarDisp.h"

#include "base/Extensions.h"
#include "battle/model/BattleException.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr float kFadeInTime = 0.2f;
// How long the trail of a loss stands still before it shrinks. The delay given to ReflectHpBar
// doesn't change it; that one goes to a gain and to the text.
constexpr float kTrailDelay = 0.5f;

struct BarColor {
  Color playerMainColor, enemyMainColor, damageColor, healColor;
};

BarColor ColorsOf(HpBarDisp::ImgType imgType) {
  if (imgType == HpBarDisp::ImgType::UnitDetail) return {};  // its pictures have colours of their own
  return {{0, 1, 0, 1}, {1, 0.92156863f, 0.015686275f, 1}, {1, 0, 0, 1}, {0, 1, 1, 1}};
}

bool IsInstant(float duration) { return floatExtensions::MyEquals(duration, 0); }

}  // namespace

HpBarDisp::HpBarDisp() = default;

void HpBarDisp::Init(ImgType imgType, bool textVisible, bool bossFrameVisible) {
  m_ImgType = imgType;
  m_BossFrameVisible = bossFrameVisible;
  m_BarTopBaseSize = m_BarTop->Size();
  m_TextTopBaseSize = m_TextTop->Size();
  GetNode().SetSize({m_TextTopBaseSize.x, m_TextTopBaseSize.y + m_BarTopBaseSize.y});
  m_DamageEstimate->SetEnabled(false);
  m_HealEstimate->SetEnabled(false);
  m_TextTop->SetActive(textVisible);
  changeImg();
}

void HpBarDisp::changeImg() {
  // The type's number is the index of the child that holds its pictures, so the enum and the
  // children of ImageStore must keep the same order.
  const Node* store = m_ImageStore->ChildAt(int(m_ImgType));
  if (!store) {
    BattleException::Throw("imgType(={0}) < 0 || childNum(={1}) <= imgType", m_ImgType, m_ImageStore->ChildCount());
    return;
  }
  // Each image finds its picture by its own node name. One without a sprite is made transparent.
  for (Image* image : {&*m_BaseImg, &*m_FrameImg, &*m_BossFrameImg}) {
    image->SetSprite(store->Find<Image>(image->NodeName())->sprite);
    image->SetAlpha(image->HasSprite() ? 1 : 0);
  }
  for (Image* bar : {&*m_MainBar, &*m_DamageBar, &*m_DamageEstimate, &*m_HealBar, &*m_HealEstimate}) {
    bar->SetSprite(store->Find<Image>("Bar")->sprite);
  }
  const BarColor colors = ColorsOf(m_ImgType);
  m_DamageBar->color = m_DamageEstimate->color = colors.damageColor;
  m_HealBar->color = m_HealEstimate->color = colors.healColor;
}

void HpBarDisp::SetVisible(bool visible) {
  m_IsShown = visible;
  // A fade still running is ended first, or it would raise the alpha again after a hide.
  m_CanvasFade.Complete();
  if (visible) {
    m_CanvasFade = FadeTo(*m_AlphaGroup, 1, kFadeInTime);
  } else {
    m_AlphaGroup->alpha = 0;
  }
}

void HpBarDisp::SetSize(Vec2 size) {
  if (!m_TextTop->IsActiveSelf()) return m_BarTop->SetSize(size);
  // Text and bar share the height in the proportion of the template. With heights of 10 and 30
  // there, a height of 20 gives a factor of 0.5, so 5 and 15.
  const float factor = size.y / (m_TextTopBaseSize.y + m_BarTopBaseSize.y);
  m_TextTop->SetSize({size.x, factor * m_TextTopBaseSize.y});
  m_BarTop->SetSize({size.x, factor * m_BarTopBaseSize.y});
}

void HpBarDisp::SetBossFrameActive(bool active) {
  const bool isBoss = active && m_BossFrameVisible;
  m_BossFrameImg->SetActive(isBoss);
  m_FrameImg->SetActive(!isBoss);
}

void HpBarDisp::ReflectHpBar(UnitType unitType, int32_t currentHp, int32_t hp, float duration, float delay) {
  if (currentHp < 0) {
    BattleException::Throw("currentHp(={0}) < 0", currentHp);
  } else if (hp < 0) {
    BattleException::Throw("hp(={0}) < 0", hp);
  }
  const BarColor colors = ColorsOf(m_ImgType);
  m_MainBar->color = unitType == UnitType::Player ? colors.playerMainColor : colors.enemyMainColor;
  // A repeated call with the same values lets the running animation finish instead of cutting it
  // short.
  if (IsMoving() && currentHp == m_CurrentHp && hp == m_Hp) return;
  m_BarTween.Kill();
  m_TextTween.Kill();

  // When the maximum falls, the start is capped so that no bar gets wider than its frame. From 80
  // of 100 to 50 of 60, the loss starts at 60. The very first call starts at 0.
  const int32_t start = hp < m_Hp ? std::min(m_CurrentHp, hp) : m_CurrentHp;
  m_CurrentHp = currentHp;
  // Has to be set before the bars are sized, because WidthOf divides by it.
  m_Hp = hp;
  for (Image* bar : {&*m_MainBar, &*m_DamageBar, &*m_HealBar}) rectAnimation(*bar, start);
  if (start == currentHp) return reflectHpText(currentHp);

  // From 30 to 50 the heal bar jumps to 50 and the main bar grows after it. From 50 to 30 the main
  // bar jumps to 30 and the damage bar shrinks down to it.
  const bool isGain = start < currentHp;
  m_HealBar->SetEnabled(isGain);
  m_DamageBar->SetEnabled(!isGain);
  rectAnimation(isGain ? *m_HealBar : *m_MainBar, currentHp);
  m_BarTween = isGain ? rectAnimation(*m_MainBar, currentHp, duration, delay)
                      : rectAnimation(*m_DamageBar, currentHp, duration, kTrailDelay);
  m_TextTween = textAnimation(start, duration, delay);
}

void HpBarDisp::ReflectEstimateHp(UnitType unitType, int32_t currentHp, int32_t hp, int32_t estimateCurrentHp) {
  QuitEstimateHp(unitType, currentHp, hp);
  // The inner max keeps the upper bound from falling below the lower one, which std::clamp doesn't
  // allow.
  const int32_t estimate = std::clamp(estimateCurrentHp, 0, std::max(hp, 0));
  if (estimate < currentHp) {
    m_DamageEstimate->SetEnabled(true);
    rectAnimation(*m_DamageEstimate, currentHp - estimate);
    // With 70 of 100 HP and an estimate of 50, the bar is 20 HP wide and moved left by 30, so it
    // covers 50 to 70.
    m_DamageEstimate->GetNode().SetPosition({-WidthOf(hp - currentHp), 0});  // from the right end
  } else if (estimate > currentHp) {
    m_HealEstimate->SetEnabled(true);
    rectAnimation(*m_HealEstimate, estimate);
  }
}

void HpBarDisp::QuitEstimateHp(UnitType unitType, int32_t currentHp, int32_t hp) {
  ReflectHpBar(unitType, currentHp, hp, 0, kTrailDelay);
  m_DamageEstimate->SetEnabled(false);
  m_HealEstimate->SetEnabled(false);
}

float HpBarDisp::WidthOf(int32_t value) const {
  // A maximum of 0 gives an empty bar instead of a division by zero.
  return m_Hp == 0 ? 0 : m_BarTop->Size().x * (float(value) / float(m_Hp));
}

Tween HpBarDisp::rectAnimation(Image& bar, int32_t value, float duration, float delay) {
  const Vec2 size{WidthOf(value), 0};  // the anchors give the height
  if (!IsInstant(duration)) return SizeTo(bar, size, duration).SetDelay(delay);
  Place place = bar.GetNode().GetPlace();
  place.size = size;
  bar.GetNode().SetPlace(place);
  return {};
}

// Counts up or down to m_CurrentHp, so ReflectHpBar has to store the new values before it calls
// this. The maximum behind the slash is the new one from the first step on.
Tween HpBarDisp::textAnimation(int32_t start, float duration, float delay) {
  if (IsInstant(duration)) {
    reflectHpText(m_CurrentHp);
    return {};
  }
  return Animate(
             *this, [start](HpBarDisp&) { return start; }, &HpBarDisp::reflectHpText, m_CurrentHp, duration)
      .SetDelay(delay);
}

void HpBarDisp::reflectHpText(int32_t currentHp) {
  m_ValueTxt->SetText(
      Fill("<size={0}>{1}</size><size={2}>/{3}</size>", kCurrentHpFontSize, currentHp, kHpFontSize, m_Hp));
}

}  // namespace Tessmoor::Rix::Battle
