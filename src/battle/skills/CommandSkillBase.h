#pragma once
#include "battle/skills/ActiveSkillBase.h"
#include "battle/skills/SkillPlan.h"

namespace Tessmoor::Rix::Battle {

/// A command skill that follows its plan: it attaches events and acts directly on its targets.
class CommandSkillBase : public PlannedSkill<ActiveSkillBase> {
 public:
  using PlannedSkill::PlannedSkill;
  using Step = SkillPlan::Step;

  void Active(BattleUnit& unit, const Units& targets) override;
};

/// It deals damage too: like a plain attack, unless the level gives a Damage.
class DamageSkill : public CommandSkillBase {
 public:
  DamageSkill(const CtorDataBase& data, SkillPlan plan);

  float GetDamageRate(BattleUnit& unit, BattleUnit& target) override;
  DamageResults CalculateTargetUnitDamage(BattleUnit& unit, const Units& targets,
                                          DamageCalculate::CriticalKind critical, float min, float max) override {
    return CalculateTargetUnitDamageDefault(unit, targets, critical, min, max);
  }
};

/// It heals too.
class HealSkill : public CommandSkillBase {
 public:
  using CommandSkillBase::CommandSkillBase;

  float GetHealRate(BattleUnit& unit, BattleUnit& target) override;
  HealResults CalculateHeal(BattleUnit& unit, const Units& targets, HealCalculate::CriticalKind critical, float min,
                            float max) override {
    return CalculateHealDefault(unit, targets, critical, min, max);
  }
};

/// It heals all that is missing.
class FullHealSkill : public CommandSkillBase {
 public:
  using CommandSkillBase::CommandSkillBase;

  HealResults CalculateHeal(BattleUnit& unit, const Units& targets, HealCalculate::CriticalKind critical, float min,
                            float max) override;
};

}  // namespace Tessmoor::Rix::Battle
