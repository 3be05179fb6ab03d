#pragma once
#include "app/BaseController.h"
#include "statemachine/StateMachineManager.h"

namespace Tessmoor::Rix::Gacha {

enum class EState : int32_t {
  None,
  GachaInit,
  GachaTopScene,
  PlayGachaScene,
  GachaResultScene,
  GachaDetailScene,
  Next,
  Min = -1,
  Prev = -2,
  Max = GachaDetailScene,
  Nr = 7
};

/// The frame: pushes one of the gacha's screens after another, closes each when it has finished, and sends the draw.
class GachaStateManager : public StateMachine::StateMachineManager<GachaStateManager, EState> {
 public:
  GachaStateManager();

 protected:
  void InitDerived() override { SetNextState(EState::GachaInit); }
};

class GachaController : public BaseController {
  void Prepare() override { GachaStateManager::Instance()->Init(); }
  /// The top screen takes the overlay away.
  Task<> Setup() override { co_return; }
};

}  // namespace Tessmoor::Rix::Gacha
