// How members, clans and regions stand in the war. Sample players have points by their levels.
#include "base/Record.h"
#include "localserver/Clock.h"
#include "localserver/Players.h"
#include "localserver/War.h"

namespace LocalServer {
struct WarScore {
  int32_t season = 0;
  int64_t clan = 0, member = 0;
  int32_t points = 0;
};
struct WarScores {
  static constexpr char kKeptAs[] = "war scores";
  std::vector<WarScore> rows;
};
}  // namespace LocalServer

template struct Tessmoor::Rix::Describes<LocalServer::WarScore, LocalServer::WarScores>;

namespace LocalServer {
namespace {

int32_t NextGradeAt(std::span<const int32_t> grades, int32_t points) {
  const auto next = std::ranges::upper_bound(grades, points);
  return next == grades.end() ? 0 : *next;
}

int32_t SamplePoints(State& state, int32_t season, int64_t memberId) {
  const PlayerAccount* account = FindMember(state, memberId);
  if (!account || !IsSample(*account)) return 0;
  return account->player.lv * (season == SeasonOf(state) ? 60 : 40 + int32_t((memberId + season) % 7) * 10);
}

int32_t WonPoints(const State& state, int32_t season, const KeptClan& clan, std::optional<int64_t> memberId) {
  int32_t sum = 0;
  for (const WarScore& row : state.kept.Get<WarScores>().rows) {
    if (row.season == season && row.clan == clan.clan.id && row.member == memberId.value_or(row.member)) {
      sum += row.points;
    }
  }
  return sum;
}

template <class Row>
std::vector<Row> Ranked(std::vector<Row> rows) {
  std::erase_if(rows, [](const Row& row) { return row.score == 0; });
  std::ranges::stable_sort(rows, std::greater(), &Row::score);
  for (size_t i = 0; i < rows.size(); ++i) {
    rows[i].rank = i > 0 && rows[i].score == rows[i - 1].score ? rows[i - 1].rank : int32_t(i + 1);
  }
  return rows;
}

template <class Row>
int32_t PlaceOf(const std::vector<Row>& ranking, int32_t points) {
  return int32_t(std::ranges::count_if(ranking, [=](const Row& row) { return row.score > points; })) + 1;
}

}  // namespace

int32_t SeasonOf(const State& state) { return WeekOf(Today(state)); }

int32_t GradeAt(std::span<const int32_t> grades, int32_t points) {
  return int32_t(std::ranges::upper_bound(grades, points) - grades.begin());
}

void AddWarPoints(State& state, const KeptClan& clan, int64_t memberId, int32_t points) {
  auto& rows = state.kept.Get<WarScores>().rows;
  const int32_t season = SeasonOf(state);
  const auto own = std::ranges::find_if(rows, [&](const WarScore& row) {
    return row.season == season && row.clan == clan.clan.id && row.member == memberId;
  });
  (own == rows.end() ? rows.emplace_back(WarScore{season, clan.clan.id, memberId}) : *own).points += points;
}

int32_t MemberPoints(State& state, int32_t season, const KeptClan& clan, int64_t memberId) {
  return SamplePoints(state, season, memberId) + WonPoints(state, season, clan, memberId);
}

int32_t ClanPoints(State& state, int32_t season, const KeptClan& clan) {
  int32_t sum = WonPoints(state, season, clan, std::nullopt);
  for (const Data::TClanMember& member : clan.members) sum += SamplePoints(state, season, member.t_member_id);
  return sum;
}

War::WarRegionData RegionStanding(State& state, int32_t season) {
  War::WarRegionData standing;
  for (const Region& region : Regions()) {
    auto& points = standing.region_point_arr.emplace_back(War::TClanBattleRegionPoint{region.row.id});
    auto& count = standing.region_clan_count_arr.emplace_back(War::RegionClanCount{region.row.id});
    for (const KeptClan& clan : AllClans(state)) {
      if (clan.clan.m_region_id != region.row.id) continue;
      points.point += ClanPoints(state, season, clan);
      ++count.clan_count;
    }
  }
  return standing;
}

std::vector<War::ClanRankingData> ClanRanking(State& state, int32_t season) {
  std::vector<War::ClanRankingData> rows;
  for (const KeptClan& clan : AllClans(state)) {
    const int32_t points = ClanPoints(state, season, clan);
    const PlayerAccount* leader = FindMember(state, clan.Leader().t_member_id);
    rows.push_back({0, points, GradeAt(kClanGradePoints, points), clan.clan, int32_t(clan.members.size()),
                    leader ? leader->player.user_name : ""});
  }
  return Ranked(std::move(rows));
}

std::vector<War::MemberRankingData> MemberRanking(State& state, int32_t season, const KeptClan* only) {
  std::vector<War::MemberRankingData> rows;
  for (const KeptClan& clan : AllClans(state)) {
    if (only && only != &clan) continue;
    for (const Data::TClanMember& member : clan.members) {
      const PlayerAccount* account = FindMember(state, member.t_member_id);
      if (!account) continue;
      rows.push_back(
          {0, MemberPoints(state, season, clan, member.t_member_id), clan.clan.m_region_id, Shown(*account)});
    }
  }
  return Ranked(std::move(rows));
}

War::WarBattleData Standing(Owner owner, int32_t season, const KeptClan& clan) {
  State& state = owner.state;
  const int32_t ours = ClanPoints(state, season, clan),
                own = MemberPoints(state, season, clan, owner.account.member.id);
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
  std::vector<Data::TClanBattleMemberPoint> rows;
  for (const Data::TClanMember& member : clan.members) {
    const int32_t points = MemberPoints(state, SeasonOf(state), clan, member.t_member_id);
    if (points > 0) rows.push_back({member.t_member_id, int32_t(clan.clan.id), clan.clan.m_region_id, points});
  }
  return rows;
}

int32_t WarGradeOf(State& state, const KeptClan& clan) {
  return GradeAt(kClanGradePoints, ClanPoints(state, SeasonOf(state), clan));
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
  const auto place = [&](int32_t back) { return RegionStanding(state, SeasonOf(state) - back).GetRank(regionId); };
  return {place(1), place(2)};
}

}  // namespace LocalServer
