/*
 * Derives a unit's figures from its own fields, its sphere board and its three arms slots, and
 * shapes resistances for merging. Bonuses of the arms are summed on each call, so a change made by
 * SetArmsData shows in the next total or power. The Shape methods give one list for each source,
 * with 100 as the neutral rate, which is the form that Merge in the resist types expects.
 */
#include "core/units/Unit.h"

#include "core/Utility.h"
#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix::Data {

RixDef::Unit::Role Unit::GetRole() const {
  using RixDef::Unit::Role;
  return IsDefined(Role(role)) ? Role(role) : Role::None;
}

int32_t Unit::ShareOf(int32_t total) {
  // The single-precision product is part of the rule: 30 percent of 100 are a hair above 30, and give 31.
  return int32_t(Utility::Rounding(float(total) * RixDef::Unit::kBuddyAddRate, 0, Utility::RoundKind::Ceiling));
}

int32_t Unit::SumOfArms(int32_t ArmsData::* bonus) const {
  int32_t sum = 0;
  // The member pointer picks the bonus to sum; an empty slot adds nothing.
  for (const ArmsPtr* arms : {&armsData1, &armsData2, &armsData3}) {
    if (*arms) sum += arms->get()->*bonus;
  }
  return sum;
}

int32_t Unit::GetMainPower() const {
  return UnitUtility::CalculatePower(TotalHp(), TotalPatk(), TotalPdef(), TotalMatk(), TotalMdef(), TotalAgi());
}

int32_t Unit::GetSubPower() const {
  // These getters are virtual, so a derived class can change what it lends and thereby this power.
  // Each share is rounded up before the weights apply.
  return UnitUtility::CalculatePower(addHp(), addPatk(), addPdef(), addMatk(), addMdef(), addAgi());
}

const ActiveSkill* Unit::GetActiveSkill(RixDef::Skill::Kind kind) const {
  const int index = RixDef::ActiveSkillFunc::TranslateKindIdx(kind);
  // The result points into activeSkills, so it must not be kept across a change of that container.
  return index >= 0 && size_t(index) < activeSkills.size() ? &activeSkills[index] : nullptr;
}

Unit::ArmsPtr Unit::GetArmsData(EquipmentType equipmentType) const {
  switch (equipmentType) {
    case EquipmentType::Weapon:
      return armsData1;
    case EquipmentType::Armor:
      return armsData2;
    case EquipmentType::Accessory:
      return armsData3;
    default:
      return nullptr;
  }
}

void Unit::SetArmsData(EquipmentType equipmentType, ArmsPtr arms) {
  switch (equipmentType) {
    case EquipmentType::Weapon:
      armsData1 = std::move(arms);
      break;
    case EquipmentType::Armor:
      armsData2 = std::move(arms);
      break;
    case EquipmentType::Accessory:
      armsData3 = std::move(arms);
      break;
    // Arms for any other type are dropped, and the three slots stay as they are.
    default:
      break;
  }
}

void Unit::CalculateArmsParameter() {
  for (const ArmsPtr& arms : armsData()) {
    if (arms) arms->CalculateParameter(uniqueCharaId);
  }
}

std::vector<AttributeResist> Unit::ShapeCharaAttributeResist(const Unit& unit) {
  return AttributeResist::Parse(unit.resist);
}

std::vector<AttributeResist> Unit::ShapeArmsAttributeResist(const ArmsData* arms) {
  std::vector<AttributeResist> resists;
  if (!arms) return resists;
  using Range = RixDef::Unit::AttributeRange;
  for (int i = Range::ElementMin; i <= Range::ElementMax; ++i) {
    const auto attribute = RixDef::Unit::Attribute(i);
    // Arms store a bonus, the lists hold a rate: a bonus of 20 becomes 80. Without a bonus the
    // entry is 100, which adds nothing to a kind already in the merge.
    resists.push_back({attribute, 100 - arms->GetAddElementResist(attribute)});
  }
  return resists;
}

std::vector<DebuffResist> Unit::ShapeCharaDebuffResist(const Unit& unit) {
  // The unit's own text replaces the one in the character's master row; the two are never
  // combined.
  if (!unit.debuffResist.empty()) return DebuffResist::Parse(unit.debuffResist);
  return DebuffResist::Parse(FieldOf(MasterDataManager::Instance()->GetMChara(unit.mCharaId), &M_chara::debuff_resist));
}

std::vector<DebuffResist> Unit::ShapeArmsDebuffResist(const ArmsData* arms) {
  std::vector<DebuffResist> resists;
  if (!arms) return resists;
  using Range = RixDef::Battle::DebuffStatusCategoryRange;
  // Every category gets an entry, even one without a bonus, so the list has the same length for
  // all arms.
  for (int i = Range::Min; i <= Range::Max; ++i) {
    const auto category = RixDef::Battle::DebuffStatusCategory(i);
    resists.push_back({category, 100 - arms->GetAddStatusAilmentResist(category)});
  }
  return resists;
}

}  // namespace Tessmoor::Rix::Data
