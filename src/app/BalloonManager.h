#pragma once
#include <string>

#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// The small guide windows of the tutorial: one root for each scene and one stack of shown balloons.
class BalloonManager : public SingletonComponent<BalloonManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  void DestroySceneBalloon(const std::string& sceneName) {}
  int StackBalloonCount() const { return 0; }
  void CloseForegroundBalloon() {}
};

}  // namespace Tessmoor::Rix
