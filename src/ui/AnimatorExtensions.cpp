/*
 * Tells whether an animator's state has played through, and forces that end by replaying the state
 * from normalized time 1.
 */
#include "ui/AnimatorExtensions.h"

#include "assets/ParticleManager.h"

namespace Tessmoor::Rix {

bool AnimatorExtensions::IsFinish(const Animator& animator) { return animator.NormalizedTime() >= 1; }

void AnimatorExtensions::Finish(Animator& animator) {
  animator.Play(animator.State(), 0, 1);
  ParticleManager::Instance()->StopAllParticle({&animator.GetNode()});
}

}  // namespace Tessmoor::Rix
