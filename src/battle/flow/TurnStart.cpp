/*
 * Opens a unit's turn: it updates the turn data, fires the effects due at the start, announces the
 * unit and then plays the hits that came of it. The routines run in one fixed line and work on the
 * acting unit, which BattleTurn and the managers share with them. Voice and order animation are
 * only started, so they may still run while the hits are shown. Control then passes to
 * SelectPosCommand.
 */
#include "battle/ai/BattleNpcManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"
#include "battle/model/BattleTurn.h"
#include "battle/model/IBattleView.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

using Direction::BattleDirectManager;

void TurnStart::StartDerived(Work&) {
  // Goes first, since the line for the NPC manager below already asks for the acting unit of the
  // new turn.
  BattleTurn::Start();
  SetNextRoutine(ERoutine::UpdateTurnStartData);
  BattleNpcManager::Instance()->TurnStartInit(ActingUnit().UniqueTag());
  TheUI().CommonUI().SetEnableDAlwaysDispBtn(true);
}

struct TurnStart::UpdateTurnStartData : RoutineBase {
  void StartDerived() override { BattleTurn::CountActiveUnit(); }
  void Next() override { SetNextRoutine(ERoutine::UnitStateEffectStart); }
};

struct TurnStart::UnitStateEffectStart : RoutineBase {
  void StartDerived() override { TheUnits().ReflectUnitStateMotion(); }
  void Next() override { SetNextRoutine(ERoutine::ActiveProcess); }
};

struct TurnStart::ActiveProcess : RoutineBase {
  void StartDerived() override {
    // The player is cleared before the start effects fire. HitEffect later prepares its scenario
    // without clearing again, unlike the states at the end of a turn.
    BattleDirectManager::Instance()->SingleDirectInit();
    BattleTurn::FireStart();
    TheField().ReflectMapEffectDisp();
    // The effects may have touched more than the acting unit, so the icons of the living units are
    // all refreshed.
    for (BattleUnit* unit : TheUnits().GetAliveAllUnits()) IBattleView::Now().ReflectStatusIcon(*unit);
  }
  void Next() override { SetNextRoutine(ERoutine::PlayVoice); }
};

struct TurnStart::PlayVoice : RoutineBase {
  void StartDerived() override {
    const BattleUnit& active = ActingUnit();
    // There is no voice in the tutorial, for common enemies, or for a unit under an event of the
    // kind tested here.
    if (TheBattle().IsTutorial() || active.isCommonEnemy() ||
        active.ExistsEventOr(UnitEventParam::kNotDisableActDebuff)) {
      return;
    }
    StartCoroutine(SoundManager::Instance()->PlayVoice(active.mCharaId, RixDef::Voice::VoiceList::ActStart1, false));
  }
  void Next() override { SetNextRoutine(ERoutine::OrderAnimation); }
};

struct TurnStart::OrderAnimation : RoutineBase {
  void StartDerived() override {
    BattleUnit& active = ActingUnit();
    BattleUIManager& ui = TheUI();
    ui.ReflectSecretGauge();
    // The buttons are filled from the acting unit before the UI state changes, so that they don't
    // show the previous unit's data.
    for (auto kind : RixDef::Skill::kSelectableSkillTable) ui.CommandUI().SetBtnData(active, kind);
    ChangeUIState(active.unitType == UnitType::Player ? UIState::TurnStart : UIState::TurnStartEnemy);
    StartCoroutine(ui.OrderAnimation(active));
  }
  void Next() override { SetNextRoutine(ERoutine::HitEffect); }
};

struct TurnStart::HitEffect : RoutineBase {
  void StartDerived() override {
    BattleDirectManager::Instance()->PrepareHitAnimationScenario(ScenarioTiming::TurnStart);
  }
  // This one is awaited, so the player cannot choose a position or command before the hits have
  // been shown.
  Task<> UpdateDerived() override { co_await BattleDirectManager::Instance()->HitDirectionStart(true); }
  void Next() override { SetNextState(EState::SelectPosCommand); }
};

TurnStart::TurnStart() {
  SetRoutines<UpdateTurnStartData, UnitStateEffectStart, ActiveProcess, PlayVoice, OrderAnimation, HitEffect>();
}

}  // namespace Tessmoor::Rix::Battle
