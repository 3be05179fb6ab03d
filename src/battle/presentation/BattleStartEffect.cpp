/*
 * Switches the banner's animated child on, waits for its end, raises m_IsFinish and switches the
 * child off again.
 */
#include "battle/presentation/BattleStartEffect.h"

#include "engine/anim/Animator.h"

namespace Tessmoor::Rix::Battle {

BattleStartEffect::BattleStartEffect() = default;

Task<> BattleStartEffect::playLocal() {
  m_IsFinish = false;
  m_StartEffect->SetActive(true);
  co_await WaitForEnd(m_StartEffect.Get());
  m_IsFinish = true;
  m_StartEffect->SetActive(false);
}

}  // namespace Tessmoor::Rix::Battle
