/*
 * Fetches the home screen's data and keeps a record on the device, one for each game day, of what
 * was handed out and not yet seen. Download replaces homeData, loads today's record, merges the
 * answer into it and saves it again. Answers are shared as const objects, so a change is made in a
 * copy that then replaces the old one.
 */
#include "home/HomeDataManager.h"

#include "app/Waiting.h"
#include "base/Record.h"
#include "battle/flow/BattleRecords.h"
#include "core/player/DataManager.h"
#include "engine/Preferences.h"
#include "header/CommonHeaderManager.h"
#include "home/DailyPackRecords.h"
#include "home/HomeUIManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"
#include "storage/UnixTime.h"

namespace Tessmoor::Rix {

using Home::HomeDataManager;
using GetData = HomeDataManager::GetData;

template struct Describes<BannerData, Campaign::MCampaignIcon, Campaign::CampaignData,
                          HomeDataManager::SpecialMissionData, HomeDataManager::VipData, GetData::Request,
                          GetData::AccompanyData, GetData::LoginBonusItem, GetData::LoginBonus, GetData::LoginData,
                          GetData::AdData, GetData::Response, Home::ReadData, Home::DailyPackResponse>;

std::string GetData::Response::DisplayNumber(int count) {
  // 99 gives "99" and 100 gives "99+"; zero or less gives the empty text that hides a badge.
  if (count <= 0) return "";
  return count <= MAX_DISPLAY_NUMBER ? std::to_string(count) : std::to_string(MAX_DISPLAY_NUMBER) + "+";
}

const HomeDataManager::SpecialMissionData* GetData::Response::GetSpecialMissionData(int specialMissionId) const {
  auto found = std::ranges::find(special_mission_data_arr, specialMissionId, &SpecialMissionData::id);
  return found == special_mission_data_arr.end() ? nullptr : &*found;
}

bool GetData::Response::shouldVIPButtonAppear() const {
  // The test for an empty list must stay first: the count reads element 0 with at(), which throws
  // when there is none.
  return !vip_data_arr.empty() && countOfRemainingVIPRewards() != 0 && !vip_data_arr[0].is_end;
}

void Home::ReadData::Merge(const HomeResponse& answer) {
  // Lists grow and the flag is only ever raised, so what an earlier answer brought stays until it
  // is seen. An invalid notice doesn't overwrite a waiting one.
  adDataList.insert(adDataList.end(), answer.ad_arr.begin(), answer.ad_arr.end());
  loginDataList.insert(loginDataList.end(), answer.login_data_arr.begin(), answer.login_data_arr.end());
  if (answer.notify.IsValid()) notify = answer.notify;
  infoFlg |= answer.info_flg;
}

GetData::Request GetData::MakeRequest(bool isHomeMenu) {
  const char* key = SaveKeys::KEY_PLAYER_PREFS_PARTY_NO;
  // Zero counts as no choice yet, so party 1 is stored and sent.
  if (Preferences::GetInt(key) == 0) Preferences::SetInt(key, 1);
  return {Preferences::GetInt(key), isHomeMenu};
}

Task<Home::HomeData> GetData::WWW(Request req) {
  std::optional<Response> answer = co_await FetchByPost<Response>(Data::Url::Home::GetDataUrl, req);
  co_return answer ? std::make_shared<const Response>(std::move(*answer)) : nullptr;
}

/// The same all through a game day.
static std::string TodaysKey() { return SaveKeys::KEY_BINARY_CACHE_HOME_TMP + UnixTime::GetDateLineToday().Format(); }

Task<bool> HomeDataManager::Download() {
  const Home::HomeData answer = co_await GetData::WWW(GetData::MakeRequest(false));
  if (!answer) co_return false;
  homeData = answer;
  // The key holds today's date, so the first download of a game day finds no record and starts an
  // empty one.
  readData = SaveDataManager::Instance()->BinaryCacheLoad<ReadData>(TodaysKey()).value_or(ReadData());
  readData.Merge(*answer);
  SaveReadData();
  co_return true;
}

void HomeDataManager::SaveReadData() const {
  SaveDataManager::Instance()->BinaryCacheSave(TodaysKey(), readData, UnixTime::Day);
}

Task<> HomeDataManager::Receive::WWW() {
  const auto con = Connection::Make(Data::Url::Home::GetReceiveUrl, Connection::MethodType::Get);
  const Overlay overlay = co_await Overlay::Show();
  const auto answer = co_await HttpManager::Instance()->Fetch<Response>(con);
  if (!answer) co_return;
  // Other holders may still read the current answer, so the new pack values go into a copy.
  auto home = std::make_shared<GetData::Response>(*Instance()->homeData);
  home->vip_data_arr = answer->vip_data_arr;
  home->vip_flg = answer->vip_flg;
  Instance()->homeData = std::move(home);
  DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_arr);
  CommonHeaderManager::Instance()->UpdateItem();
  // The items are already stored by now, so a screen that has gone costs only the dialog.
  if (Home::HomeUIManager* screen = Home::HomeUIManager::Instance()) screen->ShowVipModal(answer->t_present_arr);
}

Task<> HomeDataManager::GetBattleResultTmp::WWW() {
  // Cleared before the request, so a failure leaves null and not an earlier result.
  Instance()->battleResultTmp.reset();
  auto answer = co_await FetchByGet<Response>(Data::Url::Battle::GetBattleResultTmpUrl);
  if (answer) Instance()->battleResultTmp = std::make_shared<const Response>(std::move(*answer));
}

Task<> HomeDataManager::SetNotificationDeviceToken::WWW(std::string token) {
  auto con = Connection::Make(Data::Url::User::NotificationDeviceTokenUrl);
  con->SetSendData(Data::SetNotificationDeviceToken::Request{std::move(token)});
  return HttpManager::Instance()->WWW(con);
}

}  // namespace Tessmoor::Rix
