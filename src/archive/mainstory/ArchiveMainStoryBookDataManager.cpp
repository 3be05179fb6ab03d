/*
 * Fetches which parts of the main story may be read and joins them with the master tables into
 * chapters, episodes and stages. From the finished tree it gathers the story ids into the menu
 * data, which is handed over with the chosen story.
 */
#include "archive/mainstory/ArchiveMainStoryBookDataManager.h"

#include "archive/ArchiveCalls.h"
#include "archive/Replay.h"
#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix::Archive::MainStoryBook {

ArchiveMainStoryBookDataManager::ArchiveMainStoryBookDataManager() = default;

void ArchiveMainStoryBookDataManager::Init() {
  m_QuestChapterList = {};
  m_HistoryList.clear();
  m_StoryMenuData = {};
}

Task<> ArchiveMainStoryBookDataManager::GetArchiveMainStoryBookData() {
  const auto answer = co_await FetchByGet<MainStoryData>(Url::GetMainStoryUrl);
  // Without an answer the tree, the chronicle and the menu data stay as they were.
  if (!answer) co_return;
  makeStoryDataList(*answer);
  setupStoryMenuData();
}

void ArchiveMainStoryBookDataManager::makeStoryDataList(const MainStoryData& data) {
  makeQuestData(data);
  makeHistoryData(data);
}

// Rows are matched by id but stored by number, so later lookups need the chapter's and episode's
// number. An episode whose chapter is not in the answer is dropped, and so are its stages.
void ArchiveMainStoryBookDataManager::makeQuestData(const MainStoryData& data) {
  const MasterDataManager& tables = *MasterDataManager::Instance();
  const auto episodes = tables.GetMQuestEpisodes(data.MQuestEpisodeId);
  const auto stages = tables.GetMQuestStages(data.MQuestStageId);
  for (const auto& c : tables.GetMQuestChapters(data.MQuestChapterId)) {
    QuestChapter& chapter = m_QuestChapterList.Add(c->no, {c->no, c->id, c->title});
    for (const auto& e : episodes) {
      if (e->m_quest_chapter_id != c->id) continue;
      QuestEpisode& episode = chapter.m_QuestEpisodeDic.Add(e->no, {c->no, e->no, e->id, e->title});
      for (const auto& s : stages) {
        if (s->m_quest_episode_id != e->id) continue;
        episode.m_QuestStageDic.Add(s->no,
                                    {c->no, e->no, s->no, s->id, s->title, s->before_story_id, s->after_story_id});
      }
    }
  }
}

// Appends, so Init must have emptied the list or the lines would stand twice.
void ArchiveMainStoryBookDataManager::makeHistoryData(const MainStoryData& data) {
  for (const auto& line : data.MArchiveMainStoryHistory) m_HistoryList.push_back({line.year, line.description});
}

// Walks the finished tree, so makeStoryDataList comes first. Two stages with the stories 11 and
// 12, then 0 and 13, give 11, 12, 0, 13: the zeros for a missing story are passed on too.
void ArchiveMainStoryBookDataManager::setupStoryMenuData() {
  std::vector<int32_t> ids;
  for (const auto& [chapterNo, chapter] : m_QuestChapterList) {
    for (const auto& [episodeNo, episode] : chapter.m_QuestEpisodeDic) {
      for (const auto& [no, stage] : episode.m_QuestStageDic) {
        ids.insert(ids.end(), {stage.m_BeforeStoryId, stage.m_AfterStoryId});
      }
    }
  }
  m_StoryMenuData = Replay::Link(SCENE::Archive_MainStoryBook, ids);
}

void ArchiveMainStoryBookDataManager::SetTmpSaveStoryMenuData(int32_t story_id) {
  Replay::SaveBook(m_StoryMenuData, story_id);
}

}  // namespace Tessmoor::Rix::Archive::MainStoryBook
