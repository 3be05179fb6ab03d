#include "battle/ai/BattleNpcManager.h"
#include "battle/direction/BattleDirectManager.h"
#include "battle/flow/BattleStates.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/IBattleView.h"
#include "battle/presentation/FieldUnit.h"
#include "battle/ui/BattleUIManager.h"
#include "battle/ui/BattleUIStateManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Battle {

using Direction::BattleDirectManager;

namespace {
BattleUnit& Active() { return *BattleManager::Instance()->ActiveUnit(); }
}  // namespace

void TurnStart::StartDerived(Work&) {
  BattleManager& battle = *BattleManager::Instance();
  battle.TurnCountUp();
  SetNextRoutine(ERoutine::UpdateTurnStartData);
  battle.TurnStartInit();
  BattleUnitManager::Instance()->TurnStartInit();
  BattleFieldManager::Instance()->TurnStartInit();
  BattleNpcManager::Instance()->TurnStartInit(Active().UniqueTag());
  battle.TurnStartLog();
  BattleUIManager::Instance()->CommonUI().SetEnableDAlwaysDispBtn(true);
}

struct TurnStart::UpdateTurnStartData : RoutineBase {
  void StartDerived() override {
    BattleUnit& active = Active();
    BattleManager::Instance()->UpdateTurnStartData(BattleFieldManager::Instance()->GetUnitPos(active));
    ++active.actTurnNum();
    ++active.totalActTurnNum();
  }
  void Next() override { SetNextRoutine(ERoutine::UnitStateEffectStart); }
};

struct TurnStart::UnitStateEffectStart : RoutineBase {
  void StartDerived() override { BattleUnitManager::Instance()->ReflectUnitStateMotion(); }
  void Next() override { SetNextRoutine(ERoutine::ActiveProcess); }
};

struct TurnStart::ActiveProcess : RoutineBase {
  void StartDerived() override {
    BattleDirectManager::Instance()->SingleDirectInit();
    BattleUnitManager& units = *BattleUnitManager::Instance();
    const Units active = {&Active()};
    units.WakeUpEvent(Timing::SelfTurnStart, active);
    units.WakeUpEvent(Timing::EveryTurnStart, units.GetAliveAllUnits());
    units.ActiveEvent(Timing::SelfTurnStart, active);
    units.ActiveEvent(Timing::EveryTurnStart, units.GetAliveAllUnits());
    units.ActiveSkill(Timing::SelfTurnStart, nullptr, active);
    units.ActiveSkill(Timing::EveryTurnStart, nullptr, units.GetAliveAllUnits());
    BattleFieldManager::Instance()->ReflectMapEffectDisp();
    for (BattleUnit* unit : units.GetAliveAllUnits()) IBattleView::Now().ReflectStatusIcon(*unit);
  }
  void Next() override { SetNextRoutine(ERoutine::PlayVoice); }
};

struct TurnStart::PlayVoice : RoutineBase {
  void StartDerived() override {
    const BattleUnit& active = Active();
    if (BattleManager::Instance()->IsTutorial() || active.isCommonEnemy() ||
        active.ExistsEventOr(UnitEventParam::kNotDisableActDebuff)) {
      return;
    }
    StartCoroutine(SoundManager::Instance()->PlayVoice(active.mCharaId, RixDef::Voice::VoiceList::ActStart1, false));
  }
  void Next() override { SetNextRoutine(ERoutine::OrderAnimation); }
};

struct TurnStart::OrderAnimation : RoutineBase {
  void StartDerived() override {
    using State = BattleUIStateManager::State;
    BattleUnit& active = Active();
    BattleUIManager& ui = *BattleUIManager::Instance();
    ui.ReflectSecretGauge();
    for (auto kind : RixDef::Skill::kSelectableSkillTable) ui.CommandUI().SetBtnData(active, kind);
    BattleUIStateManager::Instance()->ChangeUIState(active.unitType == UnitType::Player ? State::TurnStart
                                                                                        : State::TurnStartEnemy);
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
