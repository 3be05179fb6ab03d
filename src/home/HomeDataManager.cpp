#include "home/HomeDataManager.h"

#include "base/Record.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix {

using Home::HomeDataManager;
using GetData = HomeDataManager::GetData;

template struct Describes<BannerData, Campaign::MCampaignIcon, Campaign::CampaignData,
                          HomeDataManager::SpecialMissionData, HomeDataManager::VipData, GetData::Request,
                          GetData::AccompanyData, GetData::LoginBonusItem, GetData::LoginBonus, GetData::LoginData,
                          GetData::AdData, GetData::Response>;

std::string GetData::Response::DisplayNumber(int count) {
  if (count <= 0) return "";
  return count <= MAX_DISPLAY_NUMBER ? std::to_string(count) : std::to_string(MAX_DISPLAY_NUMBER) + "+";
}

const HomeDataManager::SpecialMissionData* GetData::Response::GetSpecialMissionData(int specialMissionId) const {
  auto found = std::ranges::find(special_mission_data_arr, specialMissionId, &SpecialMissionData::id);
  return found == special_mission_data_arr.end() ? nullptr : &*found;
}

Task<Home::HomeData> GetData::WWW(Request req) {
  auto con = Connection::Make(Data::Url::Home::GetDataUrl);
  con->SetSendData(req);
  std::optional<Response> answer = co_await HttpManager::Instance()->Fetch<Response>(con);
  co_return answer ? std::make_shared<const Response>(std::move(*answer)) : nullptr;
}

}  // namespace Tessmoor::Rix
