#pragma once
#include "app/SceneBaseManager.h"
#include "archive/HistoryList.h"
#include "archive/mainstory/ButtonLists.h"

namespace Tessmoor::Rix {
class BackgroundObject;
}

namespace Tessmoor::Rix::Archive::MainStoryBook {

using MainStoryHistoryTextNode = HistoryTextNode;

class ArchiveMainStoryBookController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
  void OnDestroy() override;
};

/// The main story by chapters, episodes and stories, beside the world's chronicle. Back goes one level up.
class ArchiveMainStoryBookManager : public SceneBaseManager<ArchiveMainStoryBookManager> {
 public:
  ArchiveMainStoryBookManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;

  Node* GetPrefab(const std::string& prefabName) const { return m_Prefabs->Find(prefabName); }
  void DispChapter();
  void DispEpisode(int32_t chapter);
  void DispStory(int32_t chapter, int32_t episode);
  /// The one that has been handed over.
  Task<> PlayStory();

 private:
  void ShowLevel(ButtonListBase& shown, std::function<void()> back);

  Child<Node> m_Prefabs{this, "Prefabs"};
  Child<BackgroundObject> m_BackgroundObject{this, "MainCamera/MainCanvas/Background"};
  Child<HistoryList> m_HistoryList{this, "MainCamera/MainCanvas/HistoryList"};
  Child<ChapterList> m_ChapterList{this, "MainCamera/MainCanvas/Lists/ChapterList"};
  Child<EpisodeList> m_EpisodeList{this, "MainCamera/MainCanvas/Lists/EpisodeList"};
  Child<StoryList> m_StoryList{this, "MainCamera/MainCanvas/Lists/StoryList"};
  int32_t m_ChapterNo = 0;  // of the episodes or stories that are shown
};

}  // namespace Tessmoor::Rix::Archive::MainStoryBook
