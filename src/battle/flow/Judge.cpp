/*
 * Decides whether the battle is over and either closes it or passes on to the next turn.
 * StartDerived picks the first routine: Win and Lose show their banner and both lead to
 * SendResult, which reports the outcome, waits for a tap and leaves for NormalExit, while NextTurn
 * updates the wait data and goes to UnitAppear. The outcome is stored in the battle manager first,
 * as the later routines rely on it.
 */
#include "app/TouchManager.h"
#include "app/Waiting.h"
#include "battle/flow/BattleNetworkManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/BattleStoryManager.h"
#include "battle/flow/Managers.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::BattleType;

// The order of the tests is their precedence: a withdrawal is a loss even if the win condition
// holds, and a turn that fulfils both win and loss is won.
void Judge::StartDerived(Work&) {
  using Result = BattleManager::Result;
  BattleManager& battle = TheBattle();
  const auto end = [&](Result result, ERoutine routine) {
    battle.battleResult = result;
    SetNextRoutine(routine);
  };
  if (battle.IsFulfillWithdraw()) {
    end(Result::Lose, ERoutine::Lose);
  } else if (battle.IsFulfillWin()) {
    end(Result::Win, ERoutine::Win);
  } else if (battle.IsFulfillLose()) {
    end(Result::Lose, ERoutine::Lose);
  } else {
    SetNextRoutine(ERoutine::NextTurn);
  }
}

struct Judge::Win : RoutineBase {
  void StartDerived() override { TheUI().ShowResultPopup(BattleManager::Result::Win); }
  void Next() override { SetNextRoutine(ERoutine::SendResult); }
};

struct Judge::Lose : RoutineBase {
  void StartDerived() override {
    TheUI().ShowResultPopup(BattleManager::Result::Lose);
    StartCoroutine(TheAnimations().CameraDefault(0.1f, 120));
  }
  void Next() override { SetNextRoutine(ERoutine::SendResult); }
};

struct Judge::NextTurn : RoutineBase {
  void StartDerived() override {
    BattleManager& battle = TheBattle();
    ChangeUIState(UIState::BattleEnd);
    // A unit with a reattack set gets no new wait entry, but the removal below runs either way.
    if (!battle.reattackData().IsSet()) battle.AddWaitForActiveUnit();
    battle.RemoveWaitData();
  }
  void Next() override { SetNextState(EState::UnitAppear); }
};

struct Judge::SendResult : RoutineBase {
  static constexpr float kWaitTime = 1.5f;  // the banner is seen for at least as long

  Task<> UpdateDerived() override {
    // Taken before the sending, whose time therefore counts: after 0.6 seconds of sending 0.9
    // remain, after 2 seconds none.
    const double start = World::Get().GetClock().time;
    World::Get().SetTimeScale(1);
    if (!TheBattle().IsTutorial()) {
      Overlay overlay = co_await Overlay::Show();
      // The overlay stays up until the case of no answer has been dealt with too.
      if (!co_await Send()) co_await LeaveWithoutAnswer();
      co_await overlay.Hide();
    }
    co_await Until([start] { return World::Get().GetClock().time - start >= kWaitTime; });
    TheUI().SetDispResultTouchScreen(true);
    co_await Until([] { return TouchManager::Instance()->IsClicked(); });
    StartCoroutine(SoundManager::Instance()->PlaySe("Decision"));
  }
  void Next() override { SetNextState(EState::NormalExit); }

 private:
  // Any battle type other than Normal is sent as a war result, with the same data.
  static Task<bool> Send() {
    const BattleManager& battle = TheBattle();
    const ResultSendData data{battle.GetBattleId(), battle.IsWinResult(), battle.ShapeResultLog(),
                              TheUnits().GetDeadIds(UnitType::Enemy),
                              BattleStoryManager::Instance()->GetAlreadyReadStoryId()};
    return battle.battleType == BattleType::Normal ? BattleNetworkManager::BattleResult::WWW({data})
                                                   : BattleNetworkManager::WarResult::WWW({data});
  }
};

Judge::Judge() { SetRoutines<Win, Lose, NextTurn, SendResult>(); }

}  // namespace Tessmoor::Rix::Battle
