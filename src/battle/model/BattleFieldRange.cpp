// The cells that a skill can be aimed at, and those that it covers.
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/skills/SkillFunc.h"

namespace Tessmoor::Rix::Battle {

Cells BattleFieldManager::GetActiveSkillAttackRange(Vec2 unitPos, Vec2 unitObjSize, SkillBase& skillClass) const {
  // A skill that names its own cells decides alone. This comes before the check below, so such a
  // skill needs no active data.
  if (std::optional<Cells> cells = skillClass.GetTargetSelectRangePos()) return std::move(*cells);
  const Data::ActiveSkill* skill = skillClass.skillData.Active();
  if (!skill) throw std::invalid_argument("only a command skill has an attack range");
  return SkillFunc::GetAttackRangePos(unitPos, unitObjSize, skill->TargetKind(), skill->attackRange);
}

Cells BattleFieldManager::GetActiveSkillImapctRange(Vec2 pos, const BattleUnit& activeUnit,
                                                    const Units& selectableUnits, TargetKind targetKind,
                                                    int32_t impactRange) const {
  // Holds for all kinds, even those that don't depend on the aimed cell, such as Self or the whole
  // field.
  if (IsPosFieldOut(pos)) return {};
  Cells cells;
  auto addRow = [&](float y) {
    for (int x = 0; x < m_MapSize.x; ++x) cells.push_back({float(x), y});
  };
  switch (targetKind) {
    case TargetKind::Self:
      cells = {GetUnitPos(activeUnit)};
      break;
    case TargetKind::EnemySingle:
    case TargetKind::AllyMemberSingle:
    case TargetKind::AllySingle:
      // An empty target is only reported; the cell is still returned.
      if (!GetAliveUnitByPos(pos)) {
        BattleException::Throw("BattleFieldManager.Instance.GetUnitByPos (pos=({0}, {1}))) == null", pos.x, pos.y);
      }
      cells = {pos};
      break;
    case TargetKind::Map:
      // Returns at once to get past the filter at the end, so a unit standing on the cell doesn't
      // remove it.
      return {pos};
    case TargetKind::EnemyArea:
    case TargetKind::AllyArea:
    case TargetKind::AllyMemberArea:
    case TargetKind::EnemyAreaFree:
    case TargetKind::AllyAreaFree:
    case TargetKind::AllyMemberAreaFree:
      // Spreads from the aimed cell, not from the place of the active unit.
      SkillFunc::GetPosInRange(true, cells, pos, {1, 1}, impactRange);
      break;
    case TargetKind::EnemyAll:
    case TargetKind::AllyAll:
    case TargetKind::AllyMemberAll:
      for (int x = 0; x < m_MapSize.x; ++x) {
        for (int y = 0; y < m_MapSize.y; ++y) cells.push_back({float(x), float(y)});
      }
      break;
    case TargetKind::EnemyHorizon:
      // The row is that of the active unit, whatever cell is aimed at. For a larger unit it is the
      // lowest of its rows.
      addRow(GetUnitPos(activeUnit).y);
      break;
    case TargetKind::EnemyHorizonOdd:
    case TargetKind::EnemyHorizonEven:
      // Rows count from 1, so odd ones start at y = 0. On a map 5 high they are y = 0, 2, 4, and
      // the even ones 1, 3.
      for (int y = targetKind == TargetKind::EnemyHorizonOdd ? 0 : 1; y < m_MapSize.y; y += 2) addRow(float(y));
      break;
    default:
      break;
  }
  // Cells without a living unit stay. A cell with one stays only if that unit can be selected, so
  // an attack on a whole row leaves out the cells of units that it can't select.
  std::erase_if(cells, [&](Vec2 cell) {
    const BattleUnit* unit = GetAliveUnitByPos(cell);
    return unit && std::ranges::none_of(selectableUnits, [unit](const BattleUnit* it) { return it->IsSame(*unit); });
  });
  return cells;
}

}  // namespace Tessmoor::Rix::Battle
