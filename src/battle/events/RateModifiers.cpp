#include "battle/events/RateModifiers.h"

#include "battle/events/Families.h"

namespace Tessmoor::Rix::Battle {

EventParam EventRateChangeBase::Param::Create(int32_t stackNum, int32_t deltaRate,
                                              const UnitEventParam::Ids& eventIds) {
  EventParam param{.stackNum = stackNum, .m_Int = {deltaRate}};
  for (EventId id : eventIds) param.m_IntArray.push_back(int32_t(id));
  return param;
}

void AddRateModifiers(EventClasses& classes) { classes.Add<OTH_GiveEventRateChange, OTH_TakeEventRateChange>(); }

}  // namespace Tessmoor::Rix::Battle
