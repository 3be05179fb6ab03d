// How clans stand in the war. No battle of it can be fought yet, so only sample players have points: by their levels.
#include "base/Text.h"
#include "localserver/Clans.h"
#include "localserver/Players.h"

namespace LocalServer {

// The lowest points of each grade, in ascending order, which the binary search in WarGradeOf
// needs. The grade is the number of entries reached.
static constexpr int32_t kGradePoints[] = {1, 3000, 6000, 10000, 16000, 24000, 36000};

// Members whose account is missing or isn't a sample get no row, so the list can be shorter than
// the clan's. A sample player at level 50 brings 50 * 60 = 3000 points.
std::vector<Data::TClanBattleMemberPoint> WarPointsOf(State& state, const KeptClan& clan) {
  std::vector<Data::TClanBattleMemberPoint> points;
  for (const Data::TClanMember& member : clan.members) {
    const PlayerAccount* account = FindMember(state, member.t_member_id);
    if (!account || !IsSample(*account)) continue;
    points.push_back({member.t_member_id, int32_t(clan.clan.id), clan.clan.m_region_id, account->player.lv * 60});
  }
  return points;
}

static int32_t PointsOf(State& state, const KeptClan& clan) {
  int32_t sum = 0;
  for (const auto& row : WarPointsOf(state, clan)) sum += row.point;
  return sum;
}

int32_t WarGradeOf(State& state, const KeptClan& clan) {
  // A threshold that is met exactly counts as reached: 0 points give grade 0, 2999 give 1 and 3000
  // give 2.
  return int32_t(std::ranges::upper_bound(kGradePoints, PointsOf(state, clan)) - std::begin(kGradePoints));
}

Data::ClanTopWarData WarSummaryOf(Owner owner, const KeptClan& clan) {
  State& state = owner.state;
  const int32_t points = PointsOf(state, clan), grade = WarGradeOf(state, clan);
  // Strictly more points, so clans with equal points share a rank and a clan is never ahead of
  // itself.
  const auto isAhead = [&](const KeptClan& other) { return PointsOf(state, other) > points; };
  return {.clan_grade = grade,
          .clan_grade_name = grade > 0 ? Fill("ランク{0}", grade) : "",
          .clan_point = points,
          .clan_rank = int32_t(std::ranges::count_if(AllClans(state), isAhead)) + 1,
          .clan_next_rank_point = grade < std::ssize(kGradePoints) ? kGradePoints[grade] : 0,
          .t_clan_battle_member_point_arr = WarPointsOf(state, clan)};
}

std::vector<int32_t> WarHistoryOf(State&, int32_t) { return {0, 0}; }  // no season has ended

}  // namespace LocalServer
