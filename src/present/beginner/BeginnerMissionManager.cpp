/*
 * Loads the beginner missions, then runs their screen: header, music, stories and the reward
 * modal. The controller's `Prepare` initialises header and manager, and its `Setup` downloads the
 * data before the manager sets up the list. A story takes the place of the list while it plays:
 * `CallStory` hides the list at the start, and `PlayStoryEnd` brings it back with the header.
 * `ReceiveRewardResult` is the last step of a reward, from fresh header numbers to the reloaded
 * rows.
 */
#include "present/beginner/BeginnerMissionManager.h"

#include "app/SceneMoves.h"
#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "assets/BackgroundManager.h"
#include "core/definitions/RixDef.h"
#include "core/player/DataManager.h"
#include "engine/ui/UiTweens.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "present/beginner/BeginnerMissionDataManager.h"
#include "present/beginner/BeginnerMissionFrontObject.h"
#include "present/beginner/BeginnerMissionNode.h"
#include "present/beginner/BeginnerMissionRewardResultModal.h"
#include "storage/SaveDataManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::BeginnerMission {

BeginnerMissionManager::BeginnerMissionManager() = default;

void BeginnerMissionManager::Init() {
  SceneBaseManager::Init();
  m_BeginnerMissionFrontObject->Init();
  m_BeginnerMissionRewardResultModal->Init();
}

void BeginnerMissionManager::Setup() {
  m_BeginnerMissionFrontObject->Setup();
  SetTitle();
}

void BeginnerMissionManager::SetTitle() {
  using RixDef::Common::HeaderTitle;
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  header.SetImageHeaderTitle(HeaderTitle::BeginnerMission);
  header.SetBackBtnEvent([] { ReplaceScene("Home"); });
}

void BeginnerMissionManager::OnAndroidBackBtn() {
  // An open modal takes the back button for itself; the header's back action runs only when none
  // is shown.
  if (m_BeginnerMissionRewardResultModal->IsShow()) return m_BeginnerMissionRewardResultModal->Hide();
  CommonHeaderManager::Instance()->ExecBackButton();
}

Task<> BeginnerMissionManager::PlayMusic() {
  return SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01));
}

void BeginnerMissionManager::PlayStory(int32_t mStoryId) { Start(CallStory(mStoryId)); }

Task<> BeginnerMissionManager::CallStory(int32_t mStoryId) {
  using Stories = PlayStory::PlayStoryUtility;
  const auto begin = [this] { m_BeginnerMissionFrontObject->Hide(); };
  // This callback cannot wait, so the clean-up and the return of the list are started as separate
  // tasks.
  const auto end = [this] {
    Start(Stories::KillStory(nullptr));
    Start(PlayStoryEnd());
  };
  co_await Overlay::Cover();
  co_await Stories::CallStory(mStoryId, begin, end, Stories::UseUI::All);
  // Without a story no screen closes that would bring the music.
  if (!Stories::Instance()->IsPlaying()) Start(PlayMusic());
}

Task<> BeginnerMissionManager::OnReturn() {
  Start(PlayMusic());
  SetTitle();
  co_await BackgroundManager::Instance()->ShowImage(BgDefine::BeginnerMission);
  // After a story the header comes a little later than the list.
  if (TransitionSceneManager::Instance()->PopSceneName() != SCENE::PlayStory) {
    CommonHeaderManager::Instance()->ShowCommonHeader();
  }
  co_await SceneBaseManager::OnReturn();
}

// `OnReturn` leaves the header alone after a story, so it has to be shown here, 0.3 seconds after
// the list.
Task<> BeginnerMissionManager::PlayStoryEnd() {
  m_BeginnerMissionFrontObject->Show();
  co_await Seconds(0.3);
  CommonHeaderManager::Instance()->ShowCommonHeader();
}

// The header is updated and the modal opened while the overlay still covers the screen, so the
// player never sees the old numbers next to the modal. The wait ends as soon as the modal starts
// to close, not when its fade is over.
Task<> BeginnerMissionManager::ReceiveRewardResult(Ref<BeginnerMissionNode> node, Overlay& overlay) {
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  co_await header.GetCommonHomeMenuObject()->HomeDataSetup();
  header.UpdateItem();
  m_BeginnerMissionRewardResultModal->Show();
  co_await overlay.Hide();
  co_await While([this] { return m_BeginnerMissionRewardResultModal->IsShow(); });
  // Holds off touches until the coroutine ends, about 0.3 seconds, while the row fades and the
  // list changes.
  const TouchBlock block;
  node->Hide();
  // As long as the fade in the row's `Hide`, so the list reloads once the row is invisible.
  co_await Seconds(0.1);
  m_BeginnerMissionFrontObject->ReloadNode();
  co_await Seconds(0.2);
}

void BeginnerMissionController::Prepare() {
  CommonHeaderManager::Instance()->Init();
  BeginnerMissionManager::Instance()->Init();
}

Task<> BeginnerMissionController::Setup() {
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_QUEST_CHARA_SCROLLBAR, 1.0f);
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  // Started without waiting, so the header reloads beside the downloads below.
  header.Start(header.Reload());
  co_await Overlay::Cover();
  Need(co_await DataManager::Instance()->GetCommonData());
  BackgroundManager::Instance()->Show();
  BeginnerMissionDataManager& data = *BeginnerMissionDataManager::Instance();
  Need(co_await data.DonwloadBeginnerMissionData());
  BeginnerMissionManager& manager = *BeginnerMissionManager::Instance();
  manager.Setup();
  header.ShowCommonHeader();
  co_await BackgroundManager::Instance()->SetBgImage(BgDefine::BeginnerMission);
  // Without an opening story there is nothing to see first.
  if (data.GetReadStory() || data.GetFirstMStoryId() == 0) {
    manager.Start(manager.PlayMusic());
    co_await LoadingManager::Instance()->HideAsync();
  } else {
    // Runs beside the story and is not waited for. With an unread story 7, this starts and story 7
    // plays; with id 0, the branch above brings the music instead.
    data.Start(data.ReadStory());
    manager.PlayStory(data.GetFirstMStoryId());
  }
}

}  // namespace Tessmoor::Rix::BeginnerMission
