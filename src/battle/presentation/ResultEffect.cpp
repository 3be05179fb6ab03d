/*
 * Shows one banner and hides the other, with a sound for victory alone; the prompt is switched
 * separately, and neither banner call switches on the effect's own node.
 */
#include "battle/presentation/ResultEffect.h"

#include "app/TouchScreen.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

ResultEffect::ResultEffect() = default;

void ResultEffect::ShowWin() {
  m_Win->SetActive(true);
  m_Lose->SetActive(false);
  Start(SoundManager::Instance()->PlaySe("BattleCommon/BattleWin"));
}

void ResultEffect::ShowLose() {
  m_Win->SetActive(false);
  m_Lose->SetActive(true);
}

void ResultEffect::SetDispTouchScreen(bool disp) { m_TouchScreen->SetDisp(disp); }

}  // namespace Tessmoor::Rix::Battle
