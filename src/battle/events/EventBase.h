#pragma once
#include "battle/events/ReserveEventData.h"
#include "battle/model/ClassTable.h"
#include "battle/model/EntityData.h"
#include "core/records/UnitRecords.h"

namespace Tessmoor::Rix::Battle {

/// What registering does when the unit has the event already: put it beside the old ones, replace them, change nothing,
/// or give the old one a stack.
NAMED_ENUM(EventRegister, None, Add, Renew, First, StackNumAdd)

/// A status effect on a unit: a buff, a debuff, a map effect or another. It applies its effect when it starts, undoes
/// it when it finishes, whatever ends it, and counts its stacks down in between. What has to last lies in its entry of
/// the snapshot. See README.md for how one is written.
class EventBase : public ActionRoot {
 public:
  using Ptr = std::shared_ptr<EventBase>;
  using Register = EventRegister;

  struct CtorData {
    EventId id = EventId::None;
    std::string unitTag;
    Timing registerTiming = Timing::None;
    Timing wakeUpTiming = Timing::None;
    int32_t sleepCount = 0;
    UnitEventParam::StackOption stackOption = UnitEventParam::StackOption::None;
    EventParam eventParam;
    const BattleUnit* linkedUnit = nullptr;
    std::string eventTag;  // of a saved event
  };

  /// What ends those that skills can release.
  static constexpr Battle::CancelTiming kReleasable =
      Battle::CancelTiming::Released | Battle::CancelTiming::Left | Battle::CancelTiming::Stone;

  /// How the events of a class behave. The defaults are what most have.
  struct Rules {
    Register registerType = Register::Renew;
    TriggerType stackTriggerType = TriggerType::AttachedUnit;  // at whose timing a stack is used up; None: at anybody's
    Timing stackTiming = Timing::SelfTurnEnd;
    TriggerType cancelTriggerType = TriggerType::AttachedUnit;  // whose doings can end it
    Battle::CancelTiming cancelTiming = Battle::CancelTiming::Left | Battle::CancelTiming::Stone;

    /// Nothing but its stacks ends it.
    static Rules Lasting(Register registerType, Timing stackTiming = Timing::SelfTurnEnd) {
      return {.registerType = registerType,
              .stackTiming = stackTiming,
              .cancelTriggerType = TriggerType::None,
              .cancelTiming = Battle::CancelTiming::None};
    }
  };

  EventBase(const CtorData& data, const Rules& rules);

  // --- what a class of events does. `masterUnit` is the unit that has it. ---
  /// Once, when a new event is attached. Takes the stacks from the parameters.
  virtual void InitDerived() { SetStackNum(eventParam().stackNum); }
  /// Every event of everybody alive, at each turn's start.
  virtual void TurnStartInit() {}
  virtual void ActiveTurnEndInit() {}
  /// Applies the lasting effect.
  virtual void StartDerived(BattleUnit& masterUnit) {}
  /// Only in the unit's own turn.
  virtual void SelfTurnStart(BattleUnit& masterUnit) {}
  virtual void SelfTurnEnd(BattleUnit& masterUnit) {}
  /// Just before a cancel finishes it.
  virtual void Cancel(BattleUnit& masterUnit) {}
  /// Undoes the lasting effect.
  virtual void FinishDerived(BattleUnit& masterUnit) {}
  /// The stacks have run out; the finish follows.
  virtual void StackFinishDerived(BattleUnit& masterUnit) {}
  virtual bool IsEnableReduceStack(BattleUnit& masterUnit) { return true; }
  virtual bool IsEnableCancel(Battle::CancelTiming timing, BattleUnit& unit, const CancelDamagedData* data) {
    return true;
  }

  // --- what the unit does with it ---
  void InitMain() { InitDerived(); }
  void StartMain(BattleUnit& masterUnit);
  void Act(Timing timing, BattleUnit& masterUnit);
  /// One sleep passes.
  void WakeUp();
  void FinishMain(BattleUnit& masterUnit);
  void StackFinishMain(BattleUnit& masterUnit) { StackFinishDerived(masterUnit); }
  bool IsEnableReduceStackMain(Timing timing, BattleUnit& masterUnit);
  bool IsRemainStackNum() const { return stackNum() > 0; }
  void AddStackNum() { ChangeStackNum(1); }
  void ReduceStackNum() { ChangeStackNum(-1); }
  bool IsEnableCancelMain(Battle::CancelTiming timing, BattleUnit& masterUnit, const CancelDamagedData* data);
  void SetStackTriggerUnit(BattleUnit& masterUnit);
  void SetCancelTriggerUnit(BattleUnit& masterUnit);
  const Units& cancelTriggerUnit() const { return m_CancelTriggerUnit; }

  // --- what it is ---
  EventId Id() const { return entityEvent->id; }
  const std::string& EventUniqueTag() const { return entityEvent->uniqueTag; }
  const std::string& RootTag() const override { return entityEvent->uniqueTag; }
  Timing registerTiming() const { return entityEvent->registerTiming; }
  int32_t registerTurnNum() const { return entityEvent->registerTurnNum; }
  Timing wakeUpTiming() const { return entityEvent->wakeUpTiming; }
  int32_t sleepCount() const { return entityEvent->sleepCount; }
  UnitEventParam::StackOption stackOption() const { return entityEvent->stackOption; }
  UnitEventParam::Process process() const { return entityEvent->process; }
  int32_t stackNum() const { return entityEvent->stackNum; }
  void SetStackNum(int32_t value) { entityEvent->stackNum = value; }
  EventParam& eventParam() const { return entityEvent->eventParam; }
  EntityData::EventWork& entityWork() const { return entityEvent->work; }
  const std::string& LinkedUnitTag() const { return entityEvent->linkedUnitTag; }
  /// Null without one.
  BattleUnit* LinkedUnit() const;
  Register RegisterType() const { return m_Rules.registerType; }
  Timing StackTiming() const { return m_Rules.stackTiming; }
  Battle::CancelTiming CancelTiming() const { return m_Rules.cancelTiming; }
  /// From the master rows; empty for an event without one.
  std::string name() const;
  std::string description() const;
  /// How strong the master rows make it; a missing row is reported.
  int32_t MasterPercent() const;

  // --- what events use ---
  using Damages = std::vector<int32_t>;
  void EventDamageAdd(RixDef::Battle::DamageKind kind, Timing timing, const BattleUnit* activeUnit,
                      const BattleUnit& targetUnit, Damages damages,
                      Data::DamageAttribute::E damageAttribute = Data::DamageAttribute::E::None);
  void EventHealAdd(RixDef::Battle::HealKind kind, const BattleUnit* activeUnit, const BattleUnit& targetUnit,
                    float heal);

  // --- classes by name ---
  /// A class that can't go on every unit has a static `bool IsEnableRegister(const BattleUnit&, const EventParam&)`.
  using IsEnableRegisterFunc = bool (*)(const BattleUnit& unit, const EventParam& param);
  struct ClassInfo {
    std::string_view name;
    IsEnableRegisterFunc isEnableRegister = nullptr;
  };
  using ClassTable = Battle::ClassTable<EventId, EventBase, CtorData>;
  static const ClassTable& Classes();
  template <class T>
  static ClassInfo InfoOf(std::string_view name) {
    if constexpr (requires { &T::IsEnableRegister; }) return {name, &T::IsEnableRegister};
    return {name};
  }
  void SetClass(const ClassInfo& info) { m_ClassName = info.name; }

 protected:
  Rules m_Rules;

 private:
  void ChangeStackNum(int32_t change);

  std::shared_ptr<EntityData::Event> entityEvent;
  BattleUnit* m_StackTriggerUnit = nullptr;
  Units m_CancelTriggerUnit;
};

using EventClasses = EventBase::ClassTable;

}  // namespace Tessmoor::Rix::Battle
