/*
 * Runs a list of steps in order as one coroutine and drives each step by hand, so that a skip can
 * cut its waits short. Steps hand their tweens and animators to the Play functions, which gather
 * them in two lists; a skip brings the gathered ones to their end. `m_IsSkip` joins the parts: the
 * wait loop and the Play functions read it, and a marked step clears it.
 */
#include "app/UIAnimePlayer.h"

#include <typeinfo>

#include "app/TransitionSceneManager.h"
#include "assets/ParticleManager.h"
#include "media/SoundManager.h"
#include "ui/AnimatorExtensions.h"

namespace Tessmoor::Rix {

namespace {
const char* NameOf(WaitKind kind) {
  switch (kind) {
    case WaitKind::Seconds:
      return "Seconds";
    case WaitKind::RealSeconds:
      return "RealSeconds";
    case WaitKind::EndOfFrame:
      return "EndOfFrame";
    case WaitKind::Handle:
      return "TaskHandle";
    default:
      return "";
  }
}
}  // namespace

// The end is fixed when the wait is made, not when it is awaited: made at 10.0 with 0.5, it holds
// through 10.5.
UIAnimePlayer::WaitForSeconds::WaitForSeconds(float time) : m_End(World::Get().GetClock().time + time) {}
bool UIAnimePlayer::WaitForSeconds::keepWaiting() { return World::Get().GetClock().time <= m_End; }
void UIAnimePlayer::WaitForSeconds::Finish() { m_End = World::Get().GetClock().time; }

void UIAnimePlayer::Init() {
  m_TweenerList.clear();
  m_AnimatorList.clear();
}

Task<> UIAnimePlayer::Play(FinishFunc finishFunc, std::vector<UIAnimeModule> steps) {
  // Without steps the finish function isn't called and `isFinish` keeps its earlier value.
  if (steps.empty()) co_return;
  m_IsSkip = m_IsFinish = false;
  for (UIAnimeModule& step : steps) {
    if (step.playFunc) co_await PlayStep(std::move(step.playFunc));
    if (!m_IsSkip) continue;
    FinishAll();
    // With steps A, B (marked `isSkipStop`) and C, a skip during A also rushes B; it is cleared
    // after B, so C plays normally.
    if (step.isSkipStop) m_IsSkip = false;
  }
  // Set before the callback, which therefore sees `isFinish` true and whose own sounds come after
  // the stop.
  m_IsFinish = true;
  SoundManager::Instance()->StopSeAll(false);
  if (finishFunc) finishFunc();
}

/// Steps the task, with all that it awaits, by hand: so every wait comes by here.
Task<> UIAnimePlayer::PlayStep(Task<> step) {
  TaskStepper stepper(std::move(step));
  while (stepper.Advance()) {
    if (stepper.Kind() == WaitKind::Frame) {
      co_await NextFrame();
    } else if (stepper.Kind() != WaitKind::Polled) {
      throw std::logic_error(std::string("routine(=Task).Curent(=") + NameOf(stepper.Kind()) +
                             ") isn't UIAnimePlayer.UIAnimeYieldInstruction");  // sic
    } else if (auto* wait = dynamic_cast<UIAnimeYieldInstruction*>(stepper.Waiting())) {
      while (wait->keepWaiting()) {
        if (m_IsSkip) {
          wait->Finish();
          break;
        }
        co_await NextFrame();
      }
    } else {
      const Wait& other = *stepper.Waiting();
      throw std::logic_error(std::string("current is error (type:") + typeid(other).name() + ")");
    }
  }
}

void UIAnimePlayer::FinishAll() {
  // The list is emptied first: a callback run by `Complete` may call `PlayTweener`, which must not
  // touch the list being walked.
  for (const Tween& tween : std::exchange(m_TweenerList, {})) tween.Complete();
  for (const Ref<Animator>& animator : std::exchange(m_AnimatorList, {})) {
    if (animator) AnimatorExtensions::Finish(*animator);
  }
}

void UIAnimePlayer::PlayTweener(Tween tween) {
  if (m_IsSkip) {
    tween.Complete();
  } else {
    m_TweenerList.push_back(std::move(tween));
  }
}

void UIAnimePlayer::PlayAnimator(Node& object) {
  Animator* animator = object.Get<Animator>();
  if (!animator) throw std::logic_error("anime == null (name:" + object.Name() + ")");
  // Switched on even during a skip, so that the final pose can be seen.
  object.SetActive(true);
  if (m_IsSkip) {
    AnimatorExtensions::Finish(*animator);
  } else {
    m_AnimatorList.push_back(animator);
  }
}

void UIAnimePlayer::PlayParticle(Node& object) {
  if (!m_IsSkip) ParticleManager::Instance()->PlayAllParticle(object);
}

void UIAnimePlayer::PlaySe(const std::string& name) {
  // On an object that outlives the dialog.
  if (!m_IsSkip) TransitionSceneManager::Instance()->Start(SoundManager::Instance()->PlaySe(name));
}

}  // namespace Tessmoor::Rix
