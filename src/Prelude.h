#pragma once
// What every file of the game sees: the standard headers and the engine's core. Precompiled.
#include "engine/Std.h"
// After Std.h:
#include "engine/Component.h"
#include "engine/Event.h"
#include "engine/Log.h"
#include "engine/World.h"

namespace Tessmoor::Rix {
using namespace Engine;
}
