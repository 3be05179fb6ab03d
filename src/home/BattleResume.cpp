/*
 * Finds out what is left of an earlier battle and names the scene that continues it. The saved app
 * version serves as the mark that a battle was begun; without it nothing is asked. After that a
 * held result comes before the local snapshot, which counts only when there is no result of either
 * kind.
 */
#include "home/BattleResume.h"

#include "battle/flow/BattleRecords.h"
#include "home/HomeDataManager.h"
#include "net/AppManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Home::BattleResume {

static bool HasSnapshot(SaveDataManager& store) {
  // A load deletes one that is damaged or has expired, whatever it is read as.
  store.BinaryCacheLoad<bool>(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
  return store.ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
}

Task<Phase> Find() {
  SaveDataManager& store = *SaveDataManager::Instance();
  if (!store.ExistBinaryCache(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION)) co_return Phase::None;
  // Records saved under a different app version are dropped, and the battle with them.
  if (store.BinaryCacheLoad<std::string>(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION) !=
      AppManager::Instance()->Version()) {
    Forget();
    co_return Phase::None;
  }

  co_await HomeDataManager::GetBattleResultTmp::WWW();
  const auto held = HomeDataManager::Instance()->battleResultTmp;
  if (!held) co_return Phase::None;  // the next visit asks again
  if (held->battle_result_data) {
    // A battle that was not won gives nothing to resume, even when a snapshot exists.
    if (!held->battle_result_data->victory_flg) co_return Phase::None;
    store.BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA, *held->battle_result_data);
    co_return Phase::Result;
  }
  if (held->war_result_data) {
    // Both kinds of result share this key, so the returned phase is what tells which type to read
    // back.
    store.BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA, *held->war_result_data);
    co_return Phase::WarResult;
  }
  co_return HasSnapshot(store) ? Phase::Battle : Phase::None;
}

// Removes the mark and the snapshot; a saved result stays.
void Forget() {
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION);
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
}

const char* SceneOf(Phase phase) {
  // Every phase other than Battle and Result gives "WarResult", None too, so rule out None before
  // calling.
  return phase == Phase::Battle ? "Battle" : phase == Phase::Result ? "BattleResult" : "WarResult";
}

}  // namespace Tessmoor::Rix::Home::BattleResume
