#pragma once
#include "battle/model/BattleTypes.h"
#include "core/records/ClanRecords.h"

namespace Tessmoor::Rix::Battle {

namespace ClanCircleParam {
/// The facilities of a clan base.
NAMED_ENUM(Kind, None, ExpUp, GilUp, ManaUp, HpUp, AtkUp, DefUp)
}  // namespace ClanCircleParam

namespace ClanCircleFunc {
/// Raises the unit's stats by what its clan's facilities give.
void ReflectUnit(BattleUnit& unit, const std::vector<Data::MClanCircleLv>& data);
}  // namespace ClanCircleFunc

}  // namespace Tessmoor::Rix::Battle
