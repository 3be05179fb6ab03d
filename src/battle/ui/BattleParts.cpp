/*
 * Draws a unit's HP bar and fades the balloon that explains a state. Each keeps one tween and
 * kills it before a new value is set, so that an old run can't overwrite it.
 */
#include "battle/ui/BattleParts.h"

#include "base/Text.h"
#include "engine/Resources.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix::Battle {

void HpBarDisp::Init(ImgType, bool textVisible, bool bossFrameVisible) {
  m_BossFrameVisible = bossFrameVisible;
  m_TextTop->SetActive(textVisible);
  SetBossFrameActive(false);
}

void HpBarDisp::SetBossFrameActive(bool active) {
  m_BossFrame->SetActive(active && m_BossFrameVisible);
  // The plain frame stands in whenever the boss frame is off, so one of the two is on after this.
  m_Frame->SetActive(!m_BossFrame->IsActiveSelf());
}

void HpBarDisp::ReflectHpBar(UnitType unitType, int currentHp, int hp, float duration, float delay) {
  m_Main->SetSprite(Resources::FindSprite(unitType == UnitType::Enemy ? "Sprites/Common/Frame/fill_red"
                                                                      : "Sprites/Common/Frame/fill_blue"));
  m_Value->SetText(Fill("{0}/{1}", currentHp, hp));
  // 30 of 120 HP fills 0.25; a maximum of 0 gives an empty bar instead of a division by zero.
  const float rate = hp > 0 ? Clamp01(static_cast<float>(currentHp) / static_cast<float>(hp)) : 0;
  m_Tween.Kill();
  if (duration <= 0) {
    m_Main->SetFill(rate);
  } else {
    m_Tween = FillTo(*m_Main, rate, duration).SetDelay(delay);
  }
}

void UnitStatusIconBalloon::Reflect(const std::string& name, const std::string& description) {
  m_Name->SetText(name);
  m_Description->SetText(description);
}

void UnitStatusIconBalloon::HideImmediately() {
  m_Tween.Kill();
  m_IsShow = false;
  m_CanvasGroup->alpha = 0;
}

void UnitStatusIconBalloon::Fade(float alpha) {
  m_Tween.Kill();
  // Set at once, so IsShow() answers for where the fade is going, not for the alpha seen now.
  m_IsShow = alpha > 0;
  m_Tween = FadeTo(*m_CanvasGroup, alpha, 0.2f);
}

}  // namespace Tessmoor::Rix::Battle
