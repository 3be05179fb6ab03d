/*
 * Builds a small battle stage for the direction list, loads what the selected character needs, and
 * then opens the list. The steps run one after another: field, screen, character, list, and last
 * the buttons and the loading display. The data manager's fetch is here too, and its result is
 * what the list draws its rows from.
 */
#include "app/Waiting.h"
#include "archive/ArchiveCalls.h"
#include "archive/ArchiveScreen.h"
#include "archive/confirmdirect/ArchiveConfirmDirectManager.h"
#include "assets/ResourceManager.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/presentation/BattleCameraManager.h"
#include "battle/presentation/BattleImageManager.h"
#include "battle/presentation/BattleResourceManager.h"
#include "battle/ui/BattleButtonManager.h"
#include "battle/ui/BattleUIManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Archive::ConfirmDirect {

// The old entries go before the request, so a failed answer leaves an empty list and not the
// directions of the character before.
Task<> ArchiveConfirmDirectDataManager::LoadConfirmDirectData(int64_t mCharaId) {
  m_ConfirmDirectDataList.clear();
  auto answer = co_await FetchByPost<Response>(Url::GetConfirmDirectUrl, Request{mCharaId});
  if (answer) m_ConfirmDirectDataList = std::move(answer->confirm_direct_data);
}

void ArchiveConfirmDirectController::OnCreate() { Start(Overlay::Cover()); }

Task<> ArchiveConfirmDirectController::OnStart() {
  CommonHeaderManager::Instance()->SetImageHeaderTitle("バトル演出図鑑");
  co_await SetupField();

  ArchiveConfirmDirectManager& screen = *ArchiveConfirmDirectManager::Instance();
  screen.Init();
  // With id 0 the loads are skipped, but the list and the back button are still set up, so the
  // player can leave.
  if (const int64_t mCharaId = screen.SelectedMCharaId()) {
    co_await ResourceManager::Instance()->PreloadCharaModel(mCharaId);
    // Looks up the loaded model and does nothing without one, so the preload above must have
    // ended.
    screen.SetupUnit();
    co_await ArchiveConfirmDirectDataManager::Instance()->LoadConfirmDirectData(mCharaId);
    co_await Battle::BattleResourceManager::Instance()->PreloadDirection(mCharaId);
    // Only starts its loads. The first preview waits for them, not this start-up.
    screen.PreloadSkills();
  }
  // The rows are built from the fetched entries at this call, so the fetch has to be over by now.
  co_await screen.ShowList();

  Battle::BattleButtonManager::Instance()->InvisibleBtn(kInvisibleName);
  Battle::BattleButtonManager::Instance()->RemoveBtnOnClick(kInvisibleName);
  Battle::BattleUIManager::Instance()->CommonUI().SetEnableDAlwaysDispBtn(false);  // or they would still sound
  CommonHeaderManager::Instance()->SetBackBtnEvent(ArchiveScreen::Close);
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> ArchiveConfirmDirectController::SetupField() {
  Battle::BattleImageManager::Instance()->Init();
  co_await Battle::BattleFieldManager::Instance()->MapInit({10, 7}, {});
  Battle::BattleCameraManager::Instance()->Init();
  Battle::BattleUIManager& ui = *Battle::BattleUIManager::Instance();
  ui.Init();
  Battle::BattleButtonManager::Instance()->Init();

  SoundManager& sound = *SoundManager::Instance();
  const std::string music = RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Battle01);
  co_await sound.PreloadBgm({music});
  // Started and not awaited: the set-up goes on while the music plays.
  sound.Start(sound.PlayBgm(music));
  co_await ResourceManager::Instance()->PreloadBackground(kBackgroundId);
  // Needs the image that the line above has preloaded.
  Battle::BattleImageManager::Instance()->SetBackgroundImage(kBackgroundId);
  ui.CommandUI().Hide();
  ui.CommonUI().Hide(false);
  ui.decideWindow().Hide();
  ui.ReflectDispActOrder(false, false);
}

}  // namespace Tessmoor::Rix::Archive::ConfirmDirect
