#pragma once
#include "app/SceneBaseManager.h"
#include "archive/ArchiveRecords.h"
#include "archive/top/Menu.h"

namespace Tessmoor::Rix {
class PageCharaObject;
}

namespace Tessmoor::Rix::Archive::Top {

class ArchiveController : public BaseController {
  void Prepare() override;
  Task<> Setup() override;
};

/// Which books have something unread.
class ArchiveDataManager : public SingletonComponent<ArchiveDataManager> {
 public:
  /// After a failure the flags stay as they were.
  Task<> Setup();

  TopData m_TopData;
};

/// The archive's first page: the guide, the menu of books and that of the story books.
class ArchiveManager : public SceneBaseManager<ArchiveManager> {
 public:
  struct BtnInfo {
    std::string text;
    void (ArchiveManager::*action)() = nullptr;
    bool is_active = true;
  };

  ArchiveManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Hide() override;

  void OnStoryBookBtn() { m_TopMenu->Hide(m_StoryMenu); }
  void OnUnitBookBtn();
  void OnStoryCharaBookBtn();
  void OnTermBtn();
  void OnMainStoryBookBtn();
  void OnCharaStoryBookBtn();
  void OnClanStoryBookBtn();
  void OnOtherStoryBookBtn();
  void OnHome();

 private:
  using BtnDic = OrderedMap<std::string, BtnInfo>;
  static const BtnDic m_TopBtnDic, m_SceneBtnDic;

  Task<> ShowPage();
  void OnBack();
  void setupButtons();
  void SetupMenu(const Menu& menu, const BtnDic& buttons);

  Child<Menu> m_TopMenu{this, "MainCamera/MainCanvas/TopMenu"};
  Child<Menu> m_StoryMenu{this, "MainCamera/MainCanvas/StoryMenu"};
  Child<PageCharaObject> m_PageCharaObject{this, "MainCamera/MainCanvas/Guide/PageCharaObject"};
};

}  // namespace Tessmoor::Rix::Archive::Top
