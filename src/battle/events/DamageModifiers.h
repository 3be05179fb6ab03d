#pragma once
#include "battle/events/BuffDebuffBase.h"
#include "battle/events/RateModifiers.h"

// Events that do nothing themselves: the damage calculation asks both units for them at every hit.
namespace Tessmoor::Rix::Battle {

/// Multiplies the damage that its unit deals and receives, until this turn ends.
class OTH_FinalDamageRateChange : public EventBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t percent() const { return GetInt(0); }
    static EventParam Create(int32_t percent) { return {.stackNum = 1, .m_Int = {percent}}; }
  };

  explicit OTH_FinalDamageRateChange(const CtorData& data)
      : EventBase(data, {.registerType = Register::Add,
                         .stackTiming = Timing::EveryTurnEnd,
                         .cancelTiming = Battle::CancelTiming::Left}) {}
  float GetDamageRate() const { return float(param.percent()) / 100; }

 private:
  Param param{eventParam()};
};

/// Stands in for the unit's own attack for a turn.
class OTH_ForceAttackBase : public EventBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t attackBase() const { return GetInt(0); }
    static EventParam Create(int32_t attackBase) { return {.stackNum = 1, .m_Int = {attackBase}}; }
  };

  explicit OTH_ForceAttackBase(const CtorData& data) : EventBase(data, Rules::Lasting(Register::Renew)) {}
  int32_t GetAttackBase() const { return param.attackBase(); }

 private:
  Param param{eventParam()};
};

/// More damage against who has one of some debuffs.
class OTH_DebuffTargetDamageUp : public EventBase {
 public:
  using Param = EventIdsParam;  // percent more

  explicit OTH_DebuffTargetDamageUp(const CtorData& data);
  float GetDamageRate() const { return float(param.value() + 100) / 100; }
  bool IsDamageUp(const UnitEventParam::Ids& checkIds) const;

 private:
  Param param{eventParam()};
};

/// What changes the damage that a unit receives. With `isStackAttack` only turns with an attack use up stacks.
class ReceivedDamageBase : public BuffDebuffBase {
 public:
  using BuffDebuffBase::BuffDebuffBase;
  bool IsEnableReduceStack(BattleUnit& masterUnit) override;

 protected:
  int32_t rate() const { return eventParam().m_Int[0]; }  // percent
  static EventParam CreateParam(int32_t stackNum, int32_t rate, bool isStackAttack) {
    return {.stackNum = stackNum, .m_Bool = {isStackAttack}, .m_Int = {rate}};
  }
};

/// The unit receives only `rate` percent.
class BF_ReceiveDamageDown : public ReceivedDamageBase {
 public:
  struct Param {
    static EventParam Create(int32_t stackNum, int32_t rate, bool isStackAttack);  // at most 100
  };

  explicit BF_ReceiveDamageDown(const CtorData& data) : ReceivedDamageBase(data, {.registerType = Register::Add}) {}
  float GetDamageRate() const { return float(rate()) / 100; }
  int32_t GetDownRate() const { return 100 - rate(); }
};

/// The unit receives `rate` percent.
class DBF_ReceiveDamageUp : public ReceivedDamageBase {
 public:
  struct Param {
    static EventParam Create(int32_t stackNum, int32_t rate, bool isStackAttack);  // at least 100
  };

  explicit DBF_ReceiveDamageUp(const CtorData& data) : ReceivedDamageBase(data, {.cancelTiming = kReleasable}) {}
  float GetDamageRate() const { return float(rate()) / 100; }
};

/// The unit receives `rate` percent less. Every turn uses up a stack, whoever acts.
class OTH_ReduceDamage : public ReceivedDamageBase {
 public:
  struct Param {
    static EventParam Create(int32_t stackNum, int32_t rate, bool isStackAttack);  // 0 to 100
  };

  explicit OTH_ReduceDamage(const CtorData& data)
      : ReceivedDamageBase(data, Rules::Lasting(Register::Add, Timing::EveryTurnEnd)) {}
  int32_t GetReduceRate() const { return rate(); }
  float GetDamageRate() const { return float(100 - rate()) / 100; }
};

/// Whom the unit attacks has no use of receiving less.
class OTH_IgnoreReduceDamage : public ReceivedDamageBase {
 public:
  struct Param {
    static EventParam Create(int32_t stackNum, bool isStackAttack) { return CreateParam(stackNum, 0, isStackAttack); }
  };

  explicit OTH_IgnoreReduceDamage(const CtorData& data) : ReceivedDamageBase(data, Rules::Lasting(Register::Add)) {}
};

}  // namespace Tessmoor::Rix::Battle
