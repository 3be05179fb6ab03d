/*
 * Small helpers for the archive's pages that pass work to the app's managers and keep no state.
 * Those that return a task leave it to the caller to await; opening and closing start theirs on
 * the scene manager instead, so that it can outlast the page.
 */
#include "archive/ArchiveScreen.h"

#include "app/TransitionSceneManager.h"
#include "assets/BackgroundManager.h"
#include "assets/BgDefine.h"
#include "assets/CharaResourceManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"

namespace Tessmoor::Rix::Archive::ArchiveScreen {

static TransitionSceneManager& Stack() { return *TransitionSceneManager::Instance(); }

Task<> Push(SCENE scene) {
  return Stack().PushTransition(TransitionScene::Create(std::string(Name(scene)), LoadMode::Additive));
}
void Open(SCENE scene) { Stack().Start(Push(scene)); }
void Close() { Stack().Start(Stack().PopTransition()); }

void CloseQuietly() {
  // Stopped before the pop starts, so that no voice runs on into the screen below.
  SoundManager::Instance()->StopVoiceAll(true);
  Close();
}

void ShowHeader(std::function<void()> back) {
  CommonHeaderManager::Instance()->SetBackBtnEvent(std::move(back));
  CommonHeaderManager::Instance()->ShowButtonHeader();
}

void SetTitle(RixDef::Common::HeaderTitle title) { CommonHeaderManager::Instance()->SetImageHeaderTitle(title); }

Task<> ShowBackground() { co_await BackgroundManager::Instance()->ShowImage(BgDefine::Archive); }

Task<> PlayBgm() { return SoundManager::Instance()->PlayBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Home01)); }

void ReleasePageCharas() {
  // Tested, unlike the other managers here: without an instance there is nothing to release.
  if (CharaResourceManager* pictures = CharaResourceManager::Instance()) pictures->ReleaseAll();
}

}  // namespace Tessmoor::Rix::Archive::ArchiveScreen
