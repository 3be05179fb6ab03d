/*
 * Carries out the explosion when a bomber's countdown ends. FinishDerived takes the unit's normal
 * attack, checks through IsFitting that its damage is of the kind the class stands for, finds the
 * rivals in range and records damage for each of them. One animation then shows all the hits
 * together. The two classes differ only in IsFitting.
 */
#include "battle/events/Bombers.h"

#include "battle/events/Families.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {
namespace {

class OTH_BomberPdamage : public OTH_BomberBase {
 public:
  using OTH_BomberBase::OTH_BomberBase;
  bool IsFitting(const Data::SkillCommon& normalSkill) const override { return normalSkill.IsPatkDamage(); }
};
class OTH_BomberMdamage : public OTH_BomberBase {
 public:
  using OTH_BomberBase::OTH_BomberBase;
  bool IsFitting(const Data::SkillCommon& normalSkill) const override { return normalSkill.IsMatkDamage(); }
};

}  // namespace

void OTH_BomberBase::FinishDerived(BattleUnit& masterUnit) {
  // A unit that has died before the end doesn't explode.
  if (!masterUnit.IsAlive()) return;
  const SkillRecord skill = masterUnit.GetSkillData(SkillParam::Owner::Main, RixDef::Skill::Kind::ActiveNormal);
  if (!skill) {
    BattleException::Throw("normalSkill == null (unitName:{0})", masterUnit.name);
    // The return keeps the null record from being dereferenced below, should Throw come back.
    return;
  }
  // The event was chosen for one kind of attack, physical or magical by its check; a mismatch ends
  // here before any damage is recorded.
  if (!IsFitting(*skill)) {
    BattleException::Throw(Id() == EventId::OTH_BomberPdamage
                               ? "this.GetType() is OTH_BomberPdamage && !normalSkill.IsPatkDamage (unitName:{0}, "
                                 "damageAttribute:{1})"
                               : "this.GetType() is OTH_BomberMdamage && !normalSkill.IsMatkDamage (unitName:{0}, "
                                 "damageAttribute:{1})",
                           masterUnit.name, skill->damageAttribute);
    return;
  }

  const Vec2 pos = BattleFieldManager::Instance()->GetUnitPos(masterUnit);
  Units targets = BattleUnitManager::Instance()->GetSelectableUnit(masterUnit, pos, param.range());
  // The range search may return units of other types, and only those of the opposing type are hit.
  std::erase_if(targets, [&](const BattleUnit* unit) { return unit->unitType != masterUnit.AntiUnitType(); });
  // Runs parallel to targets: the damage at an index belongs to the target at that index. Targets
  // must be filtered before the loop and not reordered after it.
  std::vector<int32_t> damages;
  for (const BattleUnit* target : targets) {
    // The rate is turned into a factor in floating point: 150 gives 1.5, and 50 gives 0.5 where
    // whole numbers would give 0. Critical hits are ruled out.
    damages.push_back(
        DamageCalculate::CalculateFinalDamage(masterUnit, RixDef::Skill::Kind::Passive, skill, *target,
                                              DamageCalculate::CriticalKind::AllMiss, float(param.damageRate()) / 100,
                                              DamageCalculate::kRndDeltaMin, DamageCalculate::kRndDeltaMax)
            .damage);
    // Recorded as passive-skill damage with the attribute of the normal attack, which are the two
    // things that the passive-skill checks of the damage barriers look at.
    EventDamageAdd(RixDef::Battle::DamageKind::PassiveSkill, StackTiming(), &masterUnit, *target, {damages.back()},
                   skill->DamageAttribute());
  }
  // Called once after the loop, also when no target was found and both lists are empty.
  BattleAnimationManager::Instance()->ReflectBomberExplosionScenario(*this, AnimationScenario::ReserveStatus::Confirmed,
                                                                     masterUnit, targets, damages);
}

void AddBombers(EventClasses& classes) { classes.Add<OTH_BomberPdamage, OTH_BomberMdamage>(); }

}  // namespace Tessmoor::Rix::Battle
