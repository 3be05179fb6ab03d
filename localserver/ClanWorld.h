#pragma once
// What the files with the clan's calls share. Other features use Clans.h.
#include "clan/ClanCallRecords.h"
#include "localserver/Clans.h"
#include "localserver/Server.h"

namespace LocalServer {

namespace Calls = Clan::Wire;
using Clan::ClanError;
using Data::ClanRole;

/// An application or an invitation. A refused one is remembered for the rest of the day.
struct Proposal {
  int64_t clanId = 0;
  int64_t memberId = 0;
  int64_t time = 0;  // UTC seconds
  int32_t refusedOn = 0;

  bool IsOpen() const { return refusedOn == 0; }
};
using Proposals = std::vector<Proposal>;

struct ClanWorld {
  static constexpr char kKeptAs[] = "clans";

  bool isPeopled = false;  // the sample clans are there
  int32_t season = 0;      // in which the clans were last looked at
  int64_t lastClanId = 0;
  int64_t lastRowId = 0;  // of posts and entries of the logs
  std::vector<KeptClan> clans;
  Proposals applications;
  Proposals invitations;
};

/// What one player has to do with clans.
struct ClanLife {
  static constexpr char kKeptAs[] = "clan";

  int64_t freeFrom = 0;     // UTC seconds: before that they can neither found nor apply
  int64_t boardSeenAt = 0;  // UTC seconds
  int64_t lastPostSeen = 0;
  int32_t postDay = 0;
  int32_t postCount = 0;
  bool wasInvited = false;  // by the sample clans
  int32_t season = 0;       // the latest whose story they have seen, or in which they joined
  std::string toldIn;       // the login that has got the next one's story: it may have ended during the story
  std::string notice;       // waits for the top screen
};

/// The kinds of entries in a clan's log.
enum class Happening { Founded = 1, Joined, Left, Exiled, Leader, SubLeader, Setting, Invested, LevelUp };

ClanWorld& WorldOf(State& state);
/// The caller shows it in the clan's own dialog.
Answer Refusal(ClanError error, const std::string& message);
/// The caller's clan, in which they have at least this role.
KeptClan& NeedOwnClan(Call& call, ClanRole least = ClanRole::Member);
bool MayRecruit(const Data::TClanMember& member);
bool IsFull(const KeptClan& clan);
/// Refuses a text that is too long or has a forbidden word.
void NeedDecent(const std::string& text, size_t limit);
/// The same for a text that can't be left blank. `what` is its name in the refusal.
void NeedWritten(const std::string& text, size_t limit, const char* what);
inline constexpr size_t kUserNameLimit = 10, kUserCommentLimit = 100;
/// Refuses a player who is in a clan, or to whom clans aren't open yet.
void NeedClanless(Call& call);
/// Refuses a player who has left a clan today.
void NeedRested(Call& call);
/// Refuses a member whose top screen is still that of the last season.
void NeedSeasonTold(Call& call);

/// Null when there is none.
Proposal* FindProposal(Proposals& proposals, int64_t clanId, int64_t memberId);
/// The open ones of a clan or of a player: `OpenOnes(world.invitations, &Proposal::clanId, id)`.
Proposals OpenOnes(const Proposals& proposals, int64_t Proposal::* side, int64_t id);

KeptClan& Found(State& state, PlayerAccount& leader, Data::TClan settings);
/// Ends the player's applications and invitations. A sample player says hello on the board.
void Join(State& state, KeptClan& clan, PlayerAccount& account, ClanRole role = ClanRole::Member);
/// "{0}" in the message is the member's name.
void Note(State& state, KeptClan& clan, int64_t memberId, Happening what, const std::string& message);
void Post(State& state, KeptClan& clan, int64_t memberId, const std::string& text);
/// For their next visit to the top screen.
void Notify(PlayerAccount& account, const std::string& message);
bool HasUnreadPosts(const PlayerAccount& account, const KeptClan& clan);
bool HasApplicants(State& state, KeptClan& clan, int64_t viewerId);

Data::Player ShownMember(State& state, int64_t memberId);
Data::PartyCombatPower PowerRow(State& state, int64_t memberId);

// The sample players.

void FoundSampleClans(State& state);
/// They answer after a minute, and once a day apply and write. Every call that shows their doings begins with it.
void LetSamplesAct(Owner owner);

}  // namespace LocalServer
