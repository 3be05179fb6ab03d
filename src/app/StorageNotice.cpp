#include "app/StorageNotice.h"

#include "app/TransitionSceneManager.h"
#include "core/definitions/RixDef.h"
#include "media/LoadingManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::StorageNotice {

/// The player sees a screen that waits for nothing. A set-up takes an open error dialog for its own failure.
static bool IsCalm() {
  LoadingManager& overlay = *LoadingManager::Instance();
  const TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  const CommonErrorModal& dialog = *overlay.GetErrorModal();
  return !overlay.IsShow() && !dialog.IsShow() && !dialog.IsLeaving() && !scenes.IsMoving() &&
         scenes.NowScene() != TransitionSceneManager::SCENE::Download;
}

Task<> Watch() {
  const auto isDue = [] { return SaveDataManager::Instance()->HasLost() && IsCalm(); };
  do {
    co_await Until(isDue);
    co_await Seconds(0.5);
  } while (!isDue());
  LoadingManager::Instance()
      ->GetErrorModal()
      ->Setup()
      .SetText(kText)
      .ViewButton(RixDef::ErrorModal::kButtonPatternClose, "")
      .Show(nullptr, 0.6f);
}

}  // namespace Tessmoor::Rix::StorageNotice
