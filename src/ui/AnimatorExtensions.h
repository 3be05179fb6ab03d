#pragma once
#include "engine/anim/Animator.h"

namespace Tessmoor::Rix {

namespace AnimatorExtensions {
/// Its present state is over.
bool IsFinish(const Animator& animator);
/// Shows the last frame of its present state and stops the particles below it.
void Finish(Animator& animator);
}  // namespace AnimatorExtensions

/// `co_await WaitForAnimation(animator, 0);` goes on when the state seen now is over or has been left.
class WaitForAnimation : public Wait {
 public:
  WaitForAnimation(Animator& animator, int layerNo) { Init(animator, layerNo, animator.StateHash(layerNo)); }
  void Init(Animator& animator, int layerNo, int hash) {
    m_animator = &animator;
    m_layerNo = layerNo;
    m_lastStateHash = hash;
  }
  bool IsOver() override {
    return !m_animator || m_animator->StateHash(m_layerNo) != m_lastStateHash ||
           m_animator->NormalizedTime(m_layerNo) >= 1;
  }

 private:
  Ref<Animator> m_animator;
  int m_lastStateHash = 0;
  int m_layerNo = 0;
};
inline Engine::Detail::PolledWait<WaitForAnimation> operator co_await(WaitForAnimation wait) { return wait; }

}  // namespace Tessmoor::Rix
