#include "battle/ui/BattleUIManager.h"

#include "battle/flow/BattleStateManager.h"
#include "battle/model/BattleUnitManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Battle {

using AutoPlayKind = RixDef::Battle::AutoPlayKind;

void BattleUIManager::ChangeBattleSpeed(int32_t speed) {
  constexpr std::array kFactors = {1.0f, 1.75f, 2.5f};
  if (speed >= 1 && speed <= std::ssize(kFactors)) {
    BattleManager::Instance()->ChangeAllBattleSpeed(kFactors[size_t(speed - 1)]);
  }
}

void BattleUIManager::OnSpeedUpBtn() {
  m_NowSpeed = m_NowSpeed == 1 ? 2 : 1;
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_BATTLE_SPEED, m_NowSpeed);
  ChangeBattleSpeed(m_NowSpeed);
}

void BattleUIManager::OnAutoBtn() {
  Stop(m_AutoPlayDelay);
  m_AutoPlayDelay = {};
  BattleManager& battle = *BattleManager::Instance();
  battle.ReflectClickedBtnAutoPlay();
  if (battle.autoPlayKind() == AutoPlayKind::OnMargin) m_AutoPlayDelay = Start(StartAutoPlay());
}

Task<> BattleUIManager::StartAutoPlay() {
  co_await Seconds(kAutoOnMarginDelay);
  BattleManager::Instance()->ForceReflectAutoPlay(AutoPlayKind::On);
}

void BattleUIManager::OnMenuWithdrawBtn() { BattleStateManager::Instance()->ForceState(EState::Withdraw); }

void BattleUIManager::PlayHpBar(const Direction::UnitData& data) {
  const BattleUnit& unit = *BattleUnitManager::Instance()->GetUnit(data.uniqueTag);
  SetVisibleHpBar(unit, true);
  ReflectHpBarAnime(unit, data.beforeHp.current, data.beforeHp.max, 0);
  ReflectHpBarAnime(unit, data.afterHp.current, data.afterHp.max, RixDef::BattleUI::kHpBarAnime);
}

}  // namespace Tessmoor::Rix::Battle
