#pragma once
#include "battle/events/BuffDebuffBase.h"

namespace Tessmoor::Rix::Battle {

/// Gives the unit a share of the base stats of its side's dead.
class BF_Necromancy : public BuffDebuffBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t absorb() const { return GetInt(0); }  // percent
    static EventParam Create(int32_t stackNum, int32_t absorb) { return {.stackNum = stackNum, .m_Int = {absorb}}; }
  };

  explicit BF_Necromancy(const CtorData& data) : BuffDebuffBase(data, {.registerType = Register::Add}) {}
  /// Nobody dead, nothing to absorb.
  static bool IsEnableRegister(const BattleUnit& unit, const EventParam& param);
  void StartDerived(BattleUnit& masterUnit) override;
  void FinishDerived(BattleUnit& masterUnit) override;

 private:
  void AddAbsorbed(BattleUnit& masterUnit, int32_t sign);

  Param param{eventParam()};
};

/// Heals the unit at the start of each of its turns, by a share of the maximum HP that the master rows tell.
class BF_Regene : public BuffDebuffBase {
 public:
  using Param = EventParam::Stacks;

  explicit BF_Regene(const CtorData& data)
      : BuffDebuffBase(data, {.stackTiming = Timing::SelfTurnStart, .cancelTiming = kReleasable}, Category2::Idx1) {}
  void SelfTurnStart(BattleUnit& masterUnit) override;

 protected:
  const int32_t m_HealRate = MasterPercent();
};

/// The same, unseen and whatever else changes the unit's heals.
class BF_Maregene : public BF_Regene {
 public:
  using BF_Regene::BF_Regene;
  void SelfTurnStart(BattleUnit& masterUnit) override;
};

}  // namespace Tessmoor::Rix::Battle
