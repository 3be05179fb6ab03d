/*
 * Decides whether a hit misses a unit or falls on another one, by rewriting what the battle has
 * already recorded: damage, reserved debuffs, knock-back and animation scenarios. The static
 * checks change nothing and read those same records, so they have to run before the matching
 * action clears or moves them. Evading a command and evading a passive skill end in the same Act,
 * while a scapegoat hands the records to its receiver.
 */
#include "battle/events/Evasion.h"

#include "battle/events/Barriers.h"
#include "battle/events/Families.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::DamageKind;

// --- evasion ---

bool BF_Avoid::IsEnableAvoid(const BattleUnit& unit, int64_t skillId) {
  BattleManager& battle = *BattleManager::Instance();
  const BattleUnit* attacker = battle.ActiveUnit();
  // The attacker may be null, and then no sure hit can stand in the way of evading.
  if (!unit.ExistsEvent(EventId::BF_Avoid) || battle.selectedCommandSkillKind() == RixDef::Skill::Kind::None ||
      battle.IsActiveUnit(unit) || (attacker && !IsEnableAvoidEstimate(*attacker))) {
    return false;
  }
  // A hit without damage still counts if it brings a debuff or a push.
  return battle.GetDamageSum(unit.UniqueTag(), DamageKind::ActiveSkill, skillId) > 0 ||
         !GetReservedDebuffs(unit).empty() || BattleFieldManager::Instance()->IsThrustAway(unit);
}

// BF_Surehit on the active unit plays no part here, and the damage is summed without a skill id.
bool BF_Avoid::IsEnableAvoidPassiveSkill(const BattleUnit& unit) {
  return unit.ExistsEvent(EventId::BF_Avoid) &&
         (BattleManager::Instance()->GetDamageSum(unit.UniqueTag(), DamageKind::PassiveSkill) > 0 ||
          !GetReservedDebuffs(unit).empty());
}

bool BF_Avoid::IsEnableAvoidEstimate(const BattleUnit& activeUnit) {
  return !activeUnit.ExistsEvent(EventId::BF_Surehit);
}

void BF_Avoid::Avoided(BattleUnit& unit, int64_t skillId) {
  BattleManager::Instance()->RewriteDamage(DamageKind::ActiveSkill, skillId, unit.UniqueTag(), {0});
  BattleFieldManager::Instance()->ThrustAwayRemove({&unit});
  BattleAnimationManager::Instance()->SetNoDamageHealScenario(unit.UniqueTag());
  Act(unit, ScenarioTiming::FightAfter);
}

void BF_Avoid::AvoidedPassiveSkill(BattleUnit& unit) {
  BattleManager::Instance()->RewriteDamage(DamageKind::PassiveSkill, unit.UniqueTag(), {0});
  BattleAnimationManager::Instance()->SetNoDamageHealPassiveSkillScenario(unit.UniqueTag());
  Act(unit, ScenarioTiming::TurnEnd);
}

void BF_Avoid::Act(BattleUnit& unit, ScenarioTiming timing) {
  BattleAnimationManager& scenarios = *BattleAnimationManager::Instance();
  unit.isAvoided = true;
  // The stack is paid here because IsEnableReduceStack keeps the turn countdown from taking any: 2
  // stacks become 1 after one evaded hit.
  ReduceStackNum();
  unit.RemoveReserveEventData(GetReservedDebuffs(unit));
  scenarios.RemoveHitDebuffScenario(unit.UniqueTag());
  scenarios.ReflectAvoidScenario(timing, *this, AnimationScenario::ReserveStatus::Confirmed, unit);
}

// --- scapegoats ---

bool BF_Scapegoat::IsEnableScapegoat(const BattleUnit& unit, int64_t skillId) {
  BattleManager& battle = *BattleManager::Instance();
  return RixDef::SkillFunc::IsTargetKindSingle(battle.selectedCommandSkillTargetKind()) && !battle.IsActiveUnit(unit) &&
         (battle.GetDamageSum(unit.UniqueTag(), DamageKind::ActiveSkill, skillId) > 0 ||
          !GetReservedDebuffs(unit).empty());
}

void BF_Scapegoat::Scapegoated(BattleUnit& unit, int64_t skillId) {
  BattleManager& battle = *BattleManager::Instance();
  BattleFieldManager& field = *BattleFieldManager::Instance();
  BattleAnimationManager& scenarios = *BattleAnimationManager::Instance();
  BattleUnit* receiver = GetReceiverUnit();
  // Leaving before the first change keeps the hit on the unit and costs no stack.
  if (!receiver) return;
  // IsEnableReduceStack returns this flag and TurnStartInit clears it, so three hits taken over in
  // one turn still cost one stack, at the turn's end.
  m_IsScapegoated = true;
  receiver->SetScapegoated(true);
  battle.RemoveTargetUnit({&unit});
  battle.AddTargetUnit({receiver});

  // The damage stays as it was computed against the unit.
  if (battle.GetDamageSum(unit.UniqueTag(), DamageKind::ActiveSkill, skillId) > 0) {
    for (DamageData* record : battle.GetDamageData(DamageKind::ActiveSkill, skillId)) {
      std::ranges::replace(record->targetUnitTagList, unit.UniqueTag(), receiver->UniqueTag());
    }
    scenarios.TranslateDamageScenario(unit.UniqueTag(), receiver->UniqueTag());
  }
  if (auto debuffs = GetReservedDebuffs(unit); !debuffs.empty()) {
    for (const ReservePtr& data : debuffs) receiver->AttachEventForce(data, nullptr, UnitEventParam::kRndRate100);
    // The local list still holds the reservations, so they could go to the receiver before the
    // unit loses them.
    unit.RemoveReserveEventData(debuffs);
    scenarios.TranslateHitDebuffScenario(unit.UniqueTag(), receiver->UniqueTag());
  }
  if (field.IsThrustAway(unit)) {
    field.ThrustAwayRemove({&unit});
    field.ThrustAwayAdd({receiver});
  }
}

void AddEvasion(EventClasses& classes) { classes.Add<BF_Avoid, BF_Surehit, BF_Hidden, BF_Scapegoat>(); }

}  // namespace Tessmoor::Rix::Battle
