/*
 * Holds the battle's units twice: `m_Owned` keeps them alive, while `unitList` holds plain
 * pointers in the order of adding, which the queries scan from front to back. Most queries only
 * build a condition and hand it to `GetUnits(const Match&)`, so their results are new lists in
 * that same order. The conditions are made of the side and a few states of the unit: alive,
 * sortied, left, left in this turn. Results point into the manager's units and must not be used
 * after `ClearUnitList`. A lookup by tag or id throws when nothing fits, whereas one by condition
 * gives null.
 */
#include "battle/model/BattleUnitManager.h"

#include "base/Extensions.h"
#include "battle/events/Evasion.h"
#include "battle/model/BattleFieldManager.h"

namespace Tessmoor::Rix::Battle {

void BattleUnitManager::AddUnitList(UnitPtr battleUnit) {
  // The plain pointer has to be taken first, because the move in the next line empties
  // `battleUnit`.
  unitList.push_back(battleUnit.get());
  m_Owned.push_back(std::move(battleUnit));
}

void BattleUnitManager::ClearUnitList() {
  // The pointers go before their owners, so `unitList` never refers to destroyed units. The
  // sortie, defeat and revive lists and the unit objects stay as they are.
  unitList.clear();
  subUnitDic.clear();
  m_Owned.clear();
}

// --- queries ---

BattleUnit* BattleUnitManager::GetUnit(const Match& match) const {
  auto found = std::ranges::find_if(unitList, [&](const BattleUnit* unit) { return match(*unit); });
  return found == unitList.end() ? nullptr : *found;
}

BattleUnit* BattleUnitManager::GetUnit(std::string_view uniqueTag) const {
  for (BattleUnit* unit : unitList) {
    if (unit->UniqueTag() == uniqueTag) return unit;
  }
  throw std::out_of_range("no unit of the battle has the tag " + std::string(uniqueTag));
}

BattleUnit* BattleUnitManager::GetUnit(UnitType unitType, std::string_view tUnitId) const {
  for (BattleUnit* unit : unitList) {
    // Should a side hold the same id twice, the first in the list wins.
    if (unit->unitType == unitType && unit->tUnitId == tUnitId) return unit;
  }
  throw std::out_of_range("no unit of this side has the id " + std::string(tUnitId));
}

Units BattleUnitManager::GetUnits(const Match& match) const {
  Units units;
  std::ranges::copy_if(unitList, std::back_inserter(units), [&](const BattleUnit* unit) { return match(*unit); });
  return units;
}

Units BattleUnitManager::GetUnits(UnitType unitType) const {
  return GetUnits([=](const BattleUnit& unit) { return unit.unitType == unitType; });
}
Units BattleUnitManager::GetUnits(const Tags& uniqueTags) const {
  Units units;
  // The result follows the order of the tags, not of the list. A repeated tag gives its unit
  // twice, and one unknown tag makes the whole call throw.
  for (const std::string& tag : uniqueTags) units.push_back(GetUnit(tag));
  return units;
}
Units BattleUnitManager::GetUnits(Vec2 pos) const {
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  // The field manager knows the positions, not the unit. Life isn't checked here, so callers that
  // want only living units must filter the result.
  return GetUnits([&](const BattleUnit& unit) { return field.GetUnitPos(unit) == pos; });
}
Units BattleUnitManager::GetAliveAllUnits() const { return GetUnits(&BattleUnit::IsAlive); }
Units BattleUnitManager::GetAliveUnits(UnitType unitType) const {
  return GetUnits([=](const BattleUnit& unit) { return unit.unitType == unitType && unit.IsAlive(); });
}
bool BattleUnitManager::isFiledUnit(const BattleUnit& unit) { return unit.IsAlive() || unit.IsNowTurnLeave(); }
Units BattleUnitManager::GetFieldAllUnits() const { return GetUnits(isFiledUnit); }
BattleUnit* BattleUnitManager::GetFieldUnit(std::string_view uniqueTag) const {
  // Gives null for an unknown tag as well as for a unit off the field, unlike `GetUnit` with a
  // tag, which throws.
  return GetUnit([=](const BattleUnit& unit) { return isFiledUnit(unit) && unit.UniqueTag() == uniqueTag; });
}
Units BattleUnitManager::GetFieldUnit(UnitType unitType) const {
  return GetUnits([=](const BattleUnit& unit) { return unit.unitType == unitType && isFiledUnit(unit); });
}
Units BattleUnitManager::GetDispAllUnits() const {
  return GetUnits([](const BattleUnit& unit) { return unit.IsDisp; });
}
Units BattleUnitManager::GetAllyAllUnits(const BattleUnit& unit) const { return GetUnits(unit.unitType); }
Units BattleUnitManager::GetAllyAllAliveUnits(const BattleUnit& unit) const { return GetAliveUnits(unit.unitType); }
Units BattleUnitManager::GetAllyMemberUnits(const BattleUnit& unit) const {
  return GetUnits([&](const BattleUnit& it) { return it.unitType == unit.unitType && !it.IsSame(unit); });
}
Units BattleUnitManager::GetAllyMemberAliveUnits(const BattleUnit& unit) const {
  return GetUnits(
      [&](const BattleUnit& it) { return it.unitType == unit.unitType && it.IsAlive() && !it.IsSame(unit); });
}
Units BattleUnitManager::GetRivalAllUnits(const BattleUnit& unit) const { return GetUnits(unit.AntiUnitType()); }
Units BattleUnitManager::GetRivalAllAliveUnits(const BattleUnit& unit) const {
  return GetAliveUnits(unit.AntiUnitType());
}
Units BattleUnitManager::GetDeadUnitAll() const {
  // `IsSortie` keeps out units that aren't alive merely because they haven't entered the field
  // yet.
  return GetUnits([](const BattleUnit& unit) { return !unit.IsAlive() && unit.IsSortie(); });
}
Units BattleUnitManager::GetDeadUnits(UnitType unitType) const {
  return GetUnits(
      [=](const BattleUnit& unit) { return unit.unitType == unitType && !unit.IsAlive() && unit.IsSortie(); });
}
Units BattleUnitManager::GetNowDeadUnits() const {
  return GetUnits([](const BattleUnit& unit) { return unit.IsLeft() && unit.IsNowTurnLeave(); });
}
Units BattleUnitManager::GetNowDeadUnits(UnitType unitType) const {
  return GetUnits(
      [=](const BattleUnit& unit) { return unit.unitType == unitType && unit.IsLeft() && unit.IsNowTurnLeave(); });
}
Units BattleUnitManager::GetNowDeadUnits(DamageKind mask) const {
  return GetUnits([=](const BattleUnit& unit) {
    // The mask is the set and the unit's kind is looked up in it, so a mask of two kinds finds
    // units that left by either.
    return unit.IsLeft() && unit.IsNowTurnLeave() && EnumExtensions::HasFlag(mask, unit.leaveByDamageKind);
  });
}
Units BattleUnitManager::GetNowIncompleteDeadUnits() const {
  return GetUnits([](const BattleUnit& unit) { return !unit.IsAlive() && unit.IsNowTurnLeave(); });
}
Units BattleUnitManager::GetNowIncompleteDeadUnits(UnitType unitType) const {
  return GetUnits(
      [=](const BattleUnit& unit) { return unit.unitType == unitType && !unit.IsAlive() && unit.IsNowTurnLeave(); });
}
int32_t BattleUnitManager::CountUnit(UnitType unitType, UnitState state) const {
  return int32_t(std::ranges::count_if(
      unitList, [=](const BattleUnit* unit) { return unit->unitType == unitType && unit->UnitState() == state; }));
}

namespace {

// These are `tUnitId`s, not unique tags, so the result doesn't fit `GetUnits(const Tags&)`.
BattleUnitManager::Tags IdsOf(const Units& units) {
  BattleUnitManager::Tags ids;
  for (const BattleUnit* unit : units) ids.push_back(unit->tUnitId);
  return ids;
}

}  // namespace

BattleUnitManager::Tags BattleUnitManager::GetAliveIds(UnitType unitType) const {
  return IdsOf(GetAliveUnits(unitType));
}
BattleUnitManager::Tags BattleUnitManager::GetDeadIds(UnitType unitType) const { return IdsOf(GetDeadUnits(unitType)); }
const std::string& BattleUnitManager::GetUniqueTag(UnitType unitType, size_t index) const {
  // The index counts within the side: with three players ahead of two enemies, enemy 0 is the
  // fourth unit of the whole list.
  return GetUnits(unitType).at(index)->UniqueTag();
}
BattleUnit* BattleUnitManager::GetSubUnit(std::string_view uniqueTag) const {
  auto found = subUnitDic.find(uniqueTag);
  return found == subUnitDic.end() ? nullptr : found->second.get();
}

bool BattleUnitManager::IsMemberAllStone(UnitType unitType) const {
  Units units = GetAliveUnits(unitType);
  // `all_of` is true for an empty range, so without the first test a side with nobody alive would
  // count as all stone.
  return !units.empty() &&
         std::ranges::all_of(units, [](const BattleUnit* unit) { return unit->ExistsEvent(EventId::DBF_Stone); });
}

BattleUnit* BattleUnitManager::GetScapegoatUnit(const BattleUnit& unit) const {
  // What counts is that an ally carries the event with this unit as receiver; whether the ally is
  // alive isn't asked. With several such allies the first in the list is taken, and events without
  // a receiver are passed over.
  for (BattleUnit* ally : GetAllyMemberUnits(unit)) {
    for (const BF_Scapegoat* scapegoat : ally->GetEventArray<BF_Scapegoat>(EventId::BF_Scapegoat)) {
      const BattleUnit* receiver = scapegoat->GetReceiverUnit();
      if (receiver && receiver->IsSame(unit)) return ally;
    }
  }
  return nullptr;
}

void BattleUnitManager::RemoveDefeatData(std::string_view uniqueTag) {
  // Drops every entry with the tag, and does nothing when there is none.
  std::erase_if(defeatList, [=](const DefeatData& data) { return data.uniqueTag == uniqueTag; });
}

}  // namespace Tessmoor::Rix::Battle
