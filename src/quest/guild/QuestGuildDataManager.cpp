/*
 * Sends the guild's three calls. The two lists are handed on as they are fetched, while the
 * ticket's answer is also merged into the player's items before success is reported.
 */
#include "quest/guild/QuestGuildDataManager.h"

#include "core/player/DataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Quest::Guild {

using Url = Data::Url::Quest::Guild;

Task<std::optional<QuestGuildTopData>> QuestGuildDataManager::GetQuestGuildList() {
  return FetchByGet<QuestGuildTopData>(Url::GetQuestGuildListUrl);
}

Task<bool> QuestGuildDataManager::UseGuerrillaOpenTicket(int32_t mQuestChapterId) {
  const auto answer =
      co_await FetchByPost<ResponseUseTicketData>(Url::UseOpenTicketUrl, RequestUseTicketData{mQuestChapterId});
  // A failed call leaves the items untouched and gives false, so the caller must not go on to the
  // stage.
  if (answer) DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_array);
  co_return answer.has_value();
}

Task<std::optional<QuestGuildScheduleWeeklyData>> QuestGuildDataManager::GetQuestGuildWeeklySchedule() {
  return FetchByGet<QuestGuildScheduleWeeklyData>(Url::GetQuestGuildWeeklyScheduleUrl);
}

}  // namespace Tessmoor::Rix::Quest::Guild
