/*
 * Shows the characters in a scrolling grid and opens a detail screen for the one tapped. Entering
 * builds the grid and then takes the same path as a return: OnReturn waits for the background and
 * calls the controller's Reload, which refreshes data and icons, shows the list and ends the
 * loading. The temporary store carries the chosen unit's id to the detail screen and the scroll
 * place back to Build.
 */
#include "archive/unitbook/ArchiveUnitBookManager.h"

#include "app/TransitionSceneManager.h"
#include "archive/ArchiveScreen.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Archive::UnitBook {

Task<> ArchiveUnitDataManager::Setup() { co_await DataManager::Instance()->GetCommonData(); }

static constexpr char kBookPlaceKey[] = "ARCHIVE_UNIT_BOOK_SCROLLBAR";

void ArchiveUnitListObject::Build() {
  SaveDataManager& store = *SaveDataManager::Instance();
  // The archive opens the book over itself; only the way back loads it alone.
  const bool isWayBack = TransitionSceneManager::Instance()->Top()->m_LoadSceneMode == LoadMode::Single;
  // Both tests matter. A place saved on an earlier visit may still be in the store, and without
  // the first test a fresh entry would open there: with 0.4 stored, the list would start partway
  // down instead of at the top.
  if (isWayBack && store.IsTmpSave(kBookPlaceKey)) {
    CreateListAt(store.TmpLoad<float>(kBookPlaceKey));
  } else {
    Start(CreateList());
  }
}

void ArchiveUnitListObject::OnEntry(const Data::M_chara& row) {
  // A grid entry stands for a character but the detail screen needs a unit, so the one of the
  // character's base rarity is looked up.
  const auto unit = MasterDataManager::Instance()->GetmUnitByMCharaIdAndRare(row.id, row.base_rare);
  if (!unit) return;
  Start(ShowDetail(unit->id));
  // Does not wait for the detail screen; coming back shows the list again through Reload.
  ArchiveUnitBookManager::Instance()->Hide();
}

Task<> ArchiveUnitListObject::ShowDetail(int64_t mUnitId) {
  SaveDataManager::Instance()->TmpSave(kSelectUnitIdKey, mUnitId);
  // A scroll view can be dragged past its ends, so the place is held between 0 and 1: -0.05 is
  // stored as 0 and 1.02 as 1. Both values are saved before the push, so they are there when the
  // next screen starts.
  SaveDataManager::Instance()->TmpSave(kBookPlaceKey, std::clamp(m_ScrollRect->GetPosition().y, 0.0f, 1.0f));
  co_await ArchiveScreen::Push(SCENE::Archive_UnitBookDetail);
}

void ArchiveUnitBookController::Prepare() { ArchiveUnitBookManager::Instance()->Init(); }

Task<> ArchiveUnitBookController::Setup() {
  co_await DataSetup();
  co_await ResourceSetup();
  co_await SceneSetup();
}

Task<> ArchiveUnitBookController::SceneSetup() {
  ArchiveScreen::ShowHeader(ArchiveUnitBookManager::OnBackButton);
  co_await ArchiveUnitBookManager::Instance()->Setup();
}

Task<> ArchiveUnitBookController::Reload() {
  co_await DataSetup();
  co_await ResourceSetup();
  ArchiveScreen::ShowHeader(ArchiveUnitBookManager::OnBackButton);
  ArchiveUnitBookManager::Instance()->Show();
  co_await LoadingManager::Instance()->HideAsync();
}

void ArchiveUnitBookController::OnDestroy() { ArchiveScreen::ReleasePageCharas(); }

ArchiveUnitBookManager::ArchiveUnitBookManager() = default;

void ArchiveUnitBookManager::Init() {
  SceneBaseManager::Init();
  CommonHeaderManager::Instance()->SetImageHeaderTitle(kTitle);
}

Task<> ArchiveUnitBookManager::Setup() {
  // The grid is built here and not in OnReturn, so a return from the detail screen keeps the rows
  // and the scroll place.
  unitListObject->Build();
  co_await OnReturn();
}

Task<> ArchiveUnitBookManager::OnReturn() {
  co_await ArchiveScreen::ShowBackground();
  co_await Controller->Reload();
}

void ArchiveUnitBookManager::SetShown(bool isShown) {
  m_MainCamera->SetEnabled(isShown);
  // Camera and list are switched together, so Show and Hide remain exact opposites.
  isShown ? unitListObject->Show() : unitListObject->Hide();
}

void ArchiveUnitBookManager::OnBackButton() { ArchiveScreen::Close(); }

}  // namespace Tessmoor::Rix::Archive::UnitBook
