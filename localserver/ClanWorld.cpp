/*
 * Keeps the shared world of clans and gives the clan calls their lookups, checks and changes.
 * Lookups reach the world through WorldOf, which peoples it at the first look and closes seasons
 * that have passed before anyone sees the clans. The checks throw a Refusal, so a call runs them
 * before it changes anything. A new clan goes from Found through Join, which adds the member and
 * then writes to the log or the board. Posts and log entries of all clans draw their ids from one
 * rising counter.
 */
#include "localserver/ClanWorld.h"

#include "base/Extensions.h"
#include "base/Record.h"
#include "base/Text.h"
#include "core/Utility.h"
#include "core/player/ClanExtensions.h"
#include "engine/Utf8.h"
#include "localserver/Clock.h"
#include "localserver/Missions.h"
#include "localserver/Players.h"

// An explicit instantiation has to stand in a namespace that encloses its template, so it can't
// move into LocalServer below.
template struct Tessmoor::Rix::Describes<LocalServer::ClanWorld, LocalServer::ClanLife>;

namespace LocalServer {

// Limits for each clan's board and log; Append drops the oldest row beyond them.
static constexpr size_t kPostsKept = 100, kEntriesKept = 50;
static constexpr int32_t kSeasonStoryId = 6000011;

// Built at the first call and never changed, so references to the rows stay good.
const std::vector<Region>& Regions() {
  static const std::vector<Region> regions = {
      {{1, "暁の国", 9000, "夜を越えて朝を迎えにゆく者たち。\n先陣を切る勇気を何より尊ぶ。"},
       6000001,
       "いちばん前は、あたいらだ！\nこのまま上げていくよ！",
       "まだ追いつける！\n次の一発、頼んだよ！"},
      {{2, "宵の国", 8000, "静かな夜を守りつづける者たち。\n潮を読み、機が満ちるのを待つ。"},
       6000002,
       "潮は満ちております。\nこのまま、お守りいたしましょう。",
       "潮は、これから満ちます。\n次の一戦、頼りにしております。"},
      {{3, "星の国", 4000, "星をしるべに旅をする者たち。\n誰の指図も受けず、風のように駆ける。"},
       6000003,
       "おれたちが先頭だ！\n止まらずに行こう！",
       "背中は見えてる！\n次の一戦で抜くよ！"}};
  return regions;
}

// Found gives a new clan one row for each of these. CircleLevels tells the first three ids from
// the rest by number, so a new circle needs a look at that rule.
const std::vector<Data::MClanCircle>& Circles() {
  static const std::vector<Data::MClanCircle> circles = {
      {1, "学びの館", "獲得経験値が{0}%アップ", "獲得経験値"}, {2, "商いの館", "獲得ギルが{0}%アップ", "獲得ギル"},
      {3, "祈りの館", "獲得マナが{0}%アップ", "獲得マナ"},     {4, "癒しの館", "無限戦争でHPが{0}%アップ", "HP"},
      {5, "剣の館", "無限戦争で攻撃力が{0}%アップ", "攻撃力"}, {6, "盾の館", "無限戦争で防御力が{0}%アップ", "防御力"}};
  return circles;
}

const std::vector<Data::MClanCircleLv>& CircleLevels() {
  static const std::vector<Data::MClanCircleLv> levels = [] {
    constexpr int32_t kGil[] = {0, 10000, 30000, 60000, 120000, 250000, 500000, 900000, 1500000, 2500000};
    std::vector<Data::MClanCircleLv> rows;
    for (const Data::MClanCircle& circle : Circles()) {
      // At level 4, circle 2 gets 4 * 15 = 60 and circle 5 gets 4 * 10 = 40, both for 60000 gil.
      // Level 1 costs nothing, so a circle without investments has a level too.
      const int32_t step = circle.id <= 3 ? 15 : 10;  // a battle counts whole percents
      for (int32_t lv = 1; lv <= std::ssize(kGil); ++lv) rows.push_back({circle.id, lv, kGil[lv - 1], lv * step});
    }
    return rows;
  }();
  return levels;
}

std::vector<Data::MClanCircleLv> CircleLevelsOf(const KeptClan& clan) {
  std::vector<Data::MClanCircleLv> reached;
  for (const Data::TClanCircle& circle : clan.circles) {
    // The same gil steps recur for every circle, so the table is narrowed to this circle's rows
    // before the gil decides.
    auto levels = ArrayExtensions::FindAll(
        CircleLevels(), [&](const auto& level) { return level.m_clan_circle_id == circle.m_clan_circle_id; });
    reached.push_back(Data::MClanCircleLvListExtension::FindByGil(levels, circle.gil));
  }
  return reached;
}

// Finding.

Data::TClanMember* KeptClan::Member(int64_t memberId) {
  // The pointer leads into the vector: adding or removing a member can make it dangle.
  const auto found = std::ranges::find(members, memberId, &Data::TClanMember::t_member_id);
  return found == members.end() ? nullptr : &*found;
}

const Data::TClanMember& KeptClan::Leader() const {
  // Relies on a leader being among the members, as there is no test for the end. Found keeps this
  // by joining the leader before it returns.
  return *std::ranges::find_if(members, &Data::TClanMember::IsLeader);
}

ClanWorld& WorldOf(State& state) {
  auto& world = state.kept.Get<ClanWorld>();
  // Both marks are set before the work they stand for. Founding clans leads back here through
  // Found, and that inner call must find the world peopled and the season current, or it would
  // start over without end.
  const int32_t lastSeen = std::exchange(world.season, SeasonOf(state));
  if (!std::exchange(world.isPeopled, true)) FoundSampleClans(state);
  if (lastSeen != world.season) CloseSeasons(state, lastSeen);
  return world;
}

std::vector<KeptClan>& AllClans(State& state) { return WorldOf(state).clans; }

/// The world's clans are only made when somebody looks at them.
static bool MayBeInClan(const State& state, const PlayerAccount& account) {
  // A player who isn't a sample gets into a clan only through Join, which peoples the world first.
  // Until then the answer is no, and it is found without making any clans.
  return IsSample(account) || state.kept.Get<ClanWorld>().isPeopled;
}

KeptClan* FindClan(State& state, int64_t clanId) {
  for (KeptClan& clan : AllClans(state)) {
    if (clan.clan.id == clanId) return &clan;
  }
  return nullptr;
}

KeptClan* FindClanOf(State& state, const PlayerAccount& account) {
  // Has to come before AllClans, which would people the world just to find that the player has no
  // clan.
  if (!MayBeInClan(state, account)) return nullptr;
  for (KeptClan& clan : AllClans(state)) {
    if (clan.Member(account.member.id)) return &clan;
  }
  return nullptr;
}

std::optional<ClanOfPlayer> ClanOf(State& state, const PlayerAccount& account) {
  const KeptClan* clan = FindClanOf(state, account);
  if (!clan) return std::nullopt;
  return ClanOfPlayer{clan->clan, ShownMember(state, clan->Leader().t_member_id).user_name,
                      int32_t(clan->members.size())};
}

Proposal* FindProposal(Proposals& proposals, int64_t clanId, int64_t memberId) {
  for (Proposal& proposal : proposals) {
    // Refused proposals are found as well, so the caller must look at IsOpen. The pointer holds
    // until the list changes.
    if (proposal.clanId == clanId && proposal.memberId == memberId) return &proposal;
  }
  return nullptr;
}

Proposals OpenOnes(const Proposals& proposals, int64_t Proposal::* side, int64_t id) {
  // `side` picks the field that is compared, so one function serves clans and players. The result
  // is a list of its own: changing it leaves the world's proposals as they are.
  return ArrayExtensions::FindAll(proposals, [&](const Proposal& one) { return one.IsOpen() && one.*side == id; });
}

Data::Player ShownMember(State& state, int64_t memberId) {
  const PlayerAccount* account = FindMember(state, memberId);
  // A member without an account still gets a row, with nothing but the id set.
  return account ? Shown(*account) : Data::Player{.id = memberId};
}

Data::PartyCombatPower PowerRow(State& state, int64_t memberId) {
  const PlayerAccount* account = FindMember(state, memberId);
  return {memberId, account ? PowerOf(state, *account) : 0};
}

bool HasUnreadPosts(const PlayerAccount& account, const KeptClan& clan) {
  // Ids rise with each post and the newest is last, so one comparison is enough.
  return !clan.board.empty() && clan.board.back().id > account.kept.Get<ClanLife>().lastPostSeen;
}

bool HasApplicants(State& state, KeptClan& clan, int64_t viewerId) {
  // The viewer must be a member of this clan, since the lookup isn't tested for null. A full clan
  // has no news of applicants, even while applications are open.
  return MayRecruit(*clan.Member(viewerId)) && !IsFull(clan) &&
         !OpenOnes(WorldOf(state).applications, &Proposal::clanId, clan.clan.id).empty();
}

bool HasClanNews(Owner owner) {
  const int64_t id = owner.account.member.id;
  if (!MayBeInClan(owner.state, owner.account)) return false;
  KeptClan* clan = FindClanOf(owner.state, owner.account);
  // Invitations count only for players without a clan. Members hear of posts and, if they may
  // recruit, of applicants.
  if (!clan) return !OpenOnes(WorldOf(owner.state).invitations, &Proposal::memberId, id).empty();
  return HasUnreadPosts(owner.account, *clan) || HasApplicants(owner.state, *clan, id);
}

int32_t WaitingSeasonStory(Owner owner) {
  const auto& life = std::as_const(owner.account).kept.Get<ClanLife>();
  // Told means that the season is not new to the player, or that this very login has already got
  // the story. With season 10 seen, 11 is new, while a clock set back to 9 is not.
  const bool isTold = !HasBegun(SeasonOf(owner.state), life.season) || life.toldIn == owner.account.token;
  return !isTold && FindClanOf(owner.state, owner.account) ? kSeasonStoryId : 0;
}

// Judging.

Answer Refusal(ClanError error, const std::string& message) { return Answer::Refuse(int(error), message); }

bool MayRecruit(const Data::TClanMember& member) { return member.IsLeader() || member.IsSubLeader(); }
bool IsFull(const KeptClan& clan) { return std::ssize(clan.members) >= Calls::kMemberCapacity; }

KeptClan& NeedOwnClan(Call& call, ClanRole least) {
  KeptClan* clan = FindClanOf(call.state, *call.account);
  if (!clan) throw Refusal(ClanError::ERROR_CLAN_NOT_ENTRY, "クランに所属していません");
  // Roles with more rights have the smaller values, so a greater one than `least` is refused.
  if (clan->Member(call.account->member.id)->GetClanRole() > least) {
    throw Refusal(ClanError::ERROR_CLAN_UNAUTHORIZED, "この操作を行う権限がありません");
  }
  return *clan;
}

void NeedDecent(const std::string& text, size_t limit) {
  // Counts characters, not bytes: ten kana are 30 bytes in UTF-8 but pass a limit of 10.
  if (Characters(text).size() > limit)
    throw Refusal(ClanError::ERROR_NGWORD, Fill("{0}文字以内で入力してください", limit));
  for (const char* word : {"ばか", "バカ", "死ね", "運営"}) {
    // Matches anywhere in the text, so a longer word that contains a forbidden one is refused too.
    if (text.find(word) != std::string::npos)
      throw Refusal(ClanError::ERROR_NGWORD, "使用できない言葉が含まれています");
  }
}

void NeedWritten(const std::string& text, size_t limit, const char* what) {
  // Comes first so that a blank text is answered with the name of the field that is missing.
  if (!Utility::IsNameValid(text)) throw Refusal(ClanError::ERROR_NGWORD, Fill("{0}を入力してください", what));
  NeedDecent(text, limit);
}

void NeedClanless(Call& call) {
  if (FindClanOf(call.state, *call.account)) {
    throw Refusal(ClanError::ERROR_CLAN_ALREADY_ANY_CLAN_ENTRY, "すでにクランに所属しています");
  }
  if (!IsOpen(*call.account, Data::LiberationType::Clan)) {
    throw Refusal(ClanError::ERROR_CLAN_LV, "プレイヤーレベルが足りません");
  }
}

void NeedRested(Call& call) {
  // The moment freeFrom itself is already free. A player who never left a clan has 0 there and
  // passes.
  if (call.state.Now() < call.account->kept.Get<ClanLife>().freeFrom) {
    throw Refusal(ClanError::ERROR_CLAN_SUBSCRIBE_INVALID, "次の午前5:00まで\nクランの作成、入隊申請はできません。");
  }
}

void NeedSeasonTold(Call& call) {
  // The top screen has to deliver the season's story first, so the message sends the player back
  // there.
  if (!WaitingSeasonStory(call)) return;
  throw Refusal(ClanError::ERROR_CLAN_STORY_UPDATE, "新しいシーズンが始まりました。\nクランTOPを開きなおしてください");
}

// Changing.

template <class Row>
static void Append(std::vector<Row>& rows, Row row, size_t kept) {
  rows.push_back(std::move(row));
  // Each call adds one row, so removing one is enough to hold the limit: the 51st log entry pushes
  // out the first.
  if (rows.size() > kept) rows.erase(rows.begin());
}

void Note(State& state, KeptClan& clan, int64_t memberId, Happening what, const std::string& message) {
  // The name is written into the text now, so a later change of name doesn't alter old entries.
  // Posts keep just the member's id.
  Append(clan.log,
         {.id = ++WorldOf(state).lastRowId,
          .t_clan_id = clan.clan.id,
          .t_member_id = memberId,
          .type = int64_t(what),
          .message = Fill(message, ShownMember(state, memberId).user_name),
          .created = TimeText(state)},
         kEntriesKept);
}

void Post(State& state, KeptClan& clan, int64_t memberId, const std::string& text) {
  Append(clan.board, {++WorldOf(state).lastRowId, clan.clan.id, memberId, text, {}, TimeText(state)}, kPostsKept);
}

void Notify(PlayerAccount& account, const std::string& message) {
  // There is room for one notice: a newer one replaces one that hasn't been shown yet.
  if (!IsSample(account)) account.kept.Get<ClanLife>().notice = message;
}

KeptClan& Found(State& state, PlayerAccount& leader, Data::TClan settings) {
  ClanWorld& world = WorldOf(state);
  // Any id in the settings is overwritten. Adding the clan can move the others in memory, so
  // references to clans taken before this call must not be used after it.
  settings.id = ++world.lastClanId;
  KeptClan& clan = world.clans.emplace_back(KeptClan{std::move(settings)});
  for (const Data::MClanCircle& circle : Circles()) clan.circles.push_back({clan.clan.id, circle.id, 0});
  Join(state, clan, leader, ClanRole::Leader);
  return clan;
}

void Join(State& state, KeptClan& clan, PlayerAccount& account, ClanRole role) {
  static constexpr const char* kGreetings[] = {"はじめまして、よろしくお願いします！", "今日からお世話になります。",
                                               "夜しか来られませんが、がんばります", "こんばんは。いい島ですね！"};
  const int64_t id = account.member.id;
  ClanWorld& world = WorldOf(state);
  // Refused proposals go too, and those of every clan, not just of this one. Whether the clan has
  // room and the player is free is not checked here; IsFull and NeedClanless answer that.
  for (Proposals* proposals : {&world.applications, &world.invitations}) {
    std::erase_if(*proposals, [id](const Proposal& proposal) { return proposal.memberId == id; });
  }
  clan.members.push_back({clan.clan.id, id, int32_t(role), 0, TimeText(state)});
  if (role == ClanRole::Leader) {
    Note(state, clan, id, Happening::Founded, "{0}がクランを設立しました");
  } else {
    Note(state, clan, id, Happening::Joined, "{0}がクランに加入しました");
  }
  if (!IsSample(account)) {
    // Marks the running season as known, so a newcomer gets no opening story until the next one
    // begins.
    account.kept.Get<ClanLife>().season = SeasonOf(state);
    return Tell({state, account}, Deed::JoinClan);
  }
  // The greeting follows from the size after joining: the sixth member gets index 6 % 4 = 2.
  Post(state, clan, id,
       role == ClanRole::Leader ? "クランへようこそ。気軽に書き込んでください"
                                : kGreetings[clan.members.size() % std::size(kGreetings)]);
}

}  // namespace LocalServer
