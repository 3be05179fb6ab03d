#include "war/WarDataManager.h"

#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::War {

using Url = Data::Url::War;

Task<bool> WarDataManager::GetCommonData::WWW(Request request) {
  auto answer = co_await FetchByPost<CommonData>(Url::GetCommonDataUrl, request);
  if (answer) Instance()->m_CommonData = std::move(*answer);
  co_return answer.has_value();
}

auto WarDataManager::GetClanRankingList::WWW(Request request) -> Task<std::optional<Response>> {
  return FetchByPost<Response>(Url::GetClanRankingListUrl, request);
}

auto WarDataManager::GetMemberRankingList::WWW(Request request) -> Task<std::optional<Response>> {
  return FetchByPost<Response>(Url::GetMemberRankingListUrl, request);
}

auto WarDataManager::GetClanMemberRankingList::WWW(Request request) -> Task<std::optional<Response>> {
  return FetchByPost<Response>(Url::GetClanMemberRankingListUrl, request);
}

auto WarDataManager::GetRewardList::WWW() -> Task<std::optional<Response>> {
  return FetchByGet<Response>(Url::GetRewardListUrl);
}

Task<bool> WarDataManager::AddChallengeEnableCount::WWW() {
  const auto answer = co_await FetchByGet<Response>(Url::AddChallengeEnableCountUrl);
  if (!answer) co_return false;
  DataManager::Instance()->InsertOrUpdateItemData(answer->t_item_arr);
  CommonHeaderManager::Instance()->UpdateItem();
  co_return true;
}

auto WarDataManager::GetStory::WWW() -> Task<std::optional<Response>> { return FetchByGet<Response>(Url::GetStoryUrl); }

auto WarDataManager::GetUnreadResultFlg::WWW() -> Task<std::optional<Response>> {
  return FetchByGet<Response>(Url::GetUnreadResultUrl);
}

}  // namespace Tessmoor::Rix::War
