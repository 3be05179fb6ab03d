#include "battle/flow/SelectTarget.h"

#include "battle/input/TargetAim.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/ui/BattleUIStateManager.h"

namespace Tessmoor::Rix::Battle {

struct SelectTarget::SelectIdling : RoutineBase {
  TargetAim aim;

  void StartDerived() override {
    using State = BattleUIStateManager::State;
    const bool isHuman = BattleManager::Instance()->IsHumanTurn();
    BattleUIStateManager::Instance()->ChangeUIState(isHuman ? State::TargetSelect : State::TargetSelectNpc);
    BattleManager::Instance()->ResetTapPos();
    aim.Start(isHuman);
  }
  Task<> UpdateDerived() override {
    BattleManager& battle = *BattleManager::Instance();
    for (auto finish = TargetAim::Finish::None; finish != TargetAim::Finish::DecidedTarget;) {
      if (battle.IsNpcTurn()) {
        co_await Seconds(0.6);
        finish = aim.Judge();
      } else {
        co_await NextFrame();
        if (!BattleFieldManager::Instance()->IsPosFieldOut(battle.tapPos)) finish = aim.Tap(battle.tapPos);
        battle.ResetTapPos();
      }
    }
    aim.Decide();
    BattleUIStateManager::Instance()->ChangeUIState(BattleUIStateManager::State::Battle);
  }
  void Next() override { SetNextState(EState::FightInit); }
};

SelectTarget::SelectTarget() { SetRoutines<SelectIdling>(); }

}  // namespace Tessmoor::Rix::Battle
