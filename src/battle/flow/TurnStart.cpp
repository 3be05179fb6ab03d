#include "battle/ai/BattleNpcManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/flow/Managers.h"
#include "battle/model/IBattleView.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

using Direction::BattleDirectManager;

void TurnStart::StartDerived(Work&) {
  BattleManager& battle = TheBattle();
  battle.TurnCountUp();
  SetNextRoutine(ERoutine::UpdateTurnStartData);
  battle.TurnStartInit();
  TheUnits().TurnStartInit();
  TheField().TurnStartInit();
  BattleNpcManager::Instance()->TurnStartInit(ActingUnit().UniqueTag());
  battle.TurnStartLog();
  TheUI().CommonUI().SetEnableDAlwaysDispBtn(true);
}

struct TurnStart::UpdateTurnStartData : RoutineBase {
  void StartDerived() override {
    BattleUnit& active = ActingUnit();
    TheBattle().UpdateTurnStartData(TheField().GetUnitPos(active));
    ++active.actTurnNum();
    ++active.totalActTurnNum();
  }
  void Next() override { SetNextRoutine(ERoutine::UnitStateEffectStart); }
};

struct TurnStart::UnitStateEffectStart : RoutineBase {
  void StartDerived() override { TheUnits().ReflectUnitStateMotion(); }
  void Next() override { SetNextRoutine(ERoutine::ActiveProcess); }
};

struct TurnStart::ActiveProcess : RoutineBase {
  void StartDerived() override {
    BattleDirectManager::Instance()->SingleDirectInit();
    BattleUnitManager& units = TheUnits();
    const Units active = {&ActingUnit()};
    units.WakeUpEvent(Timing::SelfTurnStart, active);
    units.WakeUpEvent(Timing::EveryTurnStart, units.GetAliveAllUnits());
    units.ActiveEvent(Timing::SelfTurnStart, active);
    units.ActiveEvent(Timing::EveryTurnStart, units.GetAliveAllUnits());
    units.ActiveSkill(Timing::SelfTurnStart, nullptr, active);
    units.ActiveSkill(Timing::EveryTurnStart, nullptr, units.GetAliveAllUnits());
    TheField().ReflectMapEffectDisp();
    for (BattleUnit* unit : units.GetAliveAllUnits()) IBattleView::Now().ReflectStatusIcon(*unit);
  }
  void Next() override { SetNextRoutine(ERoutine::PlayVoice); }
};

struct TurnStart::PlayVoice : RoutineBase {
  void StartDerived() override {
    const BattleUnit& active = ActingUnit();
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
  Task<> UpdateDerived() override { co_await BattleDirectManager::Instance()->HitDirectionStart(true); }
  void Next() override { SetNextState(EState::SelectPosCommand); }
};

TurnStart::TurnStart() {
  SetRoutines<UpdateTurnStartData, UnitStateEffectStart, ActiveProcess, PlayVoice, OrderAnimation, HitEffect>();
}

}  // namespace Tessmoor::Rix::Battle
