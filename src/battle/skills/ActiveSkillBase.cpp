/*
 * Turns one use of a command skill into an animation scenario. The scenario is registered for the
 * user, gets an entry for each target, takes in the computed changes of HP, and is closed with the
 * HP that the targets then have. The steps share no field for it: they find it again as the
 * selected scenario of BattleAnimationManager, so registering has to come first. Damage and
 * healing are also handed on as skill data, one net amount for each unit.
 */
#include "battle/skills/ActiveSkillBase.h"

#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {

using Direction::HpInfo;
using Direction::NumEffectInfo;
using RixDef::Battle::EffectKind;
using RixDef::Battle::NumEffect;

namespace {

// For the steps that cannot do without a scenario: a missing one is reported as an error. The
// callers still test the result before they use it.
BattleAnimationManager::ScenarioPtr NowScenario() {
  auto scenario = BattleAnimationManager::Instance()->GetSelectedActiveSkillScenario();
  if (!scenario) BattleException::Throw("scenario == null(effectType = {0})", EffectKind::ActiveSkill);
  return scenario;
}

}  // namespace

ActiveSkillBase::ActiveSkillBase(const CtorDataBase& data, SkillParam::ServantOption servantOption) : SkillBase(data) {
  // addSkillDamageData later files all damage of the skill under this timing.
  m_ActiveTiming = Timing::ActCommand;
  activeTrigger = SkillParam::ActiveTrigger::Master;
  ServantOption = servantOption;
  useNum = kUseNumInfinity;
}

void ActiveSkillBase::SetClass(const ClassInfo& info) {
  using Category = RixDef::Skill::Category::Kind;
  SkillBase::SetClass(info);
  // Damage goes before healing: a class that computes both is expected to be an Attack, one that
  // only heals a Heal, and one that does neither a Support. A new skill whose record says
  // otherwise fails here, before it is used.
  Category expected = info.computesDamage ? Category::Attack : info.computesHeal ? Category::Heal : Category::Support;
  if (skillData->Category() != expected) {
    BattleException::Throw("skillData.category(={0}) != RixDef.Skill.Category.Kind.{2}(skillType:{1})",
                           skillData->Category(), skillData->skillType, expected);
  }
}

void ActiveSkillBase::AnimationScenarioInitDerived(BattleUnit& masterUnit) {
  auto& store = *BattleAnimationManager::Instance();
  // AnimationScenarioFinishDerived names the same timing, kind, skill and user when it closes the
  // scenario, so a change to one of them has to be made in both places.
  store.RegisterScenario(store.CreateScenario(ScenarioTiming::FightMain, AnimationScenario::ReserveStatus::Confirmed,
                                              EffectKind::ActiveSkill, this, &masterUnit));
}

void ActiveSkillBase::ActiveSkillScenarioTargetSet(const Units& targetUnits) {
  auto scenario = NowScenario();
  if (!scenario) return;
  for (const BattleUnit* unit : targetUnits) {
    // The entry holds only the tag; its HP stays unset. ActiveSkillScenarioDamageHeal recognizes
    // this by a maximum of 0.
    scenario->AddTargetUnit(AnimationScenario::CreateTargetUnit(unit->UniqueTag()));
  }
}

void ActiveSkillBase::AnimationScenarioFinishDerived(BattleUnit& masterUnit) {
  auto scenario = NowScenario();
  if (!scenario) return;
  for (const auto& target : scenario->GetTargetUnitAll()) {
    // Reads the HP the unit has at this moment, so this step belongs after all changes. Each
    // target's tag must still lead to a unit, since the result is dereferenced.
    target->afterHp = HpInfo::Create(*BattleUnitManager::Instance()->GetUnit(target->uniqueTag));
  }
  BattleAnimationManager::Instance()->FinishScenario(ScenarioTiming::FightMain, this, EffectKind::ActiveSkill,
                                                     &masterUnit);
}

void ActiveSkillBase::ActiveSkillScenarioDamageHeal(BattleUnit& activeUnit, const Units& targetUnits) {
  // Criticals and random spread are rolled in this one call for the user and all targets.
  // Everything below reads from `deltas`; computing again would give other numbers than those
  // already recorded.
  const HpDeltaResults deltas =
      CalculateHpDelta(activeUnit, targetUnits, DamageCalculate::CriticalKind::Rnd, HealCalculate::CriticalKind::Rnd,
                       DamageCalculate::kRndDeltaMin, DamageCalculate::kRndDeltaMax, HealCalculate::kRndDeltaMin,
                       HealCalculate::kRndDeltaMax);
  // A unit gets one record for its net change, however many hits and heals are behind it.
  auto record = [&](BattleUnit& unit) -> NumEffectInfo {
    // Besides returning the number to show, this adds the damage or heal data, so it may run only
    // once for each unit.
    auto found = deltas.find(unit.UniqueTag());
    // A unit without an entry, or whose hits and heals cancel out, gets an empty number and no
    // data.
    if (found == deltas.end() || !found->second.hpDelta) return {};
    const HpDeltaResult& delta = found->second;
    int32_t amount = std::abs(delta.hpDelta);
    // The sign picks the kind and the amount is passed on without it: -120 becomes damage of 120,
    // and +80 a heal of 80.
    if (delta.hpDelta < 0) {
      addSkillDamageData(activeUnit, unit, {amount});
      return {delta.isCriticaledDamage ? NumEffect::DamageCritical : NumEffect::Damage, amount};
    }
    AddSkillHealData(activeUnit, unit, float(amount));
    return {delta.isCriticaledHeal ? NumEffect::HealCritical : NumEffect::Heal, amount};
  };
  auto after = [&](const BattleUnit& unit) -> HpInfo {
    auto found = deltas.find(unit.UniqueTag());
    // Starts from the unit's current HP, so it is right only as long as this change has not been
    // applied yet: 300 HP with a delta of -120 gives 180. A unit without an entry keeps its HP.
    return {Saturated::Add(unit.CurrentHp(), found == deltas.end() ? 0 : found->second.hpDelta), unit.Hp()};
  };

  // Asks directly and not through NowScenario, because a missing scenario is no error here: the HP
  // values are then taken from the units themselves.
  auto scenario = BattleAnimationManager::Instance()->GetSelectedActiveSkillScenario();
  ScenarioHit hit{.timing = ScenarioTiming::FightMain,
                  .effectKind = EffectKind::ActiveSkill,
                  .root = this,
                  .activeUnit = &activeUnit};
  if (scenario && !scenario->IsEmptyActiveUnit()) {
    hit.activeBeforeHp = scenario->activeUnitInfo().beforeHp;
    hit.activeAfterHp = scenario->activeUnitInfo().afterHp;
  } else {
    hit.activeBeforeHp = hit.activeAfterHp = HpInfo::Create(activeUnit);
  }
  // A user who is also a target is handled in the loop below. Recording it here as well would add
  // its damage or heal data twice.
  if (std::ranges::none_of(targetUnits, [&](BattleUnit* unit) { return unit->IsSame(activeUnit); })) {
    hit.activeNumEffect = record(activeUnit);
    hit.activeAfterHp = after(activeUnit);
  }
  for (BattleUnit* unit : targetUnits) {
    auto entry = scenario ? scenario->GetTargetUnit(unit->UniqueTag()) : nullptr;
    const bool isKnown = entry && entry->beforeHp.max;  // an entry starts with the unit's tag alone
    // An entry that already has its HP keeps it, so the display starts from the value the scenario
    // knows; a bare entry or none at all falls back on the unit.
    HpInfo before = isKnown ? entry->beforeHp : HpInfo::Create(*unit);
    NumEffectInfo number = record(*unit);
    bool isHeal = number.effectKind == NumEffect::Heal || number.effectKind == NumEffect::HealCritical;
    // These five lists belong together by index, so each round must add exactly one element to
    // each of them, even when the unit's HP does not change.
    hit.targetUnits.push_back(unit);
    hit.targetEffectKinds.push_back(isHeal ? EffectKind::CommonHeal : EffectKind::None);
    hit.targetNumEffects.push_back(number);
    hit.targetBeforeHps.push_back(before);
    hit.targetAfterHps.push_back(after(*unit));
  }
  BattleAnimationManager::Instance()->ReflectAnimationScenario(hit);
}

// Takes a list of amounts, though ActiveSkillScenarioDamageHeal passes just one, the net damage of
// the unit.
void ActiveSkillBase::addSkillDamageData(const BattleUnit& activeUnit, const BattleUnit& targetUnit,
                                         std::vector<int32_t> damage) {
  BattleManager::Instance()->AddDamageData(RixDef::Battle::DamageKind::ActiveSkill, m_ActiveTiming,
                                           skillData->DamageAttribute(), skillData->id, true, &activeUnit, targetUnit,
                                           std::move(damage));
}

}  // namespace Tessmoor::Rix::Battle
