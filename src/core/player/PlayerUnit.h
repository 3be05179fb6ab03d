#pragma once
#include "core/units/SphereData.h"
#include "core/units/Unit.h"

namespace Tessmoor::Rix::Data {

/// The record inside `PlayerUnit`.
struct PlayerUnitFields {
  int32_t growthType = 0;  // which level table applies
  std::string flavorText;
  int32_t exp = 0;
  int64_t created = 0;
  int32_t power = 0;  // as of the last change of the level; `GetMainPower` is always right
  int32_t clearedStoryNum = 0;
  bool getFlg = false;
  SphereDataDic sphereDataDic;
  std::shared_ptr<T_Unit> tUnit;  // evolution and class change write into it
  MasterUnit master;
  int32_t addPassiveLv = 0;          // from the sphere board
  std::vector<int32_t> addActiveLv;  // the same, for each active skill
};

/// A player's unit: all that its server row and the master tables tell of it. `SetupData` and `UpdateItem` build it;
/// after the server has accepted a change, the other operations apply it to the unit in place.
class PlayerUnit : public Unit, public PlayerUnitFields {
 public:
  using Parts = RecordParts<Unit, PlayerUnitFields>;

  /// With an empty row and empty master rows. Without it they are null, as in a unit that has just been received.
  static std::shared_ptr<PlayerUnit> Make();

  void SetupData(std::shared_ptr<T_Unit> row);
  void SetupMaster(int64_t unitId);
  /// Rebuilds an owned unit from its row.
  void UpdateItem();
  /// Rebuilds somebody else's unit, whose own fields came with it.
  void ReflectionOtherPlayerUnit();
  /// For previews: changes of one don't show in the other, but they share the row.
  std::shared_ptr<PlayerUnit> GetCopy() const;

  // Level and experience. The unit's own growth type decides, whatever `growType` says.
  int32_t GetUnitLevel(int32_t totalExp) const;
  /// After `exp` has changed.
  void CalculateLv();
  /// How far the unit is on the way to the next level, in percent.
  int32_t GetExpRate(int32_t growType, int32_t totalExp) const;
  float GetExpRateFloat(int32_t growType, int32_t totalExp) const;
  int32_t GetNextExp(int32_t growType, int32_t totalExp) const;
  /// From this level to the next.
  int32_t GetNeedNextExp(int32_t growType, int32_t level) const;
  GrowthData GetGrowthData() const;

  // Evolution and class change.
  EvolutionData GetEvolutionData() const;
  bool IsRareMax() const { return rare >= RixDef::Unit::kMaxRare; }
  /// Whether the player can pay for it, whatever the level.
  bool IsEvolution() const;
  void DoEvolve();
  int64_t GetClassChangeMCharaId() const { return master.mUnitClassChange->afterMCharaId; }
  ClassChangeData GetClassChangeData() const;
  bool CanClassChange() const;
  /// Nothing for a character without one.
  void DoClassChange();

  bool IsNew(int64_t time) const { return created > time; }
  /// An empty id asks for an empty slot.
  bool IsSameEquipArms(EquipmentType equipmentType, std::string_view tArmsId) const;

  // Sphere board.
  void CreateSphereData();
  void ReflectionSphereBoard();
  void ReleaseSphere(const std::vector<int32_t>& ids);
  /// Throws for an unknown id.
  std::shared_ptr<SphereData> GetSphereData(int32_t id) const { return sphereDataDic.at(id); }
  std::vector<std::shared_ptr<SphereData>> GetSphereDataArray() const;
  void CalculateTotalOpenSphere();

  // Skills.
  using EffectParams = std::array<std::vector<int32_t>, RixDef::Unit::kSkillMaxLv>;
  static std::vector<SkillLevelEffect> GetSkillLevelEffect(int64_t id, const EffectParams& effectParams,
                                                           int32_t skillType);
  void ReflectionPassiveSkill();
  void ReflectionActiveSkills();
  /// Whether the two characters have a cooperation skill with a name of its own.
  bool IsSpecialSkill(int64_t charaId) const;
  /// What the unit and this partner can do together, if anything.
  std::optional<ActiveSkill> GetCombinationActiveSkill(const Unit* unit) const;

 private:
  void ReflectionExp();
  void Rebuild();
  void CalculateTotalOpenSphere(SphereData& cell);
  std::string SphereEffectText(int32_t addType, int32_t addParam) const;
};

}  // namespace Tessmoor::Rix::Data
