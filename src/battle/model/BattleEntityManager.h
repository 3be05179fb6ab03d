#pragma once
#include "base/SingletonComponent.h"
#include "battle/model/EntityData.h"

namespace Tessmoor::Rix::Battle {

/// The store of the battle's snapshot: it is saved once a turn, and a battle that was interrupted goes on from it.
class BattleEntityManager : public SingletonComponent<BattleEntityManager> {
 public:
  static constexpr int64_t kLifeTime = 86400;  // seconds

  using UnitPtr = std::shared_ptr<EntityData::Unit>;
  using Match = std::function<bool(const EntityData::Unit&)>;

  Battle::EntityData& EntityData() { return entityData; }
  /// The battle is a resumed one. One that was cut off before its first turn begins anew, from a snapshot without
  /// units.
  bool IsLoaded() const { return m_IsLoaded; }

  void Save();
  void Load();
  /// Forgets the saved snapshot.
  static void Clear();

  void RegisterUnit(UnitPtr entityUnit);
  void ResetUnitTurnParam();
  /// Null when there is none.
  UnitPtr GetUnit(std::string_view unitUniqueTag) const;
  UnitPtr GetUnit(const Match& match) const;
  std::vector<UnitPtr> GetUnits(const Match& match) const;
  bool ExistsUnit(std::string_view unitUniqueTag) const { return GetUnit(unitUniqueTag) != nullptr; }
  /// (-1, -1) for a tag without an entry.
  Vec2 GetUnitPos(std::string_view unitUniqueTag) const;
  void ClearAll() { entityData.UnitList.clear(); }

  // All give none or false for a unit without an entry.
  /// The one that is there, else a new one.
  std::shared_ptr<EntityData::Skill> RegisterSkill(std::string_view unitUniqueTag, SkillParam::UniqueKind uniqueKind);
  std::shared_ptr<EntityData::Event> GetEvent(std::string_view unitTag, std::string_view eventTag) const;
  bool RegisterEvent(std::string_view unitTag, std::shared_ptr<EntityData::Event> entityEvent);
  bool RemoveEvent(std::string_view unitTag, std::string_view eventTag);
  /// The one with that tag, else a new one with a tag of its own.
  std::shared_ptr<EntityData::Arms> RegisterArms(std::string_view unitUniqueTag, Data::EquipmentType equipmentType,
                                                 UnitArmsParam::EffectType effectType, std::string_view armsUniqueTag);

 private:
  Battle::EntityData entityData;
  bool m_IsLoaded = false;
};

/// `EntityInstance::Data()` is the current snapshot.
struct EntityInstance {
  static EntityData& Data() { return BattleEntityManager::Instance()->EntityData(); }
};

}  // namespace Tessmoor::Rix::Battle
