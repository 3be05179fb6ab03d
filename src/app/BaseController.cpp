#include "app/BaseController.h"

#include "app/TouchManager.h"
#include "media/LoadingManager.h"
#include "media/SoundManager.h"
#include "net/HttpManager.h"
#include "statemachine/StateMachineManager.h"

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
  co_await Setup();
  m_IsReady = true;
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
  if (LoadingManager::Instance()) StateMachine::Detail::ShowUnexpectedError();
}

}  // namespace Tessmoor::Rix
