#include "battle/flow/SelectPosCommand.h"

#include "battle/ai/BattleNpcManager.h"
#include "battle/flow/BattleAutoManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/ui/BattleUIStateManager.h"

namespace Tessmoor::Rix::Battle {

void SelectPosCommand::StartDerived(Work&) {
  SetNextRoutine(ERoutine::NpcJudge);
  BattleAutoManager::Instance()->InitSelectPosCommand();
  BattleManager::Instance()->SetSelectedCommandSkill(RixDef::Skill::Kind::None);
}

struct SelectPosCommand::NpcJudge : RoutineBase {
  void StartDerived() override {
    BattleManager& battle = *BattleManager::Instance();
    battle.ClearDamageAll();
    BattleNpcManager::Instance()->Judge(battle.ActiveUnit()->UniqueTag());
  }
  void Next() override {
    const bool canAct = !BattleManager::Instance()->ActiveUnit()->ExistsEventOr(UnitEventParam::kNotDisableActDebuff);
    SetNextRoutine(canAct ? ERoutine::SelectIdling : ERoutine::DisableMoveWait);
  }
};

struct SelectPosCommand::DisableMoveWait : RoutineBase {
  Task<> UpdateDerived() override { co_await Seconds(0.5); }
  void Next() override { SetNextState(EState::WaitCommand); }
};

struct SelectPosCommand::SelectIdling : RoutineBase {
  void StartDerived() override {
    using State = BattleUIStateManager::State;
    BattleUIStateManager::Instance()->ChangeUIState(BattleManager::Instance()->IsNpcTurn() ? State::CommandSelectNpc
                                                                                           : State::CommandSelect);
  }
  Task<> UpdateDerived() override {
    BattleManager& battle = *BattleManager::Instance();
    BattleAutoManager& choice = *BattleAutoManager::Instance();
    co_await Until([&] { return choice.isSetPosCommand() || battle.IsNpcTurn(); });
    if (!choice.isSetPosCommand()) {
      const BattleNpcManager& npcs = *BattleNpcManager::Instance();
      choice.SelectPosCommand(npcs.GetSelectedMovePos(), npcs.GetSelectedCommand());
    }
    BattleUnit& active = *battle.ActiveUnit();
    BattleFieldManager::Instance()->UpdateUnitPos(choice.selectedPos(), active.UniqueTag());
    active.AttachedMapEffect();
    battle.SetSelectedCommandSkill(choice.selectedCommand());
  }
  void Next() override {
    const bool isCommand = RixDef::ActiveSkillFunc::IsEnableKind(BattleAutoManager::Instance()->selectedCommand());
    SetNextState(isCommand ? EState::SelectTarget : EState::WaitCommand);
  }
};

SelectPosCommand::SelectPosCommand() { SetRoutines<NpcJudge, DisableMoveWait, SelectIdling>(); }

}  // namespace Tessmoor::Rix::Battle
