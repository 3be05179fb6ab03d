#pragma once
#include "base/NamedEnum.h"
#include "localserver/State.h"

namespace LocalServer {

// What players do that missions, the guide or the profile count. The names are kept.
NAMED_ENUM(Deed, ClearStoryQuest, ClearCharaQuest, ClearChapter, ClearTowerFloor, SetParty, RaiseUnit, RaiseArms,
           GainUnit, GainArms, Summon, Follow, JoinClan, FightWarBattle, WinWarBattle)

/// Moves on all missions that count it. The player's level and link need no telling.
void Tell(Owner owner, Deed deed, int32_t times = 1);
int32_t TimesDone(const PlayerAccount& account, Deed deed);
/// Missions whose reward can be received; those of the guide are not among them.
int32_t WaitingMissions(Owner owner);
/// On Saturdays the daily missions give twice as much.
bool HasMissionCampaign(const State& state);

struct GuideStep {
  std::string title, objective;
  bool isClear = false;  // its reward waits
};
/// The guide's first mission whose reward waits, else its first open one; none when all is done.
std::optional<GuideStep> NextOfGuide(Owner owner);

}  // namespace LocalServer
