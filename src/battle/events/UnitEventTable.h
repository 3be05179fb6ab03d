#pragma once
// What registering a status event shows, and which visible state it puts on its unit.
#include "battle/events/UnitEventParam.h"
#include "battle/model/IconEffectKind.h"

namespace Tessmoor::Rix::Battle::UnitEventTable {

using TextKinds = std::vector<IconEffectKind::TextKind>;

/// What the registration as a whole shows, None for nothing. Ids without an entry can't be registered on units through
/// the unit manager.
const RixDef::Battle::EffectKind* FindUnitEffect(EventId id);
/// The labels that float over the unit; none for an id without an entry.
const TextKinds& GetTextKinds(EventId id);
/// None for an id that changes nothing to be seen.
RixDef::Unit::State GetValueStateTable(EventId id);

}  // namespace Tessmoor::Rix::Battle::UnitEventTable
