#pragma once
#include "app/SingletonComponent.h"

namespace Tessmoor::Rix::PlayStory {

/// Plays stories, on a screen of their own or over another. There are none yet.
class PlayStoryUtility : public SingletonComponent<PlayStoryUtility> {
 public:
  void OnCreate() override { BecomeInstance(); }
  bool IsPlaying() const { return false; }
  static bool IsActiveSkipBtn() { return false; }
  /// Asks whether to skip the story.
  static void SkipConf() {}
};

}  // namespace Tessmoor::Rix::PlayStory
