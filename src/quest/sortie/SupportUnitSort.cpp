/*
 * Works out a supporter's value for a sort type and the order of two supporters. IsBefore compares
 * the keys that KeyOf builds, whose first element is GetValue.
 */
#include "quest/sortie/SupportUnitSort.h"

#include "core/master/MasterDataManager.h"
#include "core/player/PartyExchage.h"

namespace Tessmoor::Rix::Data::SupportUnitSort {

std::string GetName(Type type) {
  return std::string(type == Type::Skill ? "パッシブ" : PartyExchage::GetName(PartyExchage::Type(type)));
}

int32_t GetValue(Type type, const PlayerUnit& unit, const PlayerUnit* sub) {
  if (type == Type::Skill) {
    const auto& row = MasterDataManager::Instance()->GetMSkillType(unit.passiveSkill.skillType);
    return row ? row->sort : 0;
  }
  return PartyExchage::GetSum(unit, sub, PartyExchage::Type(type));
}

int32_t GetSkillValue(const PlayerUnit& main, const PlayerUnit* sub) { return (sub ? *sub : main).passiveSkill.lv; }

static std::array<int64_t, 3> KeyOf(Type type, const Quest::Supporter& supporter) {
  const PlayerUnit &main = *supporter.mainUnit, *sub = supporter.subUnit.get();
  // Equal values fall back on mCharaId, negated so that descending order puts the lower id first:
  // 12 comes before 30, as -12 > -30. The third element is 0.
  if (type != Type::Skill) return {GetValue(type, main, sub), -main.mCharaId};
  return {GetValue(type, main, sub), GetSkillValue(main, sub), GetValue(Type::Power, main, sub)};
}

bool IsBefore(Type type, bool isDesc, const Quest::Supporter& a, const Quest::Supporter& b) {
  // Two of the stage's own are never before each other, in either direction, which lets a stable
  // sort keep their order.
  if (a.isNpc || b.isNpc) return a.isNpc && !b.isNpc;
  return isDesc ? KeyOf(type, b) < KeyOf(type, a) : KeyOf(type, a) < KeyOf(type, b);
}

}  // namespace Tessmoor::Rix::Data::SupportUnitSort
