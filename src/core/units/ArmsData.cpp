// What owned arms give to their wearer, and how they are raised.
#include "core/master/MasterDataManager.h"
#include "core/records/UnitRecords.h"
#include "core/units/ArmsBonuses.h"
#include "core/units/ArmsUtil.h"
#include "core/units/Discount.h"
#include "core/units/UnitUtility.h"

namespace Tessmoor::Rix::Data {
namespace {

// The rate is the share that is still paid, not the share taken off: 100 at 0.25 costs 25. Without
// a campaign the full cost stands.
int32_t Discounted(int32_t cost, const ArmsData::Campaign* campaign) {
  return campaign ? Data::Discounted(cost, campaign->discount_price_rate) : cost;
}

}  // namespace

std::shared_ptr<ArmsData> ArmsData::Make(const T_Arms& row) {
  const MasterDataManager& tables = *MasterDataManager::Instance();
  auto arms = std::make_shared<ArmsData>();
  arms->t_arms_id = row.id;
  arms->m_arms_equipment_id = row.m_arms_equipment_id;
  arms->equipment_type = row.equipment_type;
  arms->rare = row.rare;
  arms->lv = row.lv;
  arms->is_equipped = row.is_equipped;
  arms->equip_m_chara_id = row.equip_m_chara_id;
  arms->equip_t_unit_id = row.equip_t_unit_id;
  arms->is_lock = row.is_lock;
  arms->created = row.created;

  // Arms whose kind has no master row are still made, but with no unit types and no extra for a
  // character.
  if (const auto& kind = tables.GetMArmsEquipment(row.m_arms_equipment_id)) {
    arms->unit_type = kind->unit_type;
    if (kind->m_arms_only_for_chara_id > 0) {
      arms->m_arms_only_for_chara = tables.GetMArmsOnlyForChara(kind->m_arms_only_for_chara_id);
    }
  }
  arms->m_arms_parameter = tables.GetMArmsParameter(row.m_arms_equipment_id, row.rare, row.lv);
  arms->m_arms_release_power_array = tables.GetMArmsReleasePowerListByMArmsEquipmentId(row.m_arms_equipment_id);
  // Has to come last, as it reads the rarity and the master rows set above. With 0 for nobody, a
  // character's extra waits until a call names the wearer.
  arms->CalculateParameter(0);
  return arms;
}

std::vector<int32_t> ArmsData::AddElementResist() const {
  return {addElementResist1, addElementResist2, addElementResist3,
          addElementResist4, addElementResist5, addElementResist6};
}

std::vector<int32_t> ArmsData::AddStatusAilmentResist() const {
  return {addStatusAilmentResist1, addStatusAilmentResist2, addStatusAilmentResist3, addStatusAilmentResist4,
          addStatusAilmentResist5, addStatusAilmentResist6, addStatusAilmentResist7, addStatusAilmentResist8};
}

// Elements count from 1 and the list from 0, so attribute 1 reads the first entry. The index
// itself isn't checked, which is why other attributes must be stopped first.
int32_t ArmsData::GetAddElementResist(RixDef::Unit::Attribute attribute) const {
  if (!RixDef::UnitAttribute::IsElement(attribute)) {
    throw std::out_of_range("attribute(=" + std::to_string(int(attribute)) + ") is error");
  }
  return AddElementResist()[int(attribute) - 1];
}

int32_t ArmsData::GetAddStatusAilmentResist(RixDef::Battle::DebuffStatusCategory category) const {
  // Categories 1 to 8 map to places 0 to 7; 0 and 9 both throw.
  if (int(category) < 1 || int(category) > kArmsAilmentNr) {
    throw std::out_of_range("category(=" + std::to_string(int(category)) + ") is error");
  }
  return AddStatusAilmentResist()[int(category) - 1];
}

// Counts the six stats as last worked out by `CalculateParameter`; resistances and movement don't
// enter.
int32_t ArmsData::GetArmsPower() const {
  return UnitUtility::CalculatePower(addHp, addPatk, addPdef, addMatk, addMdef, addAgi);
}

// Starts from the arms' own values and overwrites the old sums, so repeated calls don't pile up.
// With 100 hp of their own, 20 for the matching character and 10 released at rarity 3, the arms
// give 130 hp at rarity 3 but 120 at rarity 2.
void ArmsData::CalculateParameter(int32_t mCharaBaseId) {
  // Stands in when there is no parameter row, so that the bonuses of an earlier call are still
  // overwritten. It is static because `own` refers to it.
  static const M_arms_parameter kNone;
  const M_arms_parameter& own = m_arms_parameter ? *m_arms_parameter : kNone;
  const auto bonuses = BonusesOf(*this);
  // `addEffect` only appends, so the effects of the last call must go first.
  activate_m_arms_effect_array.clear();

  const auto addEffect = [&](int32_t id) {
    // An id of 0 or less means no effect. Repeated ids are kept here, unlike in
    // `GetMArmsEffectIdList`.
    if (id <= 0) return;
    if (const auto& effect = ArmsUtil::GetMArmsEffect(id)) activate_m_arms_effect_array.push_back(effect);
  };
  const auto add = [&](const auto& row) {
    const auto added = AddedBy(row);
    for (size_t i = 0; i < bonuses.size(); ++i) *bonuses[i] += added[i];
    addEffect(row.m_arms_effect_id);
  };

  const auto values = BonusesOf(own);
  for (size_t i = 0; i < bonuses.size(); ++i) *bonuses[i] = values[i];
  for (int32_t id : own.m_arms_effect_ids()) addEffect(id);
  if (m_arms_only_for_chara && m_arms_only_for_chara->m_chara_base_id == mCharaBaseId) add(*m_arms_only_for_chara);
  for (const auto& power : m_arms_release_power_array) {
    // Powers of lower rarities stay in force: at rarity 3 the rows for 1, 2 and 3 all add up.
    if (power->release_rare <= rare) add(*power);
  }
}

// Records the wearer only. The bonuses stay as they are until `CalculateParameter` is called with
// the wearer's base id, which is not the `mCharaId` taken here.
void ArmsData::EquipArms(int64_t mCharaId, const std::string& tUnitId) {
  is_equipped = !tUnitId.empty();
  equip_m_chara_id = mCharaId;
  equip_t_unit_id = tUnitId;
}

std::vector<int32_t> ArmsData::GetMArmsEffectIdList() const {
  std::vector<int32_t> ids;
  const auto add = [&](int32_t id) {
    // Keeps the first of equal ids in order: own effects 5, 0, 5 and a character effect 7 give 5,
    // 7.
    if (id > 0 && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
  };
  if (m_arms_parameter) std::ranges::for_each(m_arms_parameter->m_arms_effect_ids(), add);
  if (m_arms_only_for_chara) add(m_arms_only_for_chara->m_arms_effect_id);
  return ids;
}

// Whatever type is missing from the table counts as material.
bool ArmsData::IsEvolveArms() const {
  return std::ranges::find(RixDef::Arms::kEquipmentTypeTable, equipmentType()) ==
         RixDef::Arms::kEquipmentTypeTable.end();
}

// Rarity 1 allows level 10 and rarity 5 level 50; material and rarities outside 1 to 5 stay at
// level 1.
int32_t ArmsData::GetMaxLv() const { return IsEvolveArms() || rare < 1 || rare > kMaxRare ? 1 : 10 * rare; }

int32_t ArmsData::GetNeedLvUpMana(int32_t levelUpCount, const Campaign* campaignData) const {
  int32_t sum = 0;
  // Adds in 64 bits so that a huge count can't overflow before the limit cuts it. At rarity 3,
  // level 28 plus 5 ends at 30, so only the steps from 28 and 29 are paid; arms at the limit cost
  // 0.
  const int32_t end = std::min<int64_t>(int64_t(lv) + levelUpCount, GetMaxLv());
  for (int32_t level = lv; level < end; ++level) {
    const auto step = ArmsUtil::GetMArmsPrameter(m_arms_equipment_id, rare, level);
    // Each level is rounded up by itself, so two steps of 25 at 0.5 cost 13 + 13 = 26, not 25.
    sum += Discounted(FieldOf(step, &M_arms_parameter::need_lvup_mana), campaignData);
  }
  return sum;
}

bool ArmsData::CanLvUp(int32_t haveMana, int32_t levelUpCount, const Campaign* campaignData) const {
  // The limit needs its own check, since the cost there is 0 and would pass.
  return !IsLvMax() && haveMana >= GetNeedLvUpMana(levelUpCount, campaignData);
}

int32_t ArmsData::DoLvUp(int32_t levelUpCount, const Campaign* campaignData) {
  int32_t cost = 0;
  if (!IsLvMax()) {
    // Must be read before `lv` changes, because the sum starts at the current level.
    cost = GetNeedLvUpMana(levelUpCount, campaignData);
    lv = std::min(lv + levelUpCount, GetMaxLv());
    // The row belongs to one level, so it is fetched for the new one before the bonuses are worked
    // out from it.
    m_arms_parameter = ArmsUtil::GetMArmsPrameter(m_arms_equipment_id, rare, lv);
  }
  // Works for nobody in particular, even when the arms are worn, so a character's extra is left
  // out of the sums.
  CalculateParameter(0);
  return cost;
}

int32_t ArmsData::GetEvolveNeedMana(const Campaign* campaignData) const {
  return IsEvolveArms() ? 0 : Discounted(ArmsUtil::GetEvolveNeedMana(m_arms_equipment_id, rare), campaignData);
}

bool ArmsData::CanEvolve(int32_t haveMana, const std::vector<int32_t>& materialEquipmentRarities,
                         const Campaign* campaignData) const {
  // It takes as many materials as the rarity, all of that same rarity: rarity 3 needs 3, 3, 3,
  // while 3, 3 or 3, 3, 4 won't do.
  return int32_t(materialEquipmentRarities.size()) == rare && IsLvMax() &&
         haveMana >= GetEvolveNeedMana(campaignData) &&
         std::ranges::all_of(materialEquipmentRarities, [this](int32_t material) { return material == rare; });
}

int32_t ArmsData::DoEvolve(const Campaign* campaignData) {
  // The price depends on the rarity being left, so it is taken before the increase.
  const int32_t cost = GetEvolveNeedMana(campaignData);
  ++rare;
  // The level is kept: level 30 at rarity 3 goes on as level 30 at rarity 4, where the limit is
  // 40.
  m_arms_parameter = ArmsUtil::GetMArmsPrameter(m_arms_equipment_id, rare, lv);
  CalculateParameter(0);
  return cost;
}

}  // namespace Tessmoor::Rix::Data
