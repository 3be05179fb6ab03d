#pragma once
#include "battle/model/BattleTypes.h"

/// The shapes that skills reach on the field.
namespace Tessmoor::Rix::Battle::SkillFunc {

/// Appends the cells up to `range` steps around the box, then the box itself if asked for. Their order decides which of
/// equally good cells a computer-controlled unit takes.
void GetPosInRange(bool isIncludeCenter, Cells& posList, Vec2 lbPos, Vec2 objSize, int32_t range);
/// Where a skill can be aimed.
Cells GetAttackRangePos(Vec2 unitPos, Vec2 unitObjSize, TargetKind targetKind, int32_t attackRange);

}  // namespace Tessmoor::Rix::Battle::SkillFunc
