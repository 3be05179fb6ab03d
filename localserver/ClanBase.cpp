// Life on a clan's island: investing in the facilities, the board and the log.
#include "base/Extensions.h"
#include "base/Text.h"
#include "localserver/ClanWorld.h"
#include "localserver/Clock.h"
#include "localserver/Goods.h"

namespace LocalServer {

using enum ClanError;

// Serves a member's dealings with their own clan: paying gil into its facilities, reading and
// writing the board, and reading the log. The handlers get the clan from NeedOwnClan and change it
// in place, while per-player state such as the day's post count and the read mark sits in
// ClanLife. Read builds the board page for both GetBoard and Write, and NeedPost finds the post
// for deleting and liking. A refusal leaves as a returned Answer or as a throw.
static constexpr size_t kPostLimit = 100;  // characters
static constexpr int32_t kPostsADay = 20, kPostsAPage = 30;

/// What would go beyond the highest level stays with the player.
static Answer Contribute(Call& call) {
  const auto asked = call.Need<Calls::Contribution::Request>();
  KeptClan& clan = NeedOwnClan(call);
  NeedSeasonTold(call);
  if (asked.gil <= 0 || asked.circle < 1 || asked.circle > Calls::kCircleCount) return Answer::Http(400);
  const size_t place = size_t(asked.circle) - 1;
  Data::TClanCircle& circle = clan.circles.at(place);
  // With 900 gil in a facility whose highest level needs 1000, an offer of 300 is cut to 100.
  const int32_t gil = std::min(asked.gil, CircleLevels().back().gil - circle.gil);
  if (gil <= 0) return Refusal(ERROR_CLAN_CIRCLE_MAXIMUM_LEVEL, "この施設はすでに最大レベルです");
  Changes changes;
  // Payment comes before the totals below change, so a refusal here leaves the clan as it was.
  if (!Take(call, {Items(call.state, RixDef::Item::kGilID, gil)}, changes)) return Answer::Refuse("ギルが足りません");

  Data::TClanMember& member = *clan.Member(call.account->member.id);
  // Levels are worked out from the gil paid in, so the old one must be read before the sum goes
  // up.
  const int32_t before = CircleLevelsOf(clan)[place].lv;
  circle.gil += gil;
  member.gil += gil;
  const std::string& name = Circles()[place].name;
  Note(call.state, clan, member.t_member_id, Happening::Invested,
       "{0}が" + name + "に" + intExtensions::ToComma(gil) + "ギル投資しました");
  // Passing several levels at once gives one note, with the level reached.
  if (const int32_t lv = CircleLevelsOf(clan)[place].lv; lv > before) {
    Note(call.state, clan, member.t_member_id, Happening::LevelUp, Fill("{0}がLv{1}になりました", name, lv));
  }
  return Answer::Of(Calls::Contribution::Response{{member}, {circle}, changes.items});
}

/// Page 0 has the newest posts, and each page its oldest first. The board counts as read.
static Calls::Board::Response Read(Call& call, const KeptClan& clan, int64_t page) {
  auto& life = call.account->kept.Get<ClanLife>();
  // With 70 posts, page 0 holds indexes 40 to 69, page 2 holds 0 to 9, and page 3 is empty because
  // end stops at 0.
  const int64_t end = std::max<int64_t>(std::ssize(clan.board) - page * kPostsAPage, 0);
  Calls::Board::Response answer;
  answer.tClanBoard.assign(clan.board.begin() + std::max<int64_t>(end - kPostsAPage, 0), clan.board.begin() + end);
  for (const Data::TClanBoard& post : answer.tClanBoard) {
    if (std::ranges::count(answer.Player, post.t_member_id, &Data::Player::id)) continue;
    answer.Player.push_back(ShownMember(call.state, post.t_member_id));
  }
  // The answer carries the time of the previous reading, while the present one is stored for next
  // time.
  answer.boardCheckLastUnixTime = std::exchange(life.boardSeenAt, call.state.Now());
  // This is the world's latest row id, so opening an older page marks the newer posts as read too.
  life.lastPostSeen = WorldOf(call.state).lastRowId;
  return answer;
}

static Answer GetBoard(Call& call) {
  const int32_t page = call.Need<Calls::Board::Request>().page;
  LetSamplesAct(call);
  return page < 0 ? Answer::Http(400) : Answer::Of(Read(call, NeedOwnClan(call), page));
}

static Answer Write(Call& call) {
  const std::string text = call.Need<Calls::BoardPost::Request>().comment;
  KeptClan& clan = NeedOwnClan(call);
  NeedWritten(text, kPostLimit, "コメント");
  auto& life = call.account->kept.Get<ClanLife>();
  // The first post of a new day finds another day stored and starts the count again.
  if (std::exchange(life.postDay, Today(call.state)) != Today(call.state)) life.postCount = 0;
  // The 20th post passes and leaves 0 remaining; the 21st is refused.
  if (++life.postCount > kPostsADay)
    return Refusal(ERROR_CLAN_POST_BOARD_REMAIN_COUNT_LACK, "今日はこれ以上書き込めません");
  Post(call.state, clan, call.account->member.id, text);
  const auto [posts, authors, seenAt] = Read(call, clan, 0);
  return Answer::Of(Calls::BoardPost::Response{posts, authors, seenAt, kPostsADay - life.postCount, kPostsADay});
}

// The iterator points into clan.board and holds only until that vector changes.
static auto NeedPost(Call& call, KeptClan& clan) {
  const auto post = std::ranges::find(clan.board, call.Need<Calls::OfPost>().t_clan_board_id, &Data::TClanBoard::id);
  if (post == clan.board.end()) throw Refusal(ERROR_CLAN_BOARD_COMMENT_DELETED, "この書き込みは削除されています");
  return post;
}

static Answer Delete(Call& call) {
  KeptClan& clan = NeedOwnClan(call);
  const auto post = NeedPost(call, clan);
  // Authors may delete their own posts; for anyone else the call is made just for its role check.
  if (post->t_member_id != call.account->member.id) NeedOwnClan(call, ClanRole::Leader);
  clan.board.erase(post);
  return {};
}

static Answer ToggleLike(Call& call) {
  std::vector<int64_t>& likes = NeedPost(call, NeedOwnClan(call))->nice_t_member_id;
  // Nothing erased means there was no like yet, so one is added.
  if (!std::erase(likes, call.account->member.id)) likes.push_back(call.account->member.id);
  return {};
}

static Answer GetLikes(Call& call) {
  Calls::BoardNicePlayer::Response answer;
  for (const int64_t id : NeedPost(call, NeedOwnClan(call))->nice_t_member_id) {
    answer.Player.push_back(ShownMember(call.state, id));
  }
  return Answer::Of(answer);
}

static Answer GetLog(Call& call) {
  // Runs before the log is read, so that joins it causes can already show.
  LetSamplesAct(call);
  const auto& log = NeedOwnClan(call).log;
  return Answer::Of(Calls::Activity::Response{{log.rbegin(), log.rend()}});
}

void AddClanBase(Server& server) {
  server.Add("clan/contribution", Access::Player, Contribute);
  server.Add("clan/board", Access::Player, GetBoard);
  server.Add("clan/board_post", Access::Player, Write);
  server.Add("clan/board_delete", Access::Player, Delete);
  server.Add("clan/board_nice", Access::Player, ToggleLike);
  server.Add("clan/board_nice_player", Access::Player, GetLikes);
  server.Add("clan/activity", Access::Player, GetLog);
}

}  // namespace LocalServer
