/*
 * Plays back the result of a war battle from the binary cache. The controller loads the cached
 * result first and leaves for "Logo" if there is none. Otherwise it fills the panels, takes the
 * loading screen away and plays the effects in turn. WarResultDataManager holds the result between
 * these steps, so its Setup has to come before the manager's, which counts on a value being there.
 */
#include "war/result/WarResultManager.h"

#include "app/SceneMoves.h"
#include "clan/ClanScreens.h"
#include "core/master/MasterDataManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "shell/tracking/FoxManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::War::Result {

Task<> WarResultDataManager::Setup() {
  Need(co_await MasterDataManager::Instance()->LoadMasterAll());
  m_ResultData =
      SaveDataManager::Instance()->BinaryCacheLoad<WarResultData>(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA);
  // A quest's result lies under the same key. It decodes, but has no standings.
  if (m_ResultData && m_ResultData->war_reward_data.clan.empty() && m_ResultData->t_clan.id == 0) m_ResultData.reset();
}

WarResultObject::WarResultObject() = default;

void WarResultObject::Init() {
  m_WarResultMemberScore->Init();
  m_WarResultClanScore->Init();
  m_TouchScreen->SetDisp(false);
  // Stays off until PlayResult has finished, so that a tap can't leave while the panels still
  // play.
  m_WarTopButton->SetInteractable(false);
  m_WarTopButton->SetButtonOnClick([] { ReplaceScene("WarTop"); });
}

Task<> WarResultObject::Setup(WarResultData data) {
  m_WarResultMemberScore->Setup(data);
  co_await m_WarResultRegionScore->Setup(data);
  co_await m_WarResultClanScore->Setup(data);
}

Task<> WarResultObject::PlayResult() {
  m_ScreenFireAnimator->Play("ScreenFire");
  co_await WaitForEnd(m_ScreenFireAnimator);
  co_await m_WarResultMemberScore->PlayEffect();
  co_await m_WarResultRegionScore->PlayEffect();
  co_await m_WarResultClanScore->PlayEffect();
  m_TouchScreen->SetDisp(true);
  m_WarTopButton->SetInteractable(true);
}

WarResultManager::WarResultManager() = default;

void WarResultManager::Init() {
  SceneBaseManager::Init();
  m_WarResultObject->Init();
  CommonHeaderManager::Instance()->Hide();
  Common::FoxManager::Instance()->EventMeasureParticipatedWar();
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION);
}

Task<> WarResultManager::Setup() {
  const WarResultData data = WarResultDataManager::Instance()->m_ResultData.value();
  // After a victory no other music is started here.
  if (!data.victory_flg)
    co_await SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Story03));
  co_await ShowBattlefield();
  co_await m_WarResultObject->Setup(data);
}

Task<> WarResultController::Setup() {
  co_await WarResultDataManager::Instance()->Setup();
  if (!WarResultDataManager::Instance()->m_ResultData) co_return ReplaceScene("Logo");
  co_await NextFrame();
  co_await WarResultManager::Instance()->Setup();
  // The panels are filled by now, and the wait keeps their effects from starting behind the
  // loading screen.
  co_await LoadingManager::Instance()->HideAsync();
  co_await WarResultManager::Instance()->PlayResult();
}

}  // namespace Tessmoor::Rix::War::Result
