#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

/// Asks before the player spends items or the premium currency. Its window is not there yet.
class ItemPurchaseConfirmModal : public Component {
 public:
  void Init() {}
};

}  // namespace Tessmoor::Rix
