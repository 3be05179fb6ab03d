#pragma once
// A battle of the sample data that waits for the player's first command.
#include "Game.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "engine/drive/Driver.h"

namespace Tessmoor::Rix::Battle {

class BattleUiTest : public GameTest {
 protected:
  using State = BattleUIStateManager::State;

  BattleUiTest() {
    Start();
    Enter();
  }
  void Enter() {
    Words().Do("battle 10010102");
    WaitCommand();
  }
  void WaitCommand() {
    WaitFor(
        "the player's turn",
        [] { return BattleStateManager::Instance()->NowState() == EState::SelectPosCommand && battle().IsHumanTurn(); },
        90);
    Wait(0.5);
  }

  static BattleManager& battle() { return *BattleManager::Instance(); }
  static BattleUIManager& ui() { return *BattleUIManager::Instance(); }
  static BattleUnit& Active() { return *battle().ActiveUnit(); }
  static void Show(State state) { BattleUIStateManager::Instance()->ChangeUIState(state); }
  static float TimeScale() { return World::Get().TimeScale(); }
};

}  // namespace Tessmoor::Rix::Battle
