#pragma once
#include "battle/events/BuffDebuffBase.h"
#include "battle/events/ReserveEventData.h"

// Barriers act between an action's computation and its effect: the battle's flow asks each target whether one of them
// can, and tells the event that it does. Nothing keeps the acting unit from what its own skill costs it. The
// passive-skill forms are for the end of a turn.
namespace Tessmoor::Rix::Battle {

/// The debuffs that are on their way to the unit.
std::vector<ReservePtr> GetReservedDebuffs(const BattleUnit& unit);

/// Turns all hits of a skill into nothing, once for each stack. Registering it again adds one use.
class BF_DamageBarrier : public BuffDebuffBase {
 public:
  using Param = EventParam::Stacks;
  using IsBlocked = bool (*)(Data::DamageAttribute::E damageAttribute);

  BF_DamageBarrier(const CtorData& data, RixDef::Battle::BarrierKind kind)
      : BuffDebuffBase(
            data, {.registerType = Register::StackNumAdd, .stackTiming = Timing::None, .cancelTiming = kReleasable},
            Category2::Idx1),
        m_Kind(kind) {}
  bool IsEnableReduceStack(BattleUnit& masterUnit) override { return false; }
  void Barriered(BattleUnit& unit, int64_t skillId);
  void BarrieredPassiveSkill(BattleUnit& unit);

 protected:
  static bool IsEnableBarrier(const BattleUnit& unit, int64_t skillId, EventId id, IsBlocked isBlocked);
  static bool IsEnableBarrierPassiveSkill(const BattleUnit& unit, EventId id, IsBlocked isBlocked);

 private:
  void Act(BattleUnit& unit, ScenarioTiming timing);

  RixDef::Battle::BarrierKind m_Kind;
};

template <EventId id, RixDef::Battle::BarrierKind kind, BF_DamageBarrier::IsBlocked isBlocked>
class DamageBarrier : public BF_DamageBarrier {
 public:
  explicit DamageBarrier(const CtorData& data) : BF_DamageBarrier(data, kind) {}
  static bool IsEnableBarrier(const BattleUnit& unit, int64_t skillId) {
    return BF_DamageBarrier::IsEnableBarrier(unit, skillId, id, isBlocked);
  }
  static bool IsEnableBarrierPassiveSkill(const BattleUnit& unit) {
    return BF_DamageBarrier::IsEnableBarrierPassiveSkill(unit, id, isBlocked);
  }
  /// For the preview of a skill.
  static bool IsEnableBarrierEstimate(const Data::SkillCommon& skill) { return isBlocked(skill.DamageAttribute()); }
};
class BF_PatkBarrier : public DamageBarrier<EventId::BF_PatkBarrier, RixDef::Battle::BarrierKind::Patk,
                                            Data::DamageAttribute::IsPatkDamage> {
 public:
  using DamageBarrier::DamageBarrier;
};
class BF_MatkBarrier : public DamageBarrier<EventId::BF_MatkBarrier, RixDef::Battle::BarrierKind::Matk,
                                            Data::DamageAttribute::IsMatkDamage> {
 public:
  using DamageBarrier::DamageBarrier;
};

/// Throws away the debuffs that are on their way. A turn in which it does costs one stack, however many they are.
class BF_DebuffBarrier : public BuffDebuffBase {
 public:
  using Param = EventParam::Stacks;

  explicit BF_DebuffBarrier(const CtorData& data)
      : BuffDebuffBase(data, {.registerType = Register::StackNumAdd,
                              .stackTriggerType = TriggerType::None,
                              .stackTiming = Timing::FightInitFinitialize}) {}
  bool IsEnableReduceStack(BattleUnit& masterUnit) override;
  static bool IsEnableBarrier(const BattleUnit& unit);
  void Barriered(BattleUnit& unit);
  void BarrieredPassiveSkill(BattleUnit& unit);

 private:
  void Act(BattleUnit& unit, ScenarioTiming timing);
};

/// Gives a part of a hit back to the attacker.
class BF_Reflect : public BuffDebuffBase {
 public:
  struct Param : EventParam::View {
    using View::View;
    int32_t damageRate() const { return GetInt(0); }  // percent
    static EventParam Create(int32_t stackNum, int32_t damageRate) {
      return {.stackNum = stackNum, .m_Int = {damageRate}};
    }
  };

  explicit BF_Reflect(const CtorData& data) : BuffDebuffBase(data, {.cancelTiming = kReleasable}, Category2::Idx1) {}
  bool IsEnableReduceStack(BattleUnit& masterUnit) override { return isReflected; }
  void Reflected(BattleUnit& unit);

 private:
  Param param{eventParam()};
  bool isReflected = false;  // ever
};

}  // namespace Tessmoor::Rix::Battle
