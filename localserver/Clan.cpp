// A player's own clan: founding it, its settings and roles, and the ways out.
#include "base/Text.h"
#include "localserver/ClanWorld.h"
#include "localserver/Clock.h"
#include "localserver/Players.h"

namespace LocalServer {

using enum ClanError;

static constexpr size_t kNameLimit = 12, kCommentLimit = 100;

static Answer GetMaster(Call&) {
  Calls::GetMaster::Response answer{{}, Circles(), CircleLevels()};
  for (const Region& region : Regions()) answer.ClanRegion.push_back(region.row);
  return Answer::Of(answer);
}

// The default of 0 is also what GetRegions passes when no region is to be left out.
static std::vector<Clan::RegionSelectData> RegionChoices(State& state, int32_t without = 0) {
  std::vector<Clan::RegionSelectData> choices;
  for (const auto& [row, story, ahead, behind] : Regions()) {
    if (row.id == without) continue;
    const auto count = std::ranges::count(AllClans(state), row.id, [](auto& clan) { return clan.clan.m_region_id; });
    choices.push_back(
        {row.m_chara_id, {row.id, row.name, row.description, story, int32_t(count), WarHistoryOf(state, row.id)}});
  }
  return choices;
}

static Answer GetRegions(Call& call) {
  const KeptClan* own = FindClanOf(call.state, *call.account);
  const bool excludes = call.Need<Calls::GetRegionSelectData::Request>().exclude_self_region_flg && own;
  return Answer::Of(
      Calls::GetRegionSelectData::Response{RegionChoices(call.state, excludes ? own->clan.m_region_id : 0)});
}

// A date that can't be parsed counts as recent. So a leader with an unreadable last login is taken
// as present, and a member with an unreadable join date can't take the lead.
static bool IsLongAgo(const State& state, const std::string& date) {
  const auto time = DateTime::Parse(date);
  return time && ClockOf(state) - *time >= std::chrono::days(Data::TClanMember::kLeaderRelegationNumDays);
}

/// Also who is no more.
static bool IsAbsent(State& state, const Data::TClanMember& member) {
  const PlayerAccount* account = FindMember(state, member.t_member_id);
  return !account || IsLongAgo(state, account->player.last_login);
}

/// When the leader stays away, the lead is offered to the sub-leaders, or to all where none of them comes either.
/// Who has just joined isn't asked.
static bool MayTakeTheLead(State& state, const KeptClan& clan, const Data::TClanMember& member) {
  // With the leader away and one of two sub-leaders still coming, only the sub-leaders may take
  // over. If both stay away, members who joined long enough ago may too. GetClanData uses this for
  // the offer and TakeTheLead for the deed, so the two follow one rule.
  const auto isPresentSubLeader = [&](const auto& other) { return other.IsSubLeader() && !IsAbsent(state, other); };
  return !member.IsLeader() && IsAbsent(state, clan.Leader()) && IsLongAgo(state, member.join_date) &&
         (member.IsSubLeader() || std::ranges::none_of(clan.members, isPresentSubLeader));
}

// The player must be in the clan, as the result of Member is used unchecked, and the log needs at
// least one entry for back().
static void DescribeOwnClan(Call& call, KeptClan& clan, Calls::GetData::Response& answer) {
  const int64_t id = call.account->member.id;
  answer.tClan = {clan.clan};
  answer.tClanMember = clan.members;
  answer.tClanCircle = clan.circles;
  for (const Data::TClanMember& member : clan.members) {
    answer.Player.push_back(ShownMember(call.state, member.t_member_id));
    answer.PartyCombatPower.push_back(PowerRow(call.state, member.t_member_id));
  }
  answer.ActivityID = clan.log.back().id;
  if (MayTakeTheLead(call.state, clan, *clan.Member(id))) {
    answer.BecomeLeaderEvent = int32_t(Calls::BecomeLeaderEvent::Request);
  }
  answer.ClanBoardBadge = HasUnreadPosts(*call.account, clan);
  answer.ClanAdminBadge = HasApplicants(call.state, clan, id);
  answer.ClanTopWarData = WarSummaryOf(call, clan);
  // WarSummaryOf gives the whole summary, so the two story fields can only be set after this
  // assignment.
  answer.ClanTopWarData->m_story_id = WaitingSeasonStory(call);
  answer.ClanTopWarData->region_change_flg = WaitingSeasonStory(call) && clan.Member(id)->IsLeader();
}

static Answer GetClanData(Call& call) {
  // Both calls come before the clan is looked up, so the answer shows the state that they leave.
  LetSamplesAct(call);
  PaySeason(call);
  auto& life = call.account->kept.Get<ClanLife>();
  Calls::GetData::Response answer;
  if (KeptClan* clan = FindClanOf(call.state, *call.account)) {
    DescribeOwnClan(call, *clan, answer);
  } else {
    answer.ClanApplyBadge = HasClanNews(call);
  }
  // The screen shows no notice of the answer that brings a story.
  if (!life.notice.empty() && !WaitingSeasonStory(call)) {
    // Taking the notice out empties it, so it is shown once. While a story is waiting it stays in
    // life.notice for a later call.
    answer.Notify = Data::Notify{int32_t(Data::NotifyCategory::CATEGORY_CLAN), std::exchange(life.notice, "")};
  }
  // A waiting story leaves life.season as it was and notes only the token it was told under. The
  // season moves on in a call that finds no story waiting.
  if (WaitingSeasonStory(call)) {
    life.toldIn = call.account->token;
  } else {
    life.season = SeasonOf(call.state);
  }
  answer.CharaSelectDataList = RegionChoices(call.state);
  if (const auto* party = FindParty(*call.account, RixDef::Party::Kind::War, 1)) answer.tPartyWar = *party;
  answer.UnlockChangeAffiliateUnixTime = life.freeFrom;
  return Answer::Of(answer);
}

static Answer GetMembers(Call& call) {
  const KeptClan* clan = FindClan(call.state, call.Need<Calls::OfClan>().t_clan_id);
  if (!clan) return Answer::Refuse("クランが見つかりませんでした");
  Calls::ClanMemberList::Response answer{{clan->clan}, clan->members, WarPointsOf(call.state, *clan)};
  // Sorting comes before the loop, so that players and powers line up with the sorted members. It
  // works on the answer's copy, and members of equal role keep the clan's order.
  std::ranges::stable_sort(answer.tClanMember, {}, &Data::TClanMember::role);
  for (const Data::TClanMember& member : answer.tClanMember) {
    answer.Player.push_back(ShownMember(call.state, member.t_member_id));
    answer.PartyCombatPower.push_back(PowerRow(call.state, member.t_member_id));
  }
  return Answer::Of(answer);
}

/// What stays as it was isn't judged again.
static void NeedGoodSettings(State& state, const Data::TClan& wanted, const Data::TClan& before) {
  for (const int32_t condition : {wanted.subscribe, wanted.policy, wanted.rank}) {
    if (condition < 1 || condition > 3) throw Answer::Http(400);
  }
  // An unknown region passes only if an existing clan already has it. The test for id 0 is for
  // founding: there is no former region then, and a request that equals the default one would
  // otherwise count as unchanged.
  if (!std::ranges::count(Regions(), wanted.m_region_id, [](const Region& region) { return region.row.id; }) &&
      (before.id == 0 || wanted.m_region_id != before.m_region_id)) {
    throw Answer::Http(400);
  }
  NeedWritten(wanted.name, kNameLimit, "クラン名");
  NeedDecent(wanted.comment, kCommentLimit);
  const auto hasTheName = [&](const KeptClan& other) { return other.clan.name == wanted.name; };
  // An unchanged name skips the search, which would find the clan itself and refuse the new
  // settings.
  if (wanted.name != before.name && std::ranges::any_of(AllClans(state), hasTheName)) {
    throw Refusal(ERROR_NGWORD, "そのクラン名はすでに使われています");
  }
}

static Answer Regist(Call& call) {
  const auto asked = call.Need<Calls::Regist::Request>();
  // The checks come before Found, so a refused request leaves no clan behind.
  NeedClanless(call);
  NeedRested(call);
  const Data::TClan settings{
      0, asked.name, "よろしくお願いします", asked.m_region_id, asked.policy, asked.subscribe, asked.rank};
  NeedGoodSettings(call.state, settings, {});
  const KeptClan& clan = Found(call.state, *call.account, settings);
  return Answer::Of(Calls::Regist::Response{{clan.clan}, clan.members, clan.circles, {Shown(*call.account)}});
}

static Answer SetClan(Call& call) {
  const auto asked = call.Need<Calls::Setting::Request>();
  KeptClan& clan = NeedOwnClan(call, ClanRole::Leader);
  NeedSeasonTold(call);
  // The row is replaced as a whole, so the request must carry all the settings, and the id is
  // taken over from the old row.
  const Data::TClan now{clan.clan.id, asked.name,      asked.comment, asked.m_region_id,
                        asked.policy, asked.subscribe, asked.rank};
  NeedGoodSettings(call.state, now, clan.clan);
  const Data::TClan was = std::exchange(clan.clan, now);
  // Each true entry gets its own line in the log. Policy, subscribe and rank share one, so
  // changing all three is noted once.
  const std::pair<bool, const char*> changes[] = {
      {now.name != was.name, "{0}がクラン名を変更しました"},
      {now.comment != was.comment, "{0}がコメントを変更しました"},
      {now.policy != was.policy || now.subscribe != was.subscribe || now.rank != was.rank, "{0}が方針を変更しました"},
      {now.m_region_id != was.m_region_id, "{0}が勢力を変更しました"}};
  for (const auto& [isChanged, message] : changes) {
    if (isChanged) Note(call.state, clan, call.account->member.id, Happening::Setting, message);
  }
  return Answer::Of(Calls::Setting::Response{{now}});
}

static Data::TClanMember& NeedMember(KeptClan& clan, int64_t memberId) {
  if (Data::TClanMember* member = clan.Member(memberId)) return *member;
  throw Refusal(ERROR_CLAN_TARGET_MEMBER_NOT_ENTRY, "そのプレイヤーはクランに所属していません");
}

static void HandOver(State& state, KeptClan& clan, Data::TClanMember& heir) {
  // The old leader steps down before the heir is raised, so there are never two when Leader() is
  // asked. They become an ordinary member, not a sub-leader.
  clan.Member(clan.Leader().t_member_id)->role = int32_t(ClanRole::Member);
  heir.role = int32_t(ClanRole::Leader);
  Note(state, clan, heir.t_member_id, Happening::Leader, "{0}がリーダーになりました");
}

static Answer Authorize(Call& call) {
  const auto asked = call.Need<Calls::Authority::Request>();
  const auto role = ClanRole(asked.role);
  // Other roles can't be given, so no request here turns a sub-leader back into an ordinary
  // member.
  if (role != ClanRole::Leader && role != ClanRole::SubLeader) return Answer::Http(400);
  KeptClan& clan = NeedOwnClan(call, role);  // nobody gives more than they have
  Data::TClanMember& member = NeedMember(clan, asked.target_t_member_id);
  // Must come before the role is written: making the leader a sub-leader would leave the clan
  // without a leader.
  if (member.IsLeader()) return Refusal(ERROR_CLAN_ALREADY_LEADER, "そのメンバーはすでにリーダーです");
  if (role == ClanRole::Leader) {
    HandOver(call.state, clan, member);
    return {};
  }
  if (member.IsSubLeader()) return Refusal(ERROR_CLAN_ALREADY_SUBLEADER, "そのメンバーはすでにサブリーダーです");
  member.role = asked.role;
  Note(call.state, clan, member.t_member_id, Happening::SubLeader, "{0}がサブリーダーになりました");
  return {};
}

static Answer TakeTheLead(Call& call) {
  KeptClan& clan = NeedOwnClan(call);
  Data::TClanMember& member = *clan.Member(call.account->member.id);
  if (member.IsLeader()) return Refusal(ERROR_CLAN_ALREADY_LEADER, "すでにリーダーです");
  // The offer in GetClanData may be out of date, for instance if the leader has come back since,
  // so the conditions are checked again.
  if (!MayTakeTheLead(call.state, clan, member)) {
    return Refusal(ERROR_CLAN_LEADER_RELEGATION, "リーダーを交代する条件を満たしていません");
  }
  HandOver(call.state, clan, member);
  return Answer::Of(Calls::Members{clan.members});
}

static void Remove(KeptClan& clan, int64_t memberId) {
  // Erasing shifts the members, so references got from Member or NeedMember must not be used
  // afterwards.
  std::erase_if(clan.members, [&](const Data::TClanMember& member) { return member.t_member_id == memberId; });
}

/// Who goes of their own will has to wait for the next day.
static void Rest(Call& call) {
  // Five hours before the next day starts, left is 18000 seconds and freeFrom becomes now plus
  // 18000. Fractions of a second are dropped.
  const TimeSpan left = StartOf(Today(call.state) + 1) - ClockOf(call.state);
  call.account->kept.Get<ClanLife>().freeFrom =
      call.state.Now() + std::chrono::floor<std::chrono::seconds>(left).count();
}

static Answer Exile(Call& call) {
  const int64_t id = call.Need<Calls::OfMember>().t_member_id;
  KeptClan& clan = NeedOwnClan(call, ClanRole::Leader);
  if (NeedMember(clan, id).IsLeader()) return Refusal(ERROR_CLAN_LEADER_EXILE, "リーダーは追放できません");
  Remove(clan, id);
  Note(call.state, clan, id, Happening::Exiled, "{0}がクランから追放されました");
  // Unlike Escape, this sets no waiting time for the exiled player, who didn't choose to go. If
  // the account is gone, there is nobody to notify.
  if (PlayerAccount* exiled = FindMember(call.state, id))
    Notify(*exiled, Fill("「{0}」から\n追放されました。", clan.clan.name));
  return {};
}

static Answer Escape(Call& call) {
  const int64_t id = call.account->member.id;
  KeptClan& clan = NeedOwnClan(call);
  // A leader has to hand over through Authorize or dissolve the clan, so leaving can't strand the
  // members without one.
  if (clan.Member(id)->IsLeader()) return Refusal(ERROR_CLAN_LEADER_ESCAPE, "リーダーは脱退できません");
  Remove(clan, id);
  Note(call.state, clan, id, Happening::Left, "{0}がクランを脱退しました");
  Rest(call);
  return {};
}

static Answer Dissolve(Call& call) {
  const KeptClan* clan = FindClanOf(call.state, *call.account);
  if (!clan || clan->Leader().t_member_id != call.account->member.id) {
    return Answer::Refuse("クランを解散できるのはリーダーだけです");
  }
  // The members are told first, while the clan and its name still exist. The leader is the caller
  // and gets no notice.
  for (const Data::TClanMember& member : clan->members) {
    PlayerAccount* other = member.IsLeader() ? nullptr : FindMember(call.state, member.t_member_id);
    if (other) Notify(*other, Fill("「{0}」は\n解散しました。", clan->clan.name));
  }
  LeaveWar(call.state, *clan);
  // Copied because the clan itself is erased below: the filter would otherwise read the id from a
  // row that is being moved or is already gone.
  const int64_t id = clan->clan.id;
  ClanWorld& world = WorldOf(call.state);
  // Open applications and invitations go too, or they would name a clan that no longer exists.
  for (Proposals* proposals : {&world.applications, &world.invitations}) {
    std::erase_if(*proposals, [id](const Proposal& proposal) { return proposal.clanId == id; });
  }
  std::erase_if(world.clans, [id](const KeptClan& other) { return other.clan.id == id; });
  Rest(call);
  return {};
}

// The access level is the same for all of these, so handlers that need a certain role check it
// themselves.
void AddClan(Server& server) {
  server.Add("clan/get_master", Access::Player, GetMaster);
  server.Add("clan/get_data", Access::Player, GetClanData);
  server.Add("clan/get_clan_member", Access::Player, GetMembers);
  server.Add("clan/get_clan_region_select_data", Access::Player, GetRegions);
  server.Add("clan/regist", Access::Player, Regist);
  server.Add("clan/setting", Access::Player, SetClan);
  server.Add("clan/authority", Access::Player, Authorize);
  server.Add("clan/become_leader", Access::Player, TakeTheLead);
  server.Add("clan/exile", Access::Player, Exile);
  server.Add("clan/escape", Access::Player, Escape);
  server.Add("clan/dissolution", Access::Player, Dissolve);
}

}  // namespace LocalServer
