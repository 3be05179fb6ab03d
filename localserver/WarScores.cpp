// How members, clans and regions stand in the war. Sample players have points by their levels.
// What a season ended with is kept, so that nothing done afterwards changes its result.
#include <set>

#include "base/Extensions.h"
#include "base/Record.h"
#include "localserver/Clock.h"
#include "localserver/Players.h"
#include "localserver/War.h"

namespace LocalServer {
// AddWarPoints keeps one row for a season, clan and member together and adds to it. Sample points
// aren't in here; Enter works them out each time.
struct WarScore {
  int32_t season = 0;
  int64_t clan = 0, member = 0;
  int32_t points = 0;
};
/// A clan as it takes part in a season.
struct Entrant {
  int32_t season = 0;
  Data::TClan clan;
  std::string leaderName;
  // Can be more than the members have together: what was won by somebody who has left since still
  // counts for the clan.
  int32_t points = 0;
  std::vector<Data::TClanBattleMemberPoint> members;
};
struct WarScores {
  static constexpr char kKeptAs[] = "war scores";
  std::vector<WarScore> rows;
  std::vector<Entrant> ended;  // as they stood when the season or the clan came to its end
};
}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::WarScore, LocalServer::Entrant, LocalServer::WarScores>;

namespace LocalServer {
namespace {

constexpr int32_t kSeasonsShown = 2;  // before the present one

// The grades have to ascend. With limits of 100 and 200, 100 points give 200, and 200 points give
// 0, as nothing lies above.
int32_t NextGradeAt(std::span<const int32_t> grades, int32_t points) {
  const auto next = std::ranges::upper_bound(grades, points);
  return next == grades.end() ? 0 : *next;
}

// Works from level, season and id alone, so asking again gives the same number while the level
// stays. Level 20 with a remainder of 3 gives 20 * 20 * 15 / 10 = 600. Real players and unknown
// ids get 0.
int32_t SamplePoints(State& state, int32_t season, int64_t memberId) {
  const PlayerAccount* account = FindMember(state, memberId);
  if (!account || !IsSample(*account)) return 0;
  // The best of them have as many as somebody who wins all battles of a week.
  return account->player.lv * account->player.lv * (12 + int32_t((memberId + season) % 7)) / 10;
}

int32_t WonPoints(const State& state, int32_t season, const KeptClan& clan, std::optional<int64_t> memberId) {
  int32_t sum = 0;
  for (const WarScore& row : state.kept.Get<WarScores>().rows) {
    // Without a member the row is compared with itself, which lets all rows of the clan through.
    if (row.season == season && row.clan == clan.clan.id && row.member == memberId.value_or(row.member)) {
      sum += row.points;
    }
  }
  return sum;
}

// Takes the leader, members and levels of this moment even for an earlier season, which is why
// CloseSeasons stores the result.
Entrant Enter(State& state, int32_t season, const KeptClan& clan) {
  const PlayerAccount* leader = FindMember(state, clan.Leader().t_member_id);
  Entrant entrant{season, clan.clan, leader ? leader->player.user_name : "",
                  WonPoints(state, season, clan, std::nullopt)};
  for (const Data::TClanMember& member : clan.members) {
    const int64_t id = member.t_member_id;
    const int32_t given = SamplePoints(state, season, id);
    // The sum began with everything won for the clan, so just the sample's share is added here;
    // the member's whole points would count the won ones twice.
    entrant.points += given;
    entrant.members.push_back(
        {id, int32_t(clan.clan.id), clan.clan.m_region_id, given + WonPoints(state, season, clan, id)});
  }
  return entrant;
}

std::vector<Entrant> Entrants(State& state, int32_t season) {
  const std::vector<KeptClan>& clans = AllClans(state);  // first: it closes the seasons that are over
  auto entrants = ArrayExtensions::FindAll(std::as_const(state).kept.Get<WarScores>().ended,
                                           [=](const Entrant& entrant) { return entrant.season == season; });
  // An earlier season consists of what was stored. In the present one the stored entrants are
  // those LeaveWar has put there, and the other clans are worked out anew.
  if (season != SeasonOf(state)) return entrants;
  for (const KeptClan& clan : clans) entrants.push_back(Enter(state, season, clan));
  return entrants;
}

int32_t PointsIn(const Entrant& entrant, int64_t memberId) {
  const auto row = std::ranges::find(entrant.members, memberId, &Data::TClanBattleMemberPoint::t_member_id);
  return row == entrant.members.end() ? 0 : row->point;
}

template <class Row>
std::vector<Row> Ranked(std::vector<Row> rows) {
  // Equal scores share a place and the places after them are skipped: 50, 30, 30, 10 become 1, 2,
  // 2, 4. The sort is stable, so equals stay in the order they came in.
  std::ranges::stable_sort(rows, std::greater(), &Row::score);
  for (size_t i = 0; i < rows.size(); ++i) {
    rows[i].rank = i > 0 && rows[i].score == rows[i - 1].score ? rows[i - 1].rank : int32_t(i + 1);
  }
  return rows;
}

// Agrees with Ranked, but also works for points that aren't in the ranking: among 50, 30, 30, 10 a
// 30 is second and a 0 fifth.
template <class Row>
int32_t PlaceOf(const std::vector<Row>& ranking, int32_t points) {
  return int32_t(std::ranges::count_if(ranking, [=](const Row& row) { return row.score > points; })) + 1;
}

}  // namespace

int32_t SeasonOf(const State& state) { return WeekOf(Today(state)); }

// Counts the limits that are reached: with 100 and 200, 99 points are grade 0, 100 are grade 1 and
// 250 are grade 2.
int32_t GradeAt(std::span<const int32_t> grades, int32_t points) {
  return int32_t(std::ranges::upper_bound(grades, points) - grades.begin());
}

void AddWarPoints(State& state, const KeptClan& clan, int64_t memberId, int32_t points) {
  auto& rows = state.kept.Get<WarScores>().rows;
  const int32_t season = SeasonOf(state);
  // Somebody who changes clans gets a second row, so the points stay with the clan they were won
  // for.
  const auto own = std::ranges::find_if(rows, [&](const WarScore& row) {
    return row.season == season && row.clan == clan.clan.id && row.member == memberId;
  });
  (own == rows.end() ? rows.emplace_back(WarScore{season, clan.clan.id, memberId}) : *own).points += points;
}

// Stores first and thins out afterwards, since Enter reads the rows.
void CloseSeasons(State& state, int32_t lastSeen) {
  const int32_t now = SeasonOf(state);
  auto& [rows, ended] = state.kept.Get<WarScores>();
  // A clock that was set back opens them again.
  std::erase_if(ended, [&](const Entrant& entrant) { return entrant.season >= now; });
  // The set drops doubles, which would store a season twice. Last seen 10 and now 11 store just
  // 10; last seen 10 and now 15 store 10, 13 and 14. Nothing is stored when the season is the same
  // or the clock went back.
  for (const int32_t season : std::set{lastSeen, now - kSeasonsShown, now - 1}) {
    if (season < lastSeen || season >= now) continue;
    for (const KeptClan& clan : AllClans(state)) ended.push_back(Enter(state, season, clan));
  }
  // The season that was seen last isn't past yet: the clock may go back to it.
  const int32_t past = std::min(now, lastSeen);
  // Has to come before the entrants are thinned out, as a row that stays also keeps its entrant.
  std::erase_if(rows, [&](const WarScore& row) {
    if (row.season >= past) return false;
    const PlayerAccount* account = FindMember(state, row.member);
    return !account || IsSettled(*account, row.season);
  });
  // An older one is only needed for the reward of a player who has fought in it.
  std::erase_if(ended, [&](const Entrant& entrant) {
    const auto isItsOwn = [&](const WarScore& row) {
      return row.season == entrant.season && row.clan == entrant.clan.id;
    };
    // With past at 10, seasons from 8 on stay in any case, and 7 stays while a row of that clan is
    // left.
    return entrant.season < past - kSeasonsShown && std::ranges::none_of(rows, isItsOwn);
  });
}

// Enter needs the clan with its leader and members still in place. A clan that stayed among
// AllClans after this would stand twice in the present season.
void LeaveWar(State& state, const KeptClan& clan) {
  Entrant last = Enter(state, SeasonOf(state), clan);
  // Without members nobody draws points or a grade from this entrant, while the clan and its
  // region keep the sum.
  last.members.clear();
  if (last.points > 0) state.kept.Get<WarScores>().ended.push_back(std::move(last));
}

std::optional<WarGrades> GradesEarned(Owner owner, int32_t season) {
  for (const Entrant& entrant : Entrants(owner.state, season)) {
    // A member with 0 points counts as not having taken part and gets no grades at all, rather
    // than two zeros.
    if (const int32_t own = PointsIn(entrant, owner.account.member.id)) {
      return WarGrades{GradeAt(kClanGradePoints, entrant.points), GradeAt(kMemberGradePoints, own)};
    }
  }
  return std::nullopt;
}

War::WarRegionData RegionStanding(State& state, int32_t season) {
  const std::vector<Entrant> entrants = Entrants(state, season);
  War::WarRegionData standing;
  for (const Region& region : Regions()) {
    auto& points = standing.region_point_arr.emplace_back(War::TClanBattleRegionPoint{region.row.id});
    auto& count = standing.region_clan_count_arr.emplace_back(War::RegionClanCount{region.row.id});
    for (const Entrant& entrant : entrants) {
      if (entrant.clan.m_region_id != region.row.id) continue;
      points.point += entrant.points;
      // A clan that has left still gives its points to the region but isn't counted.
      count.clan_count += !entrant.members.empty();
    }
  }
  return standing;
}

std::vector<War::ClanRankingData> ClanRanking(State& state, int32_t season) {
  std::vector<War::ClanRankingData> rows;
  for (const Entrant& entrant : Entrants(state, season)) {
    if (entrant.points == 0) continue;
    // The number of members is today's, even for an earlier season, and 0 when the clan is gone.
    const KeptClan* today = FindClan(state, entrant.clan.id);
    rows.push_back({0, entrant.points, GradeAt(kClanGradePoints, entrant.points), entrant.clan,
                    today ? int32_t(today->members.size()) : 0, entrant.leaderName});
  }
  return Ranked(std::move(rows));
}

std::vector<War::MemberRankingData> MemberRanking(State& state, int32_t season, const KeptClan* only) {
  std::vector<War::MemberRankingData> rows;
  for (const Entrant& entrant : Entrants(state, season)) {
    for (const Data::TClanBattleMemberPoint& member : entrant.members) {
      // With a clan given, all of its members are listed, even at 0 points; otherwise those of all
      // clans who have points.
      const bool isListed = only ? only->clan.id == entrant.clan.id : member.point > 0;
      const PlayerAccount* account = isListed ? FindMember(state, member.t_member_id) : nullptr;
      if (account) rows.push_back({0, member.point, member.m_region_id, Shown(*account)});
    }
  }
  return Ranked(std::move(rows));
}

War::WarBattleData Standing(Owner owner, int32_t season, const KeptClan& clan) {
  State& state = owner.state;
  int32_t ours = 0, own = 0;
  for (const Entrant& entrant : Entrants(state, season)) {
    if (entrant.clan.id == clan.clan.id) ours = entrant.points;
    own += PointsIn(entrant, owner.account.member.id);
  }
  // Both rankings leave out 0 points, so whoever has none gets the place after the last one, and
  // the flags tell that it isn't a real place.
  return {.clan_point = ours,
          .member_point = own,
          .clan_next_rank_point = NextGradeAt(kClanGradePoints, ours),
          .member_next_rank_point = NextGradeAt(kMemberGradePoints, own),
          .clan_grade = GradeAt(kClanGradePoints, ours),
          .member_grade = GradeAt(kMemberGradePoints, own),
          .region_rank = RegionStanding(state, season).GetRank(clan.clan.m_region_id),
          .clan_rank = PlaceOf(ClanRanking(state, season), ours),
          .member_rank = PlaceOf(MemberRanking(state, season), own),
          .out_of_clan_rank_flg = ours == 0,
          .out_of_member_rank_flg = own == 0};
}

// --- what the clan's answers tell ---

std::vector<Data::TClanBattleMemberPoint> WarPointsOf(State& state, const KeptClan& clan) {
  return ArrayExtensions::FindAll(Enter(state, SeasonOf(state), clan).members,
                                  [](const auto& member) { return member.point > 0; });
}

int32_t WarGradeOf(State& state, const KeptClan& clan) {
  return GradeAt(kClanGradePoints, Enter(state, SeasonOf(state), clan).points);
}

Data::ClanTopWarData WarSummaryOf(Owner owner, const KeptClan& clan) {
  const War::WarBattleData now = Standing(owner, SeasonOf(owner.state), clan);
  return {.clan_grade = now.clan_grade,
          .clan_grade_name = now.clan_grade > 0 ? Fill("ランク{0}", now.clan_grade) : "",
          .clan_point = now.clan_point,
          .clan_rank = now.clan_rank,
          .clan_next_rank_point = now.clan_next_rank_point,
          .out_of_clan_rank_flg = now.out_of_clan_rank_flg,
          .t_clan_battle_member_point_arr = WarPointsOf(owner.state, clan)};
}

std::vector<int32_t> WarHistoryOf(State& state, int32_t regionId) {
  // These seasons are over, so the places come from stored entrants; last week's is the first of
  // the two.
  const auto place = [&](int32_t back) { return RegionStanding(state, SeasonOf(state) - back).GetRank(regionId); };
  return {place(1), place(2)};
}

}  // namespace LocalServer
