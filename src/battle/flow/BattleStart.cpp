// The opening banner, and the two short states between turns.
#include "battle/flow/BattleStates.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/presentation/BattleEffectManager.h"
#include "battle/presentation/BattleStartEffect.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

void BattleStart::StartDerived(Work&) {
  SetNextRoutine(BattleManager::Instance()->IsTutorial() ? ERoutine::PlayBgm : ERoutine::StartEffect);
  BattleUIStateManager::Instance()->ChangeUIState(BattleUIStateManager::State::Start);
}

struct BattleStart::StartEffect : RoutineBase {
  float m_BattleSpeed = 1;

  void StartDerived() override {
    BattleManager& battle = *BattleManager::Instance();
    m_BattleSpeed = battle.AllBattleSpeed();
    battle.ChangeAllBattleSpeed(1);
  }
  Task<> UpdateDerived() override {
    co_await While([] { return SoundManager::Instance()->IsPlayJingle(); });
    BattleEffectManager& effects = *BattleEffectManager::Instance();
    effects.battleTitleEffect().Hide();
    Battle::BattleStartEffect& banner = BattleUIManager::Instance()->battleStartEffect();
    banner.SetVisible(true);
    banner.Play();
    co_await SoundManager::Instance()->PlayBgm(BattleManager::Instance()->bgm);
    co_await Until([&banner] { return banner.IsFinish(); });
    banner.SetVisible(false);
  }
  void Next() override {
    BattleManager::Instance()->ChangeAllBattleSpeed(m_BattleSpeed);
    SetNextState(EState::UnitAppear);
  }
};

struct BattleStart::PlayBgm : RoutineBase {
  Task<> UpdateDerived() override { co_await SoundManager::Instance()->PlayBgm(BattleManager::Instance()->bgm); }
  void Next() override { SetNextState(EState::UnitAppear); }
};

BattleStart::BattleStart() { SetRoutines<StartEffect, PlayBgm>(); }

struct DecideOrder::SortOrder : RoutineBase {
  void StartDerived() override {
    BattleManager& battle = *BattleManager::Instance();
    battle.SortWaitList();
    battle.AddTotalWait(battle.GetActiveUnitWaitData().Value);
    battle.SubtractionWaitList();
    BattleUnitManager::Instance()->TurnDecreaseRecast(RixDef::Battle::kDecreaseRecast);
  }
  void Next() override { SetNextState(EState::BattleSave); }
};

DecideOrder::DecideOrder() { SetRoutines<SortOrder>(); }

struct BattleSave::Save : RoutineBase {
  void StartDerived() override {
    BattleManager& battle = *BattleManager::Instance();
    battle.RegisterEventLog();
    if (!battle.IsTutorial()) BattleEntityManager::Instance()->Save();
  }
  void Next() override { SetNextState(EState::TurnStart); }
};

BattleSave::BattleSave() { SetRoutines<Save>(); }

void BattleSave::FinishDerived(Work&) {
  const BattleManager& battle = *BattleManager::Instance();
  BattleUIManager::Instance()->ReflectItemInfo(battle.GetReceivedGil(), battle.GetReceivedMana(),
                                               battle.GetReceivedTreasureNum());
}

}  // namespace Tessmoor::Rix::Battle
