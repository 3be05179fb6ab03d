#pragma once

namespace Engine {

/// Makes animators, particles, figures, cameras in space and image effects known to scene files.
void RegisterAnimationTypes();

}  // namespace Engine
