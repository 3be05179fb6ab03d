// What owned arms give to their wearer, and how they are raised.
#include "core/Utility.h"
#include "core/master/MasterDataManager.h"
#include "core/records/UnitRecords.h"
#include "core/units/ArmsUtil.h"
#include "core/units/UnitUtility.h"

namespace Tessmoor::Rix::Data {
namespace {

constexpr int kElementNr = RixDef::Unit::AttributeRange::ElementNr;
constexpr int kAilmentNr = RixDef::Battle::DebuffStatusCategoryRange::Nr;

/// The six stats, the resistances to the six elements and to the eight ailments.
template <class T>
using Bonuses = std::array<T, 6 + kElementNr + kAilmentNr>;

Bonuses<int32_t*> BonusesOf(ArmsData& a) {
  return {&a.addHp,
          &a.addPatk,
          &a.addPdef,
          &a.addMatk,
          &a.addMdef,
          &a.addAgi,
          &a.addElementResist1,
          &a.addElementResist2,
          &a.addElementResist3,
          &a.addElementResist4,
          &a.addElementResist5,
          &a.addElementResist6,
          &a.addStatusAilmentResist1,
          &a.addStatusAilmentResist2,
          &a.addStatusAilmentResist3,
          &a.addStatusAilmentResist4,
          &a.addStatusAilmentResist5,
          &a.addStatusAilmentResist6,
          &a.addStatusAilmentResist7,
          &a.addStatusAilmentResist8};
}

Bonuses<int32_t> BonusesOf(const M_arms_parameter& r) {
  return {r.hp,
          r.patk,
          r.pdef,
          r.matk,
          r.mdef,
          r.agi,
          r.element_resist_1,
          r.element_resist_2,
          r.element_resist_3,
          r.element_resist_4,
          r.element_resist_5,
          r.element_resist_6,
          r.status_ailment_resist_1,
          r.status_ailment_resist_2,
          r.status_ailment_resist_3,
          r.status_ailment_resist_4,
          r.status_ailment_resist_5,
          r.status_ailment_resist_6,
          r.status_ailment_resist_7,
          r.status_ailment_resist_8};
}

/// The rows that add to the arms' own values name their columns alike.
template <class Row>
Bonuses<int32_t> AddedBy(const Row& r) {
  return {r.add_hp,
          r.add_patk,
          r.add_pdef,
          r.add_matk,
          r.add_mdef,
          r.add_agi,
          r.add_element_resist_1,
          r.add_element_resist_2,
          r.add_element_resist_3,
          r.add_element_resist_4,
          r.add_element_resist_5,
          r.add_element_resist_6,
          r.add_status_ailment_resist_1,
          r.add_status_ailment_resist_2,
          r.add_status_ailment_resist_3,
          r.add_status_ailment_resist_4,
          r.add_status_ailment_resist_5,
          r.add_status_ailment_resist_6,
          r.add_status_ailment_resist_7,
          r.add_status_ailment_resist_8};
}

int32_t Discounted(int32_t cost, const ArmsData::Campaign* campaign) {
  if (!campaign) return cost;
  return int32_t(Utility::Rounding(float(cost) * campaign->discount_price_rate, 0, Utility::RoundKind::Ceiling));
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

  if (const auto& kind = tables.GetMArmsEquipment(row.m_arms_equipment_id)) {
    arms->unit_type = kind->unit_type;
    if (kind->m_arms_only_for_chara_id > 0) {
      arms->m_arms_only_for_chara = tables.GetMArmsOnlyForChara(kind->m_arms_only_for_chara_id);
    }
  }
  arms->m_arms_parameter = tables.GetMArmsParameter(row.m_arms_equipment_id, row.rare, row.lv);
  arms->m_arms_release_power_array = tables.GetMArmsReleasePowerListByMArmsEquipmentId(row.m_arms_equipment_id);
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

int32_t ArmsData::GetAddElementResist(RixDef::Unit::Attribute attribute) const {
  if (!RixDef::UnitAttribute::IsElement(attribute)) {
    throw std::out_of_range("attribute(=" + std::to_string(int(attribute)) + ") is error");
  }
  return AddElementResist()[int(attribute) - 1];
}

int32_t ArmsData::GetAddStatusAilmentResist(RixDef::Battle::DebuffStatusCategory category) const {
  if (int(category) < 1 || int(category) > kAilmentNr) {
    throw std::out_of_range("category(=" + std::to_string(int(category)) + ") is error");
  }
  return AddStatusAilmentResist()[int(category) - 1];
}

int32_t ArmsData::GetArmsPower() const {
  return UnitUtility::CalculatePower(addHp, addPatk, addPdef, addMatk, addMdef, addAgi);
}

void ArmsData::CalculateParameter(int32_t mCharaBaseId) {
  static const M_arms_parameter kNone;
  const M_arms_parameter& own = m_arms_parameter ? *m_arms_parameter : kNone;
  const auto bonuses = BonusesOf(*this);
  activate_m_arms_effect_array.clear();

  const auto addEffect = [&](int32_t id) {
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
    if (power->release_rare <= rare) add(*power);
  }
}

void ArmsData::EquipArms(int64_t mCharaId, const std::string& tUnitId) {
  is_equipped = !tUnitId.empty();
  equip_m_chara_id = mCharaId;
  equip_t_unit_id = tUnitId;
}

std::vector<int32_t> ArmsData::GetMArmsEffectIdList() const {
  std::vector<int32_t> ids;
  const auto add = [&](int32_t id) {
    if (id > 0 && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
  };
  if (m_arms_parameter) std::ranges::for_each(m_arms_parameter->m_arms_effect_ids(), add);
  if (m_arms_only_for_chara) add(m_arms_only_for_chara->m_arms_effect_id);
  return ids;
}

bool ArmsData::IsEvolveArms() const {
  return std::ranges::find(RixDef::Arms::kEquipmentTypeTable, equipmentType()) ==
         RixDef::Arms::kEquipmentTypeTable.end();
}

int32_t ArmsData::GetMaxLv() const { return IsEvolveArms() || rare < 1 || rare > kMaxRare ? 1 : 10 * rare; }

int32_t ArmsData::GetNeedLvUpMana(int32_t levelUpCount, const Campaign* campaignData) const {
  int32_t sum = 0;
  const int32_t end = std::min<int64_t>(int64_t(lv) + levelUpCount, GetMaxLv());
  for (int32_t level = lv; level < end; ++level) {
    const auto step = ArmsUtil::GetMArmsPrameter(m_arms_equipment_id, rare, level);
    sum += Discounted(FieldOf(step, &M_arms_parameter::need_lvup_mana), campaignData);
  }
  return sum;
}

bool ArmsData::CanLvUp(int32_t haveMana, int32_t levelUpCount, const Campaign* campaignData) const {
  return !IsLvMax() && haveMana >= GetNeedLvUpMana(levelUpCount, campaignData);
}

int32_t ArmsData::DoLvUp(int32_t levelUpCount, const Campaign* campaignData) {
  int32_t cost = 0;
  if (!IsLvMax()) {
    cost = GetNeedLvUpMana(levelUpCount, campaignData);
    lv = std::min(lv + levelUpCount, GetMaxLv());
    m_arms_parameter = ArmsUtil::GetMArmsPrameter(m_arms_equipment_id, rare, lv);
  }
  CalculateParameter(0);
  return cost;
}

int32_t ArmsData::GetEvolveNeedMana(const Campaign* campaignData) const {
  return IsEvolveArms() ? 0 : Discounted(ArmsUtil::GetEvolveNeedMana(m_arms_equipment_id, rare), campaignData);
}

bool ArmsData::CanEvolve(int32_t haveMana, const std::vector<int32_t>& materialEquipmentRarities,
                         const Campaign* campaignData) const {
  return int32_t(materialEquipmentRarities.size()) == rare && IsLvMax() &&
         haveMana >= GetEvolveNeedMana(campaignData) &&
         std::ranges::all_of(materialEquipmentRarities, [this](int32_t material) { return material == rare; });
}

int32_t ArmsData::DoEvolve(const Campaign* campaignData) {
  const int32_t cost = GetEvolveNeedMana(campaignData);
  ++rare;
  m_arms_parameter = ArmsUtil::GetMArmsPrameter(m_arms_equipment_id, rare, lv);
  CalculateParameter(0);
  return cost;
}

}  // namespace Tessmoor::Rix::Data
