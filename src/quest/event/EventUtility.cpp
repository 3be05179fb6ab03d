/*
 * Keeps the id of the event entered last in two stores: one for the running session and, for tower
 * events, the binary cache. The id is stored before the scene opens, so that the new scene can
 * already read it.
 */
#include "quest/event/EventUtility.h"

#include "app/SceneMoves.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Quest::Tower {

static constexpr auto& kKey = SaveKeys::KEY_TMP_QUEST_EVENT_ID;
static constexpr int kKeptSeconds = 15768000;  // as long as a battle's result

void EventUtility::TransitionEventScene(EventType eventType, int32_t mEventId) {
  SaveDataManager::Instance()->TmpSave(kKey, mEventId);
  if (eventType != EventType::Tower) return;
  SaveDataManager::Instance()->BinaryCacheSave(kKey, mEventId, kKeptSeconds);
  OpenScene("EventTower");
}

int32_t EventUtility::GetMEventId() {
  SaveDataManager& store = *SaveDataManager::Instance();
  // With nothing in the session's store, as after a restart, the cached id is copied there once;
  // later calls find it and skip the cache.
  if (!store.IsTmpSave(kKey)) store.TmpSave(kKey, store.BinaryCacheLoad<int32_t>(kKey));
  return store.TmpLoad<int32_t>(kKey, false);
}

}  // namespace Tessmoor::Rix::Quest::Tower
