// What is told before and after the stages.
#include "base/Record.h"
#include "localserver/Master.h"
#include "localserver/Server.h"
#include "story/StoryRecords.h"

namespace LocalServer {

struct ReadStories {
  static constexpr char kKeptAs[] = "stories";
  std::vector<int32_t> ids;
};

}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::ReadStories>;

namespace LocalServer {

using GetStory = PlayStory::DataGetter;

static Answer GetData(Call& call) {
  const auto* story =
      Sample<PlayStory::StoryData>(call.state, "stories.json").Find(call.Need<GetStory::Request>().storyId);
  return story ? Answer::Of(GetStory::Response{*story}) : Answer::Http(400);
}

static Answer Read(Call& call) {
  const int32_t id = call.Need<PlayStory::ReadRequest>().storyId;
  std::vector<int32_t>& read = call.account->kept.Get<ReadStories>().ids;
  if (!std::ranges::count(read, id)) read.push_back(id);
  return {};
}

static Answer IsRead(Call& call) {
  const int32_t id = call.Need<PlayStory::ReadRequest>().storyId;
  return Answer::Of(std::ranges::count(call.account->kept.Get<ReadStories>().ids, id) > 0);
}

void AddStory(Server& server) {
  server.Add("story/get_data", Access::Player, GetData);
  server.Add("story/get_flg", Access::Player, IsRead);
  server.Add("story/read", Access::Player, Read);
}

}  // namespace LocalServer
