#pragma once
// Names, look-ups and sorting of clans, their members and facilities.
#include "base/OrderedMap.h"
#include "core/records/ClanRecords.h"

namespace Tessmoor::Rix::Data {

using ClanNames = std::array<std::string_view, 3>;

namespace ClanPolicyExt {
std::string_view GetPolicyName(ClanPolicy policy);
const ClanNames& GetPolicyNameAll();
}  // namespace ClanPolicyExt
namespace ClanRankExt {
std::string_view GetRankName(ClanRank rank);
const ClanNames& GetRankNameAll();
}  // namespace ClanRankExt
namespace ClanRoleExt {
std::string_view GetRoleName(ClanRole role);
}
namespace ClanSubscribeExt {
std::string_view GetSubscribeName(ClanSubscribe subscribe);
const ClanNames& GetSubscribeNameAll();
}  // namespace ClanSubscribeExt

/// By member id.
using TClanMemberDictionary = OrderedMap<int64_t, TClanMember>;
using PlayerDictionary = OrderedMap<int64_t, Player>;

namespace TClanMemberDictionaryExtension {
/// Null when the clan has none in the map.
const TClanMember* GetLeaderTClanMember(const TClanMemberDictionary& map, int64_t t_clan_id);
const TClanMember* GetSubLeaderTClanMember(const TClanMemberDictionary& map, int64_t t_clan_id);
/// The player's own for an id of 0 or below. Throws when it isn't there.
const TClanMember& GetTClanMember(const TClanMemberDictionary& map, int64_t t_member_id);
}  // namespace TClanMemberDictionaryExtension

namespace PlayerDictionaryExtension {
/// The same.
const Player& GetPlayer(const PlayerDictionary& map, int64_t t_member_id);
}  // namespace PlayerDictionaryExtension

/// Members with equal keys come by their public number, whatever the direction.
namespace ClanMemberListExtension {
void SortLvAsc(std::vector<ClanMember>& list);
void SortLvDesc(std::vector<ClanMember>& list);
void SortLastLoginDateAsc(std::vector<ClanMember>& list);
void SortLastLoginDateDesc(std::vector<ClanMember>& list);
void SortJoinDateAsc(std::vector<ClanMember>& list);
void SortJoinDateDesc(std::vector<ClanMember>& list);
}  // namespace ClanMemberListExtension

/// The levels of one facility. The first two sort the list by gil, and throw for an empty one.
namespace MClanCircleLvListExtension {
/// What the invested gil has reached, at least the first level.
const MClanCircleLv& FindByGil(std::vector<MClanCircleLv>& list, int32_t gil);
/// The level after that, or the last.
const MClanCircleLv& FindByGilNext(std::vector<MClanCircleLv>& list, int32_t gil);
/// Null for an empty list.
const MClanCircleLv* FindMaxLv(const std::vector<MClanCircleLv>& list);
int32_t SumGilByLv(const std::vector<MClanCircleLv>& list, int32_t lv);
}  // namespace MClanCircleLvListExtension

}  // namespace Tessmoor::Rix::Data
