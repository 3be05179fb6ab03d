#include "app/BaseController.h"

#include "app/TouchManager.h"
#include "app/TransitionSceneManager.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix {

void BaseController::OnCreate() {
  if (SoundManager* sound = SoundManager::Instance()) {
    sound->StopSeAll(true);
    sound->StopVoiceAll(true);
  }
  if (TouchManager* touch = TouchManager::Instance()) touch->ResetBackKeyIntervalAwakeScene();
  try {
    Prepare();
  } catch (...) {
    m_PrepareError = std::current_exception();
  }
}

Task<> BaseController::OnStart() {
  if (m_PrepareError) std::rethrow_exception(m_PrepareError);
  try {
    co_await Setup();
  } catch (const NoAnswer&) {
    LeaveWithoutAnswer();
  }
  m_IsReady = true;
}

void BaseController::LeaveWithoutAnswer() {
  // The player has chosen a way in the dialog, and the top of the stack may be the next screen already.
  if (LoadingManager::Instance()->GetErrorModal()->IsLeaving()) return;
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  scenes.Start(Leave(scenes.Top()));
}

Task<> BaseController::Leave(std::shared_ptr<TransitionScene> screen) {
  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  const CommonErrorModal& dialog = *LoadingManager::Instance()->GetErrorModal();
  co_await While([&] { return dialog.IsShow() || scenes.IsMoving(); });
  if (dialog.IsLeaving() || scenes.Top() != screen) co_return;  // the player has chosen a way in the dialog
  TouchManager::Instance()->SetTouchEnable(true);
  if (scenes.SceneCount() > 1 || (scenes.HasBeenHome() && scenes.NowScene() != SCENE::Home)) {
    co_await scenes.PopTransition();
  } else {
    ShowFailure();
  }
}

Task<> BaseController::Setup() { co_await LoadingManager::Instance()->HideAsync(); }

void BaseController::OnTaskError(std::exception_ptr) {
  if (m_IsReady) {
    TaskFailed();
  } else {
    ShowFailure();
  }
}

void BaseController::TaskFailed() {
  // Nobody else would take the overlay away.
  if (LoadingManager* overlay = LoadingManager::Instance(); overlay && overlay->IsShow()) ShowFailure();
}

void BaseController::ShowFailure() {
  // A move that failed half-way may have left both of them off.
  if (TouchManager* touch = TouchManager::Instance()) touch->SetTouchEnable(true);
  if (HttpManager* http = HttpManager::Instance()) http->DisableSend(false);
  if (LoadingManager::Instance()) CommonErrorModal::ShowUnexpectedError();
}

}  // namespace Tessmoor::Rix
