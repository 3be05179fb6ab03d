#pragma once
#include "base/SingletonComponent.h"

namespace Tessmoor::Rix::Tutorial {

/// Points at what the player has to tap. There is nothing yet.
class TutorialGuideManager : public SingletonComponent<TutorialGuideManager> {
 public:
  void Init() {}
};

}  // namespace Tessmoor::Rix::Tutorial
