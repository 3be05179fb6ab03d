/*
 * Decides whether a barrier stops what is about to reach a unit, and carries it out. The static
 * IsEnable checks only read the damage records or the reserved debuffs; the Barriered methods then
 * change them, mark the unit in isBarriered and show the animation. They don't repeat the check,
 * so the caller must ask first. Damage barriers pay their stack at once, while the debuff barrier
 * and the reflection only leave a flag that IsEnableReduceStack reads later.
 */
#include "battle/events/Barriers.h"

#include "base/Extensions.h"
#include "battle/events/Families.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnit.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {

using RixDef::Battle::BarrierKind;
using RixDef::Battle::DamageKind;

std::vector<ReservePtr> GetReservedDebuffs(const BattleUnit& unit) {
  // Filters a copy. The unit's own list stays as it is until Act passes the result to
  // RemoveReserveEventData.
  std::vector<ReservePtr> debuffs = unit.GetReserveEventData();
  std::erase_if(debuffs, [](const ReservePtr& data) { return !UnitEventParam::IsDebuffId(data->id); });
  return debuffs;
}

// --- damage ---

namespace {

/// A target counts also when the hit deals nothing.
bool IsTarget(const DamageData& record, const BattleUnit& unit) {
  return std::ranges::count(record.targetUnitTagList, unit.UniqueTag()) > 0;
}

void ShowBarrier(const EventBase& barrier, BattleUnit& unit, ScenarioTiming timing) {
  BattleAnimationManager::Instance()->RefelctBarrierScenario(
      timing, barrier, AnimationScenario::ReserveStatus::Confirmed, barrier.Id(), {&unit});
}

}  // namespace

bool BF_DamageBarrier::IsEnableBarrier(const BattleUnit& unit, int64_t skillId, EventId id, IsBlocked isBlocked) {
  return unit.ExistsEvent(id) && !BattleManager::Instance()->IsActiveUnit(unit) &&
         std::ranges::any_of(BattleManager::Instance()->GetDamageData(DamageKind::ActiveSkill, skillId),
                             [&](const DamageData* record) {
                               // One record must meet all three conditions. A direct hit of the
                               // wrong attribute next to an indirect one of the right attribute
                               // doesn't raise the barrier.
                               return record->isDirect && isBlocked(record->damageAttribute) && IsTarget(*record, unit);
                             });
}

bool BF_DamageBarrier::IsEnableBarrierPassiveSkill(const BattleUnit& unit, EventId id, IsBlocked isBlocked) {
  // Covers the records of all passive skills together, without a skill id, and asks neither for a
  // direct hit nor whether the unit is acting.
  return unit.ExistsEvent(id) &&
         std::ranges::any_of(
             BattleManager::Instance()->GetDamageData(DamageKind::PassiveSkill),
             [&](const DamageData* record) { return isBlocked(record->damageAttribute) && IsTarget(*record, unit); });
}

void BF_DamageBarrier::Act(BattleUnit& unit, ScenarioTiming timing) {
  unit.isBarriered |= m_Kind;
  // The stack is paid here because IsEnableReduceStack is always false for this class. Returning
  // true there as well would charge a block twice.
  ReduceStackNum();
  ShowBarrier(*this, unit, timing);
}

void BF_DamageBarrier::Barriered(BattleUnit& unit, int64_t skillId) {
  // One call covers the whole skill, so a skill of three hits costs one stack, not three.
  BattleManager::Instance()->RewriteDamage(DamageKind::ActiveSkill, skillId, unit.UniqueTag(), {0});
  BattleAnimationManager::Instance()->SetNoDamageHealScenario(unit.UniqueTag());
  Act(unit, ScenarioTiming::FightAfter);
}

void BF_DamageBarrier::BarrieredPassiveSkill(BattleUnit& unit) {
  BattleManager::Instance()->RewriteDamage(DamageKind::PassiveSkill, unit.UniqueTag(), {0});
  BattleAnimationManager::Instance()->SetNoDamageHealPassiveSkillScenario(unit.UniqueTag());
  Act(unit, ScenarioTiming::TurnEnd);
}

// --- debuffs ---

bool BF_DebuffBarrier::IsEnableReduceStack(BattleUnit& masterUnit) {
  // Act sets this flag, so a turn without a blocked debuff costs nothing.
  return EnumExtensions::HasFlag(masterUnit.isBarriered, BarrierKind::Debuff);
}

bool BF_DebuffBarrier::IsEnableBarrier(const BattleUnit& unit) {
  // Without a reserved debuff there is nothing to stop, and the barrier isn't spent.
  return unit.ExistsEvent(EventId::BF_DebuffBarrier) && !GetReservedDebuffs(unit).empty();
}

void BF_DebuffBarrier::Act(BattleUnit& unit, ScenarioTiming timing) {
  unit.isBarriered |= BarrierKind::Debuff;
  // No stack is taken here. Three debuffs removed together, or a second call in the same turn,
  // only set the same flag again.
  unit.RemoveReserveEventData(GetReservedDebuffs(unit));
  BattleAnimationManager::Instance()->RemoveHitDebuffScenario(unit.UniqueTag());
  ShowBarrier(*this, unit, timing);
}
void BF_DebuffBarrier::Barriered(BattleUnit& unit) { Act(unit, ScenarioTiming::FightAfter); }
void BF_DebuffBarrier::BarrieredPassiveSkill(BattleUnit& unit) { Act(unit, ScenarioTiming::TurnEnd); }

// --- reflection ---

void BF_Reflect::Reflected(BattleUnit& unit) {
  BattleManager& battle = *BattleManager::Instance();
  const Data::ActiveSkill* skill = battle.selectedCommandSkill();
  BattleUnit* attacker = battle.ActiveUnit();
  if (!skill || !attacker) return;
  // Sums all hits of the skill on this unit. Below 1 there is nothing to give back, and leaving
  // before isReflected is set keeps the stack.
  const int32_t sum = battle.GetDamageSum(unit.UniqueTag(), DamageKind::ActiveSkill, skill->id);
  if (sum < 1) return;
  isReflected = true;
  // The remainder is a subtraction, so rounding loses no damage: with a sum of 200 and a rate of
  // 30, 60 goes back and 140 stays.
  const int32_t reflected = Saturated::WholePercent(sum, param.damageRate());
  // The old hits must go before the remainder is added, or the unit would take both.
  battle.ClearDamage(unit.UniqueTag(), DamageKind::ActiveSkill, skill->id);
  battle.AddDamageData(DamageKind::ActiveSkill, Timing::Damaged, skill->DamageAttribute(), skill->id, false, attacker,
                       unit, {sum - reflected});
  // Recorded as buff damage and not as skill damage, with the reflecting unit as its source.
  EventDamageAdd(DamageKind::BuffDebuff, Timing::Damaged, &unit, *attacker, {reflected});
}

void AddBarriers(EventClasses& classes) { classes.Add<BF_PatkBarrier, BF_MatkBarrier, BF_DebuffBarrier, BF_Reflect>(); }

}  // namespace Tessmoor::Rix::Battle
