#pragma once
#include "core/player/DataManager.h"

/// How a party changes. A slot without a main unit never keeps a buddy.
namespace Tessmoor::Rix::Party::Formation {

/// The unit takes the place, and `replaced` the one where it stood before. A unit that would replace itself leaves.
void Put(Data::TParty& party, int32_t no, bool isBuddy, const std::string& tUnitId, const std::string& replaced);
/// The strongest units, each character once: five in front, the next five as their buddies.
Data::TParty Strongest(RixDef::Party::Kind kind, int32_t no, std::vector<DataManager::UnitPtr> units);

}  // namespace Tessmoor::Rix::Party::Formation
