#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

/// The home menu: a full-screen overlay that the header's menu button opens on top of any screen.
class CommonHomeMenuObject : public Component {
 public:
  /// Redraws every panel from the last home data.
  Task<> Reload() { return {}; }
};

}  // namespace Tessmoor::Rix
