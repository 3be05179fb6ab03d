/*
 * Prepares the battle result screen and fills its panels from the record held by
 * `BattleResultDataManager`. `Init` must come first, then `Setup`, which calls `UpdateItem` once
 * the panels are set up. The record has to exist before `Setup`, because `Result` dereferences it
 * unchecked. `OnReturn` only reopens what is already filled, and the preloads are meant to run
 * between `Init` and `Setup`.
 */
#include "battleresult/BattleResultManager.h"

#include "assets/BackgroundManager.h"
#include "assets/ResourceManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::BattleResult {

static const ResultData& Result() { return *BattleResultDataManager::Instance()->resultData(); }

// An id of 0 or less means that the stage has no background picture, so nothing is loaded.
static Task<> ShowBackground() {
  if (Result().stage_background_id <= 0) co_return;
  co_await BackgroundManager::Instance()->ShowImage(Result().stage_background_id);
}

BattleResultManager::BattleResultManager() = default;

void BattleResultManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->Hide();
  m_ResultObject->Init();
  m_ResultRewardObject->Init();
  m_MissionObject->Init();
  m_PlayerLevelUpModal->Init();
  m_UnitLevelUpModal->Init();
  supporterModal->Init();
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION);
}

Task<> BattleResultManager::Setup() {
  co_await ShowBackground();
  m_ResultObject->Setup();
  m_ResultRewardObject->Setup();
  m_MissionObject->Setup();
  co_await UpdateItem();
}

Task<> BattleResultManager::UpdateItem() {
  // Awaited because the main panel fills its unit nodes in tasks of their own; the other panels
  // are filled in plain calls.
  co_await m_ResultObject->UpdateItem();
  m_ResultRewardObject->UpdateItem(Result());
  m_MissionObject->UpdateItem(Result());
  m_PlayerLevelUpModal->UpdateItem(Result().player);
  if (Result().supporter) supporterModal->UpdateItem(*Result().supporter);
}

// The overlay goes last, when rewards, supporter dialog and background are back in place.
Task<> BattleResultManager::OnReturn() {
  CommonHeaderManager::Instance()->Hide();
  Show();
  SupporterShow();
  co_await ShowBackground();
  co_await LoadingManager::Instance()->HideAsync();
}

// Loads by the `before` state of a unit, which must not be null here.
Task<> BattleResultResourceManager::PreloadUnits() {
  ResourceManager& resources = *ResourceManager::Instance();
  for (const auto& [id, unit] : BattleResultDataManager::Instance()->units()) {
    co_await resources.PreloadCharaIllustHome(unit.before->mCharaId);
    // A buddy's icon can't load later: its slot sleeps until the units come in.
    if (Result().t_party.GetSubUnitIdx(id)) co_await resources.PreloadCharaIllustIcon(unit.before->mCharaId);
  }
}

Task<> BattleResultResourceManager::PreloadSe() {
  return SoundManager::Instance()->PreloadSe({BattleResultSe::kPlayerLvUpSe});
}

}  // namespace Tessmoor::Rix::BattleResult
