/*
 * Fetches what the enemy screens show and keeps it in one shared record. GetData replaces the
 * whole record, while the other two calls replace just the opponents or the own party.
 */
#include "war/enemy/WarEnemyListDataManager.h"

#include "net/HttpManager.h"
#include "net/Url.h"

namespace Tessmoor::Rix::War {

using Url = Data::Url::War;

Task<bool> WarEnemyListDataManager::GetData::WWW(Request request) {
  auto answer = co_await FetchByPost<Response>(Url::GetEnemyList, request);
  if (answer) Instance()->m_Data = std::move(*answer);
  co_return answer.has_value();
}

Task<bool> WarEnemyListDataManager::UpdateEnemyList::WWW(Request request) {
  auto answer = co_await FetchByPost<Response>(Url::UpdateEnemyList, request);
  // Assigned into the existing record, so region and stage stay, and pointers to the record remain
  // valid.
  if (answer) Instance()->m_Data.questWarEnemyList = std::move(answer->questWarEnemyList);
  co_return answer.has_value();
}

Task<bool> WarEnemyListDataManager::GetSelfParty::WWW() {
  auto answer = co_await FetchByGet<Response>(Url::GetSelfPartyUrl);
  if (answer) Instance()->m_Data.selfPartyData = std::move(answer->selfPartyData);
  co_return answer.has_value();
}

}  // namespace Tessmoor::Rix::War
