// Whom a skill can select, for the player, the computer and the skills themselves.
#include "base/Extensions.h"
#include "battle/events/EventBase.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

using EnumExtensions::HasFlag;
using SkillParam::ServantOption;

namespace {

bool HasRow(const std::vector<int32_t>& rows, Vec2 pos) {
  // Compares exactly, so a unit between two rows, say at y 2.5, belongs to none.
  return std::ranges::any_of(rows, [pos](int32_t y) { return float(y) == pos.y; });
}

/// Alive units of a side, or of both for None.
Units AliveOf(const BattleUnitManager& units, UnitType unitType) {
  return unitType == UnitType::None ? units.GetAliveAllUnits() : units.GetAliveUnits(unitType);
}

}  // namespace

// Gathers candidates by the target kind, then drops those that the skill can't select. unitPos is
// where the acting unit is taken to stand, attackPos where the range is measured from. Without a
// skill the kind is None, and everyone in range counts.
Units BattleUnitManager::getUnitInSkillRangeLocal(BattleUnit& activeUnit, Vec2 unitPos, Vec2 attackPos,
                                                  SkillBase* skillClass, int32_t range) const {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  const TargetKind targetKind = skillClass ? skillClass->skillData->TargetKind() : TargetKind::None;
  const ServantOption option = skillClass ? skillClass->ServantOption : ServantOption::None;
  // Holds for all kinds, even for those that don't look at the range.
  if (field.IsPosFieldOut(unitPos)) return {};

  auto isReached = [&](const BattleUnit& unit) {
    // The acting unit is where it is taken to stand, all others where they are.
    const bool isAllyKind = !RixDef::SkillFunc::IsTargetKindEnemy(targetKind) && targetKind != TargetKind::None;
    // If a unit at (2,3) considers a heal from (4,3), it is itself measured at (4,3), its allies
    // where they really are. For None it is measured at its place on the field.
    Vec2 pos = isAllyKind && unit.IsSame(activeUnit) ? unitPos : field.GetUnitPos(unit);
    // Measured between boxes, not points: one of the acting unit's size at attackPos, the other
    // the target's own. A distance equal to the range still counts.
    return BattleFieldManager::CalcBoxDistanceUnits(attackPos, activeUnit.objSize, pos, unit.objSize) <= range;
  };
  auto only = [](Units units, auto&& keep) {
    std::erase_if(units, [&](const BattleUnit* unit) { return !keep(*unit); });
    return units;
  };
  const UnitType own = activeUnit.unitType, rival = activeUnit.AntiUnitType();
  Units units;
  switch (targetKind) {
    case TargetKind::None:
      units = only(GetFieldAllUnits(), isReached);
      break;
    case TargetKind::Self:
      // Without a check of the range, though the filter at the end still applies.
      units = {&activeUnit};
      break;
    case TargetKind::EnemySingle:
    case TargetKind::EnemyArea:
    case TargetKind::EnemyAreaFree:
      // The dead can't be reached by range; only the kinds for the whole own side look for them.
      if (HasFlag(option, ServantOption::Dead)) return {};
      units = only(GetFieldUnit(rival), isReached);
      break;
    case TargetKind::AllySingle:
    case TargetKind::AllyMemberSingle:
    case TargetKind::AllyArea:
    case TargetKind::AllyAreaFree:
    case TargetKind::AllyMemberArea:
    case TargetKind::AllyMemberAreaFree:
      if (HasFlag(option, ServantOption::Dead)) return {};
      units = only(GetFieldUnit(own), isReached);
      break;
    case TargetKind::EnemyAll:
      units = GetFieldUnit(rival);
      break;
    case TargetKind::AllyAll:
    case TargetKind::AllyMemberAll:
      // Field wins if both flags are set. With neither, the list stays empty.
      if (HasFlag(option, ServantOption::Field)) {
        units = GetFieldUnit(own);
      } else if (HasFlag(option, ServantOption::Dead)) {
        units = GetDeadUnits(own);
      }
      break;
    case TargetKind::EnemyHorizon:
      // The row of the acting unit's assumed place; attackPos and range play no part.
      units = only(GetFieldUnit(rival), [&](const BattleUnit& it) { return field.GetUnitPos(it).y == unitPos.y; });
      break;
    case TargetKind::EnemyHorizonOdd:
      // The field says which rows are odd, so neither the range nor the unit's own row matters.
      units = only(GetFieldUnit(rival),
                   [&](const BattleUnit& it) { return HasRow(field.OddHorizonY(), field.GetUnitPos(it)); });
      break;
    case TargetKind::EnemyHorizonEven:
      units = only(GetFieldUnit(rival),
                   [&](const BattleUnit& it) { return HasRow(field.EvenHorizonY(), field.GetUnitPos(it)); });
      break;
    case TargetKind::Map:
      // Aims at a place, so there are no units to list.
      break;
  }

  // The kinds that mean the other members of the side; the acting unit is taken out of them below.
  const bool isWithoutSelf = targetKind == TargetKind::AllyMemberSingle || targetKind == TargetKind::AllyMemberArea ||
                             targetKind == TargetKind::AllyMemberAll || targetKind == TargetKind::AllyMemberAreaFree;
  // A petrified unit can be selected only by a skill that releases debuffs. Without a skill this
  // is false, so petrified units are left out then too.
  const bool isReleaseDebuff = skillClass && skillClass->IsReleaseDebuff();
  // Hiding helps only against being picked as a single target by a skill that isn't passive. Area
  // skills and those on the whole side still find the unit.
  const bool isHiddenOut = skillClass && !skillClass->IsPassiveSkill() && targetKind == TargetKind::EnemySingle;
  return only(std::move(units), [&](const BattleUnit& unit) {
    if (isWithoutSelf && unit.IsSame(activeUnit)) return false;
    // With this flag, only units that carry at least one debuff are left.
    if (HasFlag(option, ServantOption::Debuff) && unit.HasEventIds(EventKind::Debuff).empty()) return false;
    if (!isReleaseDebuff && unit.ExistsEvent(EventId::DBF_Stone)) return false;
    return !isHiddenOut || !unit.ExistsEvent(EventId::BF_Hidden);
  });
}

Units BattleUnitManager::GetSelectableUnit(BattleUnit& unit, Vec2 attackPos, SkillBase& skillClass,
                                           int32_t range) const {
  // Takes the unit to stand where it is on the field.
  return GetSelectableUnit(unit, BattleFieldManager::Instance()->GetUnitPos(unit), attackPos, skillClass, range);
}

Units BattleUnitManager::GetSelectableUnit(BattleUnit& unit, Vec2 attackPos, SkillBase& skillClass) const {
  const Data::ActiveSkill* skill = skillClass.skillData.Active();
  // A skill without active data selects nobody.
  if (!skill) return {};
  // A free kind is aimed at a cell: the area spreads from attackPos by impactRange. The other
  // kinds are measured from the unit's own place by the skill's range, and attackPos isn't used.
  if (RixDef::SkillFunc::IsTargetKindFree(skill->TargetKind())) {
    return GetSelectableUnit(unit, attackPos, skillClass, skill->impactRange);
  }
  return GetSelectableUnit(unit, BattleFieldManager::Instance()->GetUnitPos(unit), skillClass, skill->SkillRange());
}

Units BattleUnitManager::GetSelectableUnit(BattleUnit& unit, Vec2 unitPos, Vec2 attackPos, SkillBase& skillClass,
                                           int32_t range) const {
  // The overload for a place where the unit doesn't stand yet, such as a cell it might move to.
  // Here too, only active skills select anyone.
  return skillClass.skillData.Active() ? getUnitInSkillRangeLocal(unit, unitPos, attackPos, &skillClass, range)
                                       : Units();
}

Units BattleUnitManager::GetSelectableUnit(BattleUnit& unit, SkillBase& skillClass, int32_t range) const {
  Vec2 attackPos = BattleFieldManager::Instance()->GetUnitPos(unit);
  TargetKind targetKind = skillClass.skillData->TargetKind();
  // A free kind needs a cell to aim at, which this overload doesn't receive; callers have to use
  // one that takes attackPos.
  if (RixDef::SkillFunc::IsTargetKindFree(targetKind)) {
    BattleException::Throw("RixDef.SkillFunc.IsTargetKindFree (targetKind={0})) is true, but not set pos", targetKind);
    attackPos = {};
  }
  return GetSelectableUnit(unit, attackPos, skillClass, range);
}

Units BattleUnitManager::GetSelectableUnit(BattleUnit& unit, Vec2 attackPos, int32_t range) const {
  // No skill means the kind None: units of both sides within range, the unit itself included.
  return getUnitInSkillRangeLocal(unit, BattleFieldManager::Instance()->GetUnitPos(unit), attackPos, nullptr, range);
}

// Doesn't ask for active data, so unlike GetSelectableUnit it also finds units for passive skills.
// Standing place and centre of the range are both the unit's place on the field.
Units BattleUnitManager::GetUnitInSkillRange(BattleUnit& activeUnit, SkillBase& skillClass, int32_t range) const {
  Vec2 pos = BattleFieldManager::Instance()->GetUnitPos(activeUnit);
  TargetKind targetKind = skillClass.skillData->TargetKind();
  if (RixDef::SkillFunc::IsTargetKindFree(targetKind)) {
    BattleException::Throw("RixDef.SkillFunc.InTargetKindFree(targetKind(={0})) is true, but not set pos", targetKind);
    pos = {};
  }
  return getUnitInSkillRangeLocal(activeUnit, pos, pos, &skillClass, range);
}

std::optional<Units> BattleUnitManager::GetTargetableUnitByTapPos(Vec2 tapPos, const BattleUnit& activeUnit,
                                                                  const Units& selectableUnits, TargetKind targetKind,
                                                                  const Cells& imapctRange) const {
  // No value means that the tap chooses nothing; an empty list is a valid choice without units, as
  // for Map below. The comparison relies on the order of the members of TargetKind.
  if (targetKind < TargetKind::Self || targetKind > TargetKind::AllySingle) return std::nullopt;
  if (targetKind == TargetKind::Map) return Units();
  // Kinds that take several units get the whole list, wherever the tap was.
  if (!RixDef::SkillFunc::IsTargetKindSingle(targetKind)) return selectableUnits;
  // A single target has to pass three checks: the cell lies in the range, a unit stands on it, and
  // that unit can be selected.
  if (!std::ranges::count(imapctRange, tapPos)) return std::nullopt;
  BattleUnit* unit = BattleFieldManager::Instance()->GetFieldUnit(tapPos);
  if (!unit || !std::ranges::count(selectableUnits, unit)) return std::nullopt;
  return Units{unit};
}

Units BattleUnitManager::GetUnitsRange(Vec2 pos, float range, UnitType unitType) const {
  // Starts from the living only; None as the side means both.
  Units units = AliveOf(*this, unitType);
  std::erase_if(units, [&](const BattleUnit* unit) {
    return !BattleFieldManager::IsTargetInRange(range, pos, BattleFieldManager::Instance()->GetUnitPos(*unit));
  });
  return units;
}

Units BattleUnitManager::GetUnitsHorizon(const std::vector<int32_t>& yArray, UnitType unitType) const {
  Units units = AliveOf(*this, unitType);
  std::erase_if(units, [&](const BattleUnit* unit) {
    return !HasRow(yArray, BattleFieldManager::Instance()->GetUnitPos(*unit));
  });
  return units;
}

Units BattleUnitManager::GetUnitsDiamondRange(Vec2 pos, int32_t range, UnitType unitType) const {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  Units units;
  // Goes over the cells, not the units, so the result follows the order of the cells. The side has
  // to match exactly: None doesn't stand for both here.
  for (Vec2 cell : field.GetDiamondPos(pos, range)) {
    BattleUnit* unit = field.GetFieldUnit(cell);
    if (unit && unit->unitType == unitType) units.push_back(unit);
  }
  return units;
}

BattleUnit* BattleUnitManager::GetNearestRivalUnit(const BattleUnit& unit) const {
  Units rivals = GetRivalAllAliveUnits(unit);
  // Of several rivals at the same distance the first in the list is taken. Without rivals the
  // result is null, which callers have to check.
  auto nearest = std::ranges::min_element(rivals, {}, [&](const BattleUnit* rival) {
    return BattleFieldManager::Instance()->CalcBoxDistanceUnits(unit, *rival);
  });
  return nearest == rivals.end() ? nullptr : *nearest;
}

}  // namespace Tessmoor::Rix::Battle
