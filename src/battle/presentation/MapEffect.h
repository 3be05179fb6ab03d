#pragma once
#include "core/definitions/RixDefBattle.h"

namespace Tessmoor::Rix::Battle {

/// What cells show of their state. Nothing yet.
class MapEffect {
 public:
  static void CreateMapEffect(Vec2 mapchipPos, RixDef::Battle::MapEffectId effectId) {}
  static void HideStateMapEffect() {}
};

}  // namespace Tessmoor::Rix::Battle
