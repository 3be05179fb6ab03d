// The status events of a unit: on their way, attached, driven, cancelled, finished and asked for.
#include "base/Random.h"
#include "battle/events/EventBase.h"
#include "battle/events/RateModifiers.h"
#include "battle/events/StatusDebuffs.h"
#include "battle/events/UnitEventTable.h"
#include "battle/model/BattleEntityManager.h"
#include "battle/model/BattleException.h"
#include "battle/model/BattleFieldManager.h"
#include "battle/model/BattleManager.h"
#include "battle/model/BattleUnitManager.h"

namespace Tessmoor::Rix::Battle {

using UnitEventParam::Group;

// --- chance ---

int32_t BattleUnit::MakeRand() { return Random::Range(0, 998); }

// A rate below 1 misses without drawing a number, and one above 100 counts as 100, so callers can
// pass sums that have left the range 1 to 100.
bool BattleUnit::isHitRand(int32_t rndRate) {
  return rndRate >= 1 && MakeRand() < std::min(rndRate, 100) * RAND_CORRECTION;
}

// Sums what this unit's own events add to or take from the chance of giving the event. The sum is
// 0 without such events and is not clamped here.
int32_t BattleUnit::GetGiveEventRate(EventId id) const {
  int32_t sum = 0;
  for (auto* change : GetEventArray<OTH_GiveEventRateChange>(EventId::OTH_GiveEventRateChange)) {
    sum += change->GetDeltaRate(id);
  }
  return sum;
}

// Two draws must both hit: one on the rate after the changes of giver and taker, one on the rate
// this unit's debuff resistance leaves for the event's category.
bool BattleUnit::IsAttachRandom(const BattleUnit* giveUnit, EventId id, int32_t rndRate) const {
  // With a rate of 30, a giver's change of 20 and a taker's change of -10, the first draw is made
  // at 40. A null giver adds nothing.
  int32_t chance = rndRate + (giveUnit ? giveUnit->GetGiveEventRate(id) : 0);
  for (auto* change : GetEventArray<OTH_TakeEventRateChange>(EventId::OTH_TakeEventRateChange)) {
    chance += change->GetDeltaRate(id);
  }
  // A base rate below 1 fails even when the changes lift the sum above 0: a rate of 0 with a
  // change of 50 may hit the draw and is still refused.
  if (!isHitRand(chance) || rndRate < 1) return false;
  return isHitRand(GetRndRateDebuffResist(UnitEventParam::GetDebuffCategory(id)));
}

// This draws anew at each call, so the same question can get different answers. Ask once and keep
// the result.
bool BattleUnit::checkRegisterRate(EventId id, const BattleUnit* giveUnit, int32_t rndRate) const {
  return IsAttachRandom(giveUnit, id, rndRate);
}

// --- on their way ---

bool BattleUnit::isCorrectReserveEventData(const ReserveEventData* data) {
  if (!data) return false;
  // An event that waits for a timing needs a sleepCount of at least 1.
  if (data->wakeUpTiming != Timing::None && data->sleepCount < 1) {
    BattleException::Throw(
        "data.wakeUpTiming(={0}) != RixDef.Battle.Timing.None, but data.sleepCount(={1}) <= 0 (skillId:{2})",
        data->wakeUpTiming, data->sleepCount, data->id);
  }
  EventKind kind = UnitEventParam::MaskKind(data->id);
  if (!UnitEventParam::IsEnableKind(kind)) {
    BattleException::Throw("UnitEventParam.IsEnableKind(kind={0}) is false (skillId={1}))", kind, data->id);
  }
  const EventBase::ClassInfo* info = EventBase::Classes().Find(data->id);
  // An id without class info, or a class without a check of its own, passes here. A missing class
  // only shows up in createEventClass.
  return !info || !info->isEnableRegister || info->isEnableRegister(*this, data->eventParam);
}

// Puts the event on the waiting list; nothing takes effect before AttachEventAll. Without a giver
// no chance is drawn, and null data ends in false through isCorrectReserveEventData.
bool BattleUnit::ReserveEvent(ReservePtr data, const BattleUnit* giveUnit, int32_t rndRate) {
  if (data && giveUnit && !IsAttachRandom(giveUnit, data->id, rndRate)) return false;
  if (!isCorrectReserveEventData(data.get())) return false;
  m_ReserveEventData.push_back(std::move(data));
  return true;
}

// A rate of 100 with a giver is still no certainty, since the rate changes and the debuff
// resistance are applied to it.
bool BattleUnit::ReserveEvent(EventId id, const BattleUnit* giveUnit) {
  return ReserveEvent(std::make_shared<ReserveEventData>(ReserveEventData{.id = id}), giveUnit,
                      UnitEventParam::kRndRate100);
}

// Takes over an event from saved state. Its unique tag goes along, and AttachEvent recognises by
// it that the event must not be initialised and started a second time.
bool BattleUnit::ReserveEvent(const EntityData::Event& entityEvent) {
  ReserveEventData data{.id = entityEvent.id,
                        .wakeUpTiming = entityEvent.wakeUpTiming,
                        .sleepCount = entityEvent.sleepCount,
                        .eventParam = entityEvent.eventParam,
                        .eventTag = entityEvent.uniqueTag};
  if (!entityEvent.IsLinkedUnitTagEmpty()) {
    data.linkedUnit = BattleUnitManager::Instance()->GetUnit(entityEvent.linkedUnitTag);
  }
  return ReserveEvent(std::make_shared<ReserveEventData>(std::move(data)), nullptr, UnitEventParam::kRndRate100);
}

void BattleUnit::RemoveReserveEventData(const std::vector<ReservePtr>& dataArray) {
  // Entries are compared by pointer, not by content, so another reservation with the same id
  // stays.
  std::erase_if(m_ReserveEventData, [&](const ReservePtr& data) { return std::ranges::count(dataArray, data) > 0; });
}

// --- attaching ---

void BattleUnit::AttachEventAll() {
  // What is reserved on the unit meanwhile is dropped with the rest.
  for (const ReservePtr& data : GetReserveEventData()) AttachEvent(*data);
  // The results of AttachEvent are not looked at, so a reservation that failed to attach is gone
  // as well.
  m_ReserveEventData.clear();
}

// Attaches at once, past the waiting list. Unlike in ReserveEvent, a rate of exactly kRndRate100
// skips the draws altogether, and the debuff resistance with them.
bool BattleUnit::AttachEventForce(ReservePtr data, const BattleUnit* giveUnit, int32_t rndRate) {
  if (!isCorrectReserveEventData(data.get())) return false;
  if (giveUnit && rndRate != UnitEventParam::kRndRate100 && !IsAttachRandom(giveUnit, data->id, rndRate)) return false;
  return AttachEvent(*data);
}

BattleUnit::EventPtr BattleUnit::createEventClass(const ReserveEventData& data) {
  // The constructor gets the reservation's values and this unit's tag. The new event is not in
  // m_UnitEventList yet; addEventClass decides on that.
  const EventBase::CtorData ctor{data.id,           UniqueTag(),     data.registerTiming,
                                 data.wakeUpTiming, data.sleepCount, data.stackOption,
                                 data.eventParam,   data.linkedUnit, data.eventTag};
  const size_t savedEvents = EntityUnitEvent().m_EventList.size();
  try {
    EventPtr event = EventBase::Classes().Create(data.id, ctor);
    if (!event) BattleException::Throw("eventId(={0}) don't exist class", data.id);
    return event;
  } catch (const std::exception& e) {
    BattleException::Throw("{0} Exception caught.", e.what());
    EntityUnitEvent().m_EventList.resize(savedEvents);
    return nullptr;
  }
}

// Creates the event, lets addEventClass settle it against those already present, then logs and
// starts it. True also covers the case where only a stack was added to an existing event.
bool BattleUnit::AttachEvent(const ReserveEventData& data) {
  EventPtr event = createEventClass(data);
  if (!event) return false;
  Added added = addEventClass(event);
  // A dropped event leaves nothing in the snapshot, where its constructor has put it.
  if (added != Added::New) BattleEntityManager::Instance()->RemoveEvent(UniqueTag(), event->EventUniqueTag());
  if (added == Added::No) return false;

  BattleManager::Instance()->AddEventRegisterLog(*this, data.id);
  if (added == Added::New) {
    // The skill behind the event keeps its tag. A root that is null or not a skill gives a null
    // pointer here and is passed over.
    if (auto skill = dynamic_cast<SkillBase*>(data.registerRoot.get())) {
      skill->registerEventTags().push_back(event->EventUniqueTag());
    }
    // What an event of a saved battle has done is in the unit's saved state.
    if (data.eventTag.empty()) {
      event->InitMain();
      // An event that still sleeps is only initialised; ActiveEvent calls its StartMain once
      // sleepCount is below 1.
      if (event->sleepCount() < 1) event->StartMain(*this);
    }
  }
  // This also runs when the stone was only stacked. This unit is passed as the trigger, so other
  // units lose only events that list it among their cancel triggers.
  if (data.id == EventId::DBF_Stone) {
    for (BattleUnit* unit : Units(BattleUnitManager::Instance()->GetAllUnits())) {
      unit->CancelEvent(CancelTiming::Stone, *this);
    }
  }
  return true;
}

// The event already attached, not the new one, decides what happens to a second one of the same
// id: both stay, the old ones end, the new one is refused, or the old one gains a stack.
BattleUnit::Added BattleUnit::addEventClass(const EventPtr& event) {
  Events present = GetEventArray(event->Id());
  if (!present.empty()) {
    using Register = EventBase::Register;
    switch (present[0]->RegisterType()) {
      case Register::Add:
        break;
      case Register::Renew:
        // The old ones end before the new one joins the list. GetEventArray returned a copy, so
        // finishing them does not disturb this loop.
        for (const EventPtr& old : present) finishEventLocal(old);
        break;
      case Register::First:
        return Added::No;
      case Register::StackNumAdd:
        // A stacking event may be attached only once, otherwise it would be unclear which one
        // takes the stack.
        if (present.size() == 1) {
          present[0]->AddStackNum();
          return Added::Stack;
        }
        BattleException::Throw("findClasses.Length(={0}) != 1 (className:{1})", present.size(),
                               present[0]->ClassName());
        return Added::No;
      default:
        BattleException::Throw("findClasses [0].RegisterType(={0}) is error(id={1})", present[0]->RegisterType(),
                               event->Id());
    }
  }
  // The trigger units are set before the event joins the list, because cancelEventLocal compares
  // the triggering unit with them.
  event->SetStackTriggerUnit(*this);
  event->SetCancelTriggerUnit(*this);
  m_UnitEventList.push_back(event);
  return Added::New;
}

// The map events of the former square are cancelled first, so a unit on a square without an
// effect, or off the field, just loses them.
void BattleUnit::AttachedMapEffect() {
  CancelEvent(CancelTiming::Released, *this, nullptr, EventKind::Map);
  const BattleFieldManager& field = *BattleFieldManager::Instance();
  Vec2 pos = field.GetUnitPos(*this);
  if (field.IsPosFieldOut(pos)) return;
  const MapchipEffect* mapEffect = field.GetMapEffect(pos);
  if (!mapEffect || mapEffect->kind() == MapchipEffect::Kind::None) return;
  EventId id = BattleFieldManager::GetMapEffectEventId(mapEffect->kind());
  if (id == EventId::None || !mapEffect->effect()) {
    BattleException::Throw("mapEffectEnumTable.ContainsKey(mapEffect.Kind(={0})) is false (pos:({1}, {2}))",
                           mapEffect->kind(), pos.x, pos.y);
    return;
  }
  ReserveEventData data{.id = id, .eventParam = mapEffect->effect()->CreateEventParam()};
  // There is no giver, so the effect of a square attaches without a draw.
  AttachEventForce(std::make_shared<ReserveEventData>(std::move(data)), nullptr, UnitEventParam::kRndRate100);
}

// --- driving ---

void BattleUnit::TurnStartInitEvent() {
  for (const EventPtr& event : HasEvents()) event->TurnStartInit();
}

void BattleUnit::AcitveTurnEndInitEvent() {
  for (const EventPtr& event : HasEvents()) event->ActiveTurnEndInit();
}

void BattleUnit::WakeUp(Timing timing) {
  for (const EventPtr& event : HasEvents()) {
    // Only events waiting for exactly this timing are told. Whether one may start is read from its
    // sleepCount in ActiveEvent.
    if (event->wakeUpTiming() == timing) event->WakeUp();
  }
}

void BattleUnit::ActiveEvent(Timing timing) {
  for (const EventPtr& event : HasEvents()) {
    // Another one may have ended it meanwhile.
    if (!std::ranges::count(m_UnitEventList, event) || event->sleepCount() >= 1) continue;
    // This catches events that were attached asleep and have not been started yet.
    if (event->process() == UnitEventParam::Process::Sleep) event->StartMain(*this);
    event->Act(timing, *this);
    // The stack goes down after the action, so the last one still counts: an event with one stack
    // acts, drops to 0 and is finished below.
    if (event->IsEnableReduceStackMain(timing, *this)) event->ReduceStackNum();
    if (event->stackNum() < 1) {
      // This runs only for events whose stacks ran out here, ahead of FinishMain. A cancelled
      // event goes to finishEventLocal without it.
      event->StackFinishMain(*this);
      finishEventLocal(event);
    }
  }
}

// --- ending ---

BattleUnit::EventPtr BattleUnit::FindEvent(std::string_view eventTag) const {
  auto found = std::ranges::find(m_UnitEventList, eventTag,
                                 [](const EventPtr& event) { return std::string_view(event->EventUniqueTag()); });
  return found == m_UnitEventList.end() ? nullptr : *found;
}

// The pointer is taken by value and keeps the event alive while it leaves the list. FinishMain
// runs with the event still attached, and an event already gone is ignored, so finishing twice is
// harmless.
void BattleUnit::finishEventLocal(EventPtr event) {
  if (!std::ranges::count(m_UnitEventList, event)) return;
  event->FinishMain(*this);
  std::erase(m_UnitEventList, event);
}

// Works in two passes: each candidate is judged and told of its cancellation before the first one
// is finished. The flags match the candidates by index.
std::vector<bool> BattleUnit::cancelEventLocal(CancelTiming timing, const BattleUnit& triggerUnit,
                                               const Events& candidates, const CancelDamagedData* data) {
  std::vector<bool> isCancelled;
  for (const EventPtr& event : candidates) {
    bool isTrigger = std::ranges::any_of(event->cancelTriggerUnit(),
                                         [&](const BattleUnit* unit) { return unit->IsSame(triggerUnit); });
    isCancelled.push_back(isTrigger && event->IsEnableCancelMain(timing, *this, data));
    if (isCancelled.back()) event->Cancel(*this);
  }
  for (size_t i = 0; i < candidates.size(); ++i) {
    if (isCancelled[i]) finishEventLocal(candidates[i]);
  }
  return isCancelled;
}

bool BattleUnit::CancelEvent(CancelTiming timing, const BattleUnit& triggerUnit, const CancelDamagedData* data) {
  return std::ranges::count(cancelEventLocal(timing, triggerUnit, HasEvents(), data), true) > 0;
}

std::vector<bool> BattleUnit::CancelEvent(CancelTiming timing, const BattleUnit& triggerUnit,
                                          const CancelDamagedData* data, const Ids& ids) {
  std::vector<bool> isCancelled;
  for (EventId id : ids) {
    // There is one flag per id, true if at least one of its events was cancelled. The events of
    // one id are finished before the next id is judged.
    isCancelled.push_back(std::ranges::count(cancelEventLocal(timing, triggerUnit, GetEventArray(id), data), true));
  }
  return isCancelled;
}

std::vector<bool> BattleUnit::CancelEvent(CancelTiming timing, const BattleUnit& triggerUnit,
                                          const CancelDamagedData* data,
                                          const std::vector<std::string>& eventUniqueTags) {
  Events candidates;
  for (const std::string& tag : eventUniqueTags) {
    // Tags without an attached event are left out, so the flags follow the events found: three
    // tags with one unknown give two flags.
    if (EventPtr event = FindEvent(tag)) candidates.push_back(event);
  }
  return cancelEventLocal(timing, triggerUnit, candidates, data);
}

bool BattleUnit::CancelEvent(CancelTiming timing, const BattleUnit& triggerUnit, const CancelDamagedData* data,
                             EventKind kind, Group groupNo) {
  Events candidates = HasEvents();
  std::erase_if(candidates, [&](const EventPtr& event) {
    // Group::None stands for every group of the kind.
    return !UnitEventParam::IsMatchKind(event->Id(), kind) ||
           (groupNo != Group::None && !UnitEventParam::IsGroup(event->Id(), groupNo));
  });
  return std::ranges::count(cancelEventLocal(timing, triggerUnit, candidates, data), true) > 0;
}

// Takes events out of the snapshot and the list without calling Cancel or FinishMain, so none of
// their ending effects run from here.
void BattleUnit::RemoveEvent(const std::vector<std::string>& eventTags) {
  for (const std::string& tag : eventTags) {
    EventPtr event = FindEvent(tag);
    if (!event) continue;
    BattleEntityManager::Instance()->RemoveEvent(UniqueTag(), tag);
    std::erase(m_UnitEventList, event);
  }
}

void BattleUnit::AddStackNum(int32_t addNum, const Ids& ids) {
  for (EventId id : ids) {
    for (const EventPtr& event : GetEventArray(id)) {
      // Stacks are added one by one through the event itself; an addNum below 1 changes nothing.
      for (int32_t i = 0; i < addNum; ++i) event->AddStackNum();
    }
  }
}

void BattleUnit::ReduceStackNum(int32_t reduceNum, const Ids& ids) {
  for (EventId id : ids) {
    for (const EventPtr& event : GetEventArray(id)) {
      for (int32_t i = 0; i < reduceNum; ++i) event->ReduceStackNum();
      // The test for less than 1 comes after all reductions, so taking 5 from an event with 2
      // stacks finishes it once.
      if (event->stackNum() < 1) finishEventLocal(event);
    }
  }
}

void BattleUnit::ReduceStackNum(int32_t reduceNum, EventKind kind, Group groupNo) {
  ReduceStackNum(reduceNum, GetEventIds(kind, groupNo));
}

// Builds the ids from each number and group of the kind, whether the unit has such events or not.
// Combinations without an event come back as None and are skipped.
BattleUnit::Ids BattleUnit::GetEventIds(EventKind kind, Group groupNo) {
  Ids ids;
  for (int group = UnitEventParam::GroupRange::Min; group <= UnitEventParam::GroupRange::Max; ++group) {
    if (groupNo != Group::None && groupNo != Group(group)) continue;
    for (int no = UnitEventParam::EventNoMin; no <= UnitEventParam::EventNoMax; ++no) {
      EventId id = UnitEventParam::CreateId(no, kind, Group(group));
      if (id != EventId::None) ids.push_back(id);
    }
  }
  return ids;
}

void BattleUnit::BlowUpBomb(int32_t addDamageRate) {
  for (const EventPtr& event : GetEventArray({EventId::DBF_CharmPdamage, EventId::DBF_CharmMdamage})) {
    auto charm = dynamic_cast<DBF_CharmBase*>(event.get());
    if (!charm) continue;
    // The rate must be raised before finishEventLocal, which runs the charm's FinishMain and takes
    // it off the unit.
    charm->AddDamageRate(addDamageRate);
    finishEventLocal(event);
  }
}

// --- questions ---

EventBase* BattleUnit::GetEvent(EventId id) const {
  // Gives the event attached first if there are several. The pointer does not own it, so it must
  // not be kept beyond the event's end.
  auto found = std::ranges::find(m_UnitEventList, id, [](const EventPtr& event) { return event->Id(); });
  return found == m_UnitEventList.end() ? nullptr : found->get();
}

// Returns a copy in order of attachment, not in the order of the ids. Callers rely on that copy
// when they finish events while looping over it.
BattleUnit::Events BattleUnit::GetEventArray(const Ids& ids) const {
  Events found = m_UnitEventList;
  std::erase_if(found, [&](const EventPtr& event) { return !std::ranges::count(ids, event->Id()); });
  return found;
}

bool BattleUnit::ExistsEvent(EventId id) const {
  EventKind kind = UnitEventParam::MaskKind(id);
  if (!UnitEventParam::IsEnableKind(kind)) {
    BattleException::Throw("UnitEventParam.IsEnableKind(kind={0}) is false (id:{1})", kind, id);
  }
  // An event without stacks left does not count as existing here, though GetEvent and
  // HasCountEvent still find it.
  return std::ranges::any_of(m_UnitEventList,
                             [id](const EventPtr& event) { return event->Id() == id && event->IsRemainStackNum(); });
}

bool BattleUnit::ExistsEventAnd(std::span<const EventId> ids) const {
  // An empty list gives true here, but false in ExistsEventOr.
  return std::ranges::all_of(ids, [this](EventId id) { return ExistsEvent(id); });
}
bool BattleUnit::ExistsEventOr(std::span<const EventId> ids) const {
  return std::ranges::any_of(ids, [this](EventId id) { return ExistsEvent(id); });
}

BattleUnit::Ids BattleUnit::HasEventIds() const {
  Ids ids;
  for (const EventPtr& event : m_UnitEventList) {
    if (!std::ranges::count(ids, event->Id())) ids.push_back(event->Id());
  }
  return ids;
}

// An id appears once per attached event: with A, A and B of the kind this gives A, A, B, where
// HasEventIdsWithoutDuplicated gives A, B.
BattleUnit::Ids BattleUnit::HasEventIds(EventKind kind) const {
  Ids ids;
  for (const EventPtr& event : m_UnitEventList) {
    if (UnitEventParam::IsMatchKind(event->Id(), kind)) ids.push_back(event->Id());
  }
  return ids;
}

BattleUnit::Ids BattleUnit::HasEventIdsWithoutDuplicated(EventKind kind) const {
  Ids ids = HasEventIds();
  std::erase_if(ids, [kind](EventId id) { return !UnitEventParam::IsMatchKind(id, kind); });
  return ids;
}

// Counts attached events, not stacks: one event with three stacks counts as 1.
int32_t BattleUnit::HasCountEvent(EventId id) const { return int32_t(GetEventArray(id).size()); }

bool BattleUnit::IsNowTurnRegisteredEvent(EventKind kind) const {
  int32_t now = BattleManager::Instance()->nowTurnNum();
  return std::ranges::any_of(m_UnitEventList, [&](const EventPtr& event) {
    // EventKind::None asks for events of whatever kind registered this turn.
    return event->registerTurnNum() == now &&
           (kind == EventKind::None || UnitEventParam::IsMatchKind(event->Id(), kind));
  });
}

std::vector<RixDef::Unit::State> BattleUnit::GetUnitStateArray() const {
  std::vector<RixDef::Unit::State> states;
  // Each id is looked up once, but two ids that share a state put it in the result twice.
  for (EventId id : HasEventIds()) {
    auto state = UnitEventTable::GetValueStateTable(id);
    if (state != RixDef::Unit::State::None) states.push_back(state);
  }
  return states;
}

}  // namespace Tessmoor::Rix::Battle
