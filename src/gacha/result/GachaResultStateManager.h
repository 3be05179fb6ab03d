#pragma once
#include "gacha/GachaManager.h"

namespace Tessmoor::Rix::GachaResult {

enum class EState : int32_t {
  None,
  GachaResultInit,
  Idling,
  GachaResultFinish,
  Next,
  Min = -1,
  Prev = -2,
  Max = GachaResultFinish,
  Nr = 5
};

enum class FinishKind { None, Ok };

/// Leads through a draw's result: the list, new characters, the bonus, and the player's OK.
class GachaResultStateManager : public Gacha::PushedStateManager<GachaResultStateManager, EState, FinishKind> {
 public:
  GachaResultStateManager();

 protected:
  void InitDerived() override { SetNextState(EState::GachaResultInit); }
};

class GachaResultController : public Gacha::PushedController<GachaResultStateManager> {};

}  // namespace Tessmoor::Rix::GachaResult
