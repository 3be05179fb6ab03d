/*
 * Lends a unit stats from the dead of its side, and heals units as their turns start. Necromancy
 * sums up the stats once at its start and keeps the result in the event's work array, which its
 * finish subtracts again. The two regenerations differ in whether the heal passes through
 * HealCalculate and is shown.
 */
#include "battle/events/Regeneration.h"

#include "battle/events/Families.h"
#include "battle/model/BattleAnimationManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/HealCalculate.h"
#include "battle/model/Saturated.h"

namespace Tessmoor::Rix::Battle {
namespace {

constexpr int kAbsorbNum = 6;  // all stats but the movement, in their order

// The order must match the values of ParamKind from 0 on, as AddAbsorbed turns the index into one.
std::array<int32_t, kAbsorbNum> BaseStats(const BattleUnit& unit) {
  return {unit.BaseHp(), unit.BasePatk(), unit.BasePdef(), unit.BaseMatk(), unit.BaseMdef(), unit.BaseAgi()};
}

}  // namespace

bool BF_Necromancy::IsEnableRegister(const BattleUnit& unit, const EventParam&) {
  // One of a saved battle, which isn't attached again yet, goes on even if the dead have risen.
  const auto saved = std::ranges::count(unit.EntityUnitEvent().m_EventList, EventId::BF_Necromancy,
                                        [](const auto& event) { return event->id; });
  // More saved events than attached ones means that one is still to be attached again.
  return saved > unit.HasCountEvent(EventId::BF_Necromancy) ||
         !BattleUnitManager::Instance()->GetDeadUnits(unit.unitType).empty();
}

// The amounts are stored because the dead may be others by the time this ends; working them out
// anew could take back more or less than was given.
void BF_Necromancy::StartDerived(BattleUnit& masterUnit) {
  const BattleUnitManager& units = *BattleUnitManager::Instance();
  auto& absorbed = entityWork().intArray;
  for (const BattleUnit* dead : units.GetDeadUnits(masterUnit.unitType)) {
    const BattleUnit* buddy = units.GetSubUnit(dead->UniqueTag());
    const auto own = BaseStats(*dead);
    // Without a buddy, zeros are added.
    const auto lent = buddy ? BaseStats(*buddy) : std::array<int32_t, kAbsorbNum>{};
    for (size_t i = 0; i < kAbsorbNum; ++i) {
      absorbed[i] += own[i] + int32_t(float(lent[i]) * RixDef::Unit::kBuddyAddRate);
    }
  }
  // The percentage is cut to a whole number once, after the sum: 105 and 107 at 10 percent give
  // 21, not 10 + 10.
  for (size_t i = 0; i < kAbsorbNum; ++i) absorbed[i] = int32_t(float(absorbed[i]) * (float(param.absorb()) / 100));
  AddAbsorbed(masterUnit, 1);
}

void BF_Necromancy::FinishDerived(BattleUnit& masterUnit) {
  AddAbsorbed(masterUnit, -1);
  // Must follow the subtraction, which lowers the maximum HP that the current HP are held to.
  masterUnit.SetCurrentHp(BattleUnit::ClampCurrentHp(masterUnit.CurrentHp(), masterUnit.Hp()));
}

void BF_Necromancy::AddAbsorbed(BattleUnit& masterUnit, int32_t sign) {
  for (int i = 0; i < kAbsorbNum; ++i) {
    const auto kind = RixDef::Unit::ParamKind(i);
    masterUnit.SetValueParam(kind, masterUnit.GetValueParam(kind) + sign * entityWork().intArray[size_t(i)]);
  }
}

void BF_Regene::SelfTurnStart(BattleUnit& masterUnit) {
  // The rate goes in as a fraction: 5 percent is 0.05.
  const int32_t heal = HealCalculate::CalculateFinalHealHpRate(masterUnit, float(m_HealRate) / 100).heal;
  BuffDebuffHealAdd(nullptr, masterUnit, float(heal));
  BattleAnimationManager::Instance()->ReflectHealOnlyScenario(
      ScenarioTiming::TurnStart, AnimationScenario::ReserveStatus::Confirmed, RixDef::Battle::EffectKind::RegeneHeal,
      *this, IconEffectKind::TextKind::Regene, nullptr, {&masterUnit}, {heal});
}

void BF_Maregene::SelfTurnStart(BattleUnit& masterUnit) {
  // Straight from the maximum HP, past HealCalculate, and without an animation scenario.
  BuffDebuffHealAdd(nullptr, masterUnit, Saturated::Percent(masterUnit.Hp(), m_HealRate));
}

void AddRegeneration(EventClasses& classes) { classes.Add<BF_Necromancy, BF_Regene, BF_Maregene>(); }

}  // namespace Tessmoor::Rix::Battle
