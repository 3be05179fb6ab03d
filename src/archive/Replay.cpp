/*
 * Links a book's stories into a chain and puts the chain and the chosen story into the temporary
 * store, from which the next scene starts.
 */
#include "archive/Replay.h"

#include "archive/ArchiveScreen.h"
#include "storage/SaveDataManager.h"
#include "story/StoryPrepareData.h"
#include "ui/ButtonExtension.h"

namespace Tessmoor::Rix::Archive {

StoryMenuData Replay::Link(SCENE book, const std::vector<int32_t>& storyIds) {
  std::vector<StoryIds> list;
  for (const int32_t id : storyIds) {
    if (id == 0) continue;
    // The former last story gets its successor before the new one is added. From {5, 0, 7} come 5
    // with next 7, and 7 with previous 5.
    if (!list.empty()) list.back().m_NextStoryId = id;
    list.push_back({.m_CurrentStoryId = id, .m_PrevStoryId = list.empty() ? 0 : list.back().m_CurrentStoryId});
  }
  return {.m_SceneName = std::string(Name(book)), .m_StoryIdsList = std::move(list)};
}

void Replay::SaveBook(StoryMenuData& book, int32_t storyId) {
  const auto& list = book.m_StoryIdsList;
  const auto found = std::ranges::find(list, storyId, &StoryIds::m_CurrentStoryId);
  book.m_Position = found == list.end() ? -1 : int32_t(found - list.begin());
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_ARCHIVE_STORY_MENU_DATA, book);
}

void Replay::SaveStory(int32_t storyId) {
  SaveDataManager::Instance()->TmpSave(SaveKeys::KEY_STORY_PREPARE_DATA, Story::StoryPrepareData{.storyId = storyId});
}

StoryBtnBase::StoryBtnBase() = default;

void StoryBtnBase::Setup(const std::string& title, int32_t story_id) {
  m_Title->SetText(title);
  m_Button->SetButtonOnClick([this, story_id] {
    // Both saves must be done before the scene opens, since they are how the choice reaches it.
    SaveBook(story_id);
    Replay::SaveStory(story_id);
    OpenStory();
  });
}

void StoryBtnBase::OpenStory() { ArchiveScreen::Open(SCENE::Story); }

}  // namespace Tessmoor::Rix::Archive
