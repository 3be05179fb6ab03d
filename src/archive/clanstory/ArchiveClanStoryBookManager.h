/*
 * Declares the clan story screen. The data manager fetches the stories and the chronicle, keeps
 * both in lists, and holds the menu data that a story button needs when it is chosen. Unlike a
 * book with chapters, the stories lie in one flat list, so a story id is enough to name the
 * choice.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "archive/ArchiveRecords.h"
#include "archive/HistoryList.h"
#include "archive/Replay.h"

namespace Tessmoor::Rix {
class BackgroundObject;
}

namespace Tessmoor::Rix::Archive::ClanStoryBook {

using ClanStoryHistoryTextNode = HistoryTextNode;

struct ClanStory {
  int32_t storyId = 0;  // 0: none
  std::string title;
};

/// The clans' stories and their chronicle, in the server's order.
class ArchiveClanStoryBookDataManager : public SingletonComponent<ArchiveClanStoryBookDataManager> {
 public:
  void Init();
  // Only forwards the task, so whoever awaits Setup waits for the whole fetch.
  Task<> Setup() { return GetArchiveClanStoryBookData(); }
  Task<> GetArchiveClanStoryBookData();
  void makeStoryDataList(const ClanStoryData& data);
  void setupStoryMenuData();
  // Uses the menu data as it stands at the moment of the call, so setupStoryMenuData has to run
  // before a button can hand over a story.
  void SetTmpSaveStoryMenuData(int32_t story_id) { Replay::SaveBook(m_StoryMenuData, story_id); }

  std::vector<ClanStory> m_ClanStoryList;
  std::vector<History> m_HistoryList;
  StoryMenuData m_StoryMenuData;

 private:
  void makeStoryData(const ClanStoryData& data);
  void makeHistoryData(const ClanStoryData& data);
};

class StoryBtn : public StoryBtnBase {
  void SaveBook(int32_t storyId) override {
    ArchiveClanStoryBookDataManager::Instance()->SetTmpSaveStoryMenuData(storyId);
  }
};

class StoryList : public Component {
 public:
  StoryList();
  // The template lies in the scroll content itself, among the rows, so it is switched off or it
  // would show up as a row of its own.
  void OnCreate() override { m_StoryBtnPrefab->SetActive(false); }
  void Setup();

 private:
  void clearBtns();

  Child<ScrollView> m_ScrollRect{this, ""};
  Child<StoryBtn> m_StoryBtnPrefab{this, "Viewport/Content/StoryBtn"};
};

class ArchiveClanStoryBookController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
  void OnDestroy() override;
};

/// The clans' stories in one list, beside their chronicle.
class ArchiveClanStoryBookManager : public SceneBaseManager<ArchiveClanStoryBookManager> {
 public:
  ArchiveClanStoryBookManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;

 private:
  Child<Node> m_LinePrefab{this, "Prefabs/HistoryTextNode"};
  Child<BackgroundObject> m_BackGroundObject{this, "MainCamera/MainCanvas/Background"};
  Child<HistoryList> m_HistoryList{this, "MainCamera/MainCanvas/HistoryList"};
  Child<StoryList> m_StoryBtnList{this, "MainCamera/MainCanvas/Lists/StoryList"};
};

}  // namespace Tessmoor::Rix::Archive::ClanStoryBook
