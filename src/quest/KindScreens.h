#pragma once
// Steps that the quests' screens have in common.
#include "core/definitions/RixDef.h"
#include "ui/NodeExtensions.h"

namespace Tessmoor::Rix::Quest {

/// Loads it first.
Task<> PlayMusic(std::string name);

using SceneNodeExtensions::DestroyChildren;

}  // namespace Tessmoor::Rix::Quest
