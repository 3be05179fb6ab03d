#include "quest/guild/QuestGuildDataManager.h"

#include "core/player/DataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::Quest::Guild {

using Url = Data::Url::Quest::Guild;

Task<std::optional<QuestGuildTopData>> QuestGuildDataManager::GetQuestGuildList() {
  return HttpManager::Instance()->Fetch<QuestGuildTopData>(
      Connection::Make(Url::GetQuestGuildListUrl, Connection::MethodType::Get));
}

Task<bool> QuestGuildDataManager::UseGuerrillaOpenTicket(int32_t mQuestChapterId) {
  auto con = Connection::Make(Url::UseOpenTicketUrl);
  con->SetSendData(RequestUseTicketData{mQuestChapterId});
  const auto answer = co_await HttpManager::Instance()->Fetch<ResponseUseTicketData>(con);
  if (answer) DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_array);
  co_return answer.has_value();
}

Task<std::optional<QuestGuildScheduleWeeklyData>> QuestGuildDataManager::GetQuestGuildWeeklySchedule() {
  return HttpManager::Instance()->Fetch<QuestGuildScheduleWeeklyData>(
      Connection::Make(Url::GetQuestGuildWeeklyScheduleUrl, Connection::MethodType::Get));
}

}  // namespace Tessmoor::Rix::Quest::Guild
