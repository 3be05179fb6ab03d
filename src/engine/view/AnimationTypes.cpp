/*
 * Enters the components for animation, particles, figures, cameras in space and image effects in
 * `Types`, each under a text name. The abstract `ImageEffect` is left out, as no object of it can
 * be made.
 */
#include "engine/view/AnimationTypes.h"

#include "engine/anim/Animator.h"
#include "engine/anim/Timeline.h"
#include "engine/figure/Figure.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/view/CameraPicture.h"
#include "engine/view/ImageEffect.h"
#include "engine/view/PerspectiveCamera.h"
#include "engine/view/RuleFade.h"

namespace Engine {

void RegisterAnimationTypes() {
  // The strings stand apart from the C++ names: a renamed class can keep its string.
  Types::Add<Animator>("Animator");
  Types::Add<Timeline>("Timeline");
  Types::Add<ParticleSystem>("ParticleSystem");
  Types::Add<Figure>("Figure");
  Types::Add<PerspectiveCamera>("PerspectiveCamera");
  Types::Add<CameraPicture>("CameraPicture");
  Types::Add<MotionBlur>("MotionBlur");
  Types::Add<Greyscale>("Greyscale");
  Types::Add<SepiaTone>("SepiaTone");
  Types::Add<Blur>("Blur");
  Types::Add<RuleFade>("RuleFade");
}

}  // namespace Engine
