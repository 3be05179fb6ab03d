#pragma once
// The families of event and arms classes. Each is a source file of the same name, which adds its classes to the table.
#include "battle/events/ArmsBase.h"
#include "battle/events/EventBase.h"

namespace Tessmoor::Rix::Battle {

void AddStatusDebuffs(EventClasses& classes);    // poison, sleep, curse, doom and the like
void AddStatChanges(EventClasses& classes);      // higher and lower stats and rates
void AddMapEvents(EventClasses& classes);        // what cells do to who stands on them
void AddBarriers(EventClasses& classes);         // barriers, reflection
void AddEvasion(EventClasses& classes);          // evasion, hiding, sure hits, scapegoats
void AddRegeneration(EventClasses& classes);     // necromancy, regeneration
void AddDamageModifiers(EventClasses& classes);  // what the damage calculation asks for
void AddRateModifiers(EventClasses& classes);    // chances, revival, recasts
void AddExtraTurns(EventClasses& classes);       // who acts next, or once more
void AddDrain(EventClasses& classes);
void AddBombers(EventClasses& classes);
void AddPlacedMapEffects(EventClasses& classes);  // skills that change cells
void AddArmsEffects(ArmsClasses& classes);

}  // namespace Tessmoor::Rix::Battle
