#pragma once
#include "app/SceneBaseManager.h"
#include "archive/CharaGrid.h"

namespace Tessmoor::Rix::Archive::UnitBook {

/// The id of the master unit that the detail screen shows, in the temporary store.
inline constexpr char kSelectUnitIdKey[] = "ARCHIVE_SELECT_UNIT_ID";

/// The book needs no more than what the player owns.
class ArchiveUnitDataManager : public SingletonComponent<ArchiveUnitDataManager> {
 public:
  Task<> Setup();
};

class ArchiveUnitListObject : public CharaGrid {
 public:
  /// From the top; on the way back from the preview, which replaces all screens, where the player had left it.
  void Build();
  Task<> ShowDetail(int64_t mUnitId);

 private:
  /// Nothing for a character without a unit of its base rarity.
  void OnEntry(const Data::M_chara& row) override;
};

class ArchiveUnitBookController : public BaseController {
 public:
  /// Shows the list again as it is.
  Task<> Reload();

 private:
  void Prepare() override;
  Task<> Setup() override;
  void OnDestroy() override;
  Task<> DataSetup() { return ArchiveUnitDataManager::Instance()->Setup(); }
  Task<> ResourceSetup() { return CharaGrid::PreloadOwnedIcons(); }
  Task<> SceneSetup();
};

/// The book of all characters.
class ArchiveUnitBookManager : public SceneBaseManager<ArchiveUnitBookManager> {
 public:
  static constexpr char kTitle[] = "ユニット図鑑";

  ArchiveUnitBookManager();
  void Init() override;
  Task<> Setup();
  Task<> OnReturn() override;
  void Show() override { SetShown(true); }
  void Hide() override { SetShown(false); }
  static void OnBackButton();

 private:
  void SetShown(bool isShown);

  Child<ArchiveUnitBookController> Controller{this, ""};
  Child<ArchiveUnitListObject> unitListObject{this, "MainCamera/MainCanvas/UnitListObject"};
};

}  // namespace Tessmoor::Rix::Archive::UnitBook
