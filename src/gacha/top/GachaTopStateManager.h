#pragma once
#include "gacha/GachaManager.h"

namespace Tessmoor::Rix::GachaTop {

enum class EState : int32_t {
  None,
  GachaTopInit,
  FirstStory,
  Idling,
  GachaTopFinish,
  Next,
  Min = -1,
  Prev = -2,
  Max = GachaTopFinish,
  Nr = 6
};

enum class FinishKind { None, Draw, Detail };

/// Lets the player choose a gacha, and finishes with a confirmed draw or the wish for its details.
class GachaTopStateManager : public Gacha::PushedStateManager<GachaTopStateManager, EState, FinishKind> {
 public:
  GachaTopStateManager();

 protected:
  void InitDerived() override { SetNextState(EState::GachaTopInit); }
};

class GachaTopController : public Gacha::PushedController<GachaTopStateManager> {
 public:
  void OnDestroy() override;
};

}  // namespace Tessmoor::Rix::GachaTop
