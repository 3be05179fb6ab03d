#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix::Common::UI {

/// What a unit is and can do. Its window is not there yet.
class UnitDetailModal : public Component {
 public:
  void Init() {}
};

}  // namespace Tessmoor::Rix::Common::UI
