#pragma once
// The calls that fetch a story and report it as read.
#include "core/records/StoryData.h"

namespace Tessmoor::Rix::PlayStory {

struct DataGetter {
  struct Request {
    int32_t storyId = 0;
  };
  struct Response {
    StoryData story_data;
  };
};

struct ReadRequest {
  int32_t storyId = 0;
};

}  // namespace Tessmoor::Rix::PlayStory
