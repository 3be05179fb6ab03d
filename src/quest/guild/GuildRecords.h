/*
 * Plain records for what the guild's calls send and receive: the top list with its events and
 * quests, the use of a ticket, and the week as days that hold openings. A chapter id picks a
 * quest's banner and names it to the ticket call, while the episode id leads to its stage.
 */
#pragma once
// The guild's list of events and quests of the day, and its week.
#include "core/records/PlayerRecords.h"
#include "quest/stage/StageRecords.h"

namespace Tessmoor::Rix::Campaign {

struct MCampaignQuestGuerrilla {
  int32_t m_quest_chapter_id = 0;
  int32_t icon_image_id = 0;
};

struct QuestGuildCampaignData {
  MCampaignQuestGuerrilla m_campaign_quest_guerrilla;
  MCampaignQuest m_campaign_quest;
  std::string end_date;
};

}  // namespace Tessmoor::Rix::Campaign

namespace Tessmoor::Rix::Quest::Guild {

struct QuestEventData {
  // Cast to EventType when the event is tapped.
  int32_t event_type = 0;
  int32_t sort_no = 0;  // the highest comes first
  int32_t m_event_id = 0;
  // Picks the banner; the event's screen is entered with m_event_id instead.
  int32_t unique_event_id = 0;
  int32_t m_quest_chapter_id = 0;
  std::string end_date;
};

struct QuestGuildData {
  std::string name;
  int32_t mQuestChapterId = 0;
  int32_t mQuestEpisodeId = 0;
  int32_t questKind = 0;
  int32_t week = 0;
  // From 1 on a tap opens the stage; at 0 the row is covered and a tap offers a ticket.
  int32_t remainCount = 0;
  std::vector<Campaign::QuestGuildCampaignData> questGuildCampaignDataArr;

  bool CheckCampaignData() const { return !questGuildCampaignDataArr.empty(); }
};

struct QuestGuildTopData {
  int32_t m_story_id = 0;  // plays on arrival; below 1: none
  std::vector<QuestEventData> quest_event_list;
  std::vector<QuestGuildData> quest_guild_list;
};

struct RequestUseTicketData {
  int32_t mQuestChapterId = 0;
};
struct ResponseUseTicketData {
  std::vector<Data::T_Item> t_item_array;
};

/// "10:00:00"
struct QuestPeriodData {
  // Seconds are cut off for display.
  std::string openTime;
  std::string closeTime;
};

struct QuestGuildScheduleData {
  int32_t mQuestChapterId = 0;
  QuestPeriodData period;
};

struct QuestGuildScheduleDailyData {
  std::string day;
  int32_t dayOfTheWeek = 0;  // 0 is Sunday
  std::vector<QuestGuildScheduleData> scheduleDataList;
};

struct QuestGuildScheduleWeeklyData {
  // Tabs follow this order, and the first day is the one opened.
  std::vector<QuestGuildScheduleDailyData> dailyDataList;
};

}  // namespace Tessmoor::Rix::Quest::Guild
