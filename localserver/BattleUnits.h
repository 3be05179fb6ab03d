#pragma once
#include "battle/model/BattleInitData.h"
#include "localserver/State.h"

namespace LocalServer {

/// Makes combatants from what a player owns and from the master tables.
class BattleUnits {
 public:
  explicit BattleUnits(const State& state);

  /// The client doesn't work anything out again: stats are whole, with spheres and arms. Throws for an unknown unit.
  Battle::UnitPtr Make(const Data::T_Unit& row, const std::vector<Data::T_Arms>& arms = {}) const;
  /// The experience at which the unit has that level.
  int32_t ExpOf(int64_t mUnitId, int32_t level) const;
  /// None for a pair that can't do anything together.
  std::optional<Battle::PlayerUnitCoopSkill> MakeCoopSkill(const Battle::BattleUnit& main,
                                                           const Battle::BattleUnit& buddy) const;

 private:
  struct Tables;
  std::shared_ptr<const Tables> m_Tables;
};

}  // namespace LocalServer
