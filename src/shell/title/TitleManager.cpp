/*
 * Runs the title scene: it sets up the title's parts, leads from the accepted terms to the
 * download scene and carries out the two deletions of stored data. A deletion begins with a
 * question in Confirm, goes through Delete to DeleteStoredData and ends with a result message.
 * Question and result share one text window, which is configured anew before each show. Init
 * creates that window and so has to come before either.
 */
#include "shell/title/TitleManager.h"

#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/Waiting.h"
#include "assets/AssetBundleManager.h"
#include "core/definitions/RixDef.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "header/CommonHeaderManager.h"
#include "media/SoundManager.h"
#include "shell/account/HandoverManager.h"
#include "shell/title/MaintenanceModal.h"
#include "shell/title/PolicyModalObject.h"
#include "shell/title/TitleObject.h"
#include "shell/title/TitleSupportModalObject.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix {

using UI::ModalObject;

TitleManager::TitleManager() = default;

void TitleManager::Init() {
  SceneBaseManager::Init();
  m_TitleObject->Init();
  m_MaintenanceModal->Init();
  m_TitleSupportModal->Init();
  m_TitleSupportModal->Setup();
  // Stays on until StartTitleAnimation switches it off.
  m_MaskImage->SetEnabled(true);
  m_TextModalObject = ModalManager::Instance()->CreateSceneModal(NodeName() + "TextModal");
  m_TextModalObject->Init();
  Handover::HandoverManager::Instance()->Init(GetNode());
}

void TitleManager::Setup() { m_TitleObject->Setup(); }

void TitleManager::Show() {
  m_TitleObject->SetActive(true);
  m_MainCamera->SetEnabled(true);
}

void TitleManager::Hide() {
  m_TitleObject->SetActive(false);
  // Show doesn't turn the footer on again; that is done by TitleObject::Reload, which OnReturn
  // calls.
  m_TitleObject->SetFooterEnable(false);
  m_MainCamera->SetEnabled(false);
}

Task<> TitleManager::OnReturn() {
  CommonHeaderManager::Instance()->Hide();
  m_TitleObject->SetActive(true);
  m_TitleObject->Reload();
  co_await LoadingManager::Instance()->HideAsync();
}

Task<> TitleManager::StartTitleAnimation() {
  SoundManager::Instance()->PlayPresetBgm(RixDef::Bgm::ToString(RixDef::Bgm::BgmList::Title01));
  co_await Seconds(0.1);
  m_MaskImage->SetEnabled(false);
  co_await m_TitleObject->StartTitleAnimation();
}

void TitleManager::ShowPolicy() {
  ModalManager::Instance()->PolicyModal()->ShowAgreement(PolicyModalObject::PolicyType::AgreementService, [] {
    // Saved before the scene changes. TitleObject::OnTouch reads this key and skips the terms when
    // it is true.
    SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_POLICY_DATA, true);
    OpenDownload();
  });
}

void TitleManager::OpenDownload() {
  // The contact and help screens of the game itself have a menu.
  SaveDataManager::Instance()->BinarySave(SaveKeys::KEY_BINARY_FROM_TITLE_FLG, false);
  ReplaceScene("Download");
}

// The support dialog's repairs.

void TitleManager::ShowSupportModal() { m_TitleSupportModal->Show(); }

void TitleManager::ShowCacheDeleteConfModal() {
  Confirm("キャッシュデータ削除確認", "キャッシュデータを削除します", &TitleManager::CacheDelete);
}
void TitleManager::ShowAssetDeleteConfModal() {
  Confirm("DLデータ削除確認", "DLデータを削除します\n", &TitleManager::AssetDelete);
}
void TitleManager::ShowCacheDeleteResultModal() {
  ShowResult("キャッシュデータ削除", "キャッシュデータを削除しました");
}
void TitleManager::ShowAssetDeleteResultModal() { ShowResult("DLデータ削除", "DLデータを削除しました"); }

void TitleManager::Confirm(const char* title, const char* message, Task<> (TitleManager::*action)()) {
  // The support dialog is out of sight while the question is open. Cancel and the window's close
  // event bring it back; OK hides both windows and starts the deletion.
  m_TitleSupportModal->SetCovered(true);
  const auto hide = [this] {
    m_TitleSupportModal->SetCovered(false);
    m_TextModalObject->Hide();
  };
  const auto start = [this, action] {
    m_TitleSupportModal->Hide();
    m_TextModalObject->Hide();
    Start((this->*action)());
  };
  m_TextModalObject->SetWindowSize(ModalObject::SizeType::MediumSmall)
      .SetDisplayTitle(true, title)
      .SetMessageText(true, message, 0.7f)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::CancelOK)
      .SetButtonEvent({hide, start})
      .SetCloseEvent(hide);
  m_TextModalObject->Show();
}

void TitleManager::ShowResult(const char* title, const char* message) {
  // Confirm may have left its own handlers on the same window, so the button and the close event
  // are both set anew here.
  const auto hide = [this] { m_TextModalObject->Hide(); };
  m_TextModalObject->SetWindowSize(ModalObject::SizeType::MediumSmall)
      .SetDisplayTitle(true, title)
      .SetMessageText(true, message, 0.7f)
      .SetDefaultButtons(ModalObject::DefaultButtonsType::Close)
      .SetButtonEvent(0, hide)
      .SetCloseEvent(hide);
  m_TextModalObject->Show();
}

/// Raises an error when a file stays.
static Task<> DeleteStoredData(bool withAssets) {
  SaveDataManager& store = *SaveDataManager::Instance();
  // This and the list below are read before anything is deleted, because they are written back
  // afterwards.
  const bool isAgreed = store.ExistBinary(SaveKeys::KEY_POLICY_DATA);
  const auto intermissions = store.BinaryLoad<std::vector<int32_t>>(SaveKeys::KEY_BINARY_CACHE_INTERMISSION);
  DataManager::Instance()->ReleaseAll();
  MasterDataManager::Instance()->ReleaseAll();
  std::exception_ptr failure;
  // The first error skips the deletions after it: if BinaryDeleteAllAsync fails, the asset bundles
  // aren't touched.
  try {
    if (withAssets) MasterDataManager::Instance()->CacheDeleteAll();
    store.TmpFlushAll();
    store.BinaryCacheDeleteAll();
    co_await store.BinaryDeleteAllAsync();
    if (withAssets) co_await AssetBundleManager::Instance()->DeleteAllAsync();
  } catch (const std::runtime_error&) {
    failure = std::current_exception();  // what is kept may be gone already
  }
  if (isAgreed) store.BinarySave(SaveKeys::KEY_POLICY_DATA, true);
  if (!intermissions.empty()) store.BinarySave(SaveKeys::KEY_BINARY_CACHE_INTERMISSION, intermissions);
  // Raised only now, when the kept values are back in the store, so that Delete can still report
  // the failure.
  if (failure) std::rethrow_exception(failure);
}

// With false, as from CacheDelete, the master data cache and the asset bundles are left alone and
// the messages speak of the cache. With true, both are deleted too and the messages speak of the
// downloaded data.
Task<> TitleManager::Delete(bool withAssets) {
  // The local lives until the coroutine returns, through the waits and the deletion, and on the
  // failure path as well.
  const Overlay overlay = co_await Overlay::Show(LoadingParam::Transparent(0.5f));
  co_await Seconds(0.3);
  try {
    co_await DeleteStoredData(withAssets);
  } catch (const std::runtime_error& error) {
    Log::Warning(error.what());
    withAssets ? ShowResult("DLデータ削除", "DLデータを削除できませんでした")
               : ShowResult("キャッシュデータ削除", "キャッシュデータを削除できませんでした");
    // Leaves before the wait and the success message, so the player sees just one result.
    co_return;
  }
  co_await Seconds(2);
  withAssets ? ShowAssetDeleteResultModal() : ShowCacheDeleteResultModal();
}

}  // namespace Tessmoor::Rix
