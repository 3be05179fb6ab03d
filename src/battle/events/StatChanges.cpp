/*
 * Changes numbers of a unit when a buff or debuff starts and reverses the change when it ends.
 * Each pair of StartDerived and FinishDerived works from the same parameter, so the parameter must
 * not change in between. Moves are added and subtracted, while stats and rates are undone by a
 * reciprocal step. DBF_DebuffRateUp alters no number itself but attaches a second event and
 * removes it later.
 */
#include "battle/events/StatChanges.h"

#include "base/Decimal.h"
#include "battle/events/Families.h"
#include "battle/events/RateModifiers.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {
namespace {

void ClampHp(BattleUnit& unit) { unit.SetCurrentHp(BattleUnit::ClampCurrentHp(unit.CurrentHp(), unit.Hp())); }

void ScaleMapEffectRate(BattleUnit& unit, int32_t numerator, int32_t denominator) {
  // Multiplies before it divides, in Decimal, and goes back to float only for the result, which
  // keeps rounding errors small when effects start and end repeatedly.
  unit.MapEffectRate() = float(Decimal(unit.MapEffectRate()) * numerator / denominator);
}

// StartDerived and FinishDerived of DBF_DebuffRateUp both build the parameters here, so that the
// second finds what the first has attached. The stack number is infinite because that event must
// not run out by itself.
EventParam DebuffRateChange(int32_t up) {
  return OTH_TakeEventRateChange::Param::Create(UnitEventParam::kStackNumInfinity, up, UnitEventParam::DebuffIds());
}

}  // namespace

void StatChangeBase::StartDerived(BattleUnit& masterUnit) {
  // The sign makes one class serve both ways: a value of 20 goes in as 20 for BF_PatkUp and as -20
  // for DBF_PatkDown.
  masterUnit.SetPercentParamDelta(m_Kind, m_Sign * param.value());
  if (m_Kind == ParamKind::Hp) ClampHp(masterUnit);
}
void StatChangeBase::FinishDerived(BattleUnit& masterUnit) {
  masterUnit.SetPercentParamDeltaReciprocal(m_Kind, m_Sign * param.value());
  // Needed here too: when BF_HpUp ends, the maximum falls and the current HP may lie above it.
  if (m_Kind == ParamKind::Hp) ClampHp(masterUnit);
}

void BF_MoveUp::StartDerived(BattleUnit& masterUnit) {
  masterUnit.SetValueMove(masterUnit.ValueMove() + param.value());
}
void BF_MoveUp::FinishDerived(BattleUnit& masterUnit) {
  masterUnit.SetValueMove(masterUnit.ValueMove() - param.value());
}

// A rate of 0 could never be undone: 1 percent always stays.
int32_t HealRateChangeBase::Delta() const { return std::max(m_Sign * param.value(), -99); }
// At least 1, since FinishDerived divides by it.
int32_t MapEffectRateBase::Rate() const { return std::max(eventParam().m_Int[0], 1); }

void HealRateChangeBase::StartDerived(BattleUnit& masterUnit) { masterUnit.SetFinalHealRateDelta(Delta()); }
void HealRateChangeBase::FinishDerived(BattleUnit& masterUnit) { masterUnit.SetFinalHealRateDeltaReciprocal(Delta()); }

void MapEffectRateBase::StartDerived(BattleUnit& masterUnit) { ScaleMapEffectRate(masterUnit, Rate(), 100); }
// Numerator and denominator swapped: at 150, a rate of 1 goes to 1.5 and back to 1.
void MapEffectRateBase::FinishDerived(BattleUnit& masterUnit) { ScaleMapEffectRate(masterUnit, 100, Rate()); }

EventParam BF_MapEffectUp::Param::Create(int32_t stackNum, int32_t rate) {
  // 100 itself, which changes nothing, passes here and in DBF_MapEffectDown.
  if (rate < 100) BattleException::Throw("rate(={0}) < 100", rate);
  return {.stackNum = stackNum, .m_Int = {rate}};
}
EventParam DBF_MapEffectDown::Param::Create(int32_t stackNum, int32_t rate) {
  if (rate > 100) BattleException::Throw("100 < rate(={0})", rate);
  return {.stackNum = stackNum, .m_Int = {rate}};
}

void BF_MountUpBase::StartDerived(BattleUnit& masterUnit) { masterUnit.SetPercentParamDelta(m_Kind, param.up()); }
void BF_MountUpBase::FinishDerived(BattleUnit& masterUnit) {
  masterUnit.SetPercentParamDeltaReciprocal(m_Kind, param.up());
}

void DBF_DebuffRateUp::StartDerived(BattleUnit& masterUnit) {
  ReserveEventData data{.id = EventId::OTH_TakeEventRateChange, .eventParam = DebuffRateChange(param.value())};
  masterUnit.AttachEventForce(std::make_shared<ReserveEventData>(std::move(data)), &masterUnit,
                              UnitEventParam::kRndRate100);
}

void DBF_DebuffRateUp::FinishDerived(BattleUnit& masterUnit) {
  // In any other process there is nothing to take back.
  if (process() != UnitEventParam::Process::WakeUp) return;
  // Found by what it is, which holds in a resumed battle too. Equal ones are as good as each other.
  const EventParam own = DebuffRateChange(param.value());
  for (const auto& change : masterUnit.GetEventArray(EventId::OTH_TakeEventRateChange)) {
    const EventParam& its = change->eventParam();
    if (its.stackNum != own.stackNum || its.m_Int != own.m_Int || its.m_IntArray != own.m_IntArray) continue;
    masterUnit.RemoveEvent({change->EventUniqueTag()});
    // Only one goes, as another DBF_DebuffRateUp of the same value still needs its own.
    return;
  }
}

void AddStatChanges(EventClasses& classes) {
  classes.Add<BF_HpUp, BF_PatkUp, BF_PdefUp, BF_MatkUp, BF_MdefUp, BF_AgiUp, BF_HealUp, BF_MoveUp, BF_MapEffectUp,
              BF_MountUpPatk, BF_MountUpMatk>();
  classes.Add<DBF_HpDown, DBF_PatkDown, DBF_PdefDown, DBF_MatkDown, DBF_MdefDown, DBF_AgiDown, DBF_HealDown,
              DBF_MapEffectDown, DBF_DebuffRateUp>();
}

}  // namespace Tessmoor::Rix::Battle
