#pragma once
#include "battle/skills/SkillBase.h"

namespace Tessmoor::Rix::Battle {

/// A skill that is chosen as a command. It frames each use as one action record, serves units on the field and never
/// runs out of uses.
class ActiveSkillBase : public SkillBase {
 public:
  explicit ActiveSkillBase(const CtorDataBase& data,
                           SkillParam::ServantOption servantOption = SkillParam::ServantOption::Field);

  void AnimationScenarioInitDerived(BattleUnit& masterUnit) override;
  void ActiveSkillScenarioTargetSet(const Units& targetUnits) override;
  void AnimationScenarioFinishDerived(BattleUnit& masterUnit) override;

  /// Computes what the skill does to the HP of its user and its targets, and records it.
  void ActiveSkillScenarioDamageHeal(BattleUnit& activeUnit, const Units& targetUnits);
  void addSkillDamageData(const BattleUnit& activeUnit, const BattleUnit& targetUnit, std::vector<int32_t> damage);

  /// Compares the master record's category with what the class computes.
  void SetClass(const ClassInfo& info) override;
};

}  // namespace Tessmoor::Rix::Battle
