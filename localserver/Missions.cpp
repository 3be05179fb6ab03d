// Missions, and the guide for new players.
#include "localserver/Missions.h"

#include "base/Record.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"
#include "localserver/Master.h"
#include "localserver/Players.h"
#include "localserver/Server.h"
#include "present/beginner/BeginnerMissionRecords.h"
#include "present/mission/MissionRecords.h"

namespace LocalServer {

using Board = Mission::MissionsResponse;
using Guide = BeginnerMission::GetBeginnerMissionDataResponse;
using Guided = BeginnerMission::BeginnerMissionData;

// A deed is kept by its name and not by its number, so reordering the enum doesn't change what an
// old tally means.
struct Tally {
  std::string deed;
  int32_t times = 0;
};
// What an account keeps of its missions. In the board and the guide only the player's progress
// lasts; ReadTables replaces words, goals and rewards at each look. The tallies run on over the
// days.
struct KeptMissions {
  static constexpr char kKeptAs[] = "missions";

  int32_t day = 0;  // of the daily ones
  Board board;
  Guide guide;
  std::vector<Tally> tallies;
};

}  // namespace LocalServer
template struct Tessmoor::Rix::Describes<LocalServer::Tally, LocalServer::KeptMissions>;

namespace LocalServer {

// The missions by their `clear_category`, and the guide's by their ids.
static constexpr int32_t kLogin = 1, kWinWar = 6, kDailyMissions = 7, kLastDaily = 100, kLevel = 101, kUnits = 103,
                         kLink = 105;
// Categories up to kLastDaily start afresh each day, so Tell raises them directly. Those above it,
// here 102, 104 and 106, are read from the tallies by MissionsOf. Categories 1, 7, 101, 103 and
// 105 are missing because MissionsOf works them out from the account and the board.
static constexpr std::pair<Deed, int32_t> kCounted[] = {
    {Deed::ClearStoryQuest, 2},    {Deed::ClearCharaQuest, 3}, {Deed::RaiseUnit, 4},        {Deed::Summon, 5},
    {Deed::WinWarBattle, kWinWar}, {Deed::ClearChapter, 102},  {Deed::FightWarBattle, 104}, {Deed::Follow, 106}};
// One telling of the deed is enough for these, whatever its count.
static constexpr std::pair<Deed, int32_t> kGuided[] = {
    {Deed::SetParty, 1}, {Deed::RaiseUnit, 2}, {Deed::ClearStoryQuest, 3}, {Deed::Summon, 4}, {Deed::JoinClan, 5}};

/// Null when the board has none of the category.
static Mission::TMission* Find(Board& board, int32_t category) {
  // The pointer leads into the board's own lists, so it must not be kept beyond a call that
  // replaces them, such as ReadTables.
  for (Mission::TMission& mission : board.t_mission_daily_array) {
    if (mission.clear_category == category) return &mission;
  }
  for (Mission::TMission& mission : board.t_mission_total_array) {
    if (mission.clear_category == category) return &mission;
  }
  return nullptr;
}

/// Progress never goes back.
static void Reach(Board& board, int32_t category, int64_t progress) {
  Mission::TMission* mission = Find(board, category);
  if (!mission) return;
  // With 30 units reached and 28 left, param stays 30.
  mission->param = std::max(mission->param, int32_t(progress));
  // Or-ing keeps a mission cleared even if its goal has been raised since.
  mission->clear_flg |= mission->param >= mission->clear_num;
}

// The weekday comes from the same Today by which LastMissions renews the daily missions, so the
// campaign begins and ends with them.
bool HasMissionCampaign(const State& state) { return StartOf(Today(state)).DayOfWeek() == 6; }

/// Takes the player's part over into the table's missions. What waited at one that has left the table is sent.
template <class Row>
static void GoOn(Owner owner, std::vector<Row>& missions, const std::vector<Row>& before) {
  // The loop runs over the old rows, so a mission that is new in the table keeps the values it has
  // there.
  for (const Row& old : before) {
    const auto mission = std::ranges::find(missions, old.clear_category, &Row::clear_category);
    if (mission != missions.end()) {
      mission->get_flg = old.get_flg;
      // A lowered goal can clear a mission here: 3 done of 5 becomes cleared when the goal drops
      // to 3. This is also where progress added by Tell turns into a clear flag.
      mission->clear_flg = old.clear_flg || old.param >= mission->clear_num;
      // A cleared mission is lifted to a raised goal: 5 of 5 becomes 8 when the goal is now 8, so
      // it doesn't look unfinished.
      mission->param = old.clear_flg ? std::max(old.param, mission->clear_num) : old.param;
    } else if (old.IsWaiting()) {
      // The old row still has the amount that the player saw last, with any doubling.
      SendPresent(owner, Items(owner.state, old.m_item_id, old.num), old.title);
    }
  }
}
static void GoOn(Owner owner, std::vector<Guided>& missions, const std::vector<Guided>& before) {
  for (const Guided& old : before) {
    const auto mission = std::ranges::find(missions, old.id, &Guided::id);
    if (mission != missions.end()) {
      // Only the state is taken over; MissionsOf works out again whether the mission is open.
      mission->state = old.state;
    } else if (old.GetState() == Guided::MissionState::Clear) {
      for (const auto& reward : old.rewards) {
        SendPresent(owner, {reward.m_item_type, reward.m_item_id, reward.num}, old.title);
      }
    }
  }
}

static const Board& UsualBoard(const State& state) { return Sample<Board>(state, "player/missions.json").front(); }

/// Words, goals and rewards may have changed since the last look.
static void ReadTables(Owner owner, KeptMissions& kept) {
  // The fresh sample goes in and the player's last board comes out in one step; GoOn needs both.
  const Board before = std::exchange(kept.board, UsualBoard(owner.state));
  const Guide guideBefore = std::exchange(kept.guide, Sample<Guide>(owner.state, "player/guide.json").front());
  if (HasMissionCampaign(owner.state)) {
    // Doubles the fresh copy, not the kept numbers, so several looks on the same day don't double
    // twice.
    for (Mission::TMission& mission : kept.board.t_mission_daily_array) mission.num *= 2;
  }
  GoOn(owner, kept.board.t_mission_daily_array, before.t_mission_daily_array);
  GoOn(owner, kept.board.t_mission_total_array, before.t_mission_total_array);
  GoOn(owner, kept.guide.beginnerMissionData, guideBefore.beginnerMissionData);
  // This belongs to the player, but the sample has just overwritten it.
  kept.guide.read_story = guideBefore.read_story;
}

/// As the player has left them, or a new day's.
static KeptMissions& LastMissions(Owner owner) {
  auto& kept = owner.account.kept.Get<KeptMissions>();
  if (HasBegun(Today(owner.state), kept.day)) {
    kept.day = Today(owner.state);
    // Drops yesterday's progress along with rewards nobody fetched. It has to happen before
    // ReadTables, which would carry both over into the new day.
    kept.board.t_mission_daily_array = UsualBoard(owner.state).t_mission_daily_array;
  }
  return kept;
}

/// As they stand now.
static KeptMissions& MissionsOf(Owner owner) {
  PlayerAccount& account = owner.account;
  KeptMissions& kept = LastMissions(owner);
  Board& board = kept.board;
  // Must come first, since it replaces the board and the guide and would undo the steps below.
  // `board` refers to the member itself, so it stays valid.
  ReadTables(owner, kept);
  // Any look at the missions counts as the day's login.
  Reach(board, kLogin, 1);
  Reach(board, kLevel, account.player.lv);
  Reach(board, kUnits, std::ssize(account.units));
  Reach(board, kLink, !account.tessmoorId.empty());
  for (const auto& [deed, category] : kCounted) {
    // Taken from the tallies, so deeds from before a mission joined the table count as well. The
    // daily ones are left out, because a tally doesn't start anew with the day.
    if (category > kLastDaily) Reach(board, category, TimesDone(account, deed));
  }
  // Comes after the login is counted, as it adds up the clear flags of the day's missions. It
  // leaves itself out, or its own clearing would raise its progress by one.
  Reach(board, kDailyMissions, std::ranges::count_if(board.t_mission_daily_array, [](const Mission::TMission& mission) {
          return mission.clear_flg && mission.clear_category != kDailyMissions;
        }));
  board.clan_flg = ClanOf(owner.state, account).has_value();
  // Who has no clan would be refused there. The client greys out only what isn't a day's mission.
  if (Mission::TMission* war = Find(board, kWinWar)) war->link = board.clan_flg ? "WarTop" : "";
  for (Guided& mission : kept.guide.beginnerMissionData) {
    mission.is_open |= IsOpen(account, Data::LiberationType::Clan);  // the closed ones wait for the clans
    const auto isDone = [&](const auto& it) { return it.second == mission.id && TimesDone(account, it.first) > 0; };
    // Without the test for IsOver, a mission already received would fall back to Clear and could
    // be received again.
    if (!mission.IsOver() && std::ranges::any_of(kGuided, isDone)) mission.state = int32_t(Guided::MissionState::Clear);
  }
  return kept;
}

void Tell(Owner owner, Deed deed, int32_t times) {
  // The day must be renewed before counting, or the deed would be added to yesterday's missions
  // and then dropped with them.
  KeptMissions& kept = LastMissions(owner);
  auto tally = std::ranges::find(kept.tallies, Name(deed), &Tally::deed);
  // Growing the vector can invalidate the old iterator, so the one that insert returns is used
  // from here on.
  if (tally == kept.tallies.end()) tally = kept.tallies.insert(tally, {std::string(Name(deed))});
  tally->times += times;
  for (const auto& [counted, category] : kCounted) {
    // The lasting missions are skipped, since MissionsOf reads the tally that was just raised.
    Mission::TMission* daily = counted == deed && category <= kLastDaily ? Find(kept.board, category) : nullptr;
    if (daily) daily->param += times;  // the next look tells whether that is enough
  }
}

// Gives 0 for a deed never told. It doesn't renew the day, which the tallies don't depend on.
int32_t TimesDone(const PlayerAccount& account, Deed deed) {
  const auto& tallies = account.kept.Get<KeptMissions>().tallies;
  const auto tally = std::ranges::find(tallies, Name(deed), &Tally::deed);
  return tally == tallies.end() ? 0 : tally->times;
}

int32_t WaitingMissions(Owner owner) {
  // A full look, not a mere count: it may start a new day's missions and send presents for
  // missions that have left the table.
  const Board& board = MissionsOf(owner).board;
  return int32_t(std::ranges::count_if(board.t_mission_daily_array, &Mission::TMission::IsWaiting) +
                 std::ranges::count_if(board.t_mission_total_array, &Mission::TMission::IsWaiting));
}

std::optional<GuideStep> NextOfGuide(Owner owner) {
  using enum Guided::MissionState;
  const std::vector<Guided>& missions = MissionsOf(owner).guide.beginnerMissionData;
  // Two passes, so a waiting reward goes before an open mission that stands earlier in the list.
  // If the first is NotClear and the second Clear, the second is returned with isClear set.
  for (const auto state : {Clear, NotClear}) {
    for (const Guided& mission : missions) {
      if (mission.is_open && mission.GetState() == state)
        return GuideStep{mission.title, mission.objective, state == Clear};
    }
  }
  return std::nullopt;
}

static Answer GetMissions(Call& call) { return Answer::Of(MissionsOf(call).board); }

/// Gives what waits in the category.
template <class Response, auto list>
static Answer Receive(Call& call) {
  const int32_t category = call.Need<Mission::RecieveRequest>().clearCategory;
  // The template argument picks the daily or the lasting list. It is a reference, so the flags set
  // below are kept and also show in the answer.
  auto& missions = MissionsOf(call).board.*list;
  Changes changes;
  std::string message;
  bool hasRoom = true;
  for (Mission::TMission& mission : missions) {
    if (mission.clear_category != category || !mission.IsWaiting()) continue;
    // Set whatever GiveOrSend returns: what the player has no room for goes to the present box, so
    // the reward counts as received either way.
    mission.get_flg = true;
    // &= still makes the call when hasRoom is already false, where a short-circuiting && would
    // leave out the remaining rewards.
    hasRoom &= GiveOrSend(call, {Items(call.state, mission.m_item_id, mission.num)}, mission.title, changes);
    // Two missions read 『A』, a line break and 『B』, directly followed by the closing words.
    message += (message.empty() ? "『" : "\n『") + mission.title + "』";
  }
  message = message.empty() ? "受け取れる報酬はありません" : message + "の報酬を受け取りました";
  if (!hasRoom) message += "\n持ちきれない分は\nプレゼントボックスに届きました";
  return Answer::Of(Response{message, missions, changes.items, changes.units});
}

static Answer GetGuide(Call& call) { return Answer::Of(MissionsOf(call).guide); }

static Answer ReadOpening(Call& call) {
  MissionsOf(call).guide.read_story = true;
  return {};
}

static Answer ReceiveGuided(Call& call) {
  const auto asked = call.Need<BeginnerMission::ReceiveRewardRequest>();
  std::vector<Guided>& missions = MissionsOf(call).guide.beginnerMissionData;
  const auto mission = std::ranges::find(missions, asked.m_beginner_mission_id, &Guided::id);
  if (mission == missions.end() || mission->GetState() != Guided::MissionState::Clear) return Answer::Http(400);
  // Written to the kept list, so the answer already shows it and a repeated request gets status
  // 400.
  mission->state = int32_t(Guided::MissionState::Compleate);
  Changes changes;
  for (const auto& reward : mission->rewards) {
    const Goods goods{reward.m_item_type, reward.m_item_id, reward.num};
    if (goods.type == RixDef::Item::kTypeChara) {
      SendPresent(call, goods, mission->title);  // the answer has no place for units
    } else {
      GiveOrSend(call, {goods}, mission->title, changes);
    }
  }
  return Answer::Of(BeginnerMission::ReceiveRewardRequestResponse{missions, changes.arms, changes.items});
}

/// The first chapter lies behind them, and some of today's work is done.
static void KnowMissions(Owner owner) {
  using enum Deed;
  MissionsOf(owner).guide.read_story = true;
  // Goes through Tell like real play. At the next look SetParty, RaiseUnit and ClearStoryQuest
  // clear the guide's missions 1 to 3; today's categories 2, 3 and 4 each gain one, and
  // ClearChapter counts for 102.
  for (const Deed deed : {SetParty, RaiseUnit, ClearStoryQuest, ClearCharaQuest, ClearChapter}) Tell(owner, deed);
}

void AddMissions(Server& server) {
  server.Add("mission/get_data", Access::Player, GetMissions);
  server.Add("mission/receive_daily", Access::Player,
             Receive<Mission::DailyRecieveResponse, &Board::t_mission_daily_array>);
  server.Add("mission/receive_total", Access::Player,
             Receive<Mission::TotalRecieveResponse, &Board::t_mission_total_array>);
  server.Add("beginnerMission/get_data", Access::Player, GetGuide);
  server.Add("beginnerMission/read_story", Access::Player, ReadOpening);
  server.Add("beginnerMission/receive_reward", Access::Player, ReceiveGuided);
  server.AddToStart("veteran", KnowMissions);
}

}  // namespace LocalServer
