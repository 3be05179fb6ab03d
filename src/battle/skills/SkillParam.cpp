#include "battle/skills/SkillParam.h"

#include "battle/model/BattleException.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle::SkillParam {
namespace {

using Manager = BattleUnitManager;
constexpr AffectedUnitFunc kBetterAffectedUnitFunc[] = {&Manager::ReleaseDebuff, &Manager::ReduceDebuffStack,
                                                        &Manager::DecreaseRecastAll, &Manager::DecreaseWait};
constexpr AffectedUnitFunc kWorseAffectedUnitFunc[] = {&Manager::ReleaseBuff, &Manager::IncreaseRecastAll,
                                                       &Manager::BlowUpBomb};

}  // namespace

UniqueKind CreateUniqueKind(Owner owner, RixDef::Skill::Kind kind) {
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
    if (output != AffectedKind::None && output != kind) {
      BattleException::Throw("output(={0}) != AffectedKind.None && output != kind(={1})", output, kind);
    }
    output = kind;
  }
  return output;
}

}  // namespace Tessmoor::Rix::Battle::SkillParam
