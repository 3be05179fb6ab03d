/*
 * Defines which way an announcement moves and which texts it can carry. The two are chosen apart:
 * TranslateMoveKind takes the direction from the event id alone, while the texts are listed
 * separately, so that one announcement can show several of them with a single direction.
 */
#pragma once
// The announcements that rise or sink above units.
#include "battle/events/UnitEventParam.h"

namespace Tessmoor::Rix::Battle {

namespace IconEffectKind {
NAMED_ENUM(MoveKind, None, Up, Down)
NAMED_ENUM(TextKind, None, HpUp, PatkUp, PdefUp, MatkUp, MdefUp, AgiUp, MoveUp, HealUp, Reflect, Avoid, Regene,
           Maregene, Surehit, PatkBarrier, MatkBarrier, DebuffBarrier, MapEffectUp, GiveDamageUp, ReceiveDamageDown,
           HpDown, PatkDown, PdefDown, MatkDown, MdefDown, AgiDown, HealDown, MapEffectDown, ReceiveDamageUp, Silent,
           Stone, Sleep, Numb, Poison, DeadlyPoison, Stun, Cursed, Bleed, DeadlyInjury, Doom, InfernoMark, CharmPdamage,
           CharmMdamage, PhoenixMark, DebuffRateUp, InvalidateAutoSkill, MapEffectDamage, MapEffectHeal, Heal, Revive,
           DecreaseRecast, IncreaseRecast, DecreaseWait, GiveEventUp, Hidden)

/// Buffs rise and debuffs sink.
MoveKind TranslateMoveKind(EventId id);
}  // namespace IconEffectKind

}  // namespace Tessmoor::Rix::Battle
