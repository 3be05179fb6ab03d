/*
 * Tells the player of an unexpected error through the loading overlay's dialog, then starts hiding
 * the overlay.
 */
#include "statemachine/StateMachineManager.h"

#include "media/LoadingManager.h"

namespace Tessmoor::Rix::StateMachine::Detail {

void ShowUnexpectedError() {
  constexpr int kBackToTitle = 1;
  LoadingManager& overlay = Existing(LoadingManager::Instance(), "loading overlay for its error dialog");
  CommonErrorModal& dialog = *overlay.GetErrorModal();
  // A dialog already on its way out is neither set up nor shown again.
  if (dialog.IsLeaving()) return;
  dialog.Setup()
      .SetText("予期せぬエラーが発生しました\n一度タイトルに戻ってやり直してください")
      .ViewButton(kBackToTitle, "")
      .Show(nullptr, 1.0f);
  overlay.Start(overlay.HideAsync());
}

}  // namespace Tessmoor::Rix::StateMachine::Detail
