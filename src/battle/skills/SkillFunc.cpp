/*
 * Answers whether a unit can use one of its active skills, and builds the lists of cells that
 * skills can be aimed at. GetAttackRangePos picks a shape by target kind and leaves the geometry
 * to GetPosInRange, which appends to the caller's list. Nothing is kept between calls, but the
 * order of the cells matters to callers.
 */
#include "battle/skills/SkillFunc.h"

#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnit.h"

bool Tessmoor::Rix::RixDef::SkillFunc::IsEnableAcitveCommand(Rix::Battle::BattleUnit& unit, Skill::Kind kind) {
  using Rix::Battle::SkillParam::Owner;
  Rix::Battle::SkillBase* skill = unit.GetSkillClass(Owner::Main, kind);
  // The null test must stay first, because the last test calls the skill itself.
  return skill && unit.IsSetSkill(Owner::Main, kind) && unit.IsEnableActiveCommand(kind) && skill->IsEnableActive(unit);
}

namespace Tessmoor::Rix::Battle::SkillFunc {

// Goes around the box clockwise from the left side, nearest cells first on each side, then fills
// the corners. A single cell with range 2 gets 8 straight and 4 diagonal cells, less those off the
// field.
void GetPosInRange(bool isIncludeCenter, Cells& posList, Vec2 lbPos, Vec2 objSize, int32_t range) {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  auto add = [&](float x, float y) {
    if (!field.IsPosFieldOut({x, y})) posList.push_back({x, y});
  };
  const float w = objSize.x, h = objSize.y;
  // The far edges are inclusive: a box 2 wide at x 3 ends at 4.
  const float left = lbPos.x, bottom = lbPos.y, right = left + w - 1, top = bottom + h - 1;
  for (int k = 1; k <= range; ++k) {
    for (int t = 0; t < h; ++t) add(left - k, bottom + t);
  }
  for (int k = 1; k <= range; ++k) {
    for (int t = 0; t < w; ++t) add(left + t, top + k);
  }
  for (int k = 1; k <= range; ++k) {
    for (int t = 0; t < h; ++t) add(right + k, top - t);
  }
  for (int k = 1; k <= range; ++k) {
    for (int t = 0; t < w; ++t) add(right - t, bottom - k);
  }
  struct Corner {
    float x, y;
    int dx, dy;
  };
  for (auto [x, y, dx, dy] :
       {Corner{left, bottom, -1, -1}, {left, top, -1, 1}, {right, top, 1, 1}, {right, bottom, 1, -1}}) {
    for (int a = 1; a < range; ++a) {
      // Steps in both directions together stay within the range, so range 1 has no diagonal cells
      // and range 3 has three in each corner.
      for (int b = 1; b <= range - a; ++b) add(x + dx * a, y + dy * b);
    }
  }
  if (!isIncludeCenter) return;
  for (int x = 0; x < w; ++x) {
    // These cells aren't checked against the field.
    for (int y = 0; y < h; ++y) posList.push_back({left + x, bottom + y});
  }
}

Cells GetAttackRangePos(Vec2 unitPos, Vec2 unitObjSize, TargetKind targetKind, int32_t attackRange) {
  Cells cells;
  switch (targetKind) {
    case TargetKind::Self:
      // One cell, even for a unit that covers several; the range is ignored.
      cells = {unitPos};
      break;
    case TargetKind::EnemySingle:
    case TargetKind::AllyMemberSingle:
      GetPosInRange(false, cells, unitPos, unitObjSize, attackRange);
      break;
    case TargetKind::AllySingle:
    case TargetKind::EnemyAreaFree:
    case TargetKind::AllyAreaFree:
    case TargetKind::AllyMemberAreaFree:
      GetPosInRange(true, cells, unitPos, unitObjSize, attackRange);
      break;
    case TargetKind::EnemyArea:
    case TargetKind::AllyArea:
    case TargetKind::AllyMemberArea:
      // Area kinds yield no cells to aim at, so a range above 0 contradicts the kind.
      if (attackRange > 0) BattleException::Throw("0 < attackRange(={0})", attackRange);
      break;
    default:
      break;
  }
  return cells;
}

}  // namespace Tessmoor::Rix::Battle::SkillFunc
