/*
 * Sets up the story quest's map scene and routes its buttons to other scenes. Setup loads the data
 * and music, plays a first story if one is due, then prepares the map and menu and ends in Run.
 * Run reads the temporary save keys to decide what the entry plays and hands that mode to the
 * state handler, which drives the chapters and episodes from there. One optional TouchBlock,
 * shared with the states through SetTouchEnable, holds off touches until the entry's play is over.
 */
#include "quest/story/QuestStoryManager.h"

#include "app/TransitionSceneManager.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "net/Liberation.h"
#include "quest/QuestMovieManager.h"
#include "quest/QuestNotice.h"
#include "quest/story/QuestDataManager.h"
#include "quest/story/QuestInfinityButtonObject.h"
#include "quest/story/QuestMapManager.h"
#include "story/PlayStoryUtility.h"

namespace Tessmoor::Rix::Quest {

using RunMode = QuestStoryStateHandler::RunMode;
using RixDef::Bgm::BgmList;

// Also called from OnReturn, since a scene opened in between may have set its own title.
static void SetTitle() {
  using namespace RixDef::Common;
  CommonHeaderManager::Instance()->SetImageHeaderTitle(HeaderTitle::QuestStoryTop);
}

void QuestStoryController::Prepare() {
  QuestStoryManager::Instance()->Init();
  QuestMapManager::Instance()->Init();
  QuestDataManager::Instance()->Init();
  QuestMovieManager::Instance()->Init();
}

QuestStoryManager::QuestStoryManager() = default;

void QuestStoryManager::Init() {
  SceneBaseManager::Init();
  m_QuestStoryStateHandler.Init(*this);
  SetTitle();
  m_QuestInfinityLockModal = &CreateNotice(NodeName(), "無限ダンジョン",
                                           "無限ダンジョンはストーリークエストの\n第1章 第2話クリア後に解放されます");
}

void QuestStoryManager::OnDestroy() {
  // The scene can be left while the entry's play still holds the block.
  AllowTouches();
  SceneBaseManager::OnDestroy();
}

Task<> QuestStoryManager::Setup() {
  co_await DataSetup();
  co_await ResourceSetup();
  // Asked only after DataSetup has loaded the quest data; an id of 0 or less means no story is
  // due.
  if (const int32_t story = QuestDataManager::Instance()->FirstMStoryId(); story > 0) co_await PlayFirstStory(story);
  co_await SceneSetup();
}

Task<> QuestStoryManager::DataSetup() {
  Need(co_await QuestDataManager::Instance()->GetQuestMasterData());
  Need(co_await QuestDataManager::Instance()->GetMemberQuestData());
  Need(co_await DataManager::Instance()->GetCommonData());
}

Task<> QuestStoryManager::ResourceSetup() {
  return SoundManager::Instance()->PreloadBgm({ToString(BgmList::Quest01), ToString(BgmList::Intermission01)});
}

// The story's end callback clears m_PlayFirstStory, and the While loop waits for that.
// m_BreakOnReturn stays set until KillStory is done, so an OnReturn caused by the closing story
// does nothing to a map that isn't set up yet.
Task<> QuestStoryManager::PlayFirstStory(int32_t storyId) {
  using PlayStory::PlayStoryUtility;
  m_PlayFirstStory = m_BreakOnReturn = true;
  co_await PlayStoryUtility::CallStory(
      storyId, nullptr, [this] { m_PlayFirstStory = false; }, PlayStoryUtility::UseUI::All);
  co_await While([this] { return m_PlayFirstStory; });
  co_await PlayStoryUtility::KillStory(nullptr);
  m_BreakOnReturn = false;
}

Task<> QuestStoryManager::SceneSetup() {
  SetupSubMenu();
  co_await QuestMapManager::Instance()->SetMapBg(QuestDataManager::Instance()->GetMapId());
  co_await SoundManager::Instance()->PlayBgm(ToString(BgmList::Quest01));
  CommonHeaderManager::Instance()->ShowCommonHeader();
  // Comes last because the states lift the loading overlay during Run, when the background, music
  // and header should be in place.
  co_await Run();
}

void QuestStoryManager::SetupSubMenu() {
  using enum Data::LiberationType;
  m_QuestGuildBtn->SetButtonOnClick([this] { OnQuestGuildButton(); });
  m_QuestCharaBtn->SetButtonOnClick([this] { OnQuestCharaButton(); });
  m_ArchiveBtn->SetButtonOnClick([this] { OnArchiveButton(); });
  m_QuestInfinityBtn->button().SetButtonOnClick([this] { OnQuestInfinityButton(); });
  m_QuestInfinityBtn->lockButton().SetButtonOnClick([this] { m_QuestInfinityLockModal->Show(); });
  // Both steps are needed: a dungeon that is open but whose notice hasn't been shown still counts
  // as locked here. State::OpenInfinite marks the second step as done.
  m_QuestInfinityBtn->SetEnable(Data::Liberation::IsDone(QuestInfinite) &&
                                Data::Liberation::IsDone(QuestInfiniteAnimation));
}

Task<> QuestStoryManager::Run() {
  constexpr auto kNewChapter = SaveKeys::KEY_TMP_QUEST_STORY_NEW_CHAPTER_ID,
                 kNewEpisode = SaveKeys::KEY_TMP_QUEST_STORY_NEW_EPISODE_ID,
                 kChapter = SaveKeys::KEY_TMP_QUEST_STORY_CHAPTER_ID,
                 kEpisode = SaveKeys::KEY_TMP_QUEST_STORY_EPISODE_ID;
  struct Entry {
    const char *when, *chapter, *episode;
    RunMode mode;
  };
  // The first row whose `when` key is saved wins, so a new chapter goes before a new episode. With
  // only new episode 12 and chapter 3 saved, the second row selects chapter 3 and episode 12 and
  // runs OpenEpisode.
  static constexpr Entry kEntries[] = {{kNewChapter, kNewChapter, kNewEpisode, RunMode::OpenChapter},
                                       {kNewEpisode, kChapter, kNewEpisode, RunMode::OpenEpisode},
                                       {kChapter, kChapter, kEpisode, RunMode::SelectEpisode}};
  SaveDataManager& store = *SaveDataManager::Instance();
  for (const Entry& entry : kEntries) {
    if (!store.IsTmpSave(entry.when)) continue;
    QuestDataManager::Instance()->SelectChapter(store.TmpLoad<int32_t>(entry.chapter));
    QuestDataManager::Instance()->SelectEpisode(store.TmpLoad<int32_t>(entry.episode));
    // GiveUpEntry flushes this key again when the chapter or episode turns out to be missing.
    if (entry.mode == RunMode::SelectEpisode) store.TmpSave(SaveKeys::KEY_TMP_QUEST_STAGE_AUTO_TRANSITION, true);
    return m_QuestStoryStateHandler.Run(entry.mode);
  }
  return m_QuestStoryStateHandler.Run(RunMode::Default);
}

Task<> QuestStoryManager::OnReturn() {
  if (m_BreakOnReturn) co_return;
  Show();
  SetTitle();
  co_await m_QuestStoryStateHandler.OnReturn();
  co_await LoadingManager::Instance()->HideAsync();
}

void QuestStoryManager::SetTouchEnable(bool b) {
  // A request to allow touches counts only in Default mode; in other modes it falls through and
  // makes sure the block exists. The check below keeps a repeated call from replacing a block
  // already held.
  if (b && m_QuestStoryStateHandler.GetRunMode() == RunMode::Default) return AllowTouches();
  if (!m_TouchBlock) m_TouchBlock.emplace();
}

void QuestStoryManager::Open(const char* scene) {
  Start(TransitionSceneManager::Instance()->PushTransition(TransitionScene::Create(scene)));
}

void QuestStoryManager::OnHomeBtn() {
  Start(TransitionSceneManager::Instance()->Transition(TransitionScene::Create("Home")));
}

void QuestStoryManager::OnQuestCharaButton() {
  // Stored before the scene is pushed, so the value is there when that scene starts.
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_TMP_QUEST_CHARA_SCROLLBAR, 1.0f);
  Open("QuestChara");
}

}  // namespace Tessmoor::Rix::Quest
