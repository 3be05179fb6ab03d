#pragma once
// The clan war. A season is a week; each day's battles rest from midnight to the date line.
#include "localserver/Clans.h"
#include "war/WarCallRecords.h"

namespace Tessmoor::Rix::Battle {
struct RequestGetBattleInitData;
}

namespace LocalServer {

// --- scores ---

inline constexpr int32_t kClanGradePoints[] = {1, 3000, 6000, 10000, 16000, 24000, 36000};
inline constexpr int32_t kMemberGradePoints[] = {1, 500, 1500, 3000, 5000};

int32_t GradeAt(std::span<const int32_t> grades, int32_t points);
/// Points stay with the clan for which they were won.
void AddWarPoints(State& state, const KeptClan& clan, int64_t memberId, int32_t points);
struct WarGrades {
  int32_t clan = 0, member = 0;
};
/// In the clan with which the player ended that season; none without points of their own.
std::optional<WarGrades> GradesEarned(Owner owner, int32_t season);
/// The player has come back since that season's end, and has its reward.
bool IsSettled(const PlayerAccount& account, int32_t season);
War::WarRegionData RegionStanding(State& state, int32_t season);
/// The best first; equal scores share a place.
std::vector<War::ClanRankingData> ClanRanking(State& state, int32_t season);
/// Of all who have points, or of all members of one clan.
std::vector<War::MemberRankingData> MemberRanking(State& state, int32_t season, const KeptClan* only = nullptr);
/// Without the day's challenges.
War::WarBattleData Standing(Owner owner, int32_t season, const KeptClan& clan);

// --- battles ---

/// Spends a challenge for good: a start whose answer got lost looks just like a flight from a defeat.
/// Ends the request unless the opponent is on the player's list and may be fought now.
void BeginWarBattle(Owner owner, const Battle::RequestGetBattleInitData& asked);
/// Of the battle that was begun last; null without one.
const PlayerAccount* WarOpponent(Owner owner);
War::Result::WarResultData EndWarBattle(Owner owner, bool isWon);

}  // namespace LocalServer
