/*
 * Declares the detail screen's states, its way of finishing and the controller that begins it.
 */
#pragma once
#include "gacha/GachaManager.h"

namespace Tessmoor::Rix::GachaDetail {

enum class EState : int32_t {
  None,
  GachaResultInit,  // sic
  Idling,
  GachaResultFinish,  // sic
  Next,
  Min = -1,
  Prev = -2,
  // `ToFinish` jumps to `Max`, so this must stay the finishing state.
  Max = GachaResultFinish,
  Nr = 5
};

// `None` means still open; the frame waits for another value.
enum class FinishKind { None, Close };

/// Shows the page until the player goes back.
class GachaDetailStateManager : public Gacha::PushedStateManager<GachaDetailStateManager, EState, FinishKind> {
 public:
  GachaDetailStateManager();

 protected:
  void InitDerived() override { SetNextState(EState::GachaResultInit); }
};

class GachaDetailController : public Gacha::PushedController<GachaDetailStateManager> {};

}  // namespace Tessmoor::Rix::GachaDetail
