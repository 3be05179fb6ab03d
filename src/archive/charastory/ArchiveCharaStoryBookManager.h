#pragma once
#include "app/SceneBaseManager.h"
#include "archive/ArchiveRecords.h"
#include "archive/CharaGrid.h"

namespace Tessmoor::Rix::Archive::CharaStoryBook {

struct Defines {
  /// The tapped character's `CharaStoryBookData`, for the screen of its stories.
  static constexpr char TmpSaveKey[] = "ARCHIVE_SELECT_CHARA_STORY_DETAIL";
};

/// Every character's stories.
class ArchiveCharaStoryBookDataManager : public SingletonComponent<ArchiveCharaStoryBookDataManager> {
 public:
  Task<> Setup();
  Task<> GetCharaStoryData();
  const OrderedMap<int64_t, CharaStoryBookData>& charaStoryDataDic() const { return m_CharaStoryDataDic; }

 private:
  OrderedMap<int64_t, CharaStoryBookData> m_CharaStoryDataDic;
};

class ArchiveCharaStoryBookUnitListObject : public CharaGrid {
 public:
  void Show() override;
  /// A character of whom the server has said nothing has no stories.
  Task<> ShowDetail(int64_t mCharaId);

 private:
  void OnEntry(const Data::M_chara& row) override;

  bool m_IsPlaced = false;
};

class ArchiveCharaStoryBookController : public BaseController {
 public:
  /// Shows the list again as it is.
  Task<> Reload();

 private:
  void Prepare() override;
  Task<> Setup() override;
  void OnDestroy() override;
};

/// The characters whose stories can be read again.
class ArchiveCharaStoryBookManager : public SceneBaseManager<ArchiveCharaStoryBookManager> {
 public:
  ArchiveCharaStoryBookManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override { return Controller->Reload(); }
  void Show() override;
  void Hide() override;
  static void OnBackButton();

 private:
  Child<ArchiveCharaStoryBookController> Controller{this, ""};
  Child<ArchiveCharaStoryBookUnitListObject> unitListObject{this, "MainCamera/MainCanvas/UnitListObject"};
};

}  // namespace Tessmoor::Rix::Archive::CharaStoryBook
