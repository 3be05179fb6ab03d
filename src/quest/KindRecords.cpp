// The fields of the records of the guild, the dungeon, the tower and the characters' quests.
#include "base/Record.h"

#include "quest/chara/CharaRecords.h"
#include "quest/event/TowerRecords.h"
#include "quest/guild/GuildRecords.h"
#include "quest/infinity/InfinityRecords.h"

namespace Tessmoor::Rix {

using namespace Quest;

template struct Describes<Guild::QuestGuildTopData, Guild::RequestUseTicketData, Guild::ResponseUseTicketData,
                          Guild::QuestGuildScheduleWeeklyData, Infinity::QuestInfinityData, Infinity::TotalRewardData,
                          Tower::EventTowerData, Tower::EventDataRequest, Tower::RecoverChallengeCountRequest,
                          Chara::QuestCharaData, InfiniteData>;

}  // namespace Tessmoor::Rix
