// What is told before and after the stages.
#include "engine/Files.h"
#include "localserver/Server.h"
#include "story/PlayStoryDataManager.h"
#include "story/PlayStoryUtility.h"

namespace LocalServer {

using PlayStory::StoryData;
using GetStory = PlayStory::PlayStoryUtility::DataGetter;

static Answer GetData(Call& call) {
  static const auto stories = ReadRows<StoryData>(Files::Read(SampleFolder() + "stories.json"));
  const auto asked = call.Read<GetStory::Request>();
  if (!asked || !stories) return Answer::Http(400);
  const auto story = std::ranges::find(*stories, asked->storyId, &StoryData::id);
  return story == stories->end() ? Answer::Http(400) : Answer::Of(GetStory::Response{*story});
}

static Answer Read(Call& call) {
  return call.Read<PlayStory::PlayStoryDataManager::Read::Request>() ? Answer() : Answer::Http(400);
}

void AddStory(Server& server) {
  server.Add("story/get_data", Access::Player, GetData);
  server.Add("story/read", Access::Player, Read);
}

}  // namespace LocalServer
