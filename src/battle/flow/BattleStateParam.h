#pragma once
#include "base/NamedEnum.h"

namespace Tessmoor::Rix::Battle {

namespace BattleStateParam {
/// The states of a battle. BattleStates.h tells what they do.
NAMED_ENUM(EState, None = -1, StageInit, BattleStart, UnitAppear, DecideOrder, BattleSave, TurnStart, SelectPosCommand,
           SelectTarget, TacticsSituation, Withdraw, FightInit, FightStart, FightStartTalk, Fighting, FightEnd,
           DefeatEffect, WaitCommand, Judge, TurnEndEffect, TurnEndRevive, TurnEnd, NormalExit, ErrorExit, End, Next,
           Nr, Min = -1, Prev = -2, Max = 23)
}  // namespace BattleStateParam
using BattleStateParam::EState;

}  // namespace Tessmoor::Rix::Battle
