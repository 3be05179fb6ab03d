// The clans of the sample players, what those players do by themselves, and the starting points inside a clan.
#include "base/Text.h"
#include "localserver/ClanWorld.h"
#include "localserver/Clock.h"
#include "localserver/Players.h"

namespace LocalServer {

namespace {

using enum Data::ClanSubscribe;
using enum Data::ClanPolicy;
using enum Data::ClanRank;

// Founds the sample clans and makes their members behave like players who answer, apply, chat and
// join. Nothing runs on a timer: requests call LetSamplesAct, which clears old refusals, answers
// proposals that have waited long enough and then lets the caller's own clan live through its day.
// A player without a clan is sent invitations instead. The progress is kept in the proposal lists
// of ClanWorld, in each clan's livedOn and in ClanLife. The Become functions prepare the starting
// points, using the same Found and Join as the sample clans.
constexpr int64_t kThinkingTime = 60;  // seconds
constexpr int32_t kEarnestLv = 30;     // clans in earnest refuse players below it
// Sample players apply to a clan only while it has fewer open applications than this, whoever sent
// those.
constexpr size_t kApplicants = 2;

// One row of the table that FoundSampleClans unpacks by position, so the order of fields matters
// there. Invite and BecomeHeir name clans by fixed ids (5, 10 and 6), which have to be kept in
// step with the table.
struct SampleClan {
  const char* name;
  int32_t region;
  Data::ClanSubscribe subscribe;
  Data::ClanPolicy policy;
  Data::ClanRank rank;
  // A place should appear in one clan only. The highest one used is 46, so at least 47 sample
  // players are needed; at() throws otherwise.
  std::vector<size_t> members;  // places among the sample players: the leader, the sub-leader, the others
  const char* comment;
};

// clang-format off
const SampleClan kSampleClans[] = {
    {"月見の茶会", 1, Manual, Carefree, Beginner, {0, 11, 12, 13}, "お茶でも飲みながら、のんびり遊びましょう。\n挨拶だけでも大歓迎です。"},
    {"夜明けの旅団", 1, Auto, Carefree, Beginner, {18, 19}, "どなたでもどうぞ。出入りは自由です。"},
    {"紅蓮の先陣", 1, Not, Earnest, Advanced, {10, 28}, "今は募集していません。"},
    {"篝火の番人", 1, Manual, Usually, Intermediate, {31}, "施設をこつこつ育てています。"},
    {"凪の灯台", 2, Manual, Carefree, Beginner, {20, 21, 22}, "はじめたばかりの方も、迷ったらここへ。"},
    {"眠れる鯨", 2, Auto, Carefree, Beginner, {7, 25}, "リーダーはしばらく旅に出ています。"},
    {"蒼月騎士団", 2, Manual, Earnest, Advanced, {2, 14, 24, 34, 35, 38, 40, 42, 43, 46}, "無限戦争で一位を目指します。\n毎日参加できる方のみ。"},
    {"深海書庫", 2, Not, Usually, Intermediate, {26}, "身内で遊んでいます。"},
    {"星くず郵便局", 3, Manual, Carefree, Beginner, {32, 33}, "掲示板でおしゃべりしましょう！"},
    {"風の通り道", 3, Auto, Usually, Intermediate, {39, 41}, "育成の相談、いつでもどうぞ。"},
    {"硝子の森の会", 3, Not, Carefree, Beginner, {27}, "しばらくお休みします。"},
    {"流星の牙", 3, Manual, Earnest, Advanced, {4, 44}, "レベル30以上の方を募集中。"}};
// clang-format on

/// Those who could join a clan.
std::vector<PlayerAccount*> FreeSamples(State& state) {
  // The pointers lead into the vector of sample players. The list is a snapshot and does not
  // shrink when one of them joins a clan.
  std::vector<PlayerAccount*> free;
  for (PlayerAccount& sample : SamplePlayers(state)) {
    if (IsOpen(sample, Data::LiberationType::Clan) && !FindClanOf(state, sample)) free.push_back(&sample);
  }
  return free;
}

/// Sample members have invested by their levels.
void Furnish(State& state, KeptClan& clan) {
  // Adds on top of what is there, so it is meant to run once per clan.
  for (Data::TClanMember& member : clan.members) {
    const PlayerAccount& account = *FindMember(state, member.t_member_id);
    if (!IsSample(account)) continue;
    for (Data::TClanCircle& circle : clan.circles) {
      // A level 30 member gives 30 * 100 * 3 * 3 = 27000 gil to the circle with id 3. The circle
      // stops at the sum for its highest level, while the member is credited with the full amount.
      const int32_t gil = account.player.lv * 100 * circle.m_clan_circle_id * circle.m_clan_circle_id;
      circle.gil = std::min(circle.gil + gil, CircleLevels().back().gil);
      member.gil += gil;
    }
  }
}

/// What is there so far happened over the last days.
void Age(State& state, KeptClan& clan) {
  // Spaces the rows 19 hours apart, the last being the newest: three rows become 57, 38 and 19
  // hours old.
  const auto spread = [&](auto& rows, auto time) {
    int hours = -19 * int(rows.size());
    for (auto& row : rows) row.*time = TimeText(state, std::exchange(hours, hours + 19));
  };
  spread(clan.members, &Data::TClanMember::join_date);
  spread(clan.log, &Data::TClanActivity::created);
  spread(clan.board, &Data::TClanBoard::created);
  // Sub-leaders like the first post, so a clan that has one needs at least one post on its board.
  for (const Data::TClanMember& member : clan.members) {
    if (member.IsSubLeader()) clan.board.front().nice_t_member_id.push_back(member.t_member_id);
  }
}

/// The proposals that have waited long enough.
Proposals Due(const State& state, const Proposals& proposals) {
  // Works on a copy, so the callers can loop over it while Join or a refusal changes the real
  // list. A proposal made at 1000 is due from 1060 on.
  Proposals due = proposals;
  std::erase_if(due, [&](const Proposal& one) { return !one.IsOpen() || state.Now() < one.time + kThinkingTime; });
  return due;
}

// Answers for sample players only; an invitation to a real player stays open for them to decide.
void AnswerInvitations(State& state) {
  ClanWorld& world = WorldOf(state);
  for (const Proposal& due : Due(state, world.invitations)) {
    PlayerAccount* invited = FindMember(state, due.memberId);
    // Looked up again in the real list, since an earlier round of this loop may have changed it.
    Proposal* open = FindProposal(world.invitations, due.clanId, due.memberId);
    KeptClan& clan = *FindClan(state, due.clanId);
    if (!open || !invited || !IsSample(*invited) || IsFull(clan)) continue;
    // Level 29 declines a clan in earnest, level 30 joins. If the clan is full, the line above
    // leaves the invitation open for a later try.
    if (clan.clan.GetClanPolicy() == Earnest && invited->player.lv < kEarnestLv) {
      open->refusedOn = Today(state);
    } else {
      Join(state, clan, *invited);
    }
  }
}

// Decides for clans led by a sample player, and only about real applicants. Applications from
// sample players to a real leader's clan wait for that leader.
void AnswerApplications(State& state) {
  ClanWorld& world = WorldOf(state);
  for (const Proposal& due : Due(state, world.applications)) {
    PlayerAccount* applicant = FindMember(state, due.memberId);
    Proposal* open = FindProposal(world.applications, due.clanId, due.memberId);
    KeptClan& clan = *FindClan(state, due.clanId);
    const PlayerAccount* leader = FindMember(state, clan.Leader().t_member_id);
    if (!open || !applicant || IsSample(*applicant) || !leader || !IsSample(*leader) || IsFull(clan)) continue;
    if (clan.clan.GetClanPolicy() == Earnest && applicant->player.lv < kEarnestLv) {
      open->refusedOn = Today(state);
    } else {
      Join(state, clan, *applicant);
      Notify(*applicant, Fill("「{0}」への加入申請が\n承認されました。", clan.clan.name));
    }
  }
}

// Tops up the open applications to two, counting again before each one: with one open, a single
// sample applies.
void Apply(State& state, KeptClan& clan) {
  Proposals& applications = WorldOf(state).applications;
  for (PlayerAccount* sample : FreeSamples(state)) {
    if (OpenOnes(applications, &Proposal::clanId, clan.clan.id).size() >= kApplicants) return;
    // An entry refused today counts as well, so the same sample does not come back at once.
    if (FindProposal(applications, clan.clan.id, sample->member.id)) continue;
    applications.push_back({clan.clan.id, sample->member.id, state.Now()});
  }
}

void Chat(State& state, KeptClan& clan) {
  static constexpr const char* kLines[] = {"おはようございます！",
                                           "今日の無限戦争、がんばりましょう",
                                           "剣の館、もう少しで上がりそうです",
                                           "新しい仲間を召喚できました！",
                                           "塔の花火の間、だれか越えられましたか？",
                                           "ひさしぶりに最初の章を読みかえしています",
                                           "今週もお疲れさまでした",
                                           "スフィアの月雫が足りません……",
                                           "昨日の対戦、最後の一手で勝てました！",
                                           "夜食を食べながら遊んでいます",
                                           "みなさん、強くなりましたね"};
  std::vector<int64_t> writers;
  for (const Data::TClanMember& member : clan.members) {
    const PlayerAccount* account = FindMember(state, member.t_member_id);
    // Only sample members who logged in within the last 24 hours can write.
    const bool isHere = account && account->player.last_login > TimeText(state, -24);
    if (isHere && IsSample(*account)) writers.push_back(member.t_member_id);
  }
  // The day picks both writer and line, so a day's post does not depend on chance. On day 20 with
  // 3 writers, 20 % 3 = 2 is the third writer and 20 % 11 = 9 the tenth line.
  const size_t day = size_t(Today(state));
  if (!writers.empty()) Post(state, clan, writers[day % writers.size()], kLines[day % std::size(kLines)]);
}

void LiveADay(State& state, KeptClan& clan) {
  // Storing today at once makes further calls on the same day return below. Several missed days
  // count as one.
  const int32_t before = std::exchange(clan.livedOn, Today(state));
  if (before == clan.livedOn) return;
  // A stored 0 means the clan has not lived a day before; it then gets neither chat nor an
  // automatic join, though applications may arrive.
  if (before != 0) Chat(state, clan);
  if (IsFull(clan)) return;
  if (clan.clan.GetClanSubscribe() == Manual) Apply(state, clan);
  if (clan.clan.GetClanSubscribe() == Auto && before != 0) {
    if (const auto free = FreeSamples(state); !free.empty()) Join(state, clan, *free.front());
  }
}

/// Two sample clans invite a newcomer.
void Invite(Owner owner) {
  // The flag is set on the first call, even if no invitation results, so this happens once per
  // account.
  if (std::exchange(owner.account.kept.Get<ClanLife>().wasInvited, true)) return;
  Proposals& invitations = WorldOf(owner.state).invitations;
  for (const int64_t clanId : {5, 10}) {
    if (!FindClan(owner.state, clanId) || FindProposal(invitations, clanId, owner.account.member.id)) continue;
    invitations.push_back({clanId, owner.account.member.id, owner.state.Now()});
  }
}

// Takes the first clan with room, whatever its subscribe setting. If all are full, the player
// stays without one.
void BecomeMember(Owner owner) {
  std::vector<KeptClan>& clans = AllClans(owner.state);
  const auto clan = std::ranges::find_if_not(clans, IsFull);
  if (clan != clans.end()) Join(owner.state, *clan, owner.account);
}

void BecomeHeir(Owner owner) {
  constexpr int64_t kForsakenClan = 6;
  KeptClan* clan = FindClan(owner.state, kForsakenClan);
  if (!clan || IsFull(*clan)) return;
  Join(owner.state, *clan, owner.account);
  // Join puts the newcomer last, so back() is the player. Their joining is moved back by the full
  // number of relegation days, at 24 hours each.
  clan->members.back().join_date = TimeText(owner.state, -24 * Data::TClanMember::kLeaderRelegationNumDays);
}

void BecomeLeader(Owner owner) {
  State& state = owner.state;
  KeptClan& clan = Found(state, owner.account,
                         {.name = "灯守りの集い",
                          .comment = "宵鐘の音をいっしょに探す仲間を募集しています。",
                          .m_region_id = 1,
                          .policy = int32_t(Usually),
                          .subscribe = int32_t(Manual),
                          .rank = int32_t(Intermediate)});
  // Taken from the end of the list, whereas applicants and automatic joiners come from its front.
  // With fewer than three free samples the clan stays smaller, and the first to join becomes
  // sub-leader.
  std::vector<PlayerAccount*> free = FreeSamples(state);
  for (const ClanRole role : {ClanRole::SubLeader, ClanRole::Member, ClanRole::Member}) {
    if (free.empty()) break;
    Join(state, clan, *free.back(), role);
    free.pop_back();
  }
  // Furnish passes over the leader, who is no sample. Age comes last because it dates only the
  // rows that exist by then.
  Furnish(state, clan);
  Age(state, clan);
}

}  // namespace

void FoundSampleClans(State& state) {
  std::vector<PlayerAccount>& samples = SamplePlayers(state);
  for (const auto& [name, region, subscribe, policy, rank, members, comment] : kSampleClans) {
    KeptClan& clan = Found(state, samples.at(members[0]),
                           {0, name, comment, region, int32_t(policy), int32_t(subscribe), int32_t(rank)});
    for (size_t i = 1; i < members.size(); ++i) {
      // A second member becomes sub-leader only in a clan of three or more: {18, 19} has none,
      // while in {0, 11, 12, 13} it is 11.
      Join(state, clan, samples.at(members[i]), i == 1 && members.size() > 2 ? ClanRole::SubLeader : ClanRole::Member);
    }
    Furnish(state, clan);
    Age(state, clan);
  }
}

void LetSamplesAct(Owner owner) {
  State& state = owner.state;
  LetSamplesPlay(state);
  ClanWorld& world = WorldOf(state);
  // Refusals from earlier days go first, which frees those pairs for new proposals; today's stay
  // and keep blocking.
  for (Proposals* proposals : {&world.applications, &world.invitations}) {
    std::erase_if(*proposals, [&](const Proposal& one) { return !one.IsOpen() && one.refusedOn != Today(state); });
  }
  AnswerInvitations(state);
  AnswerApplications(state);
  // Looked up after the answers, since one of them may just have given the player a clan.
  if (KeptClan* clan = FindClanOf(state, owner.account)) {
    LiveADay(state, *clan);
  } else if (IsOpen(owner.account, Data::LiberationType::Clan)) {
    Invite(owner);
  }
}

void AddClanSamples(Server& server) {
  server.AddStart("member", "a veteran in a clan of sample players", "veteran", BecomeMember);
  server.AddStart("leader", "a veteran who leads a clan of four", "veteran", BecomeLeader);
  server.AddStart("heir", "a veteran in a clan whose leader stays away", "veteran", BecomeHeir);
  // Builds on the "leader" start and sets only the stored season back by one.
  server.AddStart("new-season", "a leader who was last on the island in the season before", "leader",
                  [](Owner owner) { --owner.account.kept.Get<ClanLife>().season; });
}

}  // namespace LocalServer
