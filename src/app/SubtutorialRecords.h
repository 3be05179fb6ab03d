#pragma once
// The call that reports help slides as read.
#include "base/Codec.h"

namespace Tessmoor::Rix {

struct ReadSubtutorialRequest {
  std::string subtutorial;
};

}  // namespace Tessmoor::Rix
