#pragma once
#include "base/SingletonComponent.h"
#include "story/StoryRecords.h"

namespace Tessmoor::Rix::PlayStory {

/// The story that is being played.
class PlayStoryDataManager : public SingletonComponent<PlayStoryDataManager> {
 public:
  PlayStory::StoryData StoryData;

  /// Leaves it for the screen that opens next.
  static void SetData(const PlayStory::StoryData& storyData);
  /// False when nobody has left one.
  bool LoadData();

  /// Tells the server that the story was shown.
  struct Read {
    using Request = ReadRequest;
    static Task<> WWW(Request request);
  };
};

}  // namespace Tessmoor::Rix::PlayStory
