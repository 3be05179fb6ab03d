#pragma once
#include "battle/events/EventParam.h"
#include "battle/events/UnitEventParam.h"
#include "battle/model/ActionRoot.h"

namespace Tessmoor::Rix::Battle {

/// A status event on its way to a unit. Several units may hold the same one: nobody changes it any more.
struct ReserveEventData {
  EventId id = EventId::None;
  Timing registerTiming = Timing::None;
  std::shared_ptr<ActionRoot> registerRoot;  // what has registered it
  Timing wakeUpTiming = Timing::None;        // None: it starts at once
  UnitEventParam::StackOption stackOption = UnitEventParam::StackOption::None;
  int32_t sleepCount = 0;  // how often `wakeUpTiming` passes before it starts
  EventParam eventParam;
  BattleUnit* linkedUnit = nullptr;
  std::string eventTag;  // of the saved event that is built again; empty for a new one
};
using ReservePtr = std::shared_ptr<const ReserveEventData>;

}  // namespace Tessmoor::Rix::Battle
