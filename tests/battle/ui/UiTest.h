/*
 * Starts the game and brings it to the first command of a battle, so that tests of the battle's UI
 * can begin there; Enter() can be called again once a battle has been left.
 */
#pragma once
// A battle of the sample data that waits for the player's first command.
#include "Game.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "tests/battle/flow/BattleHand.h"

namespace Tessmoor::Rix::Battle {

class BattleUiTest : public GameTest {
 protected:
  using State = BattleUIStateManager::State;

  BattleUiTest() {
    Start();
    Enter();
  }
  void Enter() {
    hand.Enter(10010102);
    hand.WaitTurn();
  }

  static BattleManager& battle() { return *BattleManager::Instance(); }
  static BattleUIManager& ui() { return *BattleUIManager::Instance(); }
  static BattleUnit& Active() { return *battle().ActiveUnit(); }
  static void Show(State state) { BattleUIStateManager::Instance()->ChangeUIState(state); }
  static float TimeScale() { return World::Get().TimeScale(); }

  // Built before the constructor's body runs, which already needs it in Enter().
  BattleHand hand{*this};
};

}  // namespace Tessmoor::Rix::Battle
