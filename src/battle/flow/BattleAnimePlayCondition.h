#pragma once
#include "battle/model/BattleUnit.h"

namespace Tessmoor::Rix::Battle {

/// Whether a recorded result is shown on a unit: nobody sees a buff on the dead.
class BattleAnimePlayCondition {
 public:
  BattleAnimePlayCondition() = delete;
  static bool IsPlay(RixDef::Battle::EffectKind kind, const BattleUnit& unit);
};

}  // namespace Tessmoor::Rix::Battle
