#include "battle/direction/BattleDirectManager.h"

#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleException.h"

namespace Tessmoor::Rix::Battle::Direction {

void BattleDirectManager::PrepareHitAnimationScenario(ScenarioTiming timing) {
  for (const ScenarioPtr& scenario : BattleAnimationManager::Instance()->GetScenarioAll()) {
    if (scenario->timing() != timing) continue;
    if (scenario->reserveStatus() != AnimationScenario::ReserveStatus::Confirmed) {
      BattleException::Throw("scenario.reserveStatus != AnimationScenario.ReserveStatus.Confirmed (effectKind:{0})",
                             scenario->hitEffectKind());
    }
    // The skill itself and the HP bars are shown by others.
    const bool* isHit = RixDef::Battle::kIsHitEffectKindTable.Find(scenario->hitEffectKind());
    if (isHit && *isHit) m_HitDirectionList.push_back(scenario);
  }
}

void BattleDirectManager::DirectInit() {
  ActiveList.clear();
  TargetList.clear();
}

void BattleDirectManager::ResetDirectFunc() {
  m_PreDirectStart = m_PreReset = m_DamageHealBefore = m_DamageHeal = m_DirectFinish = {};
}

Task<> BattleDirectManager::BattleDirectStart() {
  co_await std::exchange(m_PreDirectStart, {});
  co_await std::exchange(m_PreReset, {});
  if (!DirectSkip) {
    co_await std::exchange(m_DamageHealBefore, {});
    co_await std::exchange(m_DamageHeal, {});
  }
  co_await std::exchange(m_DirectFinish, {});
}

}  // namespace Tessmoor::Rix::Battle::Direction
