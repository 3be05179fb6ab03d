#pragma once
// All who play here, and what features ask about each other's players.
#include "core/records/ClanRecords.h"
#include "localserver/State.h"
#include "net/Liberation.h"

namespace Tessmoor::Rix::Data {
class PlayerUnit;
}

namespace LocalServer {

/// 48 players whom nobody can log in to, the same in every world, from level 5 to 80. Each has ten units, which stand
/// in party 1 of both kinds and are lent. The ten nearest to a new player's level are the neighbours on the follow
/// screen.
std::vector<PlayerAccount>& SamplePlayers(State& state);
/// Once a day: most have logged in again. No login stays ahead of a clock that was set back. Call it before looking at
/// any of them.
void LetSamplesPlay(State& state);
bool IsSample(const PlayerAccount& account);
/// The devices' players, then the samples.
std::vector<PlayerAccount*> AllPlayers(State& state);
constexpr int kPlayerRefused = 80100;  // the status of what can't be had of another player
/// Null when there is none.
PlayerAccount* FindMember(State& state, int64_t memberId);
PlayerAccount* FindByNumber(State& state, int64_t scrambleId);

/// The player's row for others' eyes.
Data::Player Shown(const PlayerAccount& account);
/// Null when there is none.
const Data::TParty* FindParty(const PlayerAccount& account, RixDef::Party::Kind kind, int32_t no);
/// Of party 1 with its buddies, as the formation shows it.
int32_t PowerOf(const State& state, const PlayerAccount& account,
                RixDef::Party::Kind kind = RixDef::Party::Kind::Default);
/// A unit as other players get it: its own fields, without the master rows.
std::shared_ptr<Data::PlayerUnit> LentUnit(const State& state, const Data::T_Unit& row);
/// Lends the units of the first party.
void LendFirstParty(PlayerAccount& account);

bool IsOpen(const PlayerAccount& account, Data::LiberationType step);
void Open(PlayerAccount& account, Data::LiberationType step);

/// Another player as the owner sees them.
struct Bond {
  int64_t number = 0;  // the other's public one
  bool follow = false;
  bool follower = false;
  bool block = false;
  std::string modified;
  bool wasFollowed = false;  // by the owner, now or before
};
Bond BondWith(Owner owner, const PlayerAccount& other);
bool HasNewFollowers(Owner owner);

struct ClanOfPlayer {
  Data::TClan clan;
  std::string leaderName;
  int32_t memberNum = 0;
};
/// None for a player in no clan.
std::optional<ClanOfPlayer> ClanOf(State& state, const PlayerAccount& account);

}  // namespace LocalServer
