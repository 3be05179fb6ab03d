#pragma once
// What the start of a turn does to the battle, apart from all that it shows. In this order.

namespace Tessmoor::Rix::Battle::BattleTurn {

/// The next turn begins: what belonged to the last one is forgotten.
void Start();
/// Notes where the acting unit stands, and counts its turn.
void CountActiveUnit();
/// Events wake and act, then skills fire.
void FireStart();

}  // namespace Tessmoor::Rix::Battle::BattleTurn
