// How players and clans find each other: searches, applications and invitations.
#include "base/Text.h"
#include "localserver/ClanWorld.h"
#include "localserver/Clock.h"
#include "localserver/Players.h"

namespace LocalServer {

using enum ClanError;

// How many can be open at once, and how many a list shows.
static constexpr size_t kPlayerLimit = 5, kClanLimit = 10, kListLimit = 20;

// Builds one row per clan in each list, in the order given, so the pointers must not be null.
// MaxCount reports the limit that applies and not how many clans were found.
static Answer ListOf(State& state, const std::vector<const KeptClan*>& clans, size_t limit) {
  Calls::Clans answer{.MaxCount = int32_t(limit)};
  for (const KeptClan* clan : clans) {
    answer.tClan.push_back(clan->clan);
    answer.tClanMember.push_back(clan->Leader());
    answer.Player.push_back(ShownMember(state, clan->Leader().t_member_id));
    answer.tClanCapacity.push_back({clan->clan.id, int32_t(clan->members.size())});
    answer.tClanGrade.push_back({clan->clan.id, WarGradeOf(state, *clan)});
  }
  return Answer::Of(answer);
}

// The counterpart for players: each id gives a player row and a power row at the same index.
static Answer ListOf(State& state, const std::vector<int64_t>& memberIds, size_t limit) {
  Calls::Players answer{.MaxCount = int32_t(limit)};
  for (const int64_t id : memberIds) {
    answer.Player.push_back(ShownMember(state, id));
    answer.PartyCombatPower.push_back(PowerRow(state, id));
  }
  return Answer::Of(answer);
}

/// Throws the refusal when it has been answered or taken back.
static Proposal& NeedOpen(Proposals& proposals, int64_t clanId, int64_t memberId, const Answer& refusal) {
  // The reference returned points into the vector, so callers have to use it before anything is
  // added to or erased from the list.
  Proposal* proposal = FindProposal(proposals, clanId, memberId);
  if (!proposal || !proposal->IsOpen()) throw refusal;
  return *proposal;
}

// Guards both the player's cancelling and the clan's accepting or refusing, so an application that
// was already refused fails the same way as one that does not exist.
static Proposal& NeedApplication(State& state, int64_t clanId, int64_t memberId) {
  return NeedOpen(WorldOf(state).applications, clanId, memberId,
                  Refusal(ERROR_CLAN_SUBSCRIBE_INVALID, "この加入申請はすでに無効です"));
}

// The same check on the list of invitations, with its own error for the client.
static Proposal& NeedInvitation(State& state, int64_t clanId, int64_t memberId) {
  return NeedOpen(WorldOf(state).invitations, clanId, memberId,
                  Refusal(ERROR_CLAN_INVITE_INVALID, "この勧誘はすでに無効です"));
}

// Finds the index from the address: the third element lies 2 places after data(). The argument
// must therefore be the element itself and not a copy. Erasing leaves no trace, so unlike after a
// refusal, the same pair can be proposed again at once.
static void Withdraw(Proposals& proposals, const Proposal& one) {
  proposals.erase(proposals.begin() + (&one - proposals.data()));
}

// --- the player's side ----------------------------------------------------------------------------------------------

static Answer Search(State& state, int32_t offset, const std::function<bool(const Data::TClan&)>& fits) {
  // The offset counts down only for clans that fit, because the test before it short-circuits.
  // With an offset of 20 the first 20 matches are passed over, and the 21st sees 0 and is the
  // first one listed.
  std::vector<const KeptClan*> found;
  for (const KeptClan& clan : AllClans(state)) {
    if (fits(clan.clan) && offset-- <= 0 && found.size() < kListLimit) found.push_back(&clan);
  }
  return ListOf(state, found, kListLimit);
}

// All three settings have to match exactly; there is no value here that stands for "any".
static Answer SearchConditions(Call& call) {
  const auto asked = call.Need<Calls::SearchConditions::Request>();
  return Search(call.state, asked.offset, [&](const Data::TClan& clan) {
    return clan.subscribe == asked.subscribe && clan.policy == asked.policy && clan.rank == asked.rank;
  });
}

// Matches any part of the name, byte for byte, so an empty search text fits every clan.
static Answer SearchName(Call& call) {
  const auto asked = call.Need<Calls::SearchName::Request>();
  return Search(call.state, asked.offset,
                [&](const Data::TClan& clan) { return clan.name.find(asked.name) != std::string::npos; });
}

// The template argument picks the list in ClanWorld, so invitations received and applications sent
// share this code. Samples act first, so that proposals they settle now are no longer listed as
// open.
template <Proposals ClanWorld::* kKind>
static Answer GetClansOfPlayer(Call& call) {
  LetSamplesAct(call);
  std::vector<const KeptClan*> clans;
  for (const Proposal& open : OpenOnes(WorldOf(call.state).*kKind, &Proposal::memberId, call.account->member.id)) {
    clans.push_back(FindClan(call.state, open.clanId));
  }
  return ListOf(call.state, clans, kPlayerLimit);
}

// Tells just whether at least one invitation is open, after the samples have had their turn.
static Answer GetApplyData(Call& call) {
  LetSamplesAct(call);
  return Answer::Of(Calls::ScoutBadge{
      !OpenOnes(WorldOf(call.state).invitations, &Proposal::memberId, call.account->member.id).empty()});
}

/// The clan that the request names, for a player who could join it.
static KeptClan& NeedClanWithRoom(Call& call) {
  // The order decides which error the player sees: a member of this very clan is told so before
  // NeedClanless can object to membership in general, and a full clan is reported last.
  KeptClan* clan = FindClan(call.state, call.Need<Calls::OfClan>().t_clan_id);
  if (!clan) throw Refusal(ERROR_CLAN_NOT_FOUND, "クランが見つかりませんでした");
  if (clan->Member(call.account->member.id))
    throw Refusal(ERROR_CLAN_ALREADY_ENTRY, "すでにこのクランに所属しています");
  NeedClanless(call);
  if (IsFull(*clan)) throw Refusal(ERROR_CLAN_ALREADY_MEMBER_COUNT_MAX, "このクランは満員です");
  return *clan;
}

// Files an application, or throws the first reason against it. The checks run from this pair of
// player and clan, to the player's own limit, to the clan's limit.
static void Apply(State& state, int64_t clanId, int64_t memberId) {
  Proposals& applications = WorldOf(state).applications;
  // A refused application stays in the list for the rest of its day and blocks a new one.
  // LetSamplesAct removes it on a later day, after which the player may apply again.
  if (const Proposal* earlier = FindProposal(applications, clanId, memberId)) {
    if (earlier->IsOpen()) throw Refusal(ERROR_CLAN_ALREADY_SUBSCRIBE_REQUEST, "すでに加入申請しています");
    throw Refusal(ERROR_CLAN_SUBSCRIBE_CLAN_IS_REJECTED_CLAN, "このクランには加入申請を断られています");
  }
  // Counted before the new one is added: with 4 open a fifth is accepted, with 5 open it is
  // refused. Refused applications do not count.
  if (OpenOnes(applications, &Proposal::memberId, memberId).size() >= kPlayerLimit) {
    throw Refusal(ERROR_CLAN_SEND_SUBSCRIBE_COUNT, "これ以上加入申請できません");
  }
  if (OpenOnes(applications, &Proposal::clanId, clanId).size() >= kClanLimit) {
    throw Refusal(ERROR_CLAN_RECV_SUBSCRIBE_COUNT, "このクランは加入申請がいっぱいです");
  }
  // The time stored here starts the wait after which a clan led by a sample player answers.
  applications.push_back({clanId, memberId, state.Now()});
}

// The clan's own setting decides whether this files an application, joins at once or is refused.
// Samples act before the checks, since an earlier application may be accepted at this moment and
// the player then has a clan.
static Answer Subscribe(Call& call) {
  LetSamplesAct(call);
  KeptClan& clan = NeedClanWithRoom(call);
  // Applies to applying and to joining directly; AcceptInvitation does without this check.
  NeedRested(call);
  switch (clan.clan.GetClanSubscribe()) {
    case Data::ClanSubscribe::Manual:
      Apply(call.state, clan.clan.id, call.account->member.id);
      break;
    case Data::ClanSubscribe::Auto:
      Join(call.state, clan, *call.account);
      break;
    case Data::ClanSubscribe::Not:
      return Refusal(ERROR_CLAN_SUBSCRIBE_INVALID, "このクランはメンバーを募集していません");
  }
  // After an automatic join the member list already includes the player; after a mere application
  // it is unchanged.
  return Answer::Of(Calls::Subscribe::Response{{clan.clan}, clan.members});
}

static Answer CancelApplication(Call& call) {
  NeedClanless(call);  // it may have been accepted meanwhile
  // An application the clan has refused is not open, so it cannot be cancelled to clear the way
  // for a new one on the same day.
  Withdraw(WorldOf(call.state).applications,
           NeedApplication(call.state, call.Need<Calls::OfClan>().t_clan_id, call.account->member.id));
  return {};
}

static Answer AcceptInvitation(Call& call) {
  KeptClan& clan = NeedClanWithRoom(call);
  // Called for its check alone: without an open invitation it throws, and Join is not reached. The
  // clan's subscribe setting plays no part, so an invited player can enter even a clan that takes
  // no applications.
  NeedInvitation(call.state, clan.clan.id, call.account->member.id);
  Join(call.state, clan, *call.account);
  return {};
}

// The invitation is marked and not erased. While the mark stands, Invite finds it and tells the
// clan that this player declined.
static Answer RefuseInvitation(Call& call) {
  NeedInvitation(call.state, call.Need<Calls::OfClan>().t_clan_id, call.account->member.id).refusedOn =
      Today(call.state);
  return {};
}

// --- the clan's side ------------------------------------------------------------------------------------------------

/// The caller's clan, if they may recruit for it. A request that names a clan has to name that one.
static KeptClan& NeedRecruiter(Call& call, int64_t namedClanId = 0) {
  // Comes before anything is looked up, since it may remove proposals and add members. Callers
  // should therefore take references to proposals after this method has returned.
  LetSamplesAct(call);
  KeptClan& clan = NeedOwnClan(call, ClanRole::SubLeader);
  if (namedClanId > 0 && namedClanId != clan.clan.id)
    throw Refusal(ERROR_CLAN_UNAUTHORIZED, "所属しているクランではありません");
  return clan;
}

// Speaks to the clan's own staff; NeedClanWithRoom has a different error for a player who looks at
// a full clan from outside.
static void NeedRoom(const KeptClan& own) {
  if (IsFull(own)) throw Refusal(ERROR_CLAN_SELF_ALREADY_MEMBER_COUNT_MAX, "クランの人数が上限に達しています");
}

// A player without a clan gets false here and not an error, so the client can ask at any time.
static bool IsAppliedTo(Call& call) {
  LetSamplesAct(call);
  KeptClan* clan = FindClanOf(call.state, *call.account);
  return clan && HasApplicants(call.state, *clan, call.account->member.id);
}

// Both requests give the same answer and differ only in the response type the client expects.
static Answer GetAdminData(Call& call) { return Answer::Of(Calls::ScoutBadge{IsAppliedTo(call)}); }
static Answer GetScoutData(Call& call) { return Answer::Of(Calls::ClanAdminScout::Response{IsAppliedTo(call)}); }

// The clan's view of the same two lists that GetClansOfPlayer shows to a player, filtered by clan
// id instead of member id.
template <Proposals ClanWorld::* kKind>
static Answer GetPlayersOfClan(Call& call) {
  const int64_t clanId = NeedRecruiter(call).clan.id;
  std::vector<int64_t> ids;
  for (const Proposal& open : OpenOnes(WorldOf(call.state).*kKind, &Proposal::clanId, clanId))
    ids.push_back(open.memberId);
  return ListOf(call.state, ids, kClanLimit);
}

// Suggests the first 20 suitable players in the order of AllPlayers. The caller needs no check of
// their own, because having a clan already rules them out.
static Answer Recommend(Call& call) {
  const int64_t clanId = NeedRecruiter(call).clan.id;
  ClanWorld& world = WorldOf(call.state);
  std::vector<int64_t> ids;
  for (const PlayerAccount* player : AllPlayers(call.state)) {
    const int64_t id = player->member.id;
    if (!IsOpen(*player, Data::LiberationType::Clan) || FindClanOf(call.state, *player)) continue;
    // A proposal in either direction rules a player out, even one refused today, since Invite
    // would turn down a repeated invitation and an applicant is already on the clan's list.
    if (FindProposal(world.invitations, clanId, id) || FindProposal(world.applications, clanId, id)) continue;
    if (ids.size() < kListLimit) ids.push_back(id);
  }
  return ListOf(call.state, ids, kListLimit);
}

static Answer SearchRecruit(Call& call) {
  // Finds a player by number without asking whether they could join; Invite checks that when the
  // invitation is sent.
  const PlayerAccount* found = FindByNumber(call.state, call.Need<Calls::SearchUserID::Request>().scrambleId);
  if (!found) return Refusal(ERROR_FOLLOW_ID_SEARCH_NOT_FIND, "プレイヤーが見つかりませんでした");
  if (found == call.account) return Refusal(ERROR_FOLLOW_ID_SEARCH_NOT_MYSELF, "自分のIDは検索できません");
  // With a block in place the answer is an empty result, which does not tell the caller why nobody
  // is shown.
  if (BondWith(call, *found).block) return Answer::Of(Calls::SearchUserID::Response());
  return Answer::Of(Calls::SearchUserID::Response{{Shown(*found)}, {PowerRow(call.state, found->member.id)}});
}

// Mirrors Apply from the clan's side. The clan's own state is checked first, then the player's,
// then earlier invitations and finally both limits, so nothing is stored unless every check has
// passed.
static Answer Invite(Call& call) {
  const auto [namedClanId, id] = call.Need<Calls::OfClanAndMember>();
  const KeptClan& clan = NeedRecruiter(call, namedClanId);
  NeedRoom(clan);
  const PlayerAccount* player = FindMember(call.state, id);
  if (!player) return Refusal(ERROR_CLAN_INVITE_INVALID, "プレイヤーが見つかりませんでした");
  if (!IsOpen(*player, Data::LiberationType::Clan))
    return Refusal(ERROR_CLAN_LV, "そのプレイヤーはまだクランに加入できません");
  if (FindClanOf(call.state, *player)) {
    return Refusal(ERROR_CLAN_INVITE_MEMBER_IS_ALREADY_MEMBER, "そのプレイヤーはクランに所属しています");
  }
  Proposals& invitations = WorldOf(call.state).invitations;
  // One entry per clan and player is kept: an open one makes this a duplicate, a refused one means
  // the player declined and has to be left alone until LetSamplesAct drops the entry on a later
  // day.
  if (const Proposal* earlier = FindProposal(invitations, clan.clan.id, id)) {
    return earlier->IsOpen()
               ? Refusal(ERROR_CLAN_ALREADY_SCOUT_REQUEST, "すでにスカウト申請しています")
               : Refusal(ERROR_CLAN_INVITE_MEMBER_IS_REJECT_MEMBER, "そのプレイヤーには勧誘を断られています");
  }
  // Two separate limits: a clan may have 10 invitations open, and a player may hold 5 from
  // different clans.
  if (OpenOnes(invitations, &Proposal::clanId, clan.clan.id).size() >= kClanLimit) {
    return Refusal(ERROR_CLAN_SEND_INVITE_COUNT, "これ以上スカウト申請できません");
  }
  if (OpenOnes(invitations, &Proposal::memberId, id).size() >= kPlayerLimit) {
    return Refusal(ERROR_CLAN_RECV_INVITE_COUNT, "そのプレイヤーは勧誘がいっぱいです");
  }
  // A sample player answers this once its waiting time is over; a real player has to accept or
  // refuse it.
  invitations.push_back({clan.clan.id, id, call.state.Now()});
  return {};
}

static Answer CancelInvitation(Call& call) {
  // Kept as a step of its own, because it lets the samples act and so can erase invitations. The
  // reference that Withdraw needs is taken only afterwards.
  const int64_t clanId = NeedRecruiter(call).clan.id;
  Withdraw(WorldOf(call.state).invitations,
           NeedInvitation(call.state, clanId, call.Need<Calls::OfMember>().t_member_id));
  return {};
}

static Answer AcceptApplication(Call& call) {
  const auto [namedClanId, id] = call.Need<Calls::OfClanAndMember>();
  KeptClan& clan = NeedRecruiter(call, namedClanId);
  // Checked after NeedRecruiter, so an application that is no longer open is reported before the
  // question of room comes up.
  NeedApplication(call.state, clan.clan.id, id);
  NeedRoom(clan);
  PlayerAccount* applicant = FindMember(call.state, id);
  if (!applicant) return Refusal(ERROR_CLAN_SUBSCRIBE_INVALID, "プレイヤーが見つかりませんでした");
  // Join comes before the message, so the applicant hears of an acceptance only once it has
  // happened.
  Join(call.state, clan, *applicant);
  Notify(*applicant, Fill("「{0}」への加入申請が\n承認されました。", clan.clan.name));
  return Answer::Of(Calls::Members{clan.members});
}

static Answer RefuseApplication(Call& call) {
  const auto [namedClanId, id] = call.Need<Calls::OfClanAndMember>();
  // The mark keeps the entry in the list, and Apply uses it to tell the player that this clan
  // turned them down.
  NeedApplication(call.state, NeedRecruiter(call, namedClanId).clan.id, id).refusedOn = Today(call.state);
  return {};
}

// The first group serves a player looking for a clan, the second a clan looking for players. Each
// of the two templates is registered once per list, and swapping their arguments would compile but
// show the wrong list.
void AddClanRecruiting(Server& server) {
  server.Add("clan/search_conditions", Access::Player, SearchConditions);
  server.Add("clan/search_name", Access::Player, SearchName);
  server.Add("clan/get_clan_apply_data", Access::Player, GetApplyData);
  server.Add("clan/get_invitation", Access::Player, GetClansOfPlayer<&ClanWorld::invitations>);
  server.Add("clan/get_subscribe_request", Access::Player, GetClansOfPlayer<&ClanWorld::applications>);
  server.Add("clan/subscribe", Access::Player, Subscribe);
  server.Add("clan/subscribe_cancel", Access::Player, CancelApplication);
  server.Add("clan/invitation_agreement", Access::Player, AcceptInvitation);
  server.Add("clan/invitation_rejection", Access::Player, RefuseInvitation);

  server.Add("clan/get_clan_admin_data", Access::Player, GetAdminData);
  server.Add("clan/get_clan_admin_scout_data", Access::Player, GetScoutData);
  server.Add("clan/get_invitation_request", Access::Player, GetPlayersOfClan<&ClanWorld::invitations>);
  server.Add("clan/get_subscribe", Access::Player, GetPlayersOfClan<&ClanWorld::applications>);
  server.Add("clan/recommend_member", Access::Player, Recommend);
  server.Add("clan/search_user_id", Access::Player, SearchRecruit);
  server.Add("clan/invitation", Access::Player, Invite);
  server.Add("clan/invitation_cancel", Access::Player, CancelInvitation);
  server.Add("clan/subscribe_agreement", Access::Player, AcceptApplication);
  server.Add("clan/subscribe_rejection", Access::Player, RefuseApplication);
}

}  // namespace LocalServer
