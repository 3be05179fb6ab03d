// Clan members, their order, and what a facility's gil has reached.
#include "core/player/ClanExtensions.h"

#include "tests/net/Client.h"

namespace Tessmoor::Rix {
namespace {

using namespace Data;
using testing::ElementsAre;
using testing::ThrowsMessage;

class ClanMemberTest : public ClientTest {};

TEST_F(ClanMemberTest, AreFoundByRoleAndId) {
  using namespace TClanMemberDictionaryExtension;
  AppManager::Instance()->TMember = TMember{.id = 7};
  // Members 7 and 6 both have role 1 in clan 1, and 7, written first, is the one to be found.
  // Member 9 has that role too but belongs to clan 2, so the clan must be checked as well.
  TClanMemberDictionary members = {{9, {.t_clan_id = 2, .role = 1}},
                                   {8, {.t_clan_id = 1, .role = 2}},
                                   {7, {.t_clan_id = 1, .role = 1}},
                                   {6, {.t_clan_id = 1, .role = 1}}};
  EXPECT_EQ(GetLeaderTClanMember(members, 1), &members.at(7));
  EXPECT_EQ(GetSubLeaderTClanMember(members, 1), &members.at(8));
  EXPECT_EQ(GetSubLeaderTClanMember(members, 2), nullptr);
  // An id of 0 stands for the player, whose own id is 7 here.
  EXPECT_EQ(&GetTClanMember(members, 0), &members.at(7)) << "the player's own";
  EXPECT_EQ(&GetTClanMember(members, 9), &members.at(9));
  EXPECT_THAT([&] { GetTClanMember(members, 5); }, ThrowsMessage<std::out_of_range>("not found TClanMember.id:5"));
  EXPECT_THAT([&] { PlayerDictionaryExtension::GetPlayer({}, 0); },
              ThrowsMessage<std::out_of_range>("not found TMember.id:7"));
}

TEST(ClanTest, MembersWithEqualKeysComeByTheirNumber) {
  using namespace ClanMemberListExtension;
  const auto member = [](int64_t number, int32_t lv, std::string login, std::string join) {
    return ClanMember{{.scramble_id = number, .lv = lv, .last_login_date = login}, {.join_date = join}};
  };
  // Members 5 and 3 share a level, and 5 and 4 share both dates. Such ties go by ascending number
  // even in the descending orders: by level that is 4, 3, 5.
  std::vector<ClanMember> list = {member(5, 30, "2017-02-01", "b"), member(3, 30, "2017-01-31", "a"),
                                  member(4, 40, "2017-02-01", "b")};
  // Sorts the same list over and over, so each order starts from the result of the one before and
  // must not depend on it.
  const auto sorted = [&](void (*sort)(std::vector<ClanMember>&)) {
    sort(list);
    return std::array{list[0].Player.scramble_id, list[1].Player.scramble_id, list[2].Player.scramble_id};
  };
  EXPECT_THAT(sorted(SortLvAsc), ElementsAre(3, 5, 4));
  EXPECT_THAT(sorted(SortLvDesc), ElementsAre(4, 3, 5));
  EXPECT_THAT(sorted(SortLastLoginDateAsc), ElementsAre(3, 4, 5));
  EXPECT_THAT(sorted(SortLastLoginDateDesc), ElementsAre(4, 5, 3));
  EXPECT_THAT(sorted(SortJoinDateAsc), ElementsAre(3, 4, 5));
  EXPECT_THAT(sorted(SortJoinDateDesc), ElementsAre(4, 5, 3));
}

TEST(ClanTest, FacilitiesReachTheLevelThatTheirGilPays) {
  using namespace MClanCircleLvListExtension;
  // Out of order on purpose, as the lookups may not rely on sorted rows.
  std::vector<MClanCircleLv> levels = {{.lv = 3, .gil = 300}, {.lv = 1, .gil = 0}, {.lv = 2, .gil = 100}};
  EXPECT_EQ(FindMaxLv(levels)->lv, 3);
  EXPECT_EQ(SumGilByLv(levels, 2), 100);
  // A level is reached at exactly its gil: 299 is still level 2, 300 is level 3. Negative gil
  // counts as level 1, and at the top the next level is the top itself.
  const std::array<int, 3> cases[] = {
      {-1, 1, 2}, {0, 1, 2}, {299, 2, 3}, {300, 3, 3}, {1000, 3, 3}};  // gil, level, next
  for (auto [gil, lv, next] : cases) {
    EXPECT_EQ(FindByGil(levels, gil).lv, lv) << gil;
    EXPECT_EQ(FindByGilNext(levels, gil).lv, next) << gil;
  }
  levels.clear();
  // An empty list has no level to fall back on, so the lookup by gil throws, while the search for
  // the highest level answers with null.
  EXPECT_THAT([&] { FindByGil(levels, 0); }, ThrowsMessage<std::invalid_argument>("empty List<MClanCircleLv>"));
  EXPECT_EQ(FindMaxLv(levels), nullptr);
}

TEST(ClanTest, Names) {
  EXPECT_EQ(ClanPolicyExt::GetPolicyName(ClanPolicy::Earnest), "本気");
  EXPECT_EQ(ClanRoleExt::GetRoleName(ClanRole::Leader), "団長");
  EXPECT_THAT(ClanSubscribeExt::GetSubscribeNameAll(), ElementsAre("手動認証", "自動認証", "募集なし"));
  EXPECT_EQ(ClanRankExt::GetRankName(ClanRank::Intermediate), "育成重視");
}

}  // namespace
}  // namespace Tessmoor::Rix
