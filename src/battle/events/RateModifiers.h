#pragma once
#include "battle/events/EventBase.h"

namespace Tessmoor::Rix::Battle {

/// Changes the chance that some events land: those that the unit gives, or those that it is given.
class EventRateChangeBase : public EventBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t deltaRate() const { return GetInt(0); }  // percentage points
    bool Has(EventId id) const { return std::ranges::find(GetIntArray(), int32_t(id)) != GetIntArray().end(); }
    static EventParam Create(int32_t stackNum, int32_t deltaRate, const UnitEventParam::Ids& eventIds);
  };

  explicit EventRateChangeBase(const CtorData& data)
      : EventBase(data, {.registerType = Register::Add, .cancelTiming = Battle::CancelTiming::Left}) {}
  /// 0 for an event that it doesn't concern.
  int32_t GetDeltaRate(EventId id) const { return param.Has(id) ? param.deltaRate() : 0; }

 private:
  Param param{eventParam()};
};

class OTH_GiveEventRateChange : public EventRateChangeBase {
 public:
  using EventRateChangeBase::EventRateChangeBase;
};
class OTH_TakeEventRateChange : public EventRateChangeBase {
 public:
  using EventRateChangeBase::EventRateChangeBase;
};

}  // namespace Tessmoor::Rix::Battle
