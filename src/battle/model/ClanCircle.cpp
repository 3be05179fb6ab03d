/*
 * Turns the clan's facility rows into percentage bonuses on one unit. Each row is handled by
 * itself, in list order, and an empty list leaves the unit as it was.
 */
#include "battle/model/ClanCircle.h"

#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

void ClanCircleFunc::ReflectUnit(BattleUnit& unit, const std::vector<Data::MClanCircleLv>& data) {
  using ClanCircleParam::Kind;
  for (const Data::MClanCircleLv& row : data) {
    int32_t percent = int32_t(row.GetPercentAddValue());
    switch (Kind(row.m_clan_circle_id)) {
      case Kind::HpUp:
        unit.SetPercentHpDeltaWithCurrentHp(percent);
        break;
      // One facility serves both kinds of attack: a row of 5 sets 5 for Patk and for Matk.
      case Kind::AtkUp:
        unit.SetPercentPatkDelta(percent);
        unit.SetPercentMatkDelta(percent);
        break;
      case Kind::DefUp:
        unit.SetPercentPdefDelta(percent);
        unit.SetPercentMdefDelta(percent);
        break;
      default:
        break;  // the others don't help in battle
    }
  }
}

}  // namespace Tessmoor::Rix::Battle
