#pragma once
#include "battle/model/BattleTypes.h"
#include "core/definitions/RixDefSkill.h"

namespace Tessmoor::Rix::Battle {
class BattleUnit;
}

namespace Tessmoor::Rix::RixDef::SkillFunc {
/// Whether the unit can use its own skill of the kind now, if anybody is in reach.
bool IsEnableAcitveCommand(Rix::Battle::BattleUnit& unit, Skill::Kind kind);  // sic
}  // namespace Tessmoor::Rix::RixDef::SkillFunc

/// The shapes that skills reach on the field.
namespace Tessmoor::Rix::Battle::SkillFunc {

/// Appends the cells up to `range` steps around the box, then the box itself if asked for. Their order decides which of
/// equally good cells a computer-controlled unit takes.
void GetPosInRange(bool isIncludeCenter, Cells& posList, Vec2 lbPos, Vec2 objSize, int32_t range);
/// Where a skill can be aimed.
Cells GetAttackRangePos(Vec2 unitPos, Vec2 unitObjSize, TargetKind targetKind, int32_t attackRange);

}  // namespace Tessmoor::Rix::Battle::SkillFunc
