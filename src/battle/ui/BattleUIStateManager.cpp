#include "battle/ui/BattleUIStateManager.h"

#include "battle/model/BattleManager.h"

namespace Tessmoor::Rix::Battle {

void BattleUIStateManager::ChangeUIState(State state) {
  m_NowState = state;
  if (state == State::TurnStart || state == State::TurnStartEnemy) BattleManager::Instance()->ReflectReserveAutoPlay();
}

}  // namespace Tessmoor::Rix::Battle
