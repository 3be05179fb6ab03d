/*
 * Packs a number and a list of event ids into event parameters and back, and shifts a unit's
 * revive rate while an event runs.
 */
#include "battle/events/RateModifiers.h"

#include "battle/events/Families.h"
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

UnitEventParam::Ids EventIdsParam::Ids() const {
  UnitEventParam::Ids ids;
  for (int32_t id : GetIntArray()) ids.push_back(EventId(id));
  return ids;
}

// The number goes to slot 0, where value() reads it; ids keep their order and duplicates.
EventParam EventIdsParam::Create(int32_t stackNum, int32_t value, const UnitEventParam::Ids& ids) {
  EventParam param{.stackNum = stackNum, .m_Int = {value}};
  for (EventId id : ids) param.m_IntArray.push_back(int32_t(id));
  return param;
}

// Added, not set, so that finishing takes back just this share: 10 becomes 30 with a rate of 20,
// then 10 again.
void OTH_ReviveRateChange::StartDerived(BattleUnit& masterUnit) { masterUnit.ReviveDeltaRate() += param.rate(); }
void OTH_ReviveRateChange::FinishDerived(BattleUnit& masterUnit) { masterUnit.ReviveDeltaRate() -= param.rate(); }

void AddRateModifiers(EventClasses& classes) {
  classes.Add<OTH_GiveEventRateChange, OTH_TakeEventRateChange, OTH_ReviveRateChange, OTH_ReduceRecastUp>();
}

}  // namespace Tessmoor::Rix::Battle
