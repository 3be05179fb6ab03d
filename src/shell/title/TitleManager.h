#pragma once
#include "app/ModalObject.h"
#include "app/SceneBaseManager.h"

namespace Tessmoor::Rix {

class MaintenanceModal;
class TitleObject;
class TitleSupportModalObject;

/// The title screen, and what its support dialog repairs.
class TitleManager : public SceneBaseManager<TitleManager> {
 public:
  TitleManager();
  void Init() override;
  void Show() override;
  void Hide() override;
  Task<> OnReturn() override;
  void Setup();
  Task<> StartTitleAnimation();

  MaintenanceModal* GetMaintenanceModal() const { return m_MaintenanceModal; }
  void ShowSupportModal();
  /// The terms. Who accepts them goes on into the game, and is never asked again.
  void ShowPolicy();
  static void OpenDownload();
  void ShowCacheDeleteConfModal();
  void ShowAssetDeleteConfModal();
  void ShowCacheDeleteResultModal();
  void ShowAssetDeleteResultModal();
  /// Both keep the accepted terms and the list of intermissions already seen, and leave the player here.
  Task<> CacheDelete() { return Delete(false); }
  Task<> AssetDelete() { return Delete(true); }

 private:
  void Confirm(const char* title, const char* message, Task<> (TitleManager::*action)());
  void ShowResult(const char* title, const char* message);
  Task<> Delete(bool withAssets);

  Child<TitleObject> m_TitleObject{this, "MainCamera/MainCanvas/TitleObject"};
  Child<MaintenanceModal> m_MaintenanceModal{this, "MainCamera/MainCanvas/MaintenanceModal"};
  Child<TitleSupportModalObject> m_TitleSupportModal{this, "MainCamera/MainCanvas/TitleSupportModalObject"};
  Child<Image> m_MaskImage{this, "MainCamera/MainCanvas/Mask"};
  Ref<UI::ModalObject> m_TextModalObject;
};

}  // namespace Tessmoor::Rix
