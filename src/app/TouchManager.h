#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix {

/// Taps and slides for the screens that ask, the app-wide touch block, and the back key.
class TouchManager : public SingletonComponent<TouchManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  /// One switch for the whole app: the last call wins.
  void SetTouchEnable(bool enable) {}
  void ResetBackKeyIntervalAwakeScene() {}
};

}  // namespace Tessmoor::Rix
