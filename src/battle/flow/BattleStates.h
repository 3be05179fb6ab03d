#pragma once
// The states of a battle, each with its routines in the order of their numbers. Those in which the acting unit's move,
// command and targets are chosen have headers of their own.
#include "app/BaseController.h"
#include "battle/flow/BattleStateManager.h"
#include "battle/model/BattleTypes.h"
#include "statemachine/StateBase.h"

namespace Tessmoor::Rix::Battle {

template <class TRoutine, class TWork = StateMachine::EmptyWork>
using BattleStateBase = StateMachine::StateBase<BattleStateManager, EState, TRoutine, TWork>;

/// For a battle that cannot go on: a dialog or a move to another screen ends it.
inline Task<> StandStill() {
  for (;;) co_await NextFrame();
}
/// The same after a call that has failed. An error that is merely closed leads home, where a battle that has begun is
/// offered again.
inline Task<> LeaveWithoutAnswer() {
  BaseController::LeaveWithoutAnswer();
  co_await StandStill();
}

// --- the beginning ---

ROUTINE_ENUM(StageInitRoutine, ManagerInit, LoadMasterData, CheckEntityData, LoadData, LoadStandAloneBattleData,
             BattleStartEffect, MapInit, SetBattleDataCommon, TutorialInit, LoadAsset, PlayBgm, SetBackground,
             SetEffect, SetUI, InitOrder, AutoPlayInit, BattleSpeedInit, FinishLoading, FinishState);

/// Fetches the battle or takes up an interrupted one, and loads what it shows.
class StageInit : public BattleStateBase<StageInitRoutine> {
 public:
  StageInit();

 private:
  struct ManagerInit;
  struct LoadMasterData;
  struct CheckEntityData;
  struct LoadData;
  struct LoadStandAloneBattleData;
  struct BattleStartEffect;
  struct MapInit;
  struct SetBattleDataCommon;
  struct TutorialInit;
  struct LoadAsset;
  struct PlayBgm;
  struct SetBackground;
  struct SetEffect;
  struct SetUI;
  struct InitOrder;
  struct AutoPlayInit;
  struct BattleSpeedInit;
  struct FinishLoading;
  struct FinishState;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::ManagerInit); }
};

ROUTINE_ENUM(BattleStartRoutine, StartEffect, PlayBgm);

/// Shows the opening banner and starts the music.
class BattleStart : public BattleStateBase<BattleStartRoutine> {
 public:
  BattleStart();

 private:
  struct StartEffect;
  struct PlayBgm;
  void StartDerived(Work&) override;
};

// --- before a turn ---

ROUTINE_ENUM(UnitAppearRoutine, SortieUnits, BattleStartSkillActive);
struct UnitAppearWork : StateMachine::WorkBase {
  bool IsFirst = true;  // the opening of the battle
};

/// Brings those who are due onto the field.
class UnitAppear : public BattleStateBase<UnitAppearRoutine, UnitAppearWork> {
 public:
  UnitAppear();

 private:
  struct SortieUnits;
  struct BattleStartSkillActive;
  void StartDerived(Work&) override;
};

ROUTINE_ENUM(DecideOrderRoutine, SortOrder);

/// Decides whose turn is next.
class DecideOrder : public BattleStateBase<DecideOrderRoutine> {
 public:
  DecideOrder();

 private:
  struct SortOrder;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::SortOrder); }
};

ROUTINE_ENUM(BattleSaveRoutine, Save);

/// Keeps the battle in case that the app is closed.
class BattleSave : public BattleStateBase<BattleSaveRoutine> {
 public:
  BattleSave();

 private:
  struct Save;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Save); }
  void FinishDerived(Work&) override;
};

// --- a turn ---

ROUTINE_ENUM(TurnStartRoutine, UpdateTurnStartData, UnitStateEffectStart, ActiveProcess, PlayVoice, OrderAnimation,
             HitEffect);

/// What happens to units when a turn begins.
class TurnStart : public BattleStateBase<TurnStartRoutine> {
 public:
  TurnStart();

 private:
  struct UpdateTurnStartData;
  struct UnitStateEffectStart;
  struct ActiveProcess;
  struct PlayVoice;
  struct OrderAnimation;
  struct HitEffect;
  void StartDerived(Work&) override;
};

ROUTINE_ENUM(WaitCommandRoutine, Process);

/// The unit does nothing, which is a command like the others.
class WaitCommand : public BattleStateBase<WaitCommandRoutine> {
 public:
  WaitCommand();

 private:
  struct Process;
  void StartDerived(Work&) override;
};

ROUTINE_ENUM(FightInitRoutine, Initialize, BeforeCommandActive, ActiveCommandSkill, AfterCommandActive,
             UpdateCommandSecretGauge, CommandReflect, CommandReflectActive, TurnEndActive, UpdateTurnEndSecretGauge,
             TurnEndReflect, TurnEndReflectActive, CountDropItem, Finitialize);

/// Computes the whole action and the end of the turn at once. What follows only shows it.
class FightInit : public BattleStateBase<FightInitRoutine> {
 public:
  FightInit();

 private:
  struct Initialize;
  struct BeforeCommandActive;
  struct ActiveCommandSkill;
  struct AfterCommandActive;
  struct UpdateCommandSecretGauge;
  struct CommandReflect;
  struct CommandReflectActive;
  struct TurnEndActive;
  struct UpdateTurnEndSecretGauge;
  struct TurnEndReflect;
  struct TurnEndReflectActive;
  struct CountDropItem;
  struct Finitialize;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Initialize); }
};

ROUTINE_ENUM(FightStartRoutine, FightBranch);

/// Begins to show the action.
class FightStart : public BattleStateBase<FightStartRoutine> {
 public:
  FightStart();

 private:
  struct FightBranch;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::FightBranch); }
};

ROUTINE_ENUM(FightStartTalkRoutine, Talk);

/// Plays the story that the stage has for the two who meet.
class FightStartTalk : public BattleStateBase<FightStartTalkRoutine> {
 public:
  FightStartTalk();

 private:
  struct Talk;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Talk); }
};

ROUTINE_ENUM(FightingRoutine, SetDirectData, BattleDirectBefore, BattleDirect);

/// Shows the action.
class Fighting : public BattleStateBase<FightingRoutine> {
 public:
  Fighting();

 private:
  struct SetDirectData;
  struct BattleDirectBefore;
  struct BattleDirect;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::SetDirectData); }
};

ROUTINE_ENUM(FightEndRoutine, Reflect);

/// The used skill has to recharge.
class FightEnd : public BattleStateBase<FightEndRoutine> {
 public:
  FightEnd();

 private:
  struct Reflect;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Reflect); }
  void FinishDerived(Work&) override;
};

ROUTINE_ENUM(TurnEndEffectRoutine, HitEffect);

/// Shows what the turn's end does to units.
class TurnEndEffect : public BattleStateBase<TurnEndEffectRoutine> {
 public:
  TurnEndEffect();

 private:
  struct HitEffect;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::HitEffect); }
};

ROUTINE_ENUM(DefeatEffectRoutine, DefeatProcess, DefeatDirect);
struct DefeatEffectWork : StateMachine::WorkBase {
  Units EscapeList, AllyDefeatList, EnemyDefeatList;
};

/// Shows who has left the field and what they leave behind.
class DefeatEffect : public BattleStateBase<DefeatEffectRoutine, DefeatEffectWork> {
 public:
  DefeatEffect();

 private:
  struct DefeatProcess;
  struct DefeatDirect;
  void StartDerived(Work& work) override;
};

ROUTINE_ENUM(TurnEndReviveRoutine, Revive, HitEffect);

/// Those who were revived rise.
class TurnEndRevive : public BattleStateBase<TurnEndReviveRoutine> {
 public:
  TurnEndRevive();

 private:
  struct Revive;
  struct HitEffect;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Revive); }
};

ROUTINE_ENUM(TurnEndRoutine, Process);

/// The field looks as it did before the turn.
class TurnEnd : public BattleStateBase<TurnEndRoutine> {
 public:
  TurnEnd();

 private:
  struct Process;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Process); }
};

// --- the end ---

ROUTINE_ENUM(WithdrawRoutine, Process);

/// The player gives up.
class Withdraw : public BattleStateBase<WithdrawRoutine> {
 public:
  Withdraw();

 private:
  struct Process;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Process); }
};

ROUTINE_ENUM(JudgeRoutine, Win, Lose, NextTurn, SendResult);

/// Goes on with the next turn, or ends the battle and tells the server.
class Judge : public BattleStateBase<JudgeRoutine> {
 public:
  Judge();

 private:
  struct Win;
  struct Lose;
  struct NextTurn;
  struct SendResult;
  void StartDerived(Work&) override;
};

ROUTINE_ENUM(NormalExitRoutine, Idling);

/// Leaves for the screen that fits the outcome.
class NormalExit : public BattleStateBase<NormalExitRoutine> {
 public:
  NormalExit();

 private:
  struct Idling;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Idling); }
};

ROUTINE_ENUM(ErrorExitRoutine, Exit);

/// After an error the dialog leads away, and the battle stands still.
class ErrorExit : public BattleStateBase<ErrorExitRoutine> {
 public:
  ErrorExit();

 private:
  struct Exit;
  void StartDerived(Work&) override { SetNextRoutine(ERoutine::Exit); }
};

}  // namespace Tessmoor::Rix::Battle
