/*
 * Ties a map effect on a cell to the life of an event: the constructor lays it there, and
 * FinishDerived removes whatever effect the same position has.
 */
#include "battle/events/PlacedMapEffects.h"

#include "battle/events/Families.h"
#include "battle/model/BattleFieldManager.h"

namespace Tessmoor::Rix::Battle {

OTH_AddMapEffect::OTH_AddMapEffect(const CtorData& data)
    : EventBase(data, {.registerType = Register::Add, .cancelTiming = Battle::CancelTiming::Left}) {
  // `false` since the event's value is in percent, not thousandths.
  BattleFieldManager::Instance()->AddMapEffect(param.pos(),
                                               MapchipEffect(int32_t(param.effectKind()), param.effectValue(), false));
}

void OTH_AddMapEffect::FinishDerived(BattleUnit&) { BattleFieldManager::Instance()->RemoveMapEffect(param.pos()); }

void AddPlacedMapEffects(EventClasses& classes) { classes.Add<OTH_AddMapEffect>(); }

}  // namespace Tessmoor::Rix::Battle
