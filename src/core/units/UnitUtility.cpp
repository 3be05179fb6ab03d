/*
 * Computes the power figure, maps character ids to one another, reads unit and character fields
 * from the master tables and equips a player's unit. The lookups by unit id go in two steps, first
 * to the character id and then to the character's row. The power formula is shared by units and
 * sphere cells, so a change to it shows in both.
 */
#include "core/units/UnitUtility.h"

#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"
#include "core/player/PlayerUnit.h"

namespace Tessmoor::Rix::Data::UnitUtility {

int32_t CalculatePower(int32_t hp, int32_t patk, int32_t pdef, int32_t matk, int32_t mdef, int32_t agi) {
  // Each step is rounded to single precision, in this order: it decides the number that players see.
  float power = float(hp) * kPowerRateHp;
  power += float(patk) * kPowerRatePatk;
  power += float(pdef) * kPowerRatePdef;
  power += float(matk) * kPowerRateMatk;
  power += float(mdef) * kPowerRateMdef;
  power += float(agi) * kPowerRateAgi;
  // Fractions always go up: 1 hp alone weighs 0.7 and gives 1.
  return int32_t(std::ceil(power));
}

int64_t ConvertResourceCharaId(int64_t mCharaId, bool overwriteEnemyChara) {
  // Enemies take this way too unless overwriting is asked for. A hundreds digit of 5 leads back to
  // the earlier character: 10500 becomes 10000.
  if (!IsEnemyChara(mCharaId) || !overwriteEnemyChara) return ConvertClassChangeCharaId(mCharaId);
  const int64_t shown =
      FieldOf(MasterDataManager::Instance()->GetMChara(mCharaId), &M_chara::enemy_resource_m_chara_id);
  // A value of 0 or less names no substitute, so the enemy keeps its own id.
  return shown > 0 ? shown : mCharaId;
}

int64_t GetCharaId(int64_t mUnitId) {
  return FieldOf(MasterDataManager::Instance()->GetMUnit(mUnitId), &M_unit::mCharaId);
}

int32_t GetRare(int64_t mUnitId) { return FieldOf(MasterDataManager::Instance()->GetMUnit(mUnitId), &M_unit::rare); }

std::string GetCharaName(int64_t mCharaId) {
  return FieldOf(MasterDataManager::Instance()->GetMChara(mCharaId), &M_chara::name);
}

std::string GetDescription(int64_t mCharaId) {
  return FieldOf(MasterDataManager::Instance()->GetMChara(mCharaId), &M_chara::flavor_text);
}

int32_t GetSort(int64_t mCharaId) {
  return FieldOf(MasterDataManager::Instance()->GetMChara(mCharaId), &M_chara::archive_sort_id);
}

std::string GetCharaNameByMUnitId(int64_t mUnitId) { return GetCharaName(GetCharaId(mUnitId)); }
std::string GetDescriptionByMUnitId(int64_t mUnitId) { return GetDescription(GetCharaId(mUnitId)); }
int32_t GetSortByMUnitId(int64_t mUnitId) { return GetSort(GetCharaId(mUnitId)); }

PlayerUnit& AssociateEquipArms(PlayerUnit& playerUnit) {
  const T_Unit& row = *playerUnit.tUnit;
  const std::string* ids[] = {&row.t_arms_id_1, &row.t_arms_id_2, &row.t_arms_id_3};
  for (EquipmentType slot : RixDef::Arms::kEquipmentTypeTable) {
    // The slot's number less one picks the id, so the slots in the table must be numbered 1 to 3.
    const std::string& id = *ids[int(slot) - 1];
    // An empty id leaves the slot as it was.
    if (!id.empty()) playerUnit.SetArmsData(slot, DataManager::Instance()->GetArmsData(id));
  }
  // This comes after the loop so that the rebuilt unit includes the arms just placed.
  playerUnit.UpdateItem();
  return playerUnit;
}

}  // namespace Tessmoor::Rix::Data::UnitUtility
