// What is told before and after the stages.
#include "localserver/Story.h"

#include "base/Record.h"
#include "localserver/Master.h"
#include "localserver/Server.h"
#include "story/StoryRecords.h"

namespace LocalServer {

// `kKeptAs` is the name under which the list is stored: with another name, lists already kept
// would no longer be found.
struct ReadStories {
  static constexpr char kKeptAs[] = "stories";
  std::vector<int32_t> ids;
};

}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::ReadStories>;

namespace LocalServer {

using GetStory = PlayStory::DataGetter;

static Answer GetStoryData(Call& call) {
  const auto* story =
      Sample<PlayStory::StoryData>(call.state, "stories.json").Find(call.Need<GetStory::Request>().storyId);
  return story ? Answer::Of(GetStory::Response{*story}) : Answer::Http(400);
}

// The account is const here, so the record is opened for reading only and asking alone never
// causes it to be written back.
bool HasRead(const PlayerAccount& account, int32_t storyId) {
  return std::ranges::count(account.kept.Get<ReadStories>().ids, storyId) > 0;
}

// Opens the record for changing only when the story is new to it, so each id is listed once and a
// repeated request changes nothing.
void SetRead(PlayerAccount& account, int32_t storyId) {
  if (!HasRead(account, storyId)) account.kept.Get<ReadStories>().ids.push_back(storyId);
}

void ForgetStories(PlayerAccount& account) { account.kept.Get<ReadStories>().ids.clear(); }

static Answer Read(Call& call) {
  SetRead(*call.account, call.Need<PlayStory::ReadRequest>().storyId);
  return {};
}

static Answer IsRead(Call& call) {
  // The answer is the bare truth value, with no record around it.
  return Answer::Of(HasRead(*call.account, call.Need<PlayStory::ReadRequest>().storyId));
}

void AddStory(Server& server) {
  server.Add("story/get_data", Access::Player, GetStoryData);
  server.Add("story/get_flg", Access::Player, IsRead);
  server.Add("story/read", Access::Player, Read);
}

}  // namespace LocalServer
