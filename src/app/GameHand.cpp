/*
 * Teaches the general hand this game: two words that open a scene, and what has to be over before
 * the next step. Each word changes the scene stack inside Act and then settles. Blocker and Busy
 * name the first thing in the way, where an empty text means none, and AfterFrame keeps the frame
 * count that Busy reads for dialogs.
 */
#include "app/GameHand.h"

#include "app/BalloonManager.h"
#include "app/ModalManager.h"
#include "app/SceneMoves.h"
#include "app/SubtutorialManager.h"
#include "app/TouchManager.h"
#include "app/TransitionSceneManager.h"
#include "engine/drive/Driver.h"
#include "media/LoadingManager.h"
#include "net/HttpManager.h"

namespace Tessmoor::Rix {

GameHand::GameHand() {
  using V = const Driver::Values&;
  Words().Add("open SCENE", "in place of all open screens", [this](V v) { Open(v[0]); });
  Words().Add("push SCENE", "over the present screen", [this](V v) { Push(v[0]); });
}

void GameHand::Open(const std::string& scene) {
  Act("open " + scene, [&] {
    ReplaceScene(scene);
    Settle();
  });
}

void GameHand::Push(const std::string& scene) {
  Act("push " + scene, [&] {
    PushScene(scene);
    Settle();
  });
}

std::string GameHand::Top() {
  const TransitionScene::Ptr top = TransitionSceneManager::Instance()->Top();
  return top ? top->m_SceneName : "";
}

bool GameHand::IsAt(const std::string& scene) const { return Top() == scene && Hand::IsAt(scene); }

bool GameHand::HasError() { return LoadingManager::Instance()->GetErrorModal()->IsShow(); }

void GameHand::AnswerError(const std::string& caption) {
  WaitFor("the error dialog", [] { return HasError(); });
  TapText(caption, "ErrorModalCanvas");
}

std::string GameHand::Blocker() const {
  if (HasError()) return "";  // it lies above all, and what is below waits for its answer
  const LoadingManager& overlay = *LoadingManager::Instance();
  if (overlay.IsShow() || overlay.IsLoadingAnimation()) return "the loading overlay";
  if (!TouchManager::Instance()->IsTouchEnable()) return "the touch block";
  return TransitionSceneManager::Instance()->IsMoving() ? "a scene move" : "";
}

std::string GameHand::Busy() const {
  if (std::string blocker = Blocker(); !blocker.empty()) return blocker;
  // An open request is left out while the error dialog is up, so the dialog can be answered with
  // the request still open.
  if (!HasError() && HttpManager::Instance()->IsConnection()) return "a request";
  // For so long a new dialog doesn't let itself be closed.
  constexpr double kRest = UI::ModalObject::kOverlayTime + UI::WindowObject::kShowDuration;
  return m_SinceWindows < kRest * 60 ? "a dialog that opens or closes" : "";
}

void GameHand::AfterFrame() {
  // Packs counts and flags into one number to compare with the last frame's: two dialogs and the
  // error flag give 2 * 256 + 1 = 513. One more balloon adds 4, and the frame count starts again
  // at 0.
  const int windows = ModalManager::Instance()->StackModalCount() << 8 |
                      BalloonManager::Instance()->StackBalloonCount() << 2 |
                      SubtutorialManager::Instance()->IsDisp() << 1 | HasError();
  m_SinceWindows = std::exchange(m_Windows, windows) == windows ? m_SinceWindows + 1 : 0;
}

void GameHand::Back() {
  Settle();
  // The interval has to run from a settled scene, so this wait comes after Settle.
  Wait(TouchManager::kBackKeyIntervalAwakeSceneTime);
  Hand::Back();
}

}  // namespace Tessmoor::Rix
