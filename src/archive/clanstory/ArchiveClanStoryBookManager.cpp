/*
 * Shows the clan's stories as a list of buttons beside a chronicle that scrolls by itself. One
 * answer from the server feeds both, and also the linked menu data for the replay. Init has to
 * empty the data and prepare the chronicle before Setup fetches and fills, and Setup ends in the
 * same steps as a return from a story.
 */
#include "archive/clanstory/ArchiveClanStoryBookManager.h"

#include "archive/ArchiveCalls.h"
#include "archive/ArchiveScreen.h"
#include "assets/BackgroundManager.h"
#include "assets/BgDefine.h"
#include "header/CommonHeaderManager.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Archive::ClanStoryBook {

// --- data ---

void ArchiveClanStoryBookDataManager::Init() {
  // The fill methods only append, so without this a second fetch would double the rows.
  m_StoryMenuData = {};
  m_HistoryList.clear();
  m_ClanStoryList.clear();
}

Task<> ArchiveClanStoryBookDataManager::GetArchiveClanStoryBookData() {
  const auto answer = co_await FetchByGet<ClanStoryData>(Url::GetClanStoryUrl);
  // A failed call leaves the lists empty after Init; the screen still opens, without stories or
  // chronicle lines.
  if (!answer) co_return;
  makeStoryDataList(*answer);
  // Has to come last, as it takes its ids from the list just made.
  setupStoryMenuData();
}

void ArchiveClanStoryBookDataManager::makeStoryDataList(const ClanStoryData& data) {
  makeStoryData(data);
  makeHistoryData(data);
}

void ArchiveClanStoryBookDataManager::makeStoryData(const ClanStoryData& data) {
  for (const auto& story : data.MClanStory) m_ClanStoryList.push_back({story.m_story_id, story.title});
}

void ArchiveClanStoryBookDataManager::makeHistoryData(const ClanStoryData& data) {
  for (const auto& line : data.MClanStoryHistory) m_HistoryList.push_back({line.year, line.description});
}

void ArchiveClanStoryBookDataManager::setupStoryMenuData() {
  std::vector<int32_t> ids;
  for (const ClanStory& story : m_ClanStoryList) ids.push_back(story.storyId);
  m_StoryMenuData = Replay::Link(SCENE::Archive_ClanStoryBook, ids);
}

// --- list ---

StoryList::StoryList() = default;

void StoryList::Setup() {
  clearBtns();
  for (const ClanStory& story : ArchiveClanStoryBookDataManager::Instance()->m_ClanStoryList) {
    // Link drops the same rows, so the buttons and the menu agree: ids {3, 0, 4} give two buttons
    // and a chain of 3 and 4.
    if (story.storyId == 0) continue;
    AddCopy(*m_StoryBtnPrefab, *m_ScrollRect->content).Setup(story.title, story.storyId);
  }
}

void StoryList::clearBtns() {
  // Searches by type, so other nodes in the content stay.
  for (StoryBtn* button : m_ScrollRect->content->GetAllBelow<StoryBtn>()) Node::Destroy(&button->GetNode());
}

// --- screen ---

void ArchiveClanStoryBookController::Prepare() { ArchiveClanStoryBookManager::Instance()->Init(); }
Task<> ArchiveClanStoryBookController::Setup() { return ArchiveClanStoryBookManager::Instance()->Setup(); }
void ArchiveClanStoryBookController::OnDestroy() { ArchiveScreen::ReleasePageCharas(); }

ArchiveClanStoryBookManager::ArchiveClanStoryBookManager() = default;

void ArchiveClanStoryBookManager::Init() {
  SceneBaseManager::Init();
  ArchiveClanStoryBookDataManager::Instance()->Init();
  // Setup copies this template, so it must be known by then.
  m_HistoryList->Init(*m_LinePrefab);
  CommonHeaderManager::Instance()->SetImageHeaderTitle("クランストーリー");
}

Task<> ArchiveClanStoryBookManager::Setup() {
  ArchiveScreen::ShowHeader();
  ArchiveClanStoryBookDataManager& data = *ArchiveClanStoryBookDataManager::Instance();
  // The two lists below read what this fetches, so it has to be finished first.
  co_await data.Setup();
  m_StoryBtnList->Setup();
  m_HistoryList->Setup(data.m_HistoryList);
  co_await m_BackGroundObject->SetQuestMapBg(BgDefine::ArchiveClanStoryMap);
  // Takes the overlay away, and so comes after the background.
  co_await OnReturn();
}

Task<> ArchiveClanStoryBookManager::OnReturn() {
  co_await ArchiveScreen::PlayBgm();
  ArchiveScreen::ShowHeader();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Archive::ClanStoryBook
