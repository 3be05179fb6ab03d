// The three states that close a turn.
#include "battle/direction/BattleDirectManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"

namespace Tessmoor::Rix::Battle {
namespace {

// Clears the player of the previous direction, then gathers the hits recorded for the given
// timing. It must run before ShowHits, which asks how many there are.
void PrepareHits(ScenarioTiming timing) {
  auto& player = *Direction::BattleDirectManager::Instance();
  player.SingleDirectInit();
  player.PrepareHitAnimationScenario(timing);
}

/// The results that were recorded for this point of the turn, then what they did to the HP.
Task<> ShowHits(BattleAnimationManager::ScenarioPtr hp) {
  auto& player = *Direction::BattleDirectManager::Instance();
  // Without hits nothing is played, and the HP bars are left alone too, even if there is an HP
  // scenario.
  if (player.GetHitDirectionNum() < 1) co_return;
  if (TheBattle().selectedCommandSkillKind() != RixDef::Skill::Kind::None) co_await Seconds(0.1);
  co_await player.HitDirectionStart(false);
  // The hits may come without an HP scenario; then they are shown and the bars stay as they are.
  if (!hp) co_return;
  BattleUIManager& ui = TheUI();
  ui.PlayHpBar(hp->activeUnitInfo());
  for (const auto& target : hp->GetTargetUnitAll()) ui.PlayHpBar(*target);
  co_await Seconds(0.1);
}

}  // namespace

struct TurnEndEffect::HitEffect : RoutineBase {
  void StartDerived() override { PrepareHits(ScenarioTiming::TurnEnd); }
  // The scenario is fetched when the update begins, after StartDerived has prepared the hits.
  Task<> UpdateDerived() override { return ShowHits(TheAnimations().GetTurnEndHpScenario()); }
  void Next() override { SetNextState(EState::DefeatEffect); }
};

TurnEndEffect::TurnEndEffect() { SetRoutines<HitEffect>(); }

// Brings the listed units back to life and makes them visible before HitEffect plays, so that the
// effects of their return have living units to show.
struct TurnEndRevive::Revive : RoutineBase {
  void StartDerived() override {
    BattleUnitManager& units = TheUnits();
    for (const ReviveData& data : units.GetReviveAllData()) {
      BattleUnit* unit = units.GetUnit(data.uniqueTag);
      unit->SetUnitState(UnitState::Alive);
      unit->IsDisp = true;
    }
    // The list is emptied once it has been worked through, or the same units would be revived
    // again the next time this state runs.
    units.ClearReviveData();
  }
  void Next() override { SetNextRoutine(ERoutine::HitEffect); }
};

struct TurnEndRevive::HitEffect : RoutineBase {
  void StartDerived() override { PrepareHits(ScenarioTiming::TurnEndRevive); }
  Task<> UpdateDerived() override { return ShowHits(TheAnimations().GetTurnEndReviveHpScenario()); }
  void Next() override { SetNextState(EState::TurnEnd); }
};

TurnEndRevive::TurnEndRevive() { SetRoutines<Revive, HitEffect>(); }

// Returns the picture to normal for the next turn: tint, opacity, HP bars and the cells of the
// field. The fades are given 0.3 seconds, but nothing here waits for them before Judge.
struct TurnEnd::Process : RoutineBase {
  void StartDerived() override {
    constexpr float kTime = 0.3f;
    TheAnimations().AllUnitEffectWhite(kTime);
    TheAnimations().AllUnitEffectAlpha(1, kTime);
    TheUI().SetAllVisibleHpBar(true);
    TheField().ResetMapchip(false);
  }
  void Next() override { SetNextState(EState::Judge); }
};

TurnEnd::TurnEnd() { SetRoutines<Process>(); }

}  // namespace Tessmoor::Rix::Battle
