/*
 * Fills the lists of chapters, episodes and stories with rows. A list clears its old rows, copies
 * its hidden template for each entry, and gives the row a handler that calls the screen to go one
 * level down or to play a story. The entries are read from the data manager's maps, which go by
 * number and not by id.
 */
#include "archive/mainstory/ButtonLists.h"

#include "archive/mainstory/ArchiveMainStoryBookDataManager.h"
#include "archive/mainstory/ArchiveMainStoryBookManager.h"
#include "base/Extensions.h"
#include "quest/QuestMovieManager.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Archive::MainStoryBook {

static ArchiveMainStoryBookManager& Book() { return *ArchiveMainStoryBookManager::Instance(); }
static const auto& Chapters() { return ArchiveMainStoryBookDataManager::Instance()->m_QuestChapterList; }

// --- rows ---

ChapterBtn::ChapterBtn() = default;

void ChapterBtn::Setup(const QuestChapter& chapter) {
  m_Title->SetText(chapter.m_Title);
  m_Number->SetText(Fill(kStoryNumText, intExtensions::NumToJpString(chapter.m_No)));
  // Only the number is captured, so the handler doesn't depend on the chapter object. DispEpisode
  // looks the chapter up again by it.
  m_Button->SetButtonOnClick([no = chapter.m_No] { Book().DispEpisode(no); });
}

EpisodeBtn::EpisodeBtn() = default;

void EpisodeBtn::Setup(const QuestEpisode& episode) {
  m_Title->SetText(episode.m_Title);
  m_Number->SetText(Fill(kStoryNumText, intExtensions::NumToJpString(episode.m_No)));
  m_Button->SetButtonOnClick([chapter = episode.m_ChapterNo, no = episode.m_No] { Book().DispStory(chapter, no); });
}

// Takes the chapter's id, unlike the other rows, which pass numbers.
void EpisodeBtn::SetupInterMission(int32_t chapterId) {
  m_Title->SetText("インターミッション");
  m_Number->SetText("幕間");
  m_Button->SetButtonOnClick([chapterId] { Quest::QuestMovieManager::Instance()->ShowMovie(chapterId, true); });
}

void StoryBtn::SaveBook(int32_t storyId) {
  ArchiveMainStoryBookDataManager::Instance()->SetTmpSaveStoryMenuData(storyId);
}

// The task is started on the screen and not on this row.
void StoryBtn::OpenStory() { Book().Start(Book().PlayStory()); }

// --- lists ---

void ButtonListBase::Init(const std::string& prefabName) {
  // The result is used without a check, so the name must exist below the Prefabs node. The
  // template is switched off, as only its copies are to be seen.
  m_Prefab = Book().GetPrefab(prefabName);
  m_Prefab->SetActive(false);
}

// Runs before the first AddBtn of a Setup, or the old rows would stay above the new ones.
void ButtonListBase::clearBtns(float spacing) {
  SceneNodeExtensions::DestroyChildren(*m_ScrollRect->content);
  m_VerticalLayoutGroup->SetSpacing(spacing);
}

template <class Btn>
Btn& ButtonListBase::AddBtn() {
  return AddCopy<Btn>(*m_Prefab, *m_ScrollRect->content);
}

void ChapterList::Setup() {
  clearBtns(30);
  for (const auto& [no, chapter] : Chapters()) AddBtn<ChapterBtn>().Setup(chapter);
}

void EpisodeList::Setup(int32_t chapter) {
  clearBtns(10);
  // The interlude stands first, even in a chapter without episodes. The chapter is found by
  // number, but the movie wants its id. An unknown number throws.
  AddBtn<EpisodeBtn>().SetupInterMission(Chapters().at(chapter).m_Id);
  for (const auto& [no, episode] : Chapters().at(chapter).m_QuestEpisodeDic) AddBtn<EpisodeBtn>().Setup(episode);
}

void StoryList::Setup(int32_t chapter, int32_t episode) {
  clearBtns(10);
  for (const auto& [no, stage] : Chapters().at(chapter).m_QuestEpisodeDic.at(episode).m_QuestStageDic) {
    // The part is named only if there are two to tell apart. Stories 11 and 12 give two rows,
    // marked 前編 and 後編; 0 and 12 give a single row with no mark.
    const bool hasBoth = stage.m_BeforeStoryId != 0 && stage.m_AfterStoryId != 0;
    for (const auto& [id, part] : {std::pair{stage.m_BeforeStoryId, "前編"}, {stage.m_AfterStoryId, "後編"}}) {
      if (id == 0) continue;
      StoryBtn& button = AddBtn<StoryBtn>();
      button.Setup(stage.m_Title, id);
      button.SetPart(hasBoth ? part : "");
    }
  }
}

}  // namespace Tessmoor::Rix::Archive::MainStoryBook
