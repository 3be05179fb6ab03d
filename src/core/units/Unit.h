#pragma once
#include "core/records/UnitRecords.h"
#include "core/units/Resist.h"
#include "core/units/UnitUtility.h"

namespace Tessmoor::Rix::Data {

/// A character with a rarity, a level, stats, skills and arms: one of the player's units or a combatant.
class Unit : public UnitFields {
 public:
  using Parts = RecordParts<UnitFields>;
  using ArmsPtr = std::shared_ptr<ArmsData>;

  static constexpr int32_t UNIT_INIT_LV = 50;
  static constexpr int32_t UNIT_LV_RATE = 5;

  virtual ~Unit() = default;

  int32_t baseId() const { return uniqueCharaId; }
  /// None for a number that no role has.
  RixDef::Unit::Role GetRole() const;
  int32_t GetMaxLv() const { return UNIT_INIT_LV + (rare - 1) * UNIT_LV_RATE; }

  // Stats: the unit's own, its sphere board's and its arms'.
  int32_t TotalHp() const { return hp + sphereAddHp + GetAddArmsHp(); }
  int32_t TotalPatk() const { return patk + sphereAddPatk + GetAddArmsPatk(); }
  int32_t TotalPdef() const { return pdef + sphereAddPdef + GetAddArmsPdef(); }
  int32_t TotalMatk() const { return matk + sphereAddMatk + GetAddArmsMatk(); }
  int32_t TotalMdef() const { return mdef + sphereAddMdef + GetAddArmsMdef(); }
  int32_t TotalAgi() const { return agi + sphereAddAgi + GetAddArmsAgi(); }
  int32_t TotalMove() const { return move + sphereAddMove; }

  int32_t GetAddArmsHp() const { return SumOfArms(&ArmsData::addHp); }
  int32_t GetAddArmsPatk() const { return SumOfArms(&ArmsData::addPatk); }
  int32_t GetAddArmsPdef() const { return SumOfArms(&ArmsData::addPdef); }
  int32_t GetAddArmsMatk() const { return SumOfArms(&ArmsData::addMatk); }
  int32_t GetAddArmsMdef() const { return SumOfArms(&ArmsData::addMdef); }
  int32_t GetAddArmsAgi() const { return SumOfArms(&ArmsData::addAgi); }

  // What the unit lends to the one in front of it when it stands as a buddy.
  virtual int32_t addHp() const { return ShareOf(TotalHp()); }
  virtual int32_t addPatk() const { return ShareOf(TotalPatk()); }
  virtual int32_t addPdef() const { return ShareOf(TotalPdef()); }
  virtual int32_t addMatk() const { return ShareOf(TotalMatk()); }
  virtual int32_t addMdef() const { return ShareOf(TotalMdef()); }
  virtual int32_t addAgi() const { return ShareOf(TotalAgi()); }

  int32_t GetMainPower() const;
  int32_t GetSubPower() const;

  /// Null for a kind that isn't chosen as a command, and for a slot that the unit doesn't have.
  const ActiveSkill* GetActiveSkill(RixDef::Skill::Kind kind) const;

  /// Null for an empty slot and for what fills none.
  ArmsPtr GetArmsData(EquipmentType equipmentType) const;
  void SetArmsData(EquipmentType equipmentType, ArmsPtr arms);
  std::array<ArmsPtr, 3> armsData() const { return {armsData1, armsData2, armsData3}; }
  /// Lets the arms know who wears them.
  void CalculateArmsParameter();

  // The character's resistances and those of one piece of arms, ready to be merged.
  static std::vector<AttributeResist> ShapeCharaAttributeResist(const Unit& unit);
  static std::vector<AttributeResist> ShapeArmsAttributeResist(const ArmsData* arms);
  static std::vector<DebuffResist> ShapeCharaDebuffResist(const Unit& unit);
  static std::vector<DebuffResist> ShapeArmsDebuffResist(const ArmsData* arms);

  static int64_t ConvertClassChangeCharaId(int64_t mCharaId) {
    return UnitUtility::ConvertClassChangeCharaId(mCharaId);
  }

 private:
  static int32_t ShareOf(int32_t total);
  int32_t SumOfArms(int32_t ArmsData::* bonus) const;
};

}  // namespace Tessmoor::Rix::Data
