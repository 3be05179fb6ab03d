/*
 * Decides whether a skill's button can be pushed and which cells a unit of a given size would
 * cover.
 */
#include "battle/input/CommandSkill.h"

#include "battle/model/BattleFieldManager.h"
#include "battle/skills/SkillFunc.h"

namespace Tessmoor::Rix {

using Battle::SkillParam::Owner;

namespace Battle {

bool IsEnableCommandButton(BattleUnit& unit, RixDef::Skill::Kind kind) {
  if (!RixDef::SkillFunc::IsEnableAcitveCommand(unit, kind)) return false;
  // A skill that isn't for units needs no search for a target.
  if (!RixDef::SkillFunc::IsTargetForUnit(unit.GetSkillData(Owner::Main, kind)->TargetKind())) return true;
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  return !field.GetSelectableUnitPos(unit, field.GetUnitPos(unit), kind).empty();
}

Cells GetCoveredCells(const Cells& cells, Vec2 objSize) {
  Cells covered;
  for (Vec2 cell : cells) {
    for (int x = 0; x < objSize.x; ++x) {
      for (int y = 0; y < objSize.y; ++y) {
        // Cell (2, 3) with size 2 by 1 gives (2, 3) and (3, 3).
        const Vec2 part = cell + Vec2{float(x), float(y)};
        if (!std::ranges::count(covered, part)) covered.push_back(part);
      }
    }
  }
  return covered;
}

}  // namespace Battle
}  // namespace Tessmoor::Rix
