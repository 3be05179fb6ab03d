// The ways out of a battle, and the two commands that are no skill.
#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"
#include "battle/model/BattleException.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "battle/presentation/UnitEffect.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::BattleType;

void WaitCommand::StartDerived(Work&) {
  SetNextRoutine(ERoutine::Process);
  ChangeUIState(UIState::Wait);
  TheField().ResetMapchip(false);
}

struct WaitCommand::Process : RoutineBase {
  // Waiting passes through FightInit like any other command, so the turn still runs on to Judge.
  void Next() override { SetNextState(EState::FightInit); }
};

WaitCommand::WaitCommand() { SetRoutines<Process>(); }

struct Withdraw::Process : RoutineBase {
  void StartDerived() override {
    // Set at the start of the routine, so the result is in place before Next leads to Judge.
    TheBattle().battleResult = BattleManager::Result::Withdraw;
    TheField().ResetMapchip(false);
  }
  /// Somebody's last words may just have had the field to themselves.
  Task<> UpdateDerived() override {
    constexpr float kTime = 0.1f;
    UnitEffect::Instance()->DefeatLoop(nullptr);
    // The effects' change and the camera's return are given the same time, but only the camera is
    // awaited.
    TheAnimations().AllUnitEffectAlpha(1, kTime);
    co_await TheAnimations().CameraDefault(kTime, BattleImageManager::Instance()->m_BgTopDefaultPos.y);
  }
  void Next() override { SetNextState(EState::Judge); }
};

Withdraw::Withdraw() { SetRoutines<Process>(); }

struct NormalExit::Idling : RoutineBase {
  static constexpr int kMaxFrames = 1000;  // far more than a move to another screen takes

  void StartDerived() override {
    const BattleManager& battle = TheBattle();
    SCENE next = SCENE::None;
    // A result that is neither a win nor a loss is an error. A won Normal battle leads to
    // BattleResult, a War battle to WarResult whether won or lost, and a lost Normal battle keeps
    // None and opens the popup.
    if (battle.IsWinResult()) {
      next = AfterVictory(battle.battleType);
    } else if (!battle.IsLoseResult()) {
      BattleException::Throw("unknown battle result(={0})", battle.battleResult);
    } else if (battle.battleType == BattleType::Normal) {
      TheUI().SetDispResultTouchScreen(false);
      TheUI().ShowLoseTransitionPopup();
    } else if (battle.battleType == BattleType::War) {
      next = SCENE::WarResult;
    } else {
      BattleException::Throw("Tutorial Battle is lose...");
    }
    // None means that something else leads on: the popup after a lost Normal battle, the script
    // after a won tutorial.
    if (next == SCENE::None) return;
    ReplaceScene(Name(next));
  }
  Task<> UpdateDerived() override {
    const BattleManager& battle = TheBattle();
    // The popup may wait for the player as long as it likes, and so may the tutorial's script, so
    // these cases stand still before the frame limit below begins to count.
    if (battle.IsTutorial() || battle.IsLoseResult()) co_await StandStill();
    // Counts from 0 to 1000 inclusive, so 1001 frames pass before the exception, about 17 seconds
    // at 60 frames per second.
    for (int counter = 0; counter <= kMaxFrames; ++counter) co_await NextFrame();
    throw std::runtime_error("Not transition next scene");
  }

 private:
  static SCENE AfterVictory(BattleType battleType) {
    switch (battleType) {
      case BattleType::Normal:
        return SCENE::BattleResult;
      case BattleType::War:
        return SCENE::WarResult;
      case BattleType::Tutorial:
        BattleResourceManager::Instance()->ClearTutorialDirection();
        return SCENE::None;  // its own script leads on
      default:
        return SCENE::Home;
    }
  }
};

NormalExit::NormalExit() { SetRoutines<Idling>(); }

struct ErrorExit::Exit : RoutineBase {
  Task<> UpdateDerived() override {
    // Puts time back to normal speed before the battle stops here; this routine names no next
    // state that could do it later.
    World::Get().SetTimeScale(1);
    co_await StandStill();
  }
};

ErrorExit::ErrorExit() { SetRoutines<Exit>(); }

}  // namespace Tessmoor::Rix::Battle
