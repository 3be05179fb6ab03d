#pragma once
#include <functional>
#include <vector>

#include "engine/Tween.h"
#include "engine/anim/Animator.h"

namespace Tessmoor::Rix {

/// One step of a `UIAnimePlayer`.
struct UIAnimeModule {
  Task<> playFunc;
  bool isSkipStop = false;  // a skip that is under way ends with this step
};

/// Plays steps one after another and lets a tap skip them: waits end at once, tweens and animators jump to their end,
/// sounds and particles aren't started.
///   Start(m_Player.Play([this] { Close(); }, {{GaugeUp()}, {LevelUp(), true}}));
/// The steps wait only by frames and by this class's own waits, so that the player can end them.
class UIAnimePlayer {
 public:
  using FinishFunc = std::function<void()>;

  class UIAnimeYieldInstruction : public Wait {
   public:
    virtual bool keepWaiting() = 0;
    virtual void Finish() = 0;
    bool IsOver() final { return !keepWaiting(); }
  };
  /// Game time.
  class WaitForSeconds : public UIAnimeYieldInstruction {
   public:
    explicit WaitForSeconds(float time);
    bool keepWaiting() override;
    void Finish() override;

   private:
    double m_End;
  };
  /// Until the condition holds. // sic
  class WaitWhile : public UIAnimeYieldInstruction {
   public:
    explicit WaitWhile(std::function<bool()> condition) : m_Condition(std::move(condition)) {}
    bool keepWaiting() override { return m_Condition && !m_Condition(); }
    void Finish() override { m_Condition = nullptr; }

   private:
    std::function<bool()> m_Condition;
  };

  void Init();
  Task<> Play(FinishFunc finishFunc, std::vector<UIAnimeModule> steps);
  void Skip() { m_IsSkip = true; }
  /// The last step has ended.
  bool isFinish() const { return m_IsFinish; }

  // For the steps.
  void PlayTweener(Tween tween);
  void PlayAnimator(Node& object);
  void PlayParticle(Node& object);
  void PlaySe(const std::string& name);

 private:
  Task<> PlayStep(Task<> step);
  void FinishAll();

  bool m_IsSkip = false;
  bool m_IsFinish = false;
  std::vector<Tween> m_TweenerList;
  std::vector<Ref<Animator>> m_AnimatorList;
};

template <class W>
  requires std::is_base_of_v<UIAnimePlayer::UIAnimeYieldInstruction, W>
Engine::Detail::PolledWait<W> operator co_await(W wait) {
  return {std::move(wait)};
}

}  // namespace Tessmoor::Rix
