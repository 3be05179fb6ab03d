// The opening banner, and the two short states between turns.
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/presentation/BattleEffectManager.h"
#include "battle/presentation/BattleStartEffect.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

void BattleStart::StartDerived(Work&) {
  // A tutorial skips the banner and only starts the music. Both routines lead to UnitAppear.
  SetNextRoutine(TheBattle().IsTutorial() ? ERoutine::PlayBgm : ERoutine::StartEffect);
  ChangeUIState(UIState::Start);
}

struct BattleStart::StartEffect : RoutineBase {
  float m_BattleSpeed = 1;

  void StartDerived() override {
    BattleManager& battle = TheBattle();
    // Read before the speed is set to 1, because Next puts it back: a battle at speed 2 shows its
    // banner at 1 and goes on at 2.
    m_BattleSpeed = battle.AllBattleSpeed();
    battle.ChangeAllBattleSpeed(1);
  }
  Task<> UpdateDerived() override {
    // Lets a jingle that is still playing end before the banner and the music begin.
    co_await While([] { return SoundManager::Instance()->IsPlayJingle(); });
    BattleEffectManager& effects = *BattleEffectManager::Instance();
    effects.battleTitleEffect().Hide();
    Battle::BattleStartEffect& banner = TheUI().battleStartEffect();
    banner.SetVisible(true);
    banner.Play();
    // The banner is already running while this is awaited, so it may have finished by the time the
    // wait below first looks.
    co_await SoundManager::Instance()->PlayBgm(TheBattle().bgm);
    co_await Until([&banner] { return banner.IsFinish(); });
    banner.SetVisible(false);
  }
  void Next() override {
    TheBattle().ChangeAllBattleSpeed(m_BattleSpeed);
    SetNextState(EState::UnitAppear);
  }
};

struct BattleStart::PlayBgm : RoutineBase {
  Task<> UpdateDerived() override { co_await SoundManager::Instance()->PlayBgm(TheBattle().bgm); }
  void Next() override { SetNextState(EState::UnitAppear); }
};

BattleStart::BattleStart() { SetRoutines<StartEffect, PlayBgm>(); }

// Runs before BattleSave, and a resumed battle enters at BattleSave. The waits and recasts of a
// saved turn are therefore not counted down a second time on resuming.
struct DecideOrder::SortOrder : RoutineBase {
  void StartDerived() override {
    BattleManager& battle = TheBattle();
    battle.SortWaitList();
    // Sits between the sorting and the subtraction on purpose: the active unit is read from the
    // sorted list, and its wait goes on the total before the list is reduced.
    battle.AddTotalWait(battle.GetActiveUnitWaitData().Value);
    battle.SubtractionWaitList();
    TheUnits().TurnDecreaseRecast(RixDef::Battle::kDecreaseRecast);
  }
  void Next() override { SetNextState(EState::BattleSave); }
};

DecideOrder::DecideOrder() { SetRoutines<SortOrder>(); }

struct BattleSave::Save : RoutineBase {
  void StartDerived() override {
    BattleManager& battle = TheBattle();
    battle.RegisterEventLog();
    // The event log is registered in a tutorial too, but a tutorial isn't saved, so it can't be
    // resumed from here.
    if (!battle.IsTutorial()) BattleEntityManager::Instance()->Save();
  }
  void Next() override { SetNextState(EState::TurnStart); }
};

BattleSave::BattleSave() { SetRoutines<Save>(); }

// Brings the shown gil, mana and treasure count in line with the battle. As a resumed battle also
// passes through this state, its display is filled in here too.
void BattleSave::FinishDerived(Work&) {
  const BattleManager& battle = TheBattle();
  TheUI().ReflectItemInfo(battle.GetReceivedGil(), battle.GetReceivedMana(), battle.GetReceivedTreasureNum());
}

}  // namespace Tessmoor::Rix::Battle
