/*
 * Fetches the missions and claims their rewards, and keeps the lists in the singleton in step with
 * the server. An answer is sorted before it replaces a list, and a failed call leaves the stored
 * data as it was.
 */
#include "present/mission/MissionDataManager.h"

#include "base/Record.h"
#include "core/player/DataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

using M = Mission::MissionDataManager;
template struct Describes<Mission::TMissionDaily, Mission::TMissionTotal, M::GetData::Response, M::RecieveRequest,
                          M::DailyRecieve::Response, M::TotalRecieve::Response>;

namespace Mission {

template <class T>
static std::vector<T> Sorted(std::vector<T> missions) {
  // False sorts before true, so the flag is negated to bring cleared missions to the front:
  // cleared 5 gives (false, 5) and comes before uncleared 2 with (true, 2).
  std::ranges::stable_sort(missions, {}, [](const T& m) { return std::pair(!m.clear_flg, m.m_mission_id); });
  return missions;
}

Task<bool> M::GetData::WWW() {
  auto answer = co_await FetchByGet<Response>(Data::Url::Mission::GetDataUrl);
  MissionDataManager* data = Instance();
  // Looked at after the wait, since the component may have gone while the request ran.
  if (!answer || !data) co_return false;
  data->tMissionDailyList = Sorted(std::move(answer->t_mission_daily_array));
  data->tMissionTotalList = Sorted(std::move(answer->t_mission_total_array));
  data->m_ClanFlg = answer->clan_flg;
  co_return true;
}

Task<std::optional<M::DailyRecieve::Response>> M::DailyRecieve::WWW(Request request) {
  auto answer = co_await FetchByPost<Response>(Data::Url::Mission::ReceiveDailyUrl, request);
  if (answer) {
    DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_array);
    // Copied, not moved, because the whole answer is still returned to the caller, who needs its
    // message.
    Instance()->tMissionDailyList = Sorted(answer->t_mission_daily_array);
  }
  co_return answer;
}

// Works as the daily call does, but replaces only the list of achievements.
Task<std::optional<M::TotalRecieve::Response>> M::TotalRecieve::WWW(Request request) {
  auto answer = co_await FetchByPost<Response>(Data::Url::Mission::ReceiveTotalUrl, request);
  if (answer) {
    DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_array);
    Instance()->tMissionTotalList = Sorted(answer->t_mission_total_array);
  }
  co_return answer;
}

}  // namespace Mission
}  // namespace Tessmoor::Rix
