// Who follows and blocks whom, and what players lend. Some neighbours live here, so that nobody is alone.
#include "follow/FollowDataManager.h"
#include "localserver/PresentGifts.h"
#include "localserver/Server.h"

namespace LocalServer {

using Follows = Follow::FollowDataManager;

static constexpr int32_t kLimit = 50;

namespace {
/// One player as another one sees them.
struct Bond {
  bool follow = false;
  bool follower = false;
  bool block = false;
  std::string modified;
};
struct Relations {
  std::map<int64_t, Bond> bonds;  // by public number
  std::vector<Data::TSupporter> supporters;
  bool hasNewFollowers = true;
};
struct Neighbour {
  const char* name;
  int32_t lv;
  int hours;  // since the last login
  Bond bond;
};
}  // namespace

static constexpr int64_t kFirstNeighbour = 200000001;

static const std::vector<Neighbour>& Neighbours() {
  static const std::vector<Neighbour> s_Neighbours = {
      {"ヒナギ", 42, 0, {true, true}},
      {"星見のロク", 18, -3, {true, false}},
      {"ナナセ", 77, -30, {true, true}},
      {"よもぎ団子", 5, -1, {true, false}},
      {"カガリ", 60, -200, {false, true}},
      {"夜更かしのフクロウ", 33, -9, {false, true}},
      {"ミオ", 24, -50, {true, false}},
      {"トウヤ", 51, -700, {false, true}},
      {"白波のセツ", 12, -14, {false, false, true}},
      {"コトリ", 29, -5, {false, false}},
  };
  return s_Neighbours;
}

/// They are accounts like all others, which nobody can log in to.
static void AddNeighbours(State& state) {
  int32_t i = 0;
  for (const Neighbour& neighbour : Neighbours()) {
    const auto [at, isNew] = state.accounts.try_emplace("neighbour-" + std::to_string(++i));
    if (!isNew) continue;
    PlayerAccount& account = at->second;
    account.registered = true;
    account.member.id = 900000 + i;
    account.member.scramble_id = kFirstNeighbour + i - 1;
    GiveStart(state, account);
    account.player.user_name = neighbour.name;
    account.player.lv = neighbour.lv;
    account.player.last_login = TimeText(state, neighbour.hours);
    account.player.m_chara_id = account.units[static_cast<size_t>(i - 1) % account.units.size()].m_unit_id / 10;
  }
}

static Relations& RelationsOf(Call& call, const PlayerAccount& account) {
  static std::map<std::string, Relations> s_Relations;
  const auto [at, isNew] = s_Relations.try_emplace(account.login.uuid);
  Relations& relations = at->second;
  if (!isNew) return relations;
  AddNeighbours(call.state);
  int hours = 0;
  int64_t id = kFirstNeighbour;
  for (const Neighbour& neighbour : Neighbours()) {
    Bond& bond = relations.bonds[id++] = neighbour.bond;
    bond.modified = TimeText(call.state, hours -= 7);
  }
  if (!account.parties.empty()) {
    const Data::TParty& party = account.parties.front();
    for (const Data::PartyUnit& place : party.main_units) {
      const auto buddy = std::ranges::find(party.sub_units, place.no, &Data::PartyUnit::no);
      relations.supporters.push_back({place.no, place.id, buddy == party.sub_units.end() ? "" : buddy->id});
    }
  }
  return relations;
}

static const PlayerAccount* FindPlayer(Call& call, int64_t scrambleId) {
  for (const auto& [uuid, account] : call.state.accounts) {
    if (account.registered && account.member.scramble_id == scrambleId && &account != call.account) return &account;
  }
  return nullptr;
}

static Follow::FollowPlayerFields Describe(Call& call, const PlayerAccount& account) {
  const auto& bonds = RelationsOf(call, *call.account).bonds;
  const auto found = bonds.find(account.member.scramble_id);
  const Bond bond = found == bonds.end() ? Bond() : found->second;
  const Data::Player& player = account.player;
  return {.t_member_id = account.member.id,
          .scramble_id = account.member.scramble_id,
          .lv = player.lv,
          .name = player.user_name,
          .m_chara_id = static_cast<int32_t>(player.m_chara_id),
          .follow_flg = bond.follow,
          .follower_flg = bond.follower,
          .block_flg = bond.block,
          .last_login_date = player.last_login,
          .modified = bond.modified,
          .power = 1200 + player.lv * 230};
}

static std::vector<Follow::FollowPlayerFields> PlayersWith(Call& call, bool Bond::* relation) {
  std::vector<Follow::FollowPlayerFields> players;
  for (const auto& [id, bond] : RelationsOf(call, *call.account).bonds) {
    const PlayerAccount* account = bond.*relation ? FindPlayer(call, id) : nullptr;
    if (account) players.push_back(Describe(call, *account));
  }
  return players;
}

static Answer GetTop(Call& call) {
  const Relations& relations = RelationsOf(call, *call.account);
  return Answer::Of(Follows::GetTopData::Response{relations.supporters, relations.hasNewFollowers});
}

static Answer GetFollows(Call& call) {
  return Answer::Of(Follows::GetFollowData::Response{PlayersWith(call, &Bond::follow), kLimit});
}

static Answer GetFollowers(Call& call) {
  RelationsOf(call, *call.account).hasNewFollowers = false;
  return Answer::Of(Follows::GetFollowerData::Response{PlayersWith(call, &Bond::follower), kLimit});
}

static Answer GetBlocked(Call& call) {
  return Answer::Of(Follows::GetBlockData::Response{PlayersWith(call, &Bond::block), kLimit});
}

static Answer Refuse(const std::string& message) {
  return Answer::Error(80100, message, RixDef::ErrorModal::kButtonPatternClose);
}

static Answer ToggleFollow(Call& call) {
  const auto asked = call.Read<Follows::Follow::Request>();
  if (!asked) return Answer::Http(400);
  const PlayerAccount* other = FindPlayer(call, asked->scrambleId);
  if (!other) return Refuse("プレイヤーが見つかりませんでした");
  auto& bonds = RelationsOf(call, *call.account).bonds;
  Bond& bond = bonds[asked->scrambleId];
  if (!bond.follow && bond.block) return Refuse("ブロックしているプレイヤーはフォローできません");
  if (!bond.follow && std::ranges::count_if(bonds, [](const auto& entry) { return entry.second.follow; }) >= kLimit) {
    return Refuse("これ以上フォローできません");
  }
  bond.follow = !bond.follow;
  bond.modified = TimeText(call.state);
  Relations& others = RelationsOf(call, *other);
  others.bonds[call.account->member.scramble_id].follower = bond.follow;
  others.hasNewFollowers |= bond.follow;
  return {};
}

static Answer ToggleBlock(Call& call) {
  const auto asked = call.Read<Follows::Block::Request>();
  if (!asked) return Answer::Http(400);
  const PlayerAccount* other = FindPlayer(call, asked->scrambleId);
  if (!other) return Refuse("プレイヤーが見つかりませんでした");
  Bond& bond = RelationsOf(call, *call.account).bonds[asked->scrambleId];
  if (!bond.block && bond.follow) return Refuse("フォローしているプレイヤーはブロックできません");
  bond.block = !bond.block;
  bond.modified = TimeText(call.state);
  if (bond.block) {
    bond.follower = false;
    RelationsOf(call, *other).bonds[call.account->member.scramble_id].follow = false;
  }
  return {};
}

static Answer SearchPlayer(Call& call) {
  const auto asked = call.Read<Follows::Search::Request>();
  if (!asked) return Answer::Http(400);
  RelationsOf(call, *call.account);  // the neighbours can be found
  Follows::Search::Response answer;
  if (const PlayerAccount* found = FindPlayer(call, asked->scrambleId)) {
    answer.tFollowPlayerArr.push_back(Describe(call, *found));
  }
  return Answer::Of(answer);
}

static Answer SetSupport(Call& call) {
  const auto asked = call.Read<Follows::SetSupportUnit::Request>();
  if (!asked || (asked->main_unit_id.empty() && !asked->sub_unit_id.empty())) return Answer::Http(400);
  for (const std::string& id : {asked->main_unit_id, asked->sub_unit_id}) {
    if (!id.empty() && !std::ranges::count(call.account->units, id, &Data::T_Unit::id)) return Answer::Http(400);
  }
  auto& supporters = RelationsOf(call, *call.account).supporters;
  const auto place = std::ranges::find(supporters, asked->no, &Data::TSupporter::no);
  place == supporters.end() ? void(supporters.push_back(*asked)) : void(*place = *asked);
  return Answer::Of(Follows::SetSupportUnit::Response{supporters});
}

void AddFollow(Server& server) {
  server.Add("follow/get_top_data", Access::Player, GetTop);
  server.Add("follow/get_follow_data", Access::Player, GetFollows);
  server.Add("follow/get_follower_data", Access::Player, GetFollowers);
  server.Add("follow/get_block_data", Access::Player, GetBlocked);
  server.Add("follow/follow", Access::Player, ToggleFollow);
  server.Add("follow/block", Access::Player, ToggleBlock);
  server.Add("follow/search", Access::Player, SearchPlayer);
  server.Add("support/set", Access::Player, SetSupport);
}

}  // namespace LocalServer
