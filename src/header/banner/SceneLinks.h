#pragma once
#include "core/definitions/SceneNames.h"

namespace Tessmoor::Rix::SceneLinks {

/// Where a banner or a page of the server that names this scene leads the player: to a screen that opens with nothing
/// handed to it and that the player has reached, or None.
SCENE Target(SCENE scene);
/// Opens it in place of all screens. Before the login no link leads anywhere.
void Follow(SCENE scene);

}  // namespace Tessmoor::Rix::SceneLinks
