#pragma once
#include "app/SingletonComponent.h"
#include "core/SceneNames.h"

namespace Tessmoor::Rix {

/// The help slides that a feature screen shows on the first visit and on demand.
class SubtutorialManager : public SingletonComponent<SubtutorialManager> {
 public:
  void OnCreate() override { BecomeInstance(); }
  Task<> Show(SCENE scene) { return {}; }
  /// Closes the window without recording it as read.
  void HideWithoutReadProcess() {}
  void InvokeOnClose() {}
  bool IsDisp() const { return false; }
  bool IsShow() const { return false; }
  bool IsShowing() const { return false; }
};

}  // namespace Tessmoor::Rix
