#pragma once
#include "quest/guild/GuildRecords.h"

namespace Tessmoor::Rix::Quest::Guild {

/// The guild's calls. Each gives nothing when it has failed; the player has been told then.
class QuestGuildDataManager {
 public:
  static Task<std::optional<QuestGuildTopData>> GetQuestGuildList();
  /// Spends a ticket on today's attempts.
  static Task<bool> UseGuerrillaOpenTicket(int32_t mQuestChapterId);
  static Task<std::optional<QuestGuildScheduleWeeklyData>> GetQuestGuildWeeklySchedule();
};

}  // namespace Tessmoor::Rix::Quest::Guild
