#pragma once
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

/// Whether its button can be pushed: a skill for units needs one that it can select from where the unit stands.
bool IsEnableCommandButton(BattleUnit& unit, RixDef::Skill::Kind kind);
/// All cells that a unit of the size covers when it stands on any of the cells. Each once.
Cells GetCoveredCells(const Cells& cells, Vec2 objSize);

}  // namespace Tessmoor::Rix::Battle
