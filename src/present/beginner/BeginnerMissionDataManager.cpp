/*
 * Fetches the guided missions, keeps them for the screen and sends its requests to the server. A
 * download replaces the missions, story ids and closing speech together. A collected reward
 * replaces the mission list alone, updates the player's items and arms, and then hands over to the
 * screen's manager.
 */
#include "present/beginner/BeginnerMissionDataManager.h"

#include "app/Waiting.h"
#include "base/Record.h"
#include "core/player/DataManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "present/beginner/BeginnerMissionManager.h"
#include "present/beginner/BeginnerMissionNode.h"

namespace Tessmoor::Rix {

using M = BeginnerMission::BeginnerMissionDataManager;
// Explicit instantiation: the code that describes these records is generated in this translation
// unit.
template struct Describes<BeginnerMission::BeginnerMissionData, BeginnerMission::BeginnerMissionRewardData,
                          M::GetBeginnerMissionDataResponse, M::ReceiveRewardRequest, M::ReceiveRewardRequestResponse>;

namespace BeginnerMission {

using Url = Data::Url::BeginnerMission;

Task<bool> M::DonwloadBeginnerMissionData() {
  // Cleared before the request, so a failure leaves an empty list while the other fields keep
  // their old values. Callers have to look at the result, because IsAllOver takes an empty list
  // for all done.
  m_BeginnerMissionDataList.clear();
  const auto con = Connection::Make(Url::GetData);
  const auto answer = co_await HttpManager::Instance()->Fetch<GetBeginnerMissionDataResponse>(con);
  if (!answer) co_return false;
  m_BeginnerMissionDataList = answer->beginnerMissionData;
  m_ReadStory = answer->read_story;
  m_FirstMStoryId = answer->first_m_story_id;
  m_AllClearMStoryId = answer->all_clear_m_story_id;
  m_AllClearMCharaId = answer->all_clear_m_chara_id;
  m_AllClearCharaName = answer->all_clear_chara_name;
  m_AllClearCharaTalk = answer->all_clear_chara_talk;
  co_return true;
}

Task<> M::ReadStory() {
  const auto con = Connection::Make(Url::ReadStory, Connection::MethodType::Get);
  // The flag changes only on success. The task itself returns nothing, so GetReadStory tells
  // whether it worked.
  con->SetSuccessHandler([this](ResponseStatus, const HttpRequest*) { m_ReadStory = true; });
  co_await HttpManager::Instance()->WWW(con);
}

Task<> M::ReceiveReward(Ref<BeginnerMissionNode> node) {
  // The overlay alone keeps taps off: a touch block would lie over the error dialog as well.
  Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await FetchByPost<ReceiveRewardRequestResponse>(
      Url::ReceiveReward, ReceiveRewardRequest{node->GetBeginnerMissionId()});
  // Without an answer the inventory, the list and the row stay as they were.
  if (!answer) co_return;
  DataManager::Instance()->InsertOrUpdateArmsData(answer->t_arms_array);
  DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_array);
  // Has to be replaced before the screen is told, since ReloadNode reads the new states from here.
  m_BeginnerMissionDataList = answer->beginner_mission_data_array;
  co_await BeginnerMissionManager::Instance()->ReceiveRewardResult(node, overlay);
}

// Hands every failed task to the common handling; the exception itself is not passed on.
void M::OnTaskError(std::exception_ptr) { BaseController::TaskFailed(); }

}  // namespace BeginnerMission
}  // namespace Tessmoor::Rix
