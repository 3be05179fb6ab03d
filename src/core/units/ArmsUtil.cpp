/*
 * Answers questions about arms from the master tables, and about the box from the player's data.
 * Both come from shared instances that are asked anew at each call, so nothing is kept here. Most
 * functions pick a single field out of a row found by the equipment id.
 */
#include "core/units/ArmsUtil.h"

#include "base/Text.h"
#include "core/master/MasterDataManager.h"
#include "core/player/DataManager.h"

namespace Tessmoor::Rix::Data::ArmsUtil {

MasterRow<M_arms_effect> GetMArmsEffect(int32_t mArmsEffectId) {
  return MasterDataManager::Instance()->GetMArmsEffect(mArmsEffectId);
}

MasterRow<M_arms_parameter> GetMArmsPrameter(int32_t mArmsEquipmetId, int32_t rare, int32_t lv) {
  return MasterDataManager::Instance()->GetMArmsParameter(mArmsEquipmetId, rare, lv);
}

int32_t GetEvolveNeedMana(int32_t mArmsEquipmetId, int32_t rare) {
  const MasterDataManager& tables = *MasterDataManager::Instance();
  // The cost is keyed by the base rarity as well as the current one, so arms of equal rarity can
  // differ in price.
  const int32_t baseRare = FieldOf(tables.GetMArmsEquipment(mArmsEquipmetId), &M_arms_equipment::base_rare);
  return FieldOf(tables.GetMArmsEvolveMana(baseRare, rare), &M_arms_evolve_mana::need_evolve_mana);
}

std::string GetArmsName(int32_t mArmsEquipmetId) {
  return FieldOf(MasterDataManager::Instance()->GetMArmsEquipment(mArmsEquipmetId), &M_arms_equipment::name);
}

std::vector<int32_t> GetArmsEquipUnitType(int32_t mArmsEquipmetId) {
  return FieldOf(MasterDataManager::Instance()->GetMArmsEquipment(mArmsEquipmetId), &M_arms_equipment::unit_type);
}

std::string GetArmsCapacityText() {
  const DataManager& player = *DataManager::Instance();
  // With 40 arms and room for 100 this gives "40/100".
  return Fill(kArmsCapacityTextTemplate, player.HaveArmsCount(), player.ArmsCapacity());
}

}  // namespace Tessmoor::Rix::Data::ArmsUtil
