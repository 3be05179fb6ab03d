// Who follows and blocks whom, and what players lend. Some neighbours live here, so that nobody is alone.
#include "base/Record.h"
#include "follow/FollowRecords.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"
#include "localserver/Server.h"

namespace LocalServer {
// One player's side of the bonds, kept with the account. What A's record calls `follow` is
// `follower` in B's, so code that changes one side has to change the other too.
struct Relations {
  static constexpr char kKeptAs[] = "follow";

  // Set by the first RelationsOf for a player, so that the neighbours are entered once.
  bool hasMetNeighbours = false;
  // Raised when somebody follows the player, lowered when the list of followers is opened.
  bool hasNewFollowers = false;
  std::vector<Bond> bonds;
};
}  // namespace LocalServer
template struct Tessmoor::Rix::Describes<LocalServer::Bond, LocalServer::Relations>;

namespace LocalServer {

static constexpr int32_t kLimit = 50;

// Adds a bond if there is none yet. The reference points into the vector, so another BondIn on the
// same relations may leave it dangling.
static Bond& BondIn(Relations& relations, const PlayerAccount& other) {
  const auto found = std::ranges::find(relations.bonds, other.member.scramble_id, &Bond::number);
  return found == relations.bonds.end() ? relations.bonds.emplace_back(Bond{other.member.scramble_id}) : *found;
}

/// Those nearest to the player's level: a newcomer's friends are no veterans who win each battle alone.
static std::vector<PlayerAccount*> NeighboursOf(Owner owner) {
  std::vector<PlayerAccount*> neighbours;
  for (PlayerAccount& sample : SamplePlayers(owner.state)) neighbours.push_back(&sample);
  // Sorted by distance in level, up or down. With an own level of 20, samples of 18 and 22 are
  // equally near and keep the order they had, and one of 35 comes after them.
  std::ranges::stable_sort(neighbours, {}, [own = owner.account.player.lv](const PlayerAccount* it) {
    return std::abs(it->player.lv - own);
  });
  return neighbours;
}

// The way to a player's relations for the rest of the code here: the first access fills in the
// neighbours, so reading `kept` directly could find the list still empty.
static Relations& RelationsOf(Owner owner) {
  // With the neighbours: f for follow, r for follower, b for block.
  static constexpr std::string_view kNeighbours[] = {"fr", "f", "fr", "f", "r", "r", "f", "r", "b", ""};
  auto& relations = owner.account.kept.Get<Relations>();
  // Samples are asked about first and get no neighbours of their own. For anybody else the
  // exchange sets the flag and tells what it was before, so the code below runs once per player.
  if (IsSample(owner.account) || std::exchange(relations.hasMetNeighbours, true)) return relations;
  const std::vector<PlayerAccount*> neighbours = NeighboursOf(owner);
  // Needs at least as many sample players as there are entries, since `at` throws beyond the end.
  for (int i = 0; i < std::ssize(kNeighbours); ++i) {
    const auto is = [&](char kind) { return kNeighbours[i].find(kind) != std::string_view::npos; };
    // The nearest neighbour takes the first entry, "fr", and so follows and is followed. The time
    // offset grows with the distance: -7 for the first, -14 for the second, down to -70 for the
    // tenth.
    relations.bonds.push_back(
        {neighbours.at(size_t(i))->member.scramble_id, is('f'), is('r'), is('b'), TimeText(owner.state, -7 * (i + 1))});
  }
  relations.hasNewFollowers = true;
  return relations;
}

// Gives a copy and adds nothing for a stranger, unlike BondIn, so that looking at players doesn't
// fill the list with empty bonds.
Bond BondWith(Owner owner, const PlayerAccount& other) {
  const std::vector<Bond>& bonds = RelationsOf(owner).bonds;
  const auto found = std::ranges::find(bonds, other.member.scramble_id, &Bond::number);
  return found == bonds.end() ? Bond{other.member.scramble_id} : *found;
}

bool HasNewFollowers(Owner owner) { return RelationsOf(owner).hasNewFollowers; }

// The caller's own number counts as not found, so nobody can follow or block themselves.
static PlayerAccount* FindOther(Call& call, int64_t scrambleId) {
  PlayerAccount* found = FindByNumber(call.state, scrambleId);
  return found == call.account ? nullptr : found;
}

// Throws the refusal as an answer, so the handlers can use the result without a check.
static PlayerAccount& NeedOther(Call& call, int64_t scrambleId) {
  if (PlayerAccount* other = FindOther(call, scrambleId)) return *other;
  throw Answer::Refuse(kPlayerRefused, "プレイヤーが見つかりませんでした");
}

// The three flags are seen from the caller's side, while the rest describes the account that is
// passed in.
static Follow::FollowPlayerFields Describe(Call& call, const PlayerAccount& account) {
  const Bond bond = BondWith(call, account);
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
          .power = PowerOf(call.state, account)};
}

// `relation` chooses which flag of the bond has to be set. A bond whose account can't be found is
// left out of the list, but stays in the record.
static std::vector<Follow::FollowPlayerFields> PlayersWith(Call& call, bool Bond::* relation) {
  std::vector<Follow::FollowPlayerFields> players;
  for (const Bond& bond : RelationsOf(call).bonds) {
    const PlayerAccount* account = bond.*relation ? FindOther(call, bond.number) : nullptr;
    if (account) players.push_back(Describe(call, *account));
  }
  return players;
}

static Answer GetFollowTop(Call& call) {
  return Answer::Of(Follow::TopResponse{call.account->supporters, HasNewFollowers(call)});
}

static Answer GetFollows(Call& call) {
  return Answer::Of(Follow::FollowListResponse{PlayersWith(call, &Bond::follow), kLimit});
}

static Answer GetFollowers(Call& call) {
  // Opening the list is what counts as having seen the new followers.
  RelationsOf(call).hasNewFollowers = false;
  return Answer::Of(Follow::FollowerListResponse{PlayersWith(call, &Bond::follower), kLimit});
}

static Answer GetBlocked(Call& call) {
  return Answer::Of(Follow::BlockListResponse{PlayersWith(call, &Bond::block), kLimit});
}

static Answer ToggleFollow(Call& call) {
  const auto asked = call.Need<Follow::FollowRequest>();
  PlayerAccount& other = NeedOther(call, asked.scrambleId);
  // Two separate records, because NeedOther has ruled out the caller. That is why the BondIn on
  // `others` further down can't move `bond`.
  Relations &own = RelationsOf(call), &others = RelationsOf({call.state, other});
  Bond& bond = BondIn(own, other);
  if (bond.follow && asked.battleFlg) return {};  // a result only ever asks to follow
  // `wasFollowed` outlives an unfollow, so following, leaving and following the same player again
  // reports the deed once.
  const bool isNew = !std::exchange(bond.wasFollowed, true);
  bond.follow = !bond.follow;
  bond.modified = TimeText(call.state);
  // Keeps the other player's side in step, both for a follow and for its end.
  BondIn(others, *call.account).follower = bond.follow;
  // Ending a follow needs none of the checks below.
  if (!bond.follow) return {};
  if (bond.block) return Answer::Refuse(kPlayerRefused, "ブロックしているプレイヤーはフォローできません");
  // The new follow is already counted here, so the 50th passes and the 51st is refused.
  if (std::ranges::count_if(own.bonds, &Bond::follow) > kLimit) {
    return Answer::Refuse(kPlayerRefused, "これ以上フォローできません");
  }
  others.hasNewFollowers = true;
  if (isNew) Tell(call, Deed::Follow);
  return {};
}

// Like the follow, one request serves both ways, and each call turns the state around.
static Answer ToggleBlock(Call& call) {
  PlayerAccount& other = NeedOther(call, call.Need<Follow::BlockRequest>().scrambleId);
  Bond& bond = BondIn(RelationsOf(call), other);
  bond.block = !bond.block;
  bond.modified = TimeText(call.state);
  // Lifting a block doesn't bring back the follow that the block ended.
  if (!bond.block) return {};
  if (bond.follow) return Answer::Refuse(kPlayerRefused, "フォローしているプレイヤーはブロックできません");
  // A blocked player stops following the caller. Both records are changed, this one and the
  // other's below, or the two lists would disagree.
  bond.follower = false;
  BondIn(RelationsOf({call.state, other}), *call.account).follow = false;
  return {};
}

static Answer SearchPlayer(Call& call) {
  const int64_t id = call.Need<Follow::SearchRequest>().scrambleId;
  // NeedOther would refuse this too, but with the message that no player was found.
  if (id == call.account->member.scramble_id) return Answer::Refuse(kPlayerRefused, "自分のIDは検索できません");
  return Answer::Of(Follow::SearchResponse{{Describe(call, NeedOther(call, id))}});
}

static Answer SetSupport(Call& call) {
  const auto asked = call.Need<Data::TSupporter>();
  // A second unit is accepted just together with a main one. Both may be empty, which clears the
  // place.
  if (asked.main_unit_id.empty() && !asked.sub_unit_id.empty()) return Answer::Http(400);
  for (const std::string& id : {asked.main_unit_id, asked.sub_unit_id}) {
    if (!id.empty() && !FindUnit(*call.account, id)) return Answer::Http(400);
  }
  auto& supporters = call.account->supporters;
  // `no` names the place: a known one is overwritten and a new one is appended, so no place occurs
  // twice.
  const auto place = std::ranges::find(supporters, asked.no, &Data::TSupporter::no);
  (place == supporters.end() ? supporters.emplace_back() : *place) = asked;
  return Answer::Of(Follow::SetSupportResponse{supporters});
}

void AddFollow(Server& server) {
  server.Add("follow/get_top_data", Access::Player, GetFollowTop);
  server.Add("follow/get_follow_data", Access::Player, GetFollows);
  server.Add("follow/get_follower_data", Access::Player, GetFollowers);
  server.Add("follow/get_block_data", Access::Player, GetBlocked);
  server.Add("follow/follow", Access::Player, ToggleFollow);
  server.Add("follow/block", Access::Player, ToggleBlock);
  server.Add("follow/search", Access::Player, SearchPlayer);
  server.Add("support/set", Access::Player, SetSupport);
}

}  // namespace LocalServer
