/*
 * Leads the player through three levels, chapters, episodes and stories, with one list shown at a
 * time. Moving to a level fills its list and sets the back button to the level above. The chapter
 * number is remembered, so that back can find the right episodes, even after a story has been
 * played.
 */
#include "archive/mainstory/ArchiveMainStoryBookManager.h"

#include "app/Waiting.h"
#include "archive/ArchiveScreen.h"
#include "archive/mainstory/ArchiveMainStoryBookDataManager.h"
#include "assets/BackgroundManager.h"
#include "assets/BgDefine.h"
#include "header/CommonHeaderManager.h"
#include "quest/QuestMovieManager.h"

namespace Tessmoor::Rix::Archive::MainStoryBook {

using RixDef::Common::HeaderTitle;

void ArchiveMainStoryBookController::Prepare() {
  ArchiveMainStoryBookManager::Instance()->Init();
  Quest::QuestMovieManager::Instance()->Init();
}

Task<> ArchiveMainStoryBookController::Setup() {
  co_await ArchiveMainStoryBookManager::Instance()->Setup();
  co_await LoadingManager::Instance()->HideAsync();
}

void ArchiveMainStoryBookController::OnDestroy() { ArchiveScreen::ReleasePageCharas(); }

ArchiveMainStoryBookManager::ArchiveMainStoryBookManager() = default;

// The lists take their templates here, so this must come before Setup fills them.
void ArchiveMainStoryBookManager::Init() {
  SceneBaseManager::Init();
  ArchiveMainStoryBookDataManager::Instance()->Init();
  m_HistoryList->Init(*GetPrefab("HistoryTextNode"));
  m_ChapterList->Init();
  m_EpisodeList->Init();
  m_StoryList->Init();
}

Task<> ArchiveMainStoryBookManager::Setup() {
  ArchiveScreen::ShowHeader();
  ArchiveMainStoryBookDataManager& data = *ArchiveMainStoryBookDataManager::Instance();
  co_await data.Setup();
  // Needs the fetched lines, so it waits for the data above, as does DispChapter at the end.
  m_HistoryList->Setup(data.m_HistoryList);
  co_await m_BackgroundObject->SetQuestMapBg(BgDefine::ArchiveMainStoryMap);
  ArchiveScreen::SetTitle(HeaderTitle::ArchiveMainStory);
  DispChapter();
}

Task<> ArchiveMainStoryBookManager::OnReturn() {
  co_await ArchiveScreen::PlayBgm();
  ArchiveScreen::SetTitle(HeaderTitle::ArchiveMainStory);
  // The header is set up anew, so it gets the back step that belongs to the story list: to the
  // episodes of the remembered chapter. The lists themselves are not rebuilt.
  ArchiveScreen::ShowHeader([this] { DispEpisode(m_ChapterNo); });
  co_await LoadingManager::Instance()->HideAsync();
}

void ArchiveMainStoryBookManager::DispChapter() {
  m_EpisodeList->Rewind();  // a level keeps its place only while the player is below it
  m_ChapterList->Setup();
  ShowLevel(*m_ChapterList, ArchiveScreen::Close);
}

void ArchiveMainStoryBookManager::DispEpisode(int32_t chapter) {
  m_ChapterNo = chapter;
  // The stories are left upwards here, so the next episode's list starts from the top.
  m_StoryList->Rewind();
  m_EpisodeList->Setup(chapter);
  ShowLevel(*m_EpisodeList, [this] { DispChapter(); });
}

void ArchiveMainStoryBookManager::DispStory(int32_t chapter, int32_t episode) {
  m_ChapterNo = chapter;
  m_StoryList->Setup(chapter, episode);
  // Reads the number when back is pressed, not when the list opens.
  ShowLevel(*m_StoryList, [this] { DispEpisode(m_ChapterNo); });
}

// Hides the other two lists and swaps the back step in the same call, so the button can't lead
// away from a level that isn't shown.
void ArchiveMainStoryBookManager::ShowLevel(ButtonListBase& shown, std::function<void()> back) {
  for (ButtonListBase* list : std::array<ButtonListBase*, 3>{m_ChapterList, m_EpisodeList, m_StoryList}) {
    list == &shown ? list->Show() : list->Hide();
  }
  CommonHeaderManager::Instance()->SetBackBtnEvent(std::move(back));
}

Task<> ArchiveMainStoryBookManager::PlayStory() {
  // The cover is complete before the scene changes. The story itself must have been handed over by
  // SaveBook.
  co_await Overlay::Cover();
  ArchiveScreen::Open(SCENE::Story);
}

}  // namespace Tessmoor::Rix::Archive::MainStoryBook
