// How a use of a skill changes the HP of those involved, worked out before anybody is changed. The order of the draws
// is behaviour: damage before heals, targets in order, hits in order.
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/Saturated.h"
#include "battle/skills/SkillBase.h"

namespace Tessmoor::Rix::Battle {

// Fills one table in passes: damage, the tutorial's extra loss, then heals, which must come last
// because they depend on the HP that the damage leaves. With 30 HP, 20 damage and a heal of 50 the
// entry ends at +30; with 40 damage it stays at -40.
SkillBase::HpDeltaResults SkillBase::CalculateHpDelta(BattleUnit& activeUnit, const Units& targetUnits,
                                                      DamageCalculate::CriticalKind criticalDamage,
                                                      HealCalculate::CriticalKind criticalHeal, float damageRndDeltaMin,
                                                      float damageRndDeltaMax, float healRndDeltaMin,
                                                      float healRndDeltaMax) {
  HpDeltaResults results;
  std::map<std::string_view, const BattleUnit*> units;
  for (const BattleUnit* unit : targetUnits) {
    // Naming the entry creates it, so a target that is neither hurt nor healed still appears in
    // the results.
    results[unit->UniqueTag()];
    units[unit->UniqueTag()] = unit;
  }
  results[activeUnit.UniqueTag()];
  // The user can be hurt or healed by its own skill, and `units.at` in the heal loop throws for a
  // tag that isn't in this map.
  units[activeUnit.UniqueTag()] = &activeUnit;

  for (const auto& [tag, damage] :
       CalculateAcitveTargetUnitDamage(activeUnit, targetUnits, criticalDamage, damageRndDeltaMin, damageRndDeltaMax)) {
    HpDeltaResult& result = results[tag];
    result.hpDelta = -damage.damageSum();
    result.isCriticaledDamage = damage.isCriticaled;
  }
  // In the tutorial the player's skills always defeat the rivals that they are aimed at.
  if (BattleManager::Instance()->IsTutorial() && activeUnit.unitType == UnitType::Player) {
    for (const BattleUnit* unit : targetUnits) {
      if (unit->unitType != activeUnit.AntiUnitType()) continue;
      HpDeltaResult& result = results[unit->UniqueTag()];
      // Added to the damage rather than replacing it: 100 HP and 30 damage give -130.
      result.hpDelta = Saturated::Add(result.hpDelta, -unit->Hp());
      result.isCriticaledDamage = false;
    }
  }
  for (const auto& [tag, heal] :
       CalculateHeal(activeUnit, targetUnits, criticalHeal, healRndDeltaMin, healRndDeltaMax)) {
    HpDeltaResult& result = results[tag];
    // A heal can't save a unit from a deadly hit or raise one that is already at 0. Its draws are
    // taken all the same, since the heals are complete before the loop starts.
    if (result.hpDelta + units.at(tag)->CurrentHp() <= 0) continue;
    result.hpDelta = Saturated::Add(result.hpDelta, heal.heal);
    result.isCriticaledHeal = heal.isCriticaled;
  }
  return results;
}

// Runs the real calculation without criticals and with equal bounds for the random factor, so that
// `rndDelta` alone sets it. The percent rates are saved before PrepareHit, and the guard puts them
// back on either return.
SkillBase::HpDeltaResults SkillBase::ForecastHpDelta(BattleUnit& activeUnit, const Units& targetUnits, float rndDelta) {
  std::vector<std::pair<BattleUnit*, BattleUnit::Rates>> before = {{&activeUnit, activeUnit.TurnPercentParams()}};
  for (BattleUnit* unit : targetUnits) before.emplace_back(unit, unit->TurnPercentParams());
  const Guard undo([&before] {
    for (const auto& [unit, rates] : before) unit->SetTurnPercentParams(rates);
  });
  PrepareHit(activeUnit, targetUnits);
  constexpr auto kPlainHeal = HealCalculate::CriticalKind::AllMiss;
  const Units targets = GetHpTargets(activeUnit, targetUnits);
  HpDeltaResults results = CalculateHpDelta(activeUnit, targets, DamageCalculate::CriticalKind::AllMiss, kPlainHeal,
                                            rndDelta, rndDelta, rndDelta, rndDelta);
  // The fallen come back with what they are healed by.
  Units fallen = targets;
  // CalculateHpDelta skips heals for units without HP, so the dead need a pass of their own.
  // Erasing from a copy leaves `targets` whole.
  std::erase_if(fallen, [](const BattleUnit* unit) { return unit->IsAlive(); });
  if (fallen.empty()) return results;
  for (const auto& [tag, heal] : CalculateHeal(activeUnit, fallen, kPlainHeal, rndDelta, rndDelta)) {
    results[tag].hpDelta = heal.heal;
  }
  return results;
}

// The user's own damage comes after that of the targets, which keeps the order of draws, and takes
// neither the critical kind nor the random bounds.
SkillBase::DamageResults SkillBase::CalculateAcitveTargetUnitDamage(BattleUnit& activeUnit, const Units& targetUnits,
                                                                    DamageCalculate::CriticalKind criticalKind,
                                                                    float rndDeltaMin, float rndDeltaMax) {
  DamageResults results = CalculateTargetUnitDamage(activeUnit, targetUnits, criticalKind, rndDeltaMin, rndDeltaMax);
  results.Add(activeUnit.UniqueTag(), CalculateAcitveDamage(activeUnit));
  return results;
}

// Each hit is calculated separately: two targets with three hits make six calls, the first
// target's three before the second's.
SkillBase::DamageResults SkillBase::CalculateTargetUnitDamageDefault(BattleUnit& activeUnit, const Units& targetUnits,
                                                                     DamageCalculate::CriticalKind criticalKind,
                                                                     float rndDeltaMin, float rndDeltaMax) {
  DamageResults results;
  for (BattleUnit* target : targetUnits) {
    DamageResult result{.damages = {}};
    for (int32_t hit = 0; hit < damageCalculateNum; ++hit) {
      auto [isCriticaled, damage] = DamageCalculate::CalculateFinalDamage(
          activeUnit, skillKind(), skillData, *target, criticalKind, GetDamageRate(activeUnit, *target), rndDeltaMin,
          rndDeltaMax, GetAttackBase(activeUnit));
      // One critical hit marks the whole result, even if the other hits were plain.
      result.isCriticaled |= isCriticaled;
      result.damages.push_back(damage);
    }
    results.Add(target->UniqueTag(), std::move(result));
  }
  return results;
}

// Unlike damage, a heal is worked out once for each target, whatever the number of hits.
SkillBase::HealResults SkillBase::CalculateHealDefault(BattleUnit& activeUnit, const Units& targetUnits,
                                                       HealCalculate::CriticalKind criticalKind, float rndDeltaMin,
                                                       float rndDeltaMax) {
  HealResults results;
  for (BattleUnit* target : targetUnits) {
    auto [isCriticaled, heal] = HealCalculate::CalculateFinalHeal(
        activeUnit, *target, skillKind(), criticalKind, GetHealRate(activeUnit, *target), rndDeltaMin, rndDeltaMax);
    results.Add(target->UniqueTag(), {isCriticaled, heal});
  }
  return results;
}

// Records the heal under the skill's id; the HP isn't changed here.
void SkillBase::AddSkillHealData(const BattleUnit& activeUnit, const BattleUnit& targetUnit, float heal) {
  BattleManager::Instance()->AddHealData(RixDef::Battle::HealKind::Skill, skillData->id, &activeUnit, targetUnit,
                                         Saturated::Cut(heal));
}

}  // namespace Tessmoor::Rix::Battle
