/*
 * Sends the battle's requests and applies the answers. The initial data is kept in the manager and
 * saved; results of normal and skipped battles share TakeResult, which updates the player's data,
 * while war results skip that update. Both kinds of result end in Finish, which stores the record
 * and clears the battle.
 */
#include "battle/flow/BattleNetworkManager.h"

#include "battle/model/BattleEntityManager.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "net/HttpManager.h"
#include "net/Url.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

/// The battle is over: the result screen reads the record, and nobody is asked to go on with the battle.
template <class Record>
void Finish(const Record& result) {
  // Saved before the battle is cleared: if saving throws, the battle's own record is still there.
  // Normal and war results use the same key.
  SaveDataManager::Instance()->BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA, result);
  BattleEntityManager::Clear();
}

}  // namespace

Task<bool> BattleNetworkManager::GetBattleInitData::WWW(Request req) {
  auto answer = co_await FetchByPost<Response>(req.url, req.request);
  if (!answer) co_return false;
  // A missing battle in an answer that did arrive is an exception, not the false of a failed call.
  if (!answer->battle_init_data) throw std::runtime_error("the server has sent no battle");
  answer->battle_init_data->Init();
  if (answer->t_item_arr) DataManager::Instance()->InsertOrUpdateItemData(*answer->t_item_arr);
  // Init has to come before this and the move after it: the move empties the answer's pointer, and
  // from then on the battle is held as const.
  SaveDataManager::Instance()->Save(SaveKeys::KEY_BATTLE_STAGE_INIT_DATA, *answer->battle_init_data);
  Instance()->battleInitData = std::move(answer->battle_init_data);
  co_return true;
}

Task<bool> BattleNetworkManager::BattleResult::WWW(Request req) {
  auto con = Connection::Make(Data::Url::Battle::ResultUrl);
  con->SetSendData(req.battleResult);
  return TakeResult(con);
}

Task<bool> BattleNetworkManager::BattleSkip::WWW(Request req) {
  auto con = Connection::Make(Data::Url::Battle::SkipUrl);
  con->SetSendData(req.request);
  return TakeResult(con);
}

// Takes the connection by value, so the coroutine keeps it alive after the calling WWW has
// returned.
Task<bool> BattleNetworkManager::TakeResult(std::shared_ptr<Connection> con) {
  const auto answer = co_await HttpManager::Instance()->Fetch<BattleResult::Response>(con);
  if (!answer) co_return false;
  const Rix::BattleResult::ResultData& result = answer->result_data;
  DataManager& player = *DataManager::Instance();
  player.InsertOrUpdateItemData(result.consumption_t_item_arr);
  player.InsertOrUpdateItemData(result.t_item_arr);
  player.InsertOrUpdateArmsData(result.t_arms_arr);
  for (const Data::TParty& party : result.t_party_arr) player.UpdateUserPartyDic(party);
  player.InsertOrUpdateUnitData(result.after_t_unit);
  // Comes after both the arms and the units have been merged, so that the link between them is
  // made from the new data.
  player.AssociateEquipArms();
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_QUEST_SUPPORTER);
  Finish(result);

  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  // Both refreshes are started without being awaited, so true may be returned before the header is
  // up to date. WarResult awaits its reload instead.
  header.Start(header.Reload());
  header.Start(header.GetCommonHomeMenuObject()->HomeDataSetup());
  co_return true;
}

Task<bool> BattleNetworkManager::WarResult::WWW(Request req) {
  // The same address as for BattleResult; only the type read from the answer differs.
  const auto answer = co_await FetchByPost<Response>(Data::Url::Battle::ResultUrl, req.battleResult);
  if (!answer) co_return false;
  Finish(answer->result_data);
  co_await CommonHeaderManager::Instance()->Reload();
  co_return true;
}

}  // namespace Tessmoor::Rix::Battle
