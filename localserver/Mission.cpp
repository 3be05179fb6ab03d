// Missions, and the guide for new players. What a player has received is kept until the server is restarted.
#include "engine/Files.h"
#include "localserver/PresentGifts.h"
#include "present/beginner/BeginnerMissionDataManager.h"
#include "present/mission/MissionDataManager.h"

namespace LocalServer {

using Missions = Mission::MissionDataManager;
using Board = Missions::GetData::Response;

/// The player's own copy of a sample file.
template <class Record>
static Record& SampleOf(std::map<std::string, Record>& copies, Call& call, const std::string& file) {
  // try_emplace adds an empty record only when the player's uuid has none yet; isNew then tells
  // that it must be filled from the file. Later calls return the kept record with all that the
  // handlers have changed in it.
  const auto [copy, isNew] = copies.try_emplace(call.account->login.uuid);
  if (isNew) {
    // The file holds a single object. The brackets make it the array that ReadRows takes, and
    // anything but exactly one row counts as damaged.
    const auto sample = ReadRows<Record>("[" + Files::Read(SampleFolder() + file) + "]");
    if (!sample || sample->size() != 1) throw std::runtime_error(file + " is damaged");
    copy->second = sample->front();
  }
  return copy->second;
}

// The handlers for the board all get it here, so what one of them changes shows in the next
// answer. A std::map doesn't move its elements, so the reference stays good when other players are
// added.
static Board& BoardOf(Call& call) {
  static std::map<std::string, Board> s_Boards;
  return SampleOf(s_Boards, call, "player/missions.json");
}

static Answer GetData(Call& call) { return Answer::Of(BoardOf(call)); }

/// Gives what waits in the category.
template <class Missions>
static std::string Receive(Call& call, Missions& missions, int32_t category, Changes& changes) {
  std::string message;
  for (auto& mission : missions) {
    // A mission that isn't waiting is skipped, so asking again for the same category doesn't pay
    // for it twice.
    if (mission.clear_category != category || !mission.IsWaiting()) continue;
    // The flag takes what Give returns, so Give decides whether the mission counts as received.
    // The 0 stands where ReceiveGuided passes a reward's item type.
    mission.get_flg = Give(call, 0, mission.m_item_id, mission.num, changes);
    message += mission.title + "\n";
  }
  // Each title ends with a line break, so A and B give "A", "B", an empty line and then the
  // closing words. When nothing waits, the answer is a message and not an error.
  return message.empty() ? "受け取れる報酬はありません" : message + "\nの報酬を受け取りました";
}

static Answer ReceiveDaily(Call& call) {
  const auto asked = call.Read<Missions::RecieveRequest>();
  if (!asked) return Answer::Http(400);
  Changes changes;
  Missions::DailyRecieve::Response answer;
  answer.message = Receive(call, BoardOf(call).t_mission_daily_array, asked->clearCategory, changes);
  // Copied only after Receive has changed the kept list, or the client would still see the rewards
  // as waiting.
  answer.t_mission_daily_array = BoardOf(call).t_mission_daily_array;
  answer.t_item_array = changes.items;
  return Answer::Of(answer);
}

// Takes the same path as ReceiveDaily, but over the lasting missions, whose list has a place of
// its own in the answer.
static Answer ReceiveTotal(Call& call) {
  const auto asked = call.Read<Missions::RecieveRequest>();
  if (!asked) return Answer::Http(400);
  Changes changes;
  Missions::TotalRecieve::Response answer;
  answer.message = Receive(call, BoardOf(call).t_mission_total_array, asked->clearCategory, changes);
  answer.t_mission_total_array = BoardOf(call).t_mission_total_array;
  answer.t_item_array = changes.items;
  return Answer::Of(answer);
}

using Guide = BeginnerMission::BeginnerMissionDataManager;
using Guided = BeginnerMission::BeginnerMissionData;

static Guide::GetBeginnerMissionDataResponse& GuideOf(Call& call) {
  static std::map<std::string, Guide::GetBeginnerMissionDataResponse> s_Guides;
  return SampleOf(s_Guides, call, "player/guide.json");
}

static Answer GetGuide(Call& call) { return Answer::Of(GuideOf(call)); }

static Answer ReadOpening(Call& call) {
  GuideOf(call).read_story = true;
  return {};
}

static Answer ReceiveGuided(Call& call) {
  const auto asked = call.Read<Guide::ReceiveRewardRequest>();
  if (!asked) return Answer::Http(400);
  std::vector<Guided>& missions = GuideOf(call).beginnerMissionData;
  const auto mission = std::ranges::find(missions, asked->m_beginner_mission_id, &Guided::id);
  // Only the state Clear can be received. An unknown id, a mission still open and one already
  // received are all refused, and the test for end() comes first because the iterator can't be
  // read there.
  if (mission == missions.end() || mission->GetState() != Guided::MissionState::Clear) return Answer::Http(400);
  Changes changes;
  for (const auto& reward : mission->rewards) Give(call, reward.m_item_type, reward.m_item_id, reward.num, changes);
  // From here on a second request for this mission fails the test above. `missions` refers to the
  // kept list, so the answer shows the new state too.
  mission->state = static_cast<int32_t>(Guided::MissionState::Compleate);
  return Answer::Of(Guide::ReceiveRewardRequestResponse{missions, changes.arms, changes.items});
}

void AddMission(Server& server) {
  server.Add("mission/get_data", Access::Player, GetData);
  server.Add("mission/receive_daily", Access::Player, ReceiveDaily);
  server.Add("mission/receive_total", Access::Player, ReceiveTotal);
  server.Add("beginnerMission/get_data", Access::Player, GetGuide);
  server.Add("beginnerMission/read_story", Access::Player, ReadOpening);
  server.Add("beginnerMission/receive_reward", Access::Player, ReceiveGuided);
}

}  // namespace LocalServer
