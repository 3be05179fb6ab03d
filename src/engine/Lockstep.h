#pragma once
#include <functional>

/// Takes real time out of a run, for scripts and tests: transfers and background work are finished between two frames,
/// one after the other, so that the same input gives the same frames on any machine.
namespace Engine::Lockstep {

struct Settings {
  bool on = false;
  bool paints = true;  // off: frames leave out the picture
  int delay = 0;       // frames that a transfer stays open
  /// For timing: pictures are decoded although there is no window, and frames share out their work as they do there.
  bool decodes = false;
  /// Called when those are finished and the frame itself begins.
  std::function<void()> frameBegins;
};
Settings& Get();

/// The app calls these before each frame.
void FinishTransfers();
void FinishWork();

}  // namespace Engine::Lockstep
