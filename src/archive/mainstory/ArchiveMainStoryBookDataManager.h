#pragma once
#include "archive/ArchiveRecords.h"
#include "archive/HistoryList.h"
#include "story/StoryMenuData.h"

namespace Tessmoor::Rix::Archive::MainStoryBook {

struct QuestStage {
  int32_t m_ChapterNo = 0, m_EpisodeNo = 0, m_No = 0, m_Id = 0;
  std::string m_Title;
  int32_t m_BeforeStoryId = 0, m_AfterStoryId = 0;  // 0: none
};
struct QuestEpisode {
  int32_t m_ChapterNo = 0, m_No = 0, m_Id = 0;
  std::string m_Title;
  OrderedMap<int32_t, QuestStage> m_QuestStageDic;
};
struct QuestChapter {
  int32_t m_No = 0, m_Id = 0;
  std::string m_Title;
  OrderedMap<int32_t, QuestEpisode> m_QuestEpisodeDic;
};

/// What the player may read again of the main story. The maps go by number, in the order of the master tables.
class ArchiveMainStoryBookDataManager : public SingletonComponent<ArchiveMainStoryBookDataManager> {
 public:
  ArchiveMainStoryBookDataManager();
  void Init();
  Task<> Setup() { return GetArchiveMainStoryBookData(); }
  Task<> GetArchiveMainStoryBookData();
  void makeStoryDataList(const MainStoryData& data);
  void setupStoryMenuData();
  void SetTmpSaveStoryMenuData(int32_t story_id);

  OrderedMap<int32_t, QuestChapter> m_QuestChapterList;
  std::vector<History> m_HistoryList;
  StoryMenuData m_StoryMenuData;

 private:
  void makeQuestData(const MainStoryData& data);
  void makeHistoryData(const MainStoryData& data);
};

}  // namespace Tessmoor::Rix::Archive::MainStoryBook
