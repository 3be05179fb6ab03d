#pragma once
#include "core/definitions/SceneNames.h"

namespace Tessmoor::Rix {

/// Whether a name from outside is that of a screen. A few members of `SCENE` have none.
inline bool HasScreen(const std::string& sceneName) {
  return ParseEnum<SCENE>(sceneName).value_or(SCENE::None) != SCENE::None && World::Get().hasScene(sceneName);
}

}  // namespace Tessmoor::Rix
