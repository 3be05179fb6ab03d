#pragma once
#include "engine/Component.h"

namespace Tessmoor::Rix {

/// The legal texts that all screens share. Its window is not there yet.
class PolicyModalObject : public Component {
 public:
  void Init() {}
  bool IsShow() const { return false; }
  bool IsAnimation() const { return false; }
};

}  // namespace Tessmoor::Rix
