#pragma once
// What the start of a battle and of a turn does to the rules, apart from all that it shows. In this order.

namespace Tessmoor::Rix::Battle {
class BattleInitData;
}

namespace Tessmoor::Rix::Battle::BattleTurn {

/// A new battle: everybody who is there from the start waits to enter, and for the first turn.
void SetOut(const BattleInitData& data);
/// The next turn begins: what belonged to the last one is forgotten.
void Start();
/// Notes where the acting unit stands, and counts its turn.
void CountActiveUnit();
/// Events wake and act, then skills fire.
void FireStart();

}  // namespace Tessmoor::Rix::Battle::BattleTurn
