/*
 * Fetches the gachas on offer, sends a draw and books what it gave. A draw first clears the
 * previous result in memory and in the save; on success it charges the price, merges the items,
 * units and arms, and stores the result in both places. The `SavedResult` functions work on the
 * saved copy, so a status set there doesn't reach `resultData`.
 */
#include "gacha/GachaDataManager.h"

#include "app/CommonErrorModal.h"
#include "app/Waiting.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "core/player/UserItemManager.h"
#include "gacha/GachaManager.h"
#include "header/CommonHeaderManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Gacha {

using GachaResult::GachaResultData;

static void Charge(const GachaData& gacha, bool isMultiple) {
  const GachaData::Offer offer = gacha.OfferOf(isMultiple);
  // The free kind decides, not the cost: an offer with cost 50 and `PeriodsByDay` charges nothing.
  if (offer.IsFree()) return;
  if (RixDef::ItemFunc::IsDiaID(gacha.m_item_id)) {
    UserItemManager::Instance()->ConsumptionDia(offer.cost);
  } else {
    DataManager::Instance()->ConsumptionItem(gacha.m_item_id, offer.cost);
  }
}

/// The charge comes first: a count that the server tells replaces the one worked out here.
static void Apply(const GachaResultData& result) {
  const GachaManager& choice = *GachaManager::Instance();
  // Without a selected gacha `value()` throws here, before anything has been booked.
  Charge(choice.selectedGachaData.value(), choice.isMultiple);
  DataManager& owned = *DataManager::Instance();
  owned.InsertOrUpdateItemData(result.t_item_arr);
  owned.InsertOrUpdateUnitData(result.t_unit_arr);
  owned.InsertOrUpdateArmsData(result.t_arms_arr);
  SaveDataManager::Instance()->Save(SaveKeys::KEY_GACHA_RESULT_DATA, result);
  GachaDataManager::Instance()->resultData = result;
}

GachaDataManager::GachaDataManager() = default;
GachaDataManager::~GachaDataManager() = default;

Task<bool> GachaDataManager::GetDataWWW() {
  auto answer = co_await FetchByGet<GetData::Response>(Data::Url::Gacha::GetDataUrl);
  // A failed fetch leaves `storyId` and `GachaList` as they were.
  if (!answer) co_return false;
  storyId = answer->story_id;
  GachaList = std::move(answer->gacha_arr);
  // Stable, so gachas with an equal `sort` keep the order of the answer.
  std::ranges::stable_sort(GachaList, {}, &GachaData::sort);
  co_return true;
}

Task<> GachaDataManager::Draw::WWW(Request request) {
  // Cleared before sending, so that after a failed draw the frame finds no result instead of the
  // previous one.
  Instance()->resultData.reset();
  SaveDataManager::Instance()->Delete(SaveKeys::KEY_GACHA_RESULT_DATA);
  auto con = Connection::Make(Data::Url::Gacha::DrawUrl);
  con->SetSendData(request);
  co_await Overlay::Cover();
  const auto answer = co_await HttpManager::Instance()->Fetch<Response>(con);
  if (answer && answer->gacha_result) {
    Apply(*answer->gacha_result);
  } else if (answer) {
    CommonErrorModal::ShowUnexpectedError();
  }
  // Reached after a failed draw as well, and started without being awaited.
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.Start(header.GetCommonHomeMenuObject()->HomeDataSetup());
}

std::optional<GachaResultData> SavedResult::Load() {
  return SaveDataManager::Instance()->Load<GachaResultData>(SaveKeys::KEY_GACHA_RESULT_DATA);
}

SavedResult::PlayStatus SavedResult::Status() {
  const auto saved = Load();
  return saved ? saved->play_gacha_data.play_status : PlayStatus::None;
}

void SavedResult::SetStatus(PlayStatus status) {
  // The status is a field inside the record, so the whole record is loaded, changed and written
  // back.
  auto saved = Load();
  if (!saved) return;
  saved->play_gacha_data.play_status = status;
  SaveDataManager::Instance()->Save(SaveKeys::KEY_GACHA_RESULT_DATA, *saved);
}

}  // namespace Tessmoor::Rix::Gacha
