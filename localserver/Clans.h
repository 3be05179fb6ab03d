#pragma once
// The one world of clans, which all accounts share. References hold until a clan is founded or dissolved.
#include "core/records/ClanRecords.h"
#include "localserver/State.h"

namespace LocalServer {

struct KeptClan {
  Data::TClan clan;
  std::vector<Data::TClanMember> members;  // as they came
  std::vector<Data::TClanCircle> circles;
  std::vector<Data::TClanBoard> board;  // the oldest first
  std::vector<Data::TClanActivity> log;
  int32_t livedOn = 0;  // the last day on which sample players did something here

  /// Null for who isn't one.
  Data::TClanMember* Member(int64_t memberId);
  const Data::TClanMember& Leader() const;
};

/// With twelve clans of sample players, four in each region.
std::vector<KeptClan>& AllClans(State& state);
/// Null when there is none.
KeptClan* FindClan(State& state, int64_t clanId);
KeptClan* FindClanOf(State& state, const PlayerAccount& account);
/// A post, an application or an invitation waits for the player.
bool HasClanNews(Owner owner);

struct Region {
  Data::MClanRegion row;
  int32_t welcomeStoryId = 0;
  const char *ahead = "", *behind = "";  // what its character says of the war
};
const std::vector<Region>& Regions();
const std::vector<Data::MClanCircle>& Circles();
const std::vector<Data::MClanCircleLv>& CircleLevels();
/// The level that each of its facilities has reached.
std::vector<Data::MClanCircleLv> CircleLevelsOf(const KeptClan& clan);

// What the clans have to do with the war.

/// A season is a week.
int32_t SeasonOf(const State& state);
/// Keeps the results of the seasons from that one on, as far as they are over. Before a clan changes in a new one.
void CloseSeasons(State& state, int32_t lastSeen);
/// For a clan that is being dissolved: its points stay in the season's ranking.
void LeaveWar(State& state, const KeptClan& clan);
/// Sends the rewards of the last season in which the player was here, once it is over.
void PaySeason(Owner owner);
/// What opens a season for a member who was in the clan before it began; 0 once the top screen has had it.
int32_t WaitingSeasonStory(Owner owner);

int32_t WarGradeOf(State& state, const KeptClan& clan);
std::vector<Data::TClanBattleMemberPoint> WarPointsOf(State& state, const KeptClan& clan);
/// For the top screen, of a player in that clan.
Data::ClanTopWarData WarSummaryOf(Owner owner, const KeptClan& clan);
/// The region's places in the last two seasons.
std::vector<int32_t> WarHistoryOf(State& state, int32_t regionId);

}  // namespace LocalServer
