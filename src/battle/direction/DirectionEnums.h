#pragma once
// Numbers that direction files write and that others than their player need too.

namespace Tessmoor::Rix::Battle::Direction {

/// Which way a special background slides.
enum class OrientationType : int32_t { None, Left, Right, Up, Down, LeftUp, LeftDown, RightUp, RightDown };

namespace BattleDirectionSetting {
enum class EffectLayer : int32_t { CharaBack, CharaFront, Foreground };
}

}  // namespace Tessmoor::Rix::Battle::Direction
