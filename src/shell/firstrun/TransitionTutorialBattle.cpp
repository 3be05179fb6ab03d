/*
 * Prepares the tutorial battle: stores its request, removes the saved state of an earlier battle
 * and opens the battle scene.
 */
#include "shell/firstrun/TransitionTutorialBattle.h"

#include "app/SceneMoves.h"
#include "battle/model/BattleRequest.h"
#include "core/definitions/RixDefBattle.h"
#include "engine/Preferences.h"
#include "shell/firstrun/StoryScenes.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Tutorial {

void TransitionTutorialBattle::Start() {
  constexpr int kLifeTime = 3600;
  const Battle::RequestGetBattleInitData request{.stage_id = RixDef::Battle::kTutorialStageId, .main_party_no = 1};
  // Taken from the request, so the preference and the stored request name the same party.
  Preferences::SetInt(SaveKeys::KEY_PLAYER_PREFS_PARTY_NO, request.main_party_no);
  SaveDataManager& store = *SaveDataManager::Instance();
  store.BinaryCacheSave(SaveKeys::KEY_BATTLE_PREPARE_DATA, request, kLifeTime);
  // Else an interrupted battle would go on in its place.
  store.BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION);
  store.BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
  // Comes last, so the new scene starts with the request written and the old state gone.
  ReplaceScene("Battle");
}

}  // namespace Tessmoor::Rix::Tutorial
