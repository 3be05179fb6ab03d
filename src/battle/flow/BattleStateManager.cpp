/*
 * Registers the battle's states with the state machine and, on updates, moves the background along
 * with the battle camera. Which state follows which is decided by the states themselves through
 * SetNextState.
 */
#include "battle/flow/BattleStateManager.h"

#include "battle/flow/BattleStates.h"
#include "battle/flow/SelectPosCommand.h"
#include "battle/flow/SelectTarget.h"
#include "battle/flow/TacticsSituation.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"

namespace Tessmoor::Rix::Battle {

BattleStateManager::BattleStateManager() {
  SetStates<StageInit, BattleStart, UnitAppear, DecideOrder, BattleSave, TurnStart, SelectPosCommand, SelectTarget,
            TacticsSituation, Withdraw, FightInit, FightStart, FightStartTalk, Fighting, FightEnd, DefeatEffect,
            WaitCommand, Judge, TurnEndEffect, TurnEndRevive, TurnEnd, NormalExit, ErrorExit>();
}

void BattleStateManager::UpdateDerived() {
  // Until the camera has been initialised there is no position to follow, so the background is
  // left alone.
  if (BattleCameraManager::Instance()->IsInit()) BattleImageManager::Instance()->MoveBackgroundByBattleCamera();
}

}  // namespace Tessmoor::Rix::Battle
