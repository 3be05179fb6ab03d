/*
 * Drives the screen for one character of the unit book. The controller's Prepare runs the
 * manager's Init, which closes the pages and the whole picture; its Setup then reads the chosen
 * unit id from temporary storage, builds a unit from it and hands that to the detail part and the
 * picture part. Both work with the common header: opening the picture hides it, closing the
 * picture brings it back. Init has to come before Setup, because it would clear the tab marks and
 * close the page that Setup opens.
 */
#include "archive/unitdetail/ArchiveUnitBookDetailManager.h"

#include "app/SceneMoves.h"
#include "archive/ArchiveScreen.h"
#include "archive/unitbook/ArchiveUnitBookManager.h"
#include "assets/CharactorImage.h"
#include "assets/CommonResourceManager.h"
#include "assets/ResourceManager.h"
#include "core/master/MasterDataManager.h"
#include "core/player/PlayerUnit.h"
#include "header/CommonHeaderManager.h"
#include "storage/SaveDataManager.h"
#include "ui/CommonSelectable.h"

namespace Tessmoor::Rix::Archive::UnitDetail {

static void OpenPreview(int64_t mCharaId) {
  constexpr bool noBackUp = false, isHashName = false;
  // Stored before the scene opens, because OpenScene itself is given no id.
  SaveDataManager::Instance()->BinarySave(std::string(RixDef::Archive::kKeyConfirmDirectMCharaId), mCharaId, "",
                                          noBackUp, isHashName);
  OpenScene("Archive_ConfirmDirect");
}

DetailObject::DetailObject() = default;

void DetailObject::Setup(const Data::PlayerUnit& playerUnit) {
  m_ArchiveUnitDetailInfoObject->SetCharaData(playerUnit);
  m_FullBodyBtn->SetButtonOnClick([] { ArchiveUnitBookDetailManager::Instance()->ShowFullBody(); });
  // Not awaited, so the image loads while the rest of the detail is being set.
  Start(m_CharactorImage->Setup(playerUnit.mCharaId));
  CommonResourceManager::Instance()->SetResourceToRoleImage(m_CharaRoleImage, playerUnit.role);
  m_CharaNameText->SetText(playerUnit.master.mChara->fullname);
  // Copies the id, because the unit belongs to the manager's Setup and may be gone by the time of
  // a tap.
  m_BattleEffectBtn->SetButtonOnClick([id = playerUnit.mCharaId] { OpenPreview(id); });
  // Comes after the pages have their data. On a new object the tab is still None, so this counts
  // as a change and opens the page.
  m_ArchiveUnitDetailInfoObject->SetTabType(ArchiveUnitDetailInfoObject::TabType::Commnad);
}

// --- the whole picture ---

FullBodyObject::FullBodyObject() = default;

void FullBodyObject::Init() {
  m_Canvas->SetEnabled(false);
  m_CloseBtn->Setup("閉じる");
}

Task<> FullBodyObject::Setup(int64_t mCharaId) {
  m_CloseBtn->button()->SetButtonOnClick([this] { Hide(); });
  co_await ResourceManager::Instance()->SetPicture(m_CharaImage.Get(), PictureKind::CharaIllustFullBody, mCharaId);
}

void FullBodyObject::Show() {
  // Stays off until ResetPos has put the picture back, so the place it was last scrolled to isn't
  // seen.
  m_Canvas->SetEnabled(false);
  Start(ResetPos());
}

Task<> FullBodyObject::ResetPos() {
  co_await EndOfFrame();
  // A fling that is still running would carry the picture away from the position set next.
  m_ScrollRect->StopInertia();
  m_ScrollRect->SetPosition(m_InitPos);
  m_Canvas->SetEnabled(true);
}

void FullBodyObject::Hide() {
  m_Canvas->SetEnabled(false);
  CommonHeaderManager::Instance()->ShowButtonHeader();
}

// --- screen ---

void ArchiveUnitBookDetailController::Prepare() { ArchiveUnitBookDetailManager::Instance()->Init(); }

Task<> ArchiveUnitBookDetailController::Setup() {
  ArchiveScreen::ShowHeader(ArchiveScreen::CloseQuietly);
  co_await ArchiveUnitBookDetailManager::Instance()->Setup();
}

ArchiveUnitBookDetailManager::ArchiveUnitBookDetailManager() = default;

void ArchiveUnitBookDetailManager::Init() {
  SceneBaseManager::Init();
  m_DetailObject->Init();
  m_FullBodyObject->Init();
  // The preview leaves its own title behind.
  CommonHeaderManager::Instance()->SetImageHeaderTitle(UnitBook::ArchiveUnitBookManager::kTitle);
}

Task<> ArchiveUnitBookDetailManager::Setup() {
  const auto row = std::make_shared<Data::T_Unit>();
  row->m_unit_id = SaveDataManager::Instance()->TmpLoad<int64_t>(UnitBook::kSelectUnitIdKey, false);
  Need(MasterDataManager::Instance()->GetMUnit(row->m_unit_id) != nullptr);
  const auto unit = Data::PlayerUnit::Make();
  unit->SetupData(row);
  unit->UpdateItem();

  m_DetailObject->Setup(*unit);
  co_await m_FullBodyObject->Setup(unit->mCharaId);
  // The canvas has been off since Init; the call is needed here for the header's buttons.
  m_FullBodyObject->Hide();
  co_await OnReturn();
}

Task<> ArchiveUnitBookDetailManager::OnReturn() {
  co_await ArchiveScreen::ShowBackground();
  co_await ArchiveScreen::PlayBgm();
  // Comes last, so the loading display stays until background and music are ready.
  co_await LoadingManager::Instance()->HideAsync();
}

void ArchiveUnitBookDetailManager::OnAndroidBackBtn() {
  // Returns here, so one press closes the picture without also leaving the screen.
  if (m_FullBodyObject->IsShow()) return m_FullBodyObject->Hide();
  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  if (header.IsBackButtonActive()) header.ExecBackButton();
}

void ArchiveUnitBookDetailManager::ShowFullBody() {
  CommonHeaderManager::Instance()->Hide();
  m_FullBodyObject->Show();
}

}  // namespace Tessmoor::Rix::Archive::UnitDetail
