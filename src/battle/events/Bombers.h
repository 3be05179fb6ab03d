#pragma once
#include "battle/events/EventBase.h"

namespace Tessmoor::Rix::Battle {

/// A countdown. At its end the unit explodes: every rival near it takes the damage of the unit's normal attack.
class OTH_BomberBase : public EventBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t range() const { return GetInt(0); }       // cells
    int32_t damageRate() const { return GetInt(1); }  // percent
    static EventParam Create(int32_t stackNum, int32_t range, int32_t damageRate) {
      return {.stackNum = stackNum, .m_Int = {range, damageRate}};
    }
  };

  explicit OTH_BomberBase(const CtorData& data)
      : EventBase(data, {.registerType = Register::Add, .cancelTiming = Battle::CancelTiming::Left}) {}
  void FinishDerived(BattleUnit& masterUnit) override;

 protected:
  /// Each class is for one kind of normal attack.
  virtual bool IsFitting(const Data::SkillCommon& normalSkill) const = 0;

 private:
  Param param{eventParam()};
};

}  // namespace Tessmoor::Rix::Battle
