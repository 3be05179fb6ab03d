#pragma once
// What every file of the game sees: the standard headers, the engine's core and widgets, and base. Precompiled, so
// nothing belongs here that changes often.
#include "engine/Std.h"
// After Std.h:
#include <charconv>
#include <chrono>
#include <deque>
#include <numeric>
#include <ranges>
#include <set>

#include "engine/Component.h"
#include "engine/Event.h"
#include "engine/Log.h"
#include "engine/Resources.h"
#include "engine/Tween.h"
#include "engine/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UiTweens.h"

namespace Tessmoor::Rix {
using namespace Engine;
}

// After the namespace:
#include "base/Codec.h"
#include "base/NamedEnum.h"
#include "base/OrderedMap.h"
#include "base/SingletonComponent.h"
#include "base/Text.h"
