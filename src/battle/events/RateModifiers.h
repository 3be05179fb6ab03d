#pragma once
#include "battle/events/EventBase.h"

namespace Tessmoor::Rix::Battle {

/// A number for some events.
struct EventIdsParam : EventParam::View {
  using View::View;
  int32_t value() const { return GetInt(0); }
  bool Has(EventId id) const { return std::ranges::count(GetIntArray(), int32_t(id)) > 0; }
  UnitEventParam::Ids Ids() const;
  static EventParam Create(int32_t stackNum, int32_t value, const UnitEventParam::Ids& ids);
};

/// Changes the chance that some events land, by percentage points: those that the unit gives, or those that it is
/// given.
class EventRateChangeBase : public EventBase {
 public:
  using Param = EventIdsParam;

  explicit EventRateChangeBase(const CtorData& data)
      : EventBase(data, {.registerType = Register::Add, .cancelTiming = Battle::CancelTiming::Left}) {}
  /// 0 for an event that it doesn't concern.
  int32_t GetDeltaRate(EventId id) const { return param.Has(id) ? param.value() : 0; }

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

/// Changes the share of HP with which the unit revives, by percentage points. Nothing cancels it.
class OTH_ReviveRateChange : public EventBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t rate() const { return GetInt(0); }
    static EventParam Create(int32_t stackNum, int32_t rate) { return {.stackNum = stackNum, .m_Int = {rate}}; }
  };

  explicit OTH_ReviveRateChange(const CtorData& data) : EventBase(data, Rules::Lasting(Register::Renew)) {}
  void StartDerived(BattleUnit& masterUnit) override;
  void FinishDerived(BattleUnit& masterUnit) override;

 private:
  Param param{eventParam()};
};

/// Shortens the wait after the unit's commands. Nothing cancels it.
class OTH_ReduceRecastUp : public EventBase {
 public:
  using Param = OTH_ReviveRateChange::Param;

  explicit OTH_ReduceRecastUp(const CtorData& data) : EventBase(data, Rules::Lasting(Register::Add)) {}
  float CalcRecastWait(float recast) const { return float(100 - param.rate()) * recast / 100; }

 private:
  Param param{eventParam()};
};

}  // namespace Tessmoor::Rix::Battle
