#pragma once
#include "app/BaseController.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::BattleResult {

enum class EState : int32_t {
  None,
  ResultInit,
  MissionModal,
  PlayerExp,
  PlayerLvUpModal,
  UnitExp,
  UnitLvUpModal,
  Reward,
  SupporterModal,
  ResultEnd,
  Next,
  Min = -1,
  Prev = -2,
  Max = ResultEnd,
  Nr = 11
};

/// Leads through the result, in the order of the states.
class BattleResultStateManager : public StateMachine::StateMachineManager<BattleResultStateManager, EState> {
 public:
  BattleResultStateManager();

 protected:
  void InitDerived() override { SetNextState(EState::ResultInit); }
};

class BattleResultController : public BaseController {
  void Prepare() override { BattleResultStateManager::Instance()->Init(); }
  /// The first state sets up, and takes the overlay away.
  Task<> Setup() override { co_return; }
};

}  // namespace Tessmoor::Rix::BattleResult
