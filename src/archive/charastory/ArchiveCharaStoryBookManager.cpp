/*
 * Shows the grid of characters and opens the stories of the one that is tapped. The controller
 * fetches the stories and the icons before the manager starts to fill the grid. A tap stores the
 * character's record, pushes the detail screen and hides this one. The way back runs through
 * WayBack and OnReturn to Reload, which shows the kept grid again.
 */
#include "archive/charastory/ArchiveCharaStoryBookManager.h"

#include "archive/ArchiveCalls.h"
#include "archive/ArchiveScreen.h"
#include "core/player/DataManager.h"
#include "core/records/MasterRows.h"
#include "header/CommonHeaderManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Archive::CharaStoryBook {

// --- data ---

Task<> ArchiveCharaStoryBookDataManager::Setup() {
  co_await DataManager::Instance()->GetCommonData();
  co_await GetCharaStoryData();
}

Task<> ArchiveCharaStoryBookDataManager::GetCharaStoryData() {
  const auto answer = co_await FetchByGet<std::vector<CharaStoryBookData>>(Url::GetCharaStoryUrl);
  // After a failed call the dictionary stays as it was and the grid still opens.
  if (!answer) co_return;
  for (const CharaStoryBookData& chara : *answer) m_CharaStoryDataDic.Add(chara.mCharaId, chara);
}

// --- list ---

/// The header keeps it beyond this screen's end, and then takes the way that was left before it.
static Task<> WayBack() {
  // The instance is gone once this screen has ended, so it is looked up when the event runs and
  // not when it is added.
  if (auto* book = ArchiveCharaStoryBookManager::Instance()) {
    co_await Ended(book->Start(book->OnReturn()));
  } else {
    co_await CommonHeaderManager::Instance()->ExecBackSceneEvent();
  }
}

void ArchiveCharaStoryBookUnitListObject::Show() {
  CharaGrid::Show();
  // A return shows it twice, and the stored place can be taken only once.
  if (std::exchange(m_IsPlaced, true)) return;
  SaveDataManager& store = *SaveDataManager::Instance();
  const auto& key = SaveKeys::KEY_TMP_QUEST_CHARA_SCROLLBAR;
  // 1 is the top, for when no place has been stored.
  m_ScrollRect->SetVertical(store.IsTmpSave(key) ? store.TmpLoad<float>(key) : 1);
}

void ArchiveCharaStoryBookUnitListObject::OnEntry(const Data::M_chara& row) { Start(ShowDetail(row.id)); }

Task<> ArchiveCharaStoryBookUnitListObject::ShowDetail(int64_t mCharaId) {
  // Lets the first Show after the return take the stored place again.
  m_IsPlaced = false;
  CommonHeaderManager::Instance()->AddBackSceneEvent(WayBack());
  const auto& all = ArchiveCharaStoryBookDataManager::Instance()->charaStoryDataDic();
  // Must be stored before the push, because the detail screen reads it during its own setup.
  SaveDataManager::Instance()->TmpSave(Defines::TmpSaveKey,
                                       all.contains(mCharaId) ? all.at(mCharaId) : CharaStoryBookData{mCharaId});
  co_await ArchiveScreen::Push(SCENE::Archive_CharaStoryBookDetail);
  // Only after the push, so that the grid stays in view until then.
  ArchiveCharaStoryBookManager::Instance()->Hide();
}

// --- screen ---

void ArchiveCharaStoryBookController::Prepare() { ArchiveCharaStoryBookManager::Instance()->Init(); }

Task<> ArchiveCharaStoryBookController::Setup() {
  co_await ArchiveCharaStoryBookDataManager::Instance()->Setup();
  // The entries show these icons as they are made, so loading comes before the filling.
  co_await CharaGrid::PreloadOwnedIcons();
  ArchiveScreen::ShowHeader(ArchiveCharaStoryBookManager::OnBackButton);
  co_await ArchiveCharaStoryBookManager::Instance()->Setup();
  ArchiveCharaStoryBookManager::Instance()->Show();
}

Task<> ArchiveCharaStoryBookController::Reload() {
  co_await CharaGrid::PreloadOwnedIcons();
  ArchiveScreen::ShowHeader(ArchiveCharaStoryBookManager::OnBackButton);
  ArchiveCharaStoryBookManager::Instance()->Show();
  co_await LoadingManager::Instance()->HideAsync();
}

void ArchiveCharaStoryBookController::OnDestroy() { ArchiveScreen::ReleasePageCharas(); }

ArchiveCharaStoryBookManager::ArchiveCharaStoryBookManager() = default;

void ArchiveCharaStoryBookManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle("キャラストーリー");
}

Task<> ArchiveCharaStoryBookManager::Setup() {
  // Not waited for: at one entry a frame, 300 characters would hold the overlay for 300 frames, or
  // five seconds at 60 frames a second.
  Start(unitListObject->CreateList());
  co_await LoadingManager::Instance()->HideAsync();
}

void ArchiveCharaStoryBookManager::Show() {
  m_MainCamera->SetEnabled(true);
  unitListObject->Show();
}

// The entries live on unseen, which is why Show has nothing to rebuild.
void ArchiveCharaStoryBookManager::Hide() {
  m_MainCamera->SetEnabled(false);
  unitListObject->Hide();
}

void ArchiveCharaStoryBookManager::OnBackButton() { ArchiveScreen::CloseQuietly(); }

}  // namespace Tessmoor::Rix::Archive::CharaStoryBook
