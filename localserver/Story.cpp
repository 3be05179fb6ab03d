// What is told before and after the stages.
#include "localserver/Master.h"
#include "localserver/Server.h"
#include "story/StoryRecords.h"

namespace LocalServer {

using GetStory = PlayStory::DataGetter;

static Answer GetData(Call& call) {
  const auto* story =
      Sample<PlayStory::StoryData>(call.state, "stories.json").Find(call.Need<GetStory::Request>().storyId);
  return story ? Answer::Of(GetStory::Response{*story}) : Answer::Http(400);
}

static Answer Read(Call& call) { return call.Read<PlayStory::ReadRequest>() ? Answer() : Answer::Http(400); }

void AddStory(Server& server) {
  server.Add("story/get_data", Access::Player, GetData);
  server.Add("story/read", Access::Player, Read);
}

}  // namespace LocalServer
