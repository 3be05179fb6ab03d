/*
 * Follows the first touch and the back key from frame to frame. StepDrag records where and when a
 * touch began and how far it has moved; IsClicked and IsSlide weigh its age against kClickTime,
 * and StepEffect draws particles under the finger. StepBackKey waits out an interval and then
 * passes a press to OnBackKey, which tries the help, balloons, dialogs, header, films and scene in
 * that order.
 */
#include "app/TouchManager.h"

#include "app/BalloonManager.h"
#include "app/ModalManager.h"
#include "app/SubtutorialManager.h"
#include "app/TransitionSceneManager.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Input.h"
#include "gacha/PlayGachaUtility.h"
#include "header/CommonHeaderManager.h"
#include "media/LoadingManager.h"
#include "media/MovieUtility.h"
#include "net/HttpManager.h"
#include "story/PlayStoryUtility.h"
#include "ui/UIExclusion.h"

namespace Tessmoor::Rix {

TouchManager::TouchManager() = default;

void TouchManager::OnCreate() {
  if (!BecomeInstance()) return;
  Input::SetMultiTouch(false);
  SetTouchEnable(true);
}

void TouchManager::SetTouchEnable(bool enable) {
  if (m_TouchBlockImage) m_TouchBlockImage->SetActive(!enable);
}

bool TouchManager::IsTouchEnable() const { return !m_TouchBlockImage || !m_TouchBlockImage->GetNode().IsActiveSelf(); }

TouchManager::EffectTouchPhase TouchManager::Phase() {
  const std::vector<Touch>& touches = Input::Touches();
  // The cast relies on the engine numbering its touch phases in the order of EffectTouchPhase.
  return touches.empty() ? EffectTouchPhase::None : static_cast<EffectTouchPhase>(touches.front().phase);
}

// At double speed, 0.3 s of game time is 0.15 s for the player and still a tap. The divisor is at
// least 1, so a stopped clock can't cause a division by zero.
float TouchManager::SinceBegan() const {
  const Clock& clock = World::Get().GetClock();
  // In a battle that runs faster a finger isn't faster.
  return static_cast<float>(clock.time - m_OnBeganTime) / std::max(clock.scale, 1.0f);
}

bool TouchManager::IsClicked() const { return Phase() == EffectTouchPhase::Ended && SinceBegan() < kClickTime; }

// No movement is asked for: a finger that rests long enough counts as well.
bool TouchManager::IsSlide() const { return m_IsEnableDrag && m_IsDrag && SinceBegan() >= kClickTime; }

Vec3 TouchManager::GetTouchPosition() const {
  const std::vector<Touch>& touches = Input::Touches();
  return touches.empty() ? Vec3() : Vec3(touches.front().position);
}

Vec3 TouchManager::GetTouchPositionScreenToWorldPoint() const {
  return effectCamera->PixelsToWorld(GetTouchPosition().XY());
}

void TouchManager::OnFrame() {
  if (effect) StepEffect();
  StepDrag();
  StepBackKey();
}

void TouchManager::StepEffect() {
  const Clock& clock = World::Get().GetClock();
  // It goes on while game time stands still.
  if (clock.scale <= 0.01f) effect->Advance(clock.realDelta);
  const EffectTouchPhase phase = Phase();
  // Ended, Canceled and None have higher values than Stationary, so only a finger that is down
  // leaves particles. This depends on the order of the enum.
  if (phase > EffectTouchPhase::Stationary) return;
  Vec3 place = GetTouchPositionScreenToWorldPoint();
  place.z = DEFAULT_POS_Z;
  effect->GetNode().SetWorldPosition(place);
  effect->Emit(1);
  if (phase == EffectTouchPhase::Began) m_Ring->Emit(1);
}

void TouchManager::StepDrag() {
  const Vec3 pointer(Input::PointerPosition());
  switch (Phase()) {
    case EffectTouchPhase::Began:
      m_IsDrag = true;
      m_TouchStartPos = m_PreTouchPos = pointer;
      m_OnBeganTime = World::Get().GetClock().time;
      // Kept from the start of the touch, because IsClickedBtn can only be true once the finger
      // has lifted.
      m_IsClickedBtn = UIExclusion::IsExclusion();
      break;
    case EffectTouchPhase::Moved:
      // Begun at x 100, at 130 the last time and now at 150: 50 from the start, 20 for this frame.
      m_SlidePos = {pointer - m_TouchStartPos, pointer - m_PreTouchPos};
      m_PreTouchPos = pointer;
      break;
    case EffectTouchPhase::Ended:
    case EffectTouchPhase::Canceled:
      m_IsDrag = false;
      m_SlidePos = {};
      break;
    case EffectTouchPhase::Stationary:
      // The finger hasn't moved in this frame, but its distance from the start still holds.
      m_SlidePos.perFrame = {};
      break;
    case EffectTouchPhase::None:
      break;
  }
}

void TouchManager::StepBackKey() {
  const float delta = World::Get().GetClock().realDelta;
  // A long frame is a load or a pause of the app, not time that the player had.
  if (m_BackKeyInterval > 0 && delta < 1) m_BackKeyInterval -= delta;
  // A press during the interval is dropped, not kept for later.
  if (m_BackKeyInterval > 0 || !Input::IsBackPressed()) return;
  // A press that did nothing doesn't start the interval, so the next one may follow at once.
  if (OnBackKey()) m_BackKeyInterval = kBackKeyIntervalDefaultTime;
}

/// One press does exactly one thing: the first that fits. False for one that did nothing, as when it came too early.
bool TouchManager::OnBackKey() {
  if (HttpManager::Instance()->IsConnection() || LoadingManager::Instance()->IsShow() || m_TouchBlockImage->IsActive())
    return false;
  if (UIExclusion::IsExclusion()) return false;  // a finger holds a button down

  SubtutorialManager& help = *SubtutorialManager::Instance();
  // The same path as the close button, so a kind of help closed by the key is reported as read
  // too.
  if (help.IsShow()) return help.InvokeOnClose(), true;

  BalloonManager& balloons = *BalloonManager::Instance();
  if (balloons.StackBalloonCount() > 0) return balloons.CloseForegroundBalloon(), true;

  ModalManager& dialogs = *ModalManager::Instance();
  if (dialogs.StackModalCount() > 0) {
    // A dialog without an active close button answers through its own back key event. Either
    // result tells StepBackKey whether the press counted.
    return dialogs.IsActiveCloseBtnForegroundModal() ? dialogs.CloseForegroundModal()
                                                     : dialogs.BackKeyCloseEventForegroundModal();
  }

  CommonHeaderManager& header = *CommonHeaderManager::Instance();
  if (header.IsShowQuestLanding()) return header.HideQuestLanding(), true;
  if (header.IsShowHomeMenu()) return header.HideHomeMenu(false), true;

  if (MovieUtility::IsPlayingMovie()) return MovieUtility::SkipConf(), true;
  // The press ends here, so it can't reach the scene or the header behind the gacha.
  if (PlayGachaUtility::IsPlayingGacha()) return false;
  using PlayStory::PlayStoryUtility;
  // A story without an active skip button doesn't stop the press, which goes on to the scene.
  if (PlayStoryUtility::Instance()->IsPlaying() && PlayStoryUtility::IsActiveSkipBtn()) {
    return PlayStoryUtility::SkipConf(), true;
  }

  TransitionSceneManager& scenes = *TransitionSceneManager::Instance();
  // The scene's own handler comes before the header's back button, so a scene can replace what
  // that button does.
  if (scenes.IsDefinedOnNowSceneAndroidBackBtn()) return scenes.OnNowSceneAndroidBackBtn(), true;
  if (header.IsBackButtonActive()) return header.ExecBackButton(), true;
  return dialogs.ShowAppDestoryConfirmModal(), true;
}

}  // namespace Tessmoor::Rix
