/*
 * Builds skill slots from owner and kind, tells whether a set of direct effects helps or harms,
 * and looks up damage rates by skill class. The slot and effect checks rest on fixed tables, so a
 * new slot or operation has to be entered there before it is recognised. The rates belong to each
 * DamageRate object.
 */
#include "battle/skills/SkillParam.h"

#include "battle/model/BattleException.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle::SkillParam {
namespace {

using Manager = BattleUnitManager;
// An operation belongs in one of these two tables; CheckAffectedUnitFunc reports one that is in
// neither as an error.
constexpr AffectedUnitFunc kBetterAffectedUnitFunc[] = {&Manager::ReleaseDebuff, &Manager::ReduceDebuffStack,
                                                        &Manager::DecreaseRecastAll, &Manager::DecreaseWait};
constexpr AffectedUnitFunc kWorseAffectedUnitFunc[] = {&Manager::ReleaseBuff, &Manager::IncreaseRecastAll,
                                                       &Manager::BlowUpBomb};

}  // namespace

UniqueKind CreateUniqueKind(Owner owner, RixDef::Skill::Kind kind) {
  // Main is 1, so kind 10 gives 266, a known slot. Sub with kind 10 gives 522, which isn't in the
  // table and becomes None.
  UniqueKind uniqueKind = UniqueKind(int(kind) | int(owner) << 8);
  return std::ranges::find(kUniqueKindTable, uniqueKind) == kUniqueKindTable.end() ? UniqueKind::None : uniqueKind;
}

AffectedKind CheckAffectedUnitFunc(std::span<const AffectedUnitFunc> funcs) {
  AffectedKind output = AffectedKind::None;
  for (AffectedUnitFunc func : funcs) {
    AffectedKind kind = AffectedKind::None;
    if (std::ranges::find(kBetterAffectedUnitFunc, func) != std::end(kBetterAffectedUnitFunc)) {
      kind = AffectedKind::Better;
    } else if (std::ranges::find(kWorseAffectedUnitFunc, func) != std::end(kWorseAffectedUnitFunc)) {
      kind = AffectedKind::Worse;
    } else {
      BattleException::Throw("func(={0}) isn't defined in xxxAffectedUnitFunc", "?");
    }
    // The first operation passes because nothing is decided yet; after that, a mix of helping and
    // harming is an error. An empty list stays None.
    if (output != AffectedKind::None && output != kind) {
      BattleException::Throw("output(={0}) != AffectedKind.None && output != kind(={1})", output, kind);
    }
    output = kind;
  }
  return output;
}

float DamageRate::GetRate(TypeId typeId) const {
  auto found = damageRateDic.find(typeId);
  return found == damageRateDic.end() ? 1 : found->second;
}
void DamageRate::SetRate(TypeId typeId, float rate) { damageRateDic[typeId] = rate; }
void DamageRate::ClearRate() { damageRateDic.clear(); }
std::vector<float> DamageRate::GetRateValues() const {
  std::vector<float> rates;
  for (const auto& [typeId, rate] : damageRateDic) rates.push_back(rate);
  return rates;
}

}  // namespace Tessmoor::Rix::Battle::SkillParam
