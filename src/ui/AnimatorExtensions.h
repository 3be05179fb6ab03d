#pragma once

namespace Engine {
class Animator;
}

namespace Tessmoor::Rix::AnimatorExtensions {

/// Its present state is over.
bool IsFinish(const Animator& animator);
/// Shows the last frame of its present state and stops the particles below it.
void Finish(Animator& animator);

}  // namespace Tessmoor::Rix::AnimatorExtensions
