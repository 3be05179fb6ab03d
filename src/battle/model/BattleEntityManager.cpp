/*
 * Keeps the battle's state as one list of units in memory, and writes it to or restores it from
 * the binary cache. Load replaces the whole list, so pointers obtained before it no longer belong
 * to the snapshot. Skills, events and arms hang on their unit and are reached through a lookup by
 * its tag, so a unit has to be registered first. Lookups hand out shared pointers: a change made
 * through one is in the next Save.
 */
#include "battle/model/BattleEntityManager.h"

#include "net/AppManager.h"
#include "storage/SaveDataManager.h"

namespace Tessmoor::Rix::Battle {

void BattleEntityManager::Save() {
  SaveDataManager& store = *SaveDataManager::Instance();
  // A write replaces the file in one step: when it fails, the last turn's snapshot is still there.
  store.BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_APP_VERSION, AppManager::Instance()->Version(), kLifeTime);
  store.BinaryCacheSave(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA, entityData, kLifeTime);
}

// Only the unit data goes; the stored version entry stays, and so does the state in memory.
void BattleEntityManager::Clear() {
  SaveDataManager::Instance()->BinaryCacheDelete(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
}

void BattleEntityManager::Load() {
  std::optional<Battle::EntityData> saved;
  try {
    // Only a length error is handled here; another exception would leave Load with the state in
    // memory unchanged.
    saved =
        SaveDataManager::Instance()->BinaryCacheLoad<Battle::EntityData>(SaveKeys::KEY_BINARY_CACHE_BATTLE_ENTITY_DATA);
  } catch (const std::length_error&) {
    // Its arrays are of another version: the battle starts anew.
  }
  // This has to be read before the move below, which takes the list out of `saved`. A snapshot
  // with an empty list is still taken over, but does not count as resumed.
  m_IsLoaded = saved && !saved->UnitList.empty();
  if (saved) {
    entityData = std::move(*saved);
  } else {
    Clear();  // or the home screen would offer it again
  }
}

void BattleEntityManager::RegisterUnit(UnitPtr entityUnit) {
  // Null is dropped here because the loops and lookups dereference each entry unchecked. Tags are
  // not compared: of two units with the same tag, the lookup by tag finds the first.
  if (entityUnit) entityData.UnitList.push_back(std::move(entityUnit));
}

void BattleEntityManager::ResetUnitTurnParam() {
  for (const UnitPtr& unit : entityData.UnitList) unit->ResetTurnParam();
}

BattleEntityManager::UnitPtr BattleEntityManager::GetUnit(std::string_view unitUniqueTag) const {
  auto found = std::ranges::find(entityData.UnitList, unitUniqueTag, &Battle::EntityData::Unit::uniqueTag);
  return found == entityData.UnitList.end() ? nullptr : *found;
}

BattleEntityManager::UnitPtr BattleEntityManager::GetUnit(const Match& match) const {
  for (const UnitPtr& unit : entityData.UnitList) {
    if (match(*unit)) return unit;
  }
  return nullptr;
}

std::vector<BattleEntityManager::UnitPtr> BattleEntityManager::GetUnits(const Match& match) const {
  std::vector<UnitPtr> units;
  std::ranges::copy_if(entityData.UnitList, std::back_inserter(units), [&](const UnitPtr& it) { return match(*it); });
  return units;
}

Vec2 BattleEntityManager::GetUnitPos(std::string_view unitUniqueTag) const {
  UnitPtr unit = GetUnit(unitUniqueTag);
  return unit ? unit->pos : Vec2{-1, -1};
}

std::shared_ptr<EntityData::Skill> BattleEntityManager::RegisterSkill(std::string_view unitUniqueTag,
                                                                      SkillParam::UniqueKind uniqueKind) {
  UnitPtr unit = GetUnit(unitUniqueTag);
  if (!unit) return nullptr;
  auto skill = unit->UnitSkill.GetEntitySkill(uniqueKind);
  // The assignment inside the call lets the list and the caller share the same new entry.
  if (!skill) unit->UnitSkill.RegisterSkill(uniqueKind, skill = Battle::EntityData::Skill::Make());
  return skill;
}

std::shared_ptr<EntityData::Event> BattleEntityManager::GetEvent(std::string_view unitTag,
                                                                 std::string_view eventTag) const {
  UnitPtr unit = GetUnit(unitTag);
  return unit ? unit->UnitEvent.GetEntityEvent(eventTag) : nullptr;
}

bool BattleEntityManager::RegisterEvent(std::string_view unitTag, std::shared_ptr<Battle::EntityData::Event> event) {
  UnitPtr unit = GetUnit(unitTag);
  if (unit) unit->UnitEvent.m_EventList.push_back(std::move(event));
  // True says that the unit exists; an event with a tag already present is added all the same.
  return unit != nullptr;
}

bool BattleEntityManager::RemoveEvent(std::string_view unitTag, std::string_view eventTag) {
  UnitPtr unit = GetUnit(unitTag);
  if (unit) unit->UnitEvent.RemoveEvent(eventTag);
  // True even if the unit had no event with that tag.
  return unit != nullptr;
}

std::shared_ptr<EntityData::Arms> BattleEntityManager::RegisterArms(std::string_view unitUniqueTag,
                                                                    Data::EquipmentType equipmentType,
                                                                    UnitArmsParam::EffectType effectType,
                                                                    std::string_view armsUniqueTag) {
  UnitPtr unit = GetUnit(unitUniqueTag);
  if (!unit) return nullptr;
  // An entry already present keeps its own types; the two type arguments count only for a new one.
  if (auto present = unit->UnitArms.GetEntityArms(armsUniqueTag)) return present;
  auto made = Battle::EntityData::Arms::Make();
  made->equipmentType = equipmentType;
  made->effectType = effectType;
  // The requested tag is not put on the new entry, so later lookups need the tag of the returned
  // one.
  unit->UnitArms.m_ArmsList.push_back(made);
  return made;
}

}  // namespace Tessmoor::Rix::Battle
