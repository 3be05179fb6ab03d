/*
 * Runs the screen that tells one story and decides where the player goes afterwards. The
 * controller initialises the manager, which loads what the caller left in the temporary store, and
 * then starts the story named there. When the story ends, control goes to the book's finish menu
 * if there is one, else to the prepared data, which picks the next scene.
 */
#include "story/StoryManager.h"

#include "app/TransitionSceneManager.h"
#include "app/Waiting.h"
#include "base/CoroutineSequence.h"
#include "battleresult/BattleResultUtility.h"
#include "storage/SaveDataManager.h"
#include "story/ArchiveStoryFinishMenu.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Story {

using Common::CoroutineSequence;
using PlayStory::PlayStoryUtility;

void StoryDataManager::Init() {
  const auto left = SaveDataManager::Instance()->TmpLoad<Story::StoryPrepareData>(SaveKeys::KEY_STORY_PREPARE_DATA);
  // If nothing was left, the defaults stay: story 0 and no calling scene.
  if (left) StoryPrepareData = *left;
}

void StoryManager::Init() {
  SceneBaseManager::Init();
  StoryDataManager::Instance()->Init();
  auto* menu = GetNode().GetBelow<ArchiveStoryFinishMenu>(true);
  // The book's entry in the store is the only sign that the story is read in a book. Without it
  // the menu reference stays null, and the other methods test that.
  const bool isInBook = SaveDataManager::Instance()->IsTmpSave(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA);
  menu->SetActive(isInBook);
  if (!isInBook) return;
  m_ArchiveStoryFinishMenu = menu;
  menu->Init();
  menu->Setup();
}

void StoryManager::OnDestroy() {
  // Else the next story, wherever it is told, would end in the book's menu.
  if (SaveDataManager* store = SaveDataManager::Instance()) store->TmpFlush(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA);
}

Task<> StoryManager::StartStory(int storyId) {
  co_await PlayStoryUtility::CallStory(storyId, nullptr, [this] { OnEndTalk(); }, PlayStoryUtility::UseUI::All);
  if (m_ArchiveStoryFinishMenu) m_ArchiveStoryFinishMenu->Setup();
  // Without a story the overlay is that of the move which has begun.
  if (PlayStoryUtility::Instance()->IsPlaying()) co_await LoadingManager::Instance()->HideAsync();
}

// The steps must keep this order: the screen is covered, the menu hides, the old story is removed,
// and only then does the new one start. StartStory takes the overlay away once the new story
// plays. Needs the finish menu, so it is for stories read in a book.
void StoryManager::ChangeStory(int storyId) {
  CoroutineSequence::Create(this)
      ->Append(Overlay::Cover())
      ->OnCompleted([this, storyId] {
        m_ArchiveStoryFinishMenu->Hide([this, storyId] {
          CoroutineSequence::Create(this)
              ->Append(PlayStoryUtility::KillStory(nullptr))
              ->Append(StartStory(storyId))
              ->Play();
        });
      })
      ->Play();
}

void StoryManager::OnEndTalk() {
  if (m_ArchiveStoryFinishMenu) {
    m_ArchiveStoryFinishMenu->Show();
  } else {
    StoryDataManager::Instance()->StoryPrepareData.TransitionScene();
  }
}

Task<> StoryController::OnStart() {
  return StoryManager::Instance()->StartStory(StoryDataManager::Instance()->StoryPrepareData.storyId);
}

/// Runs on the scene stack: this screen dies on the way.
static void Go(Task<> move) { TransitionSceneManager::Instance()->Start(std::move(move)); }
static void Replace(const std::string& scene) {
  Go(TransitionSceneManager::Instance()->Transition(Rix::TransitionScene::Create(scene)));
}

void CloseStory() {
  // With the player's scene on top two pops are needed, one for the player and one for the screen
  // beneath it. Otherwise one is enough.
  if (TransitionSceneManager::Instance()->NowScene() == SCENE::PlayStory) {
    Go(TransitionSceneManager::Instance()->PopTransition());
  }
  Go(TransitionSceneManager::Instance()->PopTransition());
}

// After a battle the cached result decides the way back, and Home stands in when there is none.
// The cache entries are deleted only after the result has been used. With no calling scene, a
// named scene replaces this one and an empty name closes the story. The remaining callers start no
// move here.
void StoryPrepareData::TransitionScene() const {
  if (callScene == CallScene::BattleAfter) {
    SaveDataManager& store = *SaveDataManager::Instance();
    const auto result = store.BinaryCacheLoad<BattleResult::ResultData>(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA);
    if (!result) return Replace("Home");
    BattleResult::BattleResultUtility::BackScene(*result);
    store.BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_RESULT_DATA);
    store.BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_ITEM_LIST_DATA);
  } else if (callScene == CallScene::None) {
    if (!transitionScene.empty()) return Replace(transitionScene);
    CloseStory();
  }
}

}  // namespace Tessmoor::Rix::Story
