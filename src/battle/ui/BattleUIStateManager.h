#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::Battle {

/// What the battle's interface shows at the moment. Each step of a turn says so here.
class BattleUIStateManager : public SingletonComponent<BattleUIStateManager> {
 public:
  enum class State : int32_t {
    None,
    Init,
    Start,
    UnitSortie,
    TurnStart,
    TurnStartEnemy,
    CommandSelect,
    CommandSelectNpc,
    TargetSelect,
    TargetSelectNpc,
    TargetSelectCancel,
    UnitMoving,
    UnitMovingNpc,
    Battle,
    Wait,
    DefeatPlayer,
    DefeatTreasure,
    BattleEnd,
    AllUIDisable
  };

  void Init() { ChangeUIState(State::Init); }
  void ChangeUIState(State state);
  State nowState() const { return m_NowState; }

 private:
  State m_NowState = State::None;
};

}  // namespace Tessmoor::Rix::Battle
