/*
 * Starts the parts of the story screen, loads the story left for it and puts its first line on the
 * stage. `Prepare` initialises the managers before `Setup` feeds them the story, and `OnDestroy`
 * lets go of the pictures.
 */
#include "story/PlayStoryManager.h"

#include "app/TransitionSceneManager.h"
#include "base/Text.h"
#include "header/CommonHeaderManager.h"
#include "net/AppManager.h"
#include "story/BackgroundManager.h"
#include "story/PlayStoryDataManager.h"
#include "story/PlayStoryResourceManager.h"
#include "story/PlayStoryUtility.h"
#include "story/ScreenEffectManager.h"
#include "story/SetupManager.h"
#include "story/StillManager.h"
#include "story/StoryCharaManager.h"
#include "story/StoryUIManager.h"
#include "story/TalkManager.h"
#include "story/TalkWindowManager.h"
#include "story/TransitionEffectManager.h"

namespace Tessmoor::Rix::PlayStory {

PlayStoryManager::PlayStoryManager() = default;

void PlayStoryManager::Init() {
  SceneBaseManager::Init();
  m_TalkCamera->depth = m_MainCamera->depth + 0.25f;  // below the dialogs
  StoryUIManager::Instance()->Init();
  TalkWindowManager::Instance()->Init();
  // Without a player the talk window is given no name.
  if (const auto& player = AppManager::Instance()->Player) {
    TalkWindowManager::Instance()->SetPlayerName(AsTyped(player->user_name));
  }
  StillManager::Instance()->Init();
  TalkManager::Instance()->Init();
  StoryCharaManager::Instance()->Init();
  ScreenEffectManager::Instance()->Init();
  TransitionEffectManager::Instance()->Init();
  BackgroundManager::Instance()->Init();
}

void PlayStoryManager::OnDestroy() {
  PlayStoryResourceManager* resources = PlayStoryResourceManager::Instance();
  // When the program ends, the singletons may go before this screen does.
  if (!resources) return;
  resources->ReleaseStage();
  // A battle has loaded the stills of all its talks beforehand.
  const TransitionSceneManager* scenes = TransitionSceneManager::Instance();
  if (!scenes || !scenes->IsStackSceneName("Battle")) resources->ReleaseStills();
}

void PlayStoryController::Prepare() {
  PlayStoryManager::Instance()->Init();
  CommonHeaderManager::Instance()->Hide();
}

// The order matters. Pictures are loaded before the first line, because the stage only looks up
// what is already held. `CompleteSetup` comes after that line, since `PlayStoryUtility::Open`
// waits for it before it runs the start action. The overlay goes once the server has been told,
// and taps are taken last, so none can move the story on beneath the overlay.
Task<> PlayStoryController::Setup() {
  PlayStoryDataManager& data = *PlayStoryDataManager::Instance();
  if (!data.LoadData()) throw std::runtime_error("the story screen was opened without a story");
  co_await PlayStoryUtility::PreloadResources(data.StoryData);
  TalkManager& talk = *TalkManager::Instance();
  talk.SetStoryLineData(data.StoryData.storyLineData);
  talk.NextStoryLine();
  SetupManager::Instance()->CompleteSetup();
  co_await PlayStoryDataManager::Read::WWW({data.StoryData.id});
  co_await LoadingManager::Instance()->HideAsync();
  StoryUIManager& ui = *StoryUIManager::Instance();
  ui.Start(ui.TakeTaps());
}

}  // namespace Tessmoor::Rix::PlayStory
