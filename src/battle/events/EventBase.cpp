/*
 * Carries a status event through its life: creation, start, turn hooks, countdown, cancelling and
 * finish. The state that lasts sits in a shared entity entry, so an event rebuilt from a saved
 * battle adopts its old entry. The Main methods do the common bookkeeping and leave the effect to
 * virtual methods of the class. For stacks and for cancelling, the class's Rules are checked
 * before the class itself is asked.
 */
#include "battle/events/EventBase.h"

#include "base/Extensions.h"
#include "battle/events/Families.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"
#include "battle/model/Saturated.h"
#include "core/master/MasterDataManager.h"

namespace Tessmoor::Rix::Battle {

using EnumExtensions::HasFlag;

// Built once, on the first call. Calling each family by name keeps the table independent of the
// order in which source files initialise their statics; a new family needs its line here.
const EventBase::ClassTable& EventBase::Classes() {
  static const ClassTable classes = [] {
    ClassTable made;
    AddStatusDebuffs(made);
    AddStatChanges(made);
    AddMapEvents(made);
    AddBarriers(made);
    AddEvasion(made);
    AddRegeneration(made);
    AddDamageModifiers(made);
    AddRateModifiers(made);
    AddExtraTurns(made);
    AddDrain(made);
    AddBombers(made);
    AddPlacedMapEffects(made);
    return made;
  }();
  return classes;
}

EventBase::EventBase(const CtorData& data, const Rules& rules) : m_Rules(rules) {
  BattleEntityManager& entities = *BattleEntityManager::Instance();
  entityEvent = entities.GetEvent(data.unitTag, data.eventTag);
  if (entityEvent) return;  // of a saved battle
  entityEvent = EntityData::Event::Make(UnitEventParam::MaskKind(data.id));
  entityEvent->id = data.id;
  entityEvent->registerTiming = data.registerTiming;
  entityEvent->registerTurnNum = BattleManager::Instance()->nowTurnNum();
  entityEvent->wakeUpTiming = data.wakeUpTiming;
  entityEvent->sleepCount = data.sleepCount;
  entityEvent->stackOption = data.stackOption;
  entityEvent->eventParam = data.eventParam;
  // ChangeStackNum ignores an event that isn't awake, so its stacks hold until StartMain.
  entityEvent->process = UnitEventParam::Process::Sleep;
  if (data.linkedUnit) entityEvent->linkedUnitTag = data.linkedUnit->UniqueTag();
  entities.RegisterEvent(data.unitTag, entityEvent);
}

void EventBase::StartMain(BattleUnit& masterUnit) {
  entityEvent->process = UnitEventParam::Process::WakeUp;
  StartDerived(masterUnit);
}

void EventBase::Act(Timing timing, BattleUnit& masterUnit) {
  if (timing != Timing::SelfTurnStart && timing != Timing::SelfTurnEnd) return;
  if (!BattleManager::Instance()->IsActiveUnit(masterUnit)) return;
  timing == Timing::SelfTurnStart ? SelfTurnStart(masterUnit) : SelfTurnEnd(masterUnit);
}

void EventBase::WakeUp() {
  // Stops at 0: a count of 2 becomes 1, then 0, which also clears the wake-up timing. The effect
  // itself starts only in StartMain.
  entityEvent->sleepCount = std::max(entityEvent->sleepCount - 1, 0);
  if (!entityEvent->sleepCount) entityEvent->wakeUpTiming = Timing::None;
}

void EventBase::FinishMain(BattleUnit& masterUnit) {
  // The class goes first, while the entry is still registered: map stat changes read from it the
  // amount to take back.
  FinishDerived(masterUnit);
  BattleEntityManager::Instance()->RemoveEvent(masterUnit.UniqueTag(), EventUniqueTag());
}

bool EventBase::IsEnableReduceStackMain(Timing timing, BattleUnit& masterUnit) {
  // SetStackTriggerUnit has to run before this. While the trigger unit is null, a class with a
  // trigger type loses no stacks.
  if (m_Rules.stackTriggerType != TriggerType::None &&
      !(m_StackTriggerUnit && m_StackTriggerUnit->IsSame(masterUnit))) {
    return false;
  }
  if (stackNum() == UnitEventParam::kStackNumInfinity) return false;
  // With this option, an event registered in turn 5 keeps its stacks through turn 5 and can lose
  // the first in turn 6.
  if (HasFlag(stackOption(), UnitEventParam::StackOption::RegisterNextTurn) &&
      registerTurnNum() >= BattleManager::Instance()->nowTurnNum()) {
    return false;
  }
  return timing == m_Rules.stackTiming && IsEnableReduceStack(masterUnit);
}

void EventBase::ChangeStackNum(int32_t change) {
  int32_t& stacks = entityEvent->stackNum;
  if (process() != UnitEventParam::Process::WakeUp || stacks == UnitEventParam::kStackNumInfinity) return;
  if (stacks < 0) BattleException::Throw("stackNum(={0}) < 0", stacks);
  // Adding can't revive a spent event: 1 - 1 gives 0, and 0 + 1 stays 0.
  stacks = stacks >= 1 ? stacks + change : 0;
}

bool EventBase::IsEnableCancelMain(Battle::CancelTiming timing, BattleUnit& masterUnit, const CancelDamagedData* data) {
  return HasFlag(m_Rules.cancelTiming, timing) && IsEnableCancel(timing, masterUnit, data);
}

void EventBase::SetStackTriggerUnit(BattleUnit& masterUnit) {
  switch (m_Rules.stackTriggerType) {
    case TriggerType::None:
      m_StackTriggerUnit = nullptr;
      break;
    case TriggerType::AttachedUnit:
      m_StackTriggerUnit = &masterUnit;
      break;
    case TriggerType::LinkedUnit:
      // Without a link this is null and the countdown stands still, whereas SetCancelTriggerUnit
      // reports a missing link.
      m_StackTriggerUnit = LinkedUnit();
      break;
    default:
      BattleException::Throw("stackTriggertype(={0}) is error", m_Rules.stackTriggerType);
  }
}

void EventBase::SetCancelTriggerUnit(BattleUnit& masterUnit) {
  // The flags combine, so a class such as OTH_Drain gets both units. They are appended without
  // clearing the list, so a second call would enter them twice.
  if (HasFlag(m_Rules.cancelTriggerType, TriggerType::AttachedUnit)) m_CancelTriggerUnit.push_back(&masterUnit);
  if (!HasFlag(m_Rules.cancelTriggerType, TriggerType::LinkedUnit)) return;
  if (BattleUnit* linked = LinkedUnit()) {
    m_CancelTriggerUnit.push_back(linked);
  } else {
    BattleException::Throw(
        "triggerType is UnitEventParam.TriggerType.LinkedUnit, but entityEvent.IsLinkedUnitTagEmpty () is true "
        "(eventId:{0})",
        Id());
  }
}

BattleUnit* EventBase::LinkedUnit() const {
  return entityEvent->IsLinkedUnitTagEmpty() ? nullptr : BattleUnitManager::Instance()->GetUnit(LinkedUnitTag());
}

std::string EventBase::name() const {
  auto row = MasterDataManager::Instance()->GetBattleUnitStatus(int64_t(Id()));
  return row ? row->name : "";
}

std::string EventBase::description() const {
  auto row = MasterDataManager::Instance()->GetBattleUnitStatus(int64_t(Id()));
  if (!row) return "";
  std::string text = row->description;
  const std::pair<std::string_view, int32_t> places[] = {
      {"{stack}", stackNum()}, {"{direct}", row->direct_param}, {"{percent}", row->percent_param}};
  for (auto [place, value] : places) {
    const std::string word = value == UnitEventParam::kStackNumInfinity ? "∞" : std::to_string(value);
    // Replaces every occurrence, searching from the start each time. It ends because neither a
    // number nor ∞ contains a placeholder.
    for (size_t at; (at = text.find(place)) != text.npos;) text.replace(at, place.size(), word);
  }
  return text;
}

int32_t EventBase::MasterPercent() const {
  auto row = MasterDataManager::Instance()->GetBattleUnitStatus(int64_t(Id()));
  if (!row) BattleException::Throw("mBattleUnitStatus == null");
  // Tests the row again, so a missing one gives 0 should Throw return.
  return row ? row->percent_param : 0;
}

void EventBase::EventDamageAdd(RixDef::Battle::DamageKind kind, Timing timing, const BattleUnit* activeUnit,
                               const BattleUnit& targetUnit, Damages damages,
                               Data::DamageAttribute::E damageAttribute) {
  BattleManager::Instance()->AddDamageData(kind, timing, damageAttribute, int64_t(Id()), false, activeUnit, targetUnit,
                                           std::move(damages));
}

void EventBase::EventHealAdd(RixDef::Battle::HealKind kind, const BattleUnit* activeUnit, const BattleUnit& targetUnit,
                             float heal) {
  // Heals arrive as floats and are cut here, while EventDamageAdd expects finished int32_t values.
  BattleManager::Instance()->AddHealData(kind, int64_t(Id()), activeUnit, targetUnit, Saturated::Cut(heal));
}

}  // namespace Tessmoor::Rix::Battle
