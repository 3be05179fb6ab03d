/*
 * Holds the fetched part of the present box and makes the server calls that change it. The page
 * calls append rows, replace the page record and have the screen redrawn. OneReceive and
 * AllReceive adjust the held list, merge the gains into the player data and end in ShowReceived,
 * which waits for the dialog to close and then introduces new characters.
 */
#include "present/PresentDataManager.h"

#include "app/Waiting.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "net/AppManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "present/PresentManager.h"
#include "present/PresentObject.h"

namespace Tessmoor::Rix::Present {

using Url = Data::Url::Present;

Task<> PresentDataManager::Setup() { Need(co_await DataManager::Instance()->GetCommonData()); }

void PresentDataManager::OnTaskError(std::exception_ptr) { BaseController::TaskFailed(); }

Task<> PresentDataManager::GetPresentData(int to) {
  if (auto page = co_await FetchByPost<PresenPageData>(Url::GetDataUrl, PageRequest{to})) {
    // Copied before the page is moved into the record below; the other order would append nothing.
    PresentList.insert(PresentList.end(), page->t_present_arr.begin(), page->t_present_arr.end());
    PresentData = std::move(page);
  }
  // Runs without an answer as well, and then redraws what was already held.
  PresentManager::Instance()->UpdateItem();
}

Task<> PresentDataManager::GetHistoryData(int to) {
  if (auto page = co_await FetchByPost<HistoryPageData>(Url::GetHistoryUrl, PageRequest{to})) {
    HistoryList.insert(HistoryList.end(), page->t_history_arr.begin(), page->t_history_arr.end());
    HistoryData = std::move(page);
  }
  PresentManager::Instance()->UpdateItem();
}

template <class Answer>
void PresentDataManager::Merge(const Answer& answer) {
  DataManager& player = *DataManager::Instance();
  player.InsertOrUpdateItemData(answer.t_item_arr);
  player.InsertOrUpdateUnitData(answer.t_unit_arr);
  // Must follow the unit update, because AddCharaIdList looks each unit up in the player data.
  if (!answer.t_unit_arr.empty()) PresentManager::Instance()->AddCharaIdList(answer.t_unit_arr);
  player.InsertOrUpdateArmsData(answer.t_arms_arr);
}

Task<> PresentDataManager::OneReceive(std::string presentId) {
  Overlay overlay = co_await Overlay::Show();
  // Sends the number of rows left once this one is gone: 19 when 20 are held.
  const auto answer = co_await FetchByPost<OneRecieveData>(
      Url::OneReceiveUrl, OneRecieveRequest{static_cast<int32_t>(PresentList.size()) - 1, presentId});
  if (!answer) co_return;
  if (!PresentData) PresentData.emplace();
  // Page count and total are taken over even when the answer carries an error message; the list
  // then stays as it is.
  PresentData->max_page = answer->max_page;
  PresentData->count = answer->count;
  std::vector<Present> received;
  if (answer->error_message.empty()) {
    received = answer->t_receive_present_arr;
    Merge(*answer);
    if (const auto entry = std::ranges::find(PresentList, presentId, &Present::id); entry != PresentList.end()) {
      PresentList.erase(entry);
      // Fills up the end of the list, and only if the received entry was still in it.
      const auto& remain = answer->t_remain_present_arr;
      PresentList.insert(PresentList.end(), remain.begin(), remain.end());
    }
  }
  co_await ShowReceived(std::move(received), answer->error_message, overlay);
}

Task<> PresentDataManager::AllReceive() {
  Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await HttpManager::Instance()->Fetch<AllRecieveData>(Connection::Make(Url::AllReceiveUrl));
  if (!answer) co_return;
  // Replaces the list, where OneReceive edits it in place.
  PresentList = answer->t_remain_present_arr;
  PresentData = {answer->now_page, answer->max_page, answer->count, PresentList};
  std::vector<Present> received = answer->t_receive_present_arr;
  // What remains in the box must not be shown as received: ids 1, 2 and 3 with 2 remaining leave 1
  // and 3 for the dialog.
  for (const Present& remaining : PresentList) {
    const auto entry = std::ranges::find(received, remaining.id, &Present::id);
    if (entry != received.end()) received.erase(entry);
  }
  Merge(*answer);
  co_await ShowReceived(std::move(received), answer->error_message, overlay);
}

Task<> PresentDataManager::ShowReceived(std::vector<Present> received, std::string message, Overlay& overlay) {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  PresentManager& manager = *PresentManager::Instance();
  co_await header.GetCommonHomeMenuObject()->HomeDataSetup();
  co_await AppManager::GetData::WWW();
  manager.UpdateItem();
  co_await manager.ShowResultModal(std::move(received), std::move(message));
  header.UpdateItem();
  // Hidden only after the dialog is up, so the list isn't open to taps in between.
  co_await overlay.Hide();
  co_await Seconds(0.04);
  // Waits for the player to close the dialog, so the introduction doesn't start over it.
  co_await While([&manager] { return manager.IsShowItemListModal(); });
  if (manager.GetNewCharaCount() > 0) {
    co_await Seconds(0.16);
    co_await manager.PlayGetNewChara();
  }
}

}  // namespace Tessmoor::Rix::Present
