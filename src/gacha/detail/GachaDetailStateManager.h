#pragma once
#include "gacha/GachaManager.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::GachaDetail {

enum class EState : int32_t {
  None,
  GachaResultInit,  // sic
  Idling,
  GachaResultFinish,  // sic
  Next,
  Min = -1,
  Prev = -2,
  Max = GachaResultFinish,
  Nr = 5
};

/// Shows the page until the player goes back.
class GachaDetailStateManager : public StateMachine::StateMachineManager<GachaDetailStateManager, EState> {
 public:
  enum class FinishKind { None, Close };

  GachaDetailStateManager();
  void ToFinish(FinishKind kind);

  FinishKind finishKind = FinishKind::None;

 protected:
  void InitDerived() override { SetNextState(EState::GachaResultInit); }
};

class GachaDetailController : public Gacha::PushedController<GachaDetailStateManager> {};

}  // namespace Tessmoor::Rix::GachaDetail
