/*
 * Gets the two lists of supporters, from the cache if possible and otherwise from the server, and
 * joins them for the selection screen. Answers are cached before their units are set up, so the
 * set-up is done again on each load. When a request fails, the list from before is kept.
 */
#include "quest/sortie/QuestSelectSupportDataManager.h"

#include "core/player/PlayerUnit.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Quest {

// A hit in the cache leaves the connection unused. Only real answers are stored, so a failure is
// tried again next time.
template <class Response>
static Task<std::optional<Response>> FetchCached(std::string key, std::shared_ptr<Connection> con) {
  if (auto cached = SaveDataManager::Instance()->BinaryCacheLoad<Response>(key)) co_return cached;
  auto answer = co_await HttpManager::Instance()->Fetch<Response>(con);
  if (answer) SaveDataManager::Instance()->BinaryCacheSave(key, *answer);
  co_return answer;
}

static void SetupUnit(Data::PlayerUnit& unit, const Data::T_Unit& row) {
  // The unit gets a copy of the row, because the supporter that holds the original is moved and
  // copied later.
  unit.SetupData(std::make_shared<Data::T_Unit>(row));
  unit.ReflectionOtherPlayerUnit();
}

/// With the master tables of today.
static std::vector<Supporter> SetupUnits(std::vector<Supporter> supporters) {
  // Dropped first, since the loop below and the selection screen use the main unit without a
  // check.
  std::erase_if(supporters, [](const Supporter& supporter) { return !supporter.mainUnit; });
  for (Supporter& supporter : supporters) {
    SetupUnit(*supporter.mainUnit, supporter.tUnitMain);
    if (supporter.subUnit) SetupUnit(*supporter.subUnit, supporter.tUnitSub);
  }
  return supporters;
}

Task<bool> QuestSelectSupportDataManager::GetNpcList::WWW(Request req) {
  auto con = Connection::Make(Data::Url::Quest::Story::GetNpcListUrl);
  con->SetSendData(req);
  // The stage id is part of the key, or all stages would share one list.
  auto answer = co_await FetchCached<Response>(Fill(SaveKeys::KEY_BINARY_CACHE_QUEST_NPC, req.stage_id), con);
  if (answer) Instance()->m_NpcArr = SetupUnits(std::move(answer->npc_arr));
  co_return answer.has_value();
}

Task<bool> QuestSelectSupportDataManager::GetSupporterList::WWW() {
  auto con = Connection::Make(Data::Url::Quest::Story::GetFollowListUrl, Connection::MethodType::Get);
  auto answer = co_await FetchCached<Response>(SaveKeys::KEY_BINARY_CACHE_QUEST_SUPPORTER, con);
  if (answer) Instance()->m_SupporterArr = SetupUnits(std::move(answer->supporter_arr));
  co_return answer.has_value();
}

std::vector<Supporter> QuestSelectSupportDataManager::GetAllSupporters() const {
  std::vector<Supporter> all = m_NpcArr;
  all.insert(all.end(), m_SupporterArr.begin(), m_SupporterArr.end());
  return all;
}

}  // namespace Tessmoor::Rix::Quest
