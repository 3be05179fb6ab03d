/*
 * Declares the shared story data, the button for one story, and the screen with its controller.
 * The data manager keeps the server's list next to the replay links made from it; the screen
 * builds its rows from the list, and a row's SaveBook hands its story id back to be stored with
 * the links.
 */
#pragma once
#include "app/SceneBaseManager.h"
#include "archive/ArchiveRecords.h"
#include "archive/Replay.h"

namespace Tessmoor::Rix {
class PageCharaObject;
}

namespace Tessmoor::Rix::Archive::OtherStoryBook {

/// The stories that belong to no other book, in the server's order.
class ArchiveOtherStoryBookDataManager : public SingletonComponent<ArchiveOtherStoryBookDataManager> {
 public:
  struct GetOtherStoryBookData {
    using Response = OtherStoryData;
    static Task<> WWW();
  };

  // Clears the links only, so after a fetch without an answer they are still empty.
  void Init() { m_StoryMenuData = {}; }
  // Reads the ids from m_Response, which must be filled first.
  void setupStoryMenuData();
  // Saves the links as they stand, so setupStoryMenuData has to have run before.
  void SetTmpSaveStoryMenuData(int32_t story_id) { Replay::SaveBook(m_StoryMenuData, story_id); }

  StoryMenuData m_StoryMenuData;
  GetOtherStoryBookData::Response m_Response;  // empty without an answer
};

class StoryBtn : public StoryBtnBase {
  void SaveBook(int32_t storyId) override {
    ArchiveOtherStoryBookDataManager::Instance()->SetTmpSaveStoryMenuData(storyId);
  }
};

class ArchiveOtherStoryBookController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

/// Those stories in one list, beside the guide.
class ArchiveOtherStoryBookManager : public SceneBaseManager<ArchiveOtherStoryBookManager> {
 public:
  ArchiveOtherStoryBookManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;

 private:
  Child<PageCharaObject> m_PageCharaObject{this, "MainCamera/MainCanvas/Guide/PageCharaObject"};
  Child<ScrollView> m_ScrollRect{this, "MainCamera/MainCanvas/Lists/StoryList"};
  Child<StoryBtn> m_StoryBtnPrefab{this, "MainCamera/MainCanvas/Lists/StoryList/Viewport/Content/StoryBtn"};
};

}  // namespace Tessmoor::Rix::Archive::OtherStoryBook
