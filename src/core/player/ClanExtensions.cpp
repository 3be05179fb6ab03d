/*
 * Turns clan settings into their labels, finds members and players in maps, and orders lists of
 * members and facility levels. The public functions are thin: each group passes its own label
 * array, role or sort key to a shared helper in the unnamed namespace. The level look-ups by gil
 * sort the caller's list in place before they search it, while the other two level functions leave
 * it alone. References and pointers that are returned point into the caller's container and last
 * no longer than its elements.
 */
#include "core/player/ClanExtensions.h"

#include "net/AppManager.h"

namespace Tessmoor::Rix::Data {
namespace {

constexpr ClanNames kPolicyNames = {"まったり", "普通", "本気"};
constexpr ClanNames kRankNames = {"会話重視", "育成重視", "戦争重視"};
constexpr ClanNames kRoleNames = {"団長", "副団長", "団員"};
constexpr ClanNames kSubscribeNames = {"手動認証", "自動認証", "募集なし"};

template <class E>
std::string_view NameIn(const ClanNames& names, E value) {
  // The enums count from 1 and the arrays from 0: a role of 2 reads index 1, "副団長". A value of 0
  // wraps round to the largest `size_t`, so `at` throws for it just as it does for 4.
  return names.at(size_t(value) - 1);
}

// The first match in the map's order wins, which matters for a role that several members can hold.
const TClanMember* FindByRole(const TClanMemberDictionary& map, int64_t t_clan_id, ClanRole role) {
  for (const auto& [id, member] : map) {
    if (member.t_clan_id == t_clan_id && member.GetClanRole() == role) return &member;
  }
  return nullptr;
}

template <class T>
const T& Get(const OrderedMap<int64_t, T>& map, int64_t t_member_id, std::string_view what) {
  const auto& own = AppManager::Instance()->TMember;
  // Without a player of our own the id becomes 0, which ends in the exception below unless the map
  // has an entry for 0.
  const int64_t id = t_member_id > 0 ? t_member_id : own ? own->id : 0;
  auto found = map.find(id);
  if (found == map.end()) throw std::out_of_range("not found " + std::string(what) + ".id:" + std::to_string(id));
  return found->second;
}

// `before` sets the direction for the key alone. When neither key comes before the other, the
// lower `scramble_id` goes first: of two members at level 30 with the numbers 5 and 9, 5 leads in
// both the ascending and the descending list.
template <class Compare, class Key>
void Sort(std::vector<ClanMember>& list, Compare before, const Key& key) {
  std::ranges::sort(list, [&](const ClanMember& a, const ClanMember& b) {
    if (before(key(a), key(b))) return true;
    return !before(key(b), key(a)) && a.Player.scramble_id < b.Player.scramble_id;
  });
}

int32_t LvOf(const ClanMember& member) { return member.Player.lv; }
// Dates are compared as text, so the order is that of time as long as their format sorts that way.
std::string_view LastLoginOf(const ClanMember& member) { return member.Player.last_login_date; }
std::string_view JoinDateOf(const ClanMember& member) { return member.TClanMember.join_date; }

/// The last level whose gil is reached.
size_t IndexByGil(std::vector<MClanCircleLv>& list, int32_t gil) {
  if (list.empty()) throw std::invalid_argument("empty List<MClanCircleLv>");
  // The search below needs ascending gil. Being stable, the sort keeps rows of equal gil in their
  // given order, and the last of them is the one found.
  std::ranges::stable_sort(list, {}, &MClanCircleLv::gil);
  // Finds the first row that costs more than `gil` and steps back by one. With rows at 0, 100 and
  // 300, a gil of 150 stops at index 2 and gives 1; exactly 100 gives 1 too. A gil below the first
  // row gives 0 instead of wrapping round.
  const size_t reached = std::ranges::upper_bound(list, gil, {}, &MClanCircleLv::gil) - list.begin();
  return reached ? reached - 1 : 0;
}

}  // namespace

std::string_view ClanPolicyExt::GetPolicyName(ClanPolicy policy) { return NameIn(kPolicyNames, policy); }
const ClanNames& ClanPolicyExt::GetPolicyNameAll() { return kPolicyNames; }
std::string_view ClanRankExt::GetRankName(ClanRank rank) { return NameIn(kRankNames, rank); }
const ClanNames& ClanRankExt::GetRankNameAll() { return kRankNames; }
std::string_view ClanRoleExt::GetRoleName(ClanRole role) { return NameIn(kRoleNames, role); }
std::string_view ClanSubscribeExt::GetSubscribeName(ClanSubscribe subscribe) {
  return NameIn(kSubscribeNames, subscribe);
}
const ClanNames& ClanSubscribeExt::GetSubscribeNameAll() { return kSubscribeNames; }

namespace TClanMemberDictionaryExtension {
const TClanMember* GetLeaderTClanMember(const TClanMemberDictionary& map, int64_t t_clan_id) {
  return FindByRole(map, t_clan_id, ClanRole::Leader);
}
const TClanMember* GetSubLeaderTClanMember(const TClanMemberDictionary& map, int64_t t_clan_id) {
  return FindByRole(map, t_clan_id, ClanRole::SubLeader);
}
const TClanMember& GetTClanMember(const TClanMemberDictionary& map, int64_t t_member_id) {
  return Get(map, t_member_id, "TClanMember");
}
}  // namespace TClanMemberDictionaryExtension

const Player& PlayerDictionaryExtension::GetPlayer(const PlayerDictionary& map, int64_t t_member_id) {
  return Get(map, t_member_id, "TMember");
}

namespace ClanMemberListExtension {
void SortLvAsc(std::vector<ClanMember>& list) { Sort(list, std::less(), LvOf); }
void SortLvDesc(std::vector<ClanMember>& list) { Sort(list, std::greater(), LvOf); }
void SortLastLoginDateAsc(std::vector<ClanMember>& list) { Sort(list, std::less(), LastLoginOf); }
void SortLastLoginDateDesc(std::vector<ClanMember>& list) { Sort(list, std::greater(), LastLoginOf); }
void SortJoinDateAsc(std::vector<ClanMember>& list) { Sort(list, std::less(), JoinDateOf); }
void SortJoinDateDesc(std::vector<ClanMember>& list) { Sort(list, std::greater(), JoinDateOf); }
}  // namespace ClanMemberListExtension

namespace MClanCircleLvListExtension {
const MClanCircleLv& FindByGil(std::vector<MClanCircleLv>& list, int32_t gil) { return list[IndexByGil(list, gil)]; }
const MClanCircleLv& FindByGilNext(std::vector<MClanCircleLv>& list, int32_t gil) {
  // With three rows, index 1 leads to 2, and 2 stays at 2. The list can't be empty here, since
  // `IndexByGil` has thrown by then, so `size() - 1` doesn't wrap.
  return list[std::min(IndexByGil(list, gil) + 1, list.size() - 1)];
}
const MClanCircleLv* FindMaxLv(const std::vector<MClanCircleLv>& list) {
  // Goes by level and not by position, so it needs no sorted list.
  auto found = std::ranges::max_element(list, {}, &MClanCircleLv::lv);
  return found == list.end() ? nullptr : &*found;
}
int32_t SumGilByLv(const std::vector<MClanCircleLv>& list, int32_t lv) {
  int32_t sum = 0;
  // Includes the row of `lv` itself, in whatever order the rows stand: gil of 0, 100 and 300 for
  // levels 1 to 3 sums to 100 for level 2.
  for (const MClanCircleLv& row : list) sum += row.lv <= lv ? row.gil : 0;
  return sum;
}
}  // namespace MClanCircleLvListExtension

}  // namespace Tessmoor::Rix::Data
