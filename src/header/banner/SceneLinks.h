#pragma once
#include "core/definitions/SceneNames.h"

namespace Tessmoor::Rix::SceneLinks {

/// Whether a banner or a page of the server may lead there: the screen opens with nothing handed to it, and the player
/// has reached it.
bool IsAllowed(SCENE scene);
/// Opens it in place of all screens, if it is allowed. Before the login no link leads anywhere.
void Follow(SCENE scene);

}  // namespace Tessmoor::Rix::SceneLinks
