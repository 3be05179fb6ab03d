/*
 * Fetches a list of stories, links them for replay and fills one scroll list with a button for
 * each. The controller's hooks only forward to the manager: Init empties the links, then Setup
 * shows the screen, waits for the answer and copies the button template once per story. The answer
 * and the links live in the data manager singleton, where the rows' saving code finds them again.
 */
#include "archive/otherstory/ArchiveOtherStoryBookManager.h"

#include "archive/ArchiveCalls.h"
#include "archive/ArchiveScreen.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "ui/NodeExtensions.h"
#include "ui/PageCharaObject.h"

namespace Tessmoor::Rix::Archive::OtherStoryBook {

static ArchiveOtherStoryBookDataManager& Stories() { return *ArchiveOtherStoryBookDataManager::Instance(); }

Task<> ArchiveOtherStoryBookDataManager::GetOtherStoryBookData::WWW() {
  auto answer = co_await FetchByGet<Response>(Url::GetOtherStoryUrl);
  // Without an answer neither the list nor the links are replaced, and Setup still goes on to show
  // the screen.
  if (!answer) co_return;
  Stories().m_Response = std::move(*answer);
  Stories().setupStoryMenuData();
}

void ArchiveOtherStoryBookDataManager::setupStoryMenuData() {
  std::vector<int32_t> ids;
  for (const MArchiveOtherStory& story : m_Response.m_archive_other_story_arr) ids.push_back(story.storyId);
  m_StoryMenuData = Replay::Link(SCENE::Archive_OtherStoryBook, ids);
}

void ArchiveOtherStoryBookController::Prepare() { ArchiveOtherStoryBookManager::Instance()->Init(); }
Task<> ArchiveOtherStoryBookController::Setup() { return ArchiveOtherStoryBookManager::Instance()->Setup(); }

ArchiveOtherStoryBookManager::ArchiveOtherStoryBookManager() = default;

void ArchiveOtherStoryBookManager::Init() {
  SceneBaseManager::Init();
  Stories().Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle("アザーストーリー");
  // The template sits inside the list itself, so it would show up as an extra row if it stayed
  // active.
  m_StoryBtnPrefab->SetActive(false);
}

Task<> ArchiveOtherStoryBookManager::Setup() {
  co_await ArchiveScreen::ShowBackground();
  ArchiveScreen::ShowHeader();
  // Has to finish before the loop below, which reads m_Response.
  co_await ArchiveOtherStoryBookDataManager::GetOtherStoryBookData::WWW();
  co_await m_PageCharaObject->Setup(PageCharaObject::PageCharaType::Archive);
  // Shares the voice, music, header and loading steps with the way back. The rows are added here
  // and not in OnReturn, so a return does not add them a second time.
  co_await OnReturn();
  m_PageCharaObject->Show();
  for (const MArchiveOtherStory& story : Stories().m_Response.m_archive_other_story_arr) {
    AddCopy(*m_StoryBtnPrefab, *m_ScrollRect->content).Setup(story.title, story.storyId);
  }
}

Task<> ArchiveOtherStoryBookManager::OnReturn() {
  SoundManager::Instance()->StopVoiceAll(true);
  co_await ArchiveScreen::PlayBgm();
  ArchiveScreen::ShowHeader();
  co_await LoadingManager::Instance()->HideAsync();
}

}  // namespace Tessmoor::Rix::Archive::OtherStoryBook
