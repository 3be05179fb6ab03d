#pragma once
#include <functional>

#include "base/SingletonComponent.h"
#include "story/StoryRecords.h"

namespace Tessmoor::Rix::PlayStory {

/// Plays a story over the present screen, and says whether one plays:
///
///   const auto close = [this] { Start(PlayStoryUtility::KillStory(nullptr)); };
///   co_await PlayStoryUtility::CallStory(storyId, nullptr, close, PlayStoryUtility::UseUI::All);
///
/// `CallStory` ends when the first line is on the screen. `onEndEvent` runs when the story ends; its last line stays
/// until the caller closes it or goes to another screen. Also when the story can't be had, after the player has been
/// told and the overlay is gone; but not when the player leaves the screen by the error dialog.
class PlayStoryUtility : public SingletonComponent<PlayStoryUtility> {
 public:
  using Action = std::function<void()>;
  /// The buttons that the player gets; bits.
  enum class UseUI : uint32_t { None, Skip, Log, All };

  using DataGetter = PlayStory::DataGetter;

  void OnCreate() override;

  static Task<> CallStory(int storyId, Action onStartEvent, Action onEndEvent, UseUI useUI);
  static Task<> CallStory(StoryData storyData, Action onStartEvent, Action onEndEvent, UseUI useUI);
  /// Closes the story's screen.
  static Task<> KillStory(Action onEndKillEvent);
  /// Loads all that the story shows and plays.
  static Task<> PreloadResources(StoryData storyData);

  /// From the first line until the end actions have run, or its screen is gone.
  bool IsPlaying() const { return static_cast<bool>(m_PlayingOn); }
  static bool IsActiveSkipBtn();
  /// Asks whether to skip the story.
  static void SkipConf();

 private:
  static Task<> Open(StoryData storyData, Action onStartEvent, Action onEndEvent, UseUI useUI);

  Ref<Component> m_PlayingOn;  // a part of the story's screen
};

}  // namespace Tessmoor::Rix::PlayStory
